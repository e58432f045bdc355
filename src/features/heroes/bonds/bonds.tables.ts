import { defineTable, type Item } from '#state'

interface BondLevel {
  /** All that it gives at this level, if it raises attributes. */
  attr?: Item[]
  cost: Item[]
  /** Of a bond with a skill. */
  skillId?: number
  desc: string
  /** Its effect in a few words. */
  upShow: string
  /** 2: it raises attributes. */
  upType: number
  /** "whole;share;share;…": how much more of each currency idle heroes earn. */
  skillP?: string
}
export interface Bond {
  id: number
  /** 1: with a skill, 2: with more income. */
  type: number
  /** Its heroes. */
  relevance: number[]
  lv: Record<number, BondLevel>
  /** The pictures of its name, and of what that stands on. */
  name: string[]
  icon: string
  /** The server's day from which on it shows; always without one. */
  show?: number
  order: number
}
export const { getRelation, getRelationLv, relationRows } = defineTable<Bond>()('relation', 'lv')
/** By hero, what each grade asks for and gives. */
export const { getRelationF, getRelationFLv } = defineTable<{ lv: Record<number, { attr: Item[]; need: number }> }>()('relationF', 'lv')
