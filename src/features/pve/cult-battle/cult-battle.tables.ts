import { defineTable, type Item } from '#state'

interface TierRow {
  battleId: number
  /** Who holds it: the name of his picture. */
  hero: string
  showReward: Item[]
  firstReward: Item[]
  /** For whoever clears it first on the whole server, and then for everybody. */
  serverReward: Item[]
  allReward: Item[]
  /** Its second number: the grade that it takes at the tier before. */
  unLock: readonly [tier: number, grade: number]
}
export const { getCultTier, cultTierRows } = defineTable<TierRow>()('cultTier')
