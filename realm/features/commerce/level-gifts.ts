import { answers, claim, LEVEL, type Me, ours, refuse } from '../../server/play'
import { strangers } from '../../server/strangers'
import { LEVEL_GIFTS, levelReward } from '../../tables/commerce/levelReward'
import { SHOW } from '../../tables/factors'
import { duringEvent, eventOf } from '../events/activity-control'

const taken = duringEvent(LEVEL_GIFTS)('levelGifts', () => [] as number[])
/** By gift, how many players have had it in which run. */
const had = ours('levelGifts', () => ({ run: 0, counts: {} as Record<number, number> }))
const counts = () => {
  const { activityId: run } = eventOf(LEVEL_GIFTS)
  const all = had()
  if (all.run !== run) Object.assign(all, { run, counts: {} })
  return all.counts
}
/** Lords whom nobody plays have taken theirs. */
const left = ({ id, lv, quantity }: (typeof levelReward)[number]) =>
  Math.max(0, quantity - strangers.filter(({ level }) => level >= lv).length - (counts()[id] ?? 0))
const told = (me: Me, gift: (typeof levelReward)[number]) => ({
  id: gift.id,
  status: Number(taken(me).includes(gift.id)),
  remainNum: left(gift),
})

export default answers(LEVEL_GIFTS, {
  LEVEL_REWARD_INFO: (me) => ({ list: Object.values(levelReward).map((gift) => told(me, gift)) }),
  LEVEL_REWARD_GET(me, id) {
    const gift = levelReward[id] ?? refuse('unknown')
    if ((me.player.values[LEVEL] ?? 1) < gift.lv) refuse('early')
    if (!left(gift)) refuse('soldOut')
    claim(taken(me), id)
    counts()[id] = (counts()[id] ?? 0) + 1
    me.give(gift.reward, SHOW.window)
    return { data: told(me, gift) }
  },
})
