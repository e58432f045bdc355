import { defineTable, type Item } from '#state'

/** A board of the pond: what lies on its posts, in their order. */
interface BoardRow {
  prizes: Item[]
  /** What each exploration brings besides. */
  bonus: Item[]
}
interface TaskRow {
  id: number
  des: string
  value: number
  reward: Item[]
  jump: number
}
interface GiftRow {
  id: number
  name: string
  /** See `rules`. */
  type: number
  /** The row of the charge table, or the price in jade. */
  chargeId: number
  times: number
  /** 1: so many a day. */
  refresh: number
  reward: Item[]
}
/** `num`: how many of it there are for each player; 0: no limit. */
interface GoodsRow {
  id: number
  item: Item[]
  cost: Item[]
  num: number
}
export const { getWulinTreasure } = defineTable<BoardRow>()('wulinTreasure')
export const { wulinTreasureTaskRows } = defineTable<TaskRow>()('wulinTreasureTask')
export const { wulinTreasureGiftRows } = defineTable<GiftRow>()('wulinTreasureGift')
export const { wulinTreasureShopRows } = defineTable<GoodsRow>()('wulinTreasureShop')
