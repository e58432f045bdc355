/*
 * Gives each player a daily number of turns at a wheel, raised by what he recharged that day, and
 * draws a prize by chance for each. Wins are added to a list shared by all players.
 */
import { PC } from '#state/function-ids'
import { rowsOf } from '#state/tables'
import { clock } from '../../server/clock'
import { rechargedSince } from '../../server/credit'
import { answers, type Me, ours, pick, refuse, today } from '../../server/play'
import { strangers } from '../../server/strangers'
import { EACH, FREE, luckyTurntableN, MOST } from '../../tables/events/luckyTurntableN'

const KEPT = 20
const rolled = today('luckWheel', () => ({ times: 0 }))
const left = (me: Me) => {
  const yuan = rechargedSince(me, clock.startOf(clock.day())) / 100
  // The cap applies to the turns earned, before those already used are taken off.
  return Math.min(MOST, FREE + Math.floor(yuan / EACH)) - rolled(me).times
}

/** Who has won what of late. Strangers were there before the first player. */
const records = ours('luckWheelRecords', () =>
  strangers.slice(0, 8).map(({ playerName }, i) => ({ key: 0, value: 1 + ((3 * i + 1) % 8), valueStr: playerName })),
)

export default answers(PC.LUCKWHEEL, {
  LUCKY_TURNTABLE_NEW_INFO: (me) => ({ times: left(me), records: records() }),
  LUCKY_TURNTABLE_NEW_ROLL(me) {
    if (left(me) <= 0) refuse('soldOut')
    rolled(me).times++
    const { id, reward } = pick(rowsOf(luckyTurntableN), ({ chance }) => chance)
    me.give(reward)
    records().push({ key: 0, value: id, valueStr: me.player.name })
    // Drops the oldest beyond 20. While there are fewer the count is negative, and splice then
    // removes nothing.
    records().splice(0, records().length - KEPT)
    return { id }
  },
})
