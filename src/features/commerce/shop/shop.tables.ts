import type { Item } from '#state/items'
import { defineTable } from '#state/tables'

/** For how long a good's limit counts; left out, it is renewed together with its shop. */
export const PERIOD = { week: 1, month: 2, ever: 3 }
/** What the player must have reached: a level, a VIP level, a stage of the main story. */
export const NEED = { level: 1, vip: 2, stage: 3 }

export interface ShopGood {
  item: Item[]
  price: Item[]
  /** How often it is sold; left out or 0: without end. */
  only?: number
  onlyType?: number
  /** The server's day from which on it is sold. */
  days?: number
  /** Whose hero it is for; in a shop that grows, the level of the shop. */
  camp?: number
  /** Tenths of the full price that are left. */
  discount?: number
  limit?: { type: number; num: number }
}
/** Its number is also that of the function that opens it. */
export interface ShopRow {
  /** The group in which it stands, from 1 to 3. */
  id: number
  shop: Record<number, ShopGood>
  /** Hours after which it is renewed; -1: never. */
  refresh: number
  desc: string
  /** So often a day the player may pay for new goods; left out: they stay. */
  times?: number
  consume?: Item[]
}
export const { getShopNew, getShopNewShop } = defineTable<ShopRow>()('shopNew', 'shop')

/** `beginDays` counts from the server's opening, for a shop that begins with it; others begin on a date, "2024-2-10". */
export const BEGIN = { opening: 1, date: 2 }
export interface HubShop {
  functionId: number
  beginType: number
  beginDays?: number
  beginDate?: string
  /** For so many seconds. */
  last: number
}
/** All shops in their groups, with the time for which each is there. */
export const { getShopTotal, shopTotalRows } = defineTable<{ id: number; name: string; sonId: HubShop[] }>()('shopTotal')
export type HubGroup = ReturnType<typeof shopTotalRows>[number]

/** The currencies that the top bar shows beside a shop. Others leave it coins and jade. */
export const DISPLAYS: Readonly<Record<number, number>> = {
  3102: 11,
  3121: 12,
  3122: 13,
  3123: 14,
  3124: 15,
  3125: 16,
  3126: 17,
  3127: 18,
  3128: 19,
  3184: 20,
  3129: 27,
}
/** Its goods stand on shelves of their own, one for each level to which the player has raised it. */
export const LEVEL_SHOP = 3188
/** What each further level of it costs, as "item_number;item_number". */
export const LEVEL_PRICES = 318_800
