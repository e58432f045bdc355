import { defineTable, type Item } from '#state'

/** Kinds of things in a pool (`drawId`), each as likely as its `rate` in ten thousandths. `wishTab` 1: the wished thing. */
export const { treasureDrawRows } = defineTable<{
  type: number
  /** The server's day from which on it counts. */
  day: number
  drawId: number
  name: string
  rate: number
  wishTab: number
  award: Item[]
}>()('treasureDraw')
/** What can be wished for, by kind. */
export const { getTreasureWish, getTreasureWishId } = defineTable<{ id: Record<number, { itemShow: Item[] }> }>()('treasureWish', 'id')
/** What lies under the cards, and under how many of them. `wishTab` 1: the wished thing. */
export const { getTreasureCard, treasureCardRows } = defineTable<{ id: number; wishTab: number; num: number; item: Item[] }>()(
  'treasureCard',
)
/** "{1}" in `describe` stands for `times`. */
export const { treasureTaskRows } = defineTable<{ id: number; describe: string; times: number; item: Item[] }>()('treasureTask')
/** Packs that take turns: those of one `round` are sold together. The `name` of one that stands alone may tell what it is about, as "1;7". */
export const { getTreasureGift } = defineTable<{
  id: Record<number, { round: number; chargeId: number; price: number; times: number; item: Item[]; name: string }>
}>()('treasureGift')
