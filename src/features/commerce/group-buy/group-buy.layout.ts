import { drawItem, writeName } from '#cells/draw-item'
import { ImgUrlUtil } from '#cells/img-url-util'
import { ItemCellUI } from '#cells/item-cell.layout'
import { BILL, bill, saleWall, timeLeft } from '#cells/sale.layout'
import { FOOT, foot } from '#framework/layout/frames'
import { box, button, cell, count, hint, icon, image, layout, line, list, name, price, series, use, whole } from '#layout'
import type { Item } from '#state'
import './group-buy.pictures'

const STEPS = [1, 2, 3, 4] as const
/** How long the bar of a good is, and that of the whole with its four nodes. */
export const GOOD_BAR = 264
export const WHOLE_BAR = 497
const NODES = [103, 234, 366, 497] as const

/** What comes back to everybody once so much has been bought. */
export const TeamShopBoxItemUI = layout(110, 112, [
  { img: icon(36, { x: 4, y: 6 }), lb1: count('', { x: 40, y: 6, w: 70, h: 36, size: 22 }) },
  { nodeImg: image('teamShop_json.teamShop_Img10', { y: 42 }), lb2: count('', { y: 82, w: 108, size: 21, align: 'center' }) },
])

export interface TeamGood {
  item: Item
  /** By all players together. */
  bought: number
  /** From so many purchases on it costs so many tenths. */
  tiers: readonly { times: number; tenths: number }[]
  /** How often the player still may. */
  left: number
  coin: number
  full: number
  now: number
  /** How many are missing until the next tier. */
  need: string
  tap: () => void
}
export const TeamShopMainItemUI = layout(346, 330, [
  image('teamShop_json.good'),
  { item: use(ItemCellUI, { x: 20, y: 22 }) },
  {
    daZheDi: box({ x: 82, y: 2, w: 84, h: 84, touch: 'none' }, [
      image('teamShop_json.off', { w: 76, h: 76 }),
      { daZheLb: count('', { w: 72, size: 24, align: 'center' }) },
    ]),
  },
  { nameLb: name('', { x: 166, y: 18, w: 156, lines: 2, size: 23 }) },
  {
    xianGouLb: hint('限购次数：99', { x: 134, y: 80, w: 206, size: 21, align: 'left' }),
    curLb: hint('当前团购次数：9999', { x: 134, y: 112, w: 206, size: 21, align: 'left' }),
  },
  box({ x: 33, y: 156, w: GOOD_BAR, h: 70, touch: 'none' }, [
    image('common_json.rateBg', { x: 0, y: 8, w: GOOD_BAR, h: 18 }),
    { proBar: image('common_json.rate', { x: 0, y: 11, h: 12, w: GOOD_BAR }) },
    series('img', STEPS, () => image('teamShop_json.teamShop_Img16', { x: 0, y: 0 })),
    series('lb', STEPS, () => count('', { x: 0, y: 34, w: 70, size: 22, align: 'center' })),
  ]),
  { needLb: hint('还差999人激活下一档折扣', { y: 222, w: 320, align: 'center' }) },
  { btn: button('', 'common_json.btn_Normal4', { bottom: 14, w: 300 }) },
  {
    priceBox: line(
      { bottom: 16, w: 280, h: 56, gap: 6, touch: 'none' },
      { jieGeImg: icon(34), priceLb: count('', { size: 27 }), zheKouLb: count('', { size: 21 }) },
    ),
  },
  { getBox: image('common_json.sellout', { x: 35, y: 37, visible: false }) },
])
const TeamShopMainItem = cell(TeamShopMainItemUI, (ui, good: TeamGood) => {
  const { item, bought, tiers, left, coin, full, now, need, tap } = good
  const last = tiers.at(-1)?.times ?? 1
  const reached = tiers.findLast(({ times }) => times <= bought)
  drawItem(ui.item, item)
  writeName(ui.nameLb, item.id)
  ui.daZheDi.visible = !!reached
  ui.daZheLb.text = reached ? `${reached.tenths}折` : ''
  ui.xianGouLb.text = `限购次数：${left}`
  ui.curLb.text = `当前团购次数：${bought}`
  ui.needLb.text = need
  ui.proBar.width = Math.min(1, bought / last) * GOOD_BAR
  for (const [i, step] of STEPS.entries()) {
    const node = ui[`img${step}`]
    const label = ui[`lb${step}`]
    const tier = tiers[i]
    node.visible = label.visible = !!tier
    if (!tier) continue
    const at = (tier.times / last) * GOOD_BAR
    node.skin = bought >= tier.times ? 'teamShop_json.teamShop_Img12' : 'teamShop_json.teamShop_Img16'
    node.x = at - node.width / 2
    label.x = at - label.width / 2
    label.text = `${tier.tenths}折`
  }
  ui.jieGeImg.skin = ImgUrlUtil.getMiddleItemById(coin)
  ui.priceLb.text = String(now)
  ui.zheKouLb.text = now < full ? `原价${full}` : ''
  ui.getBox.visible = ui.btn.gray = !left
  ui.btn.setClickHandler(tap)
})

/** The more buy, the cheaper it gets for all. */
export const TeamShopMainViewUI = layout(
  whole([
    saleWall(),
    bill('teamShop/bg/teamShop_bg1.png', '团购', [timeLeft()]),
    box({ x: 28, y: 136, w: 424, h: 40, skin: 'common_json.common_bottom', rim: 0 }, { timeLb: hint('', { w: 408, align: 'center' }) }),
    box({ y: BILL - 60, w: 712, h: 216, skin: 'common/bg/itembg.png', rim: 0 }, [
      line({ y: 14, w: 680, gap: 8 }, [
        hint('全服累计'),
        { buyNumLb: price('', { size: 28 }) },
        hint('次　累计待返还'),
        { backNumImg: icon(36), backNumLb: price('', { size: 28 }) },
      ]),
      box({ x: 66, y: 56, w: WHOLE_BAR + 60, h: 112 }, [
        image('common_json.rateBg', { x: 0, y: 50, w: WHOLE_BAR, h: 24 }),
        { paoBarImg: image('common_json.rate', { x: 0, y: 54, w: WHOLE_BAR, h: 16 }) },
        series('item', STEPS, (_, i) => use(TeamShopBoxItemUI, { x: NODES[i]! - 55, y: 0 })),
      ]),
      hint('全服累计购买次数，活动结束参与玩家可获得玉币返还', { bottom: 12, w: 600, align: 'center' }),
    ]),
    { list: list(TeamShopMainItem, { y: BILL + 164, w: 704, bottom: FOOT, gap: 10 }) },
    foot([]),
  ]),
)
