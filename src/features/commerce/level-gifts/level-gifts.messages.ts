import { list, num, record } from '#net/kinds'
import { messages, type Part } from '#net/messages'

/** `status` 0: not taken yet. `remainNum`: how many are left for all players. */
const gift = record({ id: num, status: num, remainNum: num })
export const levelGifts = messages({
  LEVEL_REWARD_INFO: { id: 10322521, send: 'levelReward_LevelRewardInfo', reply: { list: list(gift) } },
  LEVEL_REWARD_GET: { id: 10322522, send: 'levelReward_LevelRewardGet', args: [num], reply: { data: gift } },
})

declare module '#net/messages' {
  interface Table extends Part<typeof levelGifts> {}
}
