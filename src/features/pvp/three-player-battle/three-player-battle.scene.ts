/*
 * Shows the main window with fixed sample values, without a store or a server. One function takes
 * the phase and whether there is a team, sets texts, skins and visibility by hand and returns the
 * layout; the exports call it for three situations. What is visible follows rules like those in
 * the real window's draw, which are not shared, so a change there doesn't reach this.
 */
import { showFigure } from '#battle/scene/panel-figure'
import { drift } from '#cells/drift'
import { player } from '#samples'
import { GD } from '#state/constants'
import * as screens from './three-player-battle.layout'

const HEADS = ['liubei', 'guanyu', 'zhangfei']
const open = (phase: 1 | 2 | 3, hasTeam: boolean) => {
  const ui = new screens.ThreeBattleMainViewUI()
  drift(
    ui.petalBox,
    { skin: 'arena_json.petal1', count: 13, pace: [1.2, 9], sway: 30, turn: 5, size: [0.6, 1.2], area: [-60, 0, 780, 1000] },
    { skin: 'arena_json.petal2', count: 13, pace: [1.2, 9], sway: 30, turn: 5, size: [0.6, 1.2], area: [-60, 0, 780, 1000] },
  )
  ui.typeImg.skin = `threeBattle_json.threeBattle_Type${phase}`
  ui.typeBg.visible = phase < 3
  // Phase 1 keeps the background of the layout, and in phase 3 it is hidden, so only phase 2 sets
  // one.
  if (phase === 2) ui.typeBg.skin = 'threeBattle/bg/threeBattle_bg4.png'
  ui.btnBox1.visible = ui.btnBox2.visible = phase > 1
  ui.battleBox.visible = ui.battleBtnBox.visible = phase === 3
  ui.myTeamBox.visible = phase > 1 && hasTeam
  ui.notTeamBox.visible = phase > 1 && !hasTeam
  ui.timeLb.text = '倒计时：<font color="#40ff31">6天23:59:59</font>'
  ui.actNumLb.text = '挑战次数：9/10'
  ui.actNumLb1.text = '次数恢复：<font color="#40ff31">00:59:59</font>'
  ui.teamName.text = ui.myTeamName.text = '桃园三结义'
  ui.teamAct.text = ui.myTeamAct.text = '99999.99亿'
  ui.myRankLb.text = '排名：9999'
  ui.myScroeLb.text = '积分：999999'
  // While teams form the third head gets an empty object, which fits the text below that one
  // player is lacking; in battle all three are filled. The first is the captain.
  for (const [i, head] of [ui.myTeamHead1, ui.myTeamHead2, ui.myTeamHead3].entries())
    screens.drawMember(head, i < 2 || phase === 3 ? { head: HEADS[i], isCap: !i } : {})
  for (const [i, role] of [ui.roleItem1, ui.roleItem2, ui.roleItem3].entries()) {
    // The second figure faces the other way, and the first is larger, as in the real window.
    showFigure(role.roleBox, HEADS[i], { dir: i === 1 ? GD.ES : GD.SW, size: i ? 1.9 : 2.1 })
    role.roleName.text = player
    role.severName.text = '一百零八服'
  }
  ui.stateLb.text = '还缺1人，队长报名方可参战'
  ui.stateLb.visible = phase === 2
  ui.myRankBox.visible = ui.recoverBox.visible = phase === 3
  ui.duiWuBtn.redDot.visible = ui.rewardRed.visible = true
  return ui
}
export const ThreeBattleMainView = () => open(3, true)
export const ThreeBattleTeamUp = () => open(2, true)
export const ThreeBattleAlone = () => open(2, false)
