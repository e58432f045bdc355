import { DB, defineTable } from '#state'

declare module '#names' {
  interface Stores {
    newrechargeDB: NewRechargeDB
  }
}
const { privilegeNewRows } = defineTable<{ function: { type: number; value: number }[] }>()('privilegeNew')
/** In place of an end: it lasts for good. */
const FOR_GOOD = -1

/** Cards that give the player rights in other features. */
export class NewRechargeDB {
  /** By card, the server second at which it ends. */
  superCardList: Record<number, number> = {}
  /** What is sold to those who hold a card: nothing yet. */
  readonly superGiftList = new Map<number, { status: number; buyNum: number }>()
  /** The cards' page begins with its gifts when it opens next. */
  giftOpen = false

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
