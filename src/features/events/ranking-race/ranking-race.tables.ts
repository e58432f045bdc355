import { defineTable, type Item } from '#state'

/** `need`: nobody takes such a place with less. */
interface Band<Rank> {
  rank: Rank
  need: number
  rankingReward: Item[]
}
/** What the places of each kind of race bring. */
export const { getOpenServerRank } = defineTable<{ id: Record<number, Band<[first: number, last: number]>> }>()('openServerRank')
/** How many places are shown, and whether packs are sold for it. */
export const { getSprintRank } = defineTable<{ maxRank: number; gift: number }>()('sprintRank')
/** The same for each recharge ranking. */
export const { getChargeRank } = defineTable<{ subId: Record<number, Band<[{ min: number; max: number }]>> }>()('chargeRank')
/** From which of the server's days on races are announced. `activityControl` 0: packs for sale. */
export const { sprintRankProphesyRows } = defineTable<{
  day: number
  subId: Record<number, { activityControl: number; pic: number }>
}>()('sprintRankProphesy')
