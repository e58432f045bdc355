import { showFigure } from '#battle/scene/panel-figure'
import { headOf } from '#cells/head-cell'
import { Glory } from '#features/pvp/hub/glory'
import { onPodium } from '#features/pvp/hub/podium'
import { NewArenaMainViewUI } from '#features/pvp/ranked-arena/ranked-arena.layout'
import type { Component } from '#kit'
import { fighter } from '#realm/tables/fighter'
import { heroes, items, player, sampleRows } from '#samples'
import { GD } from '#state/constants'
import { BarrageDB } from './barrage'
import * as bracket from './bracket.layout'
import * as screens from './tournament.layout'

sampleRows({ fighter })
const tap = () => {}
const WHO = ['caocao', 'zhaoyun', 'lvbu'] as const
const showItem = (who: string, i: number) => {
  const ui = new screens.HegemonyShowItemUI()
  ui.blockBox.skin = `rank_json.rank_step${i + 1}`
  showFigure(ui.bonesBox, who, { dir: i === 1 ? GD.ES : GD.SW, size: i ? 2 : 2.3 })
  ui.rankImg.skin = `newarena_json.newarena_rank${i + 1}`
  ui.nameLab.text = player
  return ui
}
export const HegemonyMainView = () => {
  const ui = new NewArenaMainViewUI()
  const page = ui.mc.ac(new screens.HegemonyMainViewUI())
  page.gloryBox.ac(new Glory({ x: 360, y: 130 }))
  onPodium(page.rankBox, WHO.map(showItem))
  page.timeLabel.text = '竞猜阶段：<font color="#8df0b7">23:59:59</font>'
  page.tipsLabel.text = '本周本服无双演武128强玩家自动参加'
  return ui
}

const content = (tab: number, page: Component) => {
  const ui = new screens.HegemonyContentViewUI()
  ui.tabBtn.selectedIndex = tab
  ui.contentBox.ac(page)
  ui.topLab.text = '选拔赛第7回合'
  ui.timeLab.text = '竞猜阶段:23时59分59秒'
  ui.chatBtn.visible = ui.switchBtn.visible = false
  ui.opBtn.visible = tab < 2
  ui.topLab2.text = tab === 2 ? 'A组' : ''
  return ui
}
const HEADS = ['guanyu', 'zhangfei', 'caocao', 'zhouyu', 'lvbu', 'diaochan', 'sunquan', 'zhuge']
type Head = InstanceType<typeof bracket.HegemonyBattleHeadUI>
/** Fills a tree as far as it has come. */
const fill = (ui: object, rounds: Record<string, [string, boolean?]>) => {
  const parts = ui as Record<string, Head>
  for (const [who, head] of Object.entries(parts)) {
    if (!/^head\d/.test(who)) continue
    const [hero, isLost] = rounds[who.slice(4)] ?? []
    head.headItem.visible = !!hero
    head.noneImg.visible = !hero
    head.nameLab.text = hero ? player : ''
    if (!hero) continue
    headOf(head.headItem).setDateByHead(hero, 0)
    head.lockImg.visible = !!isLost
    head.headBox.gray = !!isLost
    const line = parts[who.replace('head', 'line')]
    if (line) line.visible = isLost === false
  }
}
const [A, B, C, D, E, F, G, H] = HEADS as [string, string, string, string, string, string, string, string]
const eight: Record<string, [string, boolean?]> = {
  ...{ '00': [A, false], '01': [B, true], 10: [C, true], 11: [D, false], 20: [E, false], 21: [F, true], 30: [G, true], 31: [H, false] },
  ...{ 40: [A, false], 41: [D, true], 50: [E], 51: [H], 60: [A] },
}
export const HegemonyTop32View = () => {
  const page = new bracket.HegemonyTop32ViewUI()
  const tab = page.contentBox.ac(new bracket.HegemonyTop32BattleTabUI())
  page.labBox2.selected = true
  const group = tab.showPanel.addChild(new bracket.HegemonyTop32BattleItemUI())
  fill(group, eight)
  group.look5.visible = group.look6.visible = false
  return content(2, page)
}
/** As seen after some seconds. */
export const HegemonyBarrage = () => {
  const ui = HegemonyTop32View()
  ui.chatBtn.visible = ui.switchBtn.visible = true
  ui.helpBtn.visible = false
  const captions = new BarrageDB(ui.barrageBox)
  captions.addBarrageToPool('桃园结义大将军必定夺魁，诸位拭目以待')
  ui.once('removed', () => captions.destroy())
  return ui
}
export const HegemonyTop4View = () => {
  const page = new bracket.HegemonyTop32ViewUI()
  page.labBox1.selected = true
  const tab = page.contentBox.ac(new bracket.HegemonyTop4BattleTabUI())
  tab.gloryBox.ac(new Glory({ x: 360, y: 120 }, 0.9))
  fill(tab, { '00': [A, false], '01': [E, true], 10: [C, true], 11: [H, false], 20: [A, true], 21: [H, false], 30: [H] })
  const ui = content(2, page)
  ui.topLab2.text = ''
  return ui
}
const lineup = (from: number) =>
  Array.from({ length: 9 }, (_, i) => (i % 2 ? { tid: 0 } : { ...heroes[from + i]!, tid: heroes[from + i]!.tid }))
