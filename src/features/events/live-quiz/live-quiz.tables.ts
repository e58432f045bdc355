import { defineTable, type Item } from '#state'

/** Questions: what they claim is correct or not. Only the server knows which. */
export const { getFunAnswersLib } = defineTable<{ sce: string }>()('funAnswersLib')
/** What is to be had for so many right answers in one match. */
export const { getFunAnswersTask } = defineTable<{
  subId: Record<number, { need: number; sce: string; reward: Item[] }>
}>()('funAnswersTask')
