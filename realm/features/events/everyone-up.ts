/*
 * Runs an event of task chains in which a claimed task gives way to its follower and brings stars,
 * and stars open chests. The state holds the task now standing in each chain, and progress towards
 * it comes from the shared goal counters. When the event ends, the rest of each chain is checked
 * against the final progress, and what was met but not claimed is mailed.
 */
import { PC } from '#state/function-ids'
import { answers, claim, keepTold, type Me, refuse } from '../../server/play'
import { everyoneUp, everyoneUpBox, everyoneUpGoals } from '../../tables/events/everyoneUp'
import { SHOW } from '../../tables/factors'
import { progressAtEnd, progressDuring } from '../main/goals'
import { untaken } from '../social/mail'
import { duringEvent, eventOf, isRunning, mailLeft } from './activity-control'

const FUNC = PC.EVERYONE_UP
const tasksOf = (type: number) => Object.entries(everyoneUp[type]!.TaskId).map(([id, task]) => ({ id: Number(id), ...task }))
const types = Object.keys(everyoneUp).map(Number)
/** Of each chain, the task that stands at its place now. */
const begin = () => ({
  now: types.map((type) => {
    const all = tasksOf(type)
    // condition holds the id of the task that follows, so the tasks to which no other points are
    // the heads of the chains.
    return all.filter(({ id }) => !all.some(({ condition }) => condition === id)).map(({ id }) => id)
  }),
  done: [] as number[],
  star: 0,
  boxs: [] as number[],
})
const mine = duringEvent(FUNC)('everyoneUp', begin)
mailLeft<ReturnType<typeof begin>>(FUNC, 'everyoneUp', ({ now, done, star, boxs }, row, of) => {
  const reached = progressAtEnd(FUNC, of)
  const met = types.flatMap((type, i) =>
    now[i]!.flatMap((first) => {
      const chain = []
      // Follows the chain from the task standing now to its end, so later tasks that were met are
      // mailed too, although the player never got to claim them in turn.
      for (let id: number | undefined = first; id; id = everyoneUp[type]!.TaskId[id]!.condition) chain.push(id)
      const tasks = chain.filter((id) => !done.includes(id)).map((id) => ({ goal: everyoneUpGoals[id]!, ...everyoneUp[type]!.TaskId[id]! }))
      return tasks.filter((task) => reached(task) >= task.num)
    }),
  )
  // Stars of the mailed tasks are added first, so that chests they would have opened are mailed as
  // well.
  const stars = met.reduce((sum, task) => sum + task.star, star)
  return [...met.flatMap(({ award }) => award), ...untaken(everyoneUpBox[row]!.box, boxs, ({ need, award }) => need <= stars && award)]
})
const counted = progressDuring(FUNC)
const progress = (me: Me, id: number, num: number) => counted(me, { goal: everyoneUpGoals[id]!, num })
const info = (me: Me) => {
  if (!isRunning(FUNC)) return {}
  const { now, done, star, boxs } = mine(me)
  const tasks = types.map((type, i) => ({
    type,
    tasks: now[i]!.map((id) => ({ id, progress: progress(me, id, everyoneUp[type]!.TaskId[id]!.num), state: Number(done.includes(id)) })),
  }))
  return { tasks, star, boxs }
}

export default answers(PC.EVERYONE_UP, {
  EVERY_ONE_UP_INFO: keepTold('EVERY_ONE_UP_INFO', info),
  EVERY_ONE_UP_TASK_REWARD(me, id) {
    eventOf(FUNC)
    const state = mine(me)
    const at = state.now.findIndex((ids) => ids.includes(id))
    // An id that stands in no chain now gives at = -1 and so type 0, where no task is found; this
    // is how claims out of turn are refused.
    const task = everyoneUp[types[at] ?? 0]?.TaskId[id] ?? refuse('unknown')
    if (progress(me, id, task.num) < task.num) refuse('early')
    // The follower takes the place of the claimed task, as 102 does after 101. The last of a chain
    // has none, so it stays and is marked in done, which keeps it from being claimed twice.
    if (task.condition) state.now[at]!.splice(state.now[at]!.indexOf(id), 1, task.condition)
    else claim(state.done, id)
    state.star += task.star
    me.give(task.award, SHOW.window)
  },
  EVERY_ONE_UP_BOX(me, id) {
    const { need, award } = everyoneUpBox[eventOf(FUNC).mainId]!.box[id] ?? refuse('unknown')
    if (mine(me).star < need) refuse('early')
    claim(mine(me).boxs, id)
    me.give(award, SHOW.window)
  },
})
