import type { Skin } from '#framework/pictures'
import { cell, count, image, layout, list, redDot } from '#layout'

/** What else a screen offers, one beneath the other at its edge. */
export interface SideDisc {
  icon: Skin
  name: string
  red?: boolean
  tap: () => void
}
const Disc = cell(
  layout(124, 126, [
    { iconImg: image('', { y: 2, w: 92, h: 92 }), red: redDot({ x: 92, y: 0 }) },
    { nameLb: count('', { bottom: 2, w: 122, align: 'center' }) },
  ]),
  (ui, { icon, name, red = false, tap }: SideDisc) => {
    ui.iconImg.skin = icon
    ui.nameLb.text = name
    ui.red.visible = red
    ui.setClickHandler(tap)
  },
)
/** `n`: how many there can be. */
export const sideDiscs = (n: number, set: { right?: number; x?: number; y?: number; bottom?: number }) =>
  list(Disc, { w: 124, h: n * 132, gap: 6, touch: 'through', ...set })
/** The same over the bar at a screen's foot, beside the way back. */
export const footDiscs = (n: number) => list(Disc, { right: 20, bottom: 6, w: n * 130, h: 126, gap: 6, across: true, touch: 'through' })
