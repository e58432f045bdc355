import { defineTable, type Item } from '#state'
import type { AttributeEntry } from './rules'

export interface MovesRow {
  star: number
  /** Where it is worn, 1 to 4. */
  pos: number
  /** Its suit. */
  type: number
  /** What lists sift by. */
  witchClass: number
  /** The library of its main attribute, those of its lesser ones (0: none), and that of an awakened one. */
  attrM: number
  build1: number
  build2: number
  build3: number
  wake: number
  /** Its main attribute, as those read it who don't have it. */
  book: string
  /** Experience that it gives to another one. */
  exp: number
  /** The same with a star more, to which it rises with others of its stars; 0: it can't. */
  next: number
}
export const { getMoves } = defineTable<MovesRow>()('moves')
/** `to`: what it becomes. */
export const { getMovesWake } = defineTable<{ wake: number; to: number; cost: Item[] }>()('movesWake')
export const { getMovesAttr, getMovesAttrSid } = defineTable<{ sid: Record<number, AttributeEntry> }>()('movesAttr', 'sid')
/** By stars; `exp`: from the first level on. */
export const { getMovesLv, getMovesLvLv } = defineTable<{ lv: Record<number, { exp: number }> }>()('movesLv', 'lv')
export const { getMovesSuit, getMovesSuitSId } = defineTable<{
  sId: Record<number, { name: string; suitAttr: Item[]; skill: number }>
}>()('movesSuit', 'sId')
/** `id`: by suit. */
export const { getMovesH, movesHRows } = defineTable<{ star: number; id: Record<number, { contain: number[] }> }>()('movesH')
