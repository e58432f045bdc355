import { defineTable, type Item } from '#state'

/** By a hero's level with stones: what it gives, its price, and whether it opens a place. */
export const { getStoneP, stonePRows } = defineTable<{ lv: number; attr: Item[]; cost: Item[]; unlock: number }>()('stoneP')
/** What two kinds of stones make together: a skill for each number of stars, from one on. */
export const { getStoneS, stoneSRows } = defineTable<{
  id: number
  type: number[]
  skillT: string
  skillId: { id: number; star: number }[]
}>()('stoneS')
