/*
 * Shows both shops with sample goods in all three states, without the store or a server.
 */
import { ImgUrlUtil } from '#cells/img-url-util'
import { items } from '#samples'
import { shopLimitViewUI as Shop } from './progress-shop.layout'

const open = (tips: string, condition: (i: number) => string) => {
  const ui = new Shop()
  ui.tipsLb.text = tips
  ui.icon.skin = ImgUrlUtil.getMiddleItemById(2)
  ui.txtNum.text = '99999'
  ui.list.dataSource = items.slice(0, 12).map((item, i) => {
    // Of the twelve goods, 0 to 3 are open, 4 to 9 locked and 10 and 11 sold out.
    const state = i < 4 ? ('open' as const) : i < 10 ? ('locked' as const) : ('sold' as const)
    // All three notes are built and one is picked: good 3 reads 6 left, and good 4 of the story
    // needs stage 22-10.
    const note = { open: `终身限购：${9 - i}`, locked: condition(i), sold: '终身限购：0' }[state]
    return {
      item,
      tips: note,
      state,
      coin: ImgUrlUtil.getMiddleItemById(2),
      cost: String(980 * (i + 1)),
      tag: i === 1 ? '超值' : '',
      red: i === 3,
      tap: () => {},
    }
  })
  return ui
}
export const StoryShop = () =>
  open('当前主线已达<font color="#61d289">18-12</font>关', (i) => `通关<font color="#d63e3e">${18 + i}-10</font>解锁`)
export const TowerShop = () => {
  // The shared part yields the look of the story's shop, so the banner and the title are swapped
  // afterwards.
  const ui = open('当前试练塔已达<font color="#61d289">128</font>层', (i) => `试练塔<font color="#d63e3e">${130 + 10 * i}</font>层解锁`)
  ui.bannerImg.skin = 'shopLimit/bg/shopLimit_bg2.png'
  ui.titleLabel.text = '试练商店'
  return ui
}
