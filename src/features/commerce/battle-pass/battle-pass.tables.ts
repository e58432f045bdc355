import { defineTable, type Item } from '#state'

interface LevelRow {
  round: number
  /** 0: no level of the pass. */
  lv: number
  /** Points that reach it. */
  need: number
  basicReward: Item[]
  highReward: Item[]
}
/** By kind of pass: its levels. */
export const { getBattlePassDraw } = defineTable<{ id: Record<number, LevelRow> }>()('battlePassDraw')
