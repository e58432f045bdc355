import { drawItem } from '#cells/draw-item'
import { DAY, DAYS, dayAt, feast, help, left, timeStrip, WEEK } from '#cells/feast.layout'
import { ItemCellUI } from '#cells/item-cell.layout'
import { namedTabs } from '#cells/page-tabs'
import { FOOT, foot } from '#framework/layout/frames'
import { box, button, count, image, layout, redDot, series, use, whole } from '#layout'
import type { Item } from '#state'
import './hero-event.pictures'

/** Over all pages: whose event it is and how long it lasts, and the tabs that turn them. */
export const FighterActStarMainViewUI = layout([
  { contentBox: box([]) },
  whole([
    { titleImg: image('fighterActStar_json.title_武圣降临', { x: 8, y: 4 }), tips: help() },
    timeStrip({ x: 22, y: 122 }, { timeLb: left() }),
    foot([{ tabList: namedTabs() }]),
  ]),
])

export const FighterActStarZengLiItemUI = layout(DAY.w, DAY.h, [
  { diImg: image('feast_json.day') },
  { dayLb: count('第1天', { y: 8, w: 150, align: 'center', isHtml: true, size: 25 }) },
  { item: use(ItemCellUI, { y: 54, touch: 'none' }) },
  { btn: button('领 取', 'common_json.btn_Small4', { bottom: 8, w: 144, h: 56 }), red: redDot({ right: 0, y: 166 }) },
  { maskImg: image('common/bg/common_roleMask.png', { w: 150, h: 220, alpha: 0.6 }) },
  { getImg: image('fighterActStar_json.fighterActStar_img12'), noImg: image('fighterActStar_json.fighterActStar_img11', { bottom: 0 }) },
])
/** 0: the day has not come, 1: it can be taken, 2: it has been. */
export const drawDay = (
  ui: InstanceType<typeof FighterActStarZengLiItemUI>,
  { days, stage, itemInfo }: { days: number; stage: 0 | 1 | 2; itemInfo: Item },
) => {
  ui.diImg.skin = stage === 1 ? 'feast_json.dayLit' : days === DAYS.length ? 'feast_json.dayGreat' : 'feast_json.day'
  ui.dayLb.text = `第${days}天`
  drawItem(ui.item, itemInfo)
  ui.btn.visible = ui.red.visible = stage === 1
  ui.noImg.visible = stage === 0
  ui.getImg.visible = ui.maskImg.visible = stage === 2
}
/** Seven presents in a garden in spring; the lady of the house looks on. */
export const FighterActStarZengLiPageUI = layout([
  ...feast('fighterActStar/bg/fighterActStar_bg5.jpg'),
  whole([
    { roleImg: image('fighterActStar/bg/login01.png', { bottom: FOOT + WEEK.h - 30, w: 660, h: 677 }) },
    box({ ...WEEK, bottom: FOOT + 8, touch: 'through' }, [series('item', DAYS, (day) => use(FighterActStarZengLiItemUI, dayAt(day)))]),
  ]),
])
