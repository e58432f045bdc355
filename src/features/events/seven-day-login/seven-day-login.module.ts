import '#features/events/ten-day-login/ten-day-login.module'
import '#features/social/settings/settings.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { keepFresh, spots } from '#play'
import { DB, PC } from '#state'
import './seven-day-login.messages'
import { type ActivityLoginZeroDB, FREE, PAID } from './seven-day-login.store'

declare module '#names' {
  interface Notices {
    ACTIVITY_LOGIN_ZERO_INFO: []
  }
  interface Modules {
    activityLoginZeroModule: ActivityLoginZeroModule
  }
  interface Stores {
    activityLoginZeroDB: ActivityLoginZeroDB
  }
  interface Views {
    ActivityLoginZeroView: number | undefined
  }
}
mvc.later(() => import('./seven-day-login.views'), PC.ACTIVITY_LOGIN_ZERO_ID, 'ActivityLoginZeroView')

const db = DB.ins.activityLoginZeroDB
spots.add('icon/290', {
  func: PC.ACTIVITY_LOGIN_ZERO_ID,
  shown: db.isShown,
  red: () => db.checkRed(FREE) || (DB.ins.showActivity() && db.checkRed(PAID)),
  open: () => mvc.open('ActivityLoginZeroView'),
})

export class ActivityLoginZeroModule extends Module {
  override takeServer = keepFresh({
    func: PC.ACTIVITY_LOGIN_ZERO_ID,
    owner: () => DB.ins.tendayDB.checkAllReceived(), // it follows on the gift of the first days
    ask: () => this.requestZeroInfo(),
    on: ['RECHARGE'],
  })
  /** Asks, once it has begun. */
  readyRequestZeroInfo = () => this.takeServer()
  requestZeroInfo = () => MsgFun.activityLogin_activityLoginZeroInfo((info) => db.responseZeroInfo(info))
  requestZeroReward = (day: number) => MsgFun.activityLogin_activityLoginZeroReward(day, (reply) => db.responseZeroReward(reply))
}
ModuleMgr.activityLoginZeroModule = new ActivityLoginZeroModule()
