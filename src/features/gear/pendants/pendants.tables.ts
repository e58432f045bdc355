import { defineTable, type Item } from '#state'

/** A pendant that can be refined: what it becomes, and the price. */
export const { getTreasureRefine } = defineTable<{ next: number; cost: Item[] }>()('treasureRefine')
/** What may be rolled: an attribute at a place in its range, in ten-thousandths, or one of several skills. */
export const { getTreasureWash, getTreasureWashSouId } = defineTable<{
  attr?: number
  souId: Record<number, { attrRange?: number[]; skillId?: number }>
}>()('treasureWash', 'souId')
