/*
 * Runs a seven-day event whose tasks and packs open day by day and bring points towards score
 * prizes. CELEBRATION_INFO notes the day of the visit, which is what fulfils the login tasks;
 * other goals are measured by the shared progress counters. Requests for a task or pack pass
 * through taskOf, which checks the run, the day and the id before anything is paid. What was
 * earned but not claimed is worked out again at the end and mailed.
 */
import { PC } from '#state/function-ids'
import { clock } from '../../server/clock'
import { answers, claim, countUp, type Me, pairs, refuse } from '../../server/play'
import { celebration, celebrationTask } from '../../tables/events/celebration'
import { SHOW } from '../../tables/factors'
import { reward } from '../../tables/itemNew'
import { JADE } from '../../tables/things'
import { progressAtEnd, progressDuring } from '../main/goals'
import { leadOnce } from '../main/guides'
import { duringEvent, eventOf, isRunning, mailLeft } from './activity-control'

const FUNC = PC.CELEBRATION
const PACK = 0
const THAT_DAY = 1381
const OPEN = 0
const READY = 1
const CLAIMED = 2
const begin = () => ({
  score: 0,
  /** On which of its days the player came. */
  came: [] as number[],
  claimed: [] as number[],
  bought: {} as Record<number, number>,
  points: [] as number[],
})
const mine = duringEvent(FUNC)('celebration', begin)
const progress = progressDuring(FUNC)
type Mission = Parameters<typeof progress>[1]
mailLeft<ReturnType<typeof begin>>(FUNC, 'celebration', ({ score, came, claimed, points }, row, of) => {
  const reached = progressAtEnd(FUNC, of)
  const { subDay, pointReward } = celebration[row]!
  const tasks = Object.entries(subDay).flatMap(([day, { contain }]) => {
    const isDone = (id: number) => {
      const { taskType, num } = celebrationTask[id]!
      // Packs are bought, not earned, so they are left out of the letter, as are tasks already
      // claimed.
      if (taskType === PACK || claimed.includes(id)) return false
      return taskType === THAT_DAY ? came.includes(Number(day)) : reached(celebrationTask[id] as Mission) >= num
    }
    return contain.filter(isDone).map((id) => celebrationTask[id]!)
  })
  // Points of the tasks being mailed count towards the prizes too: with a score of 3 and two
  // unclaimed tasks of 1 point, the sum is 5 and an undrawn prize at 5 goes into the same letter.
  const sum = tasks.reduce((all, { point }) => all + point, score)
  const prizes = pointReward.filter(({ point }) => point <= sum && !points.includes(point))
  return [...tasks.flatMap((task) => task.reward), ...prizes.map(({ id, num }) => ({ id, num }))]
})
const tab = () => celebration[eventOf(FUNC).mainId]!
/**
 * The day is counted back from the end: with 6.5 days left it is 7 - 7 + 1 = 1, and with half a
 * day left 7 - 1 + 1 = 7.
 */
const LENGTH = 7
/** Of the event's seven days. */
const today = () => LENGTH - Math.ceil((eventOf(FUNC).endTime - clock.second()) / 86_400) + 1

const madeOf = (me: Me, id: number, day: number) => {
  const task = celebrationTask[id]!
  if (task.taskType === PACK) return mine(me).bought[id] ?? 0
  return task.taskType === THAT_DAY ? Number(mine(me).came.includes(day)) : progress(me, task as Mission)
}
const stateOf = (me: Me, id: number, day: number) => {
  const { taskType, num } = celebrationTask[id]!
  if (taskType === PACK) return OPEN
  return mine(me).claimed.includes(id) ? CLAIMED : madeOf(me, id, day) >= num ? READY : OPEN
}
/** A task of a day that has come. */
const taskOf = (activity: number, day: number, id: number) => {
  if (activity !== eventOf(FUNC).mainId) refuse('over')
  // The id must belong to the day named, or a task of a later day could be reached under the
  // number of an earlier one.
  if (!tab().subDay[day]?.contain.includes(id)) refuse('unknown')
  if (day > today()) refuse('early')
  return celebrationTask[id]!
}

leadOnce(FUNC, (me) => isRunning(FUNC) && mine(me).came.length > 0 && !mine(me).claimed.length)

export default answers(PC.CELEBRATION, {
  CELEBRATION_INFO(me) {
    const { came, score, points } = mine(me)
    // Must come before the states are built below, so that today's login task is already READY in
    // this answer. Later days are left out of subData, but taskInfo covers them as well.
    if (!came.includes(today())) came.push(today())
    const days = Object.entries(tab().subDay).map(([day, { contain }]) => ({ day: Number(day), contain }))
    return {
      subData: days
        .filter(({ day }) => day <= today())
        .map(({ day, contain }) => ({ subId: day, subIdInfo: contain.map((id) => ({ key: id, value: stateOf(me, id, day) })) })),
      taskInfo: pairs(Object.fromEntries(days.flatMap(({ day, contain }) => contain.map((id) => [id, madeOf(me, id, day)])))),
      score,
      accScoreInfo: points,
    }
  },
  CELEBRATION_DRAW_REWARD(me, activity, subDayId, taskId) {
    const { taskType, point, reward: award } = taskOf(activity, subDayId, taskId)
    // A pack has no READY state; its reward goes through CELEBRATION_BUY_GIFT, which counts and
    // charges it.
    if (taskType === PACK) refuse('unknown')
    const state = stateOf(me, taskId, subDayId)
    if (state !== READY) refuse(state === CLAIMED ? 'taken' : 'early')
    mine(me).claimed.push(taskId)
    mine(me).score += point
    me.give(award, SHOW.window)
    return { subDayId, taskId, score: mine(me).score }
  },
  CELEBRATION_BUY_GIFT(me, activity, day, taskId) {
    const {
      point,
      reward: award,
      buyInfo: [price = 0, times] = [],
    } = taskOf(activity, day, taskId) as ReturnType<typeof taskOf> & { buyInfo?: number[] }
    // Ordinary tasks have no buyInfo, so times is undefined and they cannot be bought here.
    if (!times) refuse('unknown')
    countUp(mine(me).bought, taskId, times)
    if (price) me.take([{ id: JADE, num: price }])
    mine(me).score += point
    me.give(award, SHOW.window)
    return { taskId, score: mine(me).score }
  },
  CELEBRATION_DRAW_SCORE(me, activity, point) {
    if (activity !== eventOf(FUNC).mainId) refuse('over')
    const { id, num } = tab().pointReward.find((one) => one.point === point) ?? refuse('unknown')
    // The score is a threshold and is not spent, so one score can open several prizes, each drawn
    // once.
    if (mine(me).score < point) refuse('early')
    claim(mine(me).points, point)
    me.give([reward(id, num)], SHOW.window)
    return { score: point }
  },
})
