import type { Reply } from '#net/messages'
import { GlobalFuc, type Hero, shortOf } from '#play'
import { attendantRows, ColorQuality, DB, type DeputyRow, factorText, getAttendant, PC } from '#state'
import { STARS, serves } from './rules'

declare module '#names' {
  interface Stores {
    attendantDB: AttendantDB
  }
}
type Raw = Reply<'ATTENDANT_LIST'>['list'][number]
type Worn = Reply<'ATTENDANT_FIGHTER_WEAR'>
export class AttendantData {
  constructor(public vo: Raw) {}
  /** Changes with each star, and when he turns into another. */
  get config() {
    return getAttendant(this.vo.tableId)!
  }
  canShowSkill = () => hasSkill(this.config)
}
/** Only the better ones do more than lend their strength. */
export const hasSkill = ({ quality }: DeputyRow) => quality >= ColorQuality.QUALITY_ORANGE
const MOST_STARS = 10
/** Copies and items for his next star. */
export const costOf = ({ costAttendant = [], cost = [] }: DeputyRow) => [...costAttendant, ...cost]
/** As he will be with all his stars. */
export const bestOf = (row: DeputyRow) => {
  let best = row
  for (let left = MOST_STARS; left > 0; left--) best = getAttendant(best.nextStar ?? 0) ?? best
  return best
}
export const starsNeeded = () => Number(factorText(STARS))

/** Lesser men who stand by a hero, one each. */
export class AttendantDB {
  private readonly deputies = new Map<number, AttendantData>()

  initList(records: readonly Raw[]) {
    const here = new Set(records.map(({ id }) => id))
    for (const id of this.deputies.keys()) if (!here.has(id)) this.deputies.delete(id)
    this.updateAttentData(records)
  }
  /** Also adds new ones. */
  updateAttentData(records: readonly Raw[]) {
    for (const vo of records) {
      const known = this.deputies.get(vo.id)
      if (!getAttendant(vo.tableId)) console.warn(`deputy ${vo.id} is of an unknown kind: ${vo.tableId}`)
      else if (known) known.vo = vo
      else this.deputies.set(vo.id, new AttendantData(vo))
    }
  }
  /** Whoever was with the hero before is free again. */
  wearOn({ aid, pid }: Pick<Worn, 'aid' | 'pid'>) {
    for (const { vo } of this.deputies.values()) if (vo.wearId === pid) this.setWearer(vo.id, 0)
    this.setWearer(aid, pid)
  }
  wearOff = ({ aid }: Pick<Worn, 'aid'>) => this.setWearer(aid, 0)
  private setWearer(id: number, wearId: number) {
    const deputy = this.deputies.get(id)
    if (deputy) deputy.vo = { ...deputy.vo, wearId }
  }
  /** `show`: what is left of them. */
  delAttendantData(ids: readonly number[], show = false) {
    const gone = ids.flatMap((id) => this.deputies.get(id) ?? [])
    for (const { vo } of gone) this.deputies.delete(vo.id)
    const left = gone.flatMap(({ config }) => config.resolve)
    if (show && left.length) GlobalFuc.showReward2(left)
  }

  getAttendantData = (id: number) => this.deputies.get(id) ?? null
  /** `camp` 0: of all. With a hero's `pid`, those whom he could have. */
  getAttendantList(camp = 0, unwornOnly = false, pid = 0) {
    const isFree = ({ vo: { wearId } }: AttendantData) => !wearId || (!unwornOnly && (!pid || wearId === pid))
    return [...this.deputies.values()].filter((one) => isFree(one) && (!camp || serves(one.config, camp))).sort((a, b) => a.vo.id - b.vo.id)
  }
  /** What others of his kind can be raised with. */
  getAttendantCostList = (rowId: number) => this.getAttendantList(0, true).filter(({ vo }) => vo.tableId === rowId && !vo.star)
  getMaxStarAttendant = () => attendantRows().filter(({ nextStar }) => !nextStar)

  private isOpenFor = ({ vo }: Hero) => DB.ins.isOpenFunc(PC.ATTENDANT) && vo.stars >= starsNeeded()
  showCanWear = (hero: Hero) => this.isOpenFor(hero) && !hero.vo.wearAttendAnt && this.getAttendantList(hero.camp, true).length > 0
  showStarupRp(hero: Hero) {
    const row = this.getAttendantData(hero.vo.wearAttendAnt ?? 0)?.config
    const cost = row?.nextStar ? costOf(row) : []
    return this.isOpenFor(hero) && cost.length > 0 && !shortOf(cost)
  }
  showRedPoint = (hero: Hero) => this.showCanWear(hero) || this.showStarupRp(hero)
}
DB.ins.attendantDB = new AttendantDB()
