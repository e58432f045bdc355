/*
 * Fills the shared prize window with missed rewards: the daily module asks for them, and the daily
 * store supplies the lines and decides the note.
 */
import { ModuleMgr, MvcConst } from '#mvc'
import { DB, GD } from '#state'
import { prizeWin } from '#windows/prize-win'
import { MissedLine } from './missed.layout'

export class FindRewardView extends prizeWin(MissedLine, {
  title: '奖励找回',
  h: 620,
  note: () => (DB.ins.dailyDB.findRed ? '近三日未领的每日任务奖励' : '近三日的奖励均已找回'),
  coin: () => GD.Value_CCY,
  asks: () => ModuleMgr.dailyModule.askFindInfo(),
  lines: () => DB.ins.dailyDB.getMissed(),
}) {
  static NAME = 'FindRewardView'
  override layer = MvcConst.TIP_LAYER
}
