import { StringUtils } from '#base'
import { getArtifactNew } from '#battle/battle.tables'
import { horseRows } from '#features/gear/mounts/mounts.tables'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, getCharge, goal, inOrder, offer, spots, yuanOf } from '#play'
import { DB, factorText, getPrivilegeGift, type Item, type Pair, PC, pricesIn, rowsOf, valueAt } from '#state'
import {
  ARTIFACTS,
  CARD,
  COUNTS,
  type Count,
  JADE_DRAWS,
  LESS_JADE,
  LUCK,
  LUCK_NEEDED,
  MAY_CALL,
  MOUNTS,
  mixedPrice,
  PRICES,
  WISHES,
} from './rules'
import {
  getTreasureGift,
  getTreasureWish,
  getTreasureWishId,
  treasureCardRows,
  treasureDrawRows,
  treasureTaskRows,
} from './treasure-hunt.tables'

type Info = Reply<'LUCKY_TREASURE_INFO'>
/** Packs that take turns. */
const PACKS = 114
/** Those that come one at a time: the `type` of these rows of the charge table says where they are listed. */
const SINGLE = 11_001
const GREAT = 11_002
const BUY = '立即购买'
export const LUCK_HUNT = 566
/** Kinds of hunts in the table that no page shows. */
const unknown = new Set<number>()
const isKnown = ({ type }: { type: number }) => {
  const known = [ARTIFACTS, MOUNTS, LUCK].includes(type)
  if (!known && !unknown.has(type)) console.error(`treasureDraw: nobody hunts for ${type}`)
  if (!known) unknown.add(type)
  return known
}

/** What a pack calls itself: "1;7" is an artifact, any other kind a mount by its picture. */
const subjectOf = (name: string): { name: string; show?: string; skin?: `horse/big/${string}.png` } => {
  const [kind, id] = name.split(';')
  if (!id) return { name }
  if (Number(kind) === ARTIFACTS) {
    const { name: artifact = '', show } = getArtifactNew(Number(id)) ?? {}
    return { name: artifact, show }
  }
  return { name: horseRows().find(({ card }) => card === id)?.name ?? '', skin: `horse/big/${id}.png` }
}

/** Hunting for artifacts, mounts, and what the player wishes for. */
export class TreasureDB {
  /** By pool. */
  infos: Record<number, Info> = {}
  /** The luck hunt's, first the one that was told last. */
  private luckPools: readonly number[] = WISHES
  chargeInfo?: Reply<'LUCKY_TREASURE_CHARGE_INFO'>
  cardInfo?: Reply<'LUCKY_TREASURE_CARD_INFO'>
  tasks: Reply<'LUCKY_TREASURE_TASK_INFO'> = { drawNum: 0, received: [] }

  get drawNum() {
    return this.tasks.drawNum
  }
  /** The server second at which this hunt ends. */
  get resTime() {
    return this.getInfo(ARTIFACTS)?.nextActStartTime ?? 0
  }
  /** What the steward has hunted for last. */
  requestDrawId = 0

  /** What lies in the pools today. */
  getTreasureDrawTabList() {
    const today = DB.ins.serverTimeDB.getNowDayTime()
    return treasureDrawRows().filter(({ day }) => today >= day)
  }
  /** What can be hunted for today. */
  getTreasureDrawTypeList() {
    const open = this.getTreasureDrawTabList().filter(({ type }) => type !== LUCK || DB.ins.isOpenFunc(LUCK_HUNT))
    return [...new Set(open.filter(isKnown).map(({ type }) => type))]
  }
  /** What the luck hunt is for, once the player has chosen. A server may name it for its own pool alone. */
  getWishTabData() {
    const wishes = this.luckPools.flatMap((pool) => {
      const [type = 0, id = 0] = (this.getInfo(pool)?.wishId ?? '').split('_').map(Number)
      const item = getTreasureWishId(type, id)?.itemShow[0]
      return item ? { type, id, item } : []
    })
    return wishes[0]
  }
  /** 0: there is no wish yet. */
  getWishType = () => this.getWishTabData()?.type ?? 0
  getTreasureWishTabList = (type: number) =>
    rowsOf(getTreasureWish(type)?.id).flatMap(({ id, itemShow: [item] }) => (item ? { type, id, item } : []))
  getInfo = (pool: number): Info | undefined => this.infos[pool]
  setInfo(info: Info) {
    this.infos[info.actId] = info
    if (this.luckPools.includes(info.actId)) this.luckPools = [info.actId, ...WISHES.filter((pool) => pool !== info.actId)]
    mvc.send('TREASURE_INFO')
  }
  /** The pool that a kind of hunt draws from: for luck, that of the wish. */
  getDrawIdToGetInfo = (type: number) => (type === LUCK ? this.getWishType() || WISHES[0] : type)
  getDrawId = this.getDrawIdToGetInfo
  infoOf = (type: number) => this.getInfo(this.getDrawIdToGetInfo(type))
  /** What the top bar shows: tokens for artifacts, or those for mounts. */
  tokensOf = (type: number) => (PRICES[this.getDrawIdToGetInfo(type)] === PRICES[MOUNTS] ? 8 : 7)
  /** What a pool holds, with its chances. */
  getTreasureDrawTabListByType(type: number) {
    const wish = this.getWishTabData()
    return this.getTreasureDrawTabList()
      .filter(({ drawId }) => drawId === this.getDrawIdToGetInfo(type))
      .flatMap(({ rate, wishTab, award }) => {
        const items = wishTab && wish ? [wish.item] : award
        return items.map((item) => ({ item, note: `${Number((rate / 100 / items.length).toFixed(2))}%` }))
      })
  }

