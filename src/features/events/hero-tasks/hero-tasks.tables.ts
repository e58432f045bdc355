import { defineTable, type Item } from '#state'

interface TaskRow {
  id: number
  des: string
  /** How far the player must come. */
  para: number
  reward: Item[]
  jumpId: number
}
export const { getHeroAccomplish } = defineTable<TaskRow>()('heroAccomplish')
