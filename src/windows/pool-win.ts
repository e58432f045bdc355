import { drawItem, type Shown, writeName } from '#cells/draw-item'
import { caption, ItemCellUI } from '#cells/item-cell.layout'
import { sheet } from '#framework/layout/frames'
import { panel } from '#framework/live'
import { cell, hint, layout, list, stack, use } from '#layout'
import { MvcConst } from '#mvc'
import { tellItem } from '#play/rewards'

/** A thing that may come, and how likely it is. */
interface Chance {
  item: Shown
  note?: string
}
const PoolCell = cell(
  layout(140, 204, [
    { item: use(ItemCellUI, { y: 0 }) },
    stack({ y: 116, gap: 2, verticalAlign: 'top' }, { noteLb: hint('', { w: 138, align: 'center' }), nameLb: caption(0) }),
  ]),
  (ui, { item, note = '' }: Chance) => {
    drawItem(ui.item, item)
    writeName(ui.nameLb, item.id)
    ui.noteLb.text = note
    ui.noteLb.visible = !!note
    ui.setClickHandler(() => tellItem(item))
  },
)
/** The window of what a draw may bring. */
export const poolWin = <Param = void>(title: string, pool: (param: Param) => Chance[], about?: string) =>
  class PoolWin extends panel(
    layout(sheet({ title }, [...(about ? [hint(about)] : []), { list: list(PoolCell, { w: 620, h: 640 }) }])),
  )<Param> {
    override layer = MvcConst.TIP_LAYER
    override currencyDisplayId = -1 // that of the screen below
    override draw() {
      this.ui.list.dataSource = pool(this.param)
    }
  }
