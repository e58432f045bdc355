import { list, num } from '#net/kinds'
import { messages, type Part } from '#net/messages'
import { s_2 } from '#net/records'

export const camp = messages({
  // how often each good was bought
  SHOGUN_SHOP_INFO: { id: 10312021, send: 'recruit_ShogunShopInfo', reply: { sells: list(s_2) } },
  // args: good, count
  SHOGUN_SHOP_BUY: { id: 10312022, send: 'recruit_ShogunShopBuy', args: [num, num], reply: { sells: list(s_2) } },
})

declare module '#net/messages' {
  interface Table extends Part<typeof camp> {}
}
