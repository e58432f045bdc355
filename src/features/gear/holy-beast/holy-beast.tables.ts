import { defineTable, type Item } from '#state'

/** By the beast's level. */
export const { getGodBeastLv } = defineTable<{
  /** The stage that it takes to go on from here. */
  order: number
  /** Of the next level, and of the next stage; none at the top. */
  cost: Item[]
  breakCost: Item[]
  /** How many elixirs it can have taken. */
  danNum: number
  /** What all heroes have of it. */
  attr?: Item[]
}>()('godBeastLv')
/** Talents by group; `cost`: of the level after. */
export const { getGodBeastTalentSkillLv } = defineTable<{ lv: Record<number, { skill: number; cost: Item[] }> }>()(
  'godBeastTalentSkill',
  'lv',
)
/** Places for spirits, and the stages that open them. */
export const { getGodBeastSlot, godBeastSlotRows } = defineTable<{ id: number; breakNum: number }>()('godBeastSlot')
/** Eggs, by their items: how many seconds they take. */
export const { getGodBeastLingHatch, godBeastLingHatchRows } = defineTable<{ id: number; time: number; desc: string }>()(
  'godBeastLingHatch',
)
