import { SELLS_HERO } from '#features/commerce/recharge/rules'
import { clock } from '../../server/clock'
import { sold } from '../../server/credit'
import { LEVEL, type Me, own, refuse } from '../../server/play'
import { charge } from '../../tables/charge'
import { SHOW } from '../../tables/factors'
import { reward } from '../../tables/itemNew'

/** From which level on a great hero offers himself, and for how long. */
const FROM = 12
const TIME = 3 * 86_400
const offer = own('goldHero', () => ({ end: 0, isSold: false }))
/** The second at which he goes; 0: he isn't there. */
export const goldEnd = (me: Me) => {
  const one = offer(me)
  if (!one.end && (me.player.values[LEVEL] ?? 0) >= FROM) one.end = clock.second() + TIME
  return one.isSold || one.end <= clock.second() ? 0 : one.end
}
sold.push((me, id) => {
  const { type, buys } = charge[id]!
  if (type !== SELLS_HERO) return false
  if (!goldEnd(me)) refuse('soldOut')
  offer(me).isSold = true
  me.give(
    buys.map(({ id, num }) => reward(id, num)),
    SHOW.window,
  )
  return true
})
export default {}
