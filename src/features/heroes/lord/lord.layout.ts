/*
 * Lays out the lord's three windows: his office, his dresses and his salary. The window layouts
 * only place named parts, while the cells in their lists also have a fill function that turns one
 * data object into texts, pictures and visibility. Dress and Office are the shapes those lists
 * take, with states such as owned or worn worked out beforehand. The bare import of lord.pictures
 * brings in the hall and the stamps that are named here.
 */
import { TimeUtils } from '#base'
import { air } from '#cells/air.layout'
import { CostItem2UI } from '#cells/costs.layout'
import { ImgUrlUtil } from '#cells/img-url-util'
import { ItemJBN2, ItemJBN3 } from '#cells/item-cell'
import { RaiseUI } from '#cells/raise.layout'
import { heading, scenery, sheet } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, icon, image, layout, line, list, name, price, redDot, row, tab, text, use } from '#layout'
import { countdown } from '#play'
import type { Item } from '#state/items'
import { attrText, getAttrName } from '#state/texts'
import './lord.pictures'

const WIDE = 648
/**
 * Item serves here as a pair of attribute id and amount. An id that getAttrName doesn't know
 * leaves the name empty, yet its value is still written.
 */
const AttrCell = cell(
  layout(
    200,
    34,
    row({ w: 200, gap: 4 }, { nameLb: hint('', { w: 66, align: 'left' }), valueLb: price('', { w: 130, align: 'left', size: 24 }) }),
  ),
  (ui, { id, num }: Item) => {
    ui.nameLb.text = getAttrName(id)?.name ?? ''
    ui.valueLb.text = `+${attrText(id, num)}`
  },
)
/** The lord stands before his hall. */
const lord = (x?: number, w = 560) => ({ roleImg: image('role/newbig/daqiao.png', { x, bottom: -36, w, h: w * 1.026 }) })
const way = (label: string) => button(label, 'common_json.btn_Small4', { w: 150 })

/** His office: what it is, what the next one brings, and what it takes. */
export const LeadMainViewUI = layout(
  scenery(
    { ground: 'lead/bg/hall.jpg', paper: 446, folds: true },
    [
      air('petal', { y: 250 }),
      lord(),
      { officeLb: heading() },
      box(
        { x: 28, y: 82, w: 420, h: 76, skin: 'common_json.common_bottom' },
        { nextLb: count('', { w: 390, lines: 2, verticalAlign: 'middle' }) },
      ),
      line({ right: 12, y: 172, w: 310, h: 62, gap: 8 }, { rewardBtn: way('俸 禄'), fashionBtn: way('时 装') }),
    ],
    [
      column({ y: 22, gap: 6 }, [
        {
          rewardBox: line({ w: WIDE, h: 94, gap: 14 }, [
            text('晋升奖励'),
            { rewardList: list(ItemJBN3, { w: 270, across: true, align: 'left' }) },
          ]),
        },
        { step: use(RaiseUI) },
      ]),
    ],
  ),
)

/**
 * All a card needs is in here, down to its tap, so the cell asks no store.
 */
export interface Dress {
  name: string
  icon: string
  isTimed: boolean
  isOwned: boolean
  /** A stamp that says how it stands. */
  flag: '' | 'leadskin_json.leadskin_img1' | 'leadskin_json.leadskin_img2'
  /**
   * Stands in the label only when end is 0; otherwise the countdown has that place.
   */
  desc: string
  /** When it ends, if the player has it for a time. */
  end: number
  red: boolean
  tap: () => void
}
/**
 * descLab has two lines because the countdown puts a break between its heading and the time left.
 */
