import { showFigure } from '#battle/scene/panel-figure'
import { headOf } from '#cells/head-cell'
import { fighter } from '#realm/tables/fighter'
import { itemNew } from '#realm/tables/itemNew'
import { heroes, player, sampleRows } from '#samples'
import * as windows from './windows.layout'

sampleRows({ itemNew, fighter })
const tap = () => {}
const GOODS = [
  { id: 1, num: 99_999 },
  { id: 1011, num: 120 },
  { id: 1013, num: 60 },
]
const VEINS = ['浅层矿脉', '碎晶矿脉', '回声矿脉', '滴水矿脉', '幽光矿脉']
const green = (text: string) => `<font color='#6dc9a4'>${text}</font>`
const lineup = (from: number, count = 5) => heroes.slice(from, from + count).map(({ tid, stars }) => ({ id: tid, star: stars, level: 999 }))

export const MineMe = () => {
  const ui = new windows.MineMeWinUI()
  ui.list.dataSource = VEINS.map((name, i) => ({
    gem: i + 1,
    name,
    line: '(矿线一)',
    items: GOODS,
    time: 86_399,
    full: 0,
    look: tap,
    leave: tap,
  }))
  return ui
}
export const MineMeNone = () => {
  const ui = new windows.MineMeWinUI()
  ui.nullBox.visible = ui.getBtn.gray = true
  ui.nullBox.txtTips.text = '暂无占领的矿山'
  return ui
}
const detail = (gem: number) => {
  const ui = new windows.MineDetailWinUI()
  ui.caveImg.skin = `mine/bg/look${gem}.png`
  ui.iconImg.skin = `mine/vein/${gem}.png`
  ui.lvLb.text = '幽光矿脉(矿线一)'
  headOf(ui.headItem).setDateByHead('ganning', 1)
  ui.nameTxt.text = player
  ui.teamTxt.text = '桃园结义军团'
  ui.guardTxt.text = `保护时间：${green('00:29:59')}`
  ui.addTxt.text = `限时加成：${green('+30%(01:59:59)')}`
  ui.timeLb.text = `满产耗时：${green('23:59:59')}`
  ui.list.dataSource = GOODS
  ui.teamList.dataSource = [1, 2].map((team) => ({ team, heroes: lineup(team * 5 - 5) }))
  return ui
}
export const MineDetail = () => detail(5)
export const MineMeDetail = () => {
  const ui = detail(7)
  ui.fightBtn.visible = false
  ui.abanBtn.visible = ui.getBtn.visible = true
  return ui
}
export const MineRobDetail = () => {
  const ui = new windows.MineRobDetailWinUI()
  showFigure(ui.figureBox, 'zhoucang', { size: 1.5 })
  ui.nameLb.text = '摸金校尉头领'
  ui.powerLb.text = '战斗力：99999.99亿'
  ui.roleList.dataSource = lineup(3)
  ui.attrList.dataSource = ['生命加成', '伤害减免'].map((name) => ({ name, value: '+99.99%' }))
  ui.rewardList.dataSource = GOODS
  ui.timeLb.text = "挖掘加成：<font color='#3a7960'>+30%(01:59:59)</font>"
  return ui
}
export const MineLog = () => {
  const ui = new windows.MineLogWinUI()
  ui.list.dataSource = VEINS.map((name, i) => ({
    gem: i + 3,
    name,
    line: '(矿线一)',
    type: (i % 2) as 0 | 1,
    robber: player,
    legion: i % 2 ? '' : '桃园结义军团',
    time: '12-24 23:59',
    replay: tap,
    revenge: i % 2 ? undefined : tap,
  }))
  return ui
}
export const MineTip = () => {
  const ui = new windows.MineTipWinUI()
  ui.titleLab1.text = '宝矿积分'
  ui.descLab.text = '采集矿脉、夺取宝矿、击退山贼皆可得积分，个人与军团每周按积分排名，奖励丰厚。'
  return ui
}
