/*
 * Offers a daily wheel whose turns are free or earned by the day's recharges; both requests take
 * their count from `left`, and a roll is booked before its reward is drawn.
 */
import { rowsOf } from '#state/tables'
import { clock } from '../server/clock'
import { rechargedSince } from '../server/credit'
import { answers, type Me, pick, refuse, today } from '../server/play'
import { EACH, FREE, luckyTurntableN, MOST } from '../tables/luckyTurntableN'

const rolled = today('luckWheel', () => ({ times: 0 }))
const left = (me: Me) => {
  const yuan = rechargedSince(me, clock.startOf(clock.day())) / 100
  // The cap applies before used turns are subtracted: were MOST 10, a claim to 12 turns with 4
  // rolls made would leave 6.
  return Math.min(MOST, FREE + Math.floor(yuan / EACH)) - rolled(me).times
}

export default answers({
  LUCKY_TURNTABLE_NEW_INFO: (me) => ({ times: left(me) }),
  LUCKY_TURNTABLE_NEW_ROLL(me) {
    if (left(me) <= 0) refuse('soldOut')
    rolled(me).times++
    const { id, reward } = pick(rowsOf(luckyTurntableN), ({ chance }) => chance)
    me.give(reward)
    return { id }
  },
})
