import { showFigure } from '#battle/scene/panel-figure'
import { drift } from '#cells/drift'
import { heroes } from '#samples'
import { GD } from '#state/constants'
import { ForestMainViewUI } from './forest.layout'

export const ForestMainView = () => {
  const ui = new ForestMainViewUI()
  drift(
    ui.airBox,
    { skin: 'weather_json.firefly', count: 22, pace: [0.5, -1.2], sway: 26, size: [0.5, 1.2], area: [-120, 300, 960, 1100] },
    { skin: 'weather_json.leaf', count: 12, pace: [1.4, 3], sway: 30, turn: 4, size: [0.7, 1.3] },
  )
  ui.layerTxt.text = '幽林深处·二十层'
  ui.powerTxt.text = '战力9999万'
  ui.enemyMask.width = 120
  ui.roleMask.width = 96
  showFigure(ui.enemy, 'dongzhuo', { dir: GD.SW, size: 1.5 })
  showFigure(ui.role, 'guanyu', { dir: GD.WN, size: 1.7 })
  ui.roleName.text = '诸葛孔明'
  ui.rolePower.value = '9999万'
  ui.roleList.dataSource = heroes.slice(0, 5).map((hero, i) => ({ ...hero, hp: [70, 100, 35, 0, 0][i]!, canRise: i === 3 }))
  ui.roleList.selectedIndex = 0
  for (const [i, tool] of [ui.drug1, ui.drug2, ui.drug3, ui.skillBtn].entries()) {
    tool.icon.skin = (['forest_json.drug1', 'forest_json.drug2', 'forest_json.drug3', 'forest_json.bow'] as const)[i]!
    tool.numLb.text = '×99'
  }
  ui.tipTxt.visible = false
  return ui
}
