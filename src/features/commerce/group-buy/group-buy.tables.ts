import type { Item } from '#state/items'
import { defineTable } from '#state/tables'

interface Good {
  reward: Item[]
  price: Item[]
  /** From so many purchases by all players on it costs `num` ten-thousandths. */
  discount: { times: number; num: number }[]
}
/** What is on sale, by event. */
export const { getGroupBuy, getGroupBuySubId } = defineTable<{ subId: Record<number, Good> }>()('groupBuy', 'subId')
/** What comes back to everybody who took part, by what all have bought together. */
export const { getGroupBuyReturn } = defineTable<{ subId: Record<number, { num: number; rebate: Item[] }> }>()('groupBuyReturn')

/** What a good costs once so many have been bought. */
export const priceAt = ({ price, discount }: Good, bought: number) => {
  const factor = discount.findLast(({ times }) => times <= bought)?.num ?? 10_000
  return price.map((cost) => ({ ...cost, num: Math.ceil((cost.num * factor) / 10_000) }))
}