const drawCards = ({ myCard, armyCard }: InstanceType<typeof screens.HegemonyMyBattleViewUI>) => {
  for (const [i, card] of [myCard, armyCard].entries()) {
    card.headImg.skin = `item/head/${['liubei', 'lvbu'][i]}.png`
    card.nameLab.text = player
    card.levelLab.text = '999级'
    card.campLab.text = '八卦阵法'
    card.capLine.value = 128650000
    card.arrayList.dataSource = lineup(i * 5)
  }
}
export const HegemonyMyBattleView = () => {
  const page = new screens.HegemonyMyBattleViewUI()
  drawCards(page)
  return content(0, page)
}
export const HegemonyMyQuizView = () => {
  const page = new screens.HegemonyMyQuizViewUI()
  drawCards(page as never)
  page.myName.text = page.armyName.text = player
  page.proImg.width = screens.ODDS * 1.3
  page.proImg2.x = page.proImg.x + page.proImg.width
  page.proImg2.width = screens.ODDS * 0.7
  page.costImg.skin = 'hegemony_json.hegemony_img32'
  const ui = content(1, page)
  ui.opBtn.label = '我的下注'
  return ui
}
export const HegemonyNoneView = () => {
  const page = new screens.HegemonyNoneViewUI()
  page.timeLab.text = '开启倒计时:6天23时59分59秒'
  return content(1, page)
}
export const HegemonyRankView = () => {
  const page = new screens.HegemonyMyRankViewUI()
  page.rankList.dataSource = Array.from({ length: 12 }, (_, i) => ({
    ...{ rank: i + 1, head: HEADS[i % 8]!, name: player, power: '99999.99亿', score: '99999', likes: 999, isLiked: i === 1 },
    like: i === 4 ? undefined : tap,
  }))
  page.imgRank.visible = false
  headOf(page.headImg).setDateByHead('liubei', 0)
  page.nameLb.text = player
  page.pointLab.text = '分数:99999'
  page.powerTxt.text = '战斗力:128650000'
  return content(3, page)
}
export const HegemonyRewardView = () => {
  const ui = new screens.HegemonyRewardViewUI()
  ui.list.dataSource = ['1', '2', '3', '4-10', '11-32', '33-64', '65-128'].map((rank, i) => ({ rank, items: items.slice(i, i + 4) }))
  return ui
}
const duels = ['4强赛', '32强赛', '选拔赛第7回合', '选拔赛第6回合', '选拔赛第5回合'].map((stage, i) => ({
  ...{
    about: stage,
    sides: [
      { name: player, head: HEADS[i]! },
      { name: player, head: HEADS[i + 1]! },
    ] as const,
    isWon: i % 2 === 0,
    change: `获得积分:${i % 2 ? '-99999' : '+99999'}`,
    rise: i % 2 ? -1 : 1,
    replay: tap,
  },
}))
export const HegemonyBattleRecordView = () => {
  const ui = new screens.HegemonyBattleRecordViewUI()
  ui.recordList.dataSource = duels
  return ui
}
export const HegemonyMyRecordView = () => {
  const ui = new screens.HegemonyMyQuizRecordViewUI()
  ui.recordList.dataSource = duels
  return ui
}
export const HegemonyMyQuizResult = () => {
  const ui = new screens.HegemonyMyQuizResultViewUI()
  ui.effMc.ac(new Glory({ x: 0, y: 0 }))
  ui.numLab.text = 'x99999'
  return ui
}
export const HegemonyBattleResultView = () => {
  const ui = new screens.HegemonyResultViewUI()
  ui.gloryBox.ac(new Glory({ x: 360, y: 310 }, 1.2))
  for (const [i, head] of [ui.headImg1, ui.headImg2, ui.headImg3].entries()) headOf(head).setDateByHead(HEADS[i], 0)
  for (const label of [ui.lab1, ui.lab2, ui.lab3]) label.text = player
  ui.timeLab.text = '下届争霸：2026-12-31 20:30'
  return ui
}
export const HegemonyBarrageTipsView = () => {
  const ui = new screens.HegemonyBarrageTipsViewUI()
  ui.iconImg.skin = 'item/big/jade.png'
  ui.countLab.text = '99'
  return ui
}
