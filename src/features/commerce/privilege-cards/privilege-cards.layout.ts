import { ItemJBN2 } from '#cells/item-cell'
import { ABOVE_TABS, PackLine, stall } from '#cells/sale.layout'
import { sheet } from '#framework/layout/frames'
import { box, button, cell, count, hint, icon, image, layout, line, list, redDot, tabButton, text, whole } from '#layout'
import { type Row, setButton } from '#play'
import './privilege-cards.pictures'

export const CommonPrivilegePopViewUI = layout(
  sheet({ title: '招募特权' }, [
    image('sale/poster/zhuge-plaque-red.png'),
    text('丰厚好礼，解锁后立即获得以下道具', { w: 580, align: 'center' }),
    { list: list(ItemJBN2, { w: 560, across: true, gap: 14 }) },
    hint('解锁后每日可免费领取一次'),
    { btnGet: button('98元解锁', 'common_json.btn_Normal4', { w: 230 }) },
  ]),
)

export interface Card extends Row {
  /** What it is about, its colour, how long it lasts: "plaque-red-月卡". */
  look: string
  /** What it allows. */
  describe: string
  /** While it is held: how long still. */
  left?: string
  /** What its price is counted in, if it isn't money. */
  coin?: string
}
/** A card: the right that it grants first, then what it brings. */
export const SuperCardCellUI = layout(700, 190, [
  { titleBar: image('sale_json.pack_red', { h: 190 }), iconImg: image('sale_json.card_plaque-red-月卡', { x: 18, y: 6 }) },
  { tipTxt: text('', { x: 146, y: 14, w: 384, lines: 2, size: 23 }) },
  { rewardList: list(ItemJBN2, { x: 146, y: 82, w: 366, across: true, align: 'left', showHint: true }) },
  {
    leftLb: hint('', { right: 12, y: 46, w: 164, align: 'center' }),
    goBtn: button('¥30', 'common_json.btn_Normal4', { right: 10, y: 90, w: 168 }),
  },
  { costBox: line({ right: 18, y: 93, w: 150, h: 54, touch: 'none', gap: 4 }, { costImg: icon(32), costNum: count('', { size: 24 }) }) },
])
export const SuperCardItem = cell(SuperCardCellUI, (ui, card: Card) => {
  const { look, describe, left = '', coin, items, label, state } = card
  ui.titleBar.skin = `sale_json.pack_${look.split('-')[1]}`
  ui.iconImg.skin = `sale_json.card_${look}`
  ui.tipTxt.text = describe
  ui.rewardList.dataSource = items
  ui.leftLb.text = left
  ui.costBox.visible = !!coin && state === 'open'
  setButton(ui.goBtn, ui.costBox.visible ? { ...card, label: '' } : card)
  if (coin) ui.costImg.skin = coin
  ui.costNum.text = label
})
const half = (words: string) => tabButton(words, 'common_json.tab_12', { w: 160 })
/** Cards that grant rights, and packs that can be had for nothing once they have been bought often enough. */
export const SuperCardViewUI = layout(
  whole([
    stall(
      'sale/bill/zhuge-plaque-red.png',
      '特权卡',
      [hint('购买后立即生效'), line({ align: 'left' }, { btn1: half('特权卡'), btn2: half('超值特权') })],
      {
        cardList: list(SuperCardItem, { y: 0, w: 700, bottom: 0, gap: 6 }),
        giftList: list(PackLine, { y: 0, w: 700, bottom: 0, gap: 6, visible: false }),
      },
      ABOVE_TABS,
    ),
    {
      cardBox: box({ y: 212, w: 720, h: 130, touch: 'through' }, [
        box({ x: 28, w: 140, h: 130 }, [
          { dailyBtn: button('', 'privilege_json.daily', { y: 0 }) },
          { redImg3: redDot({ x: 104, y: 4 }) },
          count('每日礼', { bottom: 0, w: 140, align: 'center' }),
        ]),
      ]),
    },
  ]),
)
