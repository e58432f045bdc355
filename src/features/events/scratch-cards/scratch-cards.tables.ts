import { defineTable, type Item } from '#state'
import type { RewardEntry } from '#state/items'

interface TicketRow {
  /** Of one ticket. */
  cost: Item[]
  /** Its days. */
  subId: Record<number, object>
}
interface GiftRow {
  giftId: Record<number, { reward: (string | RewardEntry)[]; chargeId?: number }>
}
export const { getScratchTicket } = defineTable<TicketRow>()('scratchTicket')
export const { getScratchTicketGift } = defineTable<GiftRow>()('scratchTicketGift')
