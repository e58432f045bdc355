/*
 * Ties the three-player battle into the game: it names its windows and notices, sets up one store
 * and one module that others reach through DB.ins and ModuleMgr, and adds its entry among the
 * bouts and its kind of fight. Server messages go into the store, whose setters send the notices,
 * and the module then closes whatever the new state has outdated. Requests leave through MsgFun;
 * those that change the team check the phase, and where needed the captaincy, then ask for the
 * team list again once answered.
 */
import { StringUtils } from '#base'
import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { addBout } from '#features/pvp/hub/bouts'
import '#features/pvp/hub/hub.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, prepareFight, renewOpen } from '#play'
import { ask, DB, PC, tip } from '#state'
import './three-player-battle.messages'
import { readScores, SEATS } from './rules'
import { PHASE, ThreeBattleDB, type ThreeTeamVO } from './three-player-battle.store'

declare module '#names' {
  interface Notices extends Record<(typeof notices)[number], []> {}
  interface Modules {
    threeBattleModule: ThreeBattleModule
  }
  interface Stores {
    threeBattleDB: ThreeBattleDB
  }
  // ThreeBattlePlayerView is written out by hand because it takes an argument on opening; the
  // other names come from the two lists below and take none.
  interface Views extends Record<(typeof windows)[number] | (typeof teamWindows)[number], undefined> {
    /** 1: begins with whom the captain can invite. */
    ThreeBattlePlayerView: number | undefined
  }
}
/**
 * The literal names must survive as types, for Notices is built from them; without "as const" they
 * would widen to string and any notice name would pass.
 */
const notices = [
  'THREEBATTLE_INFO_UPDATE',
  'THREEBATTLE_MYTEAM_UPDATE',
  'THREEBATTLE_ACTLIST_UPDATE',
  'THREEBATTLE_RANKLIST_UPDATE',
  'THREEBATTLE_HALLTABONE_UPDATE',
  'THREEBATTLE_HALLTABTWO_UPDATE',
  'THREEBATTLE_HALLTABTHREE_UPDATE',
  'THREEBATTLE_YAOQING_UPDATE',
  'THREEBATTLE_SHENQING_UPDATE',
  'THREEBATTLE_REWARD_UPDATE',
  'THREEBATTLE_REPORT_UPDATE',
  'THREEBATTLE_REWARD_DOT',
  'THREEBATTLE_SHENQING_DOT',
  'THREEBATTLE_YAOQING_DOT',
] as const
const windows = [
  'ThreeBattleMainView',
  'ThreeBattleActView',
  'ThreeBattleRankView',
  'ThreeBattleReportView',
  'ThreeBattleRewardView',
] as const
const teamWindows = ['ThreeBattleTeamHallView', 'ThreeBattleTeamSetView', 'ThreeBattleZuDuiView'] as const
/** Nobody has them without a team. */
const ofTeam = ['ThreeBattleZuDuiView', 'ThreeBattlePlayerView'] as const
/** What they offer is over with the phase. */
const DURING = [
  ['ThreeBattleTeamSetView', PHASE.team],
  ['ThreeBattlePlayerView', PHASE.team],
  ['ThreeBattleActView', PHASE.battle],
] as const
/** What is asked over the team hall is about a team, or a phase, that has gone. */
const closeQuestion = () => {
  // The question is closed only while the hall is open, so that one asked from elsewhere stays.
  if (mvc.getView('ThreeBattleTeamHallView')?.isOpen) mvc.closeView('alertView')
}
// The views read DB.ins.threeBattleDB and ModuleMgr.threeBattleModule while they load. A plain
// import would run them before the assignments in this file and leave both undefined.
mvc.later(() => import('./three-player-battle.views'), ...windows)
mvc.later(() => import('./team.views'), ...teamWindows, 'ThreeBattlePlayerView')

const db = new ThreeBattleDB()
DB.ins.threeBattleDB = db

