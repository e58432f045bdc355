import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { keepFresh, spots } from '#play'
import { DB } from '#state'
import './weekend-reward.messages'
import type { WeekendRewardDB } from './weekend-reward.store'
import './weekend-reward.store'

declare module '#names' {
  interface Notices {
    WEEKEND_REWARD_INFO: []
  }
  interface Modules {
    weekendRewardModule: WeekendRewardModule
  }
  interface Stores {
    weekendRewardDB: WeekendRewardDB
  }
}
const FUNC = 830
/** Its page in the welfare hall. */
const PAGE = 9
const db = DB.ins.weekendRewardDB
const spot = { func: FUNC, shown: () => !!db.msg && db.isOpen(), red: db.checkRed }
spots.add('icon/830', { ...spot, open: () => ModuleMgr.weekendRewardModule.openView() })
spots.add(`welfare/${PAGE}`, { ...spot, page: async () => (await import('./weekend-reward.page')).WeekendRewardView })

export class WeekendRewardModule extends Module {
  override takeServer = keepFresh({ func: FUNC, owner: db.isOpen, ask: () => this.requestInfo(), drop: () => db.setInfo() })
  openView = () => mvc.open('FuliMainView', PAGE)
  requestInfo = () => MsgFun.weekendAward_WeekendInfo((msg) => db.setInfo(msg))
  requestReward = (gift: number) => MsgFun.weekendAward_WeekendReward(gift, (reply) => db.responseReward(reply))
}
ModuleMgr.weekendRewardModule = new WeekendRewardModule()
