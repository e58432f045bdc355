import { ModuleMgr } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, inOrder, offer, yuanOf } from '#play'
import { DB, factorPrice, getItemNew, rowsOf } from '#state'
import { getFighterSoulGift, getFighterSoulRaffle, getFighterSoulRaffleSubId, getFighterSoulShop } from './hero-soul-raffle.tables'
import { CHOICE, DAILY, FOR_THINGS, GREAT, sureAfter } from './rules'

type Info = Reply<'FIGHTER_SOUL_RAFFLE_INFO'>
type Pairs = Info['giftInfos']
/** A soul that may be chosen, with its row. */
export interface SoulChoice {
  subId: number
  tab: NonNullable<ReturnType<typeof getFighterSoulRaffleSubId>>
}
/** Of one draw and of ten. */
const PRICES = { 1: 49001, 10: 49002 }
const limitText = (isDaily: boolean, left: number, times: number) => `${isDaily ? '每日' : '总'}限购${left}/${times}次`

/** Drawing souls of old heroes: one of them, which the player chooses, is certain to come. */
export class FighterSoulRaffleDB {
  id = 0
  info?: Info
  /** Results come without a show. */
  isJump = false
  /** The last draw that had one. */
  tempRaffleMsg?: Reply<'FIGHTER_SOUL_RAFFLE'>
  /** What the player has picked, but not confirmed. */
  tempSelectedId = 0

  get mainId() {
    return this.id
  }
  get msgInfo() {
    return this.info
  }
  updateGuarantTimes = (changed: Pairs) => this.update('guaranteedTimes', changed)
  updateGift = (changed: Pairs) => this.update('giftInfos', changed)
  updateShop = (changed: Pairs[number]) => this.update('shopInfos', [changed])
  /** Counts that have changed take the place of the old ones. */
  private update(list: 'guaranteedTimes' | 'giftInfos' | 'shopInfos', changed: Pairs) {
    if (!this.info) return
    const others = this.info[list].filter(({ key }) => !changed.some((one) => one.key === key))
    this.info[list] = [...others, ...changed]
  }
  costOf = (count: 1 | 10) => factorPrice(PRICES[count])
  getUp = () => getFighterSoulRaffle(this.id)?.up ?? []

  get chosen() {
    return this.info?.selfChosenSubId ?? 0
  }
  itemOf = (subId: number) => getFighterSoulRaffleSubId(this.id, subId)?.itemId[0]
  /** Draws that make a soul certain. */
  timesOf(subId: number) {
    const row = getFighterSoulRaffleSubId(this.id, subId)
    return row ? sureAfter(row) : 0
  }
  getGuarantData = (quality: number) => this.info?.guaranteedTimes.find(({ key }) => key === quality)
  /** Draws since the last thing of that quality. */
  getGuarantTimes = (quality: number) => this.getGuarantData(quality)?.value ?? 0
  /** Draws until something of great quality comes for certain. */
  get greatIn() {
    const { times = 0 } = getFighterSoulRaffle(this.id)?.guaranteedTimes.find(({ quality }) => quality === GREAT) ?? {}
    return Math.max(0, times - this.getGuarantTimes(GREAT))
  }
  /** What can be chosen, the best first. */
  getShowSelectList() {
    const qualityOf = ({ tab: { itemId } }: SoulChoice) => getItemNew(itemId[0]?.id ?? 0)?.itemQuality ?? 0
    return rowsOf(getFighterSoulRaffle(this.id)?.subId)
      .filter(({ type }) => type === CHOICE)
      .map((tab): SoulChoice => ({ subId: tab.id, tab }))
      .sort((a, b) => qualityOf(b) - qualityOf(a))
  }

  /** How often a pack was bought, and a good. */
  getGiftInfo = (subId: number) => this.info?.giftInfos.find(({ key }) => key === subId)
  getShopDataInfo = (subId: number) => this.info?.shopInfos.find(({ key }) => key === subId)
  getGiftList = () => {
    const packs = rowsOf(getFighterSoulGift(this.id)?.giftId).map(({ id, giftName, reward, times, type1, type2, chargeId, currency }) => {
      const left = Math.max(0, times - (this.getGiftInfo(id)?.value ?? 0))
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
    })
    return inOrder(packs)
  }
  getShopList = () => {
    const goods = rowsOf(getFighterSoulShop(this.id)?.id).map(({ id, item, cost, limitType, sellTimes }) => {
      const left = limitType ? Math.max(0, sellTimes - (this.getShopDataInfo(id)?.value ?? 0)) : undefined
      return {
        limit: left === undefined ? '不限购' : limitText(limitType === DAILY, left, sellTimes),
        price: cost[0]!,
        ...offer({
          items: item,
          left,
          price: cost,
          many: 'FighterSoulShopBuyView',
          isStrict: true,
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
