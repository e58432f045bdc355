/*
 * Runs a draw event in which each draw, free or paid, adds one point to a contest. GOD_EGG_RAFFLE
 * feeds the rest: its points open the rewards of GOD_EGG_RECEIVE_AWARD and set the ranking, and
 * what it gives fills the records. Claims, records and pack counts belong to one event through
 * `thisEvent`, while the free draw belongs to one day. What was reached but not claimed is mailed.
 */
import { DAILY, FOR_MONEY } from '#features/recruit/god-egg/rules'
import { PC } from '#state/function-ids'
import { rowsOf } from '#state/tables'
import { clock } from '../../server/clock'
import { packs } from '../../server/packs'
import { answers, claim, INGOT, pairs, pick, type Reward, refuse, today } from '../../server/play'
import { serverOf } from '../../server/servers'
import { world } from '../../server/world'
import { SHOW } from '../../tables/factors'
import { godEggDraw, godEggRank, godEggReward, godEggShop, price } from '../../tables/recruit/godEgg'
import { duringEvent, eventOf, isRunning, mailLeft } from '../events/activity-control'
import { contest } from '../events/contest'
import { untaken } from '../social/mail'

const RECORDS = 50
/** The number of the running event, or 0. */
const round = () => (isRunning(PC.GODEGG) ? eventOf(PC.GODEGG).activityId : 0)
const thisEvent = duringEvent(PC.GODEGG)
const claimed = thisEvent('godEggClaimed', () => [] as number[])
const records = thisEvent('godEggRecords', () => [] as { time: number; rewards: Reward[] }[])
const free = today('godEggFree', () => ({ times: 1 }))
const race = contest('godEgg', PC.GODEGG, { placesOf: (id) => rowsOf(godEggRank[id]!.subId), most: 400, title: '扭蛋积分排行' })
// The ids already claimed are passed on to `untaken`. The callback yields false for a row whose
// points weren't reached in that run, so only earned rewards are left.
mailLeft<number[]>(PC.GODEGG, 'godEggClaimed', (taken, row, { run, ...of }) =>
  untaken(godEggReward[row]!.subId, taken, ({ times, reward }) => times <= race.pointsOf(of, run) && reward),
)

const shop = godEggShop[1]!.subId // each event sells the same
/**
 * `parm` has two meanings: the charge that pays for a pack sold for money, otherwise a number of
 * INGOT. The second kind gets chargeId 0, and its price is taken in GOD_EGG_DAILY_FREE_GIFT.
 */
const sold = rowsOf(shop).map(({ id, type, parm, reward, num, buyType }) => {
  return [id, { reward, times: num, chargeId: type === FOR_MONEY ? parm : 0, isDaily: buyType === DAILY }] as const
})
const goods = packs('godEggShop', Object.fromEntries(sold), undefined, thisEvent)

const OWN = 1

export default answers(PC.GODEGG, {
  GOD_EGG_GET_INFO(me) {
    if (!round()) return { id: 0 }
    const { mainId, endTime } = eventOf(PC.GODEGG)
    return {
      id: mainId,
      endTime,
      integral: race.pointsOf(me),
      taskIds: claimed(me),
      giftBuyTimes: pairs(goods.taken(me)),
      freeTimes: free(me).times,
    }
  },
  GOD_EGG_RAFFLE(me, count) {
    const { mainId } = eventOf(PC.GODEGG)
    if (count !== 1 && count !== 10) refuse('badCount')
    // The free draw is used only by a single draw; ten at once cost ten prices even while it is
    // left.
    if (count === 1 && free(me).times) free(me).times--
    else me.take([price], count)
    const pool = rowsOf(godEggDraw[mainId]!.subId)
    // Each draw picks from the whole pool again, so one row can come several times.
    const totalRewards = me.give(Array.from({ length: count }, () => pick(pool, ({ chance }) => chance).item[0]!))
    race.add(me, count)
    // The newest stands first, so cutting from index 50 on drops the oldest.
    records(me).unshift({ time: clock.second(), rewards: totalRewards })
    records(me).splice(RECORDS)
    return { totalRewards }
  },
  GOD_EGG_RAFFLE_RECORD(me, kind) {
    // Any other kind gathers the records of all players, which are merged by time before the
    // newest 50 are kept.
    const whose = kind === OWN ? [me.player] : Object.values(world.players)
    const all = whose.flatMap((player) => records({ player }).map((record) => ({ ...record, playerName: player.name })))
    return { recordDatas: all.sort((a, b) => b.time - a.time).slice(0, RECORDS) }
  },
  GOD_EGG_RANK_LIST: () => ({
    ranks: race.ranking().map((place) => {
      // A place whose player isn't in this world gets a server from 1 to 6 by its id: 13 gives 1 +
      // 13 % 6 = 2.
      const server = world.players[place.playerId]?.server ?? 1 + (place.playerId % 6)
      return { ...place, integral: place.score, serverName: serverOf(server)?.serverName }
    }),
  }),
  GOD_EGG_RECEIVE_AWARD(me, id) {
    const { times, reward } = godEggReward[eventOf(PC.GODEGG).mainId]!.subId[id] ?? refuse('unknown')
    if (race.pointsOf(me) < times) refuse('early')
    claim(claimed(me), id)
    me.give(reward, SHOW.window)
    return { id }
  },
  GOD_EGG_DAILY_FREE_GIFT(me, id) {
    eventOf(PC.GODEGG) // nothing is sold once it is over
    const { type, parm } = shop[id] ?? refuse('unknown')
    // Packs for money are refused here, since this way nothing would be charged for them.
    if (type === FOR_MONEY) refuse('unknown')
    if (parm) me.take([{ id: INGOT, num: parm }])
    return { id, totalReward: goods.take(me, id, 0) }
  },
})
