import { TimeUtils } from '#base'
import { CostItem2UI } from '#cells/costs.layout'
import { ItemJBN2, ItemJBN3 } from '#cells/item-cell'
import { RaiseUI } from '#cells/raise.layout'
import { screen, sheet } from '#framework/layout/frames'
import { box, button, cell, column, hint, icon, image, layout, line, list, name, price, redDot, row, tab, text, use } from '#layout'
import { countdown } from '#play'
import type { Item } from '#state/items'
import { attrText, getAttrName } from '#state/texts'
import './lord.pictures'

const WIDE = 648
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
/** The lord stands before his hall, beside a panel. */
const hall = { roleImg: icon(350, { x: 6, y: 4 }) }
const side = { x: 340, y: 16, w: 292 }

/** His office: what it is, what the next one brings, and what it takes. */
export const LeadMainViewUI = layout(
  screen({ title: '主 公', gap: 12 }, [
    box({ w: WIDE, h: 360 }, [
      image('lead/bg/hall.png'),
      hall,
      column({ ...side, h: 328, skin: 'common_json.row', gap: 10 }, [
        hint('当前官职', { align: 'center' }),
        { officeLb: name('', { w: 250, size: 36, align: 'center' }) },
        image('common_json.line', { w: 240 }),
        { nextLb: text('', { w: 260, align: 'center' }), skinLb: hint('', { w: 260, lines: 2, align: 'center' }) },
      ]),
    ]),
    {
      rewardBox: line({ w: WIDE, h: 84, gap: 14 }, [
        text('晋升奖励'),
        { rewardList: list(ItemJBN3, { w: 270, across: true, align: 'left' }) },
      ]),
    },
    { step: use(RaiseUI) },
    line({ gap: 40 }, { rewardBtn: button('俸 禄', 'common_json.btn_Normal4'), fashionBtn: button('时 装', 'common_json.btn_15') }),
  ]),
)

export interface Dress {
  name: string
  icon: string
  isTimed: boolean
  isOwned: boolean
  /** A stamp that says how it stands. */
  flag: '' | 'leadskin_json.leadskin_img1' | 'leadskin_json.leadskin_img2'
  desc: string
  /** When it ends, if the player has it for a time. */
  end: number
  red: boolean
  tap: () => void
}
const LeadFashionItem = cell(
  layout(152, 214, [
    { selImg: image('common_json.chosen', { y: -4, w: 134, h: 134 }) },
    { cardIcon: image('common_json.quality4', { y: 6, w: 114, h: 114 }), fashionIcon: icon(94, { y: 16 }) },
    { lockImg: image('common_json.lock', { y: 36, w: 56, h: 56 }), timeImg: image('common_json.imgTime', { x: 24, y: 10 }) },
    { flagImg: image('leadskin_json.leadskin_img2', { right: 8, y: 66, w: 56, h: 56 }), redImg: redDot({ right: 12, y: 0 }) },
    {
      nameLab: name('', { y: 126, w: 148, h: 34, size: 25 }),
      descLab: hint('', { y: 156, w: 152, lines: 2, size: 21, align: 'center', verticalAlign: 'top' }),
    },
  ]),
  (ui, { name, icon, isTimed, isOwned, flag, desc, end, red, tap }: Dress) => {
    ui.nameLab.text = name
    ui.fashionIcon.skin = `item/head/${icon}.png`
    ui.fashionIcon.gray = ui.cardIcon.gray = ui.lockImg.visible = !isOwned
    ui.timeImg.visible = isTimed
    ui.flagImg.visible = !!flag
    if (flag) ui.flagImg.skin = flag
    ui.redImg.visible = red
    ui.selImg.visible = ui.selected
    countdown(ui.descLab, end, (left) => `剩余时间：\n${TimeUtils.format4(left)}`)
    if (!end) ui.descLab.text = desc
    ui.setClickHandler(tap)
  },
)
export const LeadFashionViewUI = layout(
  screen({ title: '时 装', gap: 14 }, [
    box({ w: WIDE, h: 360 }, [
      image('lead/bg/hall.png'),
      hall,
      column({ ...side, h: 328, skin: 'common_json.row', gap: 10 }, [
        { nameLb: name('', { w: 260, size: 32, align: 'center' }), descLb: hint('', { w: 260, lines: 2, align: 'center' }) },
        image('common_json.line', { w: 240 }),
        { attrLb: text('全体属性加成', { w: 260, align: 'center' }), attrList: list(AttrCell, { w: 220, h: 104, gap: 1, touch: 'none' }) },
      ]),
    ]),
    { skinList: list(LeadFashionItem, { w: WIDE, gap: 10 }) },
    { costBox: use(CostItem2UI) },
    box({ w: WIDE, h: 76 }, { opBtn: button('解 锁'), wornLb: hint('已穿戴') }),
  ]),
)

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
