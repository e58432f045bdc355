/*
 * Builds the chest, pass reward, reward and gift windows from sample rows, without a server or the
 * store. The layouts are used bare and no view draws them, so each function sets tabs, visibility
 * and rows itself.
 */
import { items, player } from '#samples'
import { LegionPracticeGiveViewUI, LegionPracticeRewardViewUI, LegionPracticeTreasureViewUI } from './treasure.layout'

const HEADS = ['zhouyu', 'diaochan', 'guanyu', 'zhaoyun', 'sunshangxiang', 'caocao', 'lvbu']
export const LegionPracticeTreasure = () => {
  const ui = new LegionPracticeTreasureViewUI()
  ui.topTabs.selectedIndex = 0
  ui.campTabs.dataSource = [1, 2, 3, 5, 6].map((camp, i) => ({ camp, red: i === 1, tap: () => {} }))
  ui.campTabs.selectedIndex = 0
  // Every fifth chest shows a prize, starting with the second: indexes 1, 6, 11, 16 and 21.
  ui.list.dataSource = Array.from({ length: 24 }, (_, i) => ({
    prize: i % 5 === 1 ? items[i]! : undefined,
    playerName: player,
    tap: () => {},
  }))
  return ui
}
/**
 * Math.min keeps the index within the three states, so the five rows read done, take, wait, wait,
 * wait.
 */
const passed = ['散人', '游侠', '猛士', '名将', '天下无敌'].map((name, i) => ({
  name,
  items: items.slice(i, i + 3),
  state: (['done', 'take', 'wait'] as const)[Math.min(i, 2)]!,
  take: () => {},
}))
export const LegionPracticePass = () => {
  const ui = new LegionPracticeTreasureViewUI()
  ui.topTabs.selectedIndex = 1
  // Selecting the tab does not change the page here, so both boxes are switched by hand.
  ui.treasureBox.visible = false
  ui.passBox.visible = true
  ui.passList.dataSource = passed
  return ui
}
export const LegionPracticeReward = () => {
  const ui = new LegionPracticeRewardViewUI()
  ui.tab.selectedIndex = 0
  ui.passList.dataSource = passed
  return ui
}
export const LegionPracticeGive = () => {
  const ui = new LegionPracticeGiveViewUI()
  // The index serves as player id. Counts run 0, 1, 2, 3, 0, 1, 2 of 3, so only the fourth row is
  // full.
  ui.list.dataSource = HEADS.map((head, playerId) => ({
    head,
    playerId,
    level: '999级',
    playerName: player,
    fightValue: '战力：12865万',
    times: `${playerId % 4}/3`,
    isFull: playerId === 3,
    give: () => {},
  }))
  return ui
}
