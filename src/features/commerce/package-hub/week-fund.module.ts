import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { isSold, keepEvent } from '#play'
import { DB, PC } from '#state'
import './week-fund.messages'
import { WeekFundDB } from './week-fund.store'

declare module '#names' {
  interface Notices {
    UPDATE_WEEK_FUND_REWARD: []
  }
  interface Modules {
    weekFundModule: WeekFundModule
  }
  interface Stores {
    weekFundDB: WeekFundDB
  }
  interface Views {
    WeekFundPreview: undefined
  }
}
mvc.later(() => import('./week-fund.views'), 'WeekFundPreview')
const db = new WeekFundDB()
DB.ins.weekFundDB = db

export class WeekFundModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_WEEK_FUND_INFO, this.take)
  }
  private take = (info: Reply<'WEEK_FUND_INFO'>) => {
    db.info = info
    mvc.send('UPDATE_WEEK_FUND_REWARD')
  }
  override takeServer = keepEvent(PC.WEEK_FUND, db, {
    at: {
      'packages/4': {
        shown: isSold,
        red: db.checkWeekFundRed,
        page: async () => (await import('./week-fund.page')).WeekFundPage,
      },
    },
    ask: () => MsgFun.weekFund_WeekFundInfo(),
    views: ['WeekFundPreview'],
  })
  getWeekFundReward = () => MsgFun.weekFund_WeekFundReward(this.take)
}
ModuleMgr.weekFundModule = new WeekFundModule()
