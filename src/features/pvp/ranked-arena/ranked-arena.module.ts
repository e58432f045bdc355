import { BattleType } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { ArrayingViewVO } from '#battle/formation/arraying-vo'
import { fights } from '#battle/kinds'
import { addBout } from '#features/pvp/hub/bouts'
import '#features/pvp/hub/hub.module'
import '#features/pvp/leaderboards/leaderboards.module'
import { LORDS, SORT } from '#features/pvp/leaderboards/leaderboards.store'
import '#features/recruit/recruit/recruit.messages'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, type Offer, offer, prepareFight, renewOpen, spots, tellIn } from '#play'
import { ask, DB, factorText, getFunctionOpen, PC, tip } from '#state'
import type { PlaceChange } from '#windows/place-change'
import './ranked-arena.messages'
import { type ArenaEntry, NewArenaDB } from './ranked-arena.store'

declare module '#names' {
  interface Notices {
    UPDATE_NEWARENA_INFO: []
    /** A fight is shown again: what lies over the arena gives way. */
    UPDATE_NEWARENA_REPLAY: []
  }
  interface Modules {
    newArenaModule: NewArenaModule
  }
  interface Stores {
    newArenaDB: NewArenaDB
  }
  interface Views {
    /** 1: begins with the tournament. */
    NewArenaMainView: number | undefined
    NewArenaContentView: undefined
    NewArenaReportView: undefined
    NewArenaBuyView: Offer
    NewArenaChangeWin: PlaceChange
  }
}
mvc.later(
  () => import('./ranked-arena.views'),
  PC.AREA_ID,
  'NewArenaMainView',
  'NewArenaContentView',
  'NewArenaReportView',
  'NewArenaBuyView',
  'NewArenaChangeWin',
)

const db = new NewArenaDB()
DB.ins.newArenaDB = db

const ARENA = 0
const powerOf = (kind: number) =>
  DB.ins.arrayingDB.getParamData(kind)?.pids.reduce((sum, pid) => sum + (DB.ins.roleDB?.getFighterInfo(pid)?.getPower() ?? 0), 0) ?? 0
/** Whoever keeps no lineup of its own for it defends himself with the main one. */
const isDefenceWeak = () => {
  const defence = powerOf(BattleType.ARENA_FIGHT_DEF)
  return defence > 0 && defence < powerOf(BattleType.MAIN_INS_FIGHT)
}
spots.add(`arena/${ARENA}`, {
  func: PC.AREA_ID,
  shown: () => db.checkIsOpen(),
  red: () => db.checkArenaRed(),
  page: () => import('./arena.page').then(({ NewArenaTabView1 }) => NewArenaTabView1),
})
addBout(1, {
  func: PC.AREA_ID,
  shown: () => db.checkIsOpen(),
  red: () => db.checkArenaRed(),
  open: () => mvc.open('NewArenaMainView', ARENA),
  ask: () => ModuleMgr.newArenaModule.askAll(),
  tell: () => ({
    time: '赛季剩余：',
    end: db.arenaInfo.seasonEndTime,
    isOn: db.checkActivityStart(),
    rank: db.getMyRank() ? String(db.getMyRank()) : '未上榜',
    isWeak: isDefenceWeak(),
  }),
})

/** The right to skip fights, and the card that gives it. */
const CARD = 8
const SKIPPING = 8
const HINT = 30_938
/** At the highest VIP level there is no more to be had, nor where nothing is sold. */
const moreFor = () => (DB.ins.playerInfo.vip === DB.ins.vipDB?.maxVip || !DB.ins.showActivity() ? '' : '，提高VIP等级可购买更多')
/** The score with which everybody begins. */
const FIRST_SCORE = 1020
const mayNot = () => !((DB.ins.newrechargeDB?.getPrivilegeValue(CARD, SKIPPING) ?? 0) > 0)
const maySkip = () => {
  if (!mayNot()) return true
  const yes = () => {
    DB.ins.newrechargeDB.cardOpen = CARD
    spots.open('icon/548')
  }
  if (DB.ins.showActivity()) ask('购买无双特权可跳过战斗，是否前往激活？', { yes })
  return false
}
fights.add(BattleType.ARENA_FIGHT, {
  title: '竞技场',
  func: PC.AREA_ID,
  ground: PC.AREA_ID,
  skip: () => DB.ins.showActivity(),
  isBarred: mayNot,
  enemy: () => db.targetInfo?.playerName,
  maySkip,
  hint: () =>
    db.player?.score === FIRST_SCORE && DB.ins.playerInfo.level === getFunctionOpen(PC.AREA_ID)?.playerLv ? factorText(HINT) : undefined,
  news({ extraInfo, result }) {
    const { challengerFinalScore: score = 0, challengerChangeScore: change = 0 } = extraInfo ?? {}
    return result === 1 ? { title: `无双积分：${score}（+${change}）` } : {}
  },
})
fights.add(BattleType.ARENA_FIGHT_DEF, {
  title: '无双防守',
  func: PC.AREA_ID,
  isListed: true,
  editor: () => ({ showBtnSave: true }),
})

