import { defineTable, type Item } from '#state'

export interface PotentialStar {
  /** Of one training. */
  costL: Item[]
  /** Of the next star. */
  costS: Item[]
  /** All that the stars up to this one give. */
  attr: Item[]
  /** How much can be trained. */
  max: Item[]
  /** Open places for skills. */
  hole: number
  /** What can be chosen for them. */
  skill: number[]
}
/** `icon`: "attribute#picture of its sum#picture of its bar". */
export const { getPotential, getPotentialStar } = defineTable<{ icon: string[]; star: Record<number, PotentialStar> }>()(
  'potential',
  'star',
)
export const { getPotentialS } = defineTable<{ res: string[]; type: string; des: string }>()('potentialS')
