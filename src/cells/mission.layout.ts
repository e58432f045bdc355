import { button, cell, column, hint, layout, name, row, use } from '#layout'
import { tellItem } from '#play/rewards'
import { type Row, setButton } from '#play/rows'
import { drawItem } from './draw-item'
import { drawTask } from './goals'
import { rate } from './goals.layout'
import { ItemCellUI } from './item-cell.layout'

/** A task on a card of its own: two stand side by side. */
export interface Mission extends Row {
  title: string
  desc: string
  value: number
  target: number
  /** What the guide calls its button, and what it wants to know of. */
  guide?: string
  tapped?: () => void
}
const WIDE = 314
export const MissionCell = cell(
  layout(
    WIDE,
    column({ skin: 'common_json.row', gap: 6 }, [
      row({ w: WIDE - 24, gap: 10 }, [
        { item: use(ItemCellUI, { scale: 0.74 }) },
        column({ align: 'left', gap: 0 }, { titleTxt: name('', { w: 196, size: 26 }), desTxt: hint('', { w: 196, lines: 2 }) }),
      ]),
      row({ w: WIDE - 24, gap: 10 }, [rate(152), { getBtn: button('前 往', 'common_json.btn_Small4', { w: 124 }) }]),
    ]),
  ),
  (ui, mission: Mission) => {
    const { title, desc, items, state, guide = '', tap, tapped } = mission
    const [item] = items
    ui.titleTxt.text = title
    ui.desTxt.text = desc
    drawItem(ui.item, item)
    ui.item.setClickHandler(() => item && tellItem(item))
    drawTask(ui, mission)
    const go = () => {
      tap()
      tapped?.()
    }
    setButton(ui.getBtn, { ...mission, tap: go })
    ui.getBtn.guide = guide
    ui.alpha = state === 'shut' ? 0.7 : 1
  },
)
