/*
 * Turns jade spent during the event into points and points into draws from a table where each
 * prize can be won once. The points are never stored: they are worked out from the spending and
 * from what was used, so both must belong to the same event.
 */
import { PC } from '#state/function-ids'
import { answers, type Me, pick, refuse } from '../../server/play'
import { activeRoll, JADE_A_POINT } from '../../tables/events/activeRoll'
import { numbersOf } from '../../tables/factors'
import { COUNT } from '../../tables/task'
import { doneDuring } from '../main/goals'
import { duringEvent, eventOf } from './activity-control'

const FUNC = PC.ACTIVE_ROLL
const [ONE, TEN] = numbersOf(35000) as [number, number]
const prices: Record<number, number> = { 1: ONE, 10: TEN }
const done = doneDuring(FUNC)
const mine = duringEvent(FUNC)('activeRoll', () => ({ used: 0, won: [] as number[] }))
/**
 * If a point took 100 jade, 250 spent with 1 point used would leave 1; the odd 50 count towards
 * the next.
 */
const scoreOf = (me: Me) => Math.floor((done(me)[COUNT.spent] ?? 0) / JADE_A_POINT) - mine(me).used
/** The great ones come late. */
const GREAT = [1, 6, 11, 16]

export default answers(PC.ACTIVE_ROLL, {
  ACTINE_ROTARY_TABLE_INFO(me) {
    eventOf(FUNC)
    return { score: scoreOf(me), rewardSubId: mine(me).won }
  },
  ACTIVE_ROTARY_TABLE_REWARD(me, num) {
    const { sub } = activeRoll[eventOf(FUNC).mainId]!
    const cost = prices[num] ?? refuse('badCount')
    if (scoreOf(me) < cost) refuse('items')
    const state = mine(me)
    state.used += cost
    const subId = Array.from({ length: num }, () => {
      // Worked out anew for each draw, so ten draws in one request cannot bring the same prize
      // twice. With nine left, the tenth is refused.
      const left = Object.keys(sub)
        .map(Number)
        .filter((id) => !state.won.includes(id))
      if (!left.length) refuse('soldOut')
      // With one great and one ordinary prize left, the weights are 1 to 5.
      const id = pick(left, (one) => (GREAT.includes(one) ? 1 : 5))
      state.won.push(id)
      me.give(sub[id]!.reward)
      return id
    })
    return { num, subId }
  },
})
