/*
 * Lays out the wardrobe of the beast, with a row of skins above the chosen one, and the small
 * window that lists what the unlocked skins give.
 */
import { CostItem2UI } from '#cells/costs.layout'
import { GainCell } from '#cells/raise.layout'
import { rule, sheet, strip, tip } from '#framework/layout/frames'
import { box, button, count, icon, image, layout, list, name, text, title, use } from '#layout'
import { LookCell } from '#windows/wardrobe.layout'
import './holy-beast.pictures'

/**
 * The picture leaves 8 above and below it in the scene: 8 + 384 + 8 = 400. The one button at the
 * bottom serves for unlocking, changing and showing what is worn, so the view sets its label anew.
 */
export const HolyBeastSkinViewUI = layout(
  sheet({ title: '神兽皮肤', gap: 12 }, [
    { list: list(LookCell, { w: 626, h: 200, across: true, gap: 8 }) },
    box({ w: 620, h: 400, skin: 'holyBeast_json.scene', rim: 0 }, [
      { iconImg: image('holyBeast/azure.png', { x: 24, y: 8, w: 384, h: 384 }) },
      { nameLb: title('', { x: 20, y: 10, w: 300, align: 'left' }), skillIcon: icon(86, { right: 50, y: 70 }) },
      strip({ right: 14, y: 164, w: 160, h: 36 }, { skillLb: count('', { w: 154, align: 'center', size: 21 }) }),
      { imgShowDetail: button('总加成', 'common_json.btn_16', { right: 18, bottom: 20 }) },
    ]),
    { tipsLb2: text('', { w: 600, align: 'center' }), cost: use(CostItem2UI), btnGo: button('解 锁') },
  ]),
)
export const holyBeastSkinAttrViewUI = layout(
  tip({ w: 500 }, [name('皮肤属性加成', { align: 'center' }), rule(), { attrList: list(GainCell, { w: 400, h: 150, gap: 13 }) }]),
)
