import { defineTable, type Item } from '#state'

interface LevelRow {
  /** All the experience that it takes, from the beginning. */
  exp: number
  att: Item[]
  /** Special bonuses at this level, by their rows: those of lower levels don't add to them. */
  attS?: Item[]
  /** What each step towards it costs; left out: none can be taken. */
  cost?: Item[]
  /** So many ten-thousandths of what it gives come with the steps already. */
  loss: number
}
export interface MasterRow {
  id: number
  name: string
  lv: Record<number, LevelRow>
}
export const { getBlacksmith, blacksmithRows } = defineTable<MasterRow>()('blacksmith')
/** What masters do for the idle heroes: so many ten-thousandths more, for each point, of the thing that `type` names. */
export interface SpecialRow {
  name: string
  type: number
  type2: number
}
export const { getBlacksmithAttr, blacksmithAttrRows } = defineTable<SpecialRow & { id: number }>()('blacksmithAttr')
export interface SkinRow {
  name: string
  /** Ten times the grade. */
  quality: number
  /** Hours; -1: for good. */
  time: number
  /** Left out: nothing. */
  cost?: Item[]
  att: Item[]
}
/** Skins, by master. */
export const { getBlacksmithSkin } = defineTable<{ skinId: Record<number, SkinRow> }>()('blacksmithSkin')
/** By the sum of all masters' levels. */
export const { blacksmithBlessRows } = defineTable<{
  id: number
  /** What equipment of a grade gives more on blessed heroes, in ten-thousandths. */
  holeAtt: { quality: number; num: number }[]
  /** 1: one more hero may be blessed. */
  hole: number
  /** What can be activated. */
  gs: Item[]
}>()('blacksmithBless')
