import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, spots } from '#play'
import { DB, PC } from '#state'
import './general-star-road.messages'
import { TargetLoadDB } from './general-star-road.store'

declare module '#names' {
  interface Notices {
    TARGETLOAD_INFO: []
    /** The road shows this stage. */
    TARGETLOAD_SELECT: [stage: number]
  }
  interface Modules {
    targetLoadModule: TargetLoadModule
  }
  interface Stores {
    targetLoadDB: TargetLoadDB
  }
  interface Views {
    TargetLoadView: undefined
    /** With the stage that has been completed. */
    TargetLoadUpView: number
    /** The same, for its rewards alone. */
    TargetRewardView: number
  }
}
mvc.later(() => import('./general-star-road.views'), PC.TARGETLOAD, 'TargetLoadView', 'TargetLoadUpView', 'TargetRewardView')

const db = new TargetLoadDB()
DB.ins.targetLoadDB = db
const entrance = { func: PC.TARGETLOAD, red: db.checkRed }
const rate = () => {
  const { value = 0, target = 0 } = db.getTold() ?? {}
  return [value, target] as const
}
spots.add('top/road', { func: PC.TARGETLOAD }) // the other two glow for it
spots.add('city/road', { ...entrance, rate })
spots.add('menu/road', { ...entrance, page: async () => (await import('./general-star-road.views')).TargetLoadBox })

export class TargetLoadModule extends Module {
  /** The last stage whose title was celebrated. */
  private told = 0
  override init() {
    Net.cmds.on(MsgConst.S_LOAD_INFO, this.heard, this)
  }
  /** It tells of a new title too whose own answer was lost with the line. */
  private heard(info: Reply<'LOAD_INFO'>) {
    const { nowId, overId } = db
    db.loadInfoBack(info)
    if (nowId && db.overId !== overId) this.celebrate(db.overId)
  }
  private celebrate(stage: number) {
    if (stage === this.told) return
    this.told = stage
    mvc.open('TargetLoadUpView', stage)
  }
  getLoadInfo = () => MsgFun.load_LoadInfo()
  override takeServer = keepFresh({ func: PC.TARGETLOAD, ask: this.getLoadInfo })
  getTaskReward = (mission: number) => MsgFun.load_LoadReward(mission, ({ missionId }) => db.loadRewardBack(missionId))
  getStageReward = () =>
    MsgFun.load_LoadStage(({ stage }) => {
      this.celebrate(stage)
      this.getLoadInfo() // the next stage and its missions
    })
}
ModuleMgr.targetLoadModule = new TargetLoadModule()
