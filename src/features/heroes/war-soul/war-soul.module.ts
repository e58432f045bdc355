import { current, type FighterInfo } from '#features/heroes/roster/fighter-info'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, request } from '#net/messages'
import { type Hero, oneByOne, spots } from '#play'
import { DB, tip } from '#state'
import '#features/heroes/roster/cultivation.module'
import { getSkillNew } from '#cells/cards'
import type { HeroPickWin } from '#windows/hero-pick'
import './war-soul.messages'
import './war-soul.store'
import { FightSoulRedPoint } from './red-points'
import type { Choice } from './rules'
import { getFightsoulConsume } from './war-soul.tables'

declare module '#names' {
  interface Notices {
    /** What is known of a hero's soul has changed. */
    FIGHTER_SOUL_INFO: [pid: number]
    /** A branch has been unlocked. */
    FIGHTER_SOUL_ACTIVE_BACK: []
  }
  interface Modules {
    fighterSoulModule: FighterSoulModule
  }
  interface Views {
    FighterSoulMainView: Hero
    FighterSoulMaterialSelectView: HeroPickWin['param']
    /** His branch, and the way to another. */
    FighterSoulTip: Hero
    FighterSoulSelectView: Hero
    /** `place`: where it lies, if it can be exchanged there. */
    FighterSoulSkillTip: { info: Hero; choice: Choice; place?: number }
    FighterSoulSkillSelectView: { info: Hero; place: number }
  }
}
const FUNC = 521
mvc.later(
  () => import('./war-soul.views'),
  'FighterSoulMainView',
  'FighterSoulMaterialSelectView',
  'FighterSoulTip',
  'FighterSoulSelectView',
  'FighterSoulSkillTip',
  'FighterSoulSkillSelectView',
)
spots.add('hero/growth/soul', {
  func: FUNC,
  red: FightSoulRedPoint.checkSignleFightRed,
  open: (hero) => mvc.open('FighterSoulMainView', hero),
})

type Soul = Partial<Pick<FighterInfo['vo'], 'soulBranch' | 'soulLevel' | 'soulStar'>>
const chosen = () => [1, 2].map(DB.ins.fighterSoulDB.getCostPids)
/** The hero's new record comes before each answer. */
export class FighterSoulModule extends Module {
  private readonly step = oneByOne()
  private take(pid: number, soul: Soul, skills?: readonly number[]) {
    const { fighterSoulDB, roleDB } = DB.ins
    Object.assign(roleDB.getFighterInfo(pid)?.vo ?? {}, soul)
    if (skills) fighterSoulDB.skills.set(pid, skills)
    mvc.send('FIGHTER_SOUL_INFO', pid)
  }
  getInfo = (pid: number) => {
    DB.ins.fighterSoulDB.fighterInfo = DB.ins.roleDB.getFighterInfo(pid) ?? undefined
    MsgFun.partnergeneral_PartnerGeneralGetSoulInfo(pid, ({ branch, level, star, skills }) =>
      this.take(pid, { soulBranch: branch, soulLevel: level, soulStar: star }, skills),
    )
  }
  /** After a break: the answer may have been lost with the line. */
  override takeServer() {
    const { fighterInfo } = DB.ins.fighterSoulDB
    if (fighterInfo && current(fighterInfo)) this.getInfo(fighterInfo.vo.pid)
  }
  /** Last come the heroes who are spent, by kind as `getMatrialsByType` lists them. */
  activeSoul = (pid: number, branch: number, [own = [], camp = []] = chosen()) =>
    this.step(request(MsgFun.partnergeneral_PartnerGeneralActiveSoul, pid, branch, own, camp), (reply) => {
      ModuleMgr.newRoleModule.spend(reply.ownPid, reply.campCost)
      mvc.closeView('FighterSoulSelectView')
      this.take(pid, { soulBranch: reply.branch, soulLevel: 1, soulStar: 1 }, [])
      mvc.send('FIGHTER_SOUL_ACTIVE_BACK')
      tip('解锁成功')
    })
  switchSoul = (pid: number, branch: number) =>
    this.step(request(MsgFun.partnergeneral_PartnerGeneralSwitchSoulBranch, pid, branch), (reply) => {
      const row = getFightsoulConsume(reply.branch)
      mvc.closeView('FighterSoulSelectView')
      this.getInfo(reply.fighterId)
      if (row) tip(`已切换到${row.name}`)
    })
  upSoul = (pid: number) =>
    this.step(request(MsgFun.partnergeneral_PartnerGeneralSoulLevelUp, pid), ({ level }) => {
      this.take(pid, { soulLevel: level })
      tip('升级成功')
    })
  upStarSoul = (pid: number, [own = [], camp = []] = chosen()) =>
    this.step(request(MsgFun.partnergeneral_PartnerGeneralSoulStarUp, pid, own, camp), ({ star, ownPid, campCost }) => {
      ModuleMgr.newRoleModule.spend(ownPid, campCost)
      this.take(pid, { soulStar: star })
      this.getInfo(pid) // his skills may have grown
      tip('升星成功')
    })
  /** Places count from 1, but for the server from 0. */
  switchSoulSkill = (pid: number, place: number, skill: number) =>
    this.step(request(MsgFun.partnergeneral_PartnerGeneralSwitchSoulSkill, pid, place - 1, skill), ({ fighterId, skillId }) => {
      const row = getSkillNew(skillId)
      mvc.closeView('FighterSoulSkillSelectView')
      this.getInfo(fighterId)
      if (row) tip(`技能切换为${row.name}`)
    })
}
ModuleMgr.fighterSoulModule = new FighterSoulModule()
