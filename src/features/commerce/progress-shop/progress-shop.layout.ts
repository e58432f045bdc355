/*
 * Lays out the shop whose goods open as the player advances, and the niche that shows one of them.
 * The view works out an Unlocked for each good and hands the array to the list, whose cell turns
 * it into pictures, texts and handlers. Nothing is decided here beyond what each state looks like.
 */
import { drawItem, writeName } from '#cells/draw-item'
import { ItemCellUI } from '#cells/item-cell.layout'
import { BILL, bill, saleWall } from '#cells/sale.layout'
import { FOOT, foot, strip } from '#framework/layout/frames'
import { box, button, cell, count, icon, image, layout, line, list, price, redDot, text, use, whole } from '#layout'
import { tellItem } from '#play'
import type { Item } from '#state'
import './progress-shop.pictures'

export interface Unlocked {
  item: Item
  /** How often it is still to be had, or what opens it. */
  tips: string
  /**
   * Decides which of three parts the niche shows: the button with its price, the lock, or the
   * stamp of what is sold out.
   */
  state: 'open' | 'locked' | 'sold'
  /**
   * The skin of the currency's icon, not its id.
   */
  coin: string
  cost: string
  /** He has less than that. */
  isShort?: boolean
  /** Two characters over its corner. */
  tag?: string
  red?: boolean
  tap: () => void
}
/** A niche; its lamp burns once the player has come far enough. */
export const shopLimitItemUI = layout(346, 236, [
  { bgImg: image('shopLimit_json.shopLimit_img3'), item: use(ItemCellUI, { x: 22, y: 26 }) },
  {
    nameLb: count('', { x: 144, y: 26, w: 186, lines: 2, size: 24 }),
    tipsLb: count('', { x: 144, y: 92, w: 190, lines: 2, size: 22, isHtml: true }),
  },
  { btnGet: button('', 'shopLimit_json.btn_shopLimit1', { bottom: 16, w: 290 }) },
  { costBox: line({ bottom: 18, w: 260, h: 56, gap: 6, touch: 'none' }, { icon: icon(36), txtNum: count('', { size: 27 }) }) },
  {
    unLockLb: box({ bottom: 22, w: 290, h: 50, skin: 'common_json.common_bottom', touch: 'none' }, [
      line({ gap: 8 }, [image('common_json.lock', { w: 34, h: 34 }), count('未解锁', { size: 23 })]),
    ]),
    imgSellOut: image('common_json.sellout', { x: 38, y: 40, visible: false }),
  },
  {
    imgTag: box({ x: 6, y: 6, w: 74, h: 34, touch: 'none' }, [
      image('sale_json.tag', { x: 0, y: 0, w: 74, h: 34 }),
      { tagLb: count('', { w: 66, size: 21, align: 'center' }) },
    ]),
  },
  { imgRed: redDot({ x: 316, y: 2 }) },
])
/**
 * Sets each changing part for both cases, so that a niche drawn again with another good keeps
 * nothing of the one before.
 */
const ShopLimitItem = cell(shopLimitItemUI, (ui, { item, tips, state, coin, cost, isShort, tag = '', red, tap }: Unlocked) => {
  const isOpen = state === 'open'
  drawItem(ui.item, item)
  // Independent of the state: what is locked or sold out can still be looked at.
  ui.item.setClickHandler(() => tellItem(item))
  writeName(ui.nameLb, item.id)
  ui.bgImg.skin = isOpen ? 'shopLimit_json.shopLimit_img3' : 'shopLimit_json.shopLimit_img4'
  ui.item.gray = state === 'sold'
  ui.tipsLb.text = tips
  // The price is a line of its own over a button without a label. It takes no touches, so that a
  // tap on it reaches the button; the two must therefore be shown and hidden together.
  ui.btnGet.visible = ui.costBox.visible = isOpen
  ui.unLockLb.visible = state === 'locked'
  ui.imgSellOut.visible = state === 'sold'
  ui.icon.skin = coin
  ui.txtNum.text = cost
  // The empty string takes back the red once the player has enough.
  ui.txtNum.color = isShort ? '#ff8266' : ''
  ui.imgTag.visible = !!tag
  ui.tagLb.text = tag
  ui.imgRed.visible = !!red
  ui.btnGet.setClickHandler(tap)
})
/** The further the player has come, the more niches are lit. */
export const shopLimitViewUI = layout(
  whole([
    saleWall(),
    bill('shopLimit/bg/shopLimit_bg1.png', '征途商店', [
      strip({ w: 330, h: 48 }, { tipsLb: text('', { w: 310, size: 23, isHtml: true, align: 'center' }) }),
      box(
        { w: 260, h: 54, skin: 'common_json.common_bottom' },
        line({ x: 0, w: 230, h: 44, gap: 6, align: 'left' }, { icon: icon(40), txtNum: price('') }),
      ),
    ]),
    { list: list(ShopLimitItem, { y: BILL, w: 704, bottom: FOOT, gap: 8 }) },
    foot([]),
  ]),
)
