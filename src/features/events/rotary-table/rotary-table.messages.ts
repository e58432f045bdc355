/*
 * Declares the wheel event's two requests with their ids, arguments and reply shapes, and merges
 * them into the message table so that senders and replies are typed.
 */
import { list, num } from '#net/kinds'
import { messages, type Part } from '#net/messages'

export const rotaryTable = messages({
  ACTINE_ROTARY_TABLE_INFO: {
    id: 10319601,
    send: 'activeRotaryTable_ActiveRotaryTableInfo',
    reply: { score: num, rewardSubId: list(num) },
  },
  // args: how many draws
  ACTIVE_ROTARY_TABLE_REWARD: {
    id: 10319602,
    send: 'activeRotaryTable_ActiveRotaryTableReward',
    args: [num],
    reply: { num, subId: list(num) },
  },
})

declare module '#net/messages' {
  interface Table extends Part<typeof rotaryTable> {}
}
