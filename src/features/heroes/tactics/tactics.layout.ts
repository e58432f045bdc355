import { CostItem2UI } from '#cells/costs.layout'
import { drawPendantSkill } from '#features/gear/pendants/skills'
import { PAGE } from '#features/heroes/hero/hero.layout'
import { exhibit, sheet, tip } from '#framework/layout/frames'
import { alarm, box, button, cell, count, hint, icon, image, layout, line, list, name, redDot, series, text, use } from '#layout'

/** A tactic in the light, and what it does. */
const AboutUI = layout(
  600,
  exhibit(600, box({ w: 106, h: 106 }, { imgQuality: image('common_json.quality0'), icon: icon(82) }), {
    nameLb: name(),
    descLb: text('', { lines: 3 }),
  }),
)
export const drawTactic = ({ imgQuality, icon, nameLb, descLb }: InstanceType<typeof AboutUI>, id: number) =>
  drawPendantSkill(id, { icon, frame: imgQuality, name: nameLb, text: descLb })
const ZhanFaItemUI = layout(206, 190, [
  box({ y: 0, w: 120, h: 120 }, [
    { imgBg: image('common_json.quality0'), icon: icon(82), imgAdd: image('common_json.plus'), imgLock: image('common_json.lock') },
    { txtLv: count('', { right: 14, bottom: 8, w: 40, align: 'right' }), imgRed: redDot({ right: 2, y: 0 }) },
    { btnHelp: button('', 'share_json.share_help', { x: -8, y: -6, scale: 0.8 }) },
  ]),
  { txtName: name('', { y: 124, w: 200, size: 25, align: 'center' }) },
  { gradeLb: hint('', { y: 126, w: 200, align: 'center' }) },
])
export const ZhanFaViewUI = layout(720, PAGE, [
  box({ y: 26, w: 672, h: 246, skin: 'common_json.row' }, [
    line(
      { w: 640, h: 190, gap: 10 },
      series('item', [1, 2, 3], () => use(ZhanFaItemUI)),
    ),
  ]),
  {
    btnSkill: button('技能预览', 'common_json.btn_16', { x: 34, y: 298 }),
    btnHelp: button('', 'share_json.share_help', { x: 200, y: 307 }),
    btnShop: button('战法商店', 'common_json.btn_17', { right: 34, y: 298 }),
  },
])

export interface Choice {
  id: number
  canPay: boolean
  suits: boolean
  clashes: boolean
}
export const ZhanFaStudyItemUI = layout(140, 176, [
  box({ y: 0, w: 118, h: 118 }, [
    { imgQuality: image('common_json.quality0'), icon: icon(82), imgSelected: image('common_json.chosen') },
    { imgTJ: count('推荐', { x: 6, y: 4, w: 60, align: 'left' }), imgCanActive: redDot({ right: 0, y: 0 }) },
    { imgOwn: count('冲突', { x: 6, bottom: 6, w: 60, align: 'left', color: '#ff8d84' }) },
  ]),
  { txtName: hint('', { y: 122, w: 138, align: 'center' }) },
])
const ZhanFaStudyItem = cell(ZhanFaStudyItemUI, (ui, { id, canPay, suits, clashes }: Choice) => {
  drawPendantSkill(id, { icon: ui.icon, frame: ui.imgQuality, name: ui.txtName })
  ui.imgSelected.visible = ui.selected
  ui.imgTJ.visible = suits
  ui.imgOwn.visible = clashes
  ui.imgCanActive.visible = canPay
})
export const ZhanFaStudyViewUI = layout(
  sheet({ title: '战 法' }, [
    { about: use(AboutUI) },
    { list: list(ZhanFaStudyItem, { w: 620, h: 380, gap: 6 }) },
    { listCost: use(CostItem2UI) },
    { btnOK: button('激 活') },
  ]),
)

export const ZhanFaSkillTipUI = layout(
  tip({ w: 680 }, [
    { about: use(AboutUI) },
    hint('类型：战法技能'),
    line(
      { w: 540, h: 66, gap: 18 },
      {
        btnForget: button('遗 忘', 'common_json.btn_16'),
        btnReset: button('重 塑', 'common_json.btn_16'),
        btnUp: button('升 级', 'common_json.btn_New4'),
      },
    ),
  ]),
)

export const ZhanFaUpViewUI = layout(
  sheet({ title: '战法升级' }, [
    { now: use(AboutUI), arrow: image('common_json.foldDown'), boxNext: use(AboutUI) },
    { listCost: use(CostItem2UI) },
    box({ h: 76 }, { btnOK: button('升 级'), txtFullLvlTip: alarm('该战法已升至最高级') }),
  ]),
)
