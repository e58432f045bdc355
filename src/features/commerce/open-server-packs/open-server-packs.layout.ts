import { ItemJBN2 } from '#cells/item-cell'
import { namedTabs } from '#cells/page-tabs'
import { grandBill, saleWall } from '#cells/sale.layout'
import { FOOT, foot } from '#framework/layout/frames'
import { box, button, cell, count, hint, image, layout, line, list, price, redDot, whole } from '#layout'
import './open-server-packs.pictures'
import type { CultivateGift } from './open-server-packs.store'

const WIDE = 168
const HIGH = 176
/** A day and its gift. */
export const GiftCultivateItemUI = layout(WIDE, HIGH, [
  { itemBg: image('giftCultivate_json.item_bg1') },
  { itemImg: image('sale_json.thing_gift-red', { y: 44, w: 108, h: 121 }) },
  { dayLabel: count('', { y: 12, w: 150, h: 32, size: 23, align: 'center' }) },
  { getImg: image('common_json.gou'), discImg: image('giftCultivate_json.discount_img2', { x: 8, y: 42 }) },
  { selImg: image('giftCultivate_json.item_bg2'), rp: redDot({ right: 0, y: 2 }) },
])
export const GiftCultivateItem = cell(GiftCultivateItemUI, (ui, { name, look, isLeft, isCheap, red, state }: CultivateGift) => {
  ui.dayLabel.text = name
  ui.itemImg.skin = `sale_json.thing_${look}`
  ui.itemImg.gray = !isLeft || state === 'shut'
  ui.getImg.visible = !isLeft
  ui.discImg.visible = isLeft && isCheap
  ui.rp.visible = red
  ui.selImg.visible = ui.selected
})
const TILL = 244
const DAYS = 2 * HIGH + 6
export const GiftCultivateViewUI = layout([
  whole([
    saleWall(),
    grandBill('sale/scene/zhaoyun-gift-red.png', '开服礼包', [{ dayLb: hint('开服第999天', { w: 300, align: 'left' }) }]),
    { list: list(GiftCultivateItem, { bottom: FOOT + TILL - 2, w: 700, h: DAYS, gap: 6 }) },
    box({ x: 0, right: 0, bottom: FOOT - 10, h: TILL, skin: 'common/bg/itembg.png', rim: 0 }, [
      box({ w: 700 }, [
        { openDesc: hint('', { y: 16, w: 420, align: 'center' }) },
        { btnPre: button('', 'common_json.btn_common_arrow1', { x: 10, y: 76 }) },
        { btnNext: button('', 'common_json.btn_common_arrow2', { right: 10, y: 76 }) },
        { rewardList: list(ItemJBN2, { y: 54, w: 540, across: true, gap: 14, showHint: true }) },
        line({ y: 146, w: 560, gap: 24 }, [
          { priceBox: line({ gap: 6 }, [hint('原价'), { basePrice: price('999元') }]) },
          { btnGet: button('第99天解锁', 'common_json.btn_Normal4', { w: 236, h: 68 }) },
        ]),
      ]),
    ]),
  ]),
  whole(foot([{ tabList: namedTabs() }])),
])
