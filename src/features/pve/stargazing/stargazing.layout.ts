import { CostItemUI } from '#cells/costs.layout'
import { ItemCellUI } from '#cells/item-cell.layout'
import { pageTabs } from '#cells/page-tabs'
import { air, land } from '#features/pve/land/land.layout'
import { FOOT, foot, heading } from '#framework/layout/frames'
import { box, button, column, count, hint, image, layout, line, redDot, series, text, use, whole } from '#layout'
import './stargazing.pictures'

export const StarTowerViewUI = layout([
  { mc: box([]) },
  whole([foot({ tabs: pageTabs('star-tower', ['', '观星', '观日'], {}, { wide: 130 }) })]),
])

/** A prize in the ring. */
export const starTowerItemUI = layout(152, 152, [
  { imgBg: image('starTower_json.startower_img11') },
  { effBox: box({ x: 76, y: 76, w: 0, h: 0, touch: 'none' }, []) },
  { item: use(ItemCellUI, { scale: 0.84 }), imgSel: image('starTower_json.startower_img12') },
  { imgGet: image('starTower_json.got') },
])
/** What so many points bring. */
export const starTowerBarItemUI = layout(92, 126, [
  { effBox: box({ x: 46, y: 42, w: 0, h: 0, touch: 'none' }, []), item: use(ItemCellUI, { y: 0, scale: 0.74 }) },
  {
    imgGet: image('common_json.gou', { y: 20 }),
    valLb: count('9999', { bottom: 4, w: 90, align: 'center' }),
    redDot: redDot({ x: 70, y: -4 }),
  },
])

/** The middle of the ring on the stage, and how far the prizes lie from it. */
const CX = 360
const CY = 540
const FAR = 246
/** For a seat whose middle is there. */
export const MIDDLE = { x: CX - 76, y: CY - 76 }
/** The first hangs on top. The light runs backwards, so they follow each other against the sun. */
export const seatOf = (i: number) => {
  const a = -Math.PI / 2 - (i * Math.PI) / 4
  return { x: MIDDLE.x + Math.cos(a) * FAR, y: MIDDLE.y + Math.sin(a) * FAR }
}
const BAR = 560
/** How far what points bring lies from the next, and the middle of one from the beginning of their bar. */
const STEP = 91
export const markAt = (i: number) => i * STEP + 38
const page = (kind: 1 | 2) =>
  layout([
    { bg: land(`starTower/bg/startower_${kind}.jpg`) },
    { airBox: air() },
    { skyBox: box({ x: CX, y: CY, w: 0, h: 0, touch: 'none' }, []) },
    series('item', [0, 1, 2, 3, 4, 5, 6, 7], (i) => use(starTowerItemUI, seatOf(i))),
    whole([
      heading(kind === 1 ? '观星' : '观日', { w: 190 }),
      box({ right: 6, y: 6, w: 492, h: 182, skin: 'common/bg/itembg.png', rim: [18, 16, 18, 10] }, [
        box({ x: 4, bottom: 4, w: BAR - 110, h: 28 }, [
          image('common_json.rateBg', { w: BAR - 110 }),
          { bar: image('common_json.rate', { x: 4, w: BAR - 118 }), barLb: count('9999/9999', { h: 28, align: 'center' }) },
        ]),
        series('barItem', [0, 1, 2, 3, 4], (i) => use(starTowerBarItemUI, { x: i * STEP, y: -6 })),
      ]),
      column({ bottom: FOOT + 30, gap: 4 }, [
        { itemCostBox: line({ w: 260, h: 46, gap: 8 }, { cItem: use(ItemCellUI, { scale: 0.38 }), currency: text('9999') }) },
        line({ w: 700, h: 156, gap: 24 }, [
          column({ w: 200, gap: 2 }, [
            { timeLb: hint('23:59:59后免费', { w: 200, align: 'center' }) },
            { refreshCost: use(CostItemUI, { scale: 0.9 }), btnRefresh: button('刷 新', 'common_json.btn_15') },
          ]),
          column(
            { w: 210, gap: 2 },
            { costItem1: use(CostItemUI), btnOne: button('观星1次', 'common_json.btn_Normal4', { w: 210, h: 74 }) },
          ),
          column({ w: 210, gap: 2 }, { costItem2: use(CostItemUI), btnMul: button('观星10次', 'common_json.btn_9', { w: 210 }) }),
        ]),
      ]),
    ]),
  ])
export const starTowerTab1UI = page(1)
export const starTowerTab2UI = page(2)
