import { defineTable, type Item } from '#state'

interface LevelRow {
  desc: string
  /** Of reaching this level; of the first: of opening the tier. */
  cost: Item[]
  /** Of taking this one at this level in place of another. */
  reset: Item[]
}
export const { getFighterMifa, getFighterMifaLv } = defineTable<{ name: string; icon: string; lv: Record<number, LevelRow> }>()(
  'fighterMifa',
  'lv',
)
