/*
 * Lays out three kinds of fund: one that pays by level, one that pays day by day and one that pays
 * by quick battles. The first two are whole pages with a bill above, a list in the middle and a
 * buying strip above the foot; the list's bottom edge is raised by the strip's height, so the two
 * must change together. The third is a popup of fixed list height. Most controls are filled by the
 * page classes, but FundDayItem draws itself from a FundDay.
 */
import { drawItem } from '#cells/draw-item'
import { ItemJBN2 } from '#cells/item-cell'
import { ItemCellUI } from '#cells/item-cell.layout'
import { ABOVE_FOOT, BILL, bill, NARROW, pageWall, poster, rungLine, till, timeLeft } from '#cells/sale.layout'
import { popup } from '#framework/layout/frames'
import { box, button, cell, count, hint, image, layout, line, list, redDot, row, stack, text, use, whole } from '#layout'
import type { Item } from '#state'
import './welfare.pictures'

/** How high the till stands. */
const TILL = 134
/** A fund that pays with the player's levels. */
export const FundViewUI = layout(
  whole([
    pageWall(),
    bill('sale/bill/simayi-coins-gold.png', '成长基金', [
      hint('购买后按等级领取奖励', { w: 330 }),
      box({ w: 130, h: 130 }, [
        { btnReward: button('', 'fund_json.fund_btn1', { y: 0 }) },
        count('全服福利', { bottom: 0, w: 130, align: 'center' }),
        { rewardRed: redDot({ x: 96, y: 2 }) },
      ]),
    ]),
    { list: list(rungLine(), { y: BILL - 8, w: 700, bottom: ABOVE_FOOT + TILL, gap: 0, showHint: true }) },
    till('购买立得', ABOVE_FOOT),
  ]),
)

export interface FundDay {
  day: number
  /** None: the player has yet to choose. */
  item?: Item
  /** It was chosen among several. */
  chosen?: boolean
  /** The fund has come to it, whether or not it was bought. */
  isOpen: boolean
  /**
   * With take the day gets a red dot, with done it is shaded and marked as got, and with open it
   * has neither.
   */
  state: 'take' | 'open' | 'done'
  tap: () => void
}
export const FundDayItemUI = layout(134, 174, [
  { bgImg: image('fund_json.fund_item0', { x: 3, y: 3 }), dayTxt: count('', { y: 12, w: 124, h: 34, size: 22, align: 'center' }) },
  { item: use(ItemCellUI, { y: 53, scale: 0.94, touch: 'none' }), addImg: image('common_json.plus', { y: 78 }) },
  { flag: image('fund_json.fund_flagImg', { x: 10, y: 50 }), maskImg: image('signIn_json.sign_img8', { x: 8, y: 46, w: 118, h: 118 }) },
  {
    getImg: image('fund_json.got', { x: 12, y: 104 }),
    imgSel: image('signIn_json.sign_img6', { x: 1, y: 1 }),
    redImg: redDot({ x: 108, y: 2 }),
  },
])
/** One day of a fund that pays every day. */
export const FundDayItem = cell(FundDayItemUI, (ui, { day, item, chosen = false, isOpen, state, tap }: FundDay) => {
  ui.dayTxt.text = `第${day}天`
  drawItem(ui.item, item)
  // Until something is chosen the cell is hidden and the plus stands in its place, so exactly one
  // of the two shows.
  ui.item.visible = !!item
  ui.addImg.visible = !item
  // A chosen day that the fund has come to shows flag, frame and, in state take, the red dot. Once
  // it is done all three go, and shade and got mark come instead. Each is set to true or false
  // outright, so a cell drawn again for another day keeps nothing of the last.
  ui.flag.visible = chosen && state !== 'done'
  ui.maskImg.visible = ui.getImg.visible = state === 'done'
  ui.imgSel.visible = isOpen && state !== 'done'
  ui.redImg.visible = state === 'take'
  ui.setClickHandler(tap)
})
/**
 * Serves every month fund, each page putting in its own banner and title. The strip is 104 high,
 * the same number the list keeps free above the foot. The old price and the line struck through it
 * share oldBox, so hiding that hides both.
 */
export const FundWinUI = layout(
  whole([
    pageWall(),
    bill('sale/bill/sunquan-royalChest-plum.png', '超级基金', [
      timeLeft(),
      hint('购买之后立即领取之前的奖励哦！', { w: 330 }),
      { rewardBtn: button('奖励预览', 'common_json.btn_16', { w: 180 }) },
    ]),
    { list: list(FundDayItem, { y: BILL - 8, w: 700, bottom: ABOVE_FOOT + 104, gap: 6 }) },
    box({ x: 0, right: 0, bottom: ABOVE_FOOT, h: 104, skin: 'common/bg/itembg.png', rim: 0 }, [
      line({ w: 690, gap: 30 }, [
        {
          oldBox: box({ w: 200, h: 40 }, [
            { txtOldPrice: hint('', { w: 190, align: 'center' }) },
            { imgRedLine: image('common_json.black', { w: 160, h: 3, alpha: 0.7 }) },
          ]),
        },
        { buyBtn: button('¥128购买', 'common_json.btn_Normal4', { w: 280, h: 74 }) },
      ]),
    ]),
  ]),
)

/** A fund that pays with the number of quick battles. */
export const FightFundViewUI = layout(
  popup({ title: '作战基金' }, [
    poster('sale/poster/zhangliao-hourglass-red.png'),
    { numLb: hint('快速作战累计9999次', { w: NARROW, align: 'center' }) },
    { list: list(rungLine(NARROW), { w: NARROW, h: 500, gap: 0 }) },
    row({ w: NARROW, h: 142 }, [
      stack({ w: 380, align: 'left' }, [
        text('购买立得'),
        { listBuy: list(ItemJBN2, { w: 380, across: true, align: 'left', showHint: true }) },
      ]),
      { btnBuy: button('68元', 'common_json.btn_Normal4', { w: 210, h: 84 }) },
    ]),
  ]),
)
