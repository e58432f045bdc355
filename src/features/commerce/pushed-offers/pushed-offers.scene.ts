import { turn } from '#cells/lively'
import { packs } from '#features/commerce/daily-packs/daily-packs.scene'
import { items } from '#samples'
import {
  GiftPushMainViewUI as Main,
  giftPushView1UI as Many,
  giftPushView2UI as One,
  giftPushPageType1UI as Several,
  giftPushPageType2UI as Single,
} from './pushed-offers.layout'

const WORDS = '主公连战不利？这份军资可助你重整旗鼓！'
export const GiftPushView1 = () => {
  const ui = new Many()
  ui.popLb.text = WORDS
  ui.discountVal.value = '800%'
  ui.packageList.dataSource = items.slice(0, 3).map((item, i) => ({ item, price: ['¥6', '¥30', '¥68'][i]!, sold: i === 1 }))
  turn(ui.lightBox)
  return ui
}
export const GiftPushView2 = () => {
  const ui = new One()
  ui.popLb.text = WORDS
  ui.discountVal.value = '800%'
  ui.ingotBox.visible = false
  ui.rewardList.dataSource = [...items.slice(3, 6), undefined].map((item) => ({ item, tap: () => {} }))
  turn(ui.lightBox)
  return ui
}
const main = (at: number) => {
  const ui = new Main()
  ui.tabList.dataSource = ['限时礼包', '破阵礼包', '登峰贺礼'].map((name) => ({ name }))
  ui.tabList.selectedIndex = at
  return ui
}
export const GiftPushPageType1 = () => {
  const ui = main(0)
  const page = new Several()
  ui.mc.ac(page)
  page.list.dataSource = packs()
  return ui
}
export const GiftPushPageType2 = () => {
  const ui = main(2)
  const page = new Single()
  ui.mc.ac(page)
  page.titleLabel.text = '登峰贺礼'
  page.ingotLb.text = '12880'
  page.ingotImg.skin = 'item/big/jadeCoin.png'
  page.btnGo.label = ''
  page.list.dataSource = [...items.slice(3, 6), undefined].map((item) => ({ item, tap: () => {} }))
  return ui
}
