import { ModuleMgr } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, inOrder, offer, yuanOf } from '#play'
import { DB, factorPrice, getItemNew, rowsOf, valueAt } from '#state'
import { getFighterSoulGift, getFighterSoulRaffle, getFighterSoulRaffleSubId, getFighterSoulShop } from './hero-soul-raffle.tables'
import { CHOICE, DAILY, FOR_THINGS, GREAT, sureAfter } from './rules'

type Info = Reply<'FIGHTER_SOUL_RAFFLE_INFO'>
type Pairs = Info['giftInfos']
/** Of one draw and of ten. */
const PRICES = { 1: 49001, 10: 49002 }
const limitText = (isDaily: boolean, left: number, times: number) => `${isDaily ? '每日' : '总'}限购${left}/${times}次`

/** Drawing souls of old heroes: one of them, which the player chooses, is certain to come. */
export class FighterSoulRaffleDB {
  mainId = 0
  msgInfo?: Info
  /** Results come without a show. */
  isJump = false

  /** Counts that have changed take the place of the old ones. */
  update(list: 'guaranteedTimes' | 'giftInfos' | 'shopInfos', changed: Pairs) {
    if (!this.msgInfo) return
    const others = this.msgInfo[list].filter(({ key }) => !changed.some((one) => one.key === key))
    this.msgInfo[list] = [...others, ...changed]
  }
  costOf = (count: 1 | 10) => factorPrice(PRICES[count])
  getUp = () => getFighterSoulRaffle(this.mainId)?.up ?? []

  get chosen() {
    return this.msgInfo?.selfChosenSubId ?? 0
  }
  itemOf = (subId: number) => getFighterSoulRaffleSubId(this.mainId, subId)?.itemId[0]
  /** Draws that make a soul certain. */
  timesOf(subId: number) {
    const row = getFighterSoulRaffleSubId(this.mainId, subId)
    return row ? sureAfter(row) : 0
  }
  /** Draws until something of great quality comes for certain. */
  get greatIn() {
    const { times = 0 } = getFighterSoulRaffle(this.mainId)?.guaranteedTimes.find(({ quality }) => quality === GREAT) ?? {}
    return Math.max(0, times - valueAt(this.msgInfo?.guaranteedTimes, GREAT))
  }
  /** What can be chosen, the best first. */
  getShowSelectList() {
    const qualityOf = ({ itemId }: { itemId: readonly { id: number }[] }) => getItemNew(itemId[0]?.id ?? 0)?.itemQuality ?? 0
    return rowsOf(getFighterSoulRaffle(this.mainId)?.subId)
      .filter(({ type }) => type === CHOICE)
      .sort((a, b) => qualityOf(b) - qualityOf(a))
  }

  getGiftList = () => {
    const packs = rowsOf(getFighterSoulGift(this.mainId)?.giftId).map(
      ({ id, giftName, reward, times, type1, type2, chargeId, currency }) => {
        const left = Math.max(0, times - valueAt(this.msgInfo?.giftInfos, id))
        const [price] = currency
        const isForThings = type1 === FOR_THINGS && !!price
        return {
          name: giftName,
          limit: left ? limitText(type2 === DAILY, left, times) : '',
          coin: isForThings ? price.id : 0,
          ...offer({
            items: reward,
            left,
            price: isForThings ? [price] : chargeId,
            take: () => ModuleMgr.fighterSoulRaffleModule.requestBuyGift(id),
            labels: { take: `${yuanOf(chargeId)}元` },
            tips: { done: '限购次数已用完' },
          }),
        }
      },
    )
    return inOrder(packs)
  }
  getShopList = () => {
    const goods = rowsOf(getFighterSoulShop(this.mainId)?.id).map(({ id, item, cost, limitType, sellTimes }) => {
      const left = limitType ? Math.max(0, sellTimes - valueAt(this.msgInfo?.shopInfos, id)) : undefined
      return {
        limit: left === undefined ? '不限购' : limitText(limitType === DAILY, left, sellTimes),
        price: cost[0]!,
        ...offer({
          items: item,
          left,
          price: cost,
          many: true,
          take: (count) => ModuleMgr.fighterSoulRaffleModule.requestShopBuy(id, count),
        }),
      }
    })
    return inOrder(goods)
  }
  checkFreeGift = () => anyToTake(this.getGiftList())
  checkTenRaffle() {
    const { id, num } = this.costOf(10)
    return num > 0 && DB.ins.bagDB.getItemNumById(id) >= num
  }
  checkEntryRed = () => this.checkFreeGift() || this.checkTenRaffle()
}
