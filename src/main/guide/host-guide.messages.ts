/*
 * Defines the one message that both asks about the reward and claims it, and adds it to the
 * message types.
 */
import { flag, list } from '#net/kinds'
import { messages, type Part } from '#net/messages'
import { s_4 } from '#net/records'

export const hostGuide = messages({
  // args: whether the player claims the reward
  HOST_GUIDE: { id: 10305015, send: 'task_HostGuide', args: [flag], reply: { claimed: flag, rewards: list(s_4) } },
})

declare module '#net/messages' {
  interface Table extends Part<typeof hostGuide> {}
}
