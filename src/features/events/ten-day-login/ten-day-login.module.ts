import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, spots } from '#play'
import { DB, PC } from '#state'
import './ten-day-login.messages'
import { FREE, PAID, type TendayDB } from './ten-day-login.store'

declare module '#names' {
  interface Notices {
    TENDAY_INFO_UPDATE: []
  }
  interface Modules {
    tendayModule: TendayModule
  }
  interface Stores {
    tendayDB: TendayDB
  }
  interface Views {
    TendayMainView: number | undefined
  }
}
mvc.later(() => import('./ten-day-login.views'), PC.TEN_DAY, 'TendayMainView')

const db = DB.ins.tendayDB
spots.add('icon/146', {
  func: PC.TEN_DAY,
  shown: () => !!db.info && !db.isOver(),
  red: () => db.checkRed(FREE) || (DB.ins.showActivity() && db.checkRed(PAID)),
  open: () => mvc.open('TendayMainView'),
})

export class TendayModule extends Module {
  override takeServer = keepFresh({ func: PC.TEN_DAY, ask: () => this.getInfo(), on: ['RECHARGE'] })
  override init() {
    Net.cmds.on(MsgConst.S_ACTIBITY_LOGIN_INFO, db.setInfo, db)
  }
  getInfo = () => MsgFun.activityLogin_activityLoginInfo()
  getReward = (line: number, day: number) => MsgFun.activityLogin_activityLoginReward(line, day, this.getInfo)
}
ModuleMgr.tendayModule = new TendayModule()
