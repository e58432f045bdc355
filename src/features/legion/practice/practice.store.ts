import { TimeUtils } from '#base'
import type { Reply } from '#net/messages'
import { DB, factorNumbers, type Item } from '#state'
import { getPracticeF, getPracticeFCamp, practiceFRows } from './practice.tables'
import { CAMPS, GIFTS, isOuter, PRESENTS } from './rules'

type Info = Reply<'GROUP_PRACTICE_GET_INFO'>
/** The legion's practice ground: what its members have worn down together, and what he may still do. */
export class LegionPracticeDB {
  info?: Info
  /** The legion's difficulty, and that at which the player sweeps. */
  initDiffType = 1
  selectDiffType = 1
  /** The server second at which the next round begins. */
  end = 0
  /** The chests of a camp, and in which ones he may still open one. */
  boxListInfo?: Reply<'GROUP_PRACTICE_GET_BOX_LIST'>
  selectedCamp = 1
  /** The second at which the player last looked. */
  private seen = 0

  drop() {
    this.info = this.boxListInfo = undefined
    this.end = 0
  }
  setInfo(info: Info) {
    this.info = info
    this.initDiffType = info.difficulty
    this.end = info.remainSeconds && DB.ins.serverTimeDB.nowServerSecond + info.remainSeconds // else its end would be news each second
  }
  /** Orders that wait call once a day, until the player has looked. */
  updateOnceRed(isSeen: boolean) {
    this.seen = isSeen ? DB.ins.serverTimeDB.nowServerSecond : 0
  }
  updateProgressInfo(camp: number, value: number) {
    const known = this.getProgressInfo(camp)
    if (known) known.value = value
    else this.info?.progresses.push({ key: camp, value })
  }
  getProgressInfo = (camp: number) => this.info?.progresses.find(({ key }) => key === camp)
  /** From 0 to 1. */
  shareOf = (camp: number) => {
    const { maxP = 0 } = getPracticeFCamp(this.initDiffType, camp) ?? {}
    return maxP ? Math.min(1, (this.getProgressInfo(camp)?.value ?? 0) / maxP) : 0
  }
  isBroken = (camp: number) => this.shareOf(camp) === 1
  /** The camps of the legion's difficulty; `true`: only those that it has. */
  getCampInfoList = (isThere = true) =>
    CAMPS.filter((camp) => !isThere || getPracticeFCamp(this.initDiffType, camp)).map((key) => ({ key, value: this.shareOf(key) }))
  /** Where the legion is closest to breaking through; undefined: nobody has struck yet. */
  get aim() {
    const begun = this.getCampInfoList().filter(({ value }) => value > 0 && value < 1)
    return begun.sort((a, b) => b.value - a.value)[0]?.key
  }
  /** Which of them are to be seen: the inner ones, once the outer have fallen. */
  get isInner() {
    const camps = this.getCampInfoList()
    return camps.some(({ key }) => !isOuter(key)) && camps.every(({ key, value }) => !isOuter(key) || value === 1)
  }
  /** A new round hides the inner camps behind the outer ones again. */
  isOpen = (camp: number) => isOuter(camp) || this.isInner
  getMaxGiveTimes = () => factorNumbers(GIFTS)[0] ?? 0
  getMaxReceiveTimes = () => factorNumbers(PRESENTS)[0] ?? 0
  get givesLeft() {
    return this.getMaxGiveTimes() - (this.info?.giveTimes ?? 0)
  }
  /** Nothing while those of another camp are here. */
  getBoxInfo(seqId: number) {
    const { camp, boxes = [] } = this.boxListInfo ?? {}
    return camp === this.selectedCamp ? boxes.find((box) => box.seqId === seqId) : undefined
  }
  getShowPassRewardList() {
    const { passStates = [], receivedDifficulties = [] } = this.info ?? {}
    return practiceFRows().map(({ id, name, award }) => {
      const isPassed = passStates.some(({ key, value }) => key === id && value === 1)
      return { id, name, items: award, state: receivedDifficulties.includes(id) ? 'done' : isPassed ? 'take' : 'wait' } as const
    })
  }
  getRankList = (difficulty: number): { rank: [number, number]; reward: Item[] }[] => getPracticeF(difficulty)?.rank ?? []
  hasBoxReward = () => !!this.info?.availableBoxNum
  hasPassReward = () => this.getShowPassRewardList().some(({ state }) => state === 'take')
  checkRed = () => {
    const calls = !!this.info?.remainChallengeTimes && !TimeUtils.isSameDay(this.seen, DB.ins.serverTimeDB.nowServerSecond)
    return calls || this.hasBoxReward() || this.hasPassReward()
  }
}
