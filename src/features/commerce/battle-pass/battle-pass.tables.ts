import { defineTable, type Item } from '#state'

interface LevelRow {
  round: number
  /** 0: no level, but what the purchase itself brings. */
  lv: number
  /** Points that reach it. */
  need: number
  basicReward: Item[]
  highReward: Item[]
  /** Of the second tier, in passes that sell two. */
  highReward2?: Item[]
}
/** By kind of pass: its levels, and a row of the charge table for each tier. */
export const { getBattlePassDraw } = defineTable<{ chargeId: number[]; id: Record<number, LevelRow> }>()('battlePassDraw')
/** Passes of events, by the event's own row: for everybody `rewardF`, for buyers `rewardC`. */
export const { getBattlePassDrawF } = defineTable<{
  charge: number
  reward: Item[]
  days: Record<number, { rewardF: Item[]; rewardC: Item[] }>
}>()('battlePassDrawF')
/** By kind: what everybody gets once so many have bought it, and what its buyers get besides. */
export const { getPassBenefits } = defineTable<{ id: Record<number, { lv: number; reward: Item[]; passReward: Item[] }> }>()('passBenefits')
