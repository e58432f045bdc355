import { App } from '#base'
import { forMembers } from '#features/legion/membership/for-members'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, spots } from '#play'
import { DB, PC } from '#state'
import './activity.messages'
import { LegionActiveInfo, LegionHallActiveDB } from './activity.store'

declare module '#names' {
  interface Notices {
    ARMY_UPDATE_ACTIVE: []
  }
  interface Modules {
    legionHallActiveModule: LegionHallActiveModule
  }
  interface Stores {
    legionActiveDB: LegionHallActiveDB
  }
  interface Views extends Record<(typeof views)[number], undefined> {}
}
const ACTIVITY = 565
const views = ['LegionHallActive', 'LegionHallPreAward', 'LegionActiveUpView'] as const
mvc.later(() => import('./activity.views'), PC.LEGIONHALLACTIVE, ...views)

const db = new LegionHallActiveDB()
DB.ins.legionActiveDB = db
spots.add('legion/565', { func: ACTIVITY, open: forMembers(() => mvc.open('LegionHallActive')), red: db.checkReward })
/** After what has brought the last points: its rewards come first. */
const PAUSE = 1500

export class LegionHallActiveModule extends Module {
  private isKnown = false
  private hasRisen = false
  override init() {
    Net.cmds.on(MsgConst.S_GROUP_ACTIVE_INFO, this.told, this)
    mvc.on('BATTLE_END', this.tellSoon, this)
    mvc.on('View_onClose', this.tellSoon, this)
  }
  override takeServer = keepFresh({
    func: ACTIVITY,
    owner: () => DB.ins.armyDB.legionId,
    ask: () => this.requestActiveInfo(),
    drop: () => {
      db.legionActiveInfo = new LegionActiveInfo()
      this.isKnown = this.hasRisen = false
    },
    views,
  })
  private told(info: Reply<'GROUP_ACTIVE_INFO'>) {
    const { level, preLevel } = db.legionActiveInfo
    const isHigher = this.isKnown && info.level > level
    db.legionActiveInfo = { ...info, preLevel: isHigher ? level : preLevel }
    this.isKnown = true
    this.hasRisen ||= isHigher
    this.tellSoon()
    mvc.send('ARMY_UPDATE_ACTIVE')
  }
  /** Not while a fight shows, nor over rewards that the player is looking at. */
  private tellSoon() {
    if (!this.hasRisen) return
    App.timer.doOnce(PAUSE, () => {
      if (!this.hasRisen || DB.ins.isInBattleScene || mvc.getView('GetRewardView')?.isOpen) return
      this.hasRisen = false
      mvc.open('LegionActiveUpView')
    })
  }
  requestActiveInfo = () => MsgFun.group_GroupActiveInfo()
  requestGetReward = () => MsgFun.group_GroupActiveReward(this.requestActiveInfo)
}
ModuleMgr.legionHallActiveModule = new LegionHallActiveModule()
