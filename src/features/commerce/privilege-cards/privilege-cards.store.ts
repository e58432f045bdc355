import { ModuleMgr } from '#mvc'
import { offer, yuanOf } from '#play'
import { DB, defineTable, type Item } from '#state'

declare module '#names' {
  interface Stores {
    newrechargeDB: NewRechargeDB
  }
}
const { privilegeNewRows } = defineTable<{ function: { type: number; value: number }[] }>()('privilegeNew')
/** Packs which, bought `times` times, can be had for nothing each day. */
export const { getSuperPGift } = defineTable<{ id: number; name: string; reward: Item[]; chargeId: number; times: number; lv: number }>()(
  'superPGift',
)
/** In place of an end: it lasts for good. */
const FOR_GOOD = -1

/** Cards that give the player rights in other features. */
export class NewRechargeDB {
  /** By card, the server second at which it ends. */
  superCardList: Record<number, number> = {}
  /** `status` above 0: today's has been taken. */
  readonly superGiftList = new Map<number, { status: number; buyNum: number }>()
  /** The cards' page begins with its gifts when it opens next. */
  giftOpen = false

  getSuperGift(id: number) {
    const { reward = [], chargeId = 0, times = 1 } = getSuperPGift(id) ?? {}
    const { status = 0, buyNum = 0 } = this.superGiftList.get(id) ?? {}
    return offer({
      items: reward,
      left: status ? 0 : 1,
      price: buyNum < times ? chargeId : 0,
      take: () => ModuleMgr.newRechargeModule.getSuperGiftReward(id),
      labels: { open: `${yuanOf(chargeId)}元解锁`, done: '今日已领取' },
      tips: { done: '今日已领取' },
    })
  }

  setSuperCardList(cards: readonly { id: number; endTime: number }[]) {
    for (const { id, endTime } of cards) this.superCardList[id] = endTime
  }
  checkSuperTake(card: number) {
    const end = this.superCardList[card] ?? 0
    return end === FOR_GOOD || end > DB.ins.serverTimeDB.nowServerSecond
  }
  /** What a right is worth while its card is held, else 0. */
  getPrivilegeValue = (card: number, right: number) => (this.checkSuperTake(card) ? this.getPrivilegeTabValue(right) : 0)
  getPrivilegeTabValue(right: number) {
    const rights = privilegeNewRows().flatMap((row) => row.function)
    return rights.find(({ type }) => type === right)?.value ?? 0
  }
}
DB.ins.newrechargeDB = new NewRechargeDB()
