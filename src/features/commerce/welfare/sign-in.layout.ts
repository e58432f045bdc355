import { drawItem } from '#cells/draw-item'
import { film } from '#cells/films'
import { ItemCellUI } from '#cells/item-cell.layout'
import { ABOVE_FOOT, BILL, bill, pageWall } from '#cells/sale.layout'
import { box, cell, count, hint, image, layout, list, use, whole } from '#layout'
import type { Item } from '#state'
import './welfare.pictures'

export interface SignDay {
  day: number
  item: Item
  isToday: boolean
  taken: boolean
  /** Today's can be had once more. */
  again: boolean
  /** A tap brings it. */
  ready: boolean
  tap: () => void
}
export const signInCellUI = layout(134, 174, [
  image('signIn_json.sign_img7', { x: 3, y: 3 }),
  { day: count('', { y: 12, w: 124, h: 34, size: 22, align: 'center' }) },
  { item: use(ItemCellUI, { y: 53, scale: 0.94, touch: 'none' }) },
  { effBox: box({ x: 67, y: 106, w: 0, h: 0, touch: 'none' }, []) },
  { imgMask: image('signIn_json.sign_img8', { x: 8, y: 46, w: 118, h: 118 }), imgGet: image('signIn_json.sign_img3', { x: 12, y: 104 }) },
  { imgSel: image('signIn_json.sign_img6', { x: 1, y: 1 }), imgAgain: image('signIn_json.sign_img4', { x: 8, bottom: 8 }) },
])
/** A day of the month, and what it brings. */
export const SignInCell = cell(signInCellUI, (ui, { day, item, isToday, taken, again, ready, tap }: SignDay) => {
  ui.day.text = `第${day}天`
  drawItem(ui.item, item)
  ui.imgMask.visible = ui.imgGet.visible = taken && !again
  ui.imgSel.visible = isToday && (!taken || again)
  ui.imgAgain.visible = again
  film(ui.effBox, 'ready', ready ? 'UI2008_2' : '')
  ui.guide = day === 1 ? '点击签到第一天' : ''
  ui.setClickHandler(tap)
})
export const signViewUI = layout(
  whole([
    pageWall(),
    bill('sale/bill/zhenji-calendar-blue.png', '每日签到', { againLb: hint('当天充值任意金额\n可额外获得一次奖励', { w: 320, lines: 2 }) }),
    { list: list(SignInCell, { y: BILL - 8, w: 700, bottom: ABOVE_FOOT, gap: 6, showHint: true }) },
  ]),
)