const KIND = BattleType.THREE_BATTLE
const func = PC.THREE_BATTLE
const PHASES = {
  [PHASE.rest]: { time: '下轮组队：', desc: '三英休整，静待下轮' },
  [PHASE.team]: { time: '组队阶段：', desc: '招贤纳士，三人成军' },
  [PHASE.battle]: { time: '争锋阶段：', desc: '三英联手，逐鹿群雄' },
}
addBout(5, {
  func,
  open: () => mvc.open('ThreeBattleMainView'),
  red: () => db.red,
  tell() {
    // Until the first info arrives the store holds mere defaults, a rest that ends at 0, which
    // must not be shown as news.
    if (!db.isTold) return {}
    const { battleType, battleTypeEndTime: end } = db.info
    const { rank } = db.myTeamInfo
    const isOn = db.isPhase(PHASE.battle)
    // A status that the store doesn't know keeps the earlier phase, so battleType is one of the
    // three keys. A rank of 0 is left out.
    return { ...PHASES[battleType]!, end, isOn, rank: isOn && rank ? String(rank) : undefined }
  },
})
fights.add(KIND, {
  title: '三英会战',
  func,
  isClosed: true,
  wounds: true,
  unseen: 'ends',
  skip: () => true,
  editor: () => ({ showBtnSave: true }),
  begins: () => mvc.closeView('ThreeBattleActView'), // it would lie over the fight
  opening: ({ key }) => `第${StringUtils.numToChn(key)}阵`,
  enemy({ param }) {
    const [own, other] = readScores(param)
    return own && other && [own.name, other.name]
  },
  // A win shows just the own gain: 100 before and 112 after gives "积分 +12". Any other result hands
  // over the scores of both sides.
  news({ result, param }) {
    const scores = readScores(param)
    const [own] = scores
    return result === 1 ? { title: own && `积分 +${own.after - own.before}` } : { scores }
  },
})

