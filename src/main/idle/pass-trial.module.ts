/*
 * Brings the stage trial into the game: registers its store, its windows, its red dot and its kind
 * of fight, and fetches the trial on offer from the server. The views read the store, which only
 * the answer to `sendMainInfo` fills.
 */
import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { keepFresh, spots } from '#play'
import { DB } from '#state'
import '#main/tasks/tasks.module'
import { MainPassTrialDB } from './pass-trial.store'
import './idle.messages'

declare module '#names' {
  interface Notices {
    MAIN_PASS_TRIAL_INFO: []
  }
  interface Modules {
    mainPassTrialModule: MainPassTrialModule
  }
  interface Stores {
    mainPassTrialDB: MainPassTrialDB
  }
  interface Views {
    MainPassTrialView: undefined
  }
}
const db = new MainPassTrialDB()
DB.ins.mainPassTrialDB = db
mvc.later(() => import('./pass-trial.views'), 'MainPassTrialView')
// `checkRedpoint` can be handed over bare, since as an arrow function it keeps its store.
spots.add('menu/pass-trial', { page: async () => (await import('./pass-trial.views')).MainPassTrialBox, red: db.checkRedpoint })

export class MainPassTrialModule extends Module {
  override takeServer = keepFresh({ ask: () => this.sendMainInfo(), fights: [BattleType.LEVEL_TEST] })
  sendMainInfo = () =>
    MsgFun.income_LevelTestInfo(({ id, bonus }) => {
      // The store is filled before the notice goes out, so listeners already find the new trial
      // and bonus.
      Object.assign(db, { fubenId: id, bonus })
      mvc.send('MAIN_PASS_TRIAL_INFO')
    })
}
fights.add(BattleType.LEVEL_TEST, { title: '关卡试炼', isClosed: true, skip: () => true })
ModuleMgr.mainPassTrialModule = new MainPassTrialModule()
