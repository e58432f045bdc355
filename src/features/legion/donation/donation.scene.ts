import { iconOf } from '#cells/draw-item'
import { items } from '#samples'
import { set } from '#set'
import { LegionMateriaBoxItemUI, LegionMateriaViewUI } from './donation.layout'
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
  for (const [i, num] of GOALS.entries()) {
    const chest = ui.boxArea.ac(set(new LegionMateriaBoxItemUI(), { x: ui.bar.x + (num / 100) * ui.bar.width - 68 }))
    chest.boxImg.skin = `legionmaterial_json.legionmaterial_img${i ? 11 : 12}`
    chest.numLb.text = String(num)
  }
  ui.bar.width *= 0.66
  ui.list.dataSource = WORDS.map((words, i) => ({
    ...{ kind: (i + 1) as 1, words, icon: iconOf(items[i + 3]!.id), cost: 99_999, rewards: items.slice(i, i + 2) },
    ...{ isDone: i === 1, red: !i, give: () => {} },
  }))
  return ui
}
