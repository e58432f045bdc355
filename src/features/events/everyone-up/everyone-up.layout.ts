/*
 * Lays out the level-up event: the chest, the task card, the chests' places on the bridge and the
 * whole window. The task card also fills itself from its row, while the chests and the window are
 * filled by the view. `cellBox` starts empty, since the number of chests depends on the table.
 */
import { TIME, timeStrip } from '#cells/feast.layout'
import { drawTask } from '#cells/goals'
import { rate } from '#cells/goals.layout'
import { ImgUrlUtil } from '#cells/img-url-util'
import { sheetTabs } from '#cells/page-tabs'
import { box, button, cell, count, icon, image, layout, line, list, redDot, text } from '#layout'
import { type Row, setButton, tellItem } from '#play'
import './everyone-up.pictures'

/** A chest on the bridge of magpies, and the stars that open it. */
export const everyOneUpCellUI = layout(112, 140, [
  { imgBg: image('everyOneUp_json.img_boxBg_1', { y: 8 }) },
  { imgIcon: image('everyOneUp_json.box1', { y: 0, w: 84, h: 84, touch: 'self' }) },
  {
    starBox: line({ bottom: 0, w: 112, h: 36, gap: 2 }, [
      image('everyOneUp_json.img_star', { w: 28, h: 28 }),
      { starNum: count('x999', { size: 24 }) },
    ]),
  },
  { redImg: redDot({ right: 6, y: 0 }) },
])
/**
 * The button and the stamp share the foot of the card, so just one of them may be visible at a
 * time.
 */
export const EveryOneUpItemUI = layout(196, 334, [
  image('everyOneUp/bg/item_bg.png'),
  line({ y: 4, w: 180, h: 38, gap: 2 }, [image('everyOneUp_json.img_star', { w: 30, h: 30 }), { starNum: count('X99', { size: 25 }) }]),
  { desLb: text('', { y: 54, w: 172, h: 62, lines: 2, align: 'center', size: 23 }) },
  { iconImg: icon(84, { y: 122, touch: 'self' }) },
  box({ y: 214, w: 170, h: 32 }, rate(168)),
  {
    getBtn: button('领 取', 'common_json.btn_Small4', { bottom: 12, w: 160 }),
    getImg: image('everyOneUp_json.img_getIcon', { bottom: 10 }),
  },
])
/**
 * Takes a task row as the store builds it: the prize and claim fields of `Row`, plus the text, the
 * stars and the progress.
 */
export const EveryOneUpItem = cell(EveryOneUpItemUI, (ui, task: Row & { des: string; star: number; value: number; target: number }) => {
  ui.desLb.text = task.des
  ui.starNum.text = `X${task.star}`
  // The card has room for one prize, so only the first is shown. With an empty list the icon gets
  // no id and a tap does nothing.
  const [item] = task.items
  ui.iconImg.skin = ImgUrlUtil.getMiddleItemById(item?.id)
  ui.iconImg.setClickHandler(() => item && tellItem(item))
  drawTask(ui, task)
  // A claimed task swaps the button for the stamp; in other states the button stays and
  // `setButton` sets it up for the task.
  ui.getBtn.visible = task.state !== 'done'
  ui.getImg.visible = task.state === 'done'
  setButton(ui.getBtn, task)
})
/**
 * Height at the ends of the arch; `onBridge` lifts the chests by up to 86 from here along half a
 * sine wave. The added 0.5 centres each chest in its share of the 640 width. Of two chests, the
 * first stands at x = 0.5 × 320 − 20 = 140 and y = 404 − 61 = 343, the second at 460 and the same
 * height. The middle one of three stands at 300 and 318.
 */
const BRIDGE = 404
/** Where one of so many chests stands on the bridge. */
export const onBridge = (i: number, count: number) => ({
  x: ((i + 0.5) * 640) / count - 20,
  y: BRIDGE - Math.round(86 * Math.sin(((i + 0.5) / count) * Math.PI)),
})
/** Magpies bridge the river of stars; tasks bring the stars that open its chests. */
export const EveryOneUpViewUI = layout([
  { blank_bg: image('common/bg/blank.png', { touch: 'self' }) },
  box({ w: 710, h: 1100 }, [
    image('everyOneUp/bg/img_bg.png', { touch: 'self' }),
    { airBox: box({ x: 8, y: 8, w: 694, h: 1080, touch: 'none' }, []) },
    image('everyOneUp_json.img_des', { x: 16, y: 14 }),
    timeStrip({ x: 26, y: 134, w: 360 }, { timeLb: count('剩余时间：29天23时59分', { ...TIME, w: 340 }) }),
    box({ right: 26, y: 118, w: 190, h: 80, touch: 'none' }, [
      { starBox: line({ w: 190, h: 80, gap: 6 }, [image('everyOneUp_json.img_iconStar'), { starNum: count('9999', { size: 40 }) }]) },
    ]),
    { cellBox: box({ x: 0, y: 0, w: 710, h: 620, touch: 'through' }, []) },
    { btnTab: sheetTabs({ y: 640, w: 640 }) },
    box({ x: 16, right: 16, y: 694, h: 366, skin: 'common_json.common_bottom', rim: 14 }, [
      { list: list(EveryOneUpItem, { w: 640, h: 334, across: true, gap: 14 }) },
    ]),
    { closeBtn: button('', 'common_json.btn_close1', { right: -4, y: -16 }) },
  ]),
])
