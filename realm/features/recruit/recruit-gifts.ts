import { clock } from '../../server/clock'
import { sold } from '../../server/credit'
import { answers, countUp, type Me, onArrival, own, pairs, refuse } from '../../server/play'
import { recruitGift } from '../../tables/recruit/recruit'

const DAY = 86_400
/** The last offer: when it ends, the week in which it began, and what was had of it. */
const offer = own('recruitGifts', () => ({ end: 0, week: 0, taken: {} as Record<number, number> }))
const lasts = (me: Me) => offer(me).end > clock.second()
const tell = (me: Me) => me.push('ADVANCE_RECRUIT_GIFT_NOTIFY', { giftEndTime: offer(me).end, giftList: pairs(offer(me).taken) })
/** Once a week, for a day. */
export const offerGifts = (me: Me) => {
  if (lasts(me) || offer(me).week === clock.week()) return
  Object.assign(offer(me), { end: clock.second() + DAY, week: clock.week(), taken: {} })
  tell(me)
}
onArrival.push((me) => {
  if (lasts(me)) tell(me)
})
/** The client shows what the answer names. */
const give = (me: Me, giftId: number) => {
  const { limit, reward } = recruitGift[giftId]!
  if (!lasts(me)) refuse('over')
  countUp(offer(me).taken, giftId, limit)
  me.give(reward)
  return { giftId, getTimes: offer(me).taken[giftId]! }
}
sold.push((me, charge) => {
  const one = Object.values(recruitGift).find((gift) => gift.charge === charge)
  if (!one) return false
  me.push('ADVANCE_RECRUIT_GIFT_GET', give(me, one.id))
  return true
})

export default answers({
  ADVANCE_RECRUIT_GIFT_GET: (me, id) => (recruitGift[id]?.charge === 0 ? give(me, id) : refuse('unknown')),
})
