import { defineTable, type Item } from '#state'

/** An office: what it gives, and what rising from it takes. */
export interface OfficeRow {
  id: number
  name: string
  /** The player's level. */
  level: number
  cost?: Item[]
  attr: Item[]
  /** Of reaching it, and of each day in it. */
  reward: Item[]
  dailyReward: Item[]
  /** A dress that comes with it. */
  skin?: number
}
export const { getRoleOfficial, roleOfficialRows } = defineTable<OfficeRow>()('roleOfficial')
