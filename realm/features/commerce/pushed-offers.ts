import { clock } from '../../server/clock'
import { sold } from '../../server/credit'
import { answers, countUp, INGOT, LEVEL, type Me, own, pairs, refuse } from '../../server/play'
import { OFFER, OFFERED_FROM, offerFor, postGift, postGiftLib, postGiftSelect } from '../../tables/commerce/pushedOffers'
import { SHOW } from '../../tables/factors'
import { onDefeat } from '../main/stages'
import { onRecruit } from '../recruit/recruit'

const HOUR = 3600
const DAY = 86_400
/** `chosen`: by place, what the player wants there. */
interface Pushed {
  end: number
  bought: Record<number, number>
  chosen: Record<number, number>
}
const pushed = own('pushedOffers', () => ({}) as Record<number, Pushed>)
const recordOf = (id: number, { end, bought, chosen }: Pushed) => ({
  id,
  time: end,
  buyTimes: pairs(bought),
  optionalReward: Object.entries(chosen).map(([slot, choice]) => ({ value: Number(slot), valueStr: String(choice) })),
})
const isRunning = ({ end }: Pushed) => end > clock.second()
const runningOf = (me: Me, id: number) => {
  const one = pushed(me)[id]
  return one && isRunning(one) ? one : refuse('over')
}
const push = (me: Me, id: number) => {
  const { hours, pause } = postGift[id]!
  const last = pushed(me)[id]
  if ((me.player.values[LEVEL] ?? 0) < OFFERED_FROM || (last && last.end + pause * DAY > clock.second())) return
  const now: Pushed = { end: clock.second() + hours * HOUR, bought: {}, chosen: {} }
  pushed(me)[id] = now
  me.pushAfter('GIFT_PUSH_PUSH', { data: recordOf(id, now) })
}
onDefeat.push((me) => push(me, OFFER.defeat))
/** So many at once show that the player is after heroes. */
const EAGER = 10
onRecruit.push((me, times, great) => {
  if (great) push(me, OFFER.great)
  else if (times >= EAGER) push(me, OFFER.draws)
})

/** A pack can be had so often, alone or with the others. */
const countPack = (me: Me, offer: number, pack: number) => {
  const { bought } = runningOf(me, offer)
  const atOnce = bought[postGift[offer]!.allBuy[0] ?? 0] ?? 0
  countUp(bought, pack, postGiftLib[pack]!.Times - atOnce)
}
const contentOf = (me: Me, offer: number, pack: number) => {
  const { reward, select } = postGiftLib[pack]!
  const { chosen } = runningOf(me, offer)
  return [...reward, ...select.flatMap((slot) => (postGiftSelect[slot]!.subId[chosen[slot] ?? 0] ?? refuse('unknown')).reward)]
}
const tell = (me: Me, giftId: number, key: number) => me.push('GIFT_PUSH_BUY', { giftId, keyValue: { key, value: 1 } })
sold.push((me, charge) => {
  for (const { id, giftId, allBuy } of Object.values(postGift)) {
    const pack = giftId.find((one) => postGiftLib[one]!.chargeId === charge)
    const [bundle, most = 0] = allBuy
    if (!pack && bundle !== charge) continue
    if (pack) countPack(me, id, pack)
    else {
      const { bought } = runningOf(me, id)
      countUp(bought, charge, most - Math.max(0, ...giftId.map((one) => bought[one] ?? 0)))
    }
    tell(me, id, pack ?? charge)
    me.give(
      (pack ? [pack] : giftId).flatMap((one) => contentOf(me, id, one)),
      SHOW.window,
    )
    return true
  }
  return false
})

export default answers({
  GIFT_PUSH_INFO: (me) => ({
    giftList: Object.entries(pushed(me))
      .filter(([, one]) => isRunning(one))
      .map(([id, one]) => recordOf(Number(id), one)),
  }),
  GIFT_PUSH_BUY(me, giftId, pack) {
    const { price, chargeId } = postGiftLib[pack] ?? refuse('unknown')
    if (!postGift[giftId]?.giftId.includes(pack) || chargeId) refuse('unknown')
    countPack(me, giftId, pack)
    me.take([{ id: INGOT, num: price }])
    me.give(contentOf(me, giftId, pack), SHOW.window)
    return { giftId, keyValue: { key: pack, value: 1 } }
  },
  GIFT_PUSH_OPTIONAL_REWARD(me, giftId, pack, slot, choice) {
    const { bought, chosen } = runningOf(me, giftId)
    if (!postGift[giftId]?.giftId.includes(pack) || !postGiftLib[pack]!.select.includes(slot) || bought[pack]) refuse('unknown')
    if (!postGiftSelect[slot]!.subId[choice]) refuse('unknown')
    chosen[slot] = choice
    return { data: recordOf(giftId, runningOf(me, giftId)) }
  },
  GIFT_PUSH_TYPE_ITEM_PUSH(me, item) {
    const id = offerFor(item)
    if (id) push(me, id)
    return {}
  },
})
