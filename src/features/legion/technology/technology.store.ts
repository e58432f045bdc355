import type { Reply } from '#net/messages'
import { shortOf } from '#play'
import { DB, rowsOf, valueAt } from '#state'
import { getLegionTec, getLegionTecSubId } from './technology.tables'

type Told = Reply<'GROUP_GET_TECHNOLOGY_INFO'>['list']
export const PROFESSIONS = [1, 2, 3, 4, 5]

/** Technologies are lit in their order, round by round: how often the first one is tells the round. */
export class LegiontechDB {
  /** By kind of heroes. */
  techData: Record<number, Told[number]['attrList']> = {}

  init() {
    this.techData = {}
  }
  /** Kinds of heroes for which nothing is lit may be missing. */
  translateServerData(list: Told) {
    this.techData = Object.fromEntries(PROFESSIONS.map((one) => [one, list.find(({ charater }) => charater === one)?.attrList ?? []]))
  }
  getLightTimes = (id: number, profession: number) => valueAt(this.techData[profession], id)
  getLevelLimit = (profession: number, level: number) =>
    rowsOf(getLegionTec(profession)?.subId).findLast((round) => round.level <= level)?.id ?? 0
  getFirstState = (profession: number) => this.getLightTimes(1, profession)
  offAllLight = (profession: number) => !this.techData[profession]?.some(({ value }) => value > 0)
  /** In the round that has begun last. */
  onLight = (id: number, profession: number) =>
    !this.offAllLight(profession) && this.getLightTimes(id, profession) === this.getFirstState(profession)
  getLegionTecSubId = (profession: number) => this.getLegionTechSubIdByTimes(profession, this.getFirstState(profession))
  getLegionTechSubIdByTimes = (profession: number, times: number) => getLegionTecSubId(profession, times)

  /** How many technologies there are. */
  count = (profession: number) => getLegionTecSubId(profession, 1)?.attr.length ?? 0
  get legionLevel() {
    return DB.ins.armyDB.armyData?.data?.level ?? 1
  }
  /** Which technology comes next, and in which round; nothing once all are lit. */
  next(profession: number) {
    const begun = this.getFirstState(profession)
    const left = Array.from({ length: this.count(profession) }, (_, i) => i + 1).find((id) => this.getLightTimes(id, profession) < begun)
    const row = getLegionTecSubId(profession, left ? begun : begun + 1)
    return row && { id: left ?? 1, row, isOpen: row.level <= this.legionLevel }
  }
  canLight(profession: number) {
    const next = this.next(profession)
    return !!next?.isOpen && !shortOf(next.row.consume)
  }
  /** Nothing until the server has told it. */
  checkAllRedPoint = () => PROFESSIONS.some((profession) => !!this.techData[profession] && this.canLight(profession))
}
