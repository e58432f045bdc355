import { packs } from '#features/commerce/daily-packs/daily-packs.scene'
import { turn } from '#features/commerce/first-recharge/light'
import { items } from '#samples'
import {
  GiftPushMainViewUI as Main,
  giftPushView1UI as Many,
  giftPushView2UI as One,
  giftPushPageType1UI as Page,
} from './pushed-offers.layout'

const WORDS = '主公连战不利？这份军资可助你重整旗鼓！'
export const GiftPushView1 = () => {
  const ui = new Many()
  ui.popLb.text = WORDS
  ui.packageList.dataSource = items.slice(0, 3).map((item, i) => ({ item, price: ['¥6', '¥30', '¥68'][i]!, sold: i === 1 }))
  turn(ui.lightBox)
  return ui
}
export const GiftPushView2 = () => {
  const ui = new One()
  ui.popLb.text = WORDS
  ui.ingotBox.visible = false
  ui.rewardList.dataSource = [...items.slice(3, 6), undefined].map((item) => ({ item, tap: () => {} }))
  turn(ui.lightBox)
  return ui
}
export const GiftPushPageType1 = () => {
  const ui = new Main()
  ui.tabList.dataSource = ['限时礼包', '破阵礼包', '登峰贺礼'].map((name, i) => ({
    icon: `sale_json.disc_${['gift-feast', 'sword-war', 'mountain-land'][i]}`,
    name,
  }))
  ui.tabList.selectedIndex = 0
  const page = new Page()
  ui.mc.ac(page)
  page.list.dataSource = packs
  return ui
}
