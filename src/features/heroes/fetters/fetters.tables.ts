import { defineTable } from '#state'

/** What a fetter adds to an attribute of its heroes, in ten-thousandths. */
export interface Bonus {
  attrId: number
  tant: number
}
/** Heroes who belong together. By level, what any two of them are worth (`award`), and all (`awardy`). */
export interface Fetter {
  id: number
  name: string
  fightid: number[]
  level: Record<number, { award: Bonus[]; awardy: Bonus[] }>
}
export const { getTogether, togetherRows } = defineTable<Fetter>()('together')
