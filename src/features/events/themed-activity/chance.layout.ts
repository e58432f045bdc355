import { drawItem } from '#cells/draw-item'
import { feast } from '#cells/feast.layout'
import { ItemJBN2 } from '#cells/item-cell'
import { ItemCellUI } from '#cells/item-cell.layout'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { FOOT, foot, rule, sheet, strip } from '#framework/layout/frames'
import {
  box,
  button,
  cell,
  column,
  count,
  hint,
  icon,
  image,
  layout,
  line,
  list,
  name,
  number,
  price,
  row,
  series,
  text,
  use,
  whole,
} from '#layout'
import type { Item } from '#state'
import { type Present, unwrap } from './presents'
import { head } from './themed-activity.layout'

// ---- Boxes

/** A closed present, or what was in it. */
export const SubjectActBoxItemUI = layout(124, 122, [
  { imgBg: image('subjectAct_json.box') },
  { itemCell: use(ItemCellUI, { scale: 0.9 }) },
  { glow: box({ x: 62, y: 61, w: 0, h: 0, touch: 'none' }, []) },
])
export const SubjectActBoxItem = cell(SubjectActBoxItemUI, (ui, present: Present) => {
  ui.imgBg.visible = !present.isOpen
  ui.itemCell.visible = present.isOpen
  drawItem(ui.itemCell, present.item)
  unwrap(ui, present)
  ui.setClickHandler(present.tap)
})
const SHELVES = 640
/** A stall full of presents; the player says beforehand which prize lies in one of them. */
export const SubjectActBoxViewUI = layout([
  ...feast('subjectAct/bg/sujectAct_MainBg1.jpg'),
  whole([
    ...head(),
    box({ y: 190, w: 430, h: 176, skin: 'common/bg/itembg.png' }, [
      row({ gap: 16 }, [
        {
          selectBox: box({ w: 120, h: 120, touch: 'self' }, [
            { selectItem: use(ItemCellUI, { touch: 'none' }), selectAdd: image('common_json.plus', { visible: false }) },
          ]),
        },
        column({ gap: 8, align: 'left' }, [name('自选大奖'), { tipLb: hint('藏在其中一个宝箱里', { w: 220, lines: 2 }) }]),
      ]),
    ]),
    box({ w: 712, h: SHELVES, bottom: FOOT + 70, touch: 'through' }, [
      { imgShelves: image('subjectAct_json.shelves1') },
      { list: list(SubjectActBoxItem, { x: 22, y: 92, w: 668, h: 534, gap: 11 }) },
    ]),
    strip({ w: 420, h: 50, bottom: FOOT + 10 }, [
      line({ w: 400, h: 48, gap: 8 }, [{ costLb: count('开启一次消耗'), iconCost: icon(38), costNum: price('9999/99', { isHtml: true }) }]),
    ]),
    foot([]),
    {
      btnPreview: image('subjectAct_json.preview', { right: 150, bottom: 40, touch: 'self' }),
      btnRecord: image('subjectAct_json.record', { right: 36, bottom: 40, touch: 'self' }),
    },
    count('奖励预览', { right: 132, bottom: 8, w: 120, align: 'center' }),
    count('开启记录', { right: 18, bottom: 8, w: 120, align: 'center' }),
  ]),
])
export const SubjectActBoxPreViewUI = layout(
  sheet({ title: '奖励预览', gap: 12 }, [
    name('自选大奖（任选其一）'),
    { selectList: list(ItemJBN2, { w: 600, h: 232, gap: 10 }) },
    rule(),
    name('宝箱奖励'),
    { list: list(ItemJBN2, { w: 600, h: 480, gap: 10 }) },
  ]),
)
export const SubjectActBoxRecordItemUI = layout(
  620,
  row({ skin: 'common_json.row' }, [{ nameLb: text('', { w: 300, align: 'center' }) }, { timeLb: hint('', { w: 280, align: 'center' }) }]),
)
export const SubjectActBoxRecordItem = cell(SubjectActBoxRecordItemUI, (ui, { name, time }: { name: string; time: string }) => {
  ui.nameLb.text = name
  ui.timeLb.text = time
})
/** What was drawn, the latest first. */
export const SubjectActBoxRecordViewUI = layout(
  sheet({ title: '抽奖记录', gap: 8 }, [
    row({ w: 620 }, [hint('物品名称', { w: 300, align: 'center' }), hint('获得时间', { w: 280, align: 'center' })]),
    box({ w: 620, h: 620 }, [{ list: list(SubjectActBoxRecordItem, { w: 620, h: 620, gap: 6 }), noneBox: use(ShowNoneViewUI) }]),
  ]),
)

