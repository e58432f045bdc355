/*
 * Lists the tasks of the event that is running, with each player's progress, and pays each of them
 * once. Progress and claims are both tied to the run, and a task's state is worked out anew from
 * them at each request.
 */
import { PC } from '#state/function-ids'
import { answers, claim, keepTold, type Me, refuse } from '../../server/play'
import { kingTasks } from '../../tables/commerce/limitTask'
import { SHOW } from '../../tables/factors'
import { duringEvent, eventOf, isRunning } from '../events/activity-control'
import { progressDuring } from '../main/goals'

const OPEN = 0
const READY = 1
const CLAIMED = 2
const progress = progressDuring(PC.YOUNGKING)
const claimed = duringEvent(PC.YOUNGKING)('youngKing', () => [] as number[])
/**
 * Outside the event the list is empty instead of `eventOf` refusing, so the info can still be
 * answered and a claim fails as unknown.
 */
const running = () => (isRunning(PC.YOUNGKING) ? kingTasks[eventOf(PC.YOUNGKING).mainId as keyof typeof kingTasks] : [])
const tasks = (me: Me) =>
  running().map((task, i) => {
    // An id is the task's place in the table, counted from 1, so reordering the rows would shift
    // what `claimed` refers to.
    const [id, done] = [i + 1, progress(me, task)]
    return { id, award: task.award, progress: done, state: claimed(me).includes(id) ? CLAIMED : done >= task.num ? READY : OPEN }
  })
const told = ({ award, ...task }: ReturnType<typeof tasks>[number]) => task

export default answers({
  LIMIT_TASK_GET_INFO: keepTold('LIMIT_TASK_GET_INFO', (me) => ({ list: tasks(me).map(told) })),
  LIMIT_TASK_REWARD(me, id) {
    const { award, state, ...task } = tasks(me).find((one) => one.id === id) ?? refuse('unknown')
    if (state === OPEN) refuse('early')
    claim(claimed(me), id)
    me.give(award, SHOW.window)
    return { ...task, state: CLAIMED }
  },
})
