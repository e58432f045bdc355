import { defineTable, type Item } from '#state'

/** By camp: at how many stars its heroes may become others, what that costs, and in which camps those others are. */
export const { getFighterDisplace, getFighterDisplaceStar, fighterDisplaceRows } = defineTable<{
  id: number
  star: Record<number, { costItem: Item[]; num: number }>
  targetCamp: number[]
}>()('fighterDisplace', 'star')
