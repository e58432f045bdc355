import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { celebrate } from '#play/advertise'
import { getFighter } from '#play/players'
import { GlobalFuc } from '#play/rewards'
import { DB, host, listed, tip } from '#state'
import type { HeroRecord } from './fighter-info'
import '#features/heroes/skins/skins.store'
import './cultivation.store'
import './roster.messages'
import './roster.store'

declare module '#names' {
  interface Notices {
    /** Heroes have come. */
    GET_NEW_FIGHTER: [heroes: HeroRecord[]]
    /** Records have changed. */
    updateFighterInfo: [heroes: HeroRecord[]]
    UPDATE_NEWROLE_PARTENER_INFO: []
    /** The whole roster has been told anew. */
    UPDATEFIGHTERINFO_LIST: []
    RELIFE_POWER_UPDATE: [fightValue: number]
    SETTING_RED: []
  }
  interface Modules {
    roleModule: RoleModule
  }
}
/** Where heroes may come from. */
const SOURCE = { wheel: 468, limitedRecruit: 563 }
const WORTH_SHOWING = 5
/** Main tasks that have heroes sent to fight. */
const FIELDING = [1, 31, 51]
/** Besides those of recruiting, windows whose draws show the heroes themselves. */
const SHOWING = ['TenRepeatView', 'DrawGenMainView'] as const

/** Hears of the player's heroes. */
export class RoleModule extends Module {
  override init() {
    const { cmds } = Net
    cmds.on(MsgConst.S_PARTNER_BASE_BO, this.updateBaseBos, this)
    cmds.on(MsgConst.S_PARTNER_UPDATE_LIST, this.updatePartnerList, this)
    cmds.on(MsgConst.S_PUSH_PARTNER_INFO, this.updatePartnerList, this)
    cmds.on(MsgConst.S_PARTNER_REMOVE_NOTICE, ({ pids }) => this.remove(pids), this)
    cmds.on(MsgConst.S_ADD_PARTNER_NOTICE, this.updateFighter, this)
    cmds.on(MsgConst.S_PARTNER_ATTR_UPDATE, this.updateAttr, this)
    cmds.on(MsgConst.S_LEVEL_UP_REWARDS_NOTICE, this.levelupRewardNotice, this)
    mvc.on('ARRAYING_EDIT_INFO', () => {
      if (FIELDING.includes(DB.ins.taskDB?.taskInfo.taskId)) ModuleMgr.guideModule?.goNextStep('SELECT_First_FIGHTER')
    })
  }
  // What others ask here, and other modules do.
  requestUseHead = (_kind: number, dressUp: number, _key: string) => ModuleMgr.leadModule.requestUseHead(dressUp)
  requestActiveDressUp = (dressUp: number) => ModuleMgr.leadModule.requestActiveDressUp(dressUp)
  getResonancePlace = (place: number, pid: number) => ModuleMgr.resonanceModule.getResonancePlace(place, pid)
  regetFightList = () => MsgFun.partner_PartnerBaseBo()

