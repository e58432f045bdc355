import type { Reply } from '#net/messages'
import { DB, factorNumbers, rowsOf } from '#state'
import { getZyChapter, getZyMain, getZyReward, zyMainRows } from './campaign-stage.tables'

/** The weekday and the hour, as hours × 100 + minutes, at which the next stage opens. */
const OPENS = 68_001

/** Great campaigns, one after the other. */
export class BattleStormDB {
  mainMsgInfo?: Reply<'ZYFY_GET_INFO'>
  rankMsgInfo?: Reply<'ZYFY_GET_RANK_LIST'>

  private get now() {
    return getZyMain(this.mainMsgInfo?.stage ?? 0)
  }
  get nextId() {
    return this.now?.next ?? 0
  }
  getZyMain = () => zyMainRows()
  getChapterList = () => (this.now?.barrier ?? []).flatMap((id) => getZyChapter(id) ?? [])
  getRankList = () => rowsOf(getZyReward(this.now?.rankReward ?? 0)?.subId)
  /** The server second at which the next stage opens. */
  nextOpenTime() {
    if (!this.mainMsgInfo) return 0
    const [weekday = 1, time = 0] = factorNumbers(OPENS)
    const { serverTimeDB } = DB.ins
    const hours = Math.floor(time / 100) + (time % 100) / 60
    const today = serverTimeDB.getTimeSampByWeek(weekday, hours)
    return today > serverTimeDB.nowServerSecond ? today : serverTimeDB.getTimeSampByWeek2(weekday, hours)
  }
}
