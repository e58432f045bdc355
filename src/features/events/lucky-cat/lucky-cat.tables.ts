import { defineTable, type Item } from '#state'

/** One more draw, once so much has been recharged. */
export interface Tier {
  /** In yuan. */
  charge: number
  cost: Item[]
  /** What may come, and how much of it at most. */
  rewardInfo: { id: number; max: number }[]
}
interface LuckyCatRow {
  times: Record<number, Tier>
  /** For whoever has made all draws. */
  luckyReward: Item[]
}
export const {
  getLuckycat: getLuckyCat,
  getLuckycatTimes: getLuckyCatTimes,
  luckycatRows,
} = defineTable<LuckyCatRow>()('luckycat', 'times')