  /** All of them: who isn't named has left while the line was cut. */
  updateBaseBos({ partnerInfos }: Reply<'PARTNER_BASE_BO'>) {
    const { roleDB } = DB.ins
    const here = new Set(partnerInfos.map(({ pid }) => pid))
    for (const { vo } of roleDB.getAllFighter()) if (vo.pid > 0 && !here.has(vo.pid)) roleDB.deleteFightByPid(vo.pid)
    this.updatePartnerList({ partnerInfos })
    mvc.send('UPDATEFIGHTERINFO_LIST')
  }
  levelupRewardNotice = ({ rewards }: Reply<'LEVEL_UP_REWARDS_NOTICE'>) => celebrate(() => GlobalFuc.showReward(rewards))
  updatePartnerList({ partnerInfos: heroes }: { partnerInfos: HeroRecord[] }) {
    const { roleDB, newRoleDB } = DB.ins
    for (const { pid, tid } of heroes) {
      const before = roleDB.getFighterInfo(pid)?.vo.tid ?? tid
      // He has turned into another, who is in the codex from now on.
      if (before !== tid && !newRoleDB.tableStateMap.has(tid)) newRoleDB.tableStateMap.set(tid, 0)
    }
    roleDB.addFighter(heroes)
    mvc.send('updateFighterInfo', heroes)
    mvc.send('UPDATE_NEWROLE_PARTENER_INFO')
  }
  remove(pids: readonly number[]) {
    const { roleDB } = DB.ins
    const lent = pids.flatMap((pid) => roleDB.getFighterInfo(pid) ?? []).filter(({ vo }) => vo.failureTime)
    pids.forEach(roleDB.deleteFightByPid)
    const names = lent.map(({ tab }) => tab.name)
    if (names.length) tip(`${listed(names, '名武将')}试用期满，已离去`)
    mvc.send('UPDATE_NEWROLE_PARTENER_INFO')
  }
  updateAttr({ pid, attrValues, fightValue }: Reply<'PARTNER_ATTR_UPDATE'>) {
    const { roleDB } = DB.ins
    const hero = roleDB.getFighterInfo(pid)
    if (!hero) return
    for (const { attrType, value } of attrValues) hero.vo.attributes[attrType] = value
    hero.vo.fightValue = fightValue
    mvc.send('RELIFE_POWER_UPDATE', fightValue)
    mvc.send('UPDATE_NEWROLE_PARTENER_INFO')
    if (pid === roleDB.fighterPid) ModuleMgr.newRoleModule.requestFighterAttrInfo(pid)
  }

  updateFighter({ partnerInfos: heroes, resoureId: source }: Reply<'ADD_PARTNER_NOTICE'>) {
    const { roleDB, newRoleDB } = DB.ins
    const { yokeRoles, tableStateMap } = newRoleDB
    const joinsFetter = heroes.some(({ tid }) => yokeRoles.includes(tid) && !roleDB.checkHaveFighter(tid))
    const kept = heroes.filter(({ failureTime }) => !failureTime) // who is only lent doesn't count as had
    const fresh = kept.filter(({ tid }) => !tableStateMap.has(tid))
    const known = roleDB.getAllFighter().length
    roleDB.addFighter(heroes)
    const all = roleDB.getAllFighter().length
    if (all > known) host.countHeroes?.(all)
    for (const { tid } of kept) roleDB.setSettingHeadRed(tid)
    for (const { tid } of fresh) tableStateMap.set(tid, 0)
    if (joinsFetter) ModuleMgr.newRoleModule.takeServer()
    mvc.send('GET_NEW_FIGHTER', heroes)
    mvc.send('SETTING_RED')
    this.reveal(heroes, fresh, source)
  }
  private reveal(heroes: HeroRecord[], fresh: HeroRecord[], source: number) {
    const { gossipDB, recruitDB, shogunRecruitDB, arrayingDB, otherDB } = DB.ins
    const first = fresh.find(({ tid }) => (getFighter(tid)?.show ?? 1) > 0)
    const shown = first && { id: first.tid, star: first.stars }
    if (source === SOURCE.wheel) {
      if (shown && gossipDB && !gossipDB.isJump) gossipDB.cacheGetFighterObj = shown
      else if (shown) mvc.open('RecruitOneAlert', shown)
      return
    }
    if (otherDB.majordomoFlag) return
    if (DB.ins.isNewRole && recruitDB?.isFirstGet && heroes[0]) {
      ModuleMgr.arrayingModule?.sendEditToServer2(arrayingDB?.makeMainInsEditParam(heroes[0].pid) ?? [])
      recruitDB.isFirstGet = false
      return MsgFun.task_TaskInfo()
    }
    if (recruitDB?.isOpen || shogunRecruitDB?.isOpen || SHOWING.some((name) => mvc.getView(name)?.isOpen)) return
    if (shown && (source !== SOURCE.limitedRecruit || shown.star >= WORTH_SHOWING)) celebrate(() => mvc.open('RecruitOneAlert', shown))
  }
}
ModuleMgr.roleModule = new RoleModule()
