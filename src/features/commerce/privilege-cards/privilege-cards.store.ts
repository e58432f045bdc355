import { ModuleMgr } from '#mvc'
import { anyToTake, offer, yuanOf } from '#play'
import { type CardRow, DB, defineTable, getFunctionOpen, getPrivilegeGift, type Item, PC, privilegeGiftRows, type Right } from '#state'

declare module '#names' {
  interface Stores {
    newrechargeDB: NewRechargeDB
  }
}
const { privilegeNewRows } = defineTable<{ function: { type: number; value: number }[] }>()('privilegeNew')
/** Packs which, bought `times` times, can be had for nothing each day. */
interface GiftRow {
  id: number
  name: string
  reward: Item[]
  chargeId: number
  times: number
  /** How often a day, and from which of the player's levels on it is sold. */
  limitNum: number
  lv: number
  /** What stands for it, and its colour. */
  look: string
}
export const { getSuperPGift, superPGiftRows } = defineTable<GiftRow>()('superPGift')
/** The destiny: paid once, it grants rights and attributes for good, and something each day. */
export const { getPrivilegeGod } = defineTable<{
  accessTimesDes: Record<number, Right>
  modelId: string
  reward: Item[]
  dailyReward: Item[]
  rechargeId: number
  attrShow: Item[]
}>()('privilegeGod')
/** In place of an end: it lasts for good. */
const FOR_GOOD = -1
const DAY = 86_400
/** Of the destiny, whose share waits or was taken today. */
export const ACTIVE = 1
export const TAKEN = 2

/** Cards and packs that give the player rights in other features. */
export class NewRechargeDB {
  /** By card, the server second at which it ends. */
  superCardList: Record<number, number> = {}
  /** Above 0: today's gift of the cards' page was taken. Nothing until the server has told. */
  superDailyGift?: number
  /** `status` above 0: today's has been taken. */
  readonly superGiftList = new Map<number, { status: number; buyNum: number }>()
  /** The server calls the player to the packs, until he has looked. */
  dailyRed = false
  destinyStage = 0
  /** The cards' page begins with its packs when it opens next. */
  giftOpen = false
  /** The card that it shows first then. */
  cardOpen = 0

  setSuperCardList(cards: readonly { id: number; endTime: number }[]) {
    for (const { id, endTime } of cards) this.superCardList[id] = endTime
  }
  checkSuperTake(card: number) {
    const end = this.superCardList[card] ?? 0
    return end === FOR_GOOD || end > DB.ins.serverTimeDB.nowServerSecond
  }
  /** What a right is worth while its card is held, else 0. */
  getPrivilegeValue = (card: number, right = 0) => (this.checkSuperTake(card) ? this.getPrivilegeTabValue(right) : 0)
  getPrivilegeTabValue(right: number) {
    const rights = privilegeNewRows().flatMap((row) => row.function)
    return rights.find(({ type }) => type === right)?.value ?? 0
  }

  /** The row of the charge table has never been bought. */
  checkIsFirstRecharge = (charge: number) => !DB.ins.rechargeDB.chargeList.includes(charge)

  private isLapsed = ({ id }: CardRow) => this.superCardList[id] !== undefined && !this.checkSuperTake(id)
  /** Those that are sold by now; what has run out comes first. */
  getCardDataList() {
    const cards = privilegeGiftRows().filter(({ day = 0 }) => day <= DB.ins.serverTimeDB.getNowDayTime())
    return cards.sort((a, b) => Number(this.isLapsed(b)) - Number(this.isLapsed(a)) || (a.sort ?? 0) - (b.sort ?? 0))
  }
  /** A card on offer, or how long it still lasts. */
  getCard(id: number) {
    const { chargeId = 0, currency = [], reward = [] } = getPrivilegeGift(id) ?? {}
    const end = this.superCardList[id] ?? 0
    const days = Math.floor((end - DB.ins.serverTimeDB.nowServerSecond) / DAY)
    return offer({
      items: reward as Item[],
      left: this.checkSuperTake(id) ? 0 : 1,
      price: chargeId || currency,
      take: () => ModuleMgr.newRechargeModule.getSuperCardBuy(id),
      labels: { ...(chargeId && { open: `¥${yuanOf(chargeId)}` }), done: end === FOR_GOOD ? '已购买' : `剩余${days}天` },
      tips: { done: '特权生效中' },
    })
  }
  checkCardRed = () => this.superDailyGift === 0

  getSuperGift(id: number) {
    const { reward = [], chargeId = 0, times = 1 } = getSuperPGift(id) ?? {}
    const { status = 0, buyNum = 0 } = this.superGiftList.get(id) ?? {}
    return offer({
      items: reward,
      left: status ? 0 : 1,
      price: buyNum < times ? chargeId : 0,
      take: () => ModuleMgr.newRechargeModule.getSuperGiftReward(id),
      labels: { open: `¥${yuanOf(chargeId)}`, done: '已领取' },
      tips: { done: '今日已领取' },
    })
  }
  /** What is sold at the player's level: what can be had for nothing first, what was taken today last. */
  getSuperGifts() {
    const rank = { take: 0, open: 1, shut: 1, done: 2 }
    return superPGiftRows()
      .filter(({ lv }) => lv <= DB.ins.playerInfo.level)
      .map((gift) => {
        const { status = 0, buyNum = 0 } = this.superGiftList.get(gift.id) ?? {}
        return { ...gift, status, toBuy: Math.max(0, gift.times - buyNum), ...this.getSuperGift(gift.id) }
      })
      .sort((a, b) => rank[a.state] - rank[b.state] || a.id - b.id)
  }
  checkGiftRed = () => DB.ins.isOpenFunc(PC.SUPERGIFT) && (this.dailyRed || anyToTake(this.getSuperGifts()))

  desnityRed = () => this.destinyStage === ACTIVE
  /** Something waits of the cards, the packs or the destiny. */
  checkSuperRed = () => this.checkCardRed() || this.checkGiftRed() || this.desnityRed()
  /** What whoever hasn't got it is told of. */
  desnityNoActiveShowTips = () => getFunctionOpen(PC.TIANMING_TEQUAN)?.name ?? ''
  desnityIsActive = () => this.destinyStage > 0
  /** What the destiny adds to a right that VIP levels have, too. */
  getDestinyValue(type: number) {
    const rights = Object.values(getPrivilegeGod(1)?.accessTimesDes ?? {})
    return (this.desnityIsActive() && rights.find((right) => right.type === type)?.value) || 0
  }
  isDestinyTaken = () => this.destinyStage === TAKEN
}
DB.ins.newrechargeDB = new NewRechargeDB()
