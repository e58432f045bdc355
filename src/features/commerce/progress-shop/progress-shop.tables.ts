import type { Item } from '#state/items'
import { defineTable } from '#state/tables'

/** What opens its goods: the main story, or the trial tower. */
export const shopLimitType = { type_1: 1, type_2: 2 } as const

/** A row for each type. */
export const { getShopLimit } = defineTable<{
  id: Record<
    number,
    {
      /** The stage, or the floor, that must have been cleared. */
      insId: number
      /** How often it is sold in all. */
      limit: number
      cost: Item[]
      reward: Item[]
      /** Two characters over its corner. */
      tag: string
    }
  >
}>()('shopLimit')
