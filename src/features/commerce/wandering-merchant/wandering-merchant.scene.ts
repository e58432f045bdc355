import { App } from '#base'
import '#main/screen/screen.pictures'
import { items } from '#samples'
import { rollIn } from './cart'
import { WanderShopViewUI as Shop } from './wandering-merchant.layout'

const COINS = 1
const JADE = 2
const open = () => {
  const ui = new Shop()
  ui.shopTab.selectedIndex = 0
  ui.img1.skin = 'mainMenuBtn_json.coin'
  ui.img2.skin = 'mainMenuBtn_json.jadeCoin'
  ui.coreTxt1.text = '8623.45万'
  ui.coreTxt2.text = '32.8万'
  ui.refTime.text = '23:59:59'
  ui.refTxt.text = '付费刷新99/99'
  ui.coreBox.visible = false
  ui.rewardList.dataSource = items.slice(0, 6).map((item, i) => ({
    item,
    discount: [3, 5, 8, 10, 6, 9][i]!,
    coin: i % 2 ? COINS : JADE,
    cost: [980, 1_286_500, 7.5, 3280, 99_999_999, 60][i]!,
    sold: i === 4,
    buy: () => {},
  }))
  return ui
}
export const WanderShopViewUI = open
/** He has just been met. */
export const WanderArrives = () => {
  const ui = open()
  App.timer.doOnce(1300, () => ui.destroyed || rollIn(ui))
  return ui
}
