import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { GlobalFuc, keepFresh, lastPassed, spots } from '#play'
import { set } from '#set'
import { DB, tip } from '#state'
import './dispatch.messages'
import type { AdventureDB, Entry, Journey } from './dispatch.store'
import './dispatch.store'

declare module '#names' {
  interface Notices {
    ADVENTURE_UPDATE_INFO: []
  }
  interface Modules {
    adventureModule: AdventureModule
  }
  interface Stores {
    adventureDB: AdventureDB
  }
  interface Views {
    AdventureMainView: undefined
    AdventureMainInfoView: { tab: Journey; info: Entry }
    /** 1: tells of the servants, 2: of the horses. */
    AdventureTipsView: number
  }
}
const FUNC = 522
mvc.later(() => import('./dispatch.views'), FUNC, 'AdventureMainView', 'AdventureMainInfoView', 'AdventureTipsView')
const db = DB.ins.adventureDB
spots.add('icon/522', { func: FUNC, red: db.checkRedPoint, rate: () => db.tokens })

export class AdventureModule extends Module {
  override takeServer = keepFresh({
    func: FUNC,
    ask: () => this.requestAdventureInfo(),
    on: ['SUPERCARD_INFO'],
    due: () => lastPassed(db.entries.map(({ endTime }) => endTime)),
  })
  requestAdventureInfo = () =>
    MsgFun.dispatch_DispatchInfo((info) => {
      db.dispatchInfo = info
      mvc.send('ADVENTURE_UPDATE_INFO')
    })
  private update(more: Partial<NonNullable<typeof db.dispatchInfo>>) {
    if (db.dispatchInfo) set(db.dispatchInfo, more)
    mvc.send('ADVENTURE_UPDATE_INFO')
  }
  requestRefreshAdventure = () => MsgFun.dispatch_DispatchReset((now) => this.update(now))
  requestAcceptAdventure = (onlyId: number, pids: number[]) =>
    MsgFun.dispatch_DispatchDrawTask(onlyId, pids, ({ allTaskPids, dispatchData }) => {
      const dispatchList = db.dispatchInfo?.dispatchList.map((entry) => (entry.onlyId === dispatchData.onlyId ? dispatchData : entry))
      mvc.closeView('AdventureMainInfoView')
      tip('接取成功')
      this.update({ allTaskPids, dispatchList })
    })
  /** Welcomes home whoever is back. */
  requestCompleteTask = (ids: number[]) =>
    MsgFun.dispatch_DispatchAccTask(ids, ({ onlyIds, rewards }) => {
      const { dispatchList = [], allTaskPids = [] } = db.dispatchInfo ?? {}
      const home = dispatchList.filter(({ onlyId }) => onlyIds.includes(onlyId)).flatMap(({ pids }) => pids)
      GlobalFuc.showReward(rewards)
      this.update({
        dispatchList: dispatchList.filter(({ onlyId }) => !onlyIds.includes(onlyId)),
        allTaskPids: allTaskPids.filter((pid) => !home.includes(pid)),
      })
    })
}
ModuleMgr.adventureModule = new AdventureModule()
