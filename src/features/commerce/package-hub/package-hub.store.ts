import type { Reply } from '#net/messages'
import { offer, spots } from '#play'
import { getFighter } from '#play/players'
import { DB, factorNumbers, factorText, PC, rowsOf, valueAt } from '#state'
import { getActivityControl } from '#state/events.tables'
import { getTrainM, getTrainMFighter, trainMFighterRows, trainMGiftRows } from './package-hub.tables'

declare module '#names' {
  interface Stores {
    levelPackageDB: LevelPackageDB
  }
}
const DAY = 86_400
const LEVEL_GIFTS = 551
/** Tabs that know by themselves when they are over: gifts for levels, the soldier, gifts for stars. */
const OWN_END = [1, 12, 13]
const CLAIMS = { shut: 0, open: 0, take: 1, done: 2 }
/** The aptitude with which the soldier becomes somebody, and the steps at which heroes await him. */
const LEAST = 56001
const STEPS = 56002

const functionsAt = (place: string, last: number) => Array.from({ length: last + 1 }, (_, tab) => spots.get(`${place}/${tab}`)?.func)

/** The soldier who is trained while the event runs. */
export interface XiaoBingVO {
  /** His aptitude. */
  curIndex: number
  /** He has trained today. */
  isXunLian: boolean
  /** Whom he shall become; 0: nobody yet. */
  selectFighterId: number
  isGetFighter: boolean
  /** How often each pack was bought. */
  gift: Reply<'TRAIN_M_INFO'>['gift']
}

/** What others ask about the hub, and the events of it that have no store of their own. */
export class LevelPackageDB {
  readonly xbZiZhiMax = 100
  xiaoBingInfo?: XiaoBingVO
  /** Until the player has seen the soldier's last day. */
  xbOnceRed = true

  /** Tabs whose time is over, though the server still lists their events: it would refuse whatever is asked there. */
  get pastTabs() {
    const isPast = (tab: number) => !DB.ins.activityConfigDB.checkActivityOpen(spots.get(`packages/${tab}`)?.func ?? 0)
    return spots.row('packages').filter((tab) => !OWN_END.includes(tab) && isPast(tab))
  }
  getTabs(order?: number[]) {
    const { pastTabs } = this
    return spots.row('packages', order).filter((tab) => !pastTabs.includes(tab))
  }
  /** Whether it has anything to show. */
  timePackOpen = () => this.getTabs().length > 0
  /** No more gifts for levels. */
  checkActivityEnd = () => !DB.ins.activityNewDB.getTimeTick(LEVEL_GIFTS)
  getLevelRewardDataVo = (id: number) => DB.ins.levelGiftsDB.getLevelRewardDataVo(id)
  getTotalRecharge = () => DB.ins.totalRechargeDB.getTotalRecharge()
  /** Of the prize for an amount: 0, not reached; 1, to be claimed; 2, claimed. */
  getRechargeStatue(amount: number) {
    const row = DB.ins.totalRechargeDB.getGoals().find(({ target }) => target === amount)
    return row ? CLAIMS[row.state] : 0
  }
  starGiftOpen = () => spots.row('star-gift').length > 0
  starGiftOver = (func: number) => DB.ins.starGiftDB.starGiftOver(func)

  /** The server second at which his time is over. */
  get xbEndTime() {
    return DB.ins.activityNewDB.endOf(PC.XIAOBING)
  }
  get isLastDay() {
    return this.xbEndTime - DB.ins.serverTimeDB.nowServerSecond < DAY
  }
  /** By tab, from 1: the functions of the hub's events, and of the gifts for stars. */
  get openFuncDic() {
    return functionsAt('packages', 13)
  }
  get starGiftIds() {
    return functionsAt('star-gift', 3)
  }
  /** The server second at which the gifts for levels end, and what is known of each. */
  get endTime() {
    return DB.ins.activityNewDB.endOf(LEVEL_GIFTS)
  }
  get infoList() {
    return DB.ins.levelGiftsDB.info?.list
  }
  get fundInfo() {
    return DB.ins.weekFundDB.info
  }
  get speedRed() {
    return DB.ins.levelRaceDB.speedRed
  }
  getRoleHeadVo = (tid: number) => ({
    lineupData: { key: tid, value: 1, valueStr: String(getFighter(tid)?.initialStar ?? 0) },
    skinData: null,
  })
  heroOf = (row: number) => getTrainMFighter(row)?.reward[0]?.id ?? 0
  getXbRed = () => {
    const { xiaoBingInfo: info } = this
    if (!info || !this.xbEndTime) return false
    if (!this.isLastDay) return !info.isXunLian
    return this.xbOnceRed || (info.curIndex >= Number(factorText(LEAST)) && !info.selectFighterId)
  }

  /** Those within his reach first, and of them the best. */
  getHeroes() {
    const aptitude = this.xiaoBingInfo?.curIndex ?? 0
    const steps = factorNumbers(STEPS)
    const isFar = (need: number) => need > aptitude
    return steps
      .sort((a, b) => Number(isFar(a)) - Number(isFar(b)) || b - a)
      .flatMap((step) => trainMFighterRows().filter(({ need }) => need === step))
      .map(({ id, need }) => ({ id, need, tid: this.heroOf(id), isFar: isFar(need) }))
  }
  getTrainings() {
    const { mainId = 0 } = getActivityControl(DB.ins.activityNewDB.actInfo.get(PC.XIAOBING) ?? 0) ?? {}
    const left = this.xiaoBingInfo?.isXunLian ? 0 : 1
    const words = { labels: { done: '已训练' }, tips: { done: '今日已训练，明日再来' } }
    const rows = rowsOf(getTrainM(mainId)?.subId)
    const overlaps = rows.map(({ charge }) => charge) // one a day
    return rows.map(({ des, rewardS, charge }) => ({
      des,
      limit: '',
      ...offer({ items: rewardS, price: charge, overlaps, left, ...words }),
    }))
  }
  getGifts = () =>
    trainMGiftRows().map(({ id, des, reward, charge, limit }) => {
      const bought = valueAt(this.xiaoBingInfo?.gift, id)
      return { des, limit: `限购：${bought}/${limit}`, ...offer({ items: reward, price: charge, left: limit - bought }) }
    })
}
DB.ins.levelPackageDB = new LevelPackageDB()