  isFree(type: number) {
    const info = this.infoOf(type)
    return !!info && info.nextFreeTimes <= DB.ins.serverTimeDB.nowServerSecond
  }
  /** Draws that jade coins may still pay today. */
  getCcyResTimes = (type: number) => Math.max(0, Number(factorText(JADE_DRAWS)) - (this.infoOf(type)?.ccyNum ?? 0))
  /** In tokens, and in jade coins. */
  getCost = (type: number, count: Count) => pricesIn(factorText(PRICES[this.getDrawIdToGetInfo(type)]![COUNTS.indexOf(count)]!))
  getCost1 = (type: number) => this.getCost(type, 1)
  getCost5 = (type: number) => this.getCost(type, 5)
  getCost50 = (type: number) => this.getCost(type, 50)
  /** As long as jade coins are taken, they stand in for missing tokens. */
  costOf(type: number, count: Count): Item[] {
    const price = this.getCost(type, count)
    if (this.getCcyResTimes(type) < count) return price.slice(0, 1)
    const held = DB.ins.bagDB.getItemNumById(price[0]?.id ?? 0)
    return mixedPrice(price, held, DB.ins.newrechargeDB.getPrivilegeValue(CARD, LESS_JADE))
  }
  /** Fifty at once are for whoever has the tokens. */
  offersFifty(type: number) {
    const [token] = this.getCost(type, 50)
    return !!token && DB.ins.bagDB.getItemNumById(token.id) >= Number(factorText(PRICES[this.getDrawIdToGetInfo(type)]![COUNTS.length]!))
  }

  get luckNeeded() {
    return Number(factorText(LUCK_NEEDED))
  }
  /** The VIP level from which on luck may call something great. */
  get callFrom() {
    return DB.ins.newvipDB.getVipLevelByPrivilegeType(MAY_CALL)
  }
  hasLuck = (type: number) => (this.infoOf(type)?.luckyScore ?? 0) >= this.luckNeeded
  /** What luck may call. */
  getBest = (type: number) => this.getTreasureDrawTabList().find(({ drawId }) => drawId === this.getDrawIdToGetInfo(type))?.award ?? []
  /** Luck calls something great, or in the luck hunt turns a card. */
  canCall(type: number) {
    if (!this.hasLuck(type)) return false
    return type === LUCK ? !!this.getWishType() : DB.ins.showActivity() && DB.ins.playerInfo.vip >= this.callFrom // else there is no button for it
  }
  isTypeRed = (type: number) => (type !== LUCK || !!this.getWishType()) && (this.isFree(type) || this.canCall(type) || this.hasTokens(type))
  hasTokens(type: number, count: Count = 5) {
    const [token] = this.getCost(type, count)
    return !!token && DB.ins.bagDB.getItemNumById(token.id) >= token.num
  }

