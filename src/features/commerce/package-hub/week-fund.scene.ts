import { items } from '#samples'
import { hub } from './hub.fixture'
import { weekFundPageUI as Page, weekFundPreviewUI as Preview } from './week-fund.layout'

export const WeekFundPage = () => {
  const ui = hub(4)
  const page = new Page()
  ui.mc.ac(page)
  page.desLb.text = '购买后立即获得今日奖励，此后七日每日皆可领取一份，逾期不候。'
  page.rewardList.dataSource = items.slice(3, 7)
  return ui
}
export const WeekFundPreview = () => {
  const ui = new Preview()
  ui.list.dataSource = [...'一二三四五六七'].map((day, i) => {
    const state = i < 2 ? ('done' as const) : i > 2 ? ('shut' as const) : ('take' as const)
    const label = { done: '已领取', take: '领 取', shut: '未达成' }[state]
    return { dress: 'star-green', level: `第${day}天`, reached: i < 3, items: items.slice(i, i + 4), state, label, tap: () => {} }
  })
  return ui
}
