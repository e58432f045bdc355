/*
 * Lays out how offers are shown: two pop-ups, for several packs or for one, and a main view with
 * tabs and a page for either kind. Both pop-ups unpack the same stage first, so that the figure
 * and the board lie beneath their own lists and buttons. Two cells fill the lists, one for a
 * single reward or an empty place, the other for a whole pack. Where a price can stand as an icon
 * with a number, it is a separate line over the buy button that takes no touches, so that taps
 * reach the button.
 */
import { drawItem, writeName } from '#cells/draw-item'
import { ItemCellUI } from '#cells/item-cell.layout'
import { namedTabs } from '#cells/page-tabs'
import { hall, packs, saleWall, stall, timeLeft } from '#cells/sale.layout'
import { FOOT, foot } from '#framework/layout/frames'
import { box, button, cell, count, hint, icon, image, layout, line, list, name, number, text, use, whole } from '#layout'
import { tellItem } from '#play'
import type { Prize } from '#state'
import './pushed-offers.pictures'

/** A reward of an offer, or a place for one that the player chooses. */
export const giftPushItemUI = layout(114, 114, {
  item: use(ItemCellUI, { touch: 'none' }),
  addBox: box([image('common_json.slot'), image('common_json.plus')]),
})
/**
 * Without an item the cell becomes an empty place with a plus. Exactly one of the two parts is
 * visible, and both are set on each draw, so that a place can be filled and emptied again.
 */
const GiftPushItem = cell(giftPushItemUI, (ui, { item, tap }: { item?: Prize; tap?: () => void }) => {
  drawItem(ui.item, item)
  ui.item.visible = !!item
  ui.addBox.visible = !item
  // A tap that is passed in wins, even if there is an item, so that a chosen reward can be
  // changed. Otherwise a filled cell tells about its item, and an empty one does nothing.
  ui.setClickHandler(tap ?? (() => item && tellItem(item)))
})
/**
 * What the cell of a pack needs. The price is finished text, so the caller has to format it, and
 * the item is the one that stands for the whole pack.
 */
export interface OfferedPack {
  item: Prize
  price: string
  sold: boolean
}
/** One of several packs, by its best thing. */
const GiftPushPackageCell1 = cell(
  layout(168, 250, [
    image('giftPush_json.card'),
    { nameLb: name('', { y: 10, w: 140, lines: 2, size: 21, align: 'center' }), item: use(ItemCellUI, { y: 72, touch: 'none' }) },
    { priceLb: count('', { bottom: 8, w: 150, h: 44, size: 28, align: 'center' }), soldImg: image('common_json.sellout', { y: 78 }) },
  ]),
  (ui, { item, price, sold }: OfferedPack) => {
    writeName(ui.nameLb, item.id)
    drawItem(ui.item, item)
    ui.priceLb.text = price
    // One flag for both, so that the stamp and the grey item can't contradict each other.
    ui.soldImg.visible = ui.item.gray = sold
  },
)

/**
 * Both pop-ups share this place and width, and each adds its own height: 430 makes the board reach
 * from 700 to 1130, and 352 only to 1052. The lists and buttons are placed on the same scale, not
 * relative to the board, so whoever moves it has to move them as well.
 */
const BOARD = { y: 700, w: 700 }
/** Whoever brings an offer stands in his light above its board. */
const stage = (high: number) =>
  [
    { blank_bg: image('common/bg/blank.png', { touch: 'self' }) },
    { lightBox: box({ x: 380, y: 430, w: 0, h: 0, touch: 'none' }, [image('giftPush_json.rays', { x: -410, y: -410 })]) },
    { roleImg: image('role/newbig/zhouyu.png', { x: 80, y: 86, w: 640, h: 657 }) },
    { popBox: box({ x: 14, y: 160, w: 250, h: 170, skin: 'common/bg/common_bg23.png' }, [{ popLb: text('', { lines: 4, size: 22 }) }]) },
    box({ x: 4, y: 500, w: 176, h: 176, touch: 'none' }, [
      image('giftPush_json.value'),
      count('超值', { y: 44, w: 150, size: 26, align: 'center' }),
      { discountVal: number('common_json.numberline_power', '', { y: 78, w: 150, align: 'center' }) },
    ]),
    image('common/bg/itembg.png', { ...BOARD, h: high, touch: 'self' }),
    { closeBtn: button('', 'common_json.btn_close', { right: 4, y: 680 }) },
  ] as const
