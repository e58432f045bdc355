import { defineTable, type Item } from '#state'

/** Of hero or item, by a kind of `BagConst`. */
type Target = Item & { type: number }
interface WishRow {
  /** Its packs. */
  charge: number
  select: Target[]
  /** Wishes a day that cost nothing, and that can be paid in jade. */
  free: number
  jade: number
  /** Of one wish and of ten: in tokens, or in jade. */
  cost1: [token: Item, jade: Item]
  cost10: [token: Item, jade: Item]
  goods: number[]
  /** What a wish may bring. `type` 2: what is wished for; without a reward, what belongs to that. */
  pool: { reward: Item[]; type: number; probability: string }[]
}
/** An event of wishes. */
export const { getFixedBonus } = defineTable<WishRow>()('fixedBonus')
/** By target: what so many wishes for it bring besides. */
export const { getFixedBonusS } = defineTable<{ times: Record<number, Item> }>()('fixedBonusS')
/** By target: what may come in its place where the pool names nothing. */
export const { getFixedBonusF } = defineTable<{ show: Item[] }>()('fixedBonusF')
/** By set: packs. `type` 1: so often a day, else while the event lasts. */
export const { getFixedBonusGift } = defineTable<{
  gifts: Record<number, { reward: Item[]; times: number; type: number; chargeId: number }>
}>()('fixedBonusGift')
