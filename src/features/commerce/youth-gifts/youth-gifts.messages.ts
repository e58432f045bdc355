import { list, num } from '#net/kinds'
import { messages, type Part } from '#net/messages'
import { s_2 } from '#net/records'

export const youthGifts = messages({
  /** By gift: 0: nothing to be had, 1: it waits, 2: claimed. */
  CHARGE_ONLY_GIFT_INFO: { id: 10321601, send: 'chargeonlygift_ChargeOnlyGiftInfo', reply: { data: list(s_2), daily: list(s_2) } },
  // args: gift, 1 for what its activation brings, 2 for today's
  CHARGE_ONLY_GIFT_REWARD: {
    id: 10321602,
    send: 'chargeonlygift_ChargeOnlyGiftReward',
    args: [num, num],
    reply: { type: num, data: s_2 },
  },
})

declare module '#net/messages' {
  interface Table extends Part<typeof youthGifts> {}
}
