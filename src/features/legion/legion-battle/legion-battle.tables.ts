import { defineTable, type Item } from '#state'
import type { WarRow } from './rules'

export const { getLegionHegemony, legionHegemonyRows } = defineTable<WarRow>()('legionHegemony')
/** Difficulties: `score` is the merit of a victory, `rawer` what it brings. */
export const { legionHegemonyBaseRows } = defineTable<{ id: number; name: string; score: number; rawer: Item[] }>()('legionHegemonyBase')
/** What sweeping ruins makes of the legion's heroes. */
export const { legionHegemonyBuffRows } = defineTable<{ lv: number; need: number; add: Item[] }>()('legionHegemonyBuff')
export const { legionHegemonyRankRows } = defineTable<{ rankingRange: [number, number]; reward: Item[] }>()('legionHegemonyRank')
/** `sce` says what is to be done; {0} stands for the number. */
export const { getLegionHegemonyTask } = defineTable<{
  type: number
  id: Record<number, { need: { type: number; num: number }[]; award: Item[]; sce: string }>
}>()('legionHegemonyTask')
export const { getLegionHegemonyBox } = defineTable<{ id: Record<number, { reward: Item[] }> }>()('legionHegemonyBox')
