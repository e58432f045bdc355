import { defineTable } from '#state'

/** One row for each run. `costItem` 0: it is filled with jade coins. */
export const { getTreasureBowl, getTreasureBowlSubId } = defineTable<{
  costItem: number
  subId: Record<number, { taskType: number; desc: string; param: number; num: number }>
}>()('treasureBowl', 'subId')
