import { showFigure } from '#battle/scene/panel-figure'
import { drawItem } from '#cells/draw-item'
import { Glory } from '#features/pvp/hub/glory'
import { onPodium } from '#features/pvp/hub/podium'
import type { Component } from '#kit'
import { heroes, items, player } from '#samples'
import { GD } from '#state/constants'
import * as screens from './ranked-arena.layout'

const WHO = ['guanyu', 'sunshangxiang', 'zhouyu'] as const
const fight = () => {}
const showItem = (who: string, i: number) => {
  const ui = new screens.NewArenaShowItemUI()
  ui.blockBox.skin = `rank_json.rank_step${i + 1}`
  showFigure(ui.bonesBox, who, { dir: i === 1 ? GD.ES : GD.SW, size: i ? 2 : 2.3 })
  ui.rankImg.skin = `newarena_json.newarena_rank${i + 1}`
  ui.nameLab.text = player
  ui.capLab.text = '无双积分:99999'
  ui.campList.dataSource = heroes.slice(i * 3, i * 3 + 3).map(({ head, camp }) => ({ icon: `item/big/${head}.png`, quality: 6 - i, camp }))
  return ui
}
const weekBox = (i: number) => {
  const ui = new screens.NewArenaBoxViewUI()
  ui.boxImg.skin = i ? 'newarena_json.box0' : 'newarena_json.box2'
  ui.countLab.text = String([5, 15, 30, 50, 80][i])
  ui.redImg.visible = i === 1
  ui.x = 60 + i * 125
  return ui
}
export const NewArenaMainView = () => {
  const ui = new screens.NewArenaMainViewUI()
  const page = ui.contentBox.ac(new screens.NewArenaTabView1UI())
  page.gloryBox.ac(new Glory({ x: 360, y: 130 }))
  onPodium(page.rankBox, WHO.map(showItem))
  for (let i = 0; i < 5; i++) page.boxBox.ac(weekBox(i))
  page.timeLabel.text = '赛季剩余时间：<font color="#8df0b7">6天23:59:59</font>'
  page.recordBtn.redDot.visible = ui.redImg.visible = ui.imgSign.visible = true
  return ui
}
const content = (page: Component, tab: number, title: string) => {
  const ui = new screens.NewArenaContentViewUI()
  ui.tabBtn.selectedIndex = tab
  ui.titleLabel.text = title
  ui.contentBox.ac(page)
  return ui
}
export const NewArenaChallengeView = () => {
  const page = new screens.NewArenaChallengeViewUI()
  page.list.dataSource = [0.62, 0.54, 0.5, 0.41, 0.22].map((share, i) => ({
    ...{ head: heroes[i]!.head, name: player, score: '99999', power: ['8650万', '10865万', '12865万', '18650万', '45.2亿'][i]!, share },
    ...{ isFree: i < 2, cost: '9999/1', fight },
  }))
  return content(page, 0, '挑战')
}
export const NewArenaRankView = () => {
  const page = new screens.NewArenaRankViewUI()
  const place = (rank: number) => ({ rank, name: player, power: '99999.99亿', score: '99999' })
  page.rankList.dataSource = Array.from({ length: 20 }, (_, i) => place(i + 1))
  screens.drawRanked(page.myInfo, place(3))
  return content(page, 1, '排行榜')
}
export const NewArenaReportView = () => {
  const ui = new screens.NewArenaReportViewUI()
  ui.contentList.dataSource = [128, -96, -12, 0, 30].map((change, i) => ({
    sides: [
      { name: player, head: 'liubei' },
      { name: player, head: heroes[i + 1]!.head },
    ],
    isWon: change >= 0,
    verdict: { isAttack: i % 2 === 0, isWon: change >= 0 },
    ...{ about: '2026-12-24 23:59:59', change: `无双积分：${change}`, rise: change, replay: fight },
  }))
  return ui
}
export const NewArenaRankReward = () => {
  const page = new screens.NewArenaRankRewardViewUI()
  page.rewardList.dataSource = ['1', '2', '3', '4-10', '11-100', '101-999'].map((rank, i) => ({ rank, items: items.slice(i, i + 4) }))
  page.rankImg.visible = false
  page.rankLabel.text = '999以外'
  page.rankList.dataSource = items.slice(2, 5)
  page.scoreLabel.text = '赛季剩余时间: <font color="#4c8b72">6天23:59:59</font>'
  return content(page, 3, '赛季奖励')
}
export const NewArenaBuyView = () => {
  const ui = new screens.NewArenaBuyViewUI()
  drawItem(ui.itemCell, items[13]!)
  ui.nameLab.text = '无双挑战券'
  ui.nums.text = '99'
  ui.iconImg.skin = 'item/big/jade.png'
  ui.costLab.text = '999999/9900'
  return ui
}
