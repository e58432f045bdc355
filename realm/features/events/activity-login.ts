/*
 * Keeps two gifts that advance by one day for each day on which the player comes. The first has a
 * free line and a line that is opened by a payment; taking its seven free days opens the second,
 * whose packs cost jade or money. Both share the `Gift` shape and the helpers that count and list
 * days. Jade paid for a pack is noted in `lent` and posted back by the `onChange` handler on a
 * later day.
 */
import type { getActivityLoginZeroId } from '#features/events/seven-day-login/seven-day-login.tables'
import { clock } from '../../server/clock'
import { sold } from '../../server/credit'
import { answers, claim, type Me, onChange, own, refuse } from '../../server/play'
import { activityLogin, activityLoginZero } from '../../tables/events/activityLogin'
import { SHOW } from '../../tables/factors'
import { post } from '../social/mail'

const FREE = 1
const PAID = 2
const DAYS = 7
const DAY = 86_400
type ZeroPack = NonNullable<ReturnType<typeof getActivityLoginZeroId>>
interface Gift {
  /** How many days have been reached, and the last day that was counted. */
  days: number
  last: number
  taken: Record<number, number[]>
}
const begun = (): Gift => ({ days: 0, last: 0, taken: { [FREE]: [], [PAID]: [] } })
/** Each day on which the player comes is the next one of the gift. */
const reached = (gift: Gift) => {
  // Counts once a day however often it is called, and skipped days cost nothing: coming on days 10
  // and 15 makes 2. Reading thus writes, and the count stops at 7.
  if (gift.last !== clock.day()) gift.days = Math.min(DAYS, gift.days + 1)
  gift.last = clock.day()
  return gift.days
}
const daysOf = (gift: Gift, line: number) =>
  Array.from({ length: reached(gift) }, (_, i) => ({ key: i + 1, value: Number(gift.taken[line]!.includes(i + 1)) }))

/**
 * The paid line can be bought for seven times 24 hours from the moment this state is created, not
 * until a midnight. Rewards can still be claimed after that.
 */
const login = own('loginGift', () => ({ ...begun(), bought: false, end: clock.second() + DAYS * DAY }))
const LINE = activityLogin[PAID]!.chargeId
sold.push((me, charge) => {
  if (charge !== LINE) return false
  if (login(me).bought || clock.second() >= login(me).end) refuse('soldOut')
  login(me).bought = true
  return true
})

/** What was paid for packs comes back the day after. */
const zero = own('zeroGift', () => ({ ...begun(), lent: [] as { day: number; jade: { id: number; num: number }[] }[] }))
/**
 * It takes seven claimed days, not just seven reached ones.
 */
const isOpen = (me: Me) => login(me).taken[FREE]!.length === DAYS
const packsOf = (line: number): Record<number, ZeroPack> => activityLoginZero[line]!.id
const packs = Object.values(packsOf(PAID))
sold.push((me, charge) => {
  // The place in the list gives the day, so the table's days must run from 1 without a gap. No
  // match gives -1 + 1 = 0, which means the charge is not ours.
  const day = packs.findIndex(({ chargeId }) => chargeId === charge) + 1
  if (!day) return false
  // `isOpen` has to be asked first: `reached` counts today as a day of the packs, and that must
  // not begin while they are closed.
  if (!isOpen(me) || day > reached(zero(me))) refuse('early')
  claim(zero(me).taken[PAID]!, day)
  me.give(packs[day - 1]!.award, SHOW.window)
  return true
})
onChange.push((me) => {
  // Jade spent today stays in the list until the day number has moved on.
  const due = zero(me).lent.filter(({ day }) => day < clock.day())
  if (!due.length) return
  // Taken off the list before the letters are posted, so that a change caused by posting finds
  // nothing left to pay back.
  zero(me).lent = zero(me).lent.filter((one) => !due.includes(one))
  for (const { jade } of due) post(me, '零元礼包返还;司库', '主公昨日购买零元礼包所耗，今悉数奉还。', ...jade)
})

export default answers({
  ACTIBITY_LOGIN_INFO(me) {
    const gift = login(me)
    return {
      info: daysOf(gift, FREE),
      chargeInfo: daysOf(gift, PAID),
      activityIfCharge: Number(gift.bought),
      endActivityCharge: gift.end,
    }
  },
  ACTIVITY_LOGIN_REWARD(me, line, day) {
    const gift = login(me)
    const { award } = activityLogin[line]?.id[day] ?? refuse('unknown')
    // Both lines share the days reached; the paid one needs the purchase as well.
    if (day > reached(gift) || (line === PAID && !gift.bought)) refuse('early')
    claim(gift.taken[line]!, day)
    me.give(award, SHOW.window)
  },
  ACTIVITY_LOGIN_ZERO_INFO(me) {
    // Returns before `daysOf`, which would otherwise start the count of days too early.
    if (!isOpen(me)) return {}
    return { info: daysOf(zero(me), FREE), chargeInfo: daysOf(zero(me), PAID) }
  },
  ACTIVITY_LOGIN_ZERO_REWARD(me, day) {
    const { award, cost = [] } = packsOf(FREE)[day] ?? refuse('unknown')
    if (!isOpen(me) || day > reached(zero(me))) refuse('early')
    claim(zero(me).taken[FREE]!, day)
    me.take(cost)
    // The cost is remembered with the day of purchase, which decides when it goes back.
    zero(me).lent.push({ day: clock.day(), jade: cost })
    me.give(award, SHOW.window)
    return { info: { key: day, value: 1 } }
  },
})
