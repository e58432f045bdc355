import { AT_ONCE, FIRST, MORE, PAID, priceOf, TAXES } from '#features/commerce/exchange/rules'
import { answers, COIN, INGOT, LEVEL, type Me, pick, refuse, today } from '../../server/play'
import { LUCK } from '../../tables/events/goldAward'
import { tax } from '../../tables/events/questionnaire'
import { numbersOf } from '../../tables/factors'

/** In a day. */
const MOST = 30
const paid = today('taxes', () => ({ times: 0 }))
const told = (me: Me) => ({ times: paid(me).times, left: MOST - paid(me).times })
const taxOf = (me: Me) => {
  const levels = Object.keys(tax).map(Number)
  return tax[levels.find((level) => level >= (me.player.values[LEVEL] ?? 1)) ?? levels.at(-1)!]!.coin
}

export default answers(TAXES, {
  BUY_GOLD_INFO: told,
  /** Luck may multiply each payment. */
  BUY_GOLD(me, count) {
    const mine = paid(me)
    if (!(Number.isInteger(count) && count > 0 && count <= AT_ONCE)) refuse('badCount')
    if (mine.times + count > MOST) refuse('soldOut')
    const [[first = 0], [more = 0]] = [numbersOf(FIRST), numbersOf(MORE)]
    me.take([{ id: INGOT, num: priceOf(count, mine.times, first, more) }])
    mine.times += count
    const luck = () => Number(pick(Object.keys(LUCK), (one) => LUCK[Number(one)]!))
    me.give(
      Array.from({ length: count }, () => ({ id: COIN, num: taxOf(me) * luck() })),
      PAID,
    )
    return told(me)
  },
})
