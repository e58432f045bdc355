import { SkyLamps } from '#cells/drift'
import { items, player } from '#samples'
import { set } from '#set'
import { drawDay, LuckEveryDayViewUI, LuckRewardOnLineViewUI, LuckRewardRecordViewUI, LuckWeekViewUI } from './pages.layout'
import { LuckRewardMainViewUI } from './raffle.layout'

const tap = () => {}
const page = <UI extends InstanceType<typeof LuckWeekViewUI | typeof LuckEveryDayViewUI | typeof LuckRewardOnLineViewUI>>(
  at: number,
  ui: UI,
) => {
  const main = new LuckRewardMainViewUI()
  main.airBox.ac(new SkyLamps(7, 1100))
  main.mc.addChild(ui)
  set(main.tabs, { dataSource: [0, 1, 2, 3], selectedIndex: at })
  return main
}
export const RaffleLogin = () => {
  const ui = new LuckRewardOnLineViewUI()
  for (const day of [1, 2, 3, 4, 5, 6, 7] as const)
    drawDay(ui[`item${day}`], { day, item: items[day]!, stage: day < 3 ? 1 : day < 5 ? 0 : -1 })
  ui.btn.showPoint = true
  return page(1, ui)
}
export const RaffleDaily = () => {
  const ui = new LuckEveryDayViewUI()
  ui.list.dataSource = ['免费礼包', '花灯小礼', '花灯大礼', '夺宝至尊礼'].map((name, i) => ({
    ...{ look: `gift-${['green', 'blue', 'plum', 'gold'][i]}`, name, limit: '限购9次(0/9)', items: items.slice(i, i + 5), tap },
    ...(i ? ({ state: 'open', label: `¥${i * 30}` } as const) : ({ state: 'take', label: '免费领取' } as const)),
  }))
  return page(2, ui)
}
export const RaffleWeek = () => {
  const ui = new LuckWeekViewUI()
  ui.superWeek.cardImg.skin = 'luckReward_json.week2'
  for (const [i, card] of [ui.week, ui.superWeek].entries()) {
    card.list1.dataSource = items.slice(i, i + 3)
    card.list2.dataSource = items.slice(i + 4, i + 7)
  }
  return page(3, ui)
}
export const RaffleRecords = () => {
  const ui = new LuckRewardRecordViewUI()
  ui.list.dataSource = Array.from(
    { length: 20 },
    () => `<font color='#2c6796'>${player}</font> 抽中超级大奖 <font color='#a5661c'>信物宝箱X99</font>`,
  )
  return ui
}
