import type { Skin } from '#framework/pictures'
import { cell, count, icon, image, layout, list, redDot } from '#layout'
import './cells.pictures'

/** A page of an event that has many. */
export interface FeastTab {
  icon: Skin
  name: string
  red?: boolean
}
const FeastTabCell = cell(
  layout(112, 126, [
    { imgSel: image('common_json.halo', { y: 0, w: 98, h: 98, visible: false }) },
    { imgIcon: icon(84, { y: 7 }), redImg: redDot({ right: 8, y: 2 }) },
    { nameLb: count('', { bottom: 0, w: 112, align: 'center', size: 22 }) },
  ]),
  (ui, { icon, name, red = false }: FeastTab) => {
    ui.imgIcon.skin = icon
    ui.nameLb.text = name
    ui.redImg.visible = red
    ui.imgSel.visible = ui.selected
    ui.imgIcon.alpha = ui.selected ? 1 : 0.8
  },
)
/** Turns them, over the bar at a screen's foot: as many as there are, beside the way back. */
export const feastTabs = () =>
  list(FeastTabCell, { x: 92, right: 16, bottom: 6, h: 126, gap: 2, across: true, align: 'left', showHint: true })
