import { defineTable, type Item } from '#state'

/** One row for each run of the event. */
interface RollRow {
  /** Its treasures, clockwise. The first is the greatest. */
  sub: Record<number, { reward: Item[] }>
}
export const { getActiveRoll } = defineTable<RollRow>()('activeRoll')
