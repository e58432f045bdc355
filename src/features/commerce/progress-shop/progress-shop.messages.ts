/*
 * Declares the two messages of the shop. Both replies have the same shape, a type and its
 * purchases, so that one handler can take either.
 */
import { list, num } from '#net/kinds'
import { messages, type Part } from '#net/messages'
import { s_2 } from '#net/records'

export const progressShop = messages({
  SHOP_LIMIT_INFO: { id: 10322101, send: 'shopLimit_ShopLimitInfo', args: [num], reply: { type: num, list: list(s_2) } },
  // args: type, goods, count
  SHOP_LIMIT_BUY: { id: 10322102, send: 'shopLimit_ShopLimitBuy', args: [num, num, num], reply: { type: num, list: list(s_2) } },
})

declare module '#net/messages' {
  interface Table extends Part<typeof progressShop> {}
}
