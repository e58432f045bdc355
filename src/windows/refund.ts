import { CostItem2 } from '#cells/costs'
import { CostItem2UI } from '#cells/costs.layout'
import { ItemJBN2 } from '#cells/item-cell'
import { ItemCellUI } from '#cells/item-cell.layout'
import { exhibit, sheet } from '#framework/layout/frames'
import { panel } from '#framework/live'
import { button, layout, line, list, name, stack, text, use } from '#layout'
import { MvcConst } from '#mvc'
import { pay } from '#play/pay'
import type { Item, RewardEntry } from '#state/items'
import { drawThing, type Thing } from './wear.layout'

interface Refund {
  /** What is undone. */
  thing: Thing
  title: string
  question: string
  back: readonly RewardEntry[]
  cost?: readonly Item[]
  /** On the button. */
  label?: string
  /** Until nothing is left to undo: whoever is refused finds the window as it was. `send` takes one request at a time. */
  stays?: boolean
  send: () => void
}
const RefundUI = layout(
  sheet({ title: '重置' }, [
    exhibit(600, { item: use(ItemCellUI) }, { nameLb: name(), questionLb: text('', { lines: 3, size: 24, isHtml: true }) }),
    stack({ w: 620, h: 150, gap: 14 }, [
      { list: list(ItemJBN2, { w: 604, h: 91, gap: 14, across: true, showHint: true }) },
      { cost: use(CostItem2UI) },
    ]),
    line({ w: 600, h: 80, gap: 40 }, { btnCancel: button('取 消', 'common_json.btn_10'), btnOk: button('确 认') }),
  ]),
)
/** Asks before something is undone or taken apart: what comes back, and what that costs. The feature says it. */
export abstract class RefundWin<Param> extends panel(RefundUI)<Param> {
  override layer = MvcConst.TOP_LAYER
  /** Nothing: there is nothing left to undo. */
  abstract offer(): Refund | undefined
  override draw() {
    const refund = this.offer()
    if (!refund) return this.close()
    const { thing, title, question, back, cost = [], label = '确 认', stays, send } = refund
    const { ui } = this
    ui.titleLabel.text = title
    drawThing(ui, thing)
    ui.questionLb.text = question
    ui.list.dataSource = back
    ui.cost.visible = cost.length > 0
    new CostItem2(ui.cost).setData(cost)
    ui.btnOk.label = label
    ui.btnOk.setClickHandler(() =>
      pay(cost, () => {
        if (!stays) this.close() // a second tap would pay again
        send()
      }),
    )
  }
}
