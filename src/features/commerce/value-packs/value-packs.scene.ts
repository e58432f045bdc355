import { packs } from '#features/commerce/daily-packs/daily-packs.scene'
import { SuperAffordableMainViewUI as Hub, WeekGiftViewUI as Week } from './value-packs.layout'

const TABS = [
  ['calendar-land', '每周礼包'],
  ['gem-people', '宝石礼包'],
  ['egg-feast', '神兽礼包'],
  ['book-wealth', '战法礼包'],
  ['horse-war', '坐骑礼包'],
] as const
export const WeekGiftView = () => {
  const ui = new Hub()
  ui.tabList.dataSource = TABS.map(([look, name], i) => ({ icon: `sale_json.disc_${look}`, name, red: !i }))
  ui.tabList.selectedIndex = 0
  const page = new Week()
  ui.mc.ac(page)
  page.endTime.text = '本周剩余：6天23时59分'
  const [first, ...rest] = packs()
  page.list.dataSource = [{ ...first!, name: '每周免费礼包', state: 'take', label: '免费领取', tag: '' }, ...rest]
  return ui
}
