/*
 * Lets players steer a limited recruit pool towards one chosen hero while its event runs. It hooks
 * into the general recruit code through `visiting`, where each drawn reward may be swapped for the
 * chosen hero and is counted towards the milestones. The requests then choose the hero, fetch
 * milestones one after the other and sell packs. Position and milestones are held per event, while
 * the run of bad luck is kept apart from it.
 */
import { packs } from '../../server/packs'
import { answers, type Me, own, pairs, type Reward, refuse } from '../../server/play'
import { SHOW } from '../../tables/factors'
import { KIND } from '../../tables/itemNew'
import { LIMITED, recruitLimit, recruitLimitGift } from '../../tables/recruit/recruitLimit'
import { duringEvent, eventOf, isRunning, mailLeft } from '../events/activity-control'
import { visiting } from './recruit'

const POOL = 3
/** After so many draws the hero whom the player has chosen comes for sure. */
const SURE = 50
const thisEvent = duringEvent(LIMITED)
const begin = () => ({ position: 1, recruitNum: 0, rewardTimeId: 0 })
const state = thisEvent('limitedRecruit', begin)
// Milestones reached but not fetched are mailed: with 30 draws and 10 fetched last, those at 20
// and 30 would go out.
mailLeft<ReturnType<typeof begin>>(LIMITED, 'limitedRecruit', ({ recruitNum, rewardTimeId }) =>
  recruitLimit[POOL]!.rewardTime.filter(({ time }) => time > rewardTimeId && time <= recruitNum).flatMap(({ reward }) => reward),
)
/** Draws since the chosen hero has come: they count on when he comes again. */
const luck = own('limitedLuck', () => ({ dry: 0 }))

visiting[POOL] = {
  runs: () => isRunning(LIMITED),
  /** Great heroes are mostly the chosen one. */
  change: (me, drawn) =>
    drawn.map((one): Reward => {
      const mine = state(me)
      const { fighterId, prob } = recruitLimit[POOL]!.position[mine.position]!
      mine.recruitNum++
      // The sure hero comes on the 50th draw after 49 misses (49 + 1 >= 50) and replaces whatever
      // was drawn, even if it's no hero. Otherwise only a hero whose `extra` is 5 may be swapped,
      // with `prob` as a percentage.
      const comes = luck(me).dry + 1 >= SURE || (one.type === KIND.hero && one.extra === 5 && Math.random() * 100 < prob)
      luck(me).dry = comes ? 0 : luck(me).dry + 1
      return comes ? { type: KIND.hero, id: fighterId, num: 1, extra: 5 } : one
    }),
}
const tabOf = (func: number) => (func === LIMITED && isRunning(func) ? recruitLimit[POOL]! : refuse('over'))

const all = Object.fromEntries(
  Object.entries(recruitLimitGift[POOL]!.subId).map(([id, { limit, charge, reward }]) => [
    id,
    { reward, times: limit, chargeId: charge, isDaily: true },
  ]),
)
const gifts = packs('limitedGifts', all, undefined, thisEvent)
const giftInfo = (me: Me, functionId: number) => ({ functionId, data: pairs(gifts.taken(me)) })

export default answers({
  LIMIT_RECRUIT_INFO(me) {
    const { activityId, endTime } = eventOf(LIMITED)
    // The countdown shows 50 right after the hero came and 1 when the next draw is the sure one.
    return { infoList: [{ recruitId: POOL, activityId, endTime, ...state(me), minimum: [{ key: 1, value: SURE - luck(me).dry }] }] }
  },
  LIMIT_RECRUIT_POSITION(me, func, position) {
    if (!tabOf(func).position[position]) refuse('unknown')
    state(me).position = position
    return { recruitId: POOL, position }
  },
  LIMIT_RECRUIT_REWARD(me, func) {
    const { recruitNum, rewardTimeId } = state(me)
    // Takes the first milestone beyond the last one fetched, so the table has to be in ascending
    // order. Each call fetches a single milestone.
    const next = tabOf(func).rewardTime.find(({ time }) => time > rewardTimeId)
    if (!next || next.time > recruitNum) refuse('early')
    state(me).rewardTimeId = next.time
    me.give(next.reward, SHOW.window)
    return { recruitId: POOL, rewardTimeId: next.time }
  },
  LIMIT_RECRUIT_GIFT_INFO: (me, func) => giftInfo(me, func),
  LIMIT_RECRUIT_GIFT_BUY(me, func, id) {
    // Called only because it refuses once the event is over.
    tabOf(func)
    const { cost } = recruitLimitGift[POOL]!.subId[id] ?? refuse('unknown')
    // Packs without a price in items can't be had through this request.
    if (!cost.length) refuse('unknown')
    me.take(cost)
    gifts.take(me, id)
    return giftInfo(me, func)
  },
})
