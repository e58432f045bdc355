import { CostItem2 } from '#cells/costs'
import { CostItem2UI } from '#cells/costs.layout'
import { NumberStep } from '#cells/number-step'
import { amountLine } from '#cells/number-step.layout'
import { popup } from '#framework/layout/frames'
import { panel } from '#framework/live'
import { button, hint, layout, use } from '#layout'
import { MvcConst } from '#mvc'
import { type Steps, shortOf, stepByStep } from '#play/pay'
import { heaped, type Item, type Price } from '#state/items'

declare module '#names' {
  interface Views {
    StepsWin: Steps
  }
}
const TimesUI = layout(
  popup({ title: '批量培养' }, [
    { autoLb: hint('请选择次数', { w: 600, align: 'center' }) },
    amountLine('btnSubTen', 'btnMinus', 'txtNum', 'btnAdd', 'btnAddTen'),
    { cost: use(CostItem2UI) },
    { btnGo: button('确 定') },
  ]),
)
/** How many steps of cultivation at once? Begins with as many as can be paid. */
export abstract class TimesWin<Param> extends panel(TimesUI)<Param> {
  override layer = MvcConst.TOP_LAYER
  override isClickBlank = true
  private steps!: NumberStep
  abstract costOf(times: number): readonly Price[]
  abstract go(times: number): void
  /** How many there may be, and how many of them can be paid. */
  abstract range(): { most: number; payable: number }
  override init() {
    super.init()
    this.steps = new NumberStep(this.ui)
    this.ui.btnGo.setClickHandler(() => this.go(this.steps.getValue()))
  }
  override onOpen(param: Param) {
    this.param = param
    this.propose()
    super.onOpen(param)
  }
  protected propose() {
    const { most, payable } = this.range()
    this.steps.MaxNum = most
    this.steps.setValue(Math.max(1, payable))
  }
  override draw() {
    new CostItem2(this.ui.cost).setData(this.costOf(this.steps.getValue()))
  }
}

const MOST = 999
/** Steps that the server takes one by one. */
export class StepsWin extends TimesWin<Steps> {
  static NAME = 'StepsWin'
  override init() {
    super.init()
    this.ui.autoLb.text = '消耗随等级提高，材料不足或等级已满时自动停止'
  }
  /** Each may cost more than the last. */
  override costOf(times: number) {
    return heaped(Array.from({ length: times }, (_, i) => this.param.cost(i) ?? []).flat())
  }
  override range() {
    const { most = MOST, cost } = this.param
    let [payable, all] = [0, [] as Item[]]
    for (; payable < Math.min(MOST, most); payable++) {
      const next = cost(payable)
      all = heaped([...all, ...(next ?? [])])
      if (!next || shortOf(all)) break
    }
    return { most: Math.max(1, payable), payable }
  }
  override go(times: number) {
    this.close()
    this.param.left = times
    stepByStep(this.param)
  }
}
