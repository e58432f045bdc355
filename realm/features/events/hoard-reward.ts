/*
 * Runs a board of chests that players open for a cost, along with tasks, gifts and goods to be had
 * for coins. Opening a chest pays coins, raises the count that two of the tasks look at, and fills
 * the board, which can be reset once it is fully open. A player's progress is kept per run of the
 * event, and rewards of tasks he finished but did not claim are mailed when it ends.
 */
import { PC } from '#state/function-ids'
import { packs } from '../../server/packs'
import { answers, claim, countUp, pairs, pick, refuse } from '../../server/play'
import { FINDS, hoardReward } from '../../tables/events/hoardReward'
import { SHOW } from '../../tables/factors'
import { COUNT } from '../../tables/task'
import { doneAtEnd, doneDuring } from '../main/goals'
import { untaken } from '../social/mail'
import { duringEvent, eventOf, mailLeft } from './activity-control'

/**
 * The id of the item that chests pay out.
 */
const COIN = 29
/** What the event's tasks count. */
const COUNTED: Record<number, number> = { 1: COUNT.login, 2: COUNT.chests, 3: COUNT.chests, 4: COUNT.spent, 5: COUNT.recruits }

const event = () => eventOf(PC.HOARDREWARD)
const tab = () => hoardReward[event().mainId]!
/** All of it begins anew with each run of the event. */
const thisEvent = duringEvent(PC.HOARDREWARD)
const done = doneDuring(PC.HOARDREWARD)
/**
 * A reset of the board empties openedBoxes alone; goods bought and tasks claimed stay for the
 * whole run.
 */
const begin = () => ({ openedBoxes: [] as number[], goods: {} as Record<number, number>, receivedTasks: [] as number[] })
const hoard = thisEvent('hoardReward', begin)
mailLeft<ReturnType<typeof begin>>(PC.HOARDREWARD, 'hoardReward', ({ receivedTasks }, row, of) =>
  untaken(hoardReward[row]!.tasks, receivedTasks, ({ num, reward }, id) => {
    // A count that never moved is missing and stands for 0. An unfinished task yields false in
    // place of a reward, so it isn't mailed.
    return (doneAtEnd(PC.HOARDREWARD, of)[COUNTED[id]!] ?? 0) >= num && reward
  }),
)
/**
 * Gifts of all rows are merged into one set by id; where two rows share an id, the later one
 * holds.
 */
const gifts = packs('hoardGifts', Object.assign({}, ...Object.values(hoardReward).map((one) => one.gifts)), undefined, thisEvent)

/** Chests hold coins of the event; the deeper the board is explored, the more. Some hold something else besides. */
const found = (opened: number) => {
  const { id, num } = pick(FINDS, ({ weight }) => weight)
  // With the first chest just opened this gives 5 + 2 * 1 = 7 coins, with the second 9. In about a
  // quarter of the cases the item drawn above is added.
  return [{ id: COIN, num: 5 + 2 * opened }, ...(Math.random() < 0.25 ? [{ id, num }] : [])]
}

export default answers(PC.HOARDREWARD, {
  HOARD_REWARD_GET_INFO(me) {
    const { openedBoxes, goods } = hoard(me)
    return { ...event(), openedBoxes, giftBuyTimes: pairs(gifts.taken(me)), goodsBuyTimes: pairs(goods) }
  },
  // Tasks 2 and 3 read the same count of chests, so one chest moves both.
  HOARD_REWARD_GET_TASK_LIST: (me) => ({
    tasks: Object.keys(tab().tasks).map((id) => ({ key: Number(id), value: done(me)[COUNTED[Number(id)]!] ?? 0 })),
    receivedTasks: hoard(me).receivedTasks,
  }),
  HOARD_REWARD_EXPLORE(me, box) {
    const { openedBoxes } = hoard(me)
    const { boxes, cost } = tab()
    // Boxes are numbered from 0, so with 25 boxes the last is 24. Fractions are refused as well,
    // since they would fill the list without being a box.
    if (!(box >= 0 && box < boxes && Number.isInteger(box)) || openedBoxes.includes(box)) refuse('unknown')
    me.take(cost)
    // Entered before the find is drawn, because the coins depend on how many are open, this one
    // included.
    openedBoxes.push(box)
    me.did(COUNT.chests)
    me.give(found(openedBoxes.length), SHOW.float)
    return { openedBoxes }
  },
  HOARD_REWARD_RESET(me) {
    // Coins grow with the number of open boxes, and a reset takes that number back to 0, so the
    // whole board has to be opened first.
    if (hoard(me).openedBoxes.length < tab().boxes) refuse('early')
    hoard(me).openedBoxes = []
  },
  HOARD_REWARD_RECEIVE_TASK_REWARD(me, taskId) {
    const { num, reward } = tab().tasks[taskId] ?? refuse('unknown')
    if ((done(me)[COUNTED[taskId]!] ?? 0) < num) refuse('early')
    // Claimed only after the count was checked; a task claimed too early would be barred from its
    // reward later.
    claim(hoard(me).receivedTasks, taskId)
    me.give(reward, SHOW.window)
    return { taskId }
  },
  HOARD_REWARD_RECEIVE_DAILY_REWARD(me, giftId) {
    // Called for its check that the event is running; the result isn't needed.
    event()
    gifts.take(me, giftId)
    return { giftId }
  },
  HOARD_REWARD_BUY_GOODS(me, goodsId) {
    const { times, conversion, reward } = tab().goods[goodsId] ?? refuse('unknown')
    // Counts this purchase against the limit of the goods for the whole run.
    countUp(hoard(me).goods, goodsId, times)
    me.take(conversion.slice(0, 1))
    me.give(reward, SHOW.window)
    return { goodsId }
  },
})
