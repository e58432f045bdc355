import { defineTable, type Item } from '#state'

/** One row for each line. */
interface ZeroRow {
  /** By day: its pack, and what it costs, either in things that come back the next day or in money. */
  id: Record<number, { award: Item[]; cost?: Item[]; chargeId?: number }>
}
export const { getActivityLoginZero, getActivityLoginZeroId } = defineTable<ZeroRow>()('activityLoginZero', 'id')
