import type { Skin } from '#framework/pictures'
import { cell, count, image, layout, list, redDot } from '#layout'
import { mvc } from '#mvc'
import { spots } from '#play'
import './card-table.pictures'

/** What else a draw's screen offers, one beneath the other at its edge. */
export interface SideDisc {
  icon: Skin
  name: string
  red?: boolean
  tap: () => void
}
/** Leads to what the number of recruits brings, while that is on. */
export const countsDisc = (): SideDisc[] => {
  if (!spots.row('packages').includes(5)) return []
  const tap = () => mvc.open('TimePackageMainView', { type: 5 })
  return [{ icon: 'draw_json.counts', name: spots.note('packages/5'), red: spots.red('packages/5'), tap }]
}
const Disc = cell(
  layout(124, 126, [
    { iconImg: image('draw_json.camps', { y: 2 }), red: redDot({ x: 92, y: 0 }) },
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
export const sideDiscs = (n: number, set: { right?: number; x?: number; bottom: number }) =>
  list(Disc, { w: 124, h: n * 132, gap: 6, touch: 'through', ...set })
