import { drawItem, writeName } from '#cells/draw-item'
import { ItemCellUI } from '#cells/item-cell.layout'
import { strip } from '#framework/layout/frames'
import { cell, hint, image, layout, name, use } from '#layout'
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
  { prizeCell: use(ItemCellUI, { y: 4, scale: 0.68, touch: 'none' }) },
  {
    nameBox: strip({ bottom: 4, w: 164, h: 56 }, [
      { prizeLb: name('', { y: 1, w: 160, h: 28, size: 21, align: 'center' }) },
      { nameLb: hint('', { bottom: 1, w: 160, h: 28, size: 21, align: 'center' }) },
    ]),
  },
])
export const LegionPracticeTreasureItem = cell(LegionPracticeTreasureItemUI, (ui, { prize, playerName, tap }: Chest) => {
  ui.boxImg.visible = !prize
  ui.prizeCell.visible = ui.nameBox.visible = !!prize
  drawItem(ui.prizeCell, prize)
  writeName(ui.prizeLb, prize?.id ?? 0)
  ui.nameLb.text = playerName
  ui.setClickHandler(tap)
})
