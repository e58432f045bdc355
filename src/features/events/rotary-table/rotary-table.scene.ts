/*
 * Opens the wheel screen on sample tables, with a fake server that gives the same score and won
 * ids to whatever is asked.
 */
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { activityControl } from '#realm/tables/activityControl'
import { activeRoll } from '#realm/tables/events/activeRoll'
import { factors } from '#realm/tables/factors'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB, PC } from '#state'
import './rotary-table.module'
import * as views from './rotary-table.views'

/**
 * Of several rows with this funcId the last one counts.
 */
const run = Object.values(activityControl).findLast(({ funcId }) => funcId === PC.ACTIVE_ROLL)
mvc.reg(...Object.values(views))
sampleRows({ activityControl, activeRoll, factors, itemNew })
const show = (rewardSubId: number[]) => () => {
  server.answer = () => ({ score: 99_999, rewardSubId })
  // The store is filled before the view opens, since the view draws nothing without info.
  Object.assign(DB.ins.actRollDB, { id: 1, info: server.answer('', []) })
  DB.ins.activityNewDB.actInfo.set(PC.ACTIVE_ROLL, run!.id)
  mvc.open('ActiveRollView')
  return mvc.getView('ActiveRollView')!.container!
}
export const RotaryTable = show([3, 7, 12])
