import { defineTable, type Item } from '#state'

/** One row for each run of the raffle. `lononId`, `giftId`, `weeklyCardId`: rows of the tables below; without one its page is left out. */
interface RaffleRow {
  id: number
  /** In jade: of one draw, and of ten. */
  cost1: Item[]
  /** The ticket that is taken in place of jade. */
  cost2: Item[]
  lononId?: number
  giftId?: number
  weeklyCardId?: number
}
/** What lies in a slot. `tag`: its grade, 0 to 3. `rewardType` 1: `rewardIcon` stands for it. `prob`: how much it weighs. */
export interface Slot {
  reward: Item[]
  tag: number
  prob: number
  rewardType?: number
  rewardIcon?: string
}
/** A card that brings `reward1` at once, and `reward2` on each of so many days. */
export interface WeekCard {
  reward1: Item[]
  reward2: Item[]
  chargeId: number
  day: number
}
export const { getRaffle } = defineTable<RaffleRow>()('raffle')
export const { getRaffleLib } = defineTable<{ subId: Record<number, Slot> }>()('raffleLib')
export const { getRaffleLonon } = defineTable<{ day: Record<number, { reward: Item[] }> }>()('raffleLonon')
export const { getRaffleGift } = defineTable<{
  subId: Record<number, { name: string; look?: string; times: number; chargeId: number; reward: Item[] }>
}>()('raffleGift')
/** `bind`: the charge that buys both cards. */
export const { getRaffleWeeklyCard } = defineTable<{ type: Record<number, WeekCard>; bind: number }>()('raffleWeeklyCard')
