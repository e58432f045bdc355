import { box, button, cell, column, icon, layout, list, name, row } from '#layout'
import { type Row, setButton } from '#play/rows'
import type { Item } from '#state/items'
import { drawTask } from './goals'
import { rate } from './goals.layout'
import { ImgUrlUtil } from './img-url-util'
import { ItemJBN2 } from './item-cell'

/** A task on an event's sheet of paper, or a pack that is sold beside them: what it asks for, how far it has come, and what it brings. */
export interface Task extends Row {
  des: string
  value: number
  target: number
  /** In which of the game's things it is paid for. */
  cost?: Item
  /** By what the guide finds its button. */
  guide?: string
}
const RATE = 236
export const TaskRow = cell(
  layout(
    676,
    row({ skin: 'common_json.row', gap: 10 }, [
      column({ gap: 8, align: 'left' }, [{ desLb: name('', { w: RATE, lines: 2, size: 23 }) }, rate(RATE)]),
      { items: list(ItemJBN2, { w: 214, across: true, align: 'left', showHint: true }) },
      box({ w: 150, h: 72 }, [
        { getBtn: button('领 取', 'common_json.btn_Small4', { w: 150 }), costImg: icon(34, { x: 18, touch: 'none' }) },
      ]),
    ]),
  ),
  (ui, task: Task) => {
    ui.desLb.text = task.des
    ui.items.dataSource = task.items
    drawTask(ui, task)
    setButton(ui.getBtn, task)
    ui.getBtn.guide = task.guide ?? ''
    ui.costImg.skin = task.state === 'open' ? ImgUrlUtil.getMiddleItemById(task.cost?.id) : ''
  },
)
