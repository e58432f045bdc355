import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun } from '#net/messages'
import { Net } from '#net/socket'
import { keepEvent } from '#play'
import { DB, PC } from '#state'
import type { PlaceChange } from '#windows/place-change'
import './level-race.messages'
import { LevelRaceDB } from './level-race.store'

declare module '#names' {
  interface Notices {
    LEVELSPEED_RED: []
  }
  interface Modules {
    levelRaceModule: LevelRaceModule
  }
  interface Stores {
    levelRaceDB: LevelRaceDB
  }
  interface Views {
    LevelSpeedChangeWin: PlaceChange
  }
}
mvc.later(() => import('./level-race.views'), 'LevelSpeedChangeWin')

const db = new LevelRaceDB()
DB.ins.levelRaceDB = db

export class LevelRaceModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_CHECKPOINT_SPEED_CHANGE, () => this.getInfo())
  }
  override takeServer = keepEvent(PC.LEVEL_SPEED, db, {
    at: { 'packages/6': { red: () => db.speedRed, page: async () => (await import('./level-race.page')).LevelSpeedView } },
    ask: () => this.getInfo(),
    views: ['LevelSpeedChangeWin'],
  })
  getInfo = () => MsgFun.checkpointspeed_CheckpointSpeedGetInfo((info) => db.setInfo(info))
  /** The player looks at the race, and hears whether he has been overtaken since. */
  look() {
    if (!db.speedRed) return
    const lastRank = db.seen ?? 0
    const nowRank = db.info!.currentRank
    db.seen = nowRank
    mvc.send('LEVELSPEED_RED')
    mvc.open('LevelSpeedChangeWin', { lastRank, nowRank, reward: db.getReward(nowRank) })
  }
}
ModuleMgr.levelRaceModule = new LevelRaceModule()
