import { ENEMY, PLAYER } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import type { Reply } from '#net/messages'
import { nextPrice } from '#play'
import { DB, type Item } from '#state'
import {
  getTeamsPvpRank,
  getTeamsPvpSeason,
  teamsPvpRankRows,
  teamsPvpRankTierRows,
  teamsPvpWinsRows,
  type WinBox,
} from './teams-ladder.tables'

export type Info = Reply<'TEAMS_PVP_GET_INFO'>
export type Target = Info['targetList'][number]
export type Match = Reply<'TEAMS_PVP_GET_BATTLE_RECORDS'>['records'][number]
/** Against whom a match is, or was. `difficulty` 0: he attacked. */
type Rival = Pick<Match, 'difficulty' | 'head' | 'name'> & { score?: number }
/** How a match has ended, fight by fight. */
export interface Result {
  /** What the score has gained. */
  score: number
  /** 1: won. */
  result: number
  winNum: number
  loseNum: number
  list: { difficulty: number; battleCacheData: BattleCacheData; head: string; name: string; isWin: boolean }[]
}

/** A season in which players climb by matches of three teams a side. */
export class TopBattleDB {
  topBattleInfo?: Info
  /** As they were when the player was last told of a change. */
  grade = 0
  historyGrade = 0
  /** A match of the player's own is shown, or what it has changed isn't known yet. */
  isBattle = false
  /** One of its fights is shown again: its result comes back afterwards. */
  isReplaying = false
  /** By how much the grade, and the highest one so far, have changed. */
  danChange: readonly [grade: number, history: number] | [] = []
  /** Whom the player wants to challenge, or has challenged last. */
  baseData?: Target
  /** The last matches, the latest first; nothing until the server has told. */
  recordList?: readonly Match[]

  private toldAt = 0
  /** When it changes by itself. */
  get due() {
    const { nextRecoveryTime = 0, nextRefreshTime = 0, seasonEndTime = 0 } = this.topBattleInfo ?? {}
    return Math.min(...[nextRecoveryTime, nextRefreshTime, seasonEndTime].filter((time) => time > this.toldAt), Number.POSITIVE_INFINITY)
  }

  get actCfg() {
    return getTeamsPvpSeason(this.topBattleInfo?.seasonConfigId ?? 0)
  }
  /** The player sees a match of his own, or how it has ended. */
  get isWatching() {
    return DB.ins.battleDB.getBattleCacheDataList(this.TYPE, true).length > 0
  }
  constructor(private readonly TYPE: number) {}

  /** Tells whether there is a change of grade to be shown. What is still fought before the player's eyes isn't given away. */
  setInfo(info: Info) {
    this.topBattleInfo = info
    this.toldAt = DB.ins.serverTimeDB.nowServerSecond
    if (this.isBattle && this.isWatching) return false
    const isChanged = this.isBattle && info.grade !== this.grade
    if (isChanged) this.danChange = [info.grade - this.grade, info.historyGrade - this.historyGrade]
    Object.assign(this, { isBattle: false, grade: info.grade, historyGrade: info.historyGrade })
    return isChanged
  }
  patch(info: Partial<Info>) {
    if (this.topBattleInfo) this.topBattleInfo = { ...this.topBattleInfo, ...info }
  }
  getRecordData = (reportId: number) => this.recordList?.find(({ battleReportId }) => battleReportId === reportId)

  // ---- Grades

  get gradeRow() {
    return getTeamsPvpRank(this.topBattleInfo?.grade ?? 0)
  }
  get tiers() {
    return teamsPvpRankTierRows()
  }
  gradesOf = ({ subId }: (typeof this.tiers)[number]) => Object.values(subId).flatMap(({ rankLv }) => getTeamsPvpRank(rankLv) ?? [])
  /** In which the player is now: the lowest, while he has no grade. */
  get ownTier() {
    const { grade } = this.topBattleInfo ?? {}
    return this.tiers.find(({ subId }) => Object.values(subId).some(({ rankLv }) => rankLv === grade)) ?? this.tiers[0]
  }
  iconOf = (grade: number) => getTeamsPvpRank(grade)?.icon ?? ''
  checkRankIcon = (score: number) => teamsPvpRankRows().findLast(({ need }) => need <= score)?.icon ?? ''

  // ---- Challenges and chests

  /** What a further challenge costs; nothing: no more can be bought. */
  get challengePrice(): Item | undefined {
    const { buyTimes = 0 } = this.topBattleInfo ?? {}
    const { buyTimes: most = 0, consumePice = [] } = this.actCfg ?? {}
    return buyTimes < most ? nextPrice(consumePice, buyTimes) : undefined
  }
  isTaken = ({ id }: WinBox) => !!this.topBattleInfo?.winTimesRewards.includes(id)
  topRewardRed = () => {
    const { winTimes = 0 } = this.topBattleInfo ?? {}
    return !!this.topBattleInfo && teamsPvpWinsRows().some((box) => box.need <= winTimes && !this.isTaken(box))
  }
  topFreeeRed = () => (this.topBattleInfo?.remainChallengeTimes ?? 0) > 0
  checkAllRed = () => this.isSeason && (this.topRewardRed() || this.topFreeeRed())
  get isSeason() {
    const { seasonId = 0, seasonEndTime = 0 } = this.topBattleInfo ?? {}
    return seasonId > 0 && DB.ins.serverTimeDB.nowServerSecond < seasonEndTime
  }

  // ---- Results

  getResultData({ difficulty, head, name, score }: Rival, fights: readonly BattleCacheData[]): Result {
    const list = fights.map((battleCacheData) => {
      const isWin = battleCacheData.report.whoWin === (difficulty ? PLAYER : ENEMY)
      return { difficulty, battleCacheData, head, name, isWin }
    })
    const winNum = list.filter(({ isWin }) => isWin).length
    const isWon = winNum * 2 > list.length
    const { challengeWin = [], challengeLose = [] } = this.actCfg ?? {}
    const lost = Math.min(challengeLose[difficulty - 1] ?? 0, this.topBattleInfo?.score ?? 0) // nobody falls below 0
    const usual = isWon ? (challengeWin[difficulty - 1] ?? 0) : -lost
    return {
      score: score ?? (fights[0]?.extraInfo?.challengerChangeScore || usual),
      list,
      winNum,
      loseNum: list.length - winNum,
      result: fights.at(-1)?.result ?? 0,
    }
  }
}
