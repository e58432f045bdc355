import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply, request } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, oneByOne, spots } from '#play'
import { DB, PC } from '#state'
import './bonds.messages'
import './bonds.store'

/** A bond or one of its heroes. */
export const BOND = 1
export const HERO = 2
declare module '#names' {
  interface Notices {
    UPDATE_ATTACH_INFO: []
  }
  interface Modules {
    fighterAttachModule: FighterAttachModule
  }
  interface Views {
    FighterAttachSkillView: number
    /** A hero, and the bond by which he was found. */
    FighterAttachFighterView: { role: number; tid: number }
    FighterAttachDetailView: undefined
    /** `type`: what has risen. */
    FighterAttachUpSuccView: { type: number; key: number }
  }
}
mvc.later(
  () => import('./bonds.views'),
  'FighterAttachSkillView',
  'FighterAttachFighterView',
  'FighterAttachDetailView',
  'FighterAttachUpSuccView',
)
spots.add('roster/3', {
  func: PC.ROLEYOKE,
  page: async () => (await import('./bonds.views')).FighterAttachMainView,
  red: () => DB.ins.fighterAttachDB.entryRed,
})

export class FighterAttachModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_GET_FIGHTER_ACQ_NUM, this.udpateNum, this)
  }
  getInfo = () =>
    MsgFun.relation_RelationFetterInfo(({ relationFetterData }) => {
      DB.ins.fighterAttachDB.attachInfo = relationFetterData // at once: a bond may rise before the heroes are known
      MsgFun.relation_RelationInfo(({ relationData }) => {
        DB.ins.fighterAttachDB.roleInfo = relationData
        mvc.send('UPDATE_ATTACH_INFO')
      })
    })
  /** A level may have opened them. */
  levelUp = () => void (DB.ins.isOpenFunc(PC.ROLEYOKE) && this.getInfo())
  override takeServer = keepFresh({ func: PC.ROLEYOKE, ask: this.levelUp })

  private readonly step = oneByOne()
  private settle(type: number, key: number, entry: Reply<'RELATION_ACTIVATE'>['KeyValue']) {
    const { fighterAttachDB } = DB.ins
    const all = type === BOND ? fighterAttachDB.attachInfo : fighterAttachDB.roleInfo
    const index = all.findIndex((one) => one.key === key)
    if (index >= 0) all[index] = entry
    mvc.send('UPDATE_ATTACH_INFO')
    mvc.open('FighterAttachUpSuccView', { type, key })
  }
  attachRoleUp = (hero: number, grade: number) =>
    this.step(request(MsgFun.relation_RelationActivate, hero, grade), ({ tid, KeyValue }) => this.settle(HERO, tid, KeyValue))
  attachGradeActive = (bond: number, level: number) =>
    this.step(request(MsgFun.relation_RelationFetterActivate, bond, level), ({ id, KeyValue }) => this.settle(BOND, id, KeyValue))
  /** Heroes have been won once more. */
  udpateNum({ keyValue }: Reply<'GET_FIGHTER_ACQ_NUM'>) {
    for (const { key, value } of keyValue) {
      const known = DB.ins.fighterAttachDB.getRoleGradeInfoByKey(key)
      if (known) known.valueStr = String(value)
    }
    mvc.send('UPDATE_ATTACH_INFO')
  }
}
ModuleMgr.fighterAttachModule = new FighterAttachModule()
