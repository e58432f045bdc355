import { drawItem } from '#cells/draw-item'
import { ItemCellUI } from '#cells/item-cell.layout'
import { strip } from '#framework/layout/frames'
import { cell, hint, image, layout, use } from '#layout'
import '#cells/cells.pictures'
import './home.pictures'

/** One of the chests that a victory leaves to the legion: every member may open one. */
export interface Chest {
  /** What was in it, and who has opened it. */
  prize?: { id: number; num: number }
  playerName: string
  tap: () => void
}
export const LegionPracticeTreasureItemUI = layout(170, 138, [
  image('legion_json.shelf', { x: 0, bottom: 0 }),
  { boxImg: image('legion_json.chest', { y: 24 }) },
  { prizeCell: use(ItemCellUI, { y: 8, scale: 0.82, touch: 'none' }) },
  {
    nameBox: strip({ bottom: 8, w: 162, h: 32 }, { nameLb: hint('', { w: 160, size: 21, align: 'center' }) }),
  },
])
export const LegionPracticeTreasureItem = cell(LegionPracticeTreasureItemUI, (ui, { prize, playerName, tap }: Chest) => {
  ui.boxImg.visible = !prize
  ui.prizeCell.visible = ui.nameBox.visible = !!prize
  drawItem(ui.prizeCell, prize)
  ui.nameLb.text = playerName
  ui.setClickHandler(tap)
})
