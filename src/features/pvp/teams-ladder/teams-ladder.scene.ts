import { BattleType } from '#battle/battle-type'
import '#battle/battle.module'
import { BattleCacheData } from '#battle/entry'
import '#battle/formation/arraying.module'
import { ArtifactDB } from '#features/gear/artifacts/artifacts.store'
import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { sampleFight } from '#realm/fights/fight'
import { factors } from '#realm/tables/factors'
import { artifactNew } from '#realm/tables/gear/artifactNew'
import { roleInfo } from '#realm/tables/heroes/roleInfo'
import { campRanks } from '#realm/tables/pvp/campRanks'
import * as tables from '#realm/tables/pvp/teamsLadder'
import { heroes, ownHeroes, player, sampleRows, standIn } from '#samples'
import { DB, PC } from '#state'
import './teams-ladder.module'
import { MYSTERY } from './rules'
import type { Match, Result } from './teams-ladder.store'
import * as views from './views'

mvc.reg(...Object.values(views))
const { KIND: _kind, SEASONS: _seasons, ...rows } = tables
sampleRows({ ...rows, artifactNew, campRanks, factors, roleInfo })
const db = DB.ins.topBattleDB
const { TOP_BATTLE: ATTACK, TOP_BATTLE_DEF: DEFENCE } = BattleType
const DAY = 86_400

const target = (difficulty: number) => ({
  id: difficulty,
  difficulty,
  name: player,
  serverName: '一百零八服',
  sex: difficulty,
  fashion: 1,
  grade: 22,
  fightValue: 1e12 - 1,
  head: heroes[difficulty]!.head,
})
const info = {
  seasonId: 1,
  seasonConfigId: 12,
  seasonEndTime: 13 * DAY + 86_399,
  winTimes: 27,
  winTimesRewards: [1],
  remainChallengeTimes: 5,
  buyTimes: 0,
  remainRefreshTimes: 10,
  nextRecoveryTime: 7199,
  nextRefreshTime: 0,
  rank: 99_999,
  grade: 24,
  historyGrade: 24,
  score: 2040,
  targetList: [target(1), target(2), target(MYSTERY)],
  settleState: 0,
}
const pids = heroes.map((_, i) => i + 1)
const teams = [0, 1, 2].map((n) => {
  const [a = 0, b = 0, c = 0, d = 0, e = 0] = pids.slice(5 * n)
  return { key: n + 1, camp: 1, list: [a, b, c, 0, d, 0, 0, n < 2 ? e : 0, 0] }
})
const lineup = {
  num: 1,
  lineup: 3,
  fightValue: 128_650_000,
  unlockLineups: [],
  artifacts: [1, 2].map((artifactId, i) => ({ artifactId, level: 99, star: 5, position: i + 1 })),
  fighters: [2, 4, 5, 6, 8].map((position, i) => ({ refId: heroes[i + 4]!.tid, level: 999, star: heroes[i]!.stars, skinId: 0, position })),
}
const matches = [50, -10, 0, 6, -6].map((changeScore, i) => ({
  battleReportId: i,
  time: DAY * (9 - i),
  difficulty: i === 3 || i === 4 ? 0 : i ? 2 : MYSTERY,
  changeScore,
  head: heroes[i]!.head,
  name: player,
  battleResults: changeScore > 0 ? [1, 0, 1] : [0, 0],
}))
const ranking = Array.from({ length: 100 }, (_, i) => ({
  rank: i + 1,
  playerId: 1_000_000 + i,
  playerName: player,
  playerHead: heroes[i % 9]!.head,
  level: 99,
  score: 3400 - i,
  extend: `1-${1 + (i % 2)}`,
}))
const open =
  <N extends keyof Views & `TopBattle${string}`>(name: N, param?: Views[N], more: object = {}) =>
  () => {
    const roster = ownHeroes()
    standIn('roleDB', { getFighterInfo: (pid: number) => roster[pid - 1], getAllFighter: () => roster })
    const artifactDB = new ArtifactDB()
    artifactDB.update([{ id: 1, starLevel: 5, strengthenLevel: 99, fightValue: 9999 } as Parameters<typeof artifactDB.update>[0][number]])
    artifactDB.lineups[ATTACK] = artifactDB.lineups[DEFENCE] = [1]
    Object.assign(DB.ins, { artifactDB })
    if (!DB.ins.functionIds.includes(PC.TOP_BATTLE)) DB.ins.functionIds.push(PC.TOP_BATTLE)
    for (const type of [ATTACK, DEFENCE]) DB.ins.arrayingDB.setParamData(type, teams)
    server.answer = (sender) => {
      if (sender.endsWith('TargetLineup')) return lineup
      if (sender.endsWith('QueryNum')) return { num: 99_999 }
      if (sender.endsWith('RankList')) return { rankList: ranking }
      if (sender.endsWith('BattleRecords')) return { records: more === NONE ? [] : matches }
      return sender.startsWith('teamspvp') ? { ...info, ...more } : undefined
    }
    db.setInfo({ ...info, ...more })
    db.baseData = (more as { rival?: typeof db.baseData }).rival ?? target(2)
    ;(mvc.open as (name: string, param: unknown) => void)(name, param)
    return mvc.getView(name)!.container!
  }
