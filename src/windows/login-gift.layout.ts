import { drawItem } from '#cells/draw-item'
import { DAYS } from '#cells/feast.layout'
import { rewards } from '#cells/item-cell'
import { ItemCellUI } from '#cells/item-cell.layout'
import { blankHint, strip } from '#framework/layout/frames'
import type { Skin } from '#framework/pictures'
import { box, button, count, hint, icon, image, layout, name, redDot, series, tabButton, tabs, use } from '#layout'
import type { Item } from '#state/items'
import '#cells/feast.pictures'

/** A day of a login gift; the chosen one is shown above. */
const LoginDayUI = layout(146, 186, [
  image('feast_json.smallDay'),
  { imgShow: image('feast_json.smallDayLit'), imgSel: image('common_json.chosen', { w: 146, h: 186 }) },
  { dayLb: count('第1天', { y: 5, w: 134, align: 'center', size: 22 }) },
  { item: use(ItemCellUI, { y: 40, scale: 0.78, touch: 'none' }) },
  { nameLb: hint('', { bottom: 8, w: 118, h: 50, lines: 2, align: 'center', size: 20, leading: 0 }) },
  { imgMask: image('feast_json.smallDayPast', { alpha: 0.4 }), imgGet: image('feast_json.taken', { w: 66, h: 66 }) },
])
export const drawLoginDay = (
  ui: InstanceType<typeof LoginDayUI>,
  { day, item, name, state, selected }: { day: number; item?: Item; name: string; state: 'take' | 'done' | 'later'; selected: boolean },
) => {
  ui.dayLb.text = `第${day}天`
  ui.nameLb.text = name
  drawItem(ui.item, item)
  ui.imgShow.visible = state === 'take'
  ui.imgMask.visible = ui.imgGet.visible = state === 'done'
  ui.imgSel.visible = selected && state !== 'done'
}

const TOP = 150
const dayAt = (day: number) => (day < 4 ? { x: 128 + (day - 1) * 159, y: TOP + 570 } : { x: 49 + (day - 4) * 159, y: TOP + 766 })
/** The chosen day's prize stands large in its season; the seven days lie beneath. The tabs on the upper edge turn its lines. */
export const loginGiftUI = (names: readonly [string, string], scene: Skin, heading: Skin) =>
  layout([
    { blank_bg: image('common/bg/blank.png', { touch: 'self' }) },
    { bg: image(scene, { x: 5, y: TOP, touch: 'self' }) },
    { airBox: box({ x: 12, y: TOP + 8, w: 696, h: 974, touch: 'none' }, []) },
    {
      tabBtn: tabs({ x: 60, y: TOP - 40, w: 400, h: 56, gap: 6 }, { item0: tabButton(names[0]), item1: tabButton(names[1]) }),
      red1: redDot({ x: 192, y: TOP - 50 }),
      red2: redDot({ x: 346, y: TOP - 50 }),
    },
    { imgBanner: image(heading, { x: 20, y: TOP + 26 }) },
    box({ x: 150, y: TOP + 124, w: 420, h: 290, touch: 'through' }, [
      image('feast_json.rays', { y: -60 }),
      image('feast_json.dais', { bottom: 0, w: 360, h: 135 }),
      { grandImg: icon(190, { y: 18, touch: 'self' }) },
    ]),
    box({ x: 34, y: TOP + 150, w: 64, h: 170, skin: 'common/bg/itembg.png', rim: 0, touch: 'none' }, [
      { nameLb: name('', { w: 34, h: 144, lines: 4, size: 27, leading: 2 }) },
    ]),
    { btnBuyP: button('追加 98元', 'common_json.btn_9', { x: 500, y: TOP + 342, w: 200, h: 70 }) },
    {
      imgDiscountFlag: box({ x: 490, y: TOP + 320, w: 66, h: 34, skin: 'common_json.leftbiao', touch: 'none' }, [
        count('特惠', { size: 21 }),
      ]),
    },
    strip({ y: TOP + 412, w: 420, h: 38 }, { timeLb: count('', { w: 410, align: 'center', isHtml: true }) }),
    box({ x: 30, y: TOP + 452, w: 660, h: 108, skin: 'common_json.common_bottom', rim: 6, touch: 'through' }, [
      box({ x: 8, w: 390, h: 96 }, [{ list: rewards(390) }]),
      {
        btnOK: button('领 取', 'common_json.btn_New4', { right: 8, w: 210, h: 74 }),
        imgCostIcon: icon(40, { right: 164, touch: 'none' }),
      },
    ]),
    series('day', DAYS, (day) => use(LoginDayUI, dayAt(day))),
    { bottomBox: blankHint(TOP + 1000) },
  ])
