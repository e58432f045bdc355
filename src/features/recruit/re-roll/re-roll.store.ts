import type { Reply } from '#net/messages'
import { getFighter } from '#play/players'
import { set } from '#set'
import { DB, defineTable } from '#state'

declare module '#names' {
  interface Stores {
    crazyRecruitDB: CrazyRecruitDB
  }
}
/** Tens that a round allows, and how many of them can be kept to choose from. */
export const { getCrazyRecruit } = defineTable<{ times: number; saves: number }>()('crazyRecruit')

type Round = Reply<'CRAZY_RECRUIT_GET_INFO'>['roundInfoList'][number]
export type Ten = Round['last']
const CLAIMED = 1

const starsOf = ({ id, extra }: Ten[number]) => extra || (getFighter(id)?.initialStar ?? 0)
/** Rounds of tens, of which the player takes one home. */
export class CrazyRecruitDB {
  roundInfoList: Round[] = []
  /** Not looked at since the login. */
  private isNews = false

  private round = (round: number) => this.roundInfoList.find((one) => one.round === round)
  get curRound() {
    return (this.roundInfoList.find(({ state }) => state !== CLAIMED) ?? this.roundInfoList.at(-1))?.round ?? 0
  }
  getResRecruitTimes = (round: number) => (getCrazyRecruit(round)?.times ?? 0) - (this.round(round)?.recruitTimes ?? 0)
  getResSaveTimes = (round: number) => (getCrazyRecruit(round)?.saves ?? 0) - this.getSaveList(round).length
  getSaveList = (round: number): Ten[] => this.round(round)?.saves.map(({ rewards }) => rewards) ?? []
  /** The last ten, while they are neither kept nor gone. */
  lastTen = (round: number): Ten => this.round(round)?.last ?? []
  /** The best of each ten that was kept. */
  getSaveCardList = (round: number) =>
    this.getSaveList(round).flatMap((ten, key) => {
      const [best] = [...ten].sort((a, b) => starsOf(b) - starsOf(a))
      return best ? { key, id: best.id, star: starsOf(best) } : []
    })
  updateRecruitTimes(round: number, recruitTimes: number, last: Ten) {
    const one = this.round(round)
    if (one) set(one, { recruitTimes, last })
  }
  updateOnceRed(isNews = true) {
    this.isNews = isNews
  }
  /** Nothing more can be drawn: the ten to take home waits. */
  isToChoose = (round: number) =>
    this.round(round)?.state !== CLAIMED &&
    this.getResRecruitTimes(round) <= 0 &&
    this.getSaveList(round).length + this.lastTen(round).length > 0
  checkRed = () => !this.checkAllReceiveFinish() && (this.isNews || this.isToChoose(this.curRound))
  /** Rounds whose ten has been taken home. */
  get claimed() {
    return this.roundInfoList.filter(({ state }) => state === CLAIMED).length
  }
  checkAllReceiveFinish = () => this.claimed === this.roundInfoList.length
}
DB.ins.crazyRecruitDB = new CrazyRecruitDB()
