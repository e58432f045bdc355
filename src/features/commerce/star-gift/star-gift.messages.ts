/*
 * Declares the message that claims a step's free gift, and adds its type to the message table.
 */
import { num } from '#net/kinds'
import { messages, type Part } from '#net/messages'

export const starGift = messages({
  // args: function, step
  STAR_GIFT_REWARD: { id: 10322511, send: 'starGift_StarGiftReward', args: [num, num], reply: { funcId: num, id: num } },
})

declare module '#net/messages' {
  interface Table extends Part<typeof starGift> {}
}
