import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import '#battle/battle.module'
import { BattleType } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import '#battle/formation/arraying.module'
import { fights } from '#battle/kinds'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { sampleFight } from '#realm/fights/fight'
import { campRanks } from '#realm/tables/pvp/campRanks'
import { teamsPvpRank, teamsPvpRankTier, teamsPvpSeason, teamsPvpWins } from '#realm/tables/pvp/teamsLadder'
import { confirm, hold, said, shown } from '#said'
import { heroes, sampleRows, standIn } from '#samples'
import { DB, PC, Session } from '#state'
import './teams-ladder.module'
import type { TopBattleArrayingWin, TopBattleClashWin, TopBattleResultWin } from './views'

const { TOP_BATTLE: ATTACK, TOP_BATTLE_DEF: DEFENCE } = BattleType
const JADE = 2
const DAY = 86_400
sampleRows({ campRanks, teamsPvpRank, teamsPvpRankTier, teamsPvpSeason, teamsPvpWins })
const { topBattleDB: db, battleDB, arrayingDB } = DB.ins
const module = ModuleMgr.topBattleModule
/**
 * Mid-season: the clock below stands at one day and the season ends at nine, so isSeason holds.
 */
const info = {
  seasonId: 1,
  seasonConfigId: 1,
  seasonEndTime: 9 * DAY,
  winTimes: 2,
  remainChallengeTimes: 0,
  grade: 3,
  historyGrade: 3,
  score: 90,
  buyTimes: 0,
  winTimesRewards: [] as number[],
  settleState: 0,
  targetList: [] as NonNullable<typeof db.baseData>[],
}
/**
 * Starts from `info` anew with each call, so nothing told earlier carries over.
 */
const told = (more: Partial<typeof info> = {}) => server.push('TEAMS_PVP_GET_INFO', { ...info, ...more })
let lineups: { key: number; camp: number; list: number[] }[] = []
/**
 * Reads a team as it is sent: "2_1_[4,0,5]" gives key 2, camp 1 and list [4, 0, 5]. A text of
 * another form gives no match, and the destructuring throws.
 */
const read = (text: string) => {
  const [, key, camp, list = ''] = text.match(/^(\d)_(\d)_\[(.*)\]$/)!
  return { key: Number(key), camp: Number(camp), list: list.split(',').map(Number) }
}
let refuses = false
// The order counts: a save first stores the teams and then goes on to the next line, which sends
// them back if the sender begins with "lineup". An answer of undefined is the refusal.
server.answer = (sender, args) => {
  if (refuses) return undefined
  if (sender.endsWith('SaveLineup')) lineups = (args[1] as string[]).map(read)
  if (sender.endsWith('Lineup') && sender.startsWith('lineup')) return { lineups }
  if (sender.endsWith('TargetLineup')) return { num: args[1] as number, unlockLineups: args[1] === 1 ? [] : [2, 3] }
  return sender.endsWith('GetInfo') ? info : {}
}
/**
 * Pids start at 1, hence the index pid - 1. Power falls by one from hero to hero, from 100 down.
 */
const muster = (count: number) => {
  const all = heroes.slice(0, count).map(({ tid, camp }, i) => ({ vo: { pid: i + 1, tid, linkPid: 0 }, camp, getPower: () => 100 - i }))
  standIn('roleDB', { getAllFighter: () => all, getFighterInfo: (pid: number) => all[pid - 1] })
}
const opened: string[] = []
const open = mvc.open as (name: string, param?: unknown) => void
// Notes each name but really opens only the ladder's own windows; the notice of a new grade and
// the battle view are just noted. `open` is taken beforehand, or this would call itself.
Object.assign(mvc, {
  open(name: string, param?: unknown) {
    opened.push(name)
    if (name.startsWith('TopBattle') && name !== 'TopBattleDanChanWin') open(name, param)
  },
})
DB.ins.functionIds.push(PC.TOP_BATTLE)
Object.assign(Session.getInstance(), { platform: { serverName: '一服' } })
standIn('serverTimeDB', { nowServerSecond: DAY })
muster(15)
// Setting the lengths to 0 keeps the very arrays that others write to. isBattle goes off before
// `told`, or setInfo could take the step from the last test's grade to 3 for the outcome of a
// match.
beforeEach(() => {
  said.length = server.asked.length = opened.length = 0
  db.isBattle = false
  told()
})

