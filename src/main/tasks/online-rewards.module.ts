/*
 * Links the online-time rewards to the server, the store and the welfare hall. A server reply goes
 * into the store first, then a notice goes out, so listeners read the new state. The page itself
 * is imported on demand.
 */
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, request } from '#net/messages'
import { keepFresh, oneByOne, spots } from '#play'
import { DB } from '#state'
import { OnlineRewardDB } from './online-rewards.store'
import './online-rewards.messages'

declare module '#names' {
  interface Notices {
    ONLINE_REWARD_INFO: []
  }
  interface Modules {
    onlineRewardModule: OnlineRewardModule
  }
  interface Stores {
    onlineRewardDB: OnlineRewardDB
  }
}
const ONLINE = 820
const db = new OnlineRewardDB()
DB.ins.onlineRewardDB = db
const page = async () => (await import('./online-rewards.page')).OnlineRewardView
spots.add('welfare/11', { func: ONLINE, shown: db.hasReward, red: db.showRed, page })

export class OnlineRewardModule extends Module {
  override takeServer = keepFresh({
    func: ONLINE,
    ask: () => this.requestInfo(),
    // getNext gives 0 when no reward is left; infinity keeps that from counting as a due time long
    // past.
    due: () => db.getNext() || Number.POSITIVE_INFINITY,
  })
  requestInfo = () =>
    MsgFun.login_OnlineTimeRewardInfo((info) => {
      db.setInfo(info)
      DB.ins.updateTodayOnlineTime({ todayOnlineTime: info.time }) // hosts that guard minors ask for it
      mvc.send('ONLINE_REWARD_INFO')
    })
  private readonly claim = oneByOne()
  /** Were one of them claimed already, the server would refuse them all. */
  requestGetReward = (ids: number[]) =>
    this.claim(request(MsgFun.login_OnlineTimeReward, ids), ({ mins }) => {
      // An unknown list stays unknown, as these ids alone would pass for the full set. [1, 2]
      // joined with [2, 3] gives [1, 2, 3].
      if (db.rewardId) db.rewardId = [...new Set([...db.rewardId, ...mins])]
      mvc.send('ONLINE_REWARD_INFO')
    })
}
ModuleMgr.onlineRewardModule = new OnlineRewardModule()
