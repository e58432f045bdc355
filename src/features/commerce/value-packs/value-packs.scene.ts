import { packs } from '#features/commerce/daily-packs/daily-packs.scene'
import { SuperAffordableMainViewUI as Hub, WeekGiftViewUI as Week } from './value-packs.layout'

const TABS = ['每周礼包', '宝石礼包', '神兽礼包', '战法礼包', '坐骑礼包']
export const WeekGiftView = () => {
  const ui = new Hub()
  ui.tabList.dataSource = TABS.map((name, i) => ({ name, red: !i }))
  ui.tabList.selectedIndex = 0
  const page = new Week()
  ui.mc.ac(page)
  page.endTime.text = '本周剩余：6天23时59分'
  const [first, ...rest] = packs()
  page.list.dataSource = [{ ...first!, name: '每周免费礼包', state: 'take', label: '免费领取', tag: '' }, ...rest]
  return ui
}
