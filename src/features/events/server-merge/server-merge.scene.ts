import { iconOf } from '#cells/draw-item'
import { celebrate, float } from '#cells/feast'
import type { Component, Image } from '#kit'
import { spots } from '#play'
import { items } from '#samples'
import { set } from '#set'
import {
  MergeServerIndulgenceViewUI,
  MergeServerMainViewUI,
  MergeServerRewardViewUI,
  MergeServerShopViewUI,
  MergeServerSigninViewUI,
  MergeServerTargetViewUI,
  MergeServerTaskViewUI,
} from './server-merge.layout'

const PAGES = ['合服奖励', '签到豪礼', '合服特惠', '合服目标', '合服任务', '合服商城']
const within = (selectedIndex: number, page: Component & { grandImg?: Image }) => {
  const ui = new MergeServerMainViewUI()
  celebrate(ui, 'petal')
  ui.mc.addChild(page)
  if (page.grandImg) {
    page.grandImg.skin = iconOf(items[0]!.id)
    float(page.grandImg)
  }
  set(ui.typeList, {
    dataSource: PAGES.map((name, i) => ({ name, red: i === 1 })),
    selectedIndex,
  })
  return ui
}
const rows = Array.from({ length: 9 }, (_, i) => ({
  ...{
    items: items.slice(i, i + 6),
    name: '第三天豪礼',
    note: '进度：999/999',
    limit: '限购99/99个',
    coin: 1012,
    discount: i % 2 ? '8.5' : undefined,
  },
  ...{
    state: (['take', 'buy', 'go', 'buy', 'done'] as const)[i % 5]!,
    label: ['领 取', '¥648', '前 往', '99999', '已领取'][i % 5]!,
    tap: () => {},
  },
})) as never
for (const n of [0, 1]) spots.standIn(`mergeSign/${n}`, { open: () => {}, red: () => n === 0 })

export const MergeReward = () => {
  const page = new MergeServerRewardViewUI()
  page.list.dataSource = items.slice(0, 7)
  return within(0, page)
}
export const MergeDays = () => {
  const page = new MergeServerSigninViewUI()
  set(page.tabBtn, { dataSource: [0, 1], selectedIndex: 0 })
  page.list.dataSource = rows
  return within(1, page)
}
export const MergeOffers = () => {
  const page = new MergeServerIndulgenceViewUI()
  page.list.dataSource = rows
  return within(2, page)
}
export const MergeGoals = () => {
  const page = new MergeServerTargetViewUI()
  page.rateLb.text = '99999/99999'
  page.list.dataSource = items.slice(0, 7)
  return within(3, page)
}
export const MergeTasks = () => {
  const page = new MergeServerTaskViewUI()
  page.list.dataSource = rows
  return within(4, page)
}
export const MergeShop = () => {
  const page = new MergeServerShopViewUI()
  page.list.dataSource = rows
  return within(5, page)
}
