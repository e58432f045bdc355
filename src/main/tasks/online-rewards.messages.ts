/*
 * Declares the two messages that ask for and claim online-time rewards, and merges them into the
 * shared message table for typed use.
 */
import { list, num } from '#net/kinds'
import { messages, type Part } from '#net/messages'

export const onlineRewards = messages({
  ONLINE_TIME_REWARD_INFO: { id: 10305101, send: 'login_OnlineTimeRewardInfo', reply: { time: num, rewardId: list(num) } },
  ONLINE_TIME_REWARD: { id: 10305102, send: 'login_OnlineTimeReward', args: [list(num)], reply: { mins: list(num) } },
})

declare module '#net/messages' {
  interface Table extends Part<typeof onlineRewards> {}
}
