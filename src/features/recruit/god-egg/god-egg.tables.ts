import { defineTable, type Item } from '#state'

/** What a capsule may hold, and how many of a thousand do. */
export const { getGodEggDraw } = defineTable<{ subId: Record<number, { item: Item[]; chance: number }> }>()('godEggDraw')
/** `type`: see `rules`. `parm`: the row of the charge table, or the price in jade. */
export const { getGodEggShop, getGodEggShopSubId } = defineTable<{
  subId: Record<number, { name: string; reward: Item[]; type: number; parm: number; buyType: number; num: number }>
}>()('godEggShop', 'subId')
/** What comes with so many capsules in all. */
export const { getGodEggReward } = defineTable<{ subId: Record<number, { times: number; reward: Item[] }> }>()('godEggReward')
/** `need`: the points without which nobody holds such a place. */
export const { getGodEggRank } = defineTable<{
  subId: Record<number, { ranking: { min: number; max: number }[]; reward: Item[]; need: number }>
}>()('godEggRank')
