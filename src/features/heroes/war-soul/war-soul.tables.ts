import { defineTable, type Item } from '#state'

interface HeroCost {
  num: number
  star: number
}
export interface SoulStar {
  /** How far the level can rise. */
  condition: number
  /** What it adds to the level's attributes, in ten-thousandths. Those that it doesn't name aren't given. */
  attr: Item[]
  /** Of the next star, and of the soul itself at the first: things, copies of the hero, heroes of his camp. */
  itemID: Item[]
  expend: HeroCost[]
  expendItemID: HeroCost[]
  /** Of another skill in a place. */
  consumeSkill: Item[]
  /** "ten times the place + choice:skill;…" */
  skill: string
}
/** Branches, each with its stars. */
export const { getFightsoulConsume, getFightsoulConsumeLv, fightsoulConsumeRows } = defineTable<{
  id: number
  name: string
  lv: Record<number, SoulStar>
}>()('fightsoulConsume', 'lv')
/** By level: what it gives, and what the next one costs. */
export const { getFightsoulUp, fightsoulUpRows } = defineTable<{ attr: Item[]; consume: Item[] }>()('fightsoulUp')
