import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal, inOrder } from '#play'
import { DB, defineTable, type Item } from '#state'

/** The server's days on which it runs, and its tasks then. */
export const { starUpRows, getStarUpSubId } = defineTable<{
  id: number
  limit: { min: number; max: number }[]
  subId: Record<number, { desc: string; need: { num: number }[]; award: Item[] }>
}>()('starUp', 'subId')

/** Gifts for whoever raises the stars of his heroes. */
export class StarUpGiftDB {
  taskList: Reply<'STAR_UP_GET_INFO'>['taskList'] = []

  /** The days that run now, and the row of their tasks. */
  get run() {
    const today = DB.ins.serverTimeDB.getNowDayTime()
    const runs = starUpRows().flatMap(({ id, limit }) => limit.map((days) => ({ id, ...days })))
    return runs.find(({ min, max }) => min <= today && today <= max)
  }
  /** The server second at which its last day is over. */
  get end() {
    return this.run ? DB.ins.serverTimeDB.getOpenServerTimeEnd(this.run.max - 1) : 0
  }
  updateTaskList(taskList: typeof this.taskList) {
    this.taskList = taskList
    mvc.send('STARUP_GIFT_LIST_UPDATE')
  }
  updateTaskData({ id, progress }: Reply<'STAR_UP_TASK_PROGRESS_NOTIFY'>) {
    this.updateTaskList(this.taskList.map((task) => (task.id === id ? { ...task, progress } : task)))
  }
  getTaskConf = (task: number) => getStarUpSubId(this.run?.id ?? 0, task)
  getTasks = () => {
    const rows = [...this.taskList]
      .sort((a, b) => a.id - b.id)
      .flatMap(({ id, state, progress }) => {
        const task = this.getTaskConf(id)
        if (!task) return []
        const target = task.need[0]?.num ?? 0
        const claimed = state > 0
        const claim = () => ModuleMgr.starUpGiftModule.sendGetReward(id)
        const lead = () => ModuleMgr.starUpGiftModule.lead()
        const value = claimed ? target : Math.min(progress, target)
        return [{ title: task.desc, value, target, ...goal({ items: task.award, value, target, claimed, claim, lead }) }]
      })
    return inOrder(rows)
  }
  showRedPoint = () => anyToTake(this.getTasks())
}
