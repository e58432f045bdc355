/*
 * Serves the event held after servers are merged: a welcome gift, login days, tasks whose points
 * open targets, packs and a shop. The event's row chooses the part of each table that applies, and
 * one record per player holds what he has claimed. The score is not kept but summed from the
 * claimed tasks, so it cannot drift from them.
 */
import { PC } from '#state/function-ids'
import { clock } from '../../server/clock'
import { type Pack, packs } from '../../server/packs'
import { answers, claim, countUp, type Me, pairs, refuse } from '../../server/play'
import * as tables from '../../tables/events/mergeServer'
import { SHOW } from '../../tables/factors'
import { progressDuring } from '../main/goals'
import { duringEvent, eventOf } from './activity-control'

const FUNC = PC.MERGESERVER
const DAY = 86_400
const inEvent = duringEvent(FUNC)
const mine = inEvent('mergeServer', () => ({
  reward: 0,
  days: [] as number[],
  tasks: [] as number[],
  targets: [] as number[],
  bought: {} as Record<number, number>,
}))
const row = () => eventOf(FUNC).mainId
/** The packs of all rows, each under a number of its own. */
const ROW = 1000
/**
 * Flattens a table of rows into one list: pack 5 of row 2 becomes 2005. Pack ids must stay below
 * ROW, or two rows would share a number and the remainder sent to the client would be wrong.
 */
const packsOf = <R, P>(table: Record<string, R>, packsIn: (row: R) => Record<number, P>, packOf: (one: P) => Pack): Record<number, Pack> =>
  Object.fromEntries(
    Object.entries(table).flatMap(([row, of]) =>
      Object.entries(packsIn(of)).map(([id, one]) => [ROW * Number(row) + Number(id), packOf(one)] as const),
    ),
  )
const soldOnDays = packsOf(
  tables.mergeServerL,
  ({ day }) => day,
  ({ rewardC: reward, charge: chargeId }) => ({ reward, chargeId, times: 1 }),
)
const onOffer = packsOf(
  tables.mergeServerG,
  ({ gift }) => gift,
  ({ reward, charge: chargeId, limit: times }) => ({ reward, chargeId, times }),
)
const days = packs('mergeDays', soldOnDays, undefined, inEvent)
const gifts = packs('mergePacks', onOffer, undefined, inEvent)
/** As the client counts them. */
const taken = (of: typeof gifts, me: Me) => pairs(of.taken(me)).map(({ key, value }) => ({ key: key % ROW, value }))

/**
 * The event's row names a group of tasks, and that group holds the tasks themselves.
 */
const tasksNow = () => tables.mergeServerM[tables.mergeServer[row()]!.task]!.subId
const progress = progressDuring(FUNC)
/**
 * A claimed task that the current group does not hold adds 0. Taking a target does not lower the
 * score.
 */
const scoreOf = (me: Me) => mine(me).tasks.reduce((sum, id) => sum + (tasksNow()[id]?.point ?? 0), 0)
/**
 * With 7 days in all and two and a half left, 7 - 3 + 1 = day 5. A full run left gives day 1, the
 * last second day 7.
 */
const openDays = () => tables.DAYS - Math.ceil((eventOf(FUNC).endTime - clock.second()) / DAY) + 1

export default answers(PC.MERGESERVER, {
  MERGE_SERVER_GET_INFO(me) {
    const { reward, days: receivedDays, tasks, targets, bought } = mine(me)
    return {
      endTime: eventOf(FUNC).endTime,
      openDays: openDays(),
      rewardState: reward,
      score: scoreOf(me),
      receivedDays,
      receivedTasks: tasks,
      receivedScores: targets,
      shopData: pairs(bought),
      indulgenceData: taken(gifts, me),
      loginGifts: taken(days, me).map(({ key }) => key),
      taskData: Object.entries(tasksNow()).map(([id, task]) => ({ key: Number(id), value: progress(me, task) })),
    }
  },
  MERGE_SERVER_RECEIVE_MERGE_REWARD(me) {
    const { reward } = tables.mergeServer[row()]!
    // Has two states, 0 and 1, and is sent to the client as it stands.
    if (mine(me).reward) refuse('taken')
    mine(me).reward = 1
    me.give(reward, SHOW.window)
    return {}
  },
  MERGE_SERVER_RECEIVE_LOGIN_REWARD(me, day) {
    const { reward } = tables.mergeServerL[row()]!.day[day] ?? refuse('unknown')
    // Days gone by can still be claimed, whether or not he came on them; just those ahead are
    // refused.
    if (day > openDays()) refuse('early')
    claim(mine(me).days, day)
    me.give(reward, SHOW.window)
    return {}
  },
  MERGE_SERVER_RECEIVE_FREE_GIFT(me, gift) {
    // The client sends the short number, so the row is put back in front: gift 1 in row 2 is
    // looked up as 2001.
    gifts.take(me, ROW * row() + gift)
    return {}
  },
  MERGE_SERVER_RECEIVE_TARGET_REWARD(me, point) {
    const { reward } = tables.mergeServerT[row()]!.point[point] ?? refuse('unknown')
    // The point is both the target's key and the score it needs. An unknown key is refused first,
    // so 21 fails as unknown even with 45 points.
    if (scoreOf(me) < point) refuse('early')
    claim(mine(me).targets, point)
    me.give(reward, SHOW.window)
    return {}
  },
  MERGE_SERVER_RECEIVE_TASK_REWARD(me, taskId) {
    const task = tasksNow()[taskId] ?? refuse('unknown')
    if (progress(me, task) < task.num) refuse('early')
    // Comes before the push below, because the score is summed from this list and would otherwise
    // lack the new task's points.
    claim(mine(me).tasks, taskId)
    me.give(task.rewardS, SHOW.window)
    me.push('MERGE_SERVER_SCORE_CHANGED_NOTIFY', { score: scoreOf(me) })
    return { taskId }
  },
  MERGE_SERVER_SHOP_BUY(me, id, num) {
    const { limit, cost, reward } = tables.mergeServerS[row()]!.goodS[id] ?? refuse('unknown')
    // Adds num to what he has bought of this item; going past the limit or naming a negative count
    // is refused here, before any cost is taken.
    countUp(mine(me).bought, id, limit, num)
    me.take(cost, num)
    // Copies of the rewards are multiplied, so the table's own rows stay as they are: 3 bought of
    // a reward of 2 give 6.
    me.give(
      reward.map((one) => ({ ...one, num: one.num * num })),
      SHOW.window,
    )
    return {}
  },
})
