import { drawRate } from '#cells/goals'
import { headOf } from '#cells/head-cell'
import { flames } from '#cells/shine'
import { CAMP_FIRE } from '#features/legion/home/home.pictures'
import { items, player } from '#samples'
import * as screens from './bandits.layout'

const BOSSES = ['zhangjiao', 'luocha', 'dongzhuo', 'yecha', 'lvbu', 'zuoci']
export const LegionJiaoFeiMainView = () => {
  const ui = new screens.LegionJiaoFeiMainViewUI()
  flames(ui.fireBox, CAMP_FIRE, [40, -40, 1.3], [680, -40, 1.3])
  ui.nameLb.text = '第103层  董卓'
  drawRate(ui, 6280, 10_000)
  ui.rateLb.text = '62.8%'
  ui.awardList.dataSource = items.slice(3, 7)
  ui.countLb.text = '今日挑战：10/10'
  ui.buffLb.text = '全族伤害加成：+12.5%'
  ui.list.dataSource = BOSSES.map((boss, i) => ({
    id: i + 101,
    icon: `item/head/${boss}.png`,
    state: i < 2 ? 'beaten' : i > 2 ? 'locked' : 'now',
    tap: () => {},
  }))
  return ui
}
export const LegionJiaoFeiBuff = () => {
  const ui = new screens.LegionJiaoFeiBuffUI()
  ui.costImg.skin = 'item/big/jade.png'
  ui.costLb.text = '999999/500'
  return ui
}
export const LegionJiaoFeiBuy = () => {
  const ui = new screens.LegionJiaoFeiBuyUI()
  ui.tips.text = '是否消耗500玉币购买一次挑战次数?'
  return ui
}
export const LegionJiaoFeiSweep = () => {
  const ui = new screens.LegionJiaoFeiSweepUI()
  ui.tips.text = '确定按照上次的128650000伤害进行扫荡一次？'
  return ui
}
export const LegionJiaoFeiRankView = () => {
  const ui = new screens.LegionJiaoFeiRankViewUI()
  ui.list.dataSource = Array.from({ length: 8 }, (_, i) => ({
    rank: i + 1,
    playerName: player,
    damage: '12865万',
    worshipTimes: 99,
    worship: i === 3 ? undefined : () => {},
  }))
  for (const [i, head] of [ui.headimg1, ui.headimg2, ui.headimg3].entries())
    headOf(head).setDateByHead(['liubei', 'zhouyu', 'diaochan'][i], 0)
  for (const label of [ui.headLab1, ui.headLab2, ui.headLab3]) label.text = player
  ui.imgRank.visible = false
  ui.rankLb.text = '未上榜'
  ui.nameLab.text = player
  ui.damageLab.text = '累计伤害12865万'
  return ui
}
