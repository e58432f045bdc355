import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, spots } from '#play'
import { DB, PC } from '#state'
import './star-up-gift.messages'
import { StarUpGiftDB } from './star-up-gift.store'

declare module '#names' {
  interface Notices {
    STARUP_GIFT_LIST_UPDATE: []
  }
  interface Modules {
    starUpGiftModule: StarUpGiftModule
  }
  interface Stores {
    starUpGiftDB: StarUpGiftDB
  }
}
const db = new StarUpGiftDB()
DB.ins.starUpGiftDB = db
spots.add('packages/13', {
  func: PC.STARUP_GIFT,
  shown: () => ModuleMgr.starUpGiftModule.isShowActivity() && db.taskList.length > 0,
  red: db.showRedPoint,
  page: async () => (await import('./star-up-gift.page')).StarUpGiftView,
})

export class StarUpGiftModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_STAR_UP_TASK_PROGRESS_NOTIFY, db.updateTaskData, db)
  }
  /** On the days that its table names. */
  isShowActivity = () => DB.ins.isOpenFunc(PC.STARUP_GIFT) && !!db.run
  sendGetInfo = () => MsgFun.starup_StarUpGetInfo(({ taskList }) => db.updateTaskList(taskList))
  override takeServer = keepFresh({
    func: PC.STARUP_GIFT,
    owner: () => db.run?.min,
    ask: this.sendGetInfo,
    drop: () => db.updateTaskList([]),
  })
  sendGetReward = (task: number) => MsgFun.starup_StarUpReceiveTaskReward(task, this.sendGetInfo)
  /** To where heroes gain stars. */
  lead = () => DB.ins.isOpenFunc(PC.TONG_QUE, true) && mvc.open('TongquetaiMainView')
}
ModuleMgr.starUpGiftModule = new StarUpGiftModule()
