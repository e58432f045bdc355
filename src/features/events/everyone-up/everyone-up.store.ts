/*
 * Keeps the server's latest state of the event and turns it, with the tables, into rows that the
 * view can draw. Tasks and chests both pass through `goal`, which gives them their state and their
 * tap. Nothing is changed locally on a claim: it goes through the module, and the next `setInfo`
 * brings the result.
 */
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal, inOrder } from '#play'
import { DB, rowsOf } from '#state'
import { getEveryoneUp, getEveryoneUpBox, getEveryoneUpTaskId } from './everyone-up.tables'

/**
 * The server's `state` of a task whose prize has been taken.
 */
const CLAIMED = 1

/** Chains of tasks bring stars, and stars open chests. */
export class EveryOneUpDB {
  /** The event's row. */
  id = 0
  info?: Reply<'EVERY_ONE_UP_INFO'>

  /**
   * The old tasks are noted as text before they are replaced, so that only changed groups are
   * announced. On the first reply nothing is known and every group counts as changed. The new
   * state is stored before the notices go out, so listeners read it.
   */
  setInfo(info: Reply<'EVERY_ONE_UP_INFO'>) {
    const known = new Map(this.info?.tasks.map(({ type, tasks }) => [type, JSON.stringify(tasks)]))
    this.info = info
    mvc.send('EVERYONEUP_TASK')
    for (const { type, tasks } of info.tasks) if (known.get(type) !== JSON.stringify(tasks)) mvc.send('EVERYONEUP_STAR', type)
  }
  /** By group. */
  getTasks = () =>
    (this.info?.tasks ?? []).map(({ type, tasks }) => {
      // A task without a row in the table is left out.
      const rows = tasks.flatMap(({ id, progress, state }) => {
        const row = getEveryoneUpTaskId(type, id)
        if (!row) return []
        const { award: items, des, star } = row
        const { isDone, value, target, cfg } = DB.ins.taskDB.getTaskState(row.taskType, progress, row.num, row.need)
        const claim = () => ModuleMgr.everyOneUpModule.getEveryOneUpTaskReward(id)
        // 0 when the table names no place for the task; the row then gets no `lead`.
        const way = cfg?.system?.[0]?.system ?? 0
        const lead = () => {
          ModuleMgr.noticeModule.jumpView(way, 'EveryOneUpView')
          mvc.send('EVERYONEUP_JUMP')
        }
        // Whether the task is done is settled by `getTaskState`, so `goal` just gets 1 or 0
        // against a target of 1.
        const goals = goal({ items, value: Number(isDone), target: 1, claimed: state === CLAIMED, claim, lead: way ? lead : undefined })
        // Capped for display: progress 9 of 3 shows as 3/3.
        return { des, star, value: Math.min(value, target), target, ...goals }
      })
      return { name: getEveryoneUp(type)?.name ?? '', red: anyToTake(rows), rows: inOrder(rows) }
    })
  /**
   * Before the first reply there are 0 stars and no chest counts as opened.
   */
  getBoxes = () =>
    rowsOf(getEveryoneUpBox(this.id)?.box).map(({ id, need, boxIcon, award: items }) => ({
      need,
      boxIcon,
      ...goal({
        items,
        value: this.info?.star ?? 0,
        target: need,
        claimed: !!this.info?.boxs.includes(id),
        claim: () => ModuleMgr.everyOneUpModule.getEveryOneUpBox(id),
      }),
    }))
  everyOneUpRed = () => anyToTake(this.getBoxes()) || this.getTasks().some(({ red }) => red)
}
DB.ins.everyOneUpDB = new EveryOneUpDB()
