import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr } from '#mvc'
import { MsgFun } from '#net/messages'
import { keepEvent } from '#play'
import { DB } from '#state'
import './level-gifts.messages'
import { LevelGiftsDB } from './level-gifts.store'

declare module '#names' {
  interface Notices {
    LEVELPACKAGE_UPDATE_INFO: []
  }
  interface Modules {
    levelGiftsModule: LevelGiftsModule
  }
  interface Stores {
    levelGiftsDB: LevelGiftsDB
  }
}
export const LEVEL_GIFTS = 551
const db = new LevelGiftsDB()
DB.ins.levelGiftsDB = db

export class LevelGiftsModule extends Module {
  override takeServer = keepEvent(LEVEL_GIFTS, db, {
    at: { 'packages/1': { red: db.checkLevelPackageTabRed, page: async () => (await import('./level-gifts.page')).LevelPackageView } },
    ask: () => this.getInfo(),
  })
  getInfo = () => MsgFun.levelReward_LevelRewardInfo((info) => db.setInfo(info))
  /** Refused to whoever comes too late: others have had the last ones. */
  getLevelPackReward = (id: number) => MsgFun.levelReward_LevelRewardGet(id, (reply) => db.update(reply), this, this.getInfo)
}
ModuleMgr.levelGiftsModule = new LevelGiftsModule()
