import { StringUtils } from '#base'
import type { Reply } from '#net/messages'
import { DB, factorNumbers, rowsOf, valueAt } from '#state'
import { getZyChapter, getZyMain, getZyReward, zyMainRows } from './campaign-stage.tables'

/** The weekday and the hour, as hours × 100 + minutes, at which the next stage opens. */
const OPENS = 68_001

/** Great campaigns, one after the other. */
export class BattleStormDB {
  mainMsgInfo?: Reply<'ZYFY_GET_INFO'>
  /** The server second until which that holds. */
  ends = 0
  rankMsgInfo?: Reply<'ZYFY_GET_RANK_LIST'>
  rafflePreMsgInfo?: Reply<'ZYFY_RAFFLE_PREVIEW'>

  setInfo(info: Reply<'ZYFY_GET_INFO'>) {
    this.mainMsgInfo = info
    this.ends = this.nextOpenTime()
  }
  private get now() {
    return getZyMain(this.mainMsgInfo?.stage ?? 0)
  }
  get name() {
    return this.now?.name ?? ''
  }
  get nextId() {
    return this.now?.next ?? 0
  }
  getZyMain = () => zyMainRows()
  getChapterList = () => (this.now?.barrier ?? []).flatMap((id) => getZyChapter(id) ?? [])
  getRankList = () => rowsOf(getZyReward(this.now?.rankReward ?? 0)?.subId)
  /** The branch by which a chapter was won; 0: it wasn't. */
  branchOf = (chapter: number) => valueAt(this.mainMsgInfo?.passed, chapter)
  /** What a chapter brings, ticked once it has this week. */
  rewardsOf = (chapter: number) => {
    const state = this.mainMsgInfo?.paid.includes(chapter) ? ('taken' as const) : undefined
    return (getZyChapter(chapter)?.reward ?? []).map((item) => ({ ...item, state }))
  }
  /** The chapter to be fought now; 0: all are won. */
  get nextChapter() {
    return this.now?.barrier.find((id) => !this.branchOf(id)) ?? 0
  }
  nameOf = (chapter: number) => `第${StringUtils.numToChn((this.now?.barrier.indexOf(chapter) ?? 0) + 1)}章`
  /** The server second at which the next stage opens. */
  nextOpenTime() {
    if (!this.mainMsgInfo) return 0
    const [weekday = 1, time = 0] = factorNumbers(OPENS)
    const { serverTimeDB } = DB.ins
    const hours = Math.floor(time / 100) + (time % 100) / 60
    const today = serverTimeDB.getTimeSampByWeek(weekday, hours)
    return today > serverTimeDB.nowServerSecond ? today : serverTimeDB.getTimeSampByWeek2(weekday, hours)
  }
  checkRed = () => !!this.mainMsgInfo?.canRaffle
}
DB.ins.battleStormDB = new BattleStormDB()
