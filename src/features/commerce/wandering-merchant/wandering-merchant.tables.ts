import type { Item } from '#state/items'
import { defineTable } from '#state/tables'

/** A thing and its full price. */
export interface Ware {
  item: Item[]
  price: Item[]
}
/** What the merchant and the inn may offer, by kind. */
export const { getShopDiscount, getShopDiscountShop } = defineTable<{ shop: Record<number, Ware> }>()('shopDiscount', 'shop')
export const { getShopDiscountTrea, getShopDiscountTreaShop } = defineTable<{ shop: Record<number, Ware> }>()('shopDiscountTrea', 'shop')
