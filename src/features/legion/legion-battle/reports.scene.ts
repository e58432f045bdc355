/*
 * Builds the legion battle's report panels with fixed sample data, so that they can be looked at
 * without a running war. Each function creates one layout, fills the fields that its live view
 * would fill and returns the widget. Sample rows for fighters are registered once as the module
 * loads, before any panel is built.
 */
import { fighter } from '#realm/tables/fighter'
import { heroes, items, player, sampleRows } from '#samples'
import * as windows from './reports.layout'

sampleRows({ fighter })
/**
 * One line-up serves the defenders and all the attackers.
 */
const lineup = heroes.slice(0, 5).map(({ tid, level, stars }) => ({ lineupData: { key: tid, value: level, valueStr: String(stars) } }))
export const LegionBattleRewardView = () => {
  const ui = new windows.legionBattleRewardViewUI()
  ui.title.text = '胜利宝箱'
  // Chests 2, 6, 10 and 14 get a prize and the others none, so both kinds are seen side by side.
  ui.list.dataSource = Array.from({ length: 15 }, (_, i) => ({
    prize: i % 4 === 2 ? items[i]! : undefined,
    playerName: player,
    tap: () => {},
  }))
  ui.timeLb.text = '领取宝箱剩余时间：<font color="#4c8b72">6天23:59:59</font>'
  return ui
}
export const LegionBattleLogView = () => {
  const ui = new windows.legionBattleLogUI()
  ui.tabs.selectedIndex = 0
  // Minutes fall from 59 to 52, which puts the newest entry on top.
  ui.list.dataSource = Array.from({ length: 8 }, (_, i) => ({
    text: `我方军团成员<font color="#4483a8">${player}</font>挑战<font color="#b64747">${player}</font>据点成功，获得3颗星星和挑战战绩35点，我方军团<font color="#4483a8">虎牢关前群雄</font>当前星数为30`,
    time: `2000-12-31 20:${59 - i}:59`,
  }))
  return ui
}
export const LegionBattleRecordView = () => {
  const ui = new windows.legionBattleRecordViewUI()
  ui.powerLb.text = '战力：12865万'
  ui.defList.dataSource = lineup
  ui.list.dataSource = [0, 1, 2].map((i) => ({
    player: `挑战者：${player}`,
    power: '战力：128650000',
    time: '2000-12-31 20:59:59',
    heroes: lineup,
    // The cell shows its play button for any replay that is present, even one that does nothing.
    replay: () => {},
    result: i ? '<font color="#b64747">挑战失败</font>' : '<font color="#4c8b72">挑战成功</font>',
  }))
  return ui
}
const of = (name: string) => ({ name, server: '[S999 桃园结义]', rank: '军团排名：99' })
export const LegionBattlePreView = () => {
  const ui = new windows.legionBattlePreViewUI()
  // `mine` is no list row, so no cell draws it and it has to be filled by hand.
  windows.drawPair(ui.mine, { left: of('桃园结义军团'), right: of('虎牢关前群雄') })
  ui.list.dataSource = ['江东小霸王们', '铜雀台', '常山赵家军'].map((name) => ({ left: of(name), right: of('卧龙岗读书会') }))
  return ui
}
export const LegionBattleAchieve = () => {
  const ui = new windows.legionBattleAchieveUI()
  ui.tab.selectedIndex = 0
  // Targets run 5, 15, 25, 35, 45 against a value of 5. The states are given by hand and not
  // worked out from these numbers.
  ui.list.dataSource = (['take', 'shut', 'shut', 'shut', 'done'] as const).map((state, i) => ({
    des: `成功挑战敌方据点${i * 10 + 5}次`,
    value: 5,
    target: i * 10 + 5,
    items: items.slice(i, i + 3),
    state,
    tap: () => {},
    label: { take: '领 取', shut: '未达成', done: '已领取' }[state],
  }))
  return ui
}
