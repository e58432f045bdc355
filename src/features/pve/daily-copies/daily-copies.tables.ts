import { defineTable, type Item } from '#state'

/** A material stage. Of each kind there are several, the one harder than the other. */
export interface CopyRow {
  insId: number
  intType: number
  difficulty: number
  name: string
  /** The function that opens its kind, and the player's level from which on it can be fought. */
  func: number
  level: number
  showFighter: number
  value: number
  reward: Item[]
  /** What a sweep costs once none is free. */
  cost: Item[]
}
export const { getPersonalInsNew, personalInsNewRows } = defineTable<CopyRow>()('personalInsNew')
