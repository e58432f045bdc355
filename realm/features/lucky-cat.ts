/*
 * Lets players draw from the lucky cat while its event runs: recharging during the event unlocks
 * draws, and each takes its cost and returns a random amount. `tab` finds the rows of the current
 * event, `cat` holds a player's count and last win, and `records` is one list shared by all
 * players.
 */
import { PC } from '#state/function-ids'
import { answers, type Me, refuse } from '../server/play'
import { SHOW } from '../tables/factors'
import { luckycat } from '../tables/luckycat'
import { duringEvent, eventOf, rechargedDuring } from './activity-control'

const event = () => eventOf(PC.LUCKYCAT)
const tab = () => luckycat[event().mainId]!
/** Each draw is earned by recharging, and brings more than it costs. */
const cat = duringEvent(PC.LUCKYCAT)('luckyCat', () => ({ useTimes: 0, lastItemId: 0, lastItemNum: 0 }))
const chargeOf = rechargedDuring(PC.LUCKYCAT)
/** What everybody has won of late. */
const records: { playerName: string; id: number; num: number }[] = []

/**
 * A row's charge is multiplied by 100 to compare with `chargeOf`: charge 30 counts from 3000 on.
 */
const earned = (me: Me) => Object.values(tab().times).filter(({ charge }) => charge * 100 <= chargeOf(me)).length

export default answers({
  LUCKY_CAT_GET_INFO(me) {
    const { useTimes, lastItemId, lastItemNum } = cat(me)
    const isThrough = useTimes === Object.keys(tab().times).length
    return {
      ...{ id: event().mainId, endTime: event().endTime, charge: chargeOf(me), addTimes: earned(me) },
      ...{ useTimes, lastItemId, lastItemNum, records, luckyRewardState: Number(isThrough) },
    }
  },
  LUCKY_CAT_DRAW(me) {
    const mine = cat(me)
    if (mine.useTimes >= earned(me)) refuse('early')
    // Rows are numbered from 1, so the first draw, at useTimes 0, reads row 1.
    const { cost, rewardInfo } = tab().times[mine.useTimes + 1]!
    me.take(cost)
    const [{ id, max }] = rewardInfo as [{ id: number; max: number }]
    const least = cost[0]!.num
    // Both ends are possible: with a cost of 100 and max 150, 0 to 50 is added.
    const num = least + Math.floor(Math.random() * (max - least + 1))
    me.give([{ id, num }])
    Object.assign(mine, { useTimes: mine.useTimes + 1, lastItemId: id, lastItemNum: num })
    records.push({ playerName: me.player.name, id, num })
    // Below 20 entries the delete count is negative and removes nothing; at 21 the oldest goes.
    records.splice(0, records.length - 20)
    if (mine.useTimes === Object.keys(tab().times).length) me.give(tab().luckyReward, SHOW.window)
    return { rewardInfos: [{ key: id, value: num }] }
  },
})
