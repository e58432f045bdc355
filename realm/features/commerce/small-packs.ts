import { bought, sold } from '../../server/credit'
import { answers, claim, INGOT, type Me, own, refuse, today } from '../../server/play'
import { chargeOnlyGift, dailyPreferentia, dailyPreferentiabundled, ybGift } from '../../tables/commerce/smallPacks'
import { SHOW } from '../../tables/factors'

/** By kind: the step that was reached, and how often it was bought. */
const steps = own('jadePacks', () => ({}) as Record<number, { step: number; bought: number }>)
const recordOf = (key: number, { step, bought }: { step: number; bought: number }) => ({ key, value: step, valueStr: String(bought) })

const taken = today('preferred', () => [] as number[])
const BUNDLE = dailyPreferentiabundled[1]!
/** Days of the bundle that are still to be claimed; today is one of them once anything was claimed. */
const bundle = own('preferredDays', () => ({ left: 0 }))
const usesBundle = today('preferredBundle', () => ({ now: false }))
const hasBundle = (me: Me) => usesBundle(me).now || bundle(me).left > 0
const notify = (me: Me) => me.push('DAILY_PREFERENTIA_CHARGE_NOTIFY', {})
const isPaid = (id: number) => dailyPreferentia[id]!.chargeId > 0
sold.push((me, charge) => {
  const one = Object.values(dailyPreferentia).find(({ chargeId }) => chargeId === charge)
  if (!one && charge !== BUNDLE.chargeId) return false
  if (hasBundle(me) || (!one && taken(me).some(isPaid))) refuse('soldOut')
  if (one) {
    claim(taken(me), one.id)
    me.give(one.item, SHOW.window)
  } else bundle(me).left = BUNDLE.bundleDay
  notify(me)
  return true
})

const ACTIVATION = 1
const DAILY = 2
const NOTHING = 0
const WAITS = 1
const TAKEN = 2
const claimed = { [ACTIVATION]: own('youthGifts', () => [] as number[]), [DAILY]: today('youthGiftsToday', () => [] as number[]) }
const stateOf = (me: Me, id: number, type: 1 | 2) => {
  if (!bought(me).includes(chargeOnlyGift[id]!.need)) return NOTHING
  return claimed[type](me).includes(id) ? TAKEN : WAITS
}
const statesOf = (me: Me, type: 1 | 2) => Object.values(chargeOnlyGift).map(({ id }) => ({ key: id, value: stateOf(me, id, type) }))

export default answers({
  CURRENCY_GIFT_INFO: (me) => ({ data: Object.entries(steps(me)).map(([kind, one]) => recordOf(Number(kind), one)) }),
  CURRENCY_GIFT_BUY(me, kind, step) {
    const { id2 } = ybGift[kind] ?? refuse('unknown')
    const now = steps(me)[kind] ?? { step: 1, bought: 0 }
    const next = now.bought >= id2[now.step]!.limit ? { step: now.step + 1, bought: 0 } : now
    const { price, reward } = id2[next.step] ?? refuse('soldOut')
    if (step !== next.step) refuse('soldOut')
    me.take([{ id: INGOT, num: price }])
    steps(me)[kind] = { step, bought: next.bought + 1 }
    me.give(reward, SHOW.window)
    return { data: recordOf(kind, steps(me)[kind]!) }
  },
  DAILY_PREFERENTIA_GET_INFO: (me) => ({
    receivedGifts: taken(me),
    remainDays: bundle(me).left + Number(usesBundle(me).now),
    maxDays: BUNDLE.bundleDay,
  }),
  DAILY_PREFERENTIA_RECEIVE_REWARD(me, id) {
    const { item } = dailyPreferentia[id] ?? refuse('unknown')
    if (isPaid(id) && !hasBundle(me)) refuse('unknown')
    if (isPaid(id) && !usesBundle(me).now) {
      bundle(me).left--
      usesBundle(me).now = true
    }
    claim(taken(me), id)
    me.give(item, SHOW.window)
    return {}
  },
  CHARGE_ONLY_GIFT_INFO: (me) => ({ data: statesOf(me, ACTIVATION), daily: statesOf(me, DAILY) }),
  CHARGE_ONLY_GIFT_REWARD(me, id, type) {
    const { reward, rewardDay } = chargeOnlyGift[id] ?? refuse('unknown')
    if (type !== ACTIVATION && type !== DAILY) return refuse('unknown')
    if (stateOf(me, id, type) === NOTHING) refuse('early')
    claim(claimed[type](me), id)
    me.give(type === ACTIVATION ? reward : rewardDay, SHOW.window)
    return { type, data: { key: id, value: TAKEN } }
  },
})
