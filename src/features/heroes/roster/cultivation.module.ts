/*
 * Sends the player's requests to level, break through, star up, link, lock and rank heroes, and
 * writes the replies into the shared stores under `DB.ins`. A reply handler changes the hero's
 * record first and then announces it with an `mvc` notice, so listeners read current data. Steps
 * that deserve a celebration register their grade before the request goes out; the reply, or a
 * later scene entry, then shows the window. Star requests share one path, which also removes the
 * heroes that were spent.
 */
import { App } from '#base'
import { SoundHelper } from '#media'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply, request } from '#net/messages'
import { Draw, keepFresh, oneByOne } from '#play'
import { DB } from '#state'
import '#features/heroes/codex/codex.messages'
import '#features/heroes/fetters/fetters.messages'
import { celebrations } from './celebrations'
import type { FighterInfo } from './fighter-info'
import './role.module'

/**
 * All five lists are optional, so a star reply that carries none of them still fits;
 * `responseGneeralStar` reads a missing list as empty.
 */
type Spent = Partial<Pick<Reply<'PARTNER_GENERAL_STAR_UP'>, 'ownPid' | 'campCost' | 'otherCost' | 'aCost' | 'specificCost'>>
type AttrInfo = Reply<'PARTNER_GENERAL_ATTR'>['attrInfo']

declare module '#names' {
  interface Notices {
    /** A hero has gained a level or broken through. */
    UPDATE_NEWROLE_EFFECT: []
    UPDATE_FIGHTER_ATTRINFO: [answer: { attrInfo: AttrInfo }]
    /** What he would have with these steps. */
    UPDATE_FIGHTER_ATTRINFO2: [answer: { star2: number[]; attrInfo: AttrInfo }]
    UPDATE_FIGHTER_LOCK: [hero: FighterInfo]
    UPDATE_ROLESBOOK_INFO: []
    ROLE_YOKE_RED: []
    /** 1: a spirit and his partner. With what the spirit had before. */
    LINK_FIGHTER_RESULT: [kind: number, pid: number, before: FighterInfo['attr'], stars: number]
  }
  interface Modules {
    newRoleModule: NewRoleModule
  }
}
const SOUND = { star: 13, breach: 15, level: 16 }
const LEVEL = 0
/** The breakthrough's window closes before its result comes. */
const PAUSE = 100

/** Raises heroes. */
export class NewRoleModule extends Module {
  override takeServer = keepFresh({
    ask: () => {
      // One request covers the codex states and one more goes out per fetter. Each reply fills its
      // own map entries, so the order in which they arrive doesn't matter.
      MsgFun.fighterHandbook_FighterHandBookStates(this.setStates)
      for (const { id } of DB.ins.newRoleDB.yokeCfg) this.requestFetter(id)
    },
  })
  requestFetter = (id: number) =>
    MsgFun.fetters_fettersInfo(id, ({ tow, four }) => {
      DB.ins.newRoleDB.yokeInfo.set(id, { tow, four })
      mvc.send('ROLE_YOKE_RED')
    })
  /**
   * Merges by key: heroes the reply doesn't name keep their state. That lets the full query and
   * the reward answer share this handler.
   */
  private readonly setStates = ({ states }: Reply<'FIGHTER_HAND_BOOK_STATES'>) => {
    for (const { key, value } of states) DB.ins.newRoleDB.tableStateMap.set(key, value)
    mvc.send('UPDATE_ROLESBOOK_INFO')
  }
  /**
   * Field initialisers run from top to bottom and this one reads `setStates` at once, so it must
   * stay below that field. `takeServer` may stand above, as it reads it only when asked.
   */
  private readonly bookReward = new Draw(this.setStates)
  getRoleBookActiveReward(tids: number[]) {
    this.bookReward.ask(request(MsgFun.fighterHandbook_FighterHandBookReward, tids))
  }

