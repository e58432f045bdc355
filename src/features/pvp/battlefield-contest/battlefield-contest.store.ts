import type { Reply } from '#net/messages'
import { DB, defineTable, type Item, rowsOf, tip } from '#state'
import { LEGIONS } from './rules'

interface Prizes {
  /** What places bring. */
  order: Record<number, { rank: number[]; reward: Item[] }>
}
export const { getPreyaward } = defineTable<Prizes>()('preyaward')

type Info = Reply<'BATTLE_CONTEST_GET_INFO'>
type Ranking = Reply<'BATTLE_CONTEST_GET_RANK_LIST'>
type Places = Ranking['rankList']
type Own = Ranking['myRankData']
export type Target = Reply<'BATTLE_CONTEST_GET_ROB_TARGETS'>['targets'][number]
export type RobRecord = Reply<'BATTLE_CONTEST_GET_ROB_RECORDS'>['records'][number]

const noRanking = () => ({
  groupRankList: [] as Places,
  individualRankList: [] as Places,
  groupRankData: undefined as Own | undefined,
  indivdualRankData: undefined as Own | undefined,
})

/** A contest of two phases: first everybody fights a warlord, then they rob each other of what that has brought. */
export class BattleFightDB {
  battleFightInfo?: Info
  battleRankData = noRanking()
  battleFightListData?: Reply<'BATTLE_CONTEST_GET_ROB_TARGETS'>
  battleFightRecordData?: Reply<'BATTLE_CONTEST_GET_ROB_RECORDS'>

  forgetRanking() {
    this.battleRankData = noRanking()
  }
  setRanking({ type, rankList, myRankData }: Ranking) {
    Object.assign(
      this.battleRankData,
      type === LEGIONS
        ? { groupRankList: rankList, groupRankData: myRankData }
        : { individualRankList: rankList, indivdualRankData: myRankData },
    )
  }
  getRankData = (type: number) => this.battleRankData[type === LEGIONS ? 'groupRankList' : 'individualRankList']
  getMyRankData = (type: number) => this.battleRankData[type === LEGIONS ? 'groupRankData' : 'indivdualRankData']

  // ---- Phases

  private get now() {
    return DB.ins.serverTimeDB.nowServerSecond
  }
  checkChallengeStart(showTip = false) {
    const runs = this.now < (this.battleFightInfo?.challengeEndTime ?? 0)
    if (!runs && showTip) tip('当前不在讨伐阶段')
    return runs
  }
  checkFightStart(showTip = false) {
    const runs = !this.checkChallengeStart() && this.now < (this.battleFightInfo?.robEndTime ?? 0)
    if (!runs && showTip) tip('当前不在抢夺阶段')
    return runs
  }
  getChallengeTime = () => this.battleFightInfo?.challengeTimes ?? 0
  getFightTime = () => this.battleFightInfo?.robTimes ?? 0
  /** The player can still fight in the phase that runs. */
  get hasFights() {
    return (this.checkChallengeStart() && this.getChallengeTime() > 0) || (this.checkFightStart() && this.getFightTime() > 0)
  }
  /** The warlord. */
  getBossTab = () => this.battleFightInfo
  getRecordInfo = () => this.battleFightRecordData?.records ?? []
  prizesOf = (type: number) => rowsOf(getPreyaward(type)?.order)
}
