import { fighter } from '#realm/tables/fighter'
import { heroes, items, player, sampleRows } from '#samples'
import { legionBattelDetailViewUI, legionBattleChallengeViewUI, legionBattleViewUI } from './legion-battle.layout'
import { WarMap } from './war-map'

sampleRows({ fighter })
const server = '[S999 桃园结义]'
const war = (taken: readonly number[], isOwn: boolean) => {
  const ui = new legionBattleViewUI()
  ui.maskBox.visible = false
  const map = ui.bgPanel.addChild(new WarMap(taken.length))
  map.x = (ui.bgPanel.width - 720) / 2
  for (const [i, point] of map.points.entries()) {
    const [challenge, side] = [taken[i]!, isOwn ? 'B' : 'A'] as const
    const isRuin = challenge > 2
    point.buildImg.skin = `legionBattle_json.lgb_${isRuin ? 'break' : 'build'}${side}`
    point.flagImg.skin = `legionBattle_json.lgb_flag${side}`
    point.flagImg.visible = !isRuin
    point.imgSign.visible = isRuin
    for (const [k, star] of [point.star0, point.star1, point.star2].entries())
      star.skin = `legionBattle_json.lgb_star${challenge > k ? 1 : 0}`
    point.numLb.text = String(i + 1)
    point.legionLb.text = server
    point.nameLb.text = player
    point.powerLb.text = '战:128650000'
  }
  ui.nameLeft.text = '桃园结义军团'
  ui.nameRight.text = '虎牢关前群雄'
  ui.serveL.text = ui.serveR.text = server
  ui.starLN.text = 'x 99'
  ui.starRN.text = 'x 87'
  ui.numLb.text = '挑战次数：<font color="#6dc9a4">5</font>'
  ui.timeLb.text = '结算剩余时间：<font color="#6dc9a4">01:59:59</font>'
  ui.buffTitle.text = '军团增益：10/10'
  ui.listRank.dataSource = [1, 2, 3].map((place) => ({ place, name: player, merit: `功勋 ${9999 - place}` }))
  ui.btnReward.redDot.visible = ui.btnAchieve.redDot.visible = true
  return ui
}
export const LegionBattleView = () => war([3, 1, 3, 0, 2, 0, 0, 1], false)
export const LegionBattleOwn = () => {
  const ui = war([0, 0, 1, 3, 0, 2], true)
  ui.buffContext.visible = true
  ui.levelLb.text = '10/10级'
  ui.attrLb.text = '生命加成: +20%\n攻击加成: +20%'
  return ui
}
export const LegionBattleWaiting = () => {
  const ui = war([], false)
  ui.maskBox.visible = true
  for (const part of [ui.warBar, ui.imgBuff, ui.btnChange, ui.btnChallenge]) part.visible = false
  ui.tips.text = '军团争霸未开始，请于\n<font color="#a5281d">周五 20:30</font>\n准时参战'
  return ui
}
export const LegionBattleDetailView = () => {
  const ui = new legionBattelDetailViewUI()
  ui.rankLb.text = '12'
  ui.nameLb.text = player
  ui.powerLb.text = '战力：12865万'
  ui.showLb.text = '已成功防守<font color="#3f8468">99</font>次'
  ui.roleList.dataSource = heroes
    .slice(0, 5)
    .map(({ tid, level, stars }) => ({ lineupData: { key: tid, value: level, valueStr: String(stars) } }))
  for (const [i, flag] of [ui.flag0, ui.flag1, ui.flag2].entries()) {
    flag.flagImg.skin = `legionBattle_json.lgb_flag${(i + 1) as 1}`
    flag.phaseLb.text = ['普通', '困难', '天险'][i]!
    flag.valLb.text = `+${(i + 1) * 10}`
    flag.imgBreak.visible = !i
    flag.btnGo.visible = i > 0
  }
  ui.s0.skin = 'legionBattle_json.lgb_star1'
  ui.numLb.text = '挑战次数：<font color="#4c8b72">5</font>'
  ui.list.dataSource = items.slice(0, 5)
  return ui
}
export const LegionBattleChallengeView = () => {
  const ui = new legionBattleChallengeViewUI()
  ui.numLb.text = '挑战次数：<font color="#4c8b72">5</font>'
  ui.list.dataSource = [0, 3, 1, 2, 0, 0].map((challenge, id) => ({
    id,
    player: `所属玩家：${player}`,
    power: '战力：12865万',
    challenge,
    isRuin: challenge > 2,
    go: () => {},
  }))
  return ui
}
