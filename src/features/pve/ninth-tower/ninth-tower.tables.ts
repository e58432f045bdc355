import { defineTable, type Item } from '#state'

export interface StageRow {
  /** What each star asks for: rows of `defeatCondition`. */
  condition: number[]
  /** The fight value that it asks for. */
  power: number
  firstRewards: Item[]
  /** What each sweep brings, once it has all of its stars. */
  sweepRewards: Item[]
  /** One fight for each team. */
  battle: number[]
  /** The hero who leads it. */
  icon: number
}
export interface ChapterRow {
  difficulty: number
  /** The picture of its land. */
  bg: string
  /** The stage of the story that must be cleared; 0: none. */
  unLock: number
  /** So many stars in another chapter; empty: none. */
  needStar: readonly [chapter: number, stars: number] | readonly []
  tier: Record<number, StageRow>
  /** What all of its stages bring: in each of nine places one of these. */
  choices: Item[][]
}
export const { getLongevityTemple, getLongevityTempleTier, longevityTempleRows } = defineTable<ChapterRow>()('longevityTemple', 'tier')
/** Boxes for stars, by number. */
export const { getLongevityTarget } = defineTable<{ target: Record<number, { condition: number; award: Item[] }> }>()('longevityTarget')
