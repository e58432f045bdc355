import { getMythIns } from '#battle/battle.tables'
import { BattleNewFailView, type Way } from '#battle/result/fail'
import { BattleConditionsView, limitsOf } from '#battle/result/success'
import { DB, factorText } from '#state'

const WAYS = 77
/** Functions whose ways come first. */
const FIRST = [1001, 8]
const rankOf = (func = 0) => (FIRST.includes(func) ? FIRST.indexOf(func) : FIRST.length)
type Entry = BattleConditionsView['param']
/** The last part of what the fight was asked for with. */
const stageOf = ({ param }: Entry) => getMythIns(param.split('_').at(-1) ?? '')
const isMetIn =
  ({ extraInfo }: Entry) =>
  (id: number) =>
    !!extraInfo?.star.includes(id)

/** A stage is won: what it asked for, and what stays for good if all of that was met. */
export class FighterBiogSuccessView extends BattleConditionsView {
  static override NAME = 'FighterBiogSuccessView'
  protected override limits() {
    const { condition = [], extraCondition = [] } = stageOf(this.param) ?? {}
    return limitsOf([...condition, ...extraCondition], isMetIn(this.param))
  }
  override updateReward() {
    super.updateReward()
    const limits = this.limits()
    const attrs = limits.length && limits.every(({ isMet }) => isMet) ? (stageOf(this.param)?.extraAttr ?? []) : []
    this.ui.attrBox.visible = attrs.length > 0
    this.ui.attrList.dataSource = attrs
  }
}
export class FighterBiogFailedView extends BattleNewFailView {
  static override NAME = 'FighterBiogFailedView'
  /** "function,picture,way;…" */
  protected override ways() {
    const all = factorText(WAYS)
      .split(';')
      .map((entry) => entry.replace(/[[\]\s]/g, '').split(','))
      .map(([func, picture = '', way]) => ({ func: Number(func), way: [Number(way), picture] as Way }))
    return all
      .filter(({ func }) => func > 0 && DB.ins.isOpenFunc(func))
      .sort((a, b) => rankOf(a.func) - rankOf(b.func))
      .map(({ way }) => way)
  }
  override updateList() {
    super.updateList()
    this.ui.limitBox.visible = true
    this.ui.limits.dataSource = limitsOf(stageOf(this.param)?.condition ?? [], isMetIn(this.param))
  }
}
