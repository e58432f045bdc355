import { ImgUrlUtil } from '#cells/img-url-util'
import { hub } from '#features/commerce/package-hub/hub.fixture'
import { items } from '#samples'
import { LimitExchangeWinUI as Exchange, LimitShopWinUI as Shop } from './limited-exchange.layout'

const TICKET = 1026
export const LimitExchangeWin = () => {
  const ui = hub(7)
  const page = ui.mc.ac(new Exchange())
  page.costImg.skin = ImgUrlUtil.getMiddleItemById(TICKET)
  page.numTxt.text = '99999'
  page.tipTxt.text =
    '活动期间，挑战主线关卡必掉<font color="#f4cf58">锦翎</font>，可在限时商店兑换珍稀道具。活动结束后锦翎将被回收，请及时兑换！'
  page.rewardList.dataSource = items.slice(0, 6)
  return ui
}
export const LimitShopWin = () => {
  const ui = hub(7)
  const page = ui.mc.ac(new Shop())
  page.costImg.skin = ImgUrlUtil.getMiddleItemById(TICKET)
  page.numTxt.text = '99999'
  page.list.dataSource = items.slice(0, 11).map((item, i) => ({
    item,
    limit: i % 3 ? `限购${10 - i}个` : '无限购',
    cost: 99 * (i + 1),
    coin: TICKET,
    sold: i === 10,
  }))
  return ui
}
