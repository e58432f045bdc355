/*
 * Lays out two windows of the ladder's grades: one that celebrates or reports a change of grade,
 * and a sheet with the way to the next grade above a list of all the others. The views fill the
 * named parts; the cell of the list fills itself from a Grade.
 */
import { ItemJBN2 } from '#cells/item-cell'
import { blankHint, dusk, sheet } from '#framework/layout/frames'
import { box, cell, hint, icon, image, layout, list, name, price, text, title } from '#layout'
import type { Item } from '#state/items'
import '#cells/cells.pictures'
import '#features/pvp/hub/hub.pictures'
import './teams-ladder.pictures'

/** A new grade, or what a season has left of the old one. */
export const TopBattleDanChangeWinUI = layout([
  dusk(),
  { gloryBox: box({ x: 0, y: 200, w: 720, h: 700, touch: 'none' }, []) },
  { boxBone: box({ x: 360, y: 300, w: 0, h: 0, touch: 'none' }, []) },
  { lastIcon: icon(180, { x: 70, y: 430 }), lastTxt: name('', { x: 30, y: 618, w: 260 }) },
  { arrowImg: image('arena_json.up', { y: 490, w: 70, h: 70 }) },
  { nowIcon: icon(270, { x: 404, y: 366 }), nowTxt: title('', { x: 390, y: 640, w: 300, h: 54, size: 44 }) },
  {
    box: box({ y: 720, w: 660, h: 190, skin: 'common/bg/itembg.png' }, [
      text('获得奖励', { y: 0 }),
      { list: list(ItemJBN2, { y: 44, w: 590, gap: 8, across: true }) },
    ]),
  },
  { bottomBox: blankHint(940) },
])
/**
 * One row, ready to be shown: icon is a full skin path and need is already text, so the cell does
 * no reckoning.
 */
export interface Grade {
  icon: string
  name: string
  need: string
  isReached: boolean
  items: Item[]
}
/**
 * The picture ends at 120 and the texts begin at 130; needTxt ends at 340, just where the items
 * begin.
 */
export const TopBattleDanDetailItemUI = layout(628, 130, [
  image('common_json.row', { x: 0, y: 0, w: 628, h: 130 }),
  { iconImg: icon(110, { x: 10 }) },
  {
    iconName: name('', { x: 130, y: 14, w: 190, align: 'left', size: 25 }),
    needTxt: hint('', { x: 130, y: 50, w: 210, align: 'left', size: 22 }),
  },
  { stateTxt: text('', { x: 130, y: 84, w: 190, size: 23, align: 'left' }) },
  { list: list(ItemJBN2, { x: 340, w: 280, gap: 4, across: true, align: 'left' }) },
])
/**
 * Gray and colour are set for both cases, so a cell drawn again for another grade keeps nothing of
 * the one before.
 */
export const TopBattleDanDetailItem = cell(TopBattleDanDetailItemUI, (ui, { icon, name, need, isReached, items }: Grade) => {
  ui.iconImg.skin = icon
  ui.iconImg.gray = !isReached
  ui.iconName.text = name
  ui.needTxt.text = `需要积分：${need}`
  ui.stateTxt.text = isReached ? '已达成' : '未达成'
  ui.stateTxt.color = isReached ? '#4c8b72' : '#634537'
  ui.list.dataSource = items
})
/**
 * The progress box and maxTip share the same space, and the view shows one of them. The bar is 213
 * wide when full, 3 less than its ground on either side; the view counts with the same 213, so the
 * two must change together.
 */
export const TopBattleDanDetailWinUI = layout(
  sheet({ title: '段位详情', gap: 10 }, [
    box({ w: 628, h: 200, skin: 'common/bg/itembg.png' }, [
      { nowBox: box({ x: 0, w: 160, h: 160 }, { nowIcon: icon(160) }) },
      { scoreTxt: price('', { x: 180, y: 10, w: 220, size: 30, align: 'center' }) },
      {
        box: box({ x: 180, y: 50, w: 392, h: 110 }, [
          { rateTip: text('', { x: 0, y: 0, w: 260, size: 22, isHtml: true, align: 'center' }) },
          image('common_json.rateBg', { x: 12, y: 42, w: 219 }),
          { rateImg: image('common_json.rate', { x: 15, y: 45, w: 213 }) },
          { rateNum: hint('', { x: 12, y: 68, w: 219, align: 'center', size: 21 }), nextIcon: icon(110, { right: 0 }) },
        ]),
      },
      { maxTip: text('已达到最高段位', { x: 200, y: 80, w: 300, visible: false, align: 'left' }) },
    ]),
    { list: list(TopBattleDanDetailItem, { w: 628, h: 690, gap: 6 }) },
  ]),
)