  /** Of stars, wherever they are asked for. */
  readonly celebrations = celebrations()
  /** Of breakthroughs: the answer to a star may still be on its way. */
  private readonly breaches = celebrations()
  /** `kind` 0: to this level; else to this breakthrough. */
  requestPartnerLevelOrBreak(pid: number, kind: number, target: number, refused?: () => void) {
    const hero = DB.ins.roleDB.getFighterInfo(pid)
    if (kind !== LEVEL && hero) {
      const { attr: attrInfo, vo } = hero
      // Kept before the request, because the reply overwrites `breachLevel` and `fightValue` on
      // the same record.
      DB.ins.newRoleDB.cacheBreakData = { breakLv: vo.breachLevel, fightValue: vo.fightValue, attrInfo }
      this.breaches.expect(
        pid,
        ({ breachLevel }) => breachLevel,
        () => {
          // `tell` has already cleared the waiting entry, so if the player has closed the window
          // the celebration is dropped, not postponed.
          if (!mvc.getView('NewRoleBreakView')?.isOpen) return
          mvc.closeView('NewRoleBreakView')
          App.timer.doOnce(PAUSE, () => mvc.open('NewRoleBreakTipsView', hero))
        },
      )
    }
    MsgFun.partnergeneral_PartnerGeneralLevelOrBreak(pid, kind, target, (reply) => this.responsePartenrLevelOrBreak(reply), this, refused)
  }
  generalOnekeyUp = (pid: number, level: number) => MsgFun.partnergeneral_PartnerGeneralOneKeyUp(pid, level)
  responsePartenrLevelOrBreak({ pid, type, level, fightValue }: Reply<'PARTNER_GENERAL_LEVEL_OR_BREAK'>) {
    const { giftPushDB, roleDB } = DB.ins
    if (giftPushDB) giftPushDB.moduleFlag = true
    const hero = roleDB.getFighterInfo(pid)
    if (hero) {
      SoundHelper.getInstance().playTableMusic(type === LEVEL ? SOUND.level : SOUND.breach)
      if (type === LEVEL) hero.vo.level = level
      else {
        // Written before `tell`. `fightValue` follows only afterwards, but the result window opens
        // `PAUSE` milliseconds later and so finds it set.
        hero.vo.breachLevel = level
        this.breaches.tell()
      }
      hero.vo.fightValue = fightValue
    }
    // The reply is used only for level and fight value; attributes are asked for separately.
    // Listeners to `UPDATE_NEWROLE_EFFECT` can't count on new attributes yet and should wait for
    // `UPDATE_FIGHTER_ATTRINFO`.
    this.requestFighterAttrInfo(pid)
    mvc.send('UPDATE_NEWROLE_EFFECT')
  }

  /**
   * One instance for all three star requests, since they also share `lastStarAttr` and the single
   * waiting place in `celebrations`.
   */
  private readonly star = oneByOne()
  /** `gradeOf`: what the step raises; `show` celebrates it. */
  private askStar = <R extends Spent & { star: number; star2?: number[] }>(
    pid: number,
    gradeOf: (hero: FighterInfo['vo']) => number,
    show: (hero: FighterInfo) => void,
    send: Parameters<typeof this.star<R>>[0],
  ) =>
    this.star<R>(
      (back, refused) => {
        const hero = DB.ins.roleDB.getFighterInfo(pid)
        DB.ins.newRoleDB.lastStarAttr = hero?.attr ?? []
        // Has to precede `send`: `expect` reads the current grade as its baseline, and after the
        // reply there would be no rise left to see.
        if (hero) this.celebrations.expect(pid, gradeOf, () => show(hero))
        send(back, refused)
      },
      ({ star: stars, star2 = [], ...spent }) => {
        // A reply without `star2` stores an empty list, so steps done at the old star don't carry
        // over: `star2` [1, 2] becomes []. The record must be up to date before `tell` opens a
        // window on it.
        this.responseGneeralStar(pid, { stars, star2 }, spent)
        this.celebrations.tell()
      },
    )
  /** Last come the heroes who are spent, by kind as `getMatrialsByType` lists them. */
  requestGeneralStar = (pid: number, [own = [], camp = [], other = [], certain = [], ofCamp = []]: number[][]) =>
    this.askStar<Reply<'PARTNER_GENERAL_STAR_UP'>>(
      pid,
      ({ stars }) => stars,
      (hero) => mvc.open('NewRoleStarTipsView', hero),
      request(MsgFun.partnergeneral_PartnerGeneralStarUp, pid, own, camp, other, certain, ofCamp),
    )
  /**
   * Progress is the number of finished steps: going from `star2` [1] to [1, 2] counts as 1 to 2,
   * which is how a lost reply is still noticed on entering a scene.
   */
  requestStarStep = (pid: number, step: number, [own = [], camp = [], other = [], certain = [], ofCamp = []]: number[][]) =>
    this.askStar<Reply<'PARTNER_GENERAL_STAR_UP_SECOND_STAGE'>>(
      pid,
      ({ star2 }) => star2.length,
      (info) => {
        mvc.closeView('NewRoleStarSecondActiveView')
        mvc.open('NewRoleStarSecondSuccView', { type: 1, info, star2: step })
      },
      request(MsgFun.partnergeneral_PartnerGeneralStarUpSecondStage, pid, step, own, camp, other, certain, ofCamp),
    )
  /**
   * Sends no heroes to spend, only the pid. `info.vo.stars` is read when the window opens, so it
   * gives the new star.
   */
  requestGeneralStarUpSecondLvlUp = (pid: number) =>
    this.askStar<Reply<'PARTNER_GENERAL_STAR_UP_SECOND'>>(
      pid,
      ({ stars }) => stars,
      (info) => mvc.open('NewRoleStarSecondSuccView', { type: 2, info, star: info.vo.stars }),
      request(MsgFun.partnergeneral_PartnerGeneralStarUpSecond, pid),
    )
  /** The spent leave before anybody hears of it. */
  responseGneeralStar(
    pid: number,
    change: Partial<FighterInfo['vo']>,
    { ownPid = [], campCost = [], otherCost = [], aCost = [], specificCost = [] }: Spent,
  ) {
    const { newRoleDB, roleDB } = DB.ins
    const hero = roleDB.getFighterInfo(pid)
    if (hero) {
      Object.assign(hero.vo, change)
      SoundHelper.getInstance().playTableMusic(SOUND.star)
      // New stars on a hero who belongs to a fetter may change its levels, so codex and fetters
      // are asked for again.
      if (newRoleDB.yokeRoles.includes(hero.vo.tid)) this.takeServer()
    }
    // Outside the check above: the spent heroes go even if the raised one is no longer found.
    this.spend(ownPid, campCost, otherCost, aCost, specificCost)
  }
  /** Heroes whom an answer names as used up. */
  spend(...pids: readonly number[][]) {
    ModuleMgr.roleModule.remove(pids.flat())
  }

