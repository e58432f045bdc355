import { rate } from '#cells/goals.layout'
import { rewards } from '#cells/item-cell'
import { FOOT, foot, heading } from '#framework/layout/frames'
import type { Skin } from '#framework/pictures'
import { box, button, cell, hint, image, layout, list, name, price, row, text, whole } from '#layout'
import './activity.pictures'

/** What a member can do for his legion's liveliness. */
export interface Deed {
  icon: Skin
  describe: string
  count: string
  value: string
  isDone: boolean
  go: () => void
}
export const LegionHallPreAwardItem = cell(
  layout(680, 92, [
    image('common_json.row', { x: 0, y: 0, w: 680, h: 92 }),
    { iconImg: image('', { x: 12, y: 8, w: 76, h: 76 }) },
    { desLb: text('', { x: 102, y: 12, w: 340, size: 24, align: 'left' }), countLb: hint('', { x: 102, y: 50, w: 150, align: 'left' }) },
    { valueLb: hint('', { x: 252, y: 50, w: 190, align: 'left' }) },
    { btnGo: button('前 往', 'common_json.btn_16', { right: 14, w: 140 }), doneLb: name('完成', { right: 24, w: 120, color: '#b64747' }) },
  ]),
  (ui, { icon, describe, count, value, isDone, go }: Deed) => {
    ui.iconImg.skin = icon
    ui.desLb.text = describe
    ui.countLb.text = count
    ui.valueLb.text = value
    ui.btnGo.visible = !isDone
    ui.doneLb.visible = isDone
    ui.btnGo.setClickHandler(go)
  },
)
/** An attribute and what it is worth. */
export const LegionHallActiveAttrKItem = cell(
  layout(158, 32, [{ nameLb: hint('', { x: 0, w: 80, align: 'left', size: 22 }), valueLb: price('', { x: 80, w: 78, size: 22 }) }]),
  (ui, attribute: { name: string; value: string }) => {
    ui.nameLb.text = attribute.name
    ui.valueLb.text = attribute.value
  },
)
const attributes = () => list(LegionHallActiveAttrKItem, { w: 320, h: 72, gap: 4 })

const SCENE = 400
const TOP = 322
export const LegionHallActiveViewUI = layout(
  whole([
    image('common_json.black', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }),
    box({ y: 0, w: 720, h: 520, touch: 'none' }, [
      image('legionactive/bg/site.jpg', { x: -120, y: -136 }),
      { buildersBox: box({ x: 0, y: 0, w: 720, h: 520 }, []) },
    ]),
    { titleLb: heading('军团建设') },
    { btnPreview: button('奖励预览', 'common_json.btn_17', { right: 14, y: 96 }) },
    box({ x: 0, right: 0, y: SCENE, h: TOP, skin: 'common/bg/itembg.png', rim: [16, 14, 16, 14] }, [
      row({ y: 0, w: 676, h: 40, gap: 16 }, [{ levelLb: name('', { w: 230 }) }, rate(420)]),
      row({ y: 48, w: 676, h: 76, gap: 12 }, [
        { nowList: attributes() },
        image('common_json.moreRight', { w: 24, h: 38 }),
        { nextList: attributes() },
      ]),
      row({ y: 134, w: 676, h: 96, gap: 12 }, [
        { rewardList: rewards(470) },
        { btnGet: button('99级可领取', 'common_json.btn_Normal4', { w: 180 }) },
      ]),
      { pointLb: hint('', { y: 240, w: 676, isHtml: true, align: 'center' }) },
    ]),
    box({ x: 0, right: 0, y: SCENE + TOP - 8, bottom: FOOT - 10, skin: 'common/bg/common_bg23.png', rim: [16, 12, 16, 12] }, [
      { list: list(LegionHallPreAwardItem, { w: 680, gap: 4 }) },
    ]),
    foot([]),
  ]),
)
