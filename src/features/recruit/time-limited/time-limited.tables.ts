import { defineTable, type Item } from '#state'

/** By recruit: what numbers of draws bring, and who can be its great hero. */
export const { getRecruitLimit, getRecruitLimitPosition } = defineTable<{
  rewardTime: { time: number; reward: Item[] }[]
  position: Record<number, { fighterId: number; prob: number }>
}>()('recruitLimit', 'position')
/** By recruit: packs. `type` 1: for money, 2: for things. */
export const { getRecruitLimitGift } = defineTable<{
  subId: Record<number, { limit: number; type: number; charge: number; cost: Item[]; reward: Item[] }>
}>()('recruitLimitGift')
