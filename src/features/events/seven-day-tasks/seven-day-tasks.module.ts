import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { keepEvent } from '#play'
import { DB, PC } from '#state'
import './seven-day-tasks.messages'
import type { CelebrationDB } from './seven-day-tasks.store'
import './seven-day-tasks.store'

declare module '#names' {
  interface Notices {
    UPDATE_CELEBRATION_INFO: []
    CELEBRATION_TASK_COMPLETE: []
    CELEBRATION_POINT_REWARD: []
  }
  interface Modules {
    celebrationModule: CelebrationModule
  }
  interface Stores {
    celebrationDB: CelebrationDB
  }
  interface Views {
    SevenDayTaskMainView: undefined
  }
}
mvc.later(() => import('./seven-day-tasks.views'), PC.CELEBRATION, 'SevenDayTaskMainView')

const db = DB.ins.celebrationDB

export class CelebrationModule extends Module {
  override takeServer = keepEvent(PC.CELEBRATION, db, {
    at: { 'icon/554': { red: () => db.stateRed(), end: () => DB.ins.activityNewDB.endOf(PC.CELEBRATION) } },
    ask: () => this.getActivityInfo(),
    views: ['SevenDayTaskMainView'],
    on: ['TASK_INFO_UPDATE'],
  })
  getActivityInfo = () =>
    MsgFun.celebration_CelebrationInfo(
      (info) => db.setInfo(info),
      this,
      () => db.setInfo(),
    )
  taskComplete(taskId: number, taskType: number, day: number) {
    if (taskType) MsgFun.celebration_CelebrationDrawReward(db.id, day, taskId, (reply) => db.taskCompBack(reply))
    else MsgFun.celebration_CelebrationBuyGift(db.id, day, taskId, (reply) => db.taskBuyBack(reply))
    ModuleMgr.guideModule?.goNextStep('GET_LOGIN_REWARD')
  }
  getPointReward = (point: number) => MsgFun.celebration_CelebrationDrawScore(db.id, point, ({ score }) => db.pointRewardBack(score))
}
ModuleMgr.celebrationModule = new CelebrationModule()
