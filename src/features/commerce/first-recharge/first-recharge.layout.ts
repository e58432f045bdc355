import { ItemJBN2 } from '#cells/item-cell'
import { sheetTabs } from '#cells/page-tabs'
import { NARROW, rungLine, saleWall } from '#cells/sale.layout'
import { FOOT, foot } from '#framework/layout/frames'
import { box, button, cell, count, image, layout, list, whole } from '#layout'
import { type Row, setButton } from '#play'
import './first-recharge.pictures'

export const FirstAwardItemUI = layout(219, 214, [
  image('firstRecharge_json.day'),
  { tipBox: box({ y: 12, w: 200, h: 36 }, { txt: count('第1天免费领', { w: 196, size: 23, align: 'center' }) }) },
  { reward: list(ItemJBN2, { y: 54, w: 194, across: true }) },
  { getBtn: button('领 取', 'common_json.btn_Small4', { bottom: 8, w: 150 }) },
])
/** What a day brings, once so much has been recharged. */
export const FirstAwardItem = cell(FirstAwardItemUI, (ui, award: Row & { day: number }) => {
  ui.txt.text = `第${award.day}天免费领`
  ui.reward.dataSource = award.items
  setButton(ui.getBtn, award)
})
const PANEL = 328
/** Whoever is to be won, in a light that turns. `foot`: how high what stands before his feet is. */
const stage = (foot: number, hero: 'zhaoyun' | 'sunshangxiang') =>
  [
    saleWall(),
    box({ bottom: FOOT + foot, w: 720, h: 0, touch: 'none' }, [{ bgImg: image('firstRecharge/bg/stage.png', { x: -120, y: -1260 }) }]),
    box({ y: 0, bottom: FOOT + foot, w: 720, touch: 'none' }, [
      { effBox: box({ x: 420, bottom: 400, w: 0, h: 0 }, [image('firstRecharge/bg/rays.png', { x: -450, y: -450, alpha: 0.7 })]) },
      { roleImg: image(`role/newbig/${hero}.png`, { x: 40, bottom: -24, w: 760, h: 780 }) },
    ]),
  ] as const
export const FirstRechargeUI = layout(
  whole([
    ...stage(PANEL - 40, 'zhaoyun'),
    { imgWordart: image('firstRecharge/bg/img_wordart1.png', { x: 24, y: 86 }) },
    {
      tipImg: box({ x: 0, y: 590, w: 200, h: 44 }, [image('firstRecharge_json.tip'), { tipLb: count('', { w: 170, align: 'center' }) }]),
      checkBtn: button('查看武将', 'common_json.btn_Small4', { x: 12, y: 642, w: 168 }),
    },
    box({ w: 712, bottom: FOOT - 6, h: PANEL }, [
      { typeList: sheetTabs({ y: 0, w: 684 }) },
      box({ x: 0, right: 0, y: 54, bottom: 0, skin: 'common/bg/itembg.png', rim: 0 }, [
        { rewardList: list(FirstAwardItem, { w: 686, y: 30, across: true, gap: 14, showHint: true }) },
      ]),
    ]),
    foot([
      { rechargeTxt: count('已累充：0元', { x: 40, w: 210, align: 'center' }) },
      { goBtn: button('充点小钱', 'common_json.btn_Normal4', { x: 270, w: 300, h: 84 }) },
    ]),
  ]),
)
/** Gifts that are bought one after the other. */
export const FirstPayViewUI = layout(
  whole([
    ...stage(3 * 126 - 40, 'sunshangxiang'),
    image('firstRecharge/bg/img_wordart2.png', { x: 24, y: 86 }),
    box({ w: 712, bottom: FOOT - 6, h: 3 * 126 + 24, skin: 'common/bg/itembg.png', rim: 0 }, [
      { list: list(rungLine(NARROW + 60), { w: NARROW + 60, h: 3 * 126, gap: 0 }) },
    ]),
    foot([]),
  ]),
)
