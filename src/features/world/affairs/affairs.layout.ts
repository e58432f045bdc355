import { disc } from '#cells/disc.layout'
import { ItemJBN2 } from '#cells/item-cell'
import { blankHint, dusk, FOOT, folding, foot, heading, ribbon, sheet, tools } from '#framework/layout/frames'
import {
  box,
  button,
  cell,
  column,
  count,
  hint,
  image,
  type Kids,
  layout,
  line,
  list,
  name,
  panel,
  price,
  redDot,
  series,
  space,
  text,
  title,
  use,
  whole,
} from '#layout'
import './affairs.pictures'

/** One of the lord's duties: a scroll on the wall of his hall. */
export const AffairMainItemUI = layout(332, 452, [
  { bgImg: image('affair/bg/duty1.png', { x: 0, y: 0 }) },
  { clickBox: image('', { x: 10, y: 20, w: 312, h: 290, touch: 'self' }) },
  { icon: image('affair_json.affair_w1', { x: 246, y: 62 }), imgFinish: image('affair_json.finish', { x: 60, y: 130, visible: false }) },
  { txtTime: price('', { x: 34, y: 316, w: 264, h: 32, isHtml: true, align: 'center' }) },
  line(
    { x: 34, y: 348, w: 264, h: 64, gap: 8 },
    { btnReward: button('', 'affair_json.reward'), btnLink: button('前 往', 'common_json.btn_Normal4') },
  ),
  { imgRed: redDot({ x: 300, y: 18 }) },
])
/** Covers the hall for a moment after a lost fight. */
export const AffairFightFailViewUI = layout([
  whole([image('common_json.black', { x: 0, right: 0, y: -80, bottom: 0, alpha: 0.72 })]),
  image('affair_json.fail', { y: 330 }),
  box({ y: 760, w: 420, h: 52, skin: 'common_json.common_bottom' }, [hint('出征失利，整军再战')]),
])
export const AffairMainViewUI = layout([
  { bgImg: image('affair/bg/hall.jpg', { x: 0, y: 0, touch: 'self' }) },
  whole([
    { airBox: box({ x: 0, right: 0, y: 0, bottom: 0, touch: 'none' }, []) },
    heading('主公政务'),
    box({ x: 0, right: 0, y: 92, bottom: FOOT, touch: 'through' }, [
      box({ w: 688, h: 916, touch: 'through' }, [
        series('item', [1, 2, 3, 4], (_, i) => use(AffairMainItemUI, { x: (i % 2) * 356, y: Math.floor(i / 2) * 464 })),
      ]),
    ]),
    foot([tools([{ btnOneKey: button('一键政务', 'affair_json.btn_affair_onekey') }, disc('btnShop', 'affair_json.btnShop', '商店')])]),
  ]),
  { fightFailUI: use(AffairFightFailViewUI, { visible: false, touch: 'none' }) },
])

/** One character of a verse, or the place of one that is missing. */
export const AffairBookWordUI = layout(50, 54, [
  { blankImg: image('affair_json.blank', { x: 0, y: 0, visible: false }) },
  { wordLb: title('', { x: 0, y: 0, w: 50, h: 54, size: 42 }) },
])
export const AffairBookSelectWordItemUI = layout(108, 108, [
  { imgBlock: image('affair_json.block', { x: 4, y: 2 }), imgSel: image('affair_json.blockOn', { x: 4, y: 2, visible: false }) },
  { txtWord: title('', { x: 10, y: 8, w: 88, h: 84, size: 60 }) },
])
export interface Choice {
  id: number
  word: string
}
export const AffairBookSelectWordItem = cell(AffairBookSelectWordItemUI, (ui, { word }: Choice) => {
  ui.txtWord.text = word
  ui.imgSel.visible = false
})
export const AffairBookViewUI = layout([
  { blank_bg: image('common/bg/blank.png', { touch: 'self' }) },
  column({ gap: 14 }, [
    space(),
    box({ w: 700, h: 404 }, [
      { imgBg: image('affair/bg/book.png', { y: 44, touch: 'self' }) },
      { wordPanel: panel({ x: 60, y: 150, w: 580, h: 160 }) },
      ribbon('修撰史册', 0),
    ]),
    box({ w: 660, h: 330, skin: 'common/bg/itembg.png' }, [
      column({ gap: 12 }, [
        hint('请选择'),
        { list: list(AffairBookSelectWordItem, { w: 580, across: true, gap: 10 }) },
        line({ h: 80, gap: 40 }, [{ txtTimes: price('剩余修撰次数：3', { isHtml: true }) }, { btnOK: button('提 交') }]),
      ]),
    ]),
    { blankTip: blankHint() },
    space(),
  ]),
])

/** A duty has been done: what is told of it, and what it brings. Its word unrolls over the board's edge. */
export const success = <const K extends Kids>(told: K) =>
  [
    dusk(),
    folding(
      'middle',
      column({ w: 640, gap: 14 }, [
        box({ w: 640, skin: 'common/bg/itembg.png' }, [
          { boxBone: box({ y: 0, w: 0, h: 0, touch: 'none' }, []) }, // its light lies behind the words
          column({ w: 580, gap: 12 }, [box({ h: 66 }, []), column({ gap: 12 }, told), { list: list(ItemJBN2, { w: 560, h: 289 }) }]),
        ]),
        { bottomBox: blankHint() },
      ]),
    ),
  ] as const
/** Something has happened, and somebody must see to it. */
export const urgent = (heading: string, picture: 'affair/bg/bandits.png' | 'affair/bg/riot.png', words: string) =>
  layout(
    sheet({ title: heading }, [
      box({ w: 620, h: 270 }, [image(picture), count(words, { x: 26, y: 206, w: 300, size: 40, align: 'left' })]),
      { txtDesc: text('', { w: 600, lines: 4 }) },
      { btnOK: button('前往镇压') },
    ]),
  )
export const AffairBookSuccViewUI = layout(success([name('史册又添一页', { w: 560, align: 'center' })]))
export const AffairPrivilegePopViewUI = layout(
  sheet({ title: '政务特权' }, [
    line(
      { w: 620, h: 200, gap: 12 },
      ([1, 2, 3, 4] as const).map((n) => image(`affair/bg/duty${n}.png`, { w: 144, h: 196 })),
    ),
    text('四桩政务，一键办妥', { w: 600, align: 'center' }),
    name('丰厚好礼，解锁后立即获得以下道具', { w: 600, size: 25, align: 'center' }),
    { list: list(ItemJBN2, { w: 560, gap: 12, across: true }) },
    { btnGet: button('解锁', 'common_json.btn_Normal4', { w: 260 }) },
  ]),
)
