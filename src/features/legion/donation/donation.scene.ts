import { drawChests } from '#cells/goals'
import type { Chest } from '#cells/goals.layout'
import { ImgUrlUtil } from '#cells/img-url-util'
import { items } from '#samples'
import { LegionMateriaViewUI } from './donation.layout'
import { SupplyCart } from './supply-cart'

const GOALS = [20, 40, 60, 80, 100]
const WORDS = ['滴水成川，聚沙成塔', '战斗永不停歇', '我们军团是不可战胜的']
export const LegionMaterialView = () => {
  const ui = new LegionMateriaViewUI()
  ui.cartBox.ac(new SupplyCart())
  ui.levelLb.text = '军团等级:<font color="#e0ac79">15</font>'
  ui.sizeLb.text = '成员:<font color="#e0ac79">30/30</font>'
  ui.nextLb.text = '下一等级:人数上限提升至<font color="#6dc9a4">32</font>人'
  ui.pointLb.text = '66'
  const chest = (need: number): Chest => ({
    need,
    items: [],
    label: '',
    tap: () => {},
    state: need < 66 ? (need < 30 ? 'done' : 'take') : 'shut',
  })
  drawChests(ui, 66, GOALS.map(chest))
  ui.list.dataSource = WORDS.map((words, i) => ({
    kind: i + 1,
    words,
    icon: ImgUrlUtil.getMiddleItemById(items[i + 3]!.id),
    cost: 99_999,
    rewards: items.slice(i, i + 2),
    isDone: i === 1,
    red: !i,
    give: () => {},
  }))
  return ui
}