  requestFighterAttrInfo = (pid: number) =>
    MsgFun.partnergeneral_PartnerGeneralAttr(pid, ({ pid, attrInfo }) => {
      const hero = DB.ins.roleDB.getFighterInfo(pid)
      // Only the keys in the reply are overwritten. Without a hero nothing is stored, yet the
      // notice still goes out.
      for (const { key, value } of attrInfo) if (hero) hero.vo.attributes[key] = value
      mvc.send('UPDATE_FIGHTER_ATTRINFO', { attrInfo })
    })
  requestFighterAttrInfo2 = (pid: number, level: number, stars: number, breach: number, camp: number, steps: number[]) =>
    MsgFun.partnergeneral_PartnerGeneralAttrPreview(pid, level, stars, breach, camp, steps, (answer) => {
      // A preview never touches the hero's record. A 0 in `star2` marks the one without any step,
      // which is kept as the base for comparison.
      if (answer.star2.includes(0)) DB.ins.newRoleDB.zeroStepAttrInfo = answer.attrInfo
      mvc.send('UPDATE_FIGHTER_ATTRINFO2', answer)
    })

  requestLink(pid: number, partner: number) {
    const spirit = DB.ins.roleDB.getFighterInfo(pid)
    // Taken before the request, since the link may change both; an unknown spirit gives an empty
    // list and 0 stars.
    const [before, stars] = [spirit?.attr ?? [], spirit?.vo.stars ?? 0]
    MsgFun.partnergeneral_PartnerGeneralLink(pid, partner, () => mvc.send('LINK_FIGHTER_RESULT', 1, pid, before, stars))
  }
  sendFighterUnlink = (pid: number) => MsgFun.partnergeneral_PartnerGeneralUnlink(pid)
  raiseSpiritSkill = (pid: number, heroes: number[]) =>
    MsgFun.partnergeneral_PartnerGeneralSpiritSkill(pid, heroes, ({ spent }) => this.spend(spent))
  /**
   * The inner `lock` is the reply's and hides the requested one, so the record follows the
   * server's answer. The store's rule for keeping heroes compares this value with 1.
   */
  requestLock = (pid: number, lock: boolean) =>
    MsgFun.partnergeneral_PartnerGeneralLock(pid, lock, ({ lock }) => {
      const hero = DB.ins.roleDB.getFighterInfo(pid)
      if (!hero) return
      hero.vo.lock = lock
      mvc.send('UPDATE_FIGHTER_LOCK', hero)
    })

  // What others ask here, and the quenching does.
  fighterSkillUpLv = (pid: number, type: number) => ModuleMgr.quenchingModule.fighterSkillUpLv(pid, type)
  /**
   * `quenchingModule` takes the three lists as one array, in this order.
   */
  fighterSkillUpClass = (pid: number, type: number, own: number[], camp: number[], other: number[]) =>
    ModuleMgr.quenchingModule.fighterSkillUpClass(pid, type, [own, camp, other])

  /**
   * Pid 0 goes through the same handler, which copies however many ranks the reply holds.
   */
  requestFighterAllRank = () => this.requestFighterSingleRank(0)
  requestFighterSingleRank = (pid: number) =>
    MsgFun.partnergeneral_PartnerGeneralRank(pid, ({ ranks }) => {
      for (const { key, value } of ranks) DB.ins.roleDB.ranks[key] = value
      mvc.send('UPDATE_NEWROLE_PARTENER_INFO')
    })
}
ModuleMgr.newRoleModule = new NewRoleModule()
