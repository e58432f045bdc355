/*
 * Connects awakening with the rest of the game: its view, its entry among the ways to grow a hero,
 * the daily reset and the request. The view calls wake, and the reply comes back as a notice that
 * carries the pid.
 */
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, request } from '#net/messages'
import { type Hero, oneByOne, spots } from '#play'
import { DB, tip } from '#state'
import '#features/heroes/roster/cultivation.module'
import './wake.messages'
import { FUNC } from './wake.store'

declare module '#names' {
  interface Notices {
    /** A hero has taken another of his forms. */
    FIGHTER_WAKE_SUCC: [pid: number]
  }
  interface Modules {
    fighterWakeModule: FighterWakeModule
  }
  interface Views {
    FighterWakeView: Hero
  }
}
mvc.later(() => import('./wake.views'), 'FighterWakeView')
spots.add('hero/growth/wake', {
  func: FUNC,
  shown: (hero) => DB.ins.fighterWakeDB.isShowBtnWake(hero),
  open: (hero) => mvc.open('FighterWakeView', hero),
})
// From midnight on all are free again.
mvc.on('DAILY_RESET', () => {
  // The count is of those used, so 0 makes getResTime return the whole daily number.
  DB.ins.playerInfo.awakenFreeNum = 0
})

export class FighterWakeModule extends Module {
  private readonly step = oneByOne()
  /** The hero's new record comes before the answer. */
  wake = (pid: number, tid: number) =>
    this.step(request(MsgFun.fighter_FighterWake, pid, tid), ({ awakenFreeNum }) => {
      // Set before the notice goes out, so that whoever hears it finds the right number of free
      // awakenings.
      DB.ins.playerInfo.awakenFreeNum = awakenFreeNum
      tip('觉醒成功')
      mvc.send('FIGHTER_WAKE_SUCC', pid)
    })
}
ModuleMgr.fighterWakeModule = new FighterWakeModule()
