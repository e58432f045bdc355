/*
 * Offers a ladder of draws that are opened by recharging during the event and paid for one after
 * another. Each draw costs the amount of its step and returns a random one between that and the
 * maximum of the step; the last also brings an extra reward. Progress is kept per run, while the
 * list of recent wins is shared by all players.
 */
import { PC } from '#state/function-ids'
import { answers, type Me, ours, refuse } from '../../server/play'
import { strangers } from '../../server/strangers'
import { luckycat } from '../../tables/events/luckycat'
import { duringEvent, eventOf, rechargedDuring } from './activity-control'

const event = () => eventOf(PC.LUCKYCAT)
const tab = () => luckycat[event().mainId]!
/** Each draw is earned by recharging, and brings more than it costs. */
const cat = duringEvent(PC.LUCKYCAT)('luckyCat', () => ({ useTimes: 0, lastItemId: 0, lastItemNum: 0 }))
const chargeOf = rechargedDuring(PC.LUCKYCAT)
/** What everybody has won of late. Strangers were there before the first player. */
const records = ours('luckyCatRecords', () =>
  strangers.slice(0, 8).map(({ playerName }, i) => {
    // The first three steps take turns as examples. amount is set further down, which works
    // because this runs only when the records are first needed.
    const { cost, rewardInfo } = luckycat[1]!.times[1 + (i % 3)]!
    return { playerName, id: rewardInfo[0]!.id, num: amount(cost[0]!.num, rewardInfo[0]!.max) }
  }),
)

/**
 * Both ends are included: amount(5, 7) gives 5, 6 or 7.
 */
const amount = (least: number, most: number) => least + Math.floor(Math.random() * (most - least + 1))
/**
 * Steps are priced in a unit a hundred times that of the recharged sum. With steps at 6 and 30, a
 * sum of 3000 reaches both and 2999 only the first.
 */
const earned = (me: Me) => Object.values(tab().times).filter(({ charge }) => charge * 100 <= chargeOf(me)).length

export default answers(PC.LUCKYCAT, {
  LUCKY_CAT_GET_INFO(me) {
    const { useTimes, lastItemId, lastItemNum } = cat(me)
    const isThrough = useTimes === Object.keys(tab().times).length
    return {
      id: event().mainId,
      endTime: event().endTime,
      charge: chargeOf(me),
      addTimes: earned(me),
      useTimes,
      lastItemId,
      lastItemNum,
      records: records(),
      luckyRewardState: Number(isThrough),
    }
  },
  LUCKY_CAT_DRAW(me) {
    const mine = cat(me)
    if (mine.useTimes >= earned(me)) refuse('early')
    // Steps count from 1, so after two draws the third is next.
    const { cost, rewardInfo } = tab().times[mine.useTimes + 1]!
    me.take(cost.slice(0, 1))
    const [{ id, max }] = rewardInfo as [{ id: number; max: number }]
    // What was paid is the lower end of the draw.
    const num = amount(cost[0]!.num, max)
    Object.assign(mine, { useTimes: mine.useTimes + 1, lastItemId: id, lastItemNum: num })
    records().push({ playerName: me.player.name, id, num })
    records().splice(0, records().length - 20)
    // useTimes already includes this draw, so it equals the number of steps exactly at the last
    // one.
    const isLast = mine.useTimes === Object.keys(tab().times).length
    const won = [{ id, num }, ...(isLast ? tab().luckyReward : [])]
    me.give(won)
    // The extra reward is given and shown here, but the records and the last item hold the drawn
    // amount alone.
    return { rewardInfos: won.map(({ id, num }) => ({ key: id, value: num })) }
  },
})
