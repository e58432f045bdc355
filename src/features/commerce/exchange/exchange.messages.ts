import { num } from '#net/kinds'
import { messages, type Part } from '#net/messages'

/** Purchases of the day, and how many there may still be. */
const bought = { times: num, left: num }
export const exchange = messages({
  BUY_GOLD_INFO: { id: 10322551, send: 'exchange_BuyGoldInfo', reply: bought },
  /** args: how many at once; the coins come as a reward of kind 144, one entry for each */
  BUY_GOLD: { id: 10322552, send: 'exchange_BuyGold', args: [num], reply: bought },
})

declare module '#net/messages' {
  interface Table extends Part<typeof exchange> {}
}
