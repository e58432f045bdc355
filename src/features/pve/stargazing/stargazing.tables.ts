import { defineTable, type Item } from '#state'

/** By kind, what so many points bring. */
export const { getStarBuildingReward } = defineTable<{ id: Record<number, { demand: number; item: Item[] }> }>()('starBuildingReward')
