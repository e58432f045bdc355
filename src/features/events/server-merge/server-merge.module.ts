import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { keepEvent, type Offer, spots } from '#play'
import { DB, PC, tip } from '#state'
import './server-merge.messages'
import { MergeServerDB } from './server-merge.store'
import { getMergeServerMSubId } from './server-merge.tables'

declare module '#names' {
  interface Notices {
    MERGESERVER_MAIN_INFO: []
    /** The player wants so many of a good. */
    MERGESERVER_SHOPBUY_UPDATE: [wanted: { id: number; num: number }]
  }
  interface Modules {
    mergeServerModule: MergeServerModule
  }
  interface Stores {
    mergeServerDB: MergeServerDB
  }
  interface Views {
    /** The page to begin with; else the first that has something to take. */
    MergeServerMainView: number | undefined
    MergeServerTargetPreView: undefined
    MergeServerShopWin: Offer
  }
}
const db = new MergeServerDB()
DB.ins.mergeServerDB = db
mvc.later(() => import('./server-merge.views'), PC.MERGESERVER, 'MergeServerMainView', 'MergeServerTargetPreView')

const pages = () => import('./server-merge.pages')
mvc.later(pages, 'MergeServerShopWin')
spots.add('mergeServer/0', { page: async () => (await pages()).MergeServerRewardView, red: db.checkRewardRed })
spots.add('mergeServer/1', { page: async () => (await pages()).MergeServerSigninView, red: db.checkSigninRed })
spots.add('mergeServer/2', { page: async () => (await pages()).MergeServerIndulgenceView, red: db.checktIndulgenceFreeRed })
spots.add('mergeServer/3', { page: async () => (await pages()).MergeServerTargetView, red: db.checktTargetRed })
spots.add('mergeServer/4', { page: async () => (await pages()).MergeServerTaskView, red: db.checktTaskRed })
spots.add('mergeServer/5', { page: async () => (await pages()).MergeServerShopView })
// The two lists of the second page.
spots.add('mergeSign/0', { red: db.checkSigninRed })
spots.add('mergeSign/1', {})

export class MergeServerModule extends Module {
  override takeServer = keepEvent(PC.MERGESERVER, db, {
    at: { 'icon/2220': { red: db.checkMergeServerRed, end: () => db.info?.endTime } },
    ask: () => this.getMainInfo(),
    views: ['MergeServerMainView', 'MergeServerTargetPreView', 'MergeServerShopWin'],
    on: ['TASK_INFO_UPDATE'],
  })
  override init() {
    Net.cmds.on(MsgConst.S_MERGE_SERVER_SCORE_CHANGED_NOTIFY, this.updateScoreInfo, this)
    mvc.on('MERGESERVER_SHOPBUY_UPDATE', ({ id, num }) => this.shopBuy(id, num), this)
  }
  private updateScoreInfo({ score }: Reply<'MERGE_SERVER_SCORE_CHANGED_NOTIFY'>) {
    if (db.info) db.info = { ...db.info, score }
  }
  getMainInfo = () =>
    MsgFun.mergeserver_MergeServerGetInfo((info) => {
      db.info = info
      mvc.send('MERGESERVER_MAIN_INFO')
    })
  receiveMergeReward = () => MsgFun.mergeserver_MergeServerReceiveMergeReward(this.getMainInfo)
  receiveLoginReward = (day: number) => MsgFun.mergeserver_MergeServerReceiveLoginReward(day, this.getMainInfo)
  receiveFreeGift = (gift: number) => MsgFun.mergeserver_MergeServerReceiveFreeGift(gift, this.getMainInfo)
  receiveTargetReward = (point: number) => MsgFun.mergeserver_MergeServerReceiveTargetReward(point, this.getMainInfo)
  receiveTaskReward = (task: number) =>
    MsgFun.mergeserver_MergeServerReceiveTaskReward(task, ({ taskId }) => {
      this.getMainInfo()
      const { point } = getMergeServerMSubId(db.getCurrMergeServer()?.task ?? 0, taskId) ?? {}
      if (point) tip(`合服积分+${point}`)
    })
  shopBuy = (good: number, num: number) => MsgFun.mergeserver_MergeServerShopBuy(good, num, this.getMainInfo)
}
ModuleMgr.mergeServerModule = new MergeServerModule()
