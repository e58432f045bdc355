import { defineTable, type Item } from '#state'

export interface StarRow {
  skill: number
  /** Of the next star; the first entry counts. */
  cost: Item[]
  /** `up`: more with each level of strengthening. */
  attr: (Item & { up: number })[]
}
/** Corrections of another list, entry by entry. */
type Amendment = { num: number }[]
export interface ForgeStage {
  /** Its number, from 1. */
  sonid: number
  /** The highest of the stage. */
  level: number
  /** How far the artifact must have been strengthened. */
  levelLimit: number
  forge: Item[]
  forgeAmendment: Amendment
  cost: Item[]
  costAmendment: Amendment
}
export interface TalentRow {
  /** So many infusions fill the level, each at this cost. */
  severalTimes: number
  cost: Item[]
  attr: Item[]
}
export interface StrengthenRow {
  /** Of the next level. */
  cost: Item[]
  /** The talent that this level needs. */
  limit: number
}
export const { getArtifactstar, getArtifactstarStarLevel } = defineTable<{ starLevel: Record<number, StarRow> }>()(
  'artifactstar',
  'starLevel',
)
export const { getArtifactforge } = defineTable<{ sonid: Record<number, ForgeStage> }>()('artifactforge')
export const { getArtifacttalent } = defineTable<{ level: Record<number, TalentRow> }>()('artifacttalent')
/** By level, for all artifacts alike. */
export const { getArtifactstrengthen } = defineTable<StrengthenRow>()('artifactstrengthen')
