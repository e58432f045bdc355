import type { Reply } from '#net/messages'
import { type Item, priceIn } from '#state/items'
import { defineTable } from '#state/tables'

/** The market's shops, by the numbers under which their goods are asked for and bought. */
export const ShopType = {
  SHOP_NORMAL: 1,
  SHOP_JIANGHUN: 95,
  SHOP_XUEJING: 97,
  SHOP_JINGHUN: 98,
  SHOP_MYSTERY: 100,
  SHOP_SECRET: 101,
  SHOP_ANSWER: 102,
  SHOP_YUANZHENG: 103,
}
/** What a good's limit counts. */
export const LIMIT = { none: 0, day: 1, ever: 2, week: 3, activity: 4 }

export interface GoodsRow {
  /** How often it is sold; 0: without end. */
  sellTimes: number
  limitType: number
  /** Its price: so many of one thing, and of a second one. 0 or left out: only the second. */
  costType?: number
  costNum?: number
  costItem?: number
  itemNum?: number
  /** What one purchase brings. */
  reward_cli: string[]
  /** Days of the server, both included, on which it is sold. */
  openDay?: { start: number; end: number }[]
  openLevel?: number
}
export const { getShopNormal } = defineTable<GoodsRow>()('shopNormal')
export const { getShopMystery } = defineTable<GoodsRow>()('shopMystery')
export const { getShopCrystal } = defineTable<GoodsRow>()('shopCrystal')
export const { getShopHaemin } = defineTable<GoodsRow>()('shopHaemin')
export const { getShopFighter } = defineTable<GoodsRow>()('shopFighter')
/** By the level of the secret shop. */
export const { getShopSecreti, getShopSecretiGoodsId } = defineTable<{ level: number; goodsId: Record<number, GoodsRow> }>()(
  'shopSecreti',
  'goodsId',
)

/** A good of the market as the server tells of it, with its row. */
export interface GoodsInfo extends Omit<Reply<'ROUTINE_SHOP_LIST'>['goods'][number], 'stock'> {
  cfg: GoodsRow
}

export const isOnSale = ({ openDay: [days] = [], openLevel = 0 }: GoodsRow, day: number, level: number) =>
  level >= openLevel && (!days || (days.start <= day && day <= days.end))
export const pricesOf = ({ costType = 0, costNum = 0, costItem = 0, itemNum = 0 }: GoodsRow): Item[] =>
  [
    { id: costType, num: costNum },
    { id: costItem, num: itemNum },
  ].filter(({ id, num }) => id && num)
export const thingOf = ({ reward_cli: [text = ''] }: GoodsRow) => priceIn(text)

const { SHOP_ANSWER, SHOP_JIANGHUN, SHOP_JINGHUN, SHOP_MYSTERY, SHOP_XUEJING, SHOP_YUANZHENG } = ShopType
/** Shops that get other goods every few hours. Their limits count for a day, in that for hero souls until the next goods. */
export const RENEWED = [SHOP_MYSTERY, SHOP_JINGHUN, SHOP_XUEJING, SHOP_JIANGHUN]
/** Shops that tell how often the player has traded there. */
export const COUNTED = [SHOP_ANSWER, SHOP_YUANZHENG]
/** How often it can still be bought. */
export const leftOf = ({ type, cfg, sells, totalsSells, weekSells, actSells }: GoodsInfo) => {
  const { sellTimes, limitType } = cfg
  if (!sellTimes) return Number.POSITIVE_INFINITY
  return sellTimes - (RENEWED.includes(type) ? sells : ([0, sells, totalsSells, weekSells, actSells][limitType] ?? 0))
}
