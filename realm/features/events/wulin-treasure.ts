/*
 * Lets a player spend keys on a board of prizes, each of which can be drawn once per round, and
 * moves him to the next board when it is empty. His progress is kept per run of the event and
 * shared by the draw, the info and the shop. Keys aren't added by a timer: they are worked out
 * from the time passed whenever he asks for the info or draws. Tasks and gifts are left to the
 * common helpers for events and packs.
 */
import { COST, PACK } from '#features/events/wulin-treasure/rules'
import { PC } from '#state/function-ids'
import { clock } from '../../server/clock'
import { packs } from '../../server/packs'
import { answers, countUp, INGOT, type Me, pairs, pick, refuse } from '../../server/play'
import {
  WEIGHTS,
  wulinTreasure,
  wulinTreasureGift,
  wulinTreasureGoals,
  wulinTreasureShop,
  wulinTreasureTask,
} from '../../tables/events/wulinTreasure'
import { SHOW } from '../../tables/factors'
import { eventTasks } from '../main/goals'
import { duringEvent, eventOf } from './activity-control'

const KEY = 31
/** Another key comes every so many seconds to whoever has fewer than so many. */
const EVERY = 3 * 3600
const MOST = 5
/**
 * Counted on the clock itself and not from a player's last key, so new keys come at the same
 * moments for everybody.
 */
const ticks = () => Math.floor(clock.second() / EVERY)
const thisEvent = duringEvent(PC.WULIN_TREASURE_ID)
const pond = thisEvent('wulinTreasure', () => ({
  opened: [] as number[],
  round: 1,
  times: 0,
  goods: {} as Record<number, number>,
  tick: ticks() - MOST, // the event begins with a full purse
}))
const tasks = eventTasks('wulinTasks', {
  func: PC.WULIN_TREASURE_ID,
  all: () => Object.fromEntries(Object.values(wulinTreasureTask).map(({ id, value: num, reward }) => [id, { num, reward }])),
  goalOf: (id) => wulinTreasureGoals[id]!,
  isDaily: true,
})
/**
 * Only gifts for money keep their charge number here; for the others it is set to 0, so that no
 * payment can match them.
 */
const gifts = packs(
  'wulinGifts',
  Object.fromEntries(
    Object.values(wulinTreasureGift).map(({ id, type, chargeId, refresh, ...one }) => [
      id,
      { ...one, chargeId: type === PACK.money ? chargeId : 0, isDaily: refresh === 1 },
    ]),
  ),
  undefined,
  thisEvent,
)
/** Gives the keys that have come since the last time. */
const recover = (me: Me) => {
  // Called for its refusal: once the event is over, nothing below may run.
  eventOf(PC.WULIN_TREASURE_ID)
  const mine = pond(me)
  // Whoever is five ticks behind and holds three keys gets two. With more than five, as after a
  // prize, the number is negative and he keeps what he has.
  const num = Math.min(ticks() - mine.tick, MOST - me.count(KEY))
  // Moved on even if nothing was given, so time spent with a full purse isn't saved up for later.
  mine.tick = ticks()
  if (num > 0) me.give([{ id: KEY, num }])
  return mine
}
/**
 * Rounds have no end, boards do: with four boards, round 6 is played on the fourth again.
 */
const boardOf = (round: number) => wulinTreasure[Math.min(round, Object.keys(wulinTreasure).length)]!

export default answers(PC.WULIN_TREASURE_ID, {
  WULIN_TREASURE_GET_INFO(me) {
    const { opened, round, times, goods } = recover(me)
    return {
      ...eventOf(PC.WULIN_TREASURE_ID),
      openedBoxes: opened,
      giftBuyTimes: pairs(gifts.taken(me)),
      goodsBuyTimes: pairs(goods),
      keyNextRefreshTime: me.count(KEY) < MOST ? (ticks() + 1) * EVERY : 0,
      exploreTime: times,
      id: boardOf(round).id,
      round,
    }
  },
  WULIN_TREASURE_EXPLORER(me) {
    // Keys that have come meanwhile are added before one is asked for, so he needn't open the info
    // first.
    const mine = recover(me)
    const { prizes, bonus } = boardOf(mine.round)
    me.take([{ id: KEY, num: COST }])
    // Places count from 1, as the client gets them, hence the minus one wherever a place is used
    // as an index.
    const shut = prizes.map((_, i) => i + 1).filter((post) => !mine.opened.includes(post))
    const rewardPosId = pick(shut, (post) => WEIGHTS[post - 1]!)
    mine.times++
    mine.opened.push(rewardPosId)
    // The list was made before this draw, so a length of one means the last prize has just gone.
    // The prize below still comes from the old board, which was read at the start.
    if (shut.length === 1) Object.assign(mine, { opened: [], round: mine.round + 1 })
    me.give([prizes[rewardPosId - 1]!, ...bonus])
    return { rewardPosId }
  },
  WULIN_TREASURE_GET_TASK_LIST(me) {
    const all = tasks.list(me)
    return {
      tasks: all.map(({ taskId: key, nowNum: value }) => ({ key, value })),
      receivedTasks: all.filter(({ status }) => status).map(({ taskId }) => taskId),
    }
  },
  WULIN_TREASURE_RECEIVE_TASK_REWARD: tasks.take,
  WULIN_TREASURE_BUY_GIFT(me, giftId) {
    eventOf(PC.WULIN_TREASURE_ID)
    const { type, chargeId } = wulinTreasureGift[giftId] ?? refuse('unknown')
    // For this type the charge number is a price in ingots, not something to pay money for.
    if (type === PACK.jade) me.take([{ id: INGOT, num: chargeId }])
    gifts.take(me, giftId)
    return { giftId }
  },
  WULIN_TREASURE_BUY_GOODS(me, goodsId, count) {
    eventOf(PC.WULIN_TREASURE_ID)
    const { item, cost, num: most } = wulinTreasureShop[goodsId] ?? refuse('unknown')
    const { goods } = pond(me)
    // A limit of 0 in the table means none. The count is held against all he has bought in this
    // run, not just this purchase.
    countUp(goods, goodsId, most || Number.MAX_SAFE_INTEGER, count)
    me.take(cost, count)
    me.give(
      item.map(({ id, num }) => ({ id, num: num * count })),
      SHOW.window,
    )
    // The total bought so far, not the amount of this purchase.
    return { goodsId, num: goods[goodsId]! }
  },
})
