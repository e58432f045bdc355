import { StringUtils } from '#base'
import { ModuleMgr } from '#mvc'
import { anyToTake, goal, inOrder, runningEvent } from '#play'
import { DB, defineTable, type Item, PC } from '#state'

/** Tasks of an event's run. `sce` tells them, with "{0}" for how much is to be done. */
export const { getLimitTask, getLimitTaskTaskId } = defineTable<{
  taskId: Record<number, { need: { num: number }[]; sce: string; award: Item[]; jumpId: number }>
}>()('limitTask', 'taskId')

const READY = 1
const CLAIMED = 2
/** The young king's tasks. */
export const getTasks = () => {
  const run = runningEvent(PC.YOUNGKING)?.mainId ?? 0
  const rows = [...DB.ins.activityNewDB.youngKing]
    .sort((a, b) => a.id - b.id)
    .flatMap(({ id, state, progress }) => {
      const task = getLimitTaskTaskId(run, id)
      if (!task) return []
      const target = task.need[0]?.num ?? 0
      const claim = () => ModuleMgr.activityNewModule.getYoungKingReward(id)
      const row = goal({ items: task.award, value: state, target: READY, claimed: state === CLAIMED, claim, way: task.jumpId })
      return [{ title: StringUtils.formate(task.sce, '', target), value: Math.min(progress, target), target, ...row }]
    })
  return inOrder(rows)
}
export const checkYoungKingPoint = () => anyToTake(getTasks())
