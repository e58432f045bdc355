import { defineTable, type Item } from '#state'

/** One row for each line of the gift. */
interface LoginRow {
  /** By day. */
  id: Record<number, { award: Item[] }>
  /** What opens the line; left out: it is free. */
  chargeId?: number
}
export const { getActivityLogin } = defineTable<LoginRow>()('activityLogin')
