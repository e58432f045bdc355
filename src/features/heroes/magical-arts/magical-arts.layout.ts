import { CostItem2UI } from '#cells/costs.layout'
import { ItemCellUI } from '#cells/item-cell.layout'
import { rule, sheet } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, image, layout, line, list, name, price, row, series, text, use } from '#layout'
import type { Item } from '#state/items'
import { attrLine, getAttrName } from '#state/texts'
import { FIGURE } from './magical-arts.pictures'

/** At a corner of the figure: what it stands for, how far that has come, and what the last tempering would change. */
const CornerUI = layout(170, 92, [
  { nameLb: count('', { y: 0, w: 170, h: 28, size: 21, align: 'center', color: '#ecd9ae' }) },
  { val: count('', { y: 26, w: 170, h: 32, size: 26, align: 'center' }) },
  { chBox: line({ y: 60, w: 170, h: 30, gap: 4, visible: false }, { a: image('stunt_json.stunt_img12'), ch: count('', { size: 22 }) }) },
])
/** Where a new grade is told. */
export const TOLD = 240
/** Beside the corners, clockwise from the top. */
const CORNERS = [
  { x: 225, y: 10 },
  { x: 450, y: 150 },
  { x: 424, y: 366 },
  { x: 26, y: 366 },
  { x: 0, y: 150 },
] as const
const StuntAttrItem1 = cell(
  layout(306, 40, [
    row({ w: 306, gap: 8 }, { nameLb: text('', { w: 62 }), numLb: text('', { w: 110 }), addLb: price('', { w: 110, align: 'left' }) }),
  ]),
  (ui, { id, num, add }: Item & { add: number }) => {
    ui.nameLb.text = getAttrName(id)?.name ?? ''
    ui.numLb.text = String(num)
    ui.addLb.text = `+${add}`
  },
)
const StuntAttrItem2 = cell(
  layout(200, 36, [{ valLb: text('', { w: 200, align: 'center', color: '#2c7a3f' }) }]),
  (ui, { id, num }: Item) => {
    ui.valLb.text = attrLine({ id, num }, '')
  },
)
const extras = () => list(StuntAttrItem2, { w: 620, h: 36, across: true })

export const stuntMainViewUI = layout(
  sheet({ title: '神通', gap: 12 }, [
    row({ w: 620, gap: 14 }, [{ nameLb: name('', { w: 300 }), heroLb: hint('', { w: 300, align: 'right' }) }]),
    box({ w: 620, h: 470 }, [
      image('stunt/bg/figure.jpg'),
      { drawArea: box({ x: FIGURE.x - FIGURE.r, y: FIGURE.y - FIGURE.r, w: 2 * FIGURE.r, h: 2 * FIGURE.r, touch: 'none' }, []) },
      series('corner', [1, 2, 3, 4, 5], (_, i) => use(CornerUI, CORNERS[i]!)),
      { imgFont: image('stunt_json.stunt_font1', { x: 18, y: 16 }) },
      { phaseTips: count('', { y: TOLD, w: 460, size: 32, align: 'center', visible: false }) },
    ]),
    { list: list(StuntAttrItem1, { w: 620, h: 88, gap: 8 }) },
    rule(),
    box({ w: 620, h: 36 }, { attrBox: extras(), noneLb: hint('暂无额外属性') }),
    { cost: use(CostItem2UI) },
    line(
      { w: 620, h: 74, gap: 24 },
      {
        btnLoad: button('装 配', 'common_json.btn_15', { visible: false }),
        btnDown: button('卸 下', 'common_json.btn_15', { visible: false }),
        btnGet: button('精 炼', 'common_json.btn_15', { visible: false }),
        btnSave: button('保 存', 'common_json.btn_10'),
        btnGo: button('炼 体'),
      },
    ),
  ]),
)

const BasicUI = layout(140, 100, {
  icon: image('stunt_json.stunt_icon31', { y: 0 }),
  val: text('', { y: 64, w: 140, align: 'center' }),
})
export const stuntDownViewUI = layout(
  sheet({ title: '神通卸下' }, [
    { item: use(ItemCellUI) },
    line(
      { w: 620, h: 100, gap: 12 },
      series('basic', [1, 2, 3, 4], () => use(BasicUI)),
    ),
    { list: extras() },
    { btnGo: button('卸 下') },
  ]),
)

const ThingUI = layout(280, [column({ w: 280, gap: 6 }, { item: use(ItemCellUI), nameLb: name('', { w: 280, align: 'center' }) })])
/** An art takes over what another has beside its training. */
export const stuntRefineViewUI = layout(
  sheet({ title: '神通精炼' }, [
    row({ w: 620 }, { own: use(ThingUI), spent: use(ThingUI) }),
    hint('精炼将消耗所选神通，并获得其额外属性', { w: 600, align: 'center' }),
    { list: extras() },
    { btnGo: button('精 炼') },
  ]),
)
