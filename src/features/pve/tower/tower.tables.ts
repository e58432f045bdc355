import { defineTable, type Item } from '#state'

interface FloorRow {
  /** The hero who guards it. */
  model: number
  /** The fight value that it asks for. */
  value: number
  /** What a victory brings, and each sweep. */
  sReward: Item[]
  /** How many heroes may fight there, if not five. */
  heroes?: number
}
export const { getTower, getTowerNum } = defineTable<{ num: Record<number, FloorRow> }>()('tower', 'num')
/** What a floor brings once it is cleared for the first time; for most that is nothing. */
export const { getTowerReward, getTowerRewardNumber } = defineTable<{ number: Record<number, { clearanceReward_cli: Item[] }> }>()(
  'towerReward',
  'number',
)
