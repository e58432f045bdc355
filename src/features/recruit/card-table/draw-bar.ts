import { StringUtils, TimeUtils } from '#base'
import { ImgUrlUtil } from '#cells/img-url-util'
import { strip } from '#framework/layout/frames'
import type { Button, Image, Label } from '#kit'
import { box, button, hint, icon, line, price } from '#layout'
import { askForJade, countdown, pay } from '#play'
import { DB, type Item } from '#state'
import './card-table.pictures'

/** One draw and ten, with what they cost, under the thumb. */
export const drawBar = (set: { bottom: number }, [one, ten] = ['招募一次', '招募十次']) =>
  box({ x: 0, right: 0, h: 128, ...set }, [
    // The stage's edge may lie behind them.
    strip({ y: -2, x: 18, w: 338, h: 42, touch: 'none' }, []),
    strip({ y: -2, right: 18, w: 338, h: 42, touch: 'none' }, []),
    line({ y: 0, x: 28, w: 318 }, { icon1: icon(38), onePrize: price('1', { isHtml: true }), freeLb: hint('', { w: 240, size: 21 }) }),
    line({ y: 0, right: 28, w: 318 }, { icon2: icon(38), tenPrize: price('10', { isHtml: true }) }),
    { oneBtn: button(one!, 'common_json.btn_Normal4', { x: 60, y: 44, w: 270, h: 84, guide: '单次招募' }) },
    { tenBtn: button(ten!, 'common_json.btn_9', { right: 60, y: 44, w: 270, h: 84, guide: '招募十次按钮' }) },
  ])
/** The same in the bar at a screen's foot, beside the way back: all else is left to the scene. */
export const drawFoot = ([one, ten]: readonly [string, string]) =>
  box({ right: 8, bottom: 8, w: 602, h: 124 }, [
    line({ x: 0, y: 0, w: 290, h: 38, gap: 6 }, { icon1: icon(34), onePrize: price('1', { isHtml: true }) }),
    line({ right: 0, y: 0, w: 290, h: 38, gap: 6 }, { icon2: icon(34), tenPrize: price('10', { isHtml: true }) }),
    { oneBtn: button(one, 'common_json.btn_Normal4', { x: 0, bottom: 0, w: 290, h: 84 }) },
    { tenBtn: button(ten, 'common_json.btn_9', { right: 0, bottom: 0, w: 290, h: 84 }) },
  ])

/** What the player has of something, and what is asked for it, unless the next draw costs nothing. */
export const priceTag = ({ id, num }: Item, isFree = false) => {
  if (isFree) return { icon: '', text: '免费', isEnough: true, isFree }
  const has = DB.ins.bagDB.getItemNumById(id)
  const text = `${StringUtils.getColorHtmlString2(StringUtils.numberToShortString(has), has < num ? '#ff8e85' : '#6dc9a4')}/${num}`
  return { icon: ImgUrlUtil.getMiddleItemById(id), text, isEnough: has >= num, isFree }
}
/** Beside a button of its own. What a table names no price for costs nothing. */
export const drawPrice = (icon: Image, label: Label, cost?: Item) => {
  const tag = cost && priceTag(cost)
  icon.skin = tag?.icon ?? ''
  label.text = tag?.text ?? '免费'
}
/** What a draw costs now: tokens, or jade once they have run out and as long as it is taken. */
export interface DrawPrice {
  cost: Item
  isJade: boolean
}
export const tokensOrJade = (token: Item, jade: Item, takesJade: boolean): DrawPrice => {
  const isJade = takesJade && DB.ins.bagDB.getItemNumById(token.id) < token.num
  return { cost: isJade ? jade : token, isJade }
}
/** Asks before jade is spent. */
export const payDraw = ({ cost, isJade }: DrawPrice, send: () => void) =>
  pay([cost], send, isJade ? { ask: '是否确认使用玉币招募', short: askForJade } : {})
interface Bar {
  icon1: Image
  onePrize: Label
  oneBtn: Button
  icon2: Image
  tenPrize: Label
}
type Tag = ReturnType<typeof priceTag>
export const drawPrices = (ui: Bar, one?: Tag, ten?: Tag) => {
  ui.icon1.visible = !!one?.icon
  ui.icon1.skin = one?.icon ?? ''
  ui.icon2.skin = ten?.icon ?? ''
  ui.onePrize.text = one?.text ?? ''
  ui.tenPrize.text = ten?.text ?? ''
  ui.oneBtn.showPoint = !!one?.isFree
}
/** When the next draw costs nothing, unless one waits already. */
export const drawNextFree = (label: Label, isFree = false, time = 0) =>
  countdown(label, isFree ? 0 : time, (left) => `${TimeUtils.format1(left)}后免费`)
