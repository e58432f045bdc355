import { defineTable, type Item } from '#state'

interface TicketRow {
  /** Of one ticket. */
  cost: Item[]
  /** Tickets of a day. */
  times: number
  /** Its days. */
  subId: Record<number, object>
}
interface GiftRow {
  /** `chargeId` 0: free. */
  giftId: Record<number, { reward: Item[]; times: number; chargeId: number }>
}
export const { getScratchTicket } = defineTable<TicketRow>()('scratchTicket')
export const { getScratchTicketGift } = defineTable<GiftRow>()('scratchTicketGift')
