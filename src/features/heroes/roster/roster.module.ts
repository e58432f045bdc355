import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { DB } from '#state'
import type { HeroRecord } from './fighter-info'
import '#features/heroes/skins/skins.store'
import './roster.messages'
import './roster.store'

declare module '#names' {
  interface Notices {
    /** Heroes have come. */
    GET_NEW_FIGHTER: [heroes: HeroRecord[]]
    UPDATE_NEWROLE_PARTENER_INFO: []
  }
  interface Modules {
    rosterModule: RosterModule
  }
}

/** Hears of the player's heroes. */
export class RosterModule extends Module {
  override init() {
    const { cmds } = Net
    cmds.on(MsgConst.S_PARTNER_UPDATE_LIST, ({ partnerInfos }) => this.take(partnerInfos), this)
    cmds.on(MsgConst.S_PUSH_PARTNER_INFO, ({ partnerInfos }) => this.take(partnerInfos), this)
    cmds.on(MsgConst.S_ADD_PARTNER_NOTICE, this.updateFighter, this)
    cmds.on(MsgConst.S_PARTNER_ATTR_UPDATE, this.updateAttr, this)
  }
  private take(heroes: HeroRecord[]) {
    DB.ins.roleDB.addFighter(heroes)
    mvc.send('UPDATE_NEWROLE_PARTENER_INFO')
  }
  updateFighter({ partnerInfos }: Reply<'ADD_PARTNER_NOTICE'>) {
    DB.ins.roleDB.addFighter(partnerInfos)
    mvc.send('GET_NEW_FIGHTER', partnerInfos)
  }
  updateAttr({ pid, attrValues, fightValue }: Reply<'PARTNER_ATTR_UPDATE'>) {
    const hero = DB.ins.roleDB.getFighterInfo(pid)
    if (!hero) return
    for (const { attrType, value } of attrValues) hero.vo.attributes[attrType] = value
    hero.vo.fightValue = fightValue
    mvc.send('UPDATE_NEWROLE_PARTENER_INFO')
  }
}
ModuleMgr.rosterModule = new RosterModule()