/** Several packs at once. */
export const giftPushView1UI = layout([
  ...stage(430),
  image('common/bg/winTitle3.png', { y: 652, w: 440, h: 86 }),
  { imgFont: image('giftPush_json.gp_font2', { y: 650 }) },
  { packageList: list(GiftPushPackageCell1, { y: 752, w: 530, across: true, gap: 12, showHint: true }) },
  { timeLb: hint('23:59:59后礼包消失', { y: 1012, w: 400, align: 'center' }), btnGo: button('前往查看', 'common_json.btn_9', { y: 1044 }) },
])
/** One pack, bought at once. */
export const giftPushView2UI = layout([
  ...stage(352),
  image('common/bg/winTitle3.png', { y: 652, w: 440, h: 86 }),
  { imgFont: image('giftPush_json.gp_font2', { y: 650 }) },
  { rewardList: list(GiftPushItem, { y: 760, w: 600, across: true, gap: 12, showHint: true }) },
  {
    timeLb: hint('23:59:59后礼包消失', { y: 892, w: 400, align: 'center' }),
    btnBuy: button('¥68', 'common_json.btn_Normal4', { y: 930, w: 300, h: 84 }),
  },
  { ingotBox: line({ y: 930, w: 260, h: 78, touch: 'none' }, { ingotImg: icon(40), ingotLb: count('', { size: 30 }) }) },
])

/** All offers that still run, one tab each. */
export const GiftPushMainViewUI = layout([whole(saleWall()), { mc: box([]) }, whole(foot([{ tabList: namedTabs() }]))])
/**
 * Height of the bar that sells all packs at once. The bar starts at FOOT - 10 and so ends at FOOT
 * + 94, while the stall above is given FOOT + 96, which leaves 2 between them. Both are worked out
 * from this number, so a change here keeps them apart.
 */
const BUNDLE = 104
/**
 * For an offer with several packs: the stall lists them one by one, and the bar below it, drawn
 * after the stall, offers the lot at one price with the number of times that are left.
 */
export const giftPushPageType1UI = layout(
  whole([
    stall('sale/bill/zhouyu-gift-red.png', '限时礼包', [timeLeft()], packs(), FOOT + BUNDLE - 8),
    {
      bundleBox: box({ x: 0, right: 0, bottom: FOOT - 10, h: BUNDLE, skin: 'common/bg/itembg.png', rim: 0 }, [
        line({ w: 680, gap: 24 }, [
          text('一键购买全部'),
          { tipsLb2: hint('剩余次数：9次') },
          { btnGo: button('¥328', 'common_json.btn_Normal4', { w: 240, h: 74 }) },
        ]),
      ]),
    },
  ]),
)
/** An offer with a single pack. */
export const giftPushPageType2UI = layout(
  whole([
    hall('sale/hall/zhouyu--red.png', '限时礼包', FOOT + 380, [timeLeft()]),
    box({ bottom: FOOT + 16, w: 660, h: 470 }, [
      image('giftPush_json.single'),
      { list: list(GiftPushItem, { y: 180, w: 600, across: true, gap: 18, showHint: true }) },
      { tipsLb: hint('剩余次数：9', { y: 306, w: 400, align: 'center' }) },
      { btnGo: button('¥68', 'common_json.btn_Normal4', { bottom: 36, w: 300, h: 84 }) },
      { ingotBox: line({ bottom: 40, w: 260, h: 78, touch: 'none' }, { ingotImg: icon(40), ingotLb: count('', { size: 30 }) }) },
    ]),
  ]),
)