export class NewArenaModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_DI_ARENA_ATTACKED, () => {
      if (this.isSeen) this.askAll()
      else this.wasAttacked = DB.ins.isInBattleScene
      renewOpen({ NewArenaReportView: this.requestArenaRecordInfo })
    })
    mvc.on('BATTLE_EXIT_SCENE', () => {
      const isLate = this.wasAttacked && this.isSeen && !ModuleMgr.battleNewModule?.checkFunBattleExit(PC.AREA_ID)
      this.wasAttacked = false
      if (isLate) this.askAll() // a fight of his own asks when it has told who wins
    })
    mvc.on('SUPERCARD_INFO', () => {
      if (db.arenaInfo.selfActionFight && mayNot()) db.setInfo({ selfActionFight: 0 }) // the card has ended
    })
    Net.cmds.on(MsgConst.S_DI_ARENA_BOUGHT, ({ times }: Reply<'DI_ARENA_BOUGHT'>) => {
      DB.ins.otherDB.buyArenaTime = times
    })
    mvc.on('BATTLE_END', (ended) => {
      const { type, result, isRePlay, extraInfo } = ended as BattleCacheData
      // A victory's own screen has told it.
      if (type === BattleType.ARENA_FIGHT && result !== 1 && !isRePlay && extraInfo)
        tip(`无双积分：${extraInfo.challengerFinalScore}（${extraInfo.challengerChangeScore}）`)
    })
  }
  /** While a fight hid the arena. */
  private wasAttacked = false
  private get isSeen() {
    return !!mvc.getView('NewArenaMainView')?.isOpen && !DB.ins.isInBattleScene
  }
  /** Until its first ranking has come: in it everybody begins anew, and nobody has risen. */
  private isNewSeason = false
  override takeServer = keepFresh({
    func: PC.AREA_ID,
    owner: () => db.checkIsOpen(),
    drop: () => {
      this.isNewSeason = true
    },
    views: ['NewArenaContentView', 'NewArenaBuyView'],
    over: '赛季已结束',
    ask: () => this.askAll(),
    fights: [BattleType.ARENA_FIGHT],
    due: () => db.arenaInfo.seasonEndTime || Number.POSITIVE_INFINITY,
  })
  /** Own record, ranking and opponents. */
  askAll() {
    this.requestArenaInfo()
    this.requestArenaRankInfo()
    this.requestMatchArenaInfo()
  }
  requestArenaInfo = () =>
    db.checkIsOpen() &&
    MsgFun.diArena_DiArenaPlayerInfo((info) => {
      if (info.seasonStartTime !== db.arenaInfo.seasonStartTime) this.isNewSeason = true
      db.setInfo(info)
    })
  requestArenaRankInfo = () =>
    db.checkIsOpen() &&
    MsgFun.diArena_DiArenaRankingInfo((ranking) => {
      const [before, section] = [db.getMyRank(), db.getArenaRankId()]
      db.setRanking(ranking)
      const hasRisen = () => !!db.getArenaRankId() && (db.getArenaRankId() < section || !section)
      const tell = () => {
        if (!hasRisen()) return // lost again meanwhile
        const places = { lastRank: before, nowRank: db.getMyRank(), reward: db.getDailyReward() }
        mvc.open('NewArenaChangeWin', { ...places, note: '奖励每日通过邮件发送' })
      }
      const isNews = !this.isNewSeason && before && hasRisen()
      this.isNewSeason = false
      if (isNews) tellIn('NewArenaMainView', tell) // others have lost, or he has gone on
    })
  requestMatchArenaInfo = () =>
    db.checkIsOpen() &&
    MsgFun.diArena_DiArenaMatchInfo(({ matchs }) => {
      db.matchInfo = matchs
      mvc.send('UPDATE_NEWARENA_INFO')
    })
  requestArenaBoxReward = (box: number) => MsgFun.diArena_DiArenaWeekActive(box, (taken) => db.setInfo(taken))
  requestArenaRecordInfo = () =>
    MsgFun.diArena_DiArenaFightRecordInfo(({ rankingDatas }) => {
      db.reportDatas = rankingDatas
      mvc.send('UPDATE_NEWARENA_INFO')
    })
  /** 1: fights are skipped from now on, which takes the same right as skipping one. It counts at once: its tick would go out until the answer. */
  requestArenaSelfActionFight(mode: number) {
    if (mode && !maySkip()) return
    const take = (selfActionFight: number) => db.setInfo({ selfActionFight })
    take(mode)
    MsgFun.diArena_DiArenaSelfActionFight(
      mode,
      ({ type }) => take(type),
      this,
      () => take(1 - mode),
    )
  }
  /** Anybody of the ranking; `type` isn't 0 for a robot. The first three are liked as on the leaderboards. */
  requestArenaLike = (id: number, type: number) => MsgFun.diArena_DiArenaLikeFighter(id, type, ({ playerData }) => db.setLiked(playerData))
  like = (place: number) => ModuleMgr.rankModule.like(LORDS, SORT.arena, place)
  buyTickets = () => {
    const { ticket, ticketPrice, toBuy: left } = db
    const take = (count: number) => MsgFun.recruit_BuyRedRecruitItem(ticket.id, count, () => mvc.send('UPDATE_NEWARENA_INFO'))
    const about = left === undefined ? undefined : `今日可购买次数：${left}${moreFor()}`
    offer({
      items: [{ id: ticket.id, num: 1 }],
      left,
      price: [ticketPrice],
      many: 'NewArenaBuyView',
      take,
      about,
      tips: { done: `今日购买次数已用完${moreFor()}` },
    }).tap()
  }

  challenge(rival: ArenaEntry) {
    if (ModuleMgr.battleNewModule.isAsking) return
    db.targetInfo = rival
    const skips = db.arenaInfo.selfActionFight === 1
    if (!skips) mvc.closeView('NewArenaContentView') // it asks for the ranking: after the fight, that would tell who wins
    ModuleMgr.battleModule.showBattle(BattleType.ARENA_FIGHT, `${db.keyOf(rival)}_${rival.type}`, 1, '', skips)
    ModuleMgr.guideModule?.goNextStep('CLICK_FREE_CHALLENGE')
  }
  /** Among all lineups that the player keeps. */
  editDefence = () => prepareFight(BattleType.ARENA_FIGHT_DEF, undefined, { type: ArrayingViewVO.TYPE2 })
}
ModuleMgr.newArenaModule = new NewArenaModule()
