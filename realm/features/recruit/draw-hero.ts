/*
 * Runs an event in which players draw heroes and items for tokens or jade, with rewards for the
 * number of draws, a paid pass, a shop and packs. The event's record in state holds draws, points,
 * purchases and rewards taken, while daily holds the jade draws and pass tasks of the day. Deeds
 * flow through count into pass points, purchases arrive by the sold hook, and told joins both
 * records into what the player sees. Calling tab() also serves as the check that the event is
 * still on.
 */
import { PC } from '#state/function-ids'
import { rowsOf } from '#state/tables'
import { clock } from '../../server/clock'
import { sold } from '../../server/credit'
import { packs } from '../../server/packs'
import { answers, claim, countUp, doneOf, keepTold, type Me, onChange, pairs, pick, refuse, today } from '../../server/play'
import { SHOW } from '../../tables/factors'
import { fighter } from '../../tables/fighter'
import { KIND } from '../../tables/itemNew'
import { drawC, drawCBp, drawCLib, drawCTask, leftOver } from '../../tables/recruit/drawHero'
import { duringEvent, eventOf, isRunning, mailLeft } from '../events/activity-control'
import { recruited, statesOf } from './recruit'

const FUNC = PC.DRAW_GEN
const tab = () => drawC[eventOf(FUNC).mainId]!
/** Each event begins anew. */
const thisEvent = duringEvent(FUNC)
/** So many results can be looked up. */
const KEPT = 160
const begin = () => ({
  buyIntegralGift: 0,
  integral: 0,
  tasks: [] as number[],
  allTimes: 0,
  accumulateTasks: [] as number[],
  records: [] as { itemId: number; itemNum: number; time: number }[],
  goods: {} as Record<number, number>,
})
const state = thisEvent('drawHero', begin)
// Works on the record of an ended event, with row naming its table. Pass stages count only if the
// pass was bought, draw rewards in either case, and whatever was already taken is left out.
mailLeft<ReturnType<typeof begin>>(FUNC, 'drawHero', (mine, row) => {
  const { bpId, accumulate } = drawC[row]!
  const all = mine.buyIntegralGift ? rowsOf(drawCBp[bpId]!.subId) : []
  const stages = all.filter(({ id, need }) => need <= mine.integral && !mine.tasks.includes(id))
  const counts = rowsOf(accumulate).filter(({ id, times }) => times <= mine.allTimes && !mine.accumulateTasks.includes(id))
  return [...stages, ...counts].flatMap(({ reward }) => reward)
})
const daily = today('drawHeroToday', () => ({ limitTimes: 0, integralTasks: [] as number[] }))
/**
 * The tables write 0 for no limit, which becomes a number too large to reach: 0 gives the maximum,
 * 3 stays 3.
 */
const endless = (times: number) => times || Number.MAX_SAFE_INTEGER
/**
 * The packs are built once at loading, when no event need be running, so they gather the gifts of
 * every row. Their ids must differ between rows, as a repeated one would replace the earlier.
 */
const all = Object.values(drawC).flatMap(({ gifts }) => rowsOf(gifts))
const gifts = packs(
  'drawHeroGifts',
  Object.fromEntries(all.map((one) => [one.id, { ...one, times: endless(one.times) }])),
  undefined,
  thisEvent,
)
sold.push((me, charge) => {
  if (!Object.values(drawCBp).some(({ chargeId }) => chargeId === charge)) return false
  tab() // a pass for an event that is over would be worth nothing
  if (state(me).buyIntegralGift) refuse('soldOut')
  state(me).buyIntegralGift = 1
  return true
})

