/*
 * Fills the market's layouts with fixed sample values, without opening the real views or asking
 * the stores. Both functions build a layout, write into its named parts and return it.
 */
import { drawItem } from '#cells/draw-item'
import { ImgUrlUtil } from '#cells/img-url-util'
import { items } from '#samples'
import { ShopBuyAlertUI as Alert, MARKET_ORDER, MarketViewUI as Market, MarketPageUI as Page } from './market.layout'

export const MarketView = () => {
  const ui = new Market()
  ui.tabs.dataSource = MARKET_ORDER
  // Index 3 of MARKET_ORDER is SHOP_XUEJING, whose words from STANDS are repeated on the page
  // below.
  ui.tabs.selectedIndex = 3
  const page = ui.mc.ac(new Page())
  page.wordsTxt.text = '晶石与战绩，缺一不可。'
  page.coinImg1.skin = ImgUrlUtil.getMiddleItemById(28)
  page.coinImg2.skin = ImgUrlUtil.getMiddleItemById(7)
  page.coinTxt1.text = page.coinTxt2.text = '999.9万'
  // Nine goods cover the cases: even indexes have a second price, odd ones don't, and the last,
  // index 8, is sold out.
  page.goodsList.dataSource = items.slice(0, 9).map((item, i) => ({
    item,
    limit: '终身限购99个',
    cost: 88_888,
    coin: 28,
    sold: i === 8,
    second: i % 2 ? undefined : { id: 7, num: 88_888 },
  }))
  return ui
}
export const ShopBuyAlert = () => {
  const ui = new Alert()
  drawItem(ui.cell, items[1]!)
  ui.nowHave.text = '拥有:999.9万'
  ui.itemName.text = '九转鎏金狮蛮甲'
  ui.nums.text = '99999'
  ui.icon.skin = ui.icon3.skin = ImgUrlUtil.getMiddleItemById(28)
  ui.icon2.skin = ui.icon4.skin = ImgUrlUtil.getMiddleItemById(7)
  ui.prize.text = ui.prize2.text = '99999999'
  ui.spenthave.text = ui.spenthave2.text = '999.9万'
  ui.canget.text = "今日可购买99次<br/><font color='#f8412f'>(购买次数每日0点刷新)</font>"
  return ui
}
