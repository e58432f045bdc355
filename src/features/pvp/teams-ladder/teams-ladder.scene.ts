import { showFigure } from '#battle/scene/panel-figure'
import { drift } from '#cells/drift'
import { Image, Label } from '#kit'
import { player } from '#samples'
import { set } from '#set'
import { GD } from '#state/constants'
import * as screens from './teams-ladder.layout'

const OWN = 5
export const TopBattleMainView = () => {
  const ui = new screens.TopBattleMainViewUI()
  ui.typeList.dataSource = [7, 6, 5, 4, 3, 2, 1].map((id) => ({ id, isOwn: id === OWN }))
  ui.typeList.selectedIndex = 7 - OWN
  ui.bg.skin = `topBattle/bg/topBattle_${OWN}.jpg`
  ui.iconImg2.skin = ui.iconImg.skin = `topBattleIcon_json.${OWN}_4`
  ui.iconName2.text = ui.iconName.text = '绝世无双四'
  ui.scroceLb.text = '积分：12800~15999'
  ui.countLb.text = '本段人数：≥99999'
  ui.btnLocal.visible = false
  ui.timeLab.text = '剩余时间:29天23时59分'
  for (const [i, one] of [ui.cell1, ui.cell2, ui.cell3].entries()) {
    const isHidden = i === 2
    one.rivalImg.visible = isHidden
    one.powerBox.visible = !isHidden
    if (!isHidden) showFigure(one.roleBox, ['zhouyu', 'caocao'][i], { dir: GD.SW, size: 1.9 })
    one.fireImg.skin = `arena_json.flame${(i + 1) as 1}`
    one.nameLb.text = isHidden ? '神秘对手' : player
    one.powerLb.text = '99999.99亿'
    one.scoreLab.text = `+${[12, 24, 48][i]}`
  }
  ui.rateNum.text = '15000/16000'
  ui.rateImg.width = 120
  ui.rankTip.text = '99999'
  ui.dareNum.text = '可挑战次数：5'
  ui.refTime.text = '(次数恢复 01:59:59)'
  ui.refNum.text = '免费刷新:10/10'
  ui.winRateImg.width = 230
  const needs = [3, 6, 10, 15, 20]
  for (const [i, need] of needs.entries()) {
    const x = 145 + (445 / needs.length) * (i + 1)
    const kind = i === 4 ? 2 : 1
    ui.winBox.ac(set(new Image(`topBattle_json.img_reward_${kind}_${i ? 0 : 1}`), { x: x - 38, y: 8, width: 76, height: 76 }))
    ui.winBox.ac(set(new Label(), { x: x - 40, y: 108, width: 80, align: 'center', styleName: 'count', text: String(need) }))
  }
  ui.clashBtn.redDot.visible = true
  drift(ui.lifeBox, { skin: 'arena_json.gold1', count: 16, pace: [1.2, 5], sway: 30, turn: 5, size: [0.6, 1.2], area: [-60, 0, 780, 880] })
  return ui
}
