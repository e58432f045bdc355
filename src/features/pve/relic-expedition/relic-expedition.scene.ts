import { showFigure } from '#battle/scene/panel-figure'
import { drift } from '#cells/drift'
import { bob } from '#cells/lively'
import { type Road, Roads } from '#features/pve/land/roads'
import { Walker } from '#features/pve/land/walker'
import { Box } from '#kit'
import { items } from '#samples'
import { set } from '#set'
import { GD } from '#state/constants'
import { HALT, RelicChallangeViewUI, RelicMainViewUI, RelicSelectViewUI, relicEventViewUI, relicStageUI } from './relic-expedition.layout'
import { haltOf, lengthOf, TRAIL } from './route'

const sand = (host: Box) => drift(host, { skin: 'weather_json.sand', count: 16, pace: [16, 1], size: [0.8, 2.2], alpha: 0.7 })
export const RelicSelectView = () => {
  const ui = new RelicSelectViewUI()
  sand(ui.airBox)
  ui.list.dataSource = [1, 2, 3, 4].map((level) => ({
    level,
    items: items.slice(level, level + 4),
    need: level > 2 ? '9999万' : undefined,
    tap: () => {},
  }))
  return ui
}
const [TIERS, NEXT] = [16, 7]
export const RelicMainView = () => {
  const ui = new RelicMainViewUI()
  sand(ui.airBox)
  const road = ui.roadPanel.ac(set(new Box(), { width: 720, height: lengthOf(TIERS) }))
  const halts = Array.from({ length: TIERS }, (_, i) => haltOf(i + 1, TIERS))
  const ways = halts
    .slice(1)
    .map((to, i): Road => ({ from: halts[i]!, to, state: i + 2 < NEXT ? 'gone' : i + 2 === NEXT ? 'open' : 'far' }))
  const roads = road.ac(new Roads(TRAIL))
  roads.show(ways)
  for (let tier = TIERS; tier; tier--) {
    const [x, y] = halts[tier - 1]!
    const halt = road.ac(set(new relicStageUI(), { x: x - HALT.x, y: y - HALT.y }))
    const isBox = tier % 4 === 0
    halt.imgBox.visible = isBox
    halt.imgStage.visible = !isBox
    halt.imgBox.skin = `relic_json.relic_box${tier < NEXT ? 2 : 1}`
    halt.imgStage.gray = tier > NEXT
    halt.arrow.visible = tier === NEXT
    halt.nameLb.text =
      tier < NEXT ? '已通关' : isBox ? '神秘宝箱' : `第${'一二三四五六七八九十'[tier - 1 - Math.floor(tier / 4)] ?? '十二'}关`
    if (tier === NEXT) bob([halt.arrow])
  }
  const [x, y] = halts[NEXT - 2]!
  const walker = road.ac(new Walker('zhaoyun', 0.95))
  walker.stand([x + 96, y + 16])
  ui.roadPanel.scrollTo(0, halts[NEXT]![1] - 420)
  return ui
}
export const RelicChallangeView = () => {
  const ui = new RelicChallangeViewUI()
  showFigure(ui.roleBox, 'lvbu', { dir: GD.SW, size: 1.5 })
  const models = ['lvbu', 'zhangliao', 'dianwei', 'zhenji', 'simayi', 'caocao']
  ui.list.dataSource = models.map((model, i) => ({ model, camp: (i % 3) + 1, quality: 4, level: 999, hp: 100 - i * 18 }))
  ui.rewardList.dataSource = items.slice(2, 8)
  return ui
}
export const RelicEventView = () => {
  const ui = new relicEventViewUI()
  showFigure(ui.roleBox, 'zuoci', { dir: GD.ES, size: 1.2 })
  const cost = { id: 1, num: 99999 }
  ui.list.dataSource = items.slice(0, 6).map((item, i) => ({ item, cost, sold: i === 1, tap: () => {} }))
  return ui
}
