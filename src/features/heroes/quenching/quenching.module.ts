/*
 * Sends the two requests that raise a kind of skill, a single step or a whole class, and passes
 * the outcome on to the windows. The views are loaded late, and the growth entrance opens the main
 * one only for a hero who has the level and stars for it. Both requests run through the same
 * `step` guard and end in the `FIGHTER_QUENCHING` notice. A class also costs heroes, so its answer
 * first goes through `spend` and the celebration.
 */
import { celebrations } from '#features/heroes/roster/celebrations'
import type { FighterInfo } from '#features/heroes/roster/fighter-info'
import { quenchedTo } from '#features/heroes/roster/skill-steps'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply, request } from '#net/messages'
import { oneByOne, spots } from '#play'
import { DB, PC, tip } from '#state'
import '#features/heroes/roster/cultivation.module'
import type { HeroPickWin } from '#windows/hero-pick'
import './quenching.messages'
import type { Slot } from './quenching.tables'
import { checkQuenchingRed } from './red-points'

declare module '#names' {
  interface Notices {
    /** A hero has taken a step; `isUp`: to the next class. */
    FIGHTER_QUENCHING: [step: { pid: number; type: number; isUp?: number }]
  }
  interface Modules {
    quenchingModule: QuenchingModule
  }
  interface Views {
    QuenchingMainView: FighterInfo
    QuenchingSelectView: HeroPickWin['param']
    /** What a kind of his skills has brought. */
    QuenchingAccAttrWin: { info: FighterInfo; type: Slot }
    QuenchingResultWin: { pid: number; type: number }
  }
}
mvc.later(() => import('./quenching.views'), 'QuenchingMainView', 'QuenchingSelectView', 'QuenchingAccAttrWin', 'QuenchingResultWin')
spots.add('hero/growth/quenching', {
  func: PC.QUENCHINGID,
  red: checkQuenchingRed,
  // Level and stars are both checked before the view opens; a hero who lacks either gets a tip
  // that names both thresholds.
  open: (hero) => {
    const { newRoleDB } = DB.ins
    if (newRoleDB.checkQcParas(hero.vo.level, hero.vo.stars)) mvc.open('QuenchingMainView', hero)
    else tip(`需求武将达到${newRoleDB.getQcParasLevel()}级且${newRoleDB.getQcParasStar()}星`)
  },
})

/** The hero's new record comes before each answer. */
export class QuenchingModule extends Module {
  /**
   * A single instance guards both requests: with one for each, a step and a class-up would not
   * know of each other.
   */
  private readonly step = oneByOne()
  fighterSkillUpLv = (pid: number, type: number) =>
    this.step(request(MsgFun.refine_RefineStep, pid, type), () => mvc.send('FIGHTER_QUENCHING', { pid, type }))
  private readonly celebrations = celebrations()
  /** Last come the heroes who are spent, by kind as `getMatrialsByType` lists them. */
  fighterSkillUpClass = (pid: number, type: number, [own = [], camp = [], other = []]: number[][]) =>
    this.step(
      (back, refused) => {
        // Set up before the request goes out, because `skillUpClassBack` calls `tell` on the same
        // object as soon as the answer is there.
        this.celebrations.expect(
          pid,
          (hero) => quenchedTo(hero, type).order,
          () => mvc.open('QuenchingResultWin', { pid, type }),
        )
        MsgFun.refine_RefineUp(pid, type, own, camp, other, back, this, refused)
      },
      (reply: Reply<'REFINE_UP'>) => this.skillUpClassBack(reply),
    )
  private skillUpClassBack({ pid, type, ownPid, campCost, otherCost }: Reply<'REFINE_UP'>) {
    // The lists come from the reply, not from what was sent. They are spent before the celebration
    // and the notice, so whoever those wake finds the heroes already handled.
    ModuleMgr.newRoleModule.spend(ownPid, campCost, otherCost)
    this.celebrations.tell()
    mvc.send('FIGHTER_QUENCHING', { pid, type, isUp: 1 })
  }
}
ModuleMgr.quenchingModule = new QuenchingModule()
