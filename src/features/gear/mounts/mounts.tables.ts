import { defineTable, type Item } from '#state'

export const { getHorse, horseRows } = defineTable<{
  id: number
  name: string
  /** Ten times the grade. */
  quality: number
  /** Its pictures. */
  card: string
  attr: Item[]
  /** For each level. */
  upAttr: Item[]
  /** The pieces that make it the player's; some come whole only. */
  sensitize?: Item[]
  initialStar: number
}>()('horse')
/** By level, the experience that leads to it. */
export const { getHorseLv } = defineTable<{ exp: number }>()('horseLv')
/** By mount and star; the price is that of reaching it. */
export const { getHorseStar, getHorseStarStar } = defineTable<{
  star: Record<number, { cost: Item[]; starAttr: Item[]; unlockSkill?: number }>
}>()('horseStar', 'star')
/** By mount and tier. A tier gives all that those before it gave. */
export const { getHorseTalent, getHorseTalentOrderId } = defineTable<{
  orderId: Record<number, { name: string; needLv: number; talentAttr: Item[] }>
}>()('horseTalent', 'orderId')
/** Mounts that make all heroes stronger once the player has them all. */
export const { getHorseFetter, horseFetterRows } = defineTable<{
  id: number
  name: string
  quality: number
  need: number[]
  fetterAttr: Item[]
  fetterReward: Item[]
}>()('horseFetter')