/** What was done today counts for whoever has the pass. */
const count = (me: Me) => {
  if (!isRunning(FUNC) || !state(me).buyIntegralGift) return
  const { integralTasks } = daily(me)
  for (const { id, type, num, reward } of rowsOf(drawCTask[tab().taskId]!.subId)) {
    // Safe to run repeatedly: a task noted today is skipped. The day's totals include deeds from
    // before the purchase, so a late buyer gets those points too.
    if (integralTasks.includes(id) || (doneOf.day(me)[type] ?? 0) < num) continue
    integralTasks.push(id)
    state(me).integral += reward
  }
}
onChange.push(count)
const told = keepTold('DRAWC_GET_INFO', (me) => {
  if (!isRunning(FUNC)) return {}
  // goods is taken out because the reply carries it as pairs under buyShops.
  const { goods, ...mine } = state(me)
  return { ...eventOf(FUNC), ...mine, ...daily(me), buyShops: pairs(goods), buyGift: pairs(gifts.taken(me)) }
})

const draw = () => {
  const { reward } = pick(rowsOf(drawCLib[tab().dailyRewardId]!.subId), ({ previewProb }) => Number.parseFloat(previewProb))
  const { id, num } = reward[0]!
  // Heroes are told from items by their initial star: one with 5 becomes a hero with extra 5, and
  // an id without a star an item with extra 0.
  const { initialStar: extra = 0 } = fighter[id] ?? {}
  return { type: extra ? KIND.hero : KIND.item, id, num, extra }
}

export default answers(PC.DRAW_GEN, {
  DRAWC_GET_INFO(me) {
    // Points are brought up to date first, so that the reply already contains them.
    count(me)
    return told(me)
  },
  DRAWC_RAFFLE(me, times) {
    if (times !== 1 && times !== 10) refuse('badCount')
    const { cost2, jadeTimes } = tab()
    const [token, jade] = cost2
    // Jade steps in when tokens are short and the whole draw fits the day's limit. With 50 of 50
    // used, ten more fail that test, so tokens are asked for and the lack of them refuses the
    // draw.
    const isJade = me.count(token.id) < token.num * times && daily(me).limitTimes + times <= jadeTimes
    me.take([isJade ? jade : token], times)
    if (isJade) daily(me).limitTimes += times
    const rewards = Array.from({ length: times }, draw)
    // Must precede the giving, as it has to see the player without the new rewards.
    const states = statesOf(me, rewards)
    me.give(rewards)
    const extraRewards = me.give([{ ...leftOver, num: leftOver.num * times }])
    recruited(me, times, rewards)
    const mine = state(me)
    mine.allTimes += times
    const time = clock.second()
    // The newest stand first, so the cut drops the oldest: 155 kept and 10 new make 165, and 5
    // fall away.
    mine.records = [...rewards.map(({ id, num }) => ({ itemId: id, itemNum: num, time })), ...mine.records].slice(0, KEPT)
    return { rewards, states, extraRewards }
  },
  DRAWC_INTEGRAL_REWARD(me, stage) {
    const { need, reward } = drawCBp[tab().bpId]!.subId[stage] ?? refuse('unknown')
    const { integral, buyIntegralGift, tasks } = state(me)
    if (!buyIntegralGift || integral < need) refuse('early')
    // Claimed before the giving, so a second request ends here.
    claim(tasks, stage)
    me.give(reward, SHOW.window)
    return undefined
  },
  DRAWC_TASK_REWARD(me, id) {
    const { times, reward } = tab().accumulate[id] ?? refuse('unknown')
    if (state(me).allTimes < times) refuse('early')
    claim(state(me).accumulateTasks, id)
    me.give(reward, SHOW.window)
    return undefined
  },
  DRAWC_BUY_SHOP(me, id, times) {
    const { item, price, times: most } = tab().goods[id] ?? refuse('unknown')
    // The limit is tested before the price is taken, so a purchase beyond it costs nothing.
    countUp(state(me).goods, id, endless(most), times)
    me.take(price, times)
    me.give(
      item.map((one) => ({ ...one, num: one.num * times })),
      SHOW.window,
    )
    return undefined
  },
  DRAWC_FREE_GIFT(me, id) {
    tab() // nothing is given once the event is over
    gifts.take(me, id)
    return undefined
  },
})
