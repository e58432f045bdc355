import { TimeUtils } from '#base'
import { sideDiscs } from '#cells/side-discs'
import { heading, ledge, sheet, strip } from '#framework/layout/frames'
import { box, button, cell, count, hint, image, layout, list, stack, text, use, whole } from '#layout'
import { countdown } from '#play'
import { getItemNew, type Item } from '#state'
import { drawChoice, packageChooseItemUI } from '#windows/choice.layout'
import type { Nest } from './holy-beast.store'
import './holy-beast.pictures'

const holyBeastEggUI = layout(250, 316, [
  { nest: image('holyBeast_json.nest', { y: 122 }), imgEgg: image('holyBeast_json.holyBeast_egg3', { y: 0 }) },
  { addImg: image('common_json.plus', { y: 104 }), lock: image('common_json.lock', { y: 84 }) },
  stack(
    { y: 216, w: 250, h: 100, gap: 2, verticalAlign: 'top' },
    {
      timeBox: strip({ w: 250, h: 34 }, { timeLb: count('', { w: 242, align: 'center', size: 21, isHtml: true }) }),
      btn: button('孵 化', 'common_json.btn_Small4', { touch: 'none' }),
    },
  ),
])
export const drawNest = (ui: InstanceType<typeof holyBeastEggUI>, { egg, endTime, isOpen, isReady, isWanted }: Nest, tap: () => void) => {
  ui.imgEgg.visible = egg > 0
  if (egg) ui.imgEgg.skin = `holyBeast_json.holyBeast_egg${(getItemNew(egg)?.itemQuality ?? 30) / 10}`
  ui.addImg.visible = isOpen && !egg
  ui.lock.visible = !isOpen
  ui.timeBox.visible = egg > 0 && !isReady
  countdown(ui.timeLb, isReady ? 0 : endTime, (left) => `孵化倒计时：<font color='#8df0b7'>${TimeUtils.format5(left)}</font>`)
  ui.btn.label = isReady ? '收 取' : egg ? '加 速' : '孵 化'
  ui.btn.showPoint = isReady || isWanted
  ui.btn.visible = isOpen
  ui.setClickHandler(tap)
}
export const holyBeastHatchTabUI = layout(
  whole([
    ledge(
      184,
      [
        { titleLb: heading('灵蛋孵化') },
        box(
          { w: 720, h: 720 },
          {
            egg1: use(holyBeastEggUI, { y: 30, scale: 1.2 }),
            egg2: use(holyBeastEggUI, { x: 50, y: 410 }),
            egg3: use(holyBeastEggUI, { right: 50, y: 410 }),
          },
        ),
        { sides: sideDiscs(2, { right: 6, y: 90 }) },
      ],
      [
        hint('灵蛋孵化出兽灵，入驻兽灵槽后提升全体武将属性', { y: 22, w: 640, align: 'center' }),
        { btnGo: button('兽灵背包', 'common_json.btn_9', { y: 76 }) },
      ],
    ),
  ]),
)

const HolyBeastHatchSelItem = cell(packageChooseItemUI, (ui, egg: Item) => {
  drawChoice(ui, egg, ui.selected)
  ui.item.gray = !egg.num
})
export const holyBeastHatchSelViewUI = layout(
  sheet({ title: '兽灵选择' }, [
    { list: list(HolyBeastHatchSelItem, { w: 620, h: 172, across: true, gap: 24 }) },
    { timeLb: text('', { w: 560, align: 'center', isHtml: true }), desc: hint('', { w: 560, align: 'center' }) },
    { btnGo: button('确 定') },
  ]),
)
