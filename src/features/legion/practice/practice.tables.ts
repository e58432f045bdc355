import { defineTable, type Item } from '#state'

interface Practice {
  id: number
  name: string
  /** For each member, once the legion has got through. */
  award: Item[]
  /** What the places of a week bring: the first and the last one. */
  rank: { rank: [number, number]; reward: Item[] }[]
  /** `maxP`: when the camp falls. */
  camp: Record<number, { maxP: number }>
}
export const { getPracticeF, getPracticeFCamp, practiceFRows } = defineTable<Practice>()('practiceF', 'camp')
/** What lies in the chests of a difficulty. */
export const { getPracticeFR, getPracticeFRSubId } = defineTable<{ subId: Record<number, { reward: Item[] }> }>()('practiceFR', 'subId')
