import { CostItem2UI } from '#cells/costs.layout'
import { drawItem, writeName } from '#cells/draw-item'
import { ItemCellUI } from '#cells/item-cell.layout'
import { NumberStepUI } from '#cells/number-step.layout'
import { pageTabs } from '#cells/page-tabs'
import { GainCell, RaiseUI } from '#cells/raise.layout'
import { sideDiscs } from '#cells/side-discs'
import { foot, heading, ledge, sheet, strip } from '#framework/layout/frames'
import { box, button, cell, column, count, ground, hint, image, type Kids, layout, list, name, redDot, use, whole } from '#layout'
import type { HolyBeastLingVo } from './holy-beast.store'
import './holy-beast.pictures'

/** The valley in which it lives: its pages stand before it. */
export const holyBeastMainViewUI = layout([
  { bgImg: ground('holyBeast/bg/holyBeast_bg1.jpg') },
  { mc: box([]) },
  { effBox: box({ x: 360, y: 400, w: 0, h: 0, touch: 'none' }, []) },
  whole([foot({ tabs: pageTabs('beast', ['孵化', '神兽', '兽灵'], {}, { wide: 120 }) })]),
])

export interface Slot {
  spirit: HolyBeastLingVo | null
  /** The stage that opens it. */
  lock: number
  red: boolean
  tap: () => void
}
export const holyBeastSoltUI = layout(150, 156, [
  { item: use(ItemCellUI, { y: 2 }), lock: image('common_json.lock', { y: 26, w: 62, h: 62 }) },
  strip({ y: 120, w: 146, h: 34 }, { noteLb: count('', { w: 138, align: 'center', size: 21 }) }),
  { red: redDot({ right: 14, y: 0 }) },
])
const HolyBeastSolt = cell(holyBeastSoltUI, (ui, { spirit, lock, red, tap }: Slot) => {
  drawItem(ui.item, spirit && { id: spirit.configId, num: 1 })
  ui.item.addBtn.visible = !spirit && !lock
  ui.lock.visible = lock > 0
  ui.noteLb.color = ''
  if (spirit) writeName(ui.noteLb, spirit.configId)
  else ui.noteLb.text = lock ? `${lock}阶开启` : '可入驻'
  ui.red.visible = red
  ui.setClickHandler(tap)
})
/** The beast in a skin; a table may leave its own look unnamed. */
export const pictureOf = (skin?: { bone: string }) => `holyBeast/${skin?.bone || 'azure'}.png` as const
/** The beast with places for spirits at its feet, above a sheet of paper. */
const lair = <const K extends Kids>(paper: number, kids: K) =>
  whole([
    ledge(
      paper,
      [
        box({ x: 0, right: 70, y: 106, bottom: 160, touch: 'none' }, { iconImg: image('holyBeast/azure.png', { w: 526, h: 526 }) }),
        {
          nameLb: heading(),
          levelLb: count('', { x: 30, y: 76, w: 330, align: 'left' }),
        },
        { sides: sideDiscs(4, { right: 6, y: 90 }) },
        { slots: list(HolyBeastSolt, { bottom: 16, w: 700, h: 156, across: true, gap: 40 }) },
      ],
      kids,
    ),
  ])
export const HolyBeastShowTab1UI = layout(lair(360, { raise: use(RaiseUI, { y: 18 }) }))
export const HolyBeastShowTab2UI = layout(
  lair(
    300,
    column({ gap: 14 }, [
      name('兽灵加成', { align: 'center' }),
      box(
        { w: 620, h: 112 },
        { gains: list(GainCell, { w: 620, h: 112 }), noneLb: hint('兽灵入驻后，全体武将获得加成', { w: 560, align: 'center' }) },
      ),
      { btnBag: button('兽灵背包') },
    ]),
  ),
)

export const holyBeastUpViewUI = layout(
  sheet({ title: '神兽升灵' }, [
    { item: use(ItemCellUI) },
    { lvTips: name('', { w: 560, align: 'center' }) },
    box(
      { w: 600, h: 80 },
      { gains: list(GainCell, { w: 600, h: 80 }), nullTips: hint('使用升灵丹，永久提升全体武将属性', { w: 560, align: 'center' }) },
    ),
    { numberStep: use(NumberStepUI) },
    { cost: use(CostItem2UI), btnGo: button('升 灵') },
  ]),
)