test('between seasons the ladder is closed; chests and challenges have dots; each challenge costs what its number says', () => {
  expect([module.checkOpen(), db.checkAllRed()]).toEqual([true, false])
  told({ winTimes: 3 })
  expect([db.topRewardRed(), db.checkRankIcon(199), db.checkRankIcon(200)]).toEqual([true, '1_5', '2_1'])
  told({ winTimes: 3, winTimesRewards: [1] })
  expect(db.topRewardRed()).toBe(false)
  // Five challenges are left, yet no dot shows: checkAllRed asks isSeason first, which fails on
  // seasonId 0.
  told({ seasonId: 0, remainChallengeTimes: 5 })
  module.enter()
  expect([opened, said, db.checkAllRed()]).toEqual([[], ['赛季结算中，新赛季即将开启'], false])

  hold({ [JADE]: 60 })
  told({ buyTimes: 1 })
  module.getAdd()
  confirm()
  expect(server.asked.at(-1)).toBe('teamspvp_TeamsPvpBuyTimes')
  // The limit is 5: with 4 bought, challengePrice still finds a price; with 5 it finds none.
  told({ buyTimes: 4 })
  expect(db.challengePrice).toEqual({ id: JADE, num: 100 })
  told({ buyTimes: 5 })
  module.getAdd()
  expect(said.at(-1)).toBe('挑战次数购买已达上限!')

  const refreshes = () => server.asked.filter((sender) => sender.endsWith('RefreshTargets')).length
  module.refresh()
  expect([refreshes(), said.at(-1)]).toEqual([0, '是否使用20玉币刷新一次对手?'])
  confirm()
  expect(refreshes()).toBe(1)

  // The -5 is the grade 4 less the settleState 9. The second call opens nothing more.
  told({ settleState: 9, grade: 4 })
  module.tellSettlement()
  module.tellSettlement()
  expect([db.danChange, opened, server.asked.at(-1)]).toEqual([[-5, 4], ['TopBattleDanChanWin'], 'teamspvp_TeamsPvpClearSettleState'])
})

test('one tap fills three teams without a double, again and again; the picker changes who fights when', async () => {
  db.baseData = { id: 900, difficulty: 2, name: '甲', serverName: '', sex: 1, fashion: 1, grade: 1, fightValue: 1, head: '' }
  muster(14)
  mvc.open('TopBattleClashWin')
  const { ui } = await shown<TopBattleClashWin>('TopBattleClashWin')
  ui.challengeBtn.tap()
  expect(said).toEqual(['队伍人数不符合'])
  // Fourteen heroes are dealt in turn, 1, 2 and 3 to the three teams, then 4 to the first again,
  // so the third ends with four. The second round must give the same teams and not build upon the
  // first.
  for (const _ of [1, 2]) {
    lineups = []
    pass(500)
    ui.oneBtn.tap()
    expect(lineups.map(({ list }) => list.filter(Boolean))).toEqual([
      [1, 4, 7, 10, 13],
      [2, 5, 8, 11, 14],
      [3, 6, 9, 12],
    ])
  }
  ui.tabBtn.selectedIndex = 1
  expect([ui.queBox.visible, ui.btnCheck.visible]).toEqual([true, true])
  hold({ [JADE]: 20 })
  ui.btnCheck.tap()
  ui.tabBtn.selectedIndex = 2 // the answer is for the fight before
  confirm()
  ui.tabBtn.selectedIndex = 1
  expect([ui.btnCheck.visible, said.filter((text) => text.includes('查看')).length]).toEqual([false, 1])

  // The second fight is chosen, so the two other teams are offered. Taking team 3 swaps it with
  // team 2, which gives the order 1_3_2 sent below, followed by the target's id.
  ui.team1.tap()
  expect([ui.team2.label, ui.team3.label]).toEqual(['第1队(第1场)', '第3队(第3场)'])
  ui.team3.tap()
  told({ remainChallengeTimes: 1, targetList: [db.baseData] })
  pass(500)
  ui.challengeBtn.tap()
  expect(server.asked.at(-1)).toBe(`fight_StartBattle ${ATTACK} 1_3_2|900`)
  told({ targetList: [{ ...db.baseData, id: 901 }] })
  expect(mvc.getView('TopBattleClashWin')?.isOpen ?? false, 'his line broke, and the server fought without him').toBe(false)
  muster(15)
})

test('when the season ends, the ladder closes with all its windows, and says why once', async () => {
  const windows = ['TopBattleMainView', 'TopBattleClashWin'] as const
  for (const name of windows) {
    mvc.open(name)
    await shown(name)
  }
  const openNow = () => windows.filter((name) => mvc.getView(name)?.isOpen)
  expect(openNow()).toEqual(windows)
  // The second push finds the windows closed already and must stay silent.
  for (const _ of [1, 2]) told({ seasonId: 0 })
  expect([openNow(), said]).toEqual([[], ['赛季结算中，新赛季即将开启']])
})

