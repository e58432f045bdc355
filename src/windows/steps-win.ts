import { CostItem2 } from '#cells/costs'
import { CostItem2UI } from '#cells/costs.layout'
import { amountLine } from '#cells/number-step.layout'
import { popup } from '#framework/layout/frames'
import { panel } from '#framework/live'
import { button, hint, layout, use } from '#layout'
import { type Steps, stepByStep } from '#play/pay'
import { DB } from '#state/db'

declare module '#names' {
  interface Views {
    StepsWin: Steps & { label: string }
  }
}
const StepsWinUI = layout(
  popup({ title: '连续培养' }, [
    hint('选择次数，材料不足或等级已满时自动停止', { w: 600, align: 'center' }),
    amountLine('minBtn', 'subBtn', 'numInput', 'addBtn', 'maxBtn'),
    { cost: use(CostItem2UI) },
    { okBtn: button('确 定') },
  ]),
)
/** What most players want at once. */
const TEN = 10

/** How many steps of cultivation? */
export class StepsWin extends panel(StepsWinUI)<Steps & { label: string }> {
  static NAME = 'StepsWin'
  override isClickBlank = true
  private num = 1
  /** As far as the bag goes at this price, which may rise on the way. */
  private get most() {
    const purse = (this.param.cost() ?? []).map(({ id, num }) => Math.floor(DB.ins.bagDB.getItemNumById(id) / num))
    return Math.max(1, Math.min(999, ...purse))
  }
  override init() {
    super.init()
    const { addBtn, subBtn, maxBtn, minBtn, numInput, okBtn } = this.ui
    for (const [button, by] of [
      [addBtn, 1],
      [subBtn, -1],
      [maxBtn, TEN],
      [minBtn, -TEN],
    ] as const)
      button.setClickHandler(() => this.choose(this.num + by))
    numInput.onChange = () => this.choose(Math.floor(Number(numInput.text)) || 1)
    okBtn.setClickHandler(() => {
      this.close()
      stepByStep(this.num, this.param)
    })
  }
  override onOpen(steps: Steps & { label: string }) {
    super.onOpen(steps)
    this.choose(TEN)
  }
  choose(num: number) {
    this.num = Math.max(1, Math.min(num, this.most))
    this.draw()
  }
  override draw() {
    const { ui, num, param } = this
    ui.numInput.text = String(num)
    ui.okBtn.label = param.label
    new CostItem2(ui.cost).setData((param.cost() ?? []).map((one) => ({ ...one, num: one.num * num })))
  }
}
