import { fighter } from '#realm/tables/fighter'
import { heroes, items, player, sampleRows } from '#samples'
import * as screens from './team.layout'
import { drawMember } from './three-player-battle.layout'

sampleRows({ fighter })
const tap = () => {}
const members = (count = 3) => Array.from({ length: 3 }, (_, i) => (i < count ? { head: heroes[i + 1]!.head, isCap: !i } : {}))
const team = { name: '桃园三结义', power: '99999.99亿' }
const lineup = heroes.slice(0, 5).map(({ tid, level, stars }) => ({ lineupData: { key: tid, value: level, valueStr: String(stars) } }))
export const ThreeBattleHall = () => {
  const ui = new screens.ThreeBattleTeamHallViewUI()
  ui.list1.dataSource = (['open', 'asked', 'full', 'open'] as const).map((state, i) => ({
    ...team,
    members: members(state === 'full' ? 3 : 2),
    level: i ? '999级' : '无限制',
    limit: i ? '99999.99亿' : '无限制',
    state,
    tap,
  }))
  return ui
}
export const ThreeBattleInvitations = () => {
  const ui = new screens.ThreeBattleTeamHallViewUI()
  ui.tabBtn.selectedIndex = 1
  ui.list1.visible = ui.createBtn.visible = false
  ui.list2.visible = true
  ui.list2.dataSource = [1, 2, 3].map((n) => ({ ...team, members: members(n), answer: tap }))
  return ui
}
export const ThreeBattleOwnTeam = () => {
  const ui = new screens.ThreeBattleTeamHallViewUI()
  ui.tabBtn.selectedIndex = 2
  ui.list1.visible = ui.createBtn.visible = false
  ui.teamBox.visible = true
  for (const [i, seat] of [ui.seat1, ui.seat2, ui.seat3].entries()) {
    seat.haveBox.visible = i < 2
    seat.noneBox.visible = seat.red.visible = i > 1
    drawMember(seat.headItem, members()[i]!)
    seat.nameLb.text = player
    seat.teamAct.text = '战力：99999.99亿'
    seat.awayLb.text = '离线23小时'
    seat.list.dataSource = lineup
    seat.outBtn.visible = i === 1
  }
  return ui
}
export const ThreeBattlePlayerView = () => {
  const ui = new screens.ThreeBattlePlayerViewUI()
  ui.red.visible = true
  ui.list1.dataSource = heroes
    .slice(0, 6)
    .map(({ head }) => ({ member: { head }, name: player, power: '99999.99亿', isAsking: true, answer: tap }))
  return ui
}
export const ThreeBattleZuDuiView = () => {
  const ui = new screens.ThreeBattleArrayViewUI()
  for (const item of [ui.item1, ui.item2, ui.item3]) {
    item.nameLb.text = player
    item.teamAct.text = '战力：99999.99亿'
    item.list.dataSource = lineup
    item.shenQiList.dataSource = [undefined, undefined, undefined]
  }
  return ui
}
export const ThreeBattleTeamSetView = () => {
  const ui = new screens.ThreeBattleTeamSetViewUI()
  ui.levelLb.text = '100级'
  ui.powerLb.text = '100.00万'
  return ui
}
export const ThreeBattleActView = () => {
  const ui = new screens.ThreeBattleActViewUI()
  ui.lb.text = '我的排名：9999     我的积分：999999'
  ui.list.dataSource = [1, 2, 3, 4, 5].map(() => ({ ...team, score: '积分：999999', members: members(), fight: tap }))
  return ui
}
export const ThreeBattleRankView = () => {
  const ui = new screens.ThreeBattleRankUI()
  const place = (rank: number) => ({ rank, name: team.name, power: '99999.99亿', score: '积分：999999', members: members() })
  ui.rankList.dataSource = Array.from({ length: 12 }, (_, i) => place(i + 1))
  screens.drawRanked(ui.myItem, place(99))
  return ui
}
const half = (gain: string) => ({ ...team, rank: '排名：9999', score: '积分：999999', gain, members: members() })
export const ThreeBattleReportView = () => {
  const ui = new screens.ThreeBattleReportViewUI()
  ui.list.dataSource = [true, false, true].map((isAttackWon, i) => ({
    sides: [half('(+24)'), half('(-12)')] as const,
    isAttack: i < 2,
    isAttackWon,
    time: '2026-12-24 23:59:59',
  }))
  return ui
}
export const ThreeBattleRewardView = () => {
  const ui = new screens.ThreeBattleRewardViewUI()
  ui.list.dataSource = ([1, 0, -1, -1, -1, -1] as const).map((stage, i) => ({
    items: items.slice(i, i + 4),
    need: (i + 1) * 5,
    count: 9,
    stage,
    claim: tap,
  }))
  return ui
}
