import { ItemCell } from '#cells/item-cell'
import { ABOVE_FOOT, BILL, bill, hall, pageWall, timeLeft } from '#cells/sale.layout'
import { ShopMainCell } from '#features/commerce/shop/shop.layout'
import { box, button, hint, icon, image, layout, line, list, name, price, text, whole } from '#layout'
import './limited-exchange.pictures'

const purse = () =>
  box({ w: 300, h: 54, skin: 'common_json.common_bottom' }, [
    line({ x: 0, w: 270, h: 44, gap: 8, align: 'left' }, [hint('持有'), { costImg: icon(40), numTxt: price('') }]),
  ])
/** What runs, what it brings, and the way into its shop. */
export const LimitExchangeWinUI = layout(
  whole([
    pageWall(),
    hall('timepackage/bg/limitExchange_banner.jpg', '限时兑换', ABOVE_FOOT + 480, [timeLeft(), { costBox: purse() }]),
    box({ bottom: ABOVE_FOOT + 14, w: 690, h: 470, skin: 'common/bg/itembg.png', rim: 0 }, [
      { tipTxt: text('', { y: 30, w: 620, h: 110, lines: 3, size: 25, isHtml: true, align: 'center' }) },
      image('common_json.line', { y: 144, w: 520 }),
      name('奖励预览', { y: 164, w: 300, h: 40, size: 28, align: 'center' }),
      { rewardList: list(ItemCell, { y: 216, w: 630, across: true, gap: 14, showHint: true }) },
      { goBtn: button('前往兑换', 'common_json.btn_9', { bottom: 26, w: 310, h: 84 }) },
    ]),
  ]),
)
/** Its shop. */
export const LimitShopWinUI = layout(
  whole([
    pageWall(),
    bill('timepackage/bg/limitExchange_banner1.jpg', '限时商店', [timeLeft(), purse()]),
    { list: list(ShopMainCell, { y: BILL, w: 720, bottom: ABOVE_FOOT, gap: 0, showHint: true }) },
  ]),
)
