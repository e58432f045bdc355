import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { DB, getItemNew, type Item, PC, priceIn, rowsOf } from '#state'
import { type ArenaBox, type ArenaSection, arenaActiveRows, getArena, getArenaRank, getArenaRobot } from './ranked-arena.tables'
import { isWithin } from './rules'

type Info = Reply<'DI_ARENA_PLAYER_INFO'>
type Ranking = Reply<'DI_ARENA_RANKING_INFO'>
export type ArenaEntry = Ranking['rankingDatas'][number]
export type ArenaHero = Ranking['lineups'][number]['heroes'][number]

/** Before the first answer the season is over. */
const nobody = (): Info => ({
  todayLikeNum: [],
  weekFightNum: 0,
  todayFightNum: 0,
  activeReward: [],
  lastFightTime: 0,
  seasonEndTime: 0,
  seasonStartTime: 0,
  selfActionFight: 0,
  winNum: 0,
})
const FIRST_ROW = 1
const MONDAY = 1

/** A week in which players climb by beating each other. */
export class NewArenaDB {
  arenaInfo = nobody()
  /** The player's own entry, and the others, the best first. */
  player?: ArenaEntry
  rankingDatas?: ArenaEntry[]
  remainLikeTimes = 0
  /** A bit for each of the first three whom the player has liked today. */
  likeState = 0
  /** Whom he may challenge now. */
  matchInfo: ArenaEntry[] = []
  reportDatas?: Reply<'DI_ARENA_FIGHT_RECORD_INFO'>['rankingDatas']
  /** Against whom he fights, or has fought last. */
  targetInfo?: ArenaEntry
  /** Who fights for the first three players. */
  relaPlayerInfo = new Map<number, ArenaHero[]>()

  setInfo(info: Partial<Info>) {
    this.arenaInfo = { ...this.arenaInfo, ...info }
    mvc.send('UPDATE_NEWARENA_INFO')
  }
  setRanking({ player, rankingDatas, remainLikeTimes, likeState, lineups }: Ranking) {
    Object.assign(this, { player, rankingDatas, remainLikeTimes, likeState })
    this.relaPlayerInfo = new Map(lineups.map(({ playerId, heroes }) => [playerId, heroes]))
    mvc.send('UPDATE_NEWARENA_INFO')
  }
  /** One of the first three has been liked, here or on the leaderboards. */
  setLike({ rank, likeState, remainLikeTimes }: Pick<Reply<'RANK_TOP_THREE_LIKE'>, 'rank' | 'likeState' | 'remainLikeTimes'>) {
    Object.assign(this, { likeState, remainLikeTimes })
    const liked = this.rankingDatas?.find((one) => one.rank === rank)
    if (liked) liked.likeNum++
    if (liked && this.player?.playerId === liked.playerId && this.player !== liked) this.player.likeNum++
    mvc.send('UPDATE_NEWARENA_INFO')
  }

  setLiked(entry: ArenaEntry) {
    const key = this.keyOf(entry)
    const at = this.rankingDatas?.findIndex((one) => this.keyOf(one) === key) ?? -1
    if (at < 0) return mvc.send('UPDATE_NEWARENA_INFO')
    this.rankingDatas![at] = entry
    this.setInfo({ todayLikeNum: [...this.arenaInfo.todayLikeNum, key] })
  }

  // ---- Places

  getMyRank = () => this.player?.rank ?? 0
  get getArenaTab() {
    return getArena(FIRST_ROW)
  }
  isRankSection = ({ ranking: [row] }: Pick<ArenaSection, 'ranking'>) => !!row && row.max !== row.min
  getArenaRankId = (place = this.getMyRank()) =>
    rowsOf(this.getArenaTab?.rank).find(({ ranking: [row] }) => row && row.min <= place && place <= row.max)?.id ?? 0
  getDailyReward = (): Item[] => getArenaRank(FIRST_ROW, this.getArenaRankId())?.dailyReward ?? []
  getRankReward = (): Item[] => getArenaRank(FIRST_ROW, this.getArenaRankId())?.breakReward ?? []
  /** Empty where nobody stands. */
  getFirstRank = () => (this.rankingDatas ? [0, 1, 2].map((i) => this.rankingDatas?.[i]) : [])
  getChallengePlayers = () => this.matchInfo
  /** A robot wears the face of its first hero. */
  getPlayerHead = (type = 0, id = 0, head = '') => (type ? String(getArenaRobot(id)?.appearance[0] ?? '') : head)
  keyOf = ({ type, robotId, playerId }: Pick<ArenaEntry, 'type' | 'robotId' | 'playerId'>) => (type ? robotId : playerId)

  // ---- Time

  /** All free fights of the day are used up. */
  checkPlayerFreeTimes = () => this.arenaInfo.todayFightNum >= (this.getArenaTab?.freeArena ?? 0)
  checkActivityStart() {
    const { seasonStartTime, seasonEndTime } = this.arenaInfo
    const now = DB.ins.serverTimeDB.nowServerSecond
    return seasonStartTime <= now && now <= seasonEndTime
  }
  /** The arena is open: it has its hours in each week. */
  checkIsOpen() {
    const { startTime: [start] = [], endTime: [end] = [] } = this.getArenaTab ?? {}
    const { nowServerSecond, getTimeSampByWeek } = DB.ins.serverTimeDB
    return !!start && !!end && isWithin(nowServerSecond - getTimeSampByWeek.call(DB.ins.serverTimeDB, MONDAY, 0), start, end)
  }

  // ---- Tickets and chests

  /** What a further fight costs, and what a ticket costs. */
  get ticket(): Item {
    return this.getArenaTab?.consume[0] ?? { id: 0, num: 0 }
  }
  get ticketPrice(): Item {
    const { num } = priceIn(getItemNew(this.ticket.id)?.buyPrice_cli?.[0] ?? '')
    return { id: this.getArenaTab?.consumePice[0]?.id ?? 0, num }
  }
  /** How many more the VIP level lets him buy today; nothing where levels set no limit. */
  get toBuy() {
    const { otherDB } = DB.ins
    return otherDB.getJJCItem(0) ? otherDB.getJJCItem(otherDB.buyArenaTime) : undefined
  }
  boxes = () => arenaActiveRows()
  isTaken = (box: ArenaBox) => this.arenaInfo.activeReward.includes(box.id)
  checkArenaBoxRed = (box?: ArenaBox) => !!box && !this.isTaken(box) && this.arenaInfo.weekFightNum >= box.target
  checkArenaRed = () =>
    DB.ins.isOpenFunc(PC.AREA_ID) && this.checkActivityStart() && (!this.checkPlayerFreeTimes() || this.boxes().some(this.checkArenaBoxRed))
}
