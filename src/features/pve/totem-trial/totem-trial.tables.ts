import { defineTable, type Item } from '#state'

export interface LayerRow {
  /** Fight value that it asks for. */
  valueF: number
  /** In ten-thousandths, how rewards and power grow with each degree. */
  para: readonly [rewards: number, power: number]
  reward: Item[]
}
interface CampRow {
  camp: number
  /** Weekdays from Monday as 1. */
  day: number[]
  /** Its guardian's picture. */
  show: string
  /** Who does well against him. */
  upShow: string
  layer: Record<number, LayerRow>
}
export const { getTotemP, getTotemPLayer, totemPRows } = defineTable<CampRow>()('totemP', 'layer')
/** What places of a week's ranking bring. */
export const { totemRRows } = defineTable<{ rank: readonly [first: number, last: number]; reward: Item[] }>()('totemR')
