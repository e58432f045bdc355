import { defineTable, type Item } from '#state'

interface Answer {
  /** In which of the six places it stands. */
  sort: number
  select: string
  /** How much of the opponent's strength it takes, in ten-thousandths. */
  less: number
}
export const { getAffairBook } = defineTable<{
  /** `*` begins a new line. */
  verse: string
  select1: string
  select2: string
  select3: string
  select4: string
  select5: string
  /** The numbers of the missing words, in their order. */
  right: number[]
  reward: Item[]
}>()('affairBook')
export const { getAffairEvent } = defineTable<{
  npc: number
  /** What the lord hears before he hears anybody. */
  text: string
  talk: number[]
  boss: number
  /** What the best judgement brings. */
  reward: Item[]
}>()('affairEvent')
export const { getAffairEventPlot } = defineTable<{ text: string; sid: Record<number, Answer> }>()('affairEventPlot')
export const { getAffairFight } = defineTable<{ text: string; reward: Item[] }>()('affairFight')
export const { getAffairLevy, affairLevyRows } = defineTable<{
  id: number
  name: string
  /** How many live there. */
  num: number
  tex: string
  icon: string
  reward2: Item[]
  /** What it pays each day. */
  tax: Item[]
}>()('affairLevy')
