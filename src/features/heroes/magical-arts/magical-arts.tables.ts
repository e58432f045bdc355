import { defineTable, type Item } from '#state'

/** Arts: what can be trained, how far, and what each tempering takes. Their numbers are those of the items. */
export const { getMagical, magicalRows } = defineTable<{ initialAttr: { id: number }[]; maxAttr: Item[]; primaryConsume: Item[] }>()(
  'magical',
)
