import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { showPlayer } from '#play'
import { DB, valueAt } from '#state'
import { betCap, PHASE, STAGE } from './rules'
import { getArenaHegemony } from './tournament.tables'

type Ranking = Reply<'WAR_ARENA_RANK_INFO'>
export type Match = Reply<'WAR_ARENA_MY_FIGHT_INFO'>
export type Competitor = Match['competitors'][number]
export type Group = Reply<'WAR_ARENA_GROUP_INFO'>['dataList'][number]
export type Past = Reply<'WAR_ARENA_RECORD_INFO'>['list'][number]
export type PastBet = Reply<'WAR_ARENA_BET_INFO'>['list'][number]

/** What of it is new. */
export type HegemonyNotice = `HEGEMONY_${'UPDATE' | 'RANK' | 'LIKE' | 'GROUP' | 'BATTLERECORD' | 'BET'}_INFO`

/** The second realm. */
export const ACROSS = 2
const STAGES = ['', '选拔赛', '32强', '16强', '8强', '4强', '决赛']
export const GROUP_NAMES = ['A组', 'B组', 'C组', 'D组']
export const PHASE_NAMES: Record<number, string> = { [PHASE.prepare]: '准备阶段:', [PHASE.bet]: '竞猜阶段:', [PHASE.battle]: '战斗阶段:' }
/** "选拔赛第7回合", "16强". */
export const stageText = ({ matchStage, round }: { matchStage: number; round: number }) =>
  `${STAGES[matchStage] ?? ''}${matchStage === STAGE.selection && round ? `第${round}回合` : ''}`

/** A contest in which the best knock each other out, once a week, while everybody looks on and bets. */
export class HegemonyDB {
  readonly stageName = STAGES
  readonly groupName = GROUP_NAMES
  /** Of the phases of a round, in short. */
  readonly roundName = ['', '准备', '下注', '战斗']
  /** Both sides of the fight that is shown again. */
  battleName: readonly [left: string, right: string] = ['', '']
  warArenaInfo?: Reply<'ARENA_HEGEMONY_GET_INFO'>
  arenaStageInfo?: Reply<'WAR_ARENA_STAGE_INFO'>
  /** The player's own match of this round; without sides he has none. */
  battleInfo?: Match
  /** That on which everybody bets. */
  matchInfo?: Reply<'WAR_ARENA_MATCH_INFO'>
  rankInfo?: Ranking
  groupInfo: readonly Group[] = []
  records?: Past[]
  bets?: PastBet[]

  /** Keeps what the server has told, and tells everybody. */
  set(news: Partial<HegemonyDB>, notice: HegemonyNotice = 'HEGEMONY_UPDATE_INFO') {
    Object.assign(this, news)
    mvc.send(notice)
  }
  /** What is bet on either side now. */
  setBets(bets: Reply<'WAR_ARENA_BET'>) {
    if (this.matchInfo) this.set({ matchInfo: { ...this.matchInfo, ...bets } })
  }
  setLike({ playerId, likeNum, remainNum }: Reply<'WAR_ARENA_LIKE'>) {
    const { warArenaInfo: info, rankInfo } = this
    if (!info) return
    for (const one of [...info.topThreeList, ...(rankInfo?.rankList ?? [])]) if (one.playerId === playerId) one.likeNum = likeNum
    this.set({ warArenaInfo: { ...info, remainNum, likeTargets: [...info.likeTargets, playerId] } }, 'HEGEMONY_LIKE_INFO')
  }

  get season() {
    return getArenaHegemony(this.warArenaInfo?.id ?? 0)
  }
  /** `ACROSS`: among the best of several servers. */
  get realmType() {
    return this.season?.realm ?? 1
  }

  // ---- By realm: one of the two holds its tournament, and what is kept belongs to that

  private of = <T>(realm: number, record: T) => ((realm === 1) === (this.realmType === 1) ? record : undefined)
  checkMainInfo = (realm: number) => this.of(realm, this.warArenaInfo)
  checkStageInfo = (realm: number) => this.of(realm, this.arenaStageInfo)
  checkBattleInfo = (realm: number) => this.of(realm, this.battleInfo)
  checkRankInfo = (realm: number) => this.of(realm, this.rankInfo)
  checkMatchInfo = (realm: number) => this.of(realm, this.matchInfo)
  checkGroupInfo = (realm: number) => this.of(realm, this.groupInfo)
  get arenaHegemonyInfo() {
    return this.checkMainInfo(ACROSS)
  }
  get arenaHegemonyStageInfo() {
    return this.checkStageInfo(ACROSS)
  }
  get arenaHegemonyBattleInfo() {
    return this.checkBattleInfo(ACROSS)
  }
  get arenaHegemonyRankInfo() {
    return this.checkRankInfo(ACROSS)
  }
  get arenaHegemonyMatchInfo() {
    return this.checkMatchInfo(ACROSS)
  }
  get arenaHegemonyGroupInfo() {
    return this.checkGroupInfo(ACROSS)
  }

  /** Who takes part, without doing anything for it. */
  get entrants() {
    return this.realmType === 1 ? '本周本服无双演武128强玩家自动参加' : '本周本服巅峰争霸32强玩家自动参加'
  }
  /** It takes place now. */
  checkHegemongTime = (realm = this.realmType) => !!this.checkMainInfo(realm)?.state
  getStageName(realm = this.realmType) {
    const info = this.checkMainInfo(realm)
    return info?.state ? stageText(info) : ''
  }
  isPhase = (phase: number) => this.checkHegemongTime() && this.arenaStageInfo?.timeStage === phase
  /** He has a match in this round. */
  checkIsInBattleFoMe = (realm = this.realmType) => !!this.checkBattleInfo(realm)?.competitors.length
  isLike = (playerId: number) => !!this.warArenaInfo?.likeTargets.includes(playerId)
  /** The card of somebody else. */
  lookPlayerInfo = showPlayer
  getBetData = (playerId: number, realm = this.realmType) => valueAt(this.checkMatchInfo(realm)?.betList, playerId)
  getMaxBetData(realm = this.realmType) {
    const season = this.of(realm, this.season)
    return season ? betCap(season) : 0
  }
  /** How long bets are taken in each round, in seconds. */
  getQuizTime = (realm = this.realmType) => this.of(realm, this.season)?.times[PHASE.bet] ?? 0
  /** A bet was right; the last fight is over. */
  showQuizTips = (result?: Reply<'WAR_ARENA_BET_TIP'>) => void (result && mvc.open('HegemonyMyQuizResult', result))
  showEndTips = (result?: Reply<'WAR_ARENA_END_TIP'>) => void (result && mvc.open('HegemonyBattleResultView', result))

  // ---- The tree: groups from 1, the fifth is that of the last four

  getTeamInfo = (group: number, realm = this.realmType) => this.checkGroupInfo(realm)?.find(({ groupIndex }) => groupIndex === group)
  /** Its matches. */
  getGroupInfo = (group: number, realm?: number) => this.getTeamInfo(group, realm)?.matchInfoList
  getPlayerData = (group: number, id = 0, realm?: number) =>
    this.getTeamInfo(group, realm)?.competitors.find(({ playerId }) => playerId === id)

  /** The first side is the player's own, if he is in it. */
  sidesOf<T extends { playerId: number }>(sides: readonly T[]) {
    return sides[1]?.playerId === DB.ins.playerInfo.playerId ? [...sides].reverse() : sides
  }
}
