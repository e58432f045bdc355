import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { keepFresh } from '#play'
import { DB, PC } from '#state'
import './campaign-stage.messages'
import { BattleStormDB } from './campaign-stage.store'

declare module '#names' {
  interface Notices {
    UPDATE_BATTLESTORM_INFO: []
    UPDATE_BATTLESTORM_RANK: []
  }
  interface Modules {
    battleStormModule: BattleStormModule
  }
  interface Stores {
    battleStormDB: BattleStormDB
  }
  interface Views {
    BattleStormMainView: undefined
    BattleStormChapterView: undefined
    BattleStormRankWin: undefined
  }
}
mvc.later(() => import('./campaign-stage.views'), PC.BATTLE_STORM, 'BattleStormMainView', 'BattleStormChapterView', 'BattleStormRankWin')

const db = new BattleStormDB()
DB.ins.battleStormDB = db

export class BattleStormModule extends Module {
  override takeServer = keepFresh({ func: PC.BATTLE_STORM, ask: () => this.reqZyfyGetInfo() })
  reqZyfyGetInfo = () =>
    MsgFun.zyfy_ZyfyGetInfo((info) => {
      db.mainMsgInfo = info
      mvc.send('UPDATE_BATTLESTORM_INFO')
    })
  reqZyfyGetRankList = () =>
    MsgFun.zyfy_ZyfyGetRankList((info) => {
      db.rankMsgInfo = info
      mvc.send('UPDATE_BATTLESTORM_RANK')
    })
  reqZyfyReset = () =>
    MsgFun.zyfy_ZyfyReset(() => {
      this.reqZyfyGetInfo()
      this.reqZyfyGetRankList()
    })
}
ModuleMgr.battleStormModule = new BattleStormModule()
