import { showFigure } from '#battle/scene/panel-figure'
import { drawItem } from '#cells/draw-item'
import { drift } from '#cells/drift'
import { heroes, items, player } from '#samples'
import { GD } from '#state/constants'
import * as screens from './tiger-battlefield.layout'

const OWN = 5
const best = (i: number): screens.Best =>
  i < 14
    ? { rank: i + 1, head: heroes[i % heroes.length]!.head, name: player, server: '一百零八服', rises: i < 6 }
    : { rank: i + 1, name: '虚位以待', server: '', rises: false }
export const TigerBattleView = () => {
  const ui = new screens.TigerBattleViewUI()
  drift(ui.emberBox, { skin: 'arena_json.ember', count: 22, pace: [0.3, -8], sway: 18, size: [0.6, 1.2], area: [-60, 0, 780, 900] })
  showFigure(ui.boneBox, 'lvbu', { dir: GD.SW, size: 1.5 })
  ui.boneBox.childAt(0)?.position.set(150, 230)
  ui.timeLabel.text = '本轮剩余时间：<font color="#8DF0B7">6天23:59:59</font>'
  ui.levelLabel.text = '等级范围：<font color="#71d4a0">100-999级</font>'
  ui.battleLabel.text = '龙骧战场'
  ui.raiseLabel.text = '第1名~第999名 轮末晋升'
  ui.goodeRate.text = '+60%'
  ui.nextGoodeRate.text = '+80%'
  ui.proBar.width = (500 * (OWN - 1)) / 6
  for (const [i, grade] of [ui.grade1, ui.grade2, ui.grade3, ui.grade4, ui.grade5, ui.grade6, ui.grade7].entries()) grade.gray = i >= OWN
  for (const [i, item] of [ui.item_1, ui.item_2, ui.item_3].entries()) {
    item.blockBox.skin = `rank_json.rank_step${i + 1}`
    screens.drawBest(item, best(i))
  }
  ui.list.dataSource = Array.from({ length: 20 }, (_, i) => best(i + 3))
  ui.myRank.text = '9999'
  ui.damageValue.text = '99999.99亿'
  drawItem(ui.itemCell, items[2]!)
  ui.cCount.text = '9/10'
  ui.btnReward.redDot.visible = true
  return ui
}
