import { clock } from '../../server/clock'
import { answers, claim, type Me, onArrival, refuse, today } from '../../server/play'
import { onlineRewards } from '../../tables/commerce/onlineRewards'
import { SHOW } from '../../tables/factors'

const online = today('online', () => ({ since: clock.second(), taken: [] as number[] }))
const secondsOf = (me: Me) => clock.second() - online(me).since
/** What he had played today before he went. */
export const playedToday = (me: Me) => Math.max(0, (me.player.left ?? 0) - online(me).since)
/** The time for which he was away doesn't count. */
onArrival.push((me) => {
  const { left = 0 } = me.player
  if (left > online(me).since) online(me).since += clock.second() - left
})
export default answers({
  ONLINE_TIME_REWARD_INFO: (me) => ({ time: secondsOf(me), rewardId: online(me).taken }),
  ONLINE_TIME_REWARD(me, ids) {
    const rewards = ids.flatMap((id) => {
      const { minute, reward } = onlineRewards[id] ?? refuse('unknown')
      if (secondsOf(me) < 60 * minute) refuse('early')
      claim(online(me).taken, id)
      return reward
    })
    me.give(rewards, SHOW.window)
    return { mins: [...ids] }
  },
})
