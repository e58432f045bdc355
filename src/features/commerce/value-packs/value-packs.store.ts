import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, doneLast, inOrder, offer, spots, yuanOf } from '#play'
import { DB, rowsOf, valueAt } from '#state'
import { getGiftLib, getGiftWeek, getOptionalBox, getOptionalBoxLv } from './value-packs.tables'

declare module '#names' {
  interface Stores {
    superAffordableDB: SuperAffordableDB
    weekGiftDB: WeekGiftDB
  }
}
/** Where their pages lie, one for each kind. */
export const PACKS = 'affordable'
/** Packs of the day stand in the library, too. */
const DAILY = 537
/** These keep their places, also what is free; the others tell what is free first. */
const NEW_SERVER = 122
/** The only ones that tell what their buyers save. */
const SPIRITS = 117
const LOOK = 'gift-red'
const limitOf = (left: number, times: number) => `限购${left}/${times}`
const leftOf = (left: number) => `剩余：${left}`
/** What is left of a pack, by its type where it is told in other words. */
const LIMITS: Record<number, typeof limitOf> = {
  122: (left, times) => `限购${times}个（${left}/${times}）`,
  115: leftOf,
  116: leftOf,
}
const words = (charge: number) => ({ open: `¥${yuanOf(charge)}`, done: '已购完' })

/** Packs for money that can be bought so often while they are on sale. */
export class SuperAffordableDB {
  info?: Reply<'SUPER_AFFORDABLE_GET_INFO'>
  dailyInfo?: Reply<'SUPER_AFFORDABLE_GET_DAILY_INFO'>
  /** The pack, from 1 on, that the page of new servers shows first; 0: the first one. */
  newServerPageItemIndex = 0

  /** How often a pack was bought. */
  getSuperAffordableChargetTime = (charge: number) => valueAt(this.info?.chargeTimes, charge)
  getGiftLibByChargeType(type: number) {
    const { activityNewDB } = DB.ins
    const packs = rowsOf(getGiftLib(type)?.id)
      .filter((pack) => this.info && activityNewDB.checkGiftcfg(type, pack))
      .sort((a, b) => (a.order ?? 0) - (b.order ?? 0))
    const rows = packs.map(({ name, look = LOOK, fanli, item: items, times, chargeId: price }) => {
      const left = Math.max(0, times - this.getSuperAffordableChargetTime(price))
      return {
        name,
        look,
        limit: (LIMITS[type] ?? limitOf)(left, times),
        tag: fanli && type === SPIRITS ? `${fanli}%` : '',
        ...offer({ items, left, price, labels: words(price) }),
      }
    })
    return type === NEW_SERVER ? doneLast(rows) : inOrder(rows)
  }
  /** Whether its announcement was shown today. */
  checkPopCookie = (func: number) => Number(ModuleMgr.settingModule.getValue(func) === String(DB.ins.serverTimeDB.getNowDayTime()))

  getSuperAffordableLv = (charge: number) => valueAt(this.dailyInfo?.bigRewardLevelInfo, charge)
  getSuperAffordableProGress = (charge: number) => valueAt(this.dailyInfo?.bigRewardProgressInfo, charge)
  /** The next purchase brings the box. */
  isBigReward = (charge: number) => {
    const { need = Number.POSITIVE_INFINITY } = getOptionalBox(charge) ?? {}
    return this.getSuperAffordableProGress(charge) >= need
  }
  private boxOf = (charge: number) => getOptionalBoxLv(charge, this.getSuperAffordableLv(charge))?.reward ?? []
  getDailyPacks() {
    const packs = Object.values(getGiftLib(DAILY)?.id ?? {})
    return packs.map(({ name, look = LOOK, item, times, chargeId: price }) => {
      const left = Math.max(0, times - valueAt(this.dailyInfo?.chargeTimes, price))
      const items = this.isBigReward(price) ? [...item, ...this.boxOf(price)] : item
      const { need = 0 } = getOptionalBox(price) ?? {}
      const progress = Math.min(need, this.getSuperAffordableProGress(price))
      return {
        name,
        look,
        limit: limitOf(left, times),
        tag: need ? `箱${progress}/${need}` : '',
        about: need ? () => mvc.open('SuperAffordablePreview', price) : undefined,
        ...offer({ items, left, price, labels: words(price) }),
      }
    })
  }
  /** All boxes of a pack; the one that comes next shines. */
  getOptionalBoxTabByType = (charge: number) =>
    rowsOf(getOptionalBox(charge)?.lv).map(({ id, reward: items }) => ({
      name: `第${id + 1}个宝箱`,
      items,
      isNow: id === this.getSuperAffordableLv(charge),
    }))
  showRed = () => spots.red(PACKS)
  showDailyRed = () =>
    !!this.dailyInfo && (!this.dailyInfo.benefitsState || !this.dailyInfo.extremeState || anyToTake(this.getDailyPacks()))
}

/** Packs that begin anew each week. */
export class WeekGiftDB {
  info?: Reply<'WEEK_GIFT_INFO'>
  isOpen = () => (this.info?.giftWeekId ?? 0) > 0
  sortByRule = (a: { order: number }, b: { order: number }) => a.order - b.order
  getBuyTimes = (id: number) => valueAt(this.info?.giftWeek, id)
  getTabList() {
    const today = DB.ins.serverTimeDB.getNowDayTime()
    const packs = rowsOf(getGiftWeek(this.info?.giftWeekId ?? 0)?.id).filter(({ days }) => days <= today)
    const rows = packs.sort(this.sortByRule).map(({ id, name, look, awards: items, times, chargeID: price }) => {
      const left = Math.max(0, times - this.getBuyTimes(id))
      return { name, look, limit: leftOf(left), ...offer({ items, left, price, labels: words(price) }) }
    })
    return doneLast(rows)
  }
  haveFreeGift = () => anyToTake(this.getTabList())
}
DB.ins.superAffordableDB = new SuperAffordableDB()
DB.ins.weekGiftDB = new WeekGiftDB()