// ---- Lucky bags

export const AROUND = [1, 2, 3, 4, 5, 6, 7, 8] as const
const WIDE = 700
const HIGH = 660
const BAG = { w: 330, h: 374 }
/** Clockwise from the upper right. */
const around = (slot: number) => {
  const turn = ((slot - 0.5) / 8) * 2 * Math.PI
  return { x: Math.round(WIDE / 2 + 274 * Math.sin(turn) - 66), y: Math.round(HIGH / 2 - 258 * Math.cos(turn) - 66) }
}
export const SubjectActFDItemIconUI = layout(132, 132, [
  image('subjectAct_json.slot', { w: 128, h: 132 }),
  { itemCell: use(ItemCellUI, { y: 30, scale: 0.84 }) },
  { labelRes: count('', { y: 4, w: 120, align: 'center', size: 22 }) },
])
export const drawSlot = (ui: InstanceType<typeof SubjectActFDItemIconUI>, { label, item }: { label: string; item: Item }) => {
  ui.labelRes.text = label
  drawItem(ui.itemCell, item)
}
export const SubjectActFDItem = cell(
  layout(128, 136, [
    { imgSel: image('common_json.halo', { y: 0, w: 122, h: 122 }) },
    { imgBag: image('subjectAct_json.kind1', { y: 6 }), nameLb: count('', { bottom: 0, w: 126, align: 'center' }) },
  ]),
  (ui, { kind, name }: { kind: number; name: string }) => {
    ui.imgBag.skin = `subjectAct_json.kind${kind}`
    ui.nameLb.text = name
    ui.imgSel.visible = ui.selected
  },
)
/** A purse as large as a cart; what may be in it hangs around. */
export const SubjectActFDViewUI = layout([
  ...feast('subjectAct/bg/fd01.jpg'),
  whole([
    ...head(),
    box({ x: 0, right: 0, y: 170, bottom: FOOT + 250, touch: 'through' }, [
      box({ w: WIDE, h: HIGH, touch: 'through' }, [
        // it stands on its own point, about which it bulges
        {
          bagBox: box({ x: WIDE / 2, y: HIGH / 2 + BAG.h / 2, w: 0, h: 0, touch: 'through' }, [
            { imgBag: image('subjectAct_json.bag1', { x: -BAG.w / 2, y: -BAG.h, ...BAG, touch: 'self' }) },
          ]),
        },
        series('item', AROUND, (slot) => use(SubjectActFDItemIconUI, around(slot))),
        { burstBox: box({ x: WIDE / 2, y: HIGH / 2 - 90, w: 0, h: 0, touch: 'none' }, []) },
      ]),
    ]),
    box({ x: 8, right: 8, bottom: FOOT + 100, h: 160, skin: 'common_json.common_bottom', rim: 6 }, [
      { list: list(SubjectActFDItem, { x: 6, w: 530, h: 140, across: true, gap: 4 }) },
      {
        imgTip: box({ right: 8, w: 146, h: 130 }, [
          count('每开', { y: 4, w: 146, h: 36, align: 'center' }),
          { numlineV: number('common_json.numberline_power', 99, { y: 44, w: 130 }) },
          count('次必得大奖', { bottom: 4, w: 146, align: 'center', size: 21 }),
        ]),
      },
    ]),
    strip({ bottom: FOOT + 40, w: 360, h: 50 }, [
      { costBox: line({ w: 340, h: 48, gap: 8 }, [count('消耗：'), { iconCost: icon(38), costNum: price('99999/99', { isHtml: true }) }]) },
    ]),
    foot([]),
    { btnOK: button('打开福袋', 'common_json.btn_9', { bottom: 24, w: 340, h: 90 }) },
    { btnRecord: image('subjectAct_json.record', { right: 30, bottom: 38, touch: 'self' }) },
    count('记录', { right: 22, bottom: 8, w: 100, align: 'center' }),
  ]),
])
