import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, request } from '#net/messages'
import { keepFresh, oneByOne } from '#play'
import { DB } from '#state'
import '#features/heroes/roster/role.module'
import './trial.messages'
import './trial.store'

declare module '#names' {
  interface Notices {
    /** A hero has come on loan, or has left again. */
    FIGHTERACT_TYRINFO_UPDATE: []
  }
  interface Modules {
    fighterTrialModule: FighterTrialModule
  }
  interface Views {
    /** A hero of the tables who can be tried. */
    FighterTrialView: number
  }
}
mvc.later(() => import('./trial.views'), 'FighterTrialView')

export class FighterTrialModule extends Module {
  override takeServer = keepFresh({ ask: () => DB.ins.fighterTrialDB.updateTrialTime(), due: () => DB.ins.fighterTrialDB.getNextTime() })
  private readonly step = oneByOne()
  tryFighter = (tid: number) => this.step(request(MsgFun.fighter_FighterTry, tid), () => mvc.send('FIGHTERACT_TYRINFO_UPDATE'))
  /** Who was lent leaves the roster. */
  removeTryFighter(tid: number) {
    const lent = DB.ins.roleDB.getFighterListByTid(tid).filter(({ vo }) => vo.failureTime > 0)
    ModuleMgr.roleModule.remove(lent.map(({ vo }) => vo.pid))
    mvc.send('FIGHTERACT_TYRINFO_UPDATE')
  }
}
ModuleMgr.fighterTrialModule = new FighterTrialModule()
