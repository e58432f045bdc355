import { engineTime } from '#base'
import { celebrations } from '#features/heroes/roster/celebrations'
import { current } from '#features/heroes/roster/fighter-info'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply, request } from '#net/messages'
import { type Hero, oneByOne, reasonsToKeep, shortOf, spots } from '#play'
import { DB, tip } from '#state'
import './potential.messages'
import { FUNC } from './potential.store'

type Answer = Reply<'POTENTIAL_STAR_UP'>
declare module '#names' {
  interface Notices {
    POTENTIAL_UP: [pid: number]
    POTENTIAL_UP_STAR: [pid: number]
    POTENTIAL_SELECTE_SKILL_RESULT: []
    POTENTIAL_RESET: [pid: number]
    /** What a reset would give back is known. */
    POTENTIAL_RESET_SHOW: []
  }
  interface Modules {
    potentialModule: PotentialModule
  }
  interface Views {
    PotentialView: Hero
    PotentialSelSkillView: Hero
    PotentialSkillTip: number
    PotentialSuccView: Hero
    PotentialResetView: number
  }
}
mvc.later(
  () => import('./potential.views'),
  'PotentialView',
  'PotentialSelSkillView',
  'PotentialSkillTip',
  'PotentialSuccView',
  'PotentialResetView',
)
const open = (hero: Hero) => {
  const least = DB.ins.potentialDB.leastStars()
  if (hero.vo.stars < least) tip(`武将星级达到${least}星开启`)
  else if (!DB.ins.potentialDB.rowOf(hero)) tip('该武将没有潜能模版')
  else mvc.open('PotentialView', hero)
}
spots.add('hero/growth/potential', { func: FUNC, open, red: (hero) => DB.ins.potentialDB.checkRed(hero.vo.pid) })
reasonsToKeep.push({
  holds: ({ vo }) => {
    const hero = current({ vo })
    return !!hero && DB.ins.potentialDB.checkCanReset(hero)
  },
  question: '该武将已培养潜能，请先重置潜能，是否前往？',
  way: (hero) => DB.ins.newRoleDB.confirmToFighterPotentialView(hero),
})

/** The kind of lack that this is for pushed offers. */
const OFFERED = 3
/** So long the bars run after a training. */
export const RUN = 600

export class PotentialModule extends Module {
  private readonly step = oneByOne()
  /** An answer belongs to the hero it was asked for, whoever is on the screen by then. */
  private take(pid: number, { data }: Answer) {
    const hero = DB.ins.roleDB.getFighterInfo(pid)
    if (hero) hero.vo.potentialData = data
    return hero
  }
  /** What the next step lacks may bring an offer. */
  private tellLack(hero: Hero | null) {
    const { giftPushDB, potentialDB } = DB.ins
    const [next] = (hero && potentialDB.nextCost(hero)) ?? []
    if (!giftPushDB || !next) return
    giftPushDB.moduleFlag = true
    if (shortOf([next])) giftPushDB.notifyGiftPush(OFFERED, next.id)
  }
  requestUpgrade(pid: number, refused?: () => unknown) {
    if (!DB.ins.potentialDB.msgSendTime) return tip('请勿点击过快')
    this.step(
      (back, failed) =>
        MsgFun.potential_PotentialUp(pid, back, this, () => {
          failed()
          refused?.()
        }),
      (reply: Reply<'POTENTIAL_UP'>) => {
        DB.ins.potentialDB.readyAt = engineTime() + RUN
        this.tellLack(this.take(pid, reply))
        mvc.send('POTENTIAL_UP', pid)
      },
    )
  }
  private readonly celebrations = celebrations()
  requestUpStar = (pid: number) =>
    this.step(
      (back, refused) => {
        this.celebrations.expect(
          pid,
          ({ potentialData }) => potentialData.star,
          () => mvc.open('PotentialSuccView', DB.ins.roleDB.getFighterInfo(pid)!),
        )
        MsgFun.potential_PotentialStarUp(pid, back, this, refused)
      },
      (reply: Answer) => {
        const hero = this.take(pid, reply)
        if (hero) this.celebrations.tell()
        this.tellLack(hero)
        mvc.send('POTENTIAL_UP_STAR', pid)
      },
    )
  requestSelSkillList() {
    const { currFighterInfo, getTemplateSelectedParam } = DB.ins.potentialDB
    const skills = getTemplateSelectedParam()
    if (!skills.length || !currFighterInfo) return tip('没有选择技能')
    const { pid } = currFighterInfo.vo
    MsgFun.potential_PotentialCheckSkills(pid, skills, (reply) => {
      this.take(pid, reply)
      mvc.closeView('PotentialSelSkillView')
      mvc.send('POTENTIAL_SELECTE_SKILL_RESULT')
    })
  }
  requesReset = (pid: number) =>
    this.step(request(MsgFun.potential_PotentialReset, pid), (reply) => {
      this.take(reply.pid, reply)
      tip('潜能重置成功')
      mvc.send('POTENTIAL_RESET', reply.pid)
    })
  requesResetShow = (pid: number) =>
    MsgFun.potential_PotentialResetShow(pid, ({ rewards }) => {
      DB.ins.potentialDB.refund = rewards
      mvc.send('POTENTIAL_RESET_SHOW')
    })
}
ModuleMgr.potentialModule = new PotentialModule()
