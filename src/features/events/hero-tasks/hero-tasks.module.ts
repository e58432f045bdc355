import '#features/social/settings/settings.module'
import { App } from '#base'
import { BattleType } from '#battle/battle-type'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, spots } from '#play'
import { DB, getFunctionIcon, PC } from '#state'
import './hero-tasks.messages'
import type { LimitTaskDB } from './hero-tasks.store'
import './hero-tasks.store'

declare module '#names' {
  interface Notices {
    LIMIT_TASK_INFO: []
  }
  interface Modules {
    limitTaskModule: LimitTaskModule
  }
  interface Stores {
    limitTaskDB: LimitTaskDB
  }
  interface Views {
    LimitTaskView: undefined
  }
}
mvc.later(() => import('./hero-tasks.views'), PC.LIMIT_TASK, 'LimitTaskView')

const db = DB.ins.limitTaskDB
/** What the client remembers: the player has seen the tasks. */
export const SEEN = 2
const LOOK = 1000
const ICON = 1200
spots.add(`icon/${ICON}`, {
  shown: db.isShow,
  red: db.checkRedpoint,
  end: () => (db.isEnd() ? undefined : db.endTime),
  open: () => mvc.open('LimitTaskView'),
})

export class LimitTaskModule extends Module {
  private timer = -1
  override takeServer = keepFresh({
    owner: () => db.isOpen() || db.isEnd(),
    ask: () => this.sendInfo(),
    on: ['TASK_INFO_UPDATE', 'SUPERCARD_INFO'],
    fights: [BattleType.MAIN_INS_FIGHT],
  })
  override init() {
    Net.cmds.on(MsgConst.S_HERO_ACCOMPLISH_INFO, db.setInfo, db)
    mvc.on('INIT_SEVER_TIME', () => db.initTime())
    mvc.on('ROLE_LEVEL_CHANGE', () => {
      this.timer = App.timer.doOnce(LOOK, this.announce, this, null, this.timer)
    })
  }
  /** Shows them once by itself. Until its turn comes, the player may have seen them, or risen again. */
  private announce() {
    ModuleMgr.guideModule?.whenQuiet(() => {
      const isNews = !ModuleMgr.settingModule.getValue(SEEN) && DB.ins.playerInfo.level >= (getFunctionIcon(ICON)?.displayLevel ?? 0)
      if (isNews && db.isShow()) mvc.open('LimitTaskView')
    })
  }
  sendInfo = () => MsgFun.heroAccomplish_HeroAccomplishInfo()
  /** A task's prize, or the hero. */
  sendGetAward(kind: number, id: number) {
    if (db.isShow()) MsgFun.heroAccomplish_HeroAccomplishReward(kind, id, (reply) => db.setTask(reply))
  }
}
ModuleMgr.limitTaskModule = new LimitTaskModule()
