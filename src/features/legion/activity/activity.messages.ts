import { list, num } from '#net/kinds'
import { messages, type Part } from '#net/messages'
import { s_2 } from '#net/records'

export const activity = messages({
  /** Also comes by itself, whenever the player has done something for his legion. */
  GROUP_ACTIVE_INFO: {
    id: 10317401,
    send: 'group_GroupActiveInfo',
    reply: { level: num, currentExp: num, weeklyExp: num, dailyExp: num, nextRewardLevel: num, questList: list(s_2) },
  },
  GROUP_ACTIVE_REWARD: { id: 10317402, send: 'group_GroupActiveReward' },
})

declare module '#net/messages' {
  interface Table extends Part<typeof activity> {}
}
