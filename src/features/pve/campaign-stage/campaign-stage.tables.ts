import { defineTable, type Item } from '#state'

interface StageRow {
  id: number
  name: string
  /** The stage that follows; 0: none. */
  next: number
  /** Its chapters, in their order. */
  barrier: number[]
  rankReward: number
}
export const { getZyMain, zyMainRows } = defineTable<StageRow>()('zyMain')
interface ChapterRow {
  id: number
  /** 1: the player chooses between two fights. */
  choose: number
  subId: Record<number, { battle: number }>
  /** For the first victory of the week. */
  reward: Item[]
}
export const { getZyChapter } = defineTable<ChapterRow>()('zyChapter')
export const { getZyReward } = defineTable<{ subId: Record<number, { rank: { min: number; max: number }[]; reward: Item[] }> }>()(
  'zyReward',
)