test('teams change their places, empty ones too, and take their artifacts along', async () => {
  const cells = (...pids: number[]) => Array.from({ length: 9 }, (_, i) => pids[i] ?? 0)
  lineups = [1, 2, 3].map((key) => ({ key, camp: 1, list: cells(...(key === 3 ? [] : [key])) }))
  arrayingDB.setParamData(DEFENCE, lineups)
  const artifacts: Record<number, number[]> = {}
  standIn('artifactDB', { lineups: artifacts, getArtifactInfoById: () => undefined })
  const saved: number[][] = []
  ModuleMgr.artifactModule = { getArtifactArrangeInfo() {}, saveArtifactArrange: (_: number, ids: number[]) => saved.push(ids) } as never
  mvc.open('TopBattleArrayingWin')
  const { ui } = await shown<TopBattleArrayingWin>('TopBattleArrayingWin')
  ui.adjustBtn.tap()
  artifacts[DEFENCE] = [1, 2, 3, 0, 0, 0, 7, 8] // the server tells of them late
  pass(500)
  ui.list.cells[2]!.btnSwitch.tap()
  ui.list.cells[0]!.btnAck.tap()
  ui.adjustBtn.tap()
  // Artifacts move by threes with their teams: [1, 2, 3] goes last, the empty middle stays, and
  // [7, 8] comes first, its lacking third filled with 0.
  expect([lineups.map(({ list }) => list[0]), saved]).toEqual([[0, 2, 1], [[7, 8, 0, 0, 0, 0, 1, 2, 3]]])

  refuses = true
  const powers = () => ui.list.cells.map(({ powerLab }) => powerLab.text)
  const kept = powers()
  pass(500)
  ui.adjustBtn.tap()
  ui.list.cells[2]!.btnSwitch.tap()
  ui.list.cells[0]!.btnAck.tap()
  expect(powers()).not.toEqual(kept)
  pass(500)
  ui.adjustBtn.tap()
  refuses = false
  expect(powers(), 'a refused order stands nowhere').toEqual(kept)
  mvc.closeView('TopBattleArrayingWin')
})

test('a match ends once, however often its fights are shown again, and tells of a new grade only then', async () => {
  const ended: unknown[] = []
  mvc.on('BATTLE_END', (entry) => void ended.push(entry))
  const { report } = sampleFight('ladder')
  const extraInfo = { challengerFinalScore: 0, challengerChangeScore: 0, damage: 0, star: [], targetName: '', targetHead: '' }
  const record = { result: 1, extraInfo, reports: [2, 1, 2].map((whoWin) => ({ ...report, whoWin })) }
  fights.of(ATTACK).begins!(record as never)
  const all = battleDB.createBattleCacheData(ATTACK, record)
  // The match's fights are still cached, so setInfo returns before it compares: the store keeps
  // grade 3, and the change waits.
  told({ grade: 5, historyGrade: 5 })
  expect(opened).toEqual([])

  module.tellResult(all[2]!)
  const result = await shown<TopBattleResultWin>('TopBattleResultWin')
  // Two of three fights are won, and 2 * 2 > 3 makes a victory. The record's change of 0 lets `||`
  // fall back on the season's table, where index 1 belongs to difficulty 2.
  expect(result.param).toMatchObject({ winNum: 2, loseNum: 1, result: 1, score: teamsPvpSeason[1]!.challengeWin[1] })
  pass(200)
  // Showing a fight again neither ends the match nor drops its three cached fights; both happen
  // once the result window is closed.
  result.ui.list.cells[1]!.replayBtn.tap()
  expect([opened.at(-1), ended, battleDB.getBattleCacheDataList(ATTACK, true).length]).toEqual(['BattleMainView', [], 3])
  module.tellResult(all[1] as BattleCacheData)
  ;(await shown<TopBattleResultWin>('TopBattleResultWin')).close()
  expect([ended.length, battleDB.getBattleCacheDataList(ATTACK, true)]).toEqual([1, []])
  // Nothing is watched any more, so the same message now yields 5 - 3 = 2 for both grades and
  // clears isBattle. That is why grade 6 then comes without a notice.
  told({ grade: 5, historyGrade: 5 })
  expect([opened.at(-1), db.danChange]).toEqual(['TopBattleDanChanWin', [2, 2]])
  told({ grade: 6 })
  expect(
    opened.filter((name) => name === 'TopBattleDanChanWin'),
    'others may change it, too',
  ).toHaveLength(1)
})
