import { itemNew } from '#realm/tables/itemNew'
import { items, sampleRows } from '#samples'
import { AffairFightViewUI, AffairLevyFightSuccViewUI, AffairLevyViewUI } from './levy.layout'

sampleRows({ itemNew })
export const AffairFight = () => {
  const ui = new AffairFightViewUI()
  ui.txtDesc.text = '黑风寨的土匪趁秋收下山，劫走官道上的粮车，附近百姓闭门不出。县令连夜上书，请主公派兵镇压，还乡里一个太平。'
  return ui
}
const VILLAGES = ['桃源村', '清河镇', '白马乡', '落凤坡集', '铜雀渡口', '云梦水寨']
export const AffairLevy = () => {
  const ui = new AffairLevyViewUI()
  ui.list.dataSource = VILLAGES.map((name, i) => ({
    ...{ icon: String(i * 2 + 1), name, people: '99999', share: '99%', go: () => {} },
    state: i < 1 ? ('paid' as const) : i < 3 ? ('owes' as const) : i < 4 ? ('foe' as const) : ('closed' as const),
  }))
  return ui
}
export const AffairLevyWon = () => {
  const ui = new AffairLevyFightSuccViewUI()
  ui.txtDesc.text = '解锁落凤坡集'
  ui.list.dataSource = items.slice(2, 6)
  return ui
}
