/*
 * Hands out a free voucher each day and lets vouchers pay for charges in place of money. There are
 * two sorts: limited ones, which expire with the day, and lasting ones. Expiry happens when
 * `today` is first called on a new day, so whatever reads or spends limited vouchers has to call
 * it first.
 */
import { SELLS_VOUCHERS, VOUCHERS } from '#state/vouchers'
import { clock } from '../../server/clock'
import { credit } from '../../server/credit'
import { answers, type Me, own, refuse } from '../../server/play'
import { charge } from '../../tables/charge'
import { DAILY } from '../../tables/commerce/vouchers'

const [LIMITED, VOUCHER] = VOUCHERS
/** The day's voucher, and whether it was taken. What was left of yesterday's is gone. */
const voucher = own('voucher', () => ({ day: 0, claimed: 0 }))
export const today = (me: Me) => {
  const state = voucher(me)
  if (state.day === clock.day()) return state
  const left = me.count(LIMITED)
  if (left) me.take([{ id: LIMITED, num: left }])
  return Object.assign(state, { day: clock.day(), claimed: 0 })
}
/** The client shows it after the answer, from a notice of this kind. */
const FREE = 602
export default answers({
  FREE_VOUCHER_INFO: (me) => ({ claimed: today(me).claimed }),
  FREE_VOUCHER_REWARD(me) {
    if (today(me).claimed) refuse('taken')
    today(me).claimed = 1
    me.push('REWARD_NOTICE', { type: FREE, rewards: me.give(DAILY) })
    return { claimed: 1 }
  },
  VOUCHER_PAY(me, id) {
    const { rmb = 0, type } = charge[id] ?? refuse('unknown')
    const price = rmb / 100
    // One voucher pays for 100 of `rmb`: 600 costs 6, while 650 or a missing price is refused.
    // Charges that sell vouchers can't be paid for with vouchers.
    if (!(price > 0 && Number.isInteger(price)) || type === SELLS_VOUCHERS) refuse('unknown')
    // Called to remove yesterday's limited vouchers before they are counted.
    today(me)
    // Those that expire are spent first: a price of 30 with 10 limited ones takes these 10 and 20
    // lasting ones.
    const limited = Math.min(price, me.count(LIMITED))
    if (limited) me.take([{ id: LIMITED, num: limited }])
    if (price > limited) me.take([{ id: VOUCHER, num: price - limited }])
    credit(me, id)
    return { chargeId: id }
  },
})
