import { mvc } from '#mvc'
import { server } from '#net/fake'
import { activityControl } from '#realm/tables/activityControl'
import { celebration, celebrationTask } from '#realm/tables/events/celebration'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB, PC } from '#state'
import './seven-day-tasks.module'
import * as views from './seven-day-tasks.views'

mvc.reg(...Object.values(views))
sampleRows({ activityControl, celebration, celebrationTask, itemNew })
const run = Object.values(activityControl).find(({ funcId, openTime }) => funcId === PC.CELEBRATION && openTime === '99')
const state = (task: number) => [0, 1, 2, 0, 0][task % 100]!
const info = {
  subData: [1, 2, 3, 4].map((subId) => ({
    subId,
    subIdInfo: celebration[1]!.subDay[subId]!.contain.map((key) => ({ key, value: state(key) })),
  })),
  taskInfo: Object.values(celebrationTask).map(({ taskId: key, num }) => ({ key, value: Math.min(num, 1) })),
  score: 12,
  accScoreInfo: [4],
}
server.answer = () => info
const show = (id: number) => () => {
  Object.assign(DB.ins.celebrationDB, { id, info, curSubId: 0 })
  DB.ins.activityNewDB.actInfo.set(PC.CELEBRATION, run?.id ?? 0)
  mvc.open('SevenDayTaskMainView')
  return mvc.getView('SevenDayTaskMainView')!.container!
}
export const SevenDayTasks = show(1)
export const SevenDayTasksAgain = show(2)
