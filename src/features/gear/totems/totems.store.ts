import type { Reply } from '#net/messages'
import { heroPicks, shortOf } from '#play'
import { DB, type Item } from '#state'
import { bonusOf, gainsOf } from './rules'
import { getTotems, getTotemsLv, getTotemsUpStage, totemsRows } from './totems.tables'

declare module '#names' {
  interface Stores {
    totemsDB: TotemsDB
  }
}
export interface TotemsInfo {
  totemsId: number
  level: number
  /** Steps within the level. */
  levelNum: number
  /** Its stage. */
  breakThrough: number
}

const HIDDEN = 4
/** Each camp raises a totem for all its heroes. */
export class TotemsDB {
  readonly toteamsInfoMap = new Map<number, TotemsInfo>()

  getTotemInfo = (camp: number): TotemsInfo => this.toteamsInfoMap.get(camp) ?? { totemsId: camp, level: 0, levelNum: 0, breakThrough: 0 }
  change = (camp: number, more: Partial<TotemsInfo>) => void this.toteamsInfoMap.set(camp, { ...this.getTotemInfo(camp), ...more })

  addTotemInfo(infos: Reply<'TOTEM_FUNC_INFO'>['infos']) {
    for (const { id } of totemsRows()) this.change(id, {}) // the server needn't list those that nobody has raised
    for (const { camp, level, num, breakThrough } of infos) this.change(camp, { level, levelNum: num, breakThrough })
  }

  getTotemsTab = () => totemsRows()
  /** Those whose totems players see. */
  get camps() {
    return totemsRows().flatMap(({ id }) => (id === HIDDEN ? [] : id))
  }
  getTotemsLvTab = (camp: number, more = 0) => getTotemsLv(this.getTotemInfo(camp).level + more)
  getTotemsStepTab = (camp: number, more = 0) => getTotemsUpStage(camp, this.getTotemInfo(camp).breakThrough + more)
  checkTotemMaxLv = (camp: number) => !this.getTotemsLvTab(camp, 1)
  checkTotemMaxStep = (camp: number) => !this.getTotemsStepTab(camp, 1)
  checkTotemStepEnough = (camp: number) => this.getTotemInfo(camp).level >= (this.getTotemsStepTab(camp)?.condition ?? 0)
  /** Whether it may rise: at the level that its next stage asks for, it must advance first. */
  checkTotemLimit = (camp: number) => this.checkTotemMaxStep(camp) || !this.checkTotemStepEnough(camp)
  /** What the next step of its level costs, or the one after so many more; nothing at the top, and where it must advance first. */
  costOf(camp: number, later = 0) {
    const { level, levelNum } = this.getTotemInfo(camp)
    const more = Math.floor((levelNum + later) / (this.getTotemsLvTab(camp)?.burst || 1))
    const isDue = !this.checkTotemMaxStep(camp) && level + more >= (this.getTotemsStepTab(camp)?.condition ?? 0)
    return isDue || !this.getTotemsLvTab(camp, more + 1) ? undefined : this.getTotemsLvTab(camp, more)?.expend
  }

  campTotemsLvAttr = (camp: number, more = 0) => this.getTotemsLvTab(camp, more)?.attr ?? []
  private gains = (camp: number) => {
    const [level, stage] = [this.getTotemsLvTab(camp), this.getTotemsStepTab(camp)]
    return level && stage ? gainsOf(this.getTotemInfo(camp).level, level, stage) : []
  }
  /** What each hero of the camp gains. Before the server has told of its totems, nothing. */
  getTotalAttr = (camp: number): Item[] => (this.toteamsInfoMap.size ? bonusOf(camp, this.getTotemsTab(), this.gains) : [])

  /** The price of one step. */
  checkTotemCostEnough = (camp: number) => !shortOf(this.getTotemsLvTab(camp)?.expend ?? [])
  /** What its next stage takes besides heroes. */
  checkTotemStepCostEnough = (camp: number) => !shortOf(this.getTotemsStepTab(camp)?.itemID ?? [])
  /** The heroes that its next stage takes. */
  checkTotemStepGeneralEnough(camp: number) {
    const picks = heroPicks(this.getTotemsStepTab(camp)?.expend ?? [])
    picks.fill()
    return picks.complete
  }

  /** A camp that inherits has nothing to raise. */
  private isRaised = (camp: number) => this.toteamsInfoMap.size > 0 && getTotems(camp)?.special === 0
  canLevelUp = (camp: number) =>
    this.isRaised(camp) && !this.checkTotemMaxLv(camp) && this.checkTotemLimit(camp) && this.checkTotemCostEnough(camp)
  canAdvance = (camp: number) =>
    this.isRaised(camp) &&
    !this.checkTotemMaxStep(camp) &&
    this.checkTotemStepEnough(camp) &&
    this.checkTotemStepCostEnough(camp) &&
    this.checkTotemStepGeneralEnough(camp)
}
DB.ins.totemsDB = new TotemsDB()

export const TotemRedPoint = {
  checkTotemLvRedByCamp: (camp: number) => DB.ins.totemsDB.canLevelUp(camp),
  checkTotemStepRedByCamp: (camp: number) => DB.ins.totemsDB.canAdvance(camp),
  checkCamp: (camp: number) => DB.ins.totemsDB.canLevelUp(camp) || DB.ins.totemsDB.canAdvance(camp),
}
