import { ModuleMgr } from '#mvc'
import { anyToTake, goal, type Row } from '#play'
import { DB, defineTable, getFunctionOpen, type Item } from '#state'

interface ManualRow {
  /** The page on which it stands. */
  type: number
  functionOpen: number
  /** Its number in claims and replies. */
  functionType: number
  des: string
  jumpId: number
  openReward: Item[]
  taskReward: Item[]
  /** The target is `param`, or where that is missing `demand`. */
  taskId: Record<number, { name: string; param?: number; demand?: number }>
}
const { functionManualRows } = defineTable<ManualRow>()('functionManual')

export interface Entry {
  id: number
  name: string
  des: string
  /** For opening the function, and for its tasks. */
  open: Row
  tasks: Row & { name: string; value: number; target: number }
}
/** The functions of the game: one reward for each that opens, one for trying it out. */
export class NotebookDB {
  /** The rewards claimed; nothing until the server has told. */
  manualOpenReward?: number[]
  manualTaskReward: number[] = []
  readonly manualTask = new Map<number, number>()
  get manualCfgs() {
    return functionManualRows()
  }

  /** How far the first task is that isn't done, else the last one. */
  private taskOf({ taskId }: ManualRow) {
    const all = Object.entries(taskId).map(([key, { name, param, demand = 0 }]) => {
      const [value, target] = [this.manualTask.get(Number(key)) ?? 0, param || demand]
      return { name, value, target, isDone: value > 0 && value >= target }
    })
    return all.find(({ isDone }) => !isDone) ?? all.at(-1) ?? { name: '', value: 1, target: 1, isDone: true }
  }

  getList = (type: number): Entry[] => {
    const rows = this.manualOpenReward ? this.manualCfgs.filter((row) => row.type === type) : []
    const { getOpenReward, getTaskReward } = ModuleMgr.notebookModule
    return rows.map((row) => {
      const { functionOpen, functionType: id, des, openReward, taskReward, jumpId } = row
      const isOpen = DB.ins.isOpenFunc(functionOpen)
      const { name, value, target, isDone } = this.taskOf(row)
      const open = goal({
        items: openReward,
        value: Number(isOpen),
        target: 1,
        claimed: !!this.manualOpenReward?.includes(id),
        claim: () => getOpenReward(id),
        labels: { shut: '未开启' },
        tips: { shut: '功能尚未开启' },
      })
      const tasks = goal({
        items: taskReward,
        value: Number(isOpen && isDone),
        target: 1,
        claimed: this.manualTaskReward.includes(id),
        claim: () => getTaskReward(id),
        ...(isOpen ? { way: jumpId } : { labels: { shut: '未开启' }, tips: { shut: '功能尚未开启' } }),
      })
      return { id, name: getFunctionOpen(functionOpen)?.name ?? '', des, open, tasks: { ...tasks, name, value, target } }
    })
  }
  /** Whether a page holds something to claim; 0: any page. */
  checkRed = (type = 0) => {
    const types = type ? [type] : [...new Set(this.manualCfgs.map((row) => row.type))]
    return types.some((one) => anyToTake(this.getList(one).flatMap(({ open, tasks }) => [open, tasks])))
  }
}
