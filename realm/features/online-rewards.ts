/*
 * Pays rewards for the time passed since the day's first look; that moment and the rewards taken
 * are kept for the day.
 */
import { clock } from '../server/clock'
import { answers, claim, refuse, today } from '../server/play'
import { SHOW } from '../tables/factors'
import { onlineRewards } from '../tables/onlineRewards'

/** Counts from the first look of the day. */
const online = today('online', () => ({ since: clock.second(), taken: [] as number[] }))
export default answers({
  ONLINE_TIME_REWARD_INFO: (me) => ({ time: clock.second() - online(me).since, rewardId: online(me).taken }),
  ONLINE_TIME_REWARD(me, ids) {
    const rewards = ids.flatMap((id) => {
      const { minute, reward } = onlineRewards[id] ?? refuse('unknown')
      // A row with minute 10 opens after 600 seconds.
      if (clock.second() - online(me).since < 60 * minute) refuse('early')
      claim(online(me).taken, id)
      return reward
    })
    // Given once, after the whole list has passed its checks.
    me.give(rewards, SHOW.window)
    return { mins: [...ids] }
  },
})
