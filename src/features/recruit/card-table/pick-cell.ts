import { drawItem, writeName } from '#cells/draw-item'
import { caption, ItemCellUI } from '#cells/item-cell.layout'
import { cell, image, layout, use } from '#layout'
import type { Item } from '#state'

export interface Pick {
  item: Item
  selected: boolean
  tap: () => void
}
/** One of several things that a draw may be for. */
export const PickCell = cell(
  layout(136, 176, [
    { itemCell: use(ItemCellUI, { y: 2, touch: 'none' }), txtName: caption(118, 52) },
    { selectBox: image('common_json.chosen', { y: 0 }), imgSelected: image('common_json.gou', { y: 36 }) },
  ]),
  (ui, { item, selected, tap }: Pick) => {
    drawItem(ui.itemCell, item)
    writeName(ui.txtName, item.id)
    ui.selectBox.visible = ui.imgSelected.visible = selected
    ui.setClickHandler(tap)
  },
)
