import { defineTable, type Item } from '#state'

/** A question and its choices. Only the server knows the right one. */
export const { getInteractQues } = defineTable<{ sce: string; answer: string[] }>()('interactQues')
/** By the number of right answers: one of these may be chosen. */
export const { getInteractPrize } = defineTable<{ reward: Item[] }>()('interactPrize')
/** `sce`: what it foretells. */
export const { getInteractLot } = defineTable<{ name: string; sce: string; reward: Item[] }>()('interactLot')
