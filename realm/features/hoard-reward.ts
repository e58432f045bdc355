/*
 * Runs an event in which the player opens boxes on a board for coins, buys packs and goods, and
 * fetches rewards for tasks. Packs come in by charge through sold or, when free, by request, and
 * both ways end in giveGift with the same limit. Opened boxes, purchases and fetched tasks share
 * one record per player, while task progress is read from his lifetime counts.
 */
import { sold } from '../server/credit'
import { answers, doneOf, type Me, onArrival, own, refuse } from '../server/play'
import { world } from '../server/world'
import { activityControl } from '../tables/activityControl'
import { SHOW } from '../tables/factors'
import { hoardReward } from '../tables/hoardReward'
import { COUNT } from '../tables/task'

const EVENT = 1
const COIN = 29
const tab = hoardReward[activityControl[EVENT]!.mainId]!
/** What the event's tasks count. */
const COUNTED: Record<number, number> = { 1: COUNT.login, 2: COUNT.chests, 3: COUNT.chests, 4: COUNT.spent, 5: COUNT.recruits }

const hoard = own('hoardReward', () => ({
  openedBoxes: [] as number[],
  gifts: {} as Record<number, number>,
  goods: {} as Record<number, number>,
  receivedTasks: [] as number[],
}))
const pairs = (counts: Record<number, number>) => Object.entries(counts).map(([key, value]) => ({ key: Number(key), value }))
/** One more of a pack or a good, or a refusal. */
const countUp = (counts: Record<number, number>, id: number, times: number) => {
  // With a limit of 2, counts of 0 and 1 pass and 2 is refused.
  if ((counts[id] ?? 0) >= times) refuse('soldOut')
  counts[id] = (counts[id] ?? 0) + 1
}
const giveGift = (me: Me, id: number) => {
  const { times, reward } = tab.gifts[id]!
  countUp(hoard(me).gifts, id, times)
  me.give(reward, SHOW.window)
}
sold.push((me, charge) => {
  // Here found is the matching pack; it hides the function of that name inside this callback.
  const found = Object.entries(tab.gifts).find(([, { chargeId }]) => chargeId === charge)
  if (found) giveGift(me, Number(found[0]))
  return !!found
})

/** Chests hold coins of the event; the deeper the board is explored, the more. */
const found = (opened: number) => [{ id: COIN, num: 5 + 2 * opened }]
onArrival.push((me) =>
  me.push('ACTIBITY_CONTROL_INFO', { list: Object.values(activityControl).map(({ id, funcId }) => ({ key: funcId, value: id })) }),
)

export default answers({
  HOARD_REWARD_GET_INFO(me) {
    const { openedBoxes, gifts, goods } = hoard(me)
    // closeTime counts days from the opening of the world and is turned into seconds here.
    const endTime = world.opened + Number(activityControl[EVENT]!.closeTime) * 86_400
    return { activityId: EVENT, endTime, openedBoxes, giftBuyTimes: pairs(gifts), goodsBuyTimes: pairs(goods) }
  },
  HOARD_REWARD_GET_TASK_LIST: (me) => ({
    tasks: Object.keys(tab.tasks).map((id) => ({ key: Number(id), value: doneOf.ever(me)[COUNTED[Number(id)]!] ?? 0 })),
    receivedTasks: hoard(me).receivedTasks,
  }),
  HOARD_REWARD_EXPLORE(me, box) {
    const { openedBoxes } = hoard(me)
    // The range and integer tests keep out NaN and 1.5, which would otherwise be stored and count
    // towards a full board.
    if (!(box >= 0 && box < tab.boxes && Number.isInteger(box)) || openedBoxes.includes(box)) refuse('unknown')
    me.take(tab.cost)
    openedBoxes.push(box)
    me.did(COUNT.chests)
    // The length already includes this box: the first gives 5 + 2 = 7 coins, the third 11.
    me.give(found(openedBoxes.length), SHOW.float)
    return { openedBoxes }
  },
  HOARD_REWARD_RESET(me) {
    if (hoard(me).openedBoxes.length < tab.boxes) refuse('early')
    hoard(me).openedBoxes = []
  },
  HOARD_REWARD_RECEIVE_TASK_REWARD(me, taskId) {
    const { receivedTasks } = hoard(me)
    const { num, reward } = tab.tasks[taskId] ?? refuse('unknown')
    if (receivedTasks.includes(taskId)) refuse('taken')
    if ((doneOf.ever(me)[COUNTED[taskId]!] ?? 0) < num) refuse('early')
    receivedTasks.push(taskId)
    me.give(reward, SHOW.window)
    return { taskId }
  },
  HOARD_REWARD_RECEIVE_DAILY_REWARD(me, giftId) {
    // An unknown id yields undefined, which is not 0 and is refused as well.
    if (tab.gifts[giftId]?.chargeId !== 0) refuse('unknown')
    giveGift(me, giftId)
    return { giftId }
  },
  HOARD_REWARD_BUY_GOODS(me, goodsId) {
    const { times, conversion, reward } = tab.goods[goodsId] ?? refuse('unknown')
    countUp(hoard(me).goods, goodsId, times)
    me.take(conversion)
    me.give(reward, SHOW.window)
    return { goodsId }
  },
})
