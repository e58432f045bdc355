/*
 * Opens the level-up window on sample data, with the real tables and a fake server.
 */
import '#main/tasks/tasks.store'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { activityControl } from '#realm/tables/activityControl'
import { everyoneUp, everyoneUpBox } from '#realm/tables/events/everyoneUp'
import { taskTypeNew } from '#realm/tables/events/taskTypeNew'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB, PC } from '#state'
import './everyone-up.module'
import * as views from './everyone-up.views'

/**
 * The last run in the table that belongs to this event.
 */
const run = Object.values(activityControl).findLast(({ funcId }) => funcId === PC.EVERYONE_UP)
mvc.reg(...Object.values(views))
sampleRows({ activityControl, everyoneUp, everyoneUpBox, itemNew, taskTypeNew })
/**
 * In each group the first task is far past its target, the second is claimed and the others have
 * just begun, so the different states show side by side.
 */
const tasks = Object.values(everyoneUp).map(({ id: type, TaskId }) => ({
  type,
  tasks: Object.keys(TaskId).map((id, i) => ({ id: Number(id), progress: i ? 1 : 99_999, state: Number(i === 1) })),
}))
export const EveryoneUp = () => {
  const info = { tasks, star: 28, boxs: [1] }
  // Every request gets the same state, so a claim changes nothing here.
  server.answer = () => info
  Object.assign(DB.ins.everyOneUpDB, { id: 1, info })
  DB.ins.activityNewDB.actInfo.set(PC.EVERYONE_UP, run!.id)
  mvc.open('EveryOneUpView')
  return mvc.getView('EveryOneUpView')!.container!
}
