import { StringUtils } from '#base'
import { type RankEntry, scoreText } from '#cells/rank-cell'
import { getGiftLibId } from '#features/commerce/value-packs/value-packs.tables'
import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, inOrder, offer, runningEvent, yuanOf } from '#play'
import { bandAt, DB, PC, rowsOf } from '#state'
import { ActRankType, RankName } from './races'
import { getChargeRank, getOpenServerRank, getSprintRank, sprintRankProphesyRows } from './ranking-race.tables'

const { RANK_HERALD, RANK_CHARGE, RANK_CHARGE_NEW } = ActRankType

/** Announced; begun, but not for this player; running; packs for sale. */
export const SOON = 0
export const SHUT = 1
export const RUNS = 2
export const PACKS = 3
const GIFTS = 124
interface Ranking {
  entries: readonly RankEntry[]
  /** Also without a place. */
  myScore: number
}
/** What players recharge is told to themselves and their neighbours alone. */
const isSecret = (kind: number) => kind === RANK_CHARGE || kind === RANK_CHARGE_NEW

/** Contests of a few days, whose places bring rewards at their end. */
export class ActRankDB {
  private readonly rankings = new Map<number, Ranking>()

  setSprintRank({ type, list: entries, myScore }: Reply<'SPRINT_RANK_GET_RANK_LIST'>) {
    this.keep(type, { entries, myScore })
  }
  /** There `rank` is the amount and `extend2` the place. */
  setChargeRank({ rank, myRank }: Reply<'CHARGE_RANK_INFO'>) {
    const isListed = rank.some(({ playerId }) => playerId === myRank.playerId)
    const all = isListed ? rank : [...rank, myRank]
    const entries = all.filter(({ extend2 }) => extend2 > 0).map((one) => ({ ...one, rank: one.extend2, score: one.rank }))
    this.keep(RANK_CHARGE_NEW, { entries, myScore: myRank.rank })
  }
  private keep(kind: number, ranking: Ranking) {
    this.rankings.set(kind, ranking)
    mvc.send('ACTRANK_INFO')
  }

  // ---- What runs, and what will

  /** Those that run for the player. The first to end leads. */
  getRaces() {
    const { activityNewDB } = DB.ins
    return rowsOf(RankName)
      .filter(({ id, funId }) => activityNewDB.checkACTopen(funId) && this.getBands(id).length > 0)
      .map(({ id: kind, funId: func, name }) => ({ kind, name, end: activityNewDB.endOf(func), desc: runningEvent(func)?.desc ?? '' }))
      .sort((a, b) => a.end - b.end)
  }
  /** What is announced: packs first, then what runs, then what will. */
  getActHeraldList() {
    const { activityNewDB: events, activityConfigDB, serverTimeDB } = DB.ins
    const day = serverTimeDB.getNowDayTime()
    const now = serverTimeDB.nowServerSecond
    const rows = sprintRankProphesyRows().flatMap((row) => (row.day <= day ? Object.values(row.subId) : []))
    const told = rows.flatMap(({ activityControl: id, pic }) => {
      const event = id ? activityConfigDB.getActivityControlTemp(id) : this.getGiftEvent()
      if (!event) return []
      const { openType, openTime, closeTime, funcId } = event
      const begin = events.getOpenTime(openType, openTime)
      const end = events.getCloseTime(openType, closeTime)
      if (end <= now || (!id && begin >= now)) return []
      const runs = events.actInfo.get(funcId) === id && events.checkACTopen(funcId)
      const state = !id ? PACKS : runs ? RUNS : begin > now ? SOON : SHUT
      const kind = rowsOf(RankName).find(({ funId }) => funId === funcId)?.id ?? 0
      return [{ id, pic, kind, state, time: state === SOON ? begin : end }]
    })
    return told.sort((a, b) => b.state - a.state || a.time - b.time || a.id - b.id)
  }
  isHastHeraldList = () => this.getActHeraldList().length > 0

  // ---- Places

  getBands = (kind: number) => {
    if (kind !== RANK_CHARGE_NEW)
      return rowsOf(getOpenServerRank(kind)?.id).map(({ rank, need, rankingReward: items }) => ({ rank, need, items }))
    const { subId } = getChargeRank(runningEvent(PC.CHARGE_RANK)?.mainId ?? 0) ?? {}
    return rowsOf(subId).map(({ rank: [{ min, max }], need, rankingReward: items }) => ({ rank: [min, max], need, items }))
  }
  tell = (kind: number, score: number) => scoreText(RankName[kind]?.tip, StringUtils.numberToShortString(score))
  getRanking = (kind: number) => this.rankings.get(kind)
  /** How many places there are. */
  getActRankMax = (kind: number) =>
    kind === RANK_CHARGE_NEW ? (this.getBands(kind).at(-1)?.rank[1] ?? 0) : (getSprintRank(kind)?.maxRank ?? 0)
  /** What a place takes at least. */
  getActRankCond = (kind: number, place: number) => bandAt(this.getBands(kind), place)?.need ?? 0
  getActRankReward = (kind: number, place: number) => bandAt(this.getBands(kind), place)?.items ?? []
  /** Every place: who holds it, or what it takes. None before the server has told it, or all would seem to be free. */
  getPlaces(kind: number) {
    const ranking = this.getRanking(kind)
    if (!ranking) return []
    const holders = new Map(ranking.entries.map((one) => [one.rank, one]))
    const own = this.getOwn(kind)?.rank
    return Array.from({ length: this.getActRankMax(kind) }, (_, i) => {
      const rank = i + 1
      const holder = holders.get(rank)
      const isTold = !isSecret(kind) || (!!own && Math.abs(own - rank) < 2)
      const value = holder && !isTold ? '' : this.tell(kind, holder?.score ?? this.getActRankCond(kind, rank))
      return { rank, items: this.getActRankReward(kind, rank), holder, value }
    })
  }
  getOwn = (kind: number) => this.getRanking(kind)?.entries.find(({ playerId }) => playerId === DB.ins.playerInfo.playerId)
  /** Who holds the first three places of the recharge ranking. */
  getChargeRankTopThree = () => [1, 2, 3].map((place) => this.getRanking(RANK_CHARGE_NEW)?.entries.find(({ rank }) => rank === place))

  // ---- Packs for sale

  /** Also where races are announced. */
  hasGifts = (kind: number) => !!this.getGiftEvent() && (kind === RANK_HERALD || !!getSprintRank(kind)?.gift)
  /** While it runs, packs for the races are sold. */
  getGiftEvent() {
    const isOpen = DB.ins.showActivity() && DB.ins.activityNewDB.checkACTopen(PC.ACTRANKGIFT)
    return isOpen ? DB.ins.activityNewDB.checkGiftType(GIFTS)[0] : undefined
  }
  getGifts = () => {
    const { activityNewDB } = DB.ins
    const shown = [...activityNewDB.actRankGift].sort((a, b) => a.key - b.key)
    const rows = shown.flatMap(({ key, value: bought }) => {
      const pack = getGiftLibId(GIFTS, key)
      if (!pack || !activityNewDB.checkGiftcfg(GIFTS, pack)) return []
      const { name, item: items, times, chargeId: price } = pack
      const left = times ? Math.max(0, times - bought) : undefined
      const labels = { open: `¥${yuanOf(price)}`, done: '已购完' }
      return [{ name, limit: times ? `限购${left}/${times}` : '', ...offer({ items, left, price, labels }) }]
    })
    return inOrder(rows)
  }
  checkRed = () => !!this.getGiftEvent() && anyToTake(this.getGifts())
}
