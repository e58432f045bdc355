/*
 * Builds the handlers for events in which a player names a hero he wishes for and then draws for
 * him. The function wishes ties one set of requests to one event's tables, keeping the wish for
 * the event, the free and jade draws for the day, and the packs sold beside them. Choosing a
 * target comes first; draws then raise a count that earns further rewards, which are collected on
 * request, on a change of target or by mail at the end.
 */
import { PC } from '#state/function-ids'
import { packs } from '../../server/packs'
import { answers, type Me, pairs, pick, type Reward, refuse, today } from '../../server/play'
import { SHOW } from '../../tables/factors'
import { fixedBonus, fixedBonusF, fixedBonusGift, fixedBonusS } from '../../tables/recruit/fixedBonus'
import { duringEvent, eventOf, mailLeft } from '../events/activity-control'
import { recruited, statesOf } from './recruit'

const WISHED = 2
const DAILY = 1
const none = () => ({
  selectFighter: 0,
  recruitTimes: 0,
  recruitTimesRewards: [] as number[],
  recruitFighters: [] as number[],
})

/** The wishes of one event. `rowOf`: which row of the wishes it has; `set`: its packs; `tell`: the news of a payment. */
export const wishes = (
  name: string,
  {
    func,
    rowOf,
    set,
    tell,
  }: {
    func: number
    rowOf: (mainId: number) => number
    set: number
    tell: 'FIXED_BONUS_CHARGE_NOTIFY' | 'FIGHTER_ACTIVITY_WISH_CHARGE_NOTIFY'
  },
) => {
  // The event is looked up at each call, since these handlers outlive any single event.
  const event = () => eventOf(func)
  const tab = () => fixedBonus[rowOf(event().mainId)] ?? refuse('unknown')
  const thisEvent = duringEvent(func)
  const wish = thisEvent(name, none)
  // Rewards whose count is met and not yet taken. The table's keys are strings, hence the Number
  // before comparing.
  const reached = ({ selectFighter, recruitTimes, recruitTimesRewards: taken }: ReturnType<typeof none>) =>
    Object.entries(fixedBonusS[selectFighter]?.times ?? {}).filter(
      ([need]) => Number(need) <= recruitTimes && !taken.includes(Number(need)),
    )
  mailLeft<ReturnType<typeof none>>(func, name, (mine) => reached(mine).map(([, item]) => item))
  const used = today(`${name}Today`, () => ({ useFreeTimes: 0, usePayTimes: 0 }))
  const all = Object.entries(fixedBonusGift[set]!.gifts).map(([id, one]) => [id, { ...one, isDaily: one.type === DAILY }])
  // gifts is bound on the next line, so this must not run before packs has returned.
  const told = (me: Me) => me.push(tell, { buyTimes: pairs(gifts.taken(me)) })
  const gifts = packs(`${name}Gifts`, Object.fromEntries(all), told, thisEvent)

  /** What a wish brings, by the chances that players can read. */
  const draw = (me: Me): Reward => {
    const { pool, select } = tab()
    const { selectFighter: target, recruitFighters } = wish(me)
    const { type, reward } = pick(pool, ({ probability }) => Number.parseFloat(probability))
    // The defaults come first so that the reward's own type and extra win. A pool row without a
    // reward falls back on the first thing shown for the target.
    if (type !== WISHED) return { type: 2, extra: 0, ...(reward[0] ?? fixedBonusF[target]!.show[0]!) }
    // Noted once, however often he is drawn; select then refuses him as a new target.
    if (!recruitFighters.includes(target)) recruitFighters.push(target)
    return { extra: 0, ...select.find(({ id }) => id === target)! }
  }
  const pay = (me: Me, count: number) => {
    const { free, jade, cost1, cost10 } = tab()
    // The free draws of the day serve single draws alone and do not count toward the jade limit.
    if (count === 1 && used(me).useFreeTimes < free) return void used(me).useFreeTimes++
    const [token, inJade] = count > 1 ? cost10 : cost1
    // Tokens go first. They are also asked for when jade would pass its daily limit: with 45 of 50
    // used, ten more make 55, so a player short of tokens is refused here instead of paying jade.
    if (me.count(token.id) >= token.num || used(me).usePayTimes + count > jade) return me.take([token])
    me.take([inJade])
    used(me).usePayTimes += count
  }
  const giveReached = (me: Me) => {
    const waiting = reached(wish(me))
    // Marked as taken before the giving, so that the same count cannot pay out again.
    wish(me).recruitTimesRewards.push(...waiting.map(([need]) => Number(need)))
    if (waiting.length)
      me.give(
        waiting.map(([, item]) => item),
        SHOW.window,
      )
    return waiting.length > 0
  }
  return {
    info: (me: Me) => ({ ...used(me), ...wish(me), endTime: event().endTime, buyTimes: pairs(gifts.taken(me)) }),
    select(me: Me, target: number) {
      if (!tab().select.some(({ id }) => id === target)) refuse('unknown')
      if (wish(me).recruitFighters.includes(target)) refuse('taken')
      // Choosing the same hero again must not reset the count.
      if (target === wish(me).selectFighter) return { selectFighter: target }
      giveReached(me) // or it would be lost with the count
      Object.assign(wish(me), { selectFighter: target, recruitTimes: 0, recruitTimesRewards: [] })
      return { selectFighter: target }
    },
    start(me: Me, count: number) {
      if (count !== 1 && count !== 10) refuse('badCount')
      if (!wish(me).selectFighter) refuse('unknown')
      // Payment stands before the draw, so a refused one yields no rewards and leaves the count
      // alone.
      pay(me, count)
      const rewards = Array.from({ length: count }, () => draw(me))
      // statesOf has to see the player as he is before the rewards reach him.
      const states = statesOf(me, rewards)
      wish(me).recruitTimes += count
      me.give(rewards)
      recruited(me, count, rewards)
      return { ...used(me), ...wish(me), rewards, states }
    },
    times(me: Me) {
      if (!giveReached(me)) refuse('early')
      return { times: wish(me).recruitTimesRewards }
    },
    gift(me: Me, giftId: number) {
      gifts.take(me, giftId)
      return { giftId }
    },
  }
}
/**
 * Here the event's mainId is itself the row. The name also begins the keys of the daily record and
 * of the packs, so another set of wishes needs a name of its own.
 */
const own = wishes('wish', { func: PC.FIXEDBONUS, rowOf: (id) => id, set: 1, tell: 'FIXED_BONUS_CHARGE_NOTIFY' })

export default answers(PC.FIXEDBONUS, {
  FIXED_BONUS_GET_INFO: own.info,
  FIXED_BONUS_SELECT_WISH: own.select,
  FIXED_BONUS_START_WISH: own.start,
  FIXED_BONUS_RECEIVE_TIMES_REWARD: own.times,
  FIXED_BONUS_RECEIVE_FREE_GIFT: own.gift,
})
