import { DB } from '#state/db'
import { activityControlRows, getActivityControl } from '#state/events.tables'
import { type Fresh, keepFresh } from './fresh'
import { type Spot, spots } from './spots'

/** The row of the calendar by which a function's event runs now. */
export const runningEvent = (func: number) => getActivityControl(DB.ins.activityConfigDB?.getSerialId(func) ?? 0)
/** Whether a function belongs to an event that doesn't run now: its screens would be empty. */
export const isResting = (func: number) =>
  !DB.ins.activityConfigDB?.getSerialId(func) && activityControlRows().some(({ funcId }) => funcId === func)

interface Run extends Omit<Fresh, 'func' | 'owner' | 'drop' | 'over'> {
  ask: () => void
  /** Its entrances and pages, by their places. They show while it runs and its state is there. */
  at: Record<string, Omit<Spot, 'func'>>
}
/** What an event's store has: the row of its own table, and what the server has told. `drop`: forgets whatever else it holds. */
interface State {
  id?: number
  info?: unknown
  drop?: () => void
}
/** `keepFresh` for an event that comes and goes. Payments always count: what has been paid for must not be offered on. */
export const keepEvent = (func: number, db: State, { at, ask, on = [], ...more }: Run) => {
  // An answer may come after the end, so the state alone doesn't show it.
  const owner = () => {
    const row = runningEvent(func)
    // A server may list it the evening before.
    const isAhead = !!row && DB.ins.activityNewDB.getOpenTime(row.openType, row.openTime) > DB.ins.serverTimeDB.nowServerSecond
    return isAhead ? undefined : DB.ins.activityConfigDB.getSerialId(func)
  }
  const isHere = () => !!owner() && !!db.info
  for (const [place, { shown, ...spot }] of Object.entries(at))
    spots.add(place, { func, shown: () => isHere() && (shown?.() ?? true), ...spot })
  return keepFresh({
    ...more,
    func,
    owner,
    over: '活动已结束',
    on: ['RECHARGE', ...on],
    ask() {
      db.id = runningEvent(func)?.mainId ?? 0
      ask()
    },
    drop() {
      db.info = undefined
      db.drop?.()
    },
  })
}