export const LeadFashionItemUI = layout(152, 214, [
  { selImg: image('common_json.chosen', { y: -4, w: 134, h: 134 }) },
  { cardIcon: image('common_json.quality4', { y: 6, w: 114, h: 114 }), fashionIcon: icon(94, { y: 16 }) },
  { lockImg: image('common_json.lock', { y: 36, w: 56, h: 56 }), timeImg: image('common_json.imgTime', { x: 24, y: 10 }) },
  { flagImg: image('leadskin_json.leadskin_img2', { right: 8, y: 66, w: 56, h: 56 }), redImg: redDot({ right: 12, y: 0 }) },
  {
    nameLab: name('', { y: 126, w: 148, h: 34, size: 25 }),
    descLab: hint('', { y: 156, w: 152, lines: 2, size: 21, align: 'center', verticalAlign: 'top', isHtml: true }),
  },
])
const LeadFashionItem = cell(LeadFashionItemUI, (ui, { name, icon, isTimed, isOwned, flag, desc, end, red, tap }: Dress) => {
  ui.nameLab.text = name
  ui.fashionIcon.skin = ImgUrlUtil.getFashionHeadUrl(icon)
  ui.fashionIcon.gray = ui.cardIcon.gray = ui.lockImg.visible = !isOwned
  ui.timeImg.visible = isTimed
  ui.flagImg.visible = !!flag
  // An empty flag is no picture name, so the hidden image just keeps its old skin.
  if (flag) ui.flagImg.skin = flag
  ui.redImg.visible = red
  ui.selImg.visible = ui.selected
  // This is called for an end of 0 too; desc is written after it, so a dress without an end shows
  // its description.
  countdown(ui.descLab, end, (left) => `剩余时间：\n${TimeUtils.format4(left)}`)
  if (!end) ui.descLab.text = desc
  ui.setClickHandler(tap)
})
/**
 * opBtn and wornLb lie in one box of fixed height, so showing one for the other doesn't move the
 * column.
 */
export const LeadFashionViewUI = layout(
  scenery(
    { ground: 'lead/bg/hall.jpg', paper: 604, folds: true },
    [
      lord(215, 500),
      { nameLb: heading('', { w: 420 }) },
      box(
        { x: 28, y: 82, w: 376, h: 112, skin: 'common_json.common_bottom' },
        { descLb: count('', { w: 346, lines: 3, verticalAlign: 'middle', isHtml: true }) },
      ),
    ],
    [
      column({ y: 18, gap: 8 }, [
        { skinList: list(LeadFashionItem, { w: WIDE, h: 438, gap: 10, showHint: true }) },
        { costBox: use(CostItem2UI) },
        box({ w: WIDE, h: 76 }, { opBtn: button('解 锁'), wornLb: hint('已穿戴') }),
      ]),
    ],
  ),
)

/**
 * One shape serves both tabs: the first reads items, the second attr.
 */
interface Office {
  name: string
  isNow: boolean
  items: Item[]
  attr: Item[]
}
const ROW = 600
const LeadRewardTab1Item = cell(
  layout(
    ROW,
    row({ skin: 'common_json.row', gap: 16 }, [
      { nameLb: name('', { w: 100, align: 'center' }) },
      { items: list(ItemJBN2, { w: 400, across: true, align: 'left', gap: 14 }) },
      { nowImg: image('common_json.gou', { w: 36, h: 36 }) },
    ]),
  ),
  (ui, { name, isNow, items }: Office) => {
    ui.nameLb.text = name
    ui.items.dataSource = items
    ui.nowImg.visible = isNow
  },
)
/**
 * The attribute list has room for two cells across and two down: 200 + 2 + 200 = 402, and 34 + 2 +
 * 34 = 70 within 72.
 */
const LeadRewardTab2Item = cell(
  layout(
    ROW,
    row({ skin: 'common_json.row', gap: 16 }, [
      { nameLb: name('', { w: 100, align: 'center' }) },
      { attrs: list(AttrCell, { w: 402, h: 72, gap: 2, touch: 'none' }) },
      { nowImg: image('common_json.gou', { w: 36, h: 36 }) },
    ]),
  ),
  (ui, { name, isNow, attr }: Office) => {
    ui.nameLb.text = name
    ui.attrs.dataSource = attr
    ui.nowImg.visible = isNow
  },
)
/**
 * The contents of both tabs lie over each other in one box of 620 by 760, so only one should be
 * visible at a time. An x of 10 centres attrList: 10 + 600 + 10 = 620.
 */
export const LeadRewardViewUI = layout(
  sheet({ title: '俸禄奖励', gap: 14 }, [
    { tabBtn: tab('俸禄奖励,官职属性') },
    box({ w: 620, h: 760 }, [
      {
        pay: column({ x: 0, y: 0, w: 620, h: 760, gap: 12 }, [
          { descLab: name('', { w: 600, align: 'center' }) },
          line({ w: 600, h: 91, gap: 14 }, [
            hint('今日可领取俸禄'),
            { rewardList: list(ItemJBN2, { w: 310, across: true, align: 'left' }) },
          ]),
          { contentList: list(LeadRewardTab1Item, { w: ROW, gap: 10 }) },
          { getBtn: button('领 取', 'common_json.btn_Small4', { w: 200 }) },
        ]),
        attrList: list(LeadRewardTab2Item, { x: 10, y: 0, w: ROW, h: 760, gap: 10 }),
      },
    ]),
  ]),
)
