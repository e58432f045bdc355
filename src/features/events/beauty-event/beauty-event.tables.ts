import { defineTable, type Item } from '#state'

/** `buyType` 1: so many a day, 2: so many in all. `type` 2: for `parm` coins of the event, 0 of them: free; else `parm` is a charge. */
export interface GiftRow {
  name: string
  reward: Item[]
  buyType: number
  times: number
  type: number
  parm: number
}
/** `onlyType` 1: so many in each event, else ever. `discount`: the number on its tag. */
interface GoodRow {
  item: Item[]
  price: Item[]
  discount: number
  onlyType: number
  times: number
}
/** Places of the ranking, and the favour without which nobody takes them. */
export interface PlaceRow {
  ranking: { min: number; max: number }[]
  limit: number
  reward: Item[]
}
/** An event: whom it honours, and what it has to give. */
interface HongYanRow {
  beauty: number
  richId: number
  /** What she likes, and the favour that one of each brings. */
  likes: Item[]
  coin: number
  /** By kind. The price rises with each that is bought on a day. */
  dice: { item: number; prices: number[] }[]
  login: Record<number, { reward: Item[] }>
  gift: Record<number, GiftRow>
  shop: Record<number, GoodRow>
  rank: Record<number, PlaceRow>
  /** Levels of favour. */
  give: Record<number, { love: number; reward: Item[] }>
}
export const { getHongyan } = defineTable<HongYanRow>()('hongyan')

export interface GridRow {
  type: number
  reward: Item[]
  battle?: number
}
export const { getHongyanRich, getHongyanRichSubId } = defineTable<{ subId: Record<number, GridRow> }>()('hongyanRich', 'subId')
