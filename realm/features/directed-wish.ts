/*
 * Runs an event in which a player picks one fighter as the target and pays for draws from a pool
 * that may bring it. The event's current row supplies the pool, the prices and the targets. The
 * target, the draws made for it and the fighters won last for one run of the event, while free and
 * paid draws are counted by the day. A wish pays first, then draws, counts and gives; the count
 * opens the rewards for reaching a number of draws.
 */
import { PC } from '#state/function-ids'
import { packs } from '../server/packs'
import { answers, type Me, pairs, pick, type Reward, refuse, today } from '../server/play'
import { SHOW } from '../tables/factors'
import { fixedBonus, fixedBonusGift, fixedBonusS } from '../tables/fixedBonus'
import { duringEvent, eventOf } from './activity-control'
import { recruited, statesOf } from './recruit'

const WISHED = 2
const event = () => eventOf(PC.FIXEDBONUS)
const tab = () => fixedBonus[event().mainId]!
const thisEvent = duringEvent(PC.FIXEDBONUS)
const wish = thisEvent('wish', () => ({
  selectFighter: 0,
  recruitTimes: 0,
  recruitTimesRewards: [] as number[],
  recruitFighters: [] as number[],
}))
const used = today('wishesToday', () => ({ useFreeTimes: 0, usePayTimes: 0 }))
const DAILY = 1
/**
 * Puts the gifts of all groups under their own ids. An id found in two groups would keep just the
 * later gift.
 */
const all = Object.fromEntries(
  Object.values(fixedBonusGift).flatMap(({ gifts }) =>
    Object.entries(gifts).map(([id, one]) => [id, { ...one, isDaily: one.type === DAILY }]),
  ),
)
const told = (me: Me) => me.push('FIXED_BONUS_CHARGE_NOTIFY', { buyTimes: pairs(gifts.taken(me)) })
const gifts = packs('wishGifts', all, told, thisEvent)

/** What a wish brings, by the chances that players can read. */
const draw = (me: Me): Reward => {
  const { pool, select } = tab()
  const { selectFighter: target, recruitFighters } = wish(me)
  const { type, reward } = pick(pool, ({ probability }) => Number.parseFloat(probability))
  // The defaults stand before the spread, so a `type` or `extra` in the reward itself wins over
  // them.
  if (type !== WISHED) return { type: 2, extra: 0, ...reward[0]! }
  // A fighter won once in this run cannot be selected again, but the current target stays, so
  // further draws may bring it again.
  if (!recruitFighters.includes(target)) recruitFighters.push(target)
  return { extra: 0, ...select.find(({ id }) => id === target)! }
}
const pay = (me: Me, count: number) => {
  const { free, jade, cost1, cost10 } = tab()
  // The free draws of the day go to single wishes; a wish for ten does not use them up.
  if (count === 1 && used(me).useFreeTimes < free) return void used(me).useFreeTimes++
  const [token, inJade] = count > 1 ? cost10 : cost1
  // Tokens are used first. They are also demanded when the day's limit of wishes paid the other
  // way would be passed: with a limit of 50 and 45 used, ten more make 55, so the tokens are taken
  // whether or not the player holds enough.
  if (me.count(token.id) >= token.num || used(me).usePayTimes + count > jade) return me.take([token])
  me.take([inJade])
  used(me).usePayTimes += count
}

export default answers({
  FIXED_BONUS_GET_INFO: (me) => ({ ...used(me), ...wish(me), endTime: event().endTime, buyTimes: pairs(gifts.taken(me)) }),
  FIXED_BONUS_SELECT_WISH(me, target) {
    if (!tab().select.some(({ id }) => id === target)) refuse('unknown')
    if (wish(me).recruitFighters.includes(target)) refuse('taken')
    // A new target starts with no draws and no rewards taken. Choosing the same one again must not
    // reset its count.
    if (target !== wish(me).selectFighter) Object.assign(wish(me), { selectFighter: target, recruitTimes: 0, recruitTimesRewards: [] })
    return { selectFighter: target }
  },
  FIXED_BONUS_START_WISH(me, count) {
    if (count !== 1 && count !== 10) refuse('badCount')
    if (!wish(me).selectFighter) refuse('unknown')
    // Comes before the draw, so a payment that is refused leaves no reward and no count behind.
    pay(me, count)
    const rewards = Array.from({ length: count }, () => draw(me))
    const states = statesOf(me, rewards)
    wish(me).recruitTimes += count
    me.give(rewards)
    recruited(me, count, rewards)
    return { ...used(me), ...wish(me), rewards, states }
  },
  FIXED_BONUS_RECEIVE_TIMES_REWARD(me) {
    const { selectFighter, recruitTimes, recruitTimesRewards: taken } = wish(me)
    // With 25 draws, steps at 10, 20 and 30 and the first one taken, only 20 is left. Several open
    // steps are paid in one go.
    const reached = Object.entries(fixedBonusS[selectFighter]?.times ?? {}).filter(
      ([need]) => Number(need) <= recruitTimes && !taken.includes(Number(need)),
    )
    if (!reached.length) refuse('early')
    // `taken` is the array in the player's state, so the push is what stores the claim.
    taken.push(...reached.map(([need]) => Number(need)))
    me.give(
      reached.map(([, item]) => item),
      SHOW.window,
    )
    return { times: taken }
  },
  FIXED_BONUS_RECEIVE_FREE_GIFT(me, giftId) {
    gifts.take(me, giftId)
    return { giftId }
  },
})
