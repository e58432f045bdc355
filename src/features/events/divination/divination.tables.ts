import { defineTable, type Item } from '#state'

/** One row for each run of the wheel. */
interface GossipRow {
  /** Of one draw and of ten: in the wheel's own coin, or in jade. */
  cost1: Item[]
  cost10: Item[]
  /** What each draw brings besides. */
  bonus: Item[]
  /** On the places 1 to 15, and how many of a thousand draws bring it. */
  rewards: Record<number, { item: Item[]; chance: number }>
  /** Heroes, of whom the player chooses one for the last place. */
  maxReward: { item: Item[]; chance: number }
  /** For so many draws in a day. */
  reward: { times: number; reward: Item[] }[]
  /** `type`: see `rules`. `chargeId`: the row of the charge table, or the price in jade. */
  gifts: Record<number, { giftName: string; reward: Item[]; times: number; type: number; chargeId: number }>
  /** By their price in compass points. */
  goods: Record<number, { reward: Item[]; times: number }>
  /** Nobody takes such a place with fewer points than `need`. */
  ranks: { ranking: { min: number; max: number }[]; need: number; reward: Item[] }[]
}
export const { getGossip } = defineTable<GossipRow>()('gossip')