export class ThreeBattleModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_THREE_TOGETHER_GET_INFO, (info: Reply<'THREE_TOGETHER_GET_INFO'>) => {
      // The old phase has to be read before setInfo replaces it, or no change could be noticed
      // below.
      const { battleType: before } = db.info
      db.setInfo(info)
      for (const [view, phase] of DURING) if (!db.isPhase(phase)) mvc.closeView(view)
      // The same phase told again leaves the hall and its question open; only a real change closes
      // them.
      if (db.isPhase(before)) return
      closeQuestion()
      mvc.closeView('ThreeBattleTeamHallView')
    })
    Net.cmds.on(MsgConst.S_THREE_TOGETHER_GET_ARMY_LIST, this.armiesBack, this)
    Net.cmds.on(MsgConst.S_THREE_TOGETHER_GET_PLAYER_LIST, (all: Reply<'THREE_TOGETHER_GET_PLAYER_LIST'>) => db.setPlayers(all))
    Net.cmds.on(MsgConst.S_THREE_TOGETHER_GET_REWARD_INFO, (all: Reply<'THREE_TOGETHER_GET_REWARD_INFO'>) => db.setRewards(all))
  }
  /**
   * The end time of the phase in which the last team list came. It serves as the mark of that
   * phase: a list under another end time belongs to a new one, whose differences are no news about
   * members.
   */
  private toldIn = 0
  /** Also says who has come and gone, as long as the same phase lasts. */
  private armiesBack(all: Reply<'THREE_TOGETHER_GET_ARMY_LIST'>) {
    const { battleTypeEndTime: phase } = db.info
    // These are taken before setArmies puts a new team object in place; the old members stay
    // intact for the comparison.
    const { id, myTeamInfo: before, isBaoMing } = db.myTeamInfo
    db.setArmies(all)
    renewOpen({ ThreeBattleReportView: this.getReportList, ThreeBattleRankView: this.getRankList })
    const { myTeamInfo: now } = db.myTeamInfo
    if (!now.length) for (const name of ofTeam) mvc.closeView(name)
    if (!now.length && before.length) closeQuestion()
    if (now.length && !before.length) mvc.closeView('ThreeBattleTeamSetView') // his own team's answer got lost, or another has taken him in
    // Both are needed: the same phase, and a team to compare with. Whoever has just joined
    // therefore isn't told that all the others have joined.
    const isSame = this.toldIn === phase && before.length > 0
    this.toldIn = phase
    // The team was below full strength and not registered when it vanished. Told only if the
    // fights have begun since the last list, it explains why the player has no team now.
    const stayedOut = !now.length && before.length > 0 && before.length < SEATS && !isBaoMing
    if (!isSame && stayedOut && db.isPhase(PHASE.battle)) tip('队伍未满员，也未报名，未能参战')
    if (!isSame) return
    if (!now.length) return tip('您已离开队伍')
    // Compared by id, since setArmies builds new objects and identity would make everybody both
    // leave and join. From [1, 2] to [1, 3], 2 has left and 3 has joined.
    const without = (ones: typeof now, others: typeof now) => ones.filter((one) => !others.some((other) => other.id === one.id))
    for (const { name } of without(before, now)) tip(`${name}离开了队伍`)
    for (const { name } of without(now, before)) tip(`${name}加入了队伍`)
    // A team carries its captain's id, so a changed id that is now the player's own means that he
    // has taken over.
    if (id !== db.myTeamInfo.id && db.myIsCap) tip('您已成为队长')
  }
  /**
   * The due time is a function because the phase end and the next challenge move with each info; a
   * value read here would stay at its default.
   */
  override takeServer = keepFresh({
    func,
    fights: [KIND],
    due: () => db.due,
    ask: () => {
      this.getInfo()
      this.getMyTeamInfo()
      this.getYaoQingList()
      this.getRewardInfo()
    },
  })
  /**
   * The requests are arrow fields so that they can be handed over bare, as reply callbacks or
   * click handlers, and still find the module.
   */
  getInfo = () => MsgFun.threeTogether_ThreeTogetherGetInfo()
  getMyTeamInfo = () => MsgFun.threeTogether_ThreeTogetherGetArmyList()
  getYaoQingList = () => MsgFun.threeTogether_ThreeTogetherGetPlayerList()
  getRewardInfo = () => MsgFun.threeTogether_ThreeTogetherGetRewardInfo()
  getActList = () => {
    db.setTargets([]) // the server chooses anew, and refuses a fight with any other
    MsgFun.threeTogether_ThreeTogetherGetTargetList(({ armys }) => db.setTargets(armys))
  }
  getRankList = () => MsgFun.threeTogether_ThreeTogetherGetRankList(({ armys }) => db.setRanking(armys))
  getReportList = () => MsgFun.threeTogether_ThreeTogetherGetReportList(({ reports }) => db.setReports(reports))
  /**
   * The claim itself changes nothing in the store; the stage moves from 0 to 1 when the renewed
   * list names the id as received.
   */
  getReward = (id: number) => MsgFun.threeTogether_ThreeTogetherReceiveReward(id, this.getRewardInfo)

  // ---- Teams. What has become of them the server tells everybody whom it concerns; whoever has changed something asks, too.

  /** Whether teams form now; if not, the player is told so. */
  mayForm() {
    if (!db.isPhase(PHASE.team)) tip('当前不在组队阶段')
    return db.isPhase(PHASE.team)
  }
  /**
   * This refuses a player without a team as well, for myIsCap requires one.
   */
  mayLead() {
    if (!db.myIsCap) tip('只有队长可操作')
    return db.myIsCap
  }
  /** Forms a team, or changes what the own one is called and asks for. */
  setTeam(name: string, level: number, power: number) {
    const done = () => {
      mvc.closeView('ThreeBattleTeamSetView')
      this.getMyTeamInfo()
    }
    if (!this.mayForm()) return
    // Captaincy is checked only where there is a team; asked earlier, it would keep everybody from
    // founding one.
    if (!db.hasTeam) MsgFun.threeTogether_ThreeTogetherCreateArmy(name, level, power, done)
    else if (this.mayLead()) MsgFun.threeTogether_ThreeTogetherSetArmy(name, level, power, done)
  }
  /**
   * The first reason that applies is the only one told; mayForm tells its own. Limits are
   * inclusive: a team asking for level 40 refuses 30 and takes 40, and 0 lets everybody in.
   */
  teamShenQing({ id, isShenQing, lvLimit, actLimit }: ThreeTeamVO) {
    const { level, fightValue } = DB.ins.playerInfo
    if (db.hasTeam) tip('您当前已有队伍')
    else if (isShenQing) tip('已申请该队伍')
    else if (!this.mayForm()) return
    else if (level < lvLimit || fightValue < actLimit) tip('您不符合该队伍的审核条件')
    else MsgFun.threeTogether_ThreeTogetherApply(id, this.getMyTeamInfo)
  }
  teamYaoQingMe = (id: number, isYes: boolean) => MsgFun.threeTogether_ThreeTogetherAnswerInvite(id, Number(isYes), this.getMyTeamInfo)
  tiChuPlayer(id: number) {
    // Registration comes first because it forbids this even to the captain in the right phase. The
    // && stops at the first refusal, so one tap gives one tip.
    if (db.myTeamInfo.isBaoMing) tip('当前已报名，不可踢出队员')
    else if (this.mayForm() && this.mayLead()) MsgFun.threeTogether_ThreeTogetherExpel(id, this.getMyTeamInfo)
  }
  // Whoever asks for the players again is shown others.
  shenQingPlayer = (id: number, isYes: boolean) =>
    MsgFun.threeTogether_ThreeTogetherAnswerApply(id, Number(isYes), () => {
      // The applicant is taken out of the list here, without asking for it anew; the team list is
      // asked for because a yes may have brought a member.
      db.dropApplicants(id)
      this.getMyTeamInfo()
    })
  oneKeyremove = () => MsgFun.threeTogether_ThreeTogetherClearApply(() => db.dropApplicants())
  invite = (id: number) => MsgFun.threeTogether_ThreeTogetherInvite(id, () => db.setInvited(id))
  leave() {
    // The checks run before the question and not again on yes; closeQuestion removes a question
    // asked over the hall when the phase or the team goes.
    if (db.myTeamInfo.isBaoMing) tip('当前已报名，不可退出队伍')
    else if (this.mayForm()) ask('确定要退出当前队伍吗？', { yes: () => MsgFun.threeTogether_ThreeTogetherLeaveArmy(this.getMyTeamInfo) })
  }
  signUp() {
    if (!this.mayForm() || !this.mayLead()) return
    const sign = () =>
      MsgFun.threeTogether_ThreeTogetherSignUp(() => {
        tip('报名成功')
        this.getMyTeamInfo()
      })
    // A full team signs up at once. Otherwise the captain confirms first, because afterwards
    // nobody can be expelled or leave.
    if (db.isFull) sign()
    else ask('队伍尚未满员，开战时由江湖义士补齐。报名后不可再踢出或退出，是否报名？', { yes: sign })
  }
  setPosition = (seats: string) =>
    MsgFun.threeTogether_ThreeTogetherSetPos(seats, ({ pos }) => {
      // The seats come from the reply, not from what was sent, so the store follows what the
      // server has saved.
      db.setSeats(pos)
      mvc.closeView('ThreeBattleZuDuiView')
      tip('保存成功')
    })
  editLineup = () => prepareFight(KIND)
  fight = (team: number) => ModuleMgr.battleModule.startBattle(KIND, team)
}
ModuleMgr.threeBattleModule = new ThreeBattleModule()
