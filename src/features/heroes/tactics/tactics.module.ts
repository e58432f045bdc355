import { current } from '#features/heroes/roster/fighter-info'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, request } from '#net/messages'
import { oneByOne, reasonsToKeep, spots } from '#play'
import { DB, getTreasureSkill, PC } from '#state'
import './tactics.messages'
import './tactics.store'

/** A hero's place for a tactic. */
export interface Slot {
  pid: number
  location: number
}
declare module '#names' {
  interface Modules {
    zhanFaModule: ZhanFaModule
  }
  interface Views {
    ZhanFaStudyView: Slot
    ZhanFaActiveView: { skill: number }
    ZhanFaSkillTip: Slot
    ZhanFaUpView: Slot
    ZhanFaResetView: Slot
    ZhanFaForgetView: Slot
    /** All that can be studied. */
    ZhanFaSkillPreView: undefined
  }
}
mvc.later(
  () => import('./tactics.views'),
  'ZhanFaStudyView',
  'ZhanFaActiveView',
  'ZhanFaSkillTip',
  'ZhanFaUpView',
  'ZhanFaResetView',
  'ZhanFaForgetView',
  'ZhanFaSkillPreView',
)
const TAB = 3
const LEAST_STARS = 5
spots.add(`hero/tab/${TAB}`, {
  func: PC.ZHANFA,
  shown: ({ vo, tab }) => vo.stars >= LEAST_STARS && (tab.show ?? 1) > 0,
  page: async () => (await import('./tactics.page')).ZhanFaView,
  red: (hero) => DB.ins.zhanFaDB.checkRed(hero),
})
reasonsToKeep.push({
  holds: (one) => {
    const hero = current(one)
    return !!hero && DB.ins.zhanFaDB.isStudied(hero)
  },
  question: '该武将已习【战法】，请先重塑/遗忘，是否前往？',
  way: (hero) => DB.ins.newRoleDB.confirmToFighterZhanFaView(hero),
})

export class ZhanFaModule extends Module {
  private readonly step = oneByOne()
  requestUnlock = (pid: number, location: number, skill: number) =>
    this.step(request(MsgFun.partnergeneral_PartnerGeneralSkillUnLock, pid, location, skill), ({ skillId: skill }) => {
      DB.ins.zhanFaDB.setSlotInfo(pid, location, skill)
      mvc.open('ZhanFaActiveView', { skill })
    })
  /** His record with the higher grade may come after the reply. */
  requestLvlUp(pid: number, location: number) {
    const { roleDB, zhanFaDB } = DB.ins
    const hero = roleDB.getFighterInfo(pid)
    zhanFaDB.curSkillId = hero ? zhanFaDB.getSlotInfo(hero, location) : 0
    const { next: skill = 0 } = getTreasureSkill(zhanFaDB.curSkillId) ?? {}
    this.step(request(MsgFun.partnergeneral_PartnerGeneralSkillLvUp, pid, location), () => {
      zhanFaDB.setSlotInfo(pid, location, skill)
      mvc.open('ZhanFaActiveView', { skill })
    })
  }
  requestRemove = (pid: number, location: number, type: number) =>
    this.step(request(MsgFun.partnergeneral_PartnerGeneralSkillRemove, pid, location, type), () =>
      DB.ins.zhanFaDB.setSlotInfo(pid, location, 0),
    )
}
ModuleMgr.zhanFaModule = new ZhanFaModule()
