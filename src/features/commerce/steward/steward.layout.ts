import { ItemCell, ItemJBN3 } from '#cells/item-cell'
import { saleWall } from '#cells/sale.layout'
import { FOOT, foot, heading, popup, sheet } from '#framework/layout/frames'
import { box, button, cell, checkBox, count, hint, icon, image, layout, line, list, name, text, whole } from '#layout'
import type { Item } from '#state'
import './steward.pictures'

export interface Chore {
  title: string
  /** What he will do, and how often. */
  context: string
  /** The chosen way, if there are several. */
  option?: string
  cost?: { icon: string; num: number }
  state: 'open' | 'ticked' | 'done' | 'locked'
  tick: () => void
  choose: () => void
}
const WIDE = 704
export const majordomoItemUI = layout(WIDE, 150, [
  {
    imgBg: image('majordomo_json.majordomo_img1', { x: 0, y: 0 }),
    titleLb: name('', { x: 74, y: 12, w: 420, h: 40, size: 28, align: 'left' }),
  },
  { contextLb: text('', { x: 74, y: 52, w: 420, h: 34, size: 23, align: 'left' }) },
  {
    btnCombo: button('', 'common_json.btn_15', { x: 72, y: 88, w: 220, h: 50 }),
    nameLab2: count('', { x: 84, y: 90, w: 170, h: 44, size: 22, align: 'center' }),
  },
  { foldImg: image('common_json.foldDown', { x: 250, y: 100, w: 30, h: 25 }) },
  { costBox: line({ x: 304, y: 92, w: 200, h: 42, gap: 4, align: 'left' }, [hint('消耗：'), { icon: icon(36), numLb: text('') }]) },
  { btnCheck: checkBox('开启一键', { right: 18 }), imgDone: image('majordomo_json.done', { right: 50, visible: false }) },
  {
    lockBox: box({ x: 0, y: 0, right: 0, bottom: 0, visible: false, touch: 'through' }, [
      { lockImg: image('common_json.lock', { right: 56, w: 72, h: 72, touch: 'self' }) },
    ]),
  },
])
export const MajordomoItem = cell(majordomoItemUI, (ui, { title, context, option, cost, state, tick, choose }: Chore) => {
  ui.imgBg.skin = option ? 'majordomo_json.majordomo_img1' : 'majordomo_json.majordomo_img2'
  ui.titleLb.text = title
  ui.contextLb.text = context
  ui.btnCombo.visible = ui.nameLab2.visible = ui.foldImg.visible = !!option
  ui.nameLab2.text = option ?? ''
  ui.costBox.visible = !!cost
  ui.icon.skin = cost?.icon ?? ''
  ui.numLb.text = String(cost?.num ?? '')
  ui.btnCheck.visible = state === 'open' || state === 'ticked'
  ui.btnCheck.selected = state === 'ticked'
  ui.imgDone.visible = state === 'done'
  ui.lockBox.visible = state === 'locked'
  ui.btnCheck.setClickHandler(tick)
  ui.lockImg.setClickHandler(tick)
  ui.btnCombo.setClickHandler(choose)
})

const Option = cell(
  layout(300, 58, [
    { chosenImg: image('common_json.common_bottom', { x: 0, y: 0, w: 300, h: 56 }), nameLab: text('', { w: 270, align: 'center' }) },
  ]),
  (ui, name: string) => {
    ui.nameLab.text = name
    ui.chosenImg.visible = ui.selected
  },
)
/** The ways to do a chore, one beneath the other. The arrow that tells of more lies between the fourth and the fifth. */
export const majordomoComboUI = layout(340, 360, [
  { bg: image('common/bg/itembg.png', { x: 0, y: 0, right: 0, bottom: 0, touch: 'self' }) },
  {
    nameLab: count('', { y: 16, w: 290, align: 'center', size: 24 }),
    btnArrow: image('common_json.foldUp', { right: 20, y: 20, w: 34, h: 28 }),
  },
  { list: list(Option, { y: 62, w: 300, h: 278, gap: 8, showHint: true }) },
])

const ROOM = 356
/** The steward at his desk, and what he can take off the player's hands today. */
export const majordomoViewUI = layout(
  whole([
    saleWall(),
    box({ y: 0, w: 720, h: ROOM, touch: 'none' }, [image('majordomo/bg/room.png', { x: -120, right: -120, y: -100 })]),
    { titleLabel: heading('管家', { x: 340 }) },
    box({ x: 318, y: 100, w: 390, h: 134 }, [
      image('majordomo_json.talk', { x: 0, y: 0, w: 390, h: 134 }),
      { talkLb: text('', { x: 36, y: 12, w: 336, h: 112, lines: 3, size: 25, isHtml: true }) },
    ]),
    { list: list(MajordomoItem, { y: ROOM, w: WIDE, bottom: FOOT, gap: 4 }) },
    { imgAniRect: box({ x: 0, right: 0, y: 0, bottom: 0, visible: false }, []) },
    foot(
      [
        line(
          { x: 20, right: 20, h: 84, gap: 36 },
          { btnCheck: checkBox('全部开启'), btnGo: button('一键完成', 'common_json.btn_9', { w: 300, h: 82 }) },
        ),
      ],
      '点击返回',
    ),
    { comboBox: box({ x: 72, y: 400, w: 340, h: 360, visible: false }, []) },
  ]),
)

/** What he has brought. */
export interface Brought {
  title: string
  items: readonly Item[]
}
export const majordomoRewardItemUI = layout(620, 142, [
  image('common_json.row', { x: 0, y: 0, w: 620, h: 140 }),
  { titleLb: name('', { x: 18, y: 12, w: 480, h: 34, size: 25, align: 'left' }) },
  {
    list: list(ItemJBN3, { x: 16, y: 48, w: 490, across: true, align: 'left', showHint: true }),
    noneLb: hint('无收益', { x: 20, y: 70, w: 200, align: 'left' }),
  },
  { imgDone: image('majordomo_json.done', { right: 16 }) },
])
const RewardItem = cell(majordomoRewardItemUI, (ui, { title, items }: Brought) => {
  ui.titleLb.text = title
  ui.list.dataSource = [...items]
  ui.noneLb.visible = !items.length
})
export const majordomoRewardViewUI = layout(
  popup({ title: '管家回禀' }, [{ list: list(RewardItem, { w: 620, h: 760, gap: 6 }), btnGo: button('完 成') }]),
)

const offer = [
  image('majordomo/bg/hanging.png'),
  text('日常琐事，一键代劳：战斗、扫荡、招募、赠礼、捐献，皆可交给管家。', { w: 600, lines: 2, align: 'center' }),
  name('丰厚好礼，解锁后立即获得以下道具', { w: 600, size: 25, align: 'center' }),
] as const
export const majordomoEntryViewUI = layout(
  sheet({ title: '管家特权' }, [
    ...offer,
    { list: list(ItemCell, { w: 600, across: true, gap: 14, showHint: true }) },
    line(
      { gap: 24 },
      {
        btnLook: button('查看管家特权', 'common_json.btn_15', { w: 250, h: 74 }),
        btnGo: button('68元', 'common_json.btn_Normal4', { w: 250, h: 76 }),
      },
    ),
  ]),
)
export const majordomoPrivilegeViewUI = layout(
  sheet({ title: '聘请管家' }, [
    ...offer,
    {
      list: list(ItemCell, { w: 600, across: true, gap: 14, showHint: true }),
      btnGet: button('68元解锁', 'common_json.btn_Normal4', { w: 300, h: 80 }),
    },
  ]),
)
