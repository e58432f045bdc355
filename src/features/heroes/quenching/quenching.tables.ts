import type { Material } from '#features/heroes/roster/heroes.tables'
import { defineTable, type Item } from '#state'

export type Slot = 1 | 2 | 3 | 4
/** For each kind of skill what the step costs, and all that has been won with it and those before it. */
export type Step = Partial<Record<`cost${Slot}` | `attr${Slot}`, Item[]>>
export interface ClassRow extends Material {
  times: Record<number, Step>
  /** Of the next class, beside the heroes. Empty for the last, which has no steps. */
  lvCost: Item[]
}
export const { getFighterRefine } = defineTable<ClassRow>()('fighterRefine')
/** Where the marks of a class lie, by how many they are and by the kind of skill. */
export const { getFighterRefineCoordinate, getFighterRefineCoordinateType } = defineTable<{
  type: Record<number, { coordinate: { x: number; y: number }[] }>
}>()('fighterRefineCoordinate', 'type')