  /** The wished thing lies on the board until there are new cards, whatever is wished for by now. */
  getWishRewardInfo() {
    const [type = 0, id = 0] = (this.cardInfo?.wishId ?? '').split('_').map(Number)
    return getTreasureWishId(type, id)?.itemShow[0]
  }
  /** Of the cards one is great and one the wished thing; the others are alike. */
  private prizeWhere(fits: (prize: { num: number; wishTab: number }) => boolean) {
    const prize = treasureCardRows().find(fits)
    const wish = this.getWishRewardInfo()
    return prize && { id: prize.id, itemShow: prize.wishTab && wish ? [wish] : prize.item }
  }
  getBigRewardTab = () => this.prizeWhere(({ num, wishTab }) => num === 1 && !wishTab)
  getWishRewardTab = () => this.prizeWhere(({ wishTab }) => wishTab > 0)
  getSmallRewardTab = () => this.prizeWhere(({ num }) => num > 1)
  getSmallRewardTotalNum = () => treasureCardRows().find(({ num }) => num > 1)?.num ?? 0
  /** A card is known once it has been turned. */
  getCardInfo = (card: number) => this.cardInfo?.luckyTreasureCard.find(({ key }) => key === card)
  isGeted = (card: number) => !!this.getCardInfo(card)
  /** How often a prize has been found on the board. */
  getReciveNum = (prize: number) => (this.cardInfo?.luckyTreasureCard ?? []).filter(({ key }) => key === prize).length
  /** What lies on the board, and how many of it are still covered. */
  getCardPrizes = () =>
    treasureCardRows().map(({ id, num, wishTab, item }) => ({
      id,
      item: wishTab ? this.getWishRewardInfo() : item[0],
      left: Math.max(0, num - this.getReciveNum(id)),
    }))
  turn(card: Pair, luckyScore: number) {
    if (!this.cardInfo) return
    const luckyTreasureCard = this.cardInfo.luckyTreasureCard.map((one) => (one.value === card.value ? card : one))
    this.cardInfo = { ...this.cardInfo, luckyScore, luckyTreasureCard }
  }

  isReceived = (id: number) => this.tasks.received.includes(id)
  isCanReceive = (task: number) => this.getAchTabShowList().some(({ id, state }) => id === task && state === 'take')
  getAchTabShowList = () =>
    inOrder(
      treasureTaskRows().map(({ id, describe, times, item }) => ({
        id,
        des: StringUtils.formate(describe, '', '', times),
        value: this.drawNum,
        target: times,
        isTotal: true,
        ...goal({
          items: item,
          value: this.drawNum,
          target: times,
          claimed: this.isReceived(id),
          claim: () => ModuleMgr.treasureModule.treasureTaskDraw(id),
          lead() {
            mvc.closeView('TreasureAchieveView')
            mvc.send('TREASURE_CLOSE_ACHIEVE')
          },
        }),
      })),
    )

  getChargetInfo = (charge: number) => this.chargeInfo?.charges.find(({ key }) => key === charge)
  getMaxRound = (table: number) => Math.max(1, ...rowsOf(getTreasureGift(table)?.id).map(({ round }) => round))
  getTreasureGiftRound = (table = PACKS) => ((this.chargeInfo?.luckyTreasureNum ?? 0) % this.getMaxRound(table)) + 1
  getTreasureGiftTabList = (table: number, round: number) => rowsOf(getTreasureGift(table)?.id).filter((row) => row.round === round)
  /** `isAlone`: a pack with a window of its own, where the price stands beside the button. */
  private giftsOf = (table = 0, isAlone = false) =>
    this.getTreasureGiftTabList(table, this.getTreasureGiftRound(table)).map(({ chargeId, times, item, name, price }) => {
      const left = Math.max(0, times - valueAt(this.chargeInfo?.charges, chargeId))
      const cost = `¥${yuanOf(chargeId)}`
      return {
        ...subjectOf(name),
        oldPrice: price,
        cost,
        limit: isAlone ? `限购：${left}/${times}` : `限购${times}个(${left}/${times})`,
        ...offer({
          items: item,
          left,
          price: chargeId,
          labels: isAlone ? { take: BUY, open: BUY, done: '已购买' } : { take: cost, open: cost, done: '已购完' },
          tips: { done: '限购次数已满' },
        }),
      }
    })
  getGiftList = () => this.giftsOf(PACKS)
  getSingleGift = () => this.giftsOf(getCharge(SINGLE)?.type, true)[0]
  getGreatGift = () => this.giftsOf(getCharge(GREAT)?.type, true)[0]
  /** The card that makes hunting cheaper. */
  getTQTab = () => getPrivilegeGift(CARD)
  get tqChargeId() {
    return this.getTQTab()?.chargeId ?? 0
  }
  haveFreeGift = () =>
    DB.ins.showActivity() && !!this.chargeInfo && DB.ins.isOpenFunc(PC.FUN_TREASURE_GIFT) && anyToTake(this.getGiftList())

  hasAchieved = () => anyToTake(this.getAchTabShowList())
  showRed = () => spots.red('hunt')
}
DB.ins.treasureDB = new TreasureDB()
