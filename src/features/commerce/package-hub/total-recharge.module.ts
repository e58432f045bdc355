import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr } from '#mvc'
import { MsgFun } from '#net/messages'
import { isSold, keepEvent } from '#play'
import { DB, PC } from '#state'
import './package-hub.messages'
import type { TotalRechargeDB } from './total-recharge.store'
import './total-recharge.store'

declare module '#names' {
  interface Notices {
    LIMIT_TOTALRECHARGE_INFO: []
  }
  interface Modules {
    totalRechargeModule: TotalRechargeModule
  }
  interface Stores {
    totalRechargeDB: TotalRechargeDB
  }
}
const db = DB.ins.totalRechargeDB

export class TotalRechargeModule extends Module {
  override takeServer = keepEvent(PC.LIMIT_TOTAL_RECHARGE, db, {
    at: {
      'packages/2': {
        shown: isSold,
        red: db.checkLimitLevelRedPoint,
        page: async () => (await import('./total-recharge.page')).CommonActivityView1,
      },
    },
    ask: () => this.requestLimitRechargeInfo(),
  })
  requestLimitRechargeInfo = (run = db.id) => MsgFun.limitRecharge_LimitRechargeInfo(run, (info) => db.setInfo(info))
  requestLimitRechargeReward = (amount: number, run = db.id) =>
    MsgFun.limitRecharge_LimitRechargeReward(run, amount, ({ value }) => db.setClaimed(value))
}
ModuleMgr.totalRechargeModule = new TotalRechargeModule()
