import { showFigure } from '#battle/scene/panel-figure'
import { drift } from '#cells/drift'
import { bob } from '#cells/lively'
import { items, player } from '#samples'
import { GD } from '#state/constants'
import { type Floor, towerDetailViewUI, towerSelectViewUI, towerSingleViewUI } from './tower.layout'
import { TOWERS } from './tower.pictures'

const passed = (floors: number) => `已通关<font color='#75d9ab'>${floors}层</font>`
export const TowerSelectView = () => {
  const ui = new towerSelectViewUI()
  drift(ui.skyBox, { skin: 'weather_json.cloud', count: 7, pace: [1.2, 0], size: [0.7, 1.5], alpha: 0.85 })
  ui.infoLabel.text = passed(128)
  for (const label of [ui.infoLabel1, ui.infoLabel2, ui.infoLabel3, ui.infoLabel5, ui.infoLabel6]) label.text = passed(64)
  bob([ui.imgFight1, ui.imgFight3, ui.imgFight6])
  for (const n of [2, 5] as const) {
    ui[`box${n}`].gray = true
    ui[`imgFight${n}`].visible = false
    ui[`tipsLabel${n}`].visible = true
    ui[`tipsLabel${n}`].text = '周二、四、六、日开启'
  }
  return ui
}

const climb = (type: number, next: number, top: number) => () => {
  const ui = new towerSingleViewUI()
  ui.bgImg.skin = `tower2/bg/sky${type}.jpg`
  ui.titleLb.text = TOWERS[type - 1]![0]
  drift(ui.skyBox, { skin: 'weather_json.cloud', count: 9, pace: [1.6, 0], size: [0.8, 1.7], alpha: 0.8 })
  const floors = Array.from({ length: top }, (_, i): Floor => {
    const floor = top - i
    const prize = { away: 12, items: items.slice(2, 4) }
    return { floor, type, state: floor < next ? 3 : floor > next ? 1 : 2, model: 'lvbu', prize, tap: () => {} }
  })
  ui.list.dataSource = floors
  ui.list.vMoveToIndex(Math.max(0, top - next - 1))
  for (const n of [1, 2, 3] as const) {
    ui[`rank${n}`].text = player
    ui[`ceng${n}`].text = `${300 - n}层`
  }
  return ui
}
export const TowerSingleView = climb(2, 3, 12)
export const TowerSingleFirst = climb(7, 1, 12)
export const TowerChallengeView = () => {
  const ui = new towerDetailViewUI()
  showFigure(ui.rolemc, 'lvbu', { dir: GD.SW, size: 1.7 })
  ui.fightlb.text = "推荐战力：<font color='#6dc9a4'>9999万</font>"
  ui.recordLb2.text = `最快通关：${player}`
  ui.recordLb1.text = `最低战力：${player}`
  ui.list.dataSource = items.slice(2, 7)
  return ui
}
