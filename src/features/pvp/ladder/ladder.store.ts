import type { Reply } from '#net/messages'
import { DB, defineTable, factorNumbers, type Item } from '#state'
import { type Band, isIn, type Match, reachOf, WORSHIPS } from './rules'

export const { ladderMatchRows } = defineTable<Match>()('ladderMatch')
export const { ladderRewardRows } = defineTable<{ ranking: Band[]; breakReward: Item[] }>()('ladderReward')

type Info = Reply<'LADDER_GET_INFO'>
type Ranking = Reply<'LADDER_GET_RANK'>
export type Challenger = Info['challengeData'][number]
export type Champion = Info['worshipRank'][number]

/** So many stand on the mountain at a time. */
const showItemNum = 9
const isMine = ({ playerId }: { playerId: number }) => playerId === DB.ins.playerInfo?.playerId

/** A season in which whoever beats somebody takes his place. */
export class CrazyChampioDB {
  private info?: Info
  private shown?: (Challenger | undefined)[]
  private ranking: Ranking['rank'] = []

  updateMainInfo(info: Info) {
    this.info = { ...info, record: [...info.record].sort((a, b) => b.time - a.time) }
    const ranked = info.challengeData.filter(({ rank }) => rank).slice(0, showItemNum)
    ranked.sort((a, b) => a.rank - b.rank)
    this.shown = Array.from({ length: showItemNum }, (_, i) => ranked[i])
  }
  updateRankInfo({ rank }: Ranking) {
    this.ranking = rank
  }
  doBuySucceed() {
    if (!this.info) return
    this.info.remainTimes++
    this.info.buyTimes++
  }

  checkOpenTime() {
    const now = DB.ins.serverTimeDB.nowServerSecond
    return !!this.info && this.info.startTime <= now && now <= this.info.endTime
  }
  isJoin = () => !!this.info?.join
  endTime = () => this.info?.endTime ?? 0
  nowChallengeTimes = () => this.info?.remainTimes ?? 0
  buyTimes = () => this.info?.buyTimes ?? 0

  // ---- Places

  myChallengeData = () => this.info?.challengeData.find(isMine)
  /** The best first; empty places come last. */
  showChallengeData = () => this.shown
  /** Which places the player may challenge. */
  checkChallengeRank = () => reachOf(ladderMatchRows(), this.myChallengeData()?.rank ?? 0)
  /** Where the table names no places, as for whoever has none himself, the server alone knows. */
  canReach(place: number) {
    const reach = this.checkChallengeRank()
    return !reach || isIn(place, reach)
  }
  /** He hasn't moved out of reach since he was chosen. Whom the server doesn't show any more it may still let him challenge. */
  canChallenge(id: number) {
    const rival = this.shown?.find((one) => one?.playerId === id)
    return !rival || this.canReach(rival.rank)
  }
  /** Whoever stands above a place may fight all his fights with one tap. */
  checkOneKey(limit: number) {
    const { rank = 0 } = this.myChallengeData() ?? {}
    return rank > 0 && rank < limit
  }
  get rewards() {
    return ladderRewardRows()
  }
  /** The first place that brings nothing. */
  get limit() {
    return 1 + Math.max(0, ...this.rewards.map(({ ranking }) => ranking[0]?.max ?? 0))
  }
  rankInfo = () => this.ranking
  myRankInfo = () => this.ranking.find(isMine)
  reportData = () => this.info?.record

  // ---- Last season's first

  worshipData = () => this.info?.worshipRank
  worships = () => this.info?.worships ?? []
  worshipTimes = () => this.worships().length
  checkRedpoint = () =>
    !!this.worshipData()?.some(({ playerId }) => !this.worships().includes(playerId)) &&
    this.worshipTimes() < (factorNumbers(WORSHIPS)[0] ?? 0)
}
