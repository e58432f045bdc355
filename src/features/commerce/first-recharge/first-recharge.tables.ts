import { defineTable, type Item } from '#state'

/** So much recharged in all brings something on each of the following days. */
export const { firstTopupRows, getFirstTopup } = defineTable<{
  id: number
  name: string
  /** In yuan. */
  need?: number
  /** Who comes with it, and its value in percent. */
  hero: number
  value: number
  time: Record<number, Item[]>
}>()('firstTopup')
/** Gifts that are sold one after the other. */
export const { firstTopupNewRows } = defineTable<{ id: number; nextID: number; name: string; chargeId: number; reward: Item[] }>()(
  'firstTopupNew',
)
