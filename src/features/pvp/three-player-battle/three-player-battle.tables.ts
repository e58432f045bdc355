import { defineTable, type Item } from '#state'

interface Row {
  reward: Item[]
  /** Challenges that it takes. */
  num?: number
  /** The places that bring it. */
  rank?: { min: number; max: number }[]
}
export const { getThreeTogetherReward } = defineTable<{ subId: Record<number, Row> }>()('threeTogetherReward')
