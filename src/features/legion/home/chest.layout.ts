import { iconOf } from '#cells/draw-item'
import { strip } from '#framework/layout/frames'
import { box, cell, count, hint, icon, image, layout } from '#layout'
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
  {
    prizeBox: box({ y: 10, w: 120, h: 92 }, [
      image('common_json.quality5', { w: 88, h: 88 }),
      { prizeImg: icon(70), numLb: count('', { right: 18, bottom: 2, w: 80, align: 'right' }) },
    ]),
  },
  {
    nameBox: strip({ bottom: 8, w: 162, h: 32 }, { nameLb: hint('', { w: 160, size: 21, align: 'center' }) }),
  },
])
export const LegionPracticeTreasureItem = cell(LegionPracticeTreasureItemUI, (ui, { prize, playerName, tap }: Chest) => {
  ui.boxImg.visible = !prize
  ui.prizeBox.visible = ui.nameBox.visible = !!prize
  ui.prizeImg.skin = iconOf(prize?.id)
  ui.numLb.text = prize ? String(prize.num) : ''
  ui.nameLb.text = playerName
  ui.setClickHandler(tap)
})
