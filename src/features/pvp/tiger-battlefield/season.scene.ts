/*
 * Builds each season window with sample data, straight from its layout and without the live views.
 * No tab handler or store stands behind them, so every scene sets titles, visible pages and
 * pictures by hand and returns the finished window.
 */
import { Glory } from '#features/pvp/hub/glory'
import { fighter } from '#realm/tables/fighter'
import { heroes, items, player, sampleRows } from '#samples'
import * as screens from './season.layout'

sampleRows({ fighter })
const claim = () => {}
/**
 * Ranks 1 to 3 rise, 4 to 6 stay and the rest fall, so one list shows all three arrows.
 */
const place = (rank: number): screens.Ranked => ({
  ...{ rank, name: player, server: '一百零八服', damage: '99999.99亿' },
  state: rank < 4 ? 1 : rank < 7 ? 0 : -1,
})
export const TigerBattleRanking = () => {
  const ui = new screens.TigerBattleCommonRankViewUI()
  ui.rankView.list.dataSource = Array.from({ length: 30 }, (_, i) => place(i + 1))
  // Rank 99 shows the number box instead of a medal, along with the falling arrow.
  screens.drawRanked(ui.rankView.myItem, place(99))
  return ui
}
export const TigerBattleRankRewards = () => {
  const ui = new screens.TigerBattleCommonRankViewUI()
  // Choosing the tab only marks it here; title and pages are switched by the lines that follow.
  ui.tabBtn.selectedIndex = 1
  ui.titleLabel.text = '排行奖励'
  ui.rankView.visible = false
  ui.rewardView.visible = true
  ui.rewardView.list.dataSource = ['1', '2', '3', '4-10', '11-50', '51-100'].map((rank, i) => ({ rank, items: items.slice(i, i + 4) }))
  return ui
}
export const TigerBattleGrades = () => {
  const ui = new screens.TigerBattleRankRangeViewUI()
  ui.red1.visible = true
  const page = ui.viewBox.ac(new screens.TigerBattleRangTabViewUI())
  // Grades 7 and 6 come out closed, 5 and 4 open, and 3 to 1 done, so each look of the button
  // appears.
  page.list.dataSource = [7, 6, 5, 4, 3, 2, 1].map((grade) => ({
    ...{ grade, items: items.slice(grade, grade + 2), note: '主角经验挂机收益60%', claim },
    state: grade > 5 ? ('closed' as const) : grade > 3 ? ('open' as const) : ('done' as const),
  }))
  return ui
}
export const TigerBattleRankResult = () => {
  const ui = new screens.TigerBattleRankResultViewUI()
  ui.gloryBox.ac(new Glory({ x: 540, y: 320 }))
  ui.leftImg.skin = 'tigerBattle_json.rank_logo_5'
  ui.leftImg2.skin = 'tigerBattle_json.rank_title_5'
  ui.rightImg.skin = 'tigerBattle_json.rank_logo_6'
  ui.rightImg2.skin = 'tigerBattle_json.rank_title_6'
  ui.leftDesc.text = '主角挂机经验收益<font color="#75d9ab">+60%</font>'
  ui.rightDesc.text = '主角挂机经验收益<font color="#75d9ab">+80%</font>'
  return ui
}
export const TigerBattlePrivilege = () => {
  const ui = new screens.TigerBattlePrivilegeViewUI()
  ui.list.dataSource = items.slice(2, 6)
  ui.btnGet.label = '128元解锁'
  return ui
}
export const TigerBattleRecords = () => {
  const ui = new screens.TigerBattleRecordViewUI()
  // Only the first record is new and the first two count, so the first carries both marks.
  ui.list.dataSource = [0, 1, 2, 3, 4].map((i) => ({
    ...{ damage: '128650000000', isNew: !i, counts: i < 2 },
    fighters: heroes.slice(i, i + 5).map(({ tid, stars }) => ({ id: tid, star: stars })),
  }))
  return ui
}
