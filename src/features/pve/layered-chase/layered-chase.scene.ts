import { drawItem } from '#cells/draw-item'
import { drift } from '#cells/drift'
import { items } from '#samples'
import { Hunt } from './hunt'
import { ChaseDeerBoxRewardViewUI, ChaseDeerBuffViewUI, ChaseDeerGainViewUI, ChaseDeerMainViewUI } from './layered-chase.layout'

const NOW = 12
export const ChaseDeerMainView = () => {
  const ui = new ChaseDeerMainViewUI()
  const hunt = ui.huntBox.ac(new Hunt())
  hunt.share = 0.4
  drift(ui.huntBox, { skin: 'weather_json.cloud', count: 4, pace: [-2, 0], size: [0.8, 1.5], alpha: 0.5, area: [-300, -120, 1300, 260] })
  drift(ui.huntBox, { skin: 'weather_json.grass', count: 16, pace: [-26, 1], sway: 14, area: [-200, 200, 1160, 460], size: [0.6, 1.2] })
  for (const [i, mark] of [ui.barItem1, ui.barItem2, ui.barItem3].entries()) {
    drawItem(mark.item, items[i + 2])
    mark.txtValue.text = `第${[3, 6, 10][i]}关`
    mark.imgGou.visible = mark.redDot.visible = i === 1
    mark.imgGeted.visible = !i
  }
  ui.bar.width = 400
  ui.runner.x = 384
  ui.layerLb.text = '第12层\n首通奖励'
  ui.list.dataSource = Array.from({ length: 20 }, (_, i) => {
    const layerId = i + 1
    const state = layerId < NOW ? 2 : layerId > NOW ? 3 : 1
    return { layerId, state, waves: [6, 10, 0][state - 1]!, most: 10, red: layerId === NOW - 1, tap: () => {} } as const
  })
  ui.list.hMoveToIndex(NOW - 2)
  ui.list.selectedIndex = NOW - 1
  return ui
}
export const ChaseDeerBuffView = () => {
  const ui = new ChaseDeerBuffViewUI()
  const text = "全体武将攻击<font color='#6dc9a4'>+20%</font>，每回合开始时恢复8%生命"
  ui.list.dataSource = [1, 2, 3].map((n) => ({ background: n, icon: n, camp: n, text }))
  ui.list.selectedIndex = 1
  return ui
}
export const ChaseDeerGainView = () => {
  const ui = new ChaseDeerGainViewUI()
  ui.list.dataSource = [1, 2, 3, 4, 5].map((n) => ({ background: n, icon: n, camp: 0, text: '全体武将攻击+20%，每回合开始时恢复8%生命' }))
  return ui
}
export const ChaseDeerBoxRewardView = () => {
  const ui = new ChaseDeerBoxRewardViewUI()
  ui.list.dataSource = items.slice(2, 7)
  return ui
}
