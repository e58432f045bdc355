import type { Share } from '#play/players'
import { defineTable, type Item } from '#state'

/** Heroes to be spent: copies of himself, of his camp, of any, a certain one, or of a certain camp. */
export interface Material {
  needSelf?: { num: number; star: number }[]
  campCost?: { num: number; star: number }[]
  otherCost?: { num: number; star: number }[]
  aCost?: { num: number; star: number; fighter: number }[]
  specificCost?: { num: number; star: number; camp: number }[]
  otherItem?: Item[]
}
export interface StarRow extends Material {
  leveLimit: number
  itemCost: Item[]
  starAttr: Item[]
  starLvPara: Share[]
  text?: string
}
export interface StepRow extends Material {
  name: string
  itemCost: Item[]
  /** What it raises. */
  starAttrS: { id: number }[]
}
export interface BreachRow {
  leveLimit: number
  /** Empty for the last. */
  cost: Item[]
  breakTime: number
  breakAttr: Item[]
  breakLvPara: Share[]
}

/** By level. `limit`: so many heroes must have reached such a level before it can be passed. */
export const { getGeneralUp } = defineTable<{ cost: Item[]; limit?: number[] }>()('generalUp')
/** By breakthrough. */
export const { getGeneralBreach, generalBreachRows } = defineTable<BreachRow>()('generalBreach')
/** By scale of stars, and the stars from which one more is won. */
export const { getGeneralStar, getGeneralStarStar } = defineTable<{ star: Record<number, StarRow> }>()('generalStar', 'star')
/** By the stars at which a hero is raised in steps. */
export const { getGeneralStarPhase, getGeneralStarPhaseStep } = defineTable<{
  leveLimit: number
  step: Record<number, StepRow>
  starAttr: { id: number }[]
}>()('generalStarPhase', 'step')
/** The skill of a spirit, by level: what it is, and what the next one takes. */
export const { getFighterLingSkill, getFighterLingSkillSubId } = defineTable<{
  subId: Record<number, Material & { skillId: number; cost: Item[] }>
}>()('fighterLingSkill', 'subId')
