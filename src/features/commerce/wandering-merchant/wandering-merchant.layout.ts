import { drawItem, writeName } from '#cells/draw-item'
import { ImgUrlUtil } from '#cells/img-url-util'
import { ItemCellUI } from '#cells/item-cell.layout'
import { brief } from '#engine/words'
import { FOOT, foot, HANGING, heading } from '#framework/layout/frames'
import { box, button, cell, count, hint, icon, image, layout, line, list, name, price, series, tab, use, whole } from '#layout'
import type { Item } from '#state'
import './wandering-merchant.pictures'

export interface Bargain {
  item: Item
  /** How many tenths of the price are left; 10 is the full price. */
  discount: number
  coin: number
  cost: number
  sold: boolean
  /** Under this name the guide finds its button. */
  guide?: string
  buy: () => void
}
/** A thing on its piece of silk. */
export const WanderItemUI = layout(212, 262, [
  image('wander_json.mat', { y: 62 }),
  { nameLb: name('', { y: 0, w: 208, h: 34, size: 23 }) },
  { item: use(ItemCellUI, { y: 50, scale: 1.12 }) },
  {
    zheBox: box({ x: 2, y: 34, w: 84, h: 84, touch: 'none' }, [
      { zheImg: image('shop_json.img_zhe3', { w: 84, h: 84 }), zheTxt: count('', { w: 76, h: 40, size: 26, align: 'center' }) },
    ]),
  },
  { buyBtn: button('', 'common_json.btn_New4', { y: 192, w: 190 }) },
  {
    buyBox: box({ y: 192, w: 190, h: 58, touch: 'none' }, [line({ w: 166, gap: 6 }, { img: icon(34), coreTxt: count('', { size: 26 }) })]),
  },
  {
    sellBox: box({ y: 66, w: 88, h: 88, visible: false, touch: 'none' }, [image('shop_json.soldOut', { w: 88, h: 88 })]),
  },
])
export const WanderItem = cell(WanderItemUI, (ui, { item, discount, coin, cost, sold, guide = '', buy }: Bargain) => {
  drawItem(ui.item, item)
  writeName(ui.nameLb, item.id)
  ui.zheBox.visible = discount < 10
  ui.zheImg.skin = discount > 5 ? 'shop_json.img_zhe4' : 'shop_json.img_zhe3'
  ui.zheTxt.text = `${discount}折`
  ui.img.skin = ImgUrlUtil.getMiddleItemById(coin)
  ui.coreTxt.text = brief(cost, 4) // discounts leave uneven prices
  ui.sellBox.visible = ui.item.gray = ui.buyBtn.gray = sold
  ui.buyBtn.guide = guide
  ui.buyBtn.setClickHandler(buy)
})

const RUG = 640
const purse = <const N extends 1 | 2>(n: N) =>
  box({ right: n === 1 ? 184 : 14, y: 16, w: 162, h: 44 }, [
    image('common_json.common_bottom', { x: 0, right: 0, y: 1, h: 42 }),
    series('img', [n], () => icon(44, { x: -10 })),
    series('coreTxt', [n], () => price('', { x: 36, w: 84, h: 38 })),
    series('addBtn', [n], () => button('', 'common_json.btn_add', { right: -4, w: 44, h: 44 })),
  ])
/** Where the cart's wheels turn. */
const NEAR = 154
const FAR = 372
const AXLE = 336
export const WanderShopViewUI = layout([
  whole([
    { bgImg: image('wander/bg/road.jpg', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }) },
    box({ y: 0, bottom: FOOT + RUG - 26, w: 720, touch: 'none' }, [
      {
        cartBox: box({ x: 232, bottom: 0, w: 500, h: 410 }, [
          image('wander/bg/cart.png', { x: 0, y: 0 }),
          { wheel1: box({ x: NEAR, y: AXLE, w: 0, h: 0 }, [image('wander_json.wheel', { x: -64, y: -64 })]) },
          { wheel2: box({ x: FAR, y: AXLE, w: 0, h: 0 }, [image('wander_json.wheel', { x: -64, y: -64 })]) },
        ]),
      },
      { faceImg: image('wander/bg/merchant.png', { x: -34, bottom: 0 }) },
    ]),
    { titleLabel: heading('云游商人', { w: 244 }), tipBtn: button('', 'share_json.share_help', { x: 280, y: 22 }) },
    { box1: box({ x: 0, right: 0, y: 0, h: 70, touch: 'through' }, [purse(1), purse(2)]) },
    box({ w: 712, h: RUG, bottom: FOOT - 8 }, [
      image('wander/bg/rug.png'),
      { rewardList: list(WanderItem, { y: 48, w: 650, h: 528, gap: 4 }) },
    ]),
    foot(
      [
        { shopTab: tab('云游商人,奇珍游栈', 'shop_json.btn_shopRed', { x: 0, y: HANGING.y, w: 300, h: HANGING.h }) },
        box({ right: 10, w: 330, h: 100 }, [
          line({ y: 0, w: 330 }, { refTime: price('00:00:00', { size: 22 }), refTxt: hint('99/99') }),
          { refBtn: button('刷新(3/3)', 'common_json.btn_15', { y: 36, w: 230 }) },
          { coreBox: line({ y: 38, h: 54, w: 200, touch: 'none' }, { coreImg1: icon(32), coreTxt: count('', { size: 24 }) }) },
        ]),
      ],
      '点击返回',
    ),
  ]),
])