const NONE = {}

export const TopBattleMainView = open('TopBattleMainView')
export const TopBattleMainOtherTier = () => {
  const ui = open('TopBattleMainView')()
  ;(mvc.getView('TopBattleMainView') as views.TopBattleMainView).ui.typeList.selectedIndex = 0
  return ui
}
export const TopBattleClashWin = open('TopBattleClashWin')
export const TopBattleClashClosed = () => {
  const ui = open('TopBattleClashWin')()
  const view = mvc.getView('TopBattleClashWin') as views.TopBattleClashWin
  view.ui.tabBtn.selectedIndex = 1
  view.ui.team1.tap()
  return ui
}
export const TopBattleClashMystery = open('TopBattleClashWin', undefined, { rival: target(MYSTERY) })
export const TopBattleArrayingWin = open('TopBattleArrayingWin')
export const TopBattleArrayingChange = () => {
  const ui = open('TopBattleArrayingWin')()
  const view = mvc.getView('TopBattleArrayingWin') as views.TopBattleArrayingWin
  view.ui.adjustBtn.tap()
  view.ui.list.cells[0]!.btnSwitch.tap()
  return ui
}
const changed = (by: number, more: number) => () => {
  open('TopBattleDanDetailWin')()
  mvc.closeView('TopBattleDanDetailWin')
  db.danChange = [by, more]
  mvc.open('TopBattleDanChanWin')
  return mvc.getView('TopBattleDanChanWin')!.container!
}
export const TopBattleDanChanWin = changed(3, 3)
export const TopBattleDanChanDown = changed(-4, 0)
export const TopBattleDanDetailWin = open('TopBattleDanDetailWin')
export const TopBattleDanHighest = open('TopBattleDanDetailWin', undefined, { grade: 31, historyGrade: 31, score: 99_999 })
export const TopBattleRankWin = open('TopBattleRankWin')
export const TopBattleRankRewards = () => {
  const ui = open('TopBattleRankWin')()
  ;(mvc.getView('TopBattleRankWin') as views.TopBattleRankWin).ui.tabBtn.selectedIndex = 1
  return ui
}
export const TopBattleRecordWin = open('TopBattleRecordWin')
export const TopBattleRecordNone = open('TopBattleRecordWin', undefined, NONE)
export const TopBattlePlayBackWin = open('TopBattlePlayBackWin', matches[0] as Match)

const { report } = sampleFight('ladder')
const fights = [0, 1, 2].map(
  (i) => new BattleCacheData(i + 1, { ...report, whoWin: i === 1 ? 1 : 2 }, ATTACK, { battleCamp: 2, result: 1 }),
)
const result = (difficulty: number, isWon: boolean): Result => ({
  score: isWon ? 50 : -10,
  result: Number(isWon),
  winNum: isWon ? 2 : 1,
  loseNum: isWon ? 1 : 2,
  list: fights.map((battleCacheData, i) => ({
    difficulty,
    battleCacheData,
    head: heroes[1]!.head,
    name: player,
    isWin: (i !== 1) === isWon,
  })),
})
export const TopBattleResultWin = open('TopBattleResultWin', result(2, true))
export const TopBattleResultLost = open('TopBattleResultWin', result(MYSTERY, false))
