import type { HeroNeed } from '#play/heroes'
import type { Item } from '#state/items'
import { defineTable } from '#state/tables'

/** By camp. `special`: it isn't raised, its heroes inherit so many ten-thousandths of what all others give. */
export const { getTotems, totemsRows } = defineTable<{ id: number; special: number }>()('totems')

export interface TotemLevel {
  /** Points that one step adds, and steps to the next level. */
  targe: number
  burst: number
  /** The price of one step; empty at the top. */
  expend: Item[]
  attr: Item[]
}
export const { getTotemsLv } = defineTable<TotemLevel>()('totemsLv')

export interface TotemStage {
  /** The level that the totem needs for the next stage, and can't pass before. */
  condition: number
  itemID: Item[]
  expend: HeroNeed[]
  attr: Item[]
  /** More with every level. */
  grow: Item[]
}
export const { getTotemsUp, getTotemsUpStage } = defineTable<{ stage: Record<number, TotemStage> }>()('totemsUp', 'stage')
