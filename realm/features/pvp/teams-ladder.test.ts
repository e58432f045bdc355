/*
 * Plays the ladder through its network messages, with made-up players and a clock that is moved by
 * hand. Each test starts with join, which gives a player fifteen heroes and short calls for the
 * messages, and then compares replies, stored state and jade with the rules. Players and the
 * clock's shift are shared by the tests and are put back after each one, so every test joins under
 * ids of its own. A message that isn't allowed answers with a number instead of an object.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { nameOf, type Reply } from '#net/messages'
import { REPLY } from '#net/socket'
import { R } from '#net/wire'
import { clock } from '../../server/clock'
import { lines } from '../../server/play'
import { goTo } from '../../server/test-player'
import { world } from '../../server/world'
import { fighter } from '../../tables/fighter'
import { teamsPvpRank, teamsPvpSeason } from '../../tables/pvp/teamsLadder'
import { JADE } from '../../tables/things'
import lineups from '../main/lineups'
import { fighterWith, REFUSED } from '../pve/trials.fixture'
import mail from '../social/mail'
import ladder from './teams-ladder'

type Info = Reply<'TEAMS_PVP_GET_INFO'>
type Match = Reply<'TEAMS_PVP_GET_BATTLE_RECORDS'>['records'][number]
const { TOP_BATTLE: ATTACK, TOP_BATTLE_DEF: DEFENCE } = BattleType
/**
 * Milliseconds, because it is added to clock.shift; the ladder's own HOUR counts seconds.
 */
const HOUR = 3_600_000
const tids = Object.values(fighter).flatMap(({ id, camp }) => (camp < 7 ? id : []))
const CELLS = [1, 2, 3, 5, 8]

const join = (id: number, level: number) => {
  const one = fighterWith(id, level, ladder, lineups, mail)
  // Hero i gets pid id * 100 + i and a kind of his own, so that a kind found in a battle report
  // tells which team he fought in.
  one.player.own.heroes = tids.slice(0, 15).map((tid, i) => ({ pid: id * 100 + i, tid, level, stars: 9, fightValue: 1000 * level }))
  // Team 1 takes heroes 0 to 4, team 2 takes 5 to 9 and team 3 takes 10 to 14, each on the cells
  // of CELLS; the other four places hold 0.
  const team = (key: number) =>
    `${key}_1_[${Array.from({ length: 9 }, (_, i) => (CELLS.includes(i + 1) ? id * 100 + 5 * (key - 1) + CELLS.indexOf(i + 1) : 0))}]`
  const muster = (...keys: number[]) => one.ask('LINEUP_SAVE', ATTACK, keys.map(team), [], '', 0)
  const info = () => one.ask('TEAMS_PVP_GET_INFO') as Info
  const records = () => (one.ask('TEAMS_PVP_GET_BATTLE_RECORDS') as { records: Match[] }).records
  // The default target is asked for anew at every call, since each fight replaces the list.
  const challenge = (order = '1_2_3', target = info().targetList[0]!.id) => one.ask('NEW_FIGHT_RECORD', ATTACK, `${order}|${target}`)
  return { ...one, muster, info, records, challenge }
}
type Record = { reports: { whoWin: number; fighters: { refId: number; battleCamp: number }[] }[]; result: number }

/**
 * Moves the clock to a given second; the shift is in milliseconds, hence the factor.
 */
const at = (second: number) => {
  clock.shift += 1000 * (second - clock.second()) + 500
}

beforeEach(() => goTo(3))
afterEach(() => {
  clock.shift = 0
  // The ladder's scores aren't cleared here, but standings and offers pass over ids without a
  // player.
  for (const id of Object.keys(world.players)) delete world.players[Number(id)]
})

test('three filled teams fight in the chosen order until one side has won two', () => {
  const { ask, muster, info, challenge, records } = join(1_000_301, 90)
  const { targetList, remainChallengeTimes, score } = info()
  expect([targetList.length, remainChallengeTimes, score]).toEqual([3, 5, 0])
  // Without a line-up and with only two teams the challenge is refused; the object in the middle
  // is the reply to saving the two.
  expect([challenge(), muster(1, 2), challenge()].map((told) => typeof told)).toEqual(['number', 'object', 'number'])
  muster(1, 2, 3)
  // A team named twice, a team too few, and a target who isn't on the list.
  expect([challenge('1_1_2'), challenge('1_2'), challenge('1_2_3', 5)]).toEqual([REFUSED, REFUSED, REFUSED])
  expect(info().remainChallengeTimes, 'a refusal costs nothing').toBe(5)

  const { reports, result } = challenge('3_1_2') as Record
  // The kind of the first hero on the challenger's side in the given fight. With the order 3_1_2
  // the first fight must show kinds from 10 on and the second kinds below 5.
  const first = (at: number) => reports[at]!.fighters.find(({ battleCamp }) => battleCamp === 2)!.refId
  // Two wins decide the match, so there is no third report.
  expect([result, reports.length, tids.indexOf(first(0)) >= 10, tids.indexOf(first(1)) < 5]).toEqual([1, 2, true, true])
  expect(info()).toMatchObject({ score: teamsPvpSeason[1]!.challengeWin[0], remainChallengeTimes: 4, winTimes: 1 })
  expect(records()).toMatchObject([{ difficulty: 1, battleResults: [1, 1], changeScore: 15 }])
  // New opponents are drawn after the fight, and those just offered are left out.
  expect(info().targetList.map(({ id }) => id)).not.toContain(targetList[0]!.id)

  const open = () => ask('TEAMS_PVP_RECEIVE_WIN_TIMES_REWARD', 1)
  expect(open()).toEqual(REFUSED)
  // One win was too few for the first box; these two make three.
  for (let i = 0; i < 2; i++) challenge()
  expect([open(), open()]).toEqual([{ rewardId: 1 }, REFUSED])
})

test('challenges come back one by one, or are bought; a look at hidden teams is paid once', () => {
  const { ask, give, muster, info, challenge, player } = join(1_000_302, 90)
  muster(1, 2, 3)
  for (let i = 0; i < 5; i++) challenge()
  expect([challenge(), info().remainChallengeTimes]).toEqual([REFUSED, 0])
  // One challenge needs two hours, so 2.5 hours bring one back, and the half hour left over counts
  // towards the next: 90 minutes remain.
  clock.shift += 2.5 * HOUR
  const { remainChallengeTimes, nextRecoveryTime } = info()
  expect([remainChallengeTimes, Math.round((nextRecoveryTime - clock.second()) / 60)]).toEqual([1, 90])
  // Time for 49 challenges, but the number stops at five and nothing is on its way any more.
  clock.shift += 99 * HOUR
  expect(info()).toMatchObject({ remainChallengeTimes: 5, nextRecoveryTime: 0 })
  expect(ask('TEAMS_PVP_BUY_TIMES')).toEqual(REFUSED)
  give([JADE, 90])
  // A bought challenge goes beyond the five that come back by themselves.
  expect(ask('TEAMS_PVP_BUY_TIMES')).toEqual({ remainChallengeTimes: 6, buyTimes: 1 })

  const { id } = info().targetList[0]!
  const look = (num: number) => ask('TEAMS_PVP_CHECK_TARGET_LINEUP', id, num) as Reply<'TEAMS_PVP_CHECK_TARGET_LINEUP'>
  const before = player.values[JADE]!
  // The first team is free to see, the second is paid for, and that payment covers the third as
  // well: 20 jade in all.
  expect([look(1).unlockLineups, look(2).unlockLineups, look(3).fighters.length]).toEqual([[], [2, 3], 5])
  expect(before - player.values[JADE]!).toBe(20)
  const refresh = () => ask('TEAMS_PVP_REFRESH_TARGETS')
  expect([refresh(), refresh()]).toEqual([expect.objectContaining({ remainRefreshTimes: 9 }), REFUSED])
  const { refreshLimit, refreshPrice = [] } = teamsPvpSeason[1]!
  // One free refresh is already used, so of these refreshLimit rounds all but the last are free.
  // The minute between them outlasts the pause between two refreshes.
  const paid = Array.from({ length: refreshLimit }, () => {
    const had = player.values[JADE]!
    clock.shift += HOUR / 60
    expect(refresh()).not.toEqual(REFUSED)
    return had - player.values[JADE]!
  })
  expect(paid, 'only the last wasn’t free').toEqual([...Array(refreshLimit - 1).fill(0), refreshPrice[0]!.num])
})

test('whoever is attacked reads of it from his own side; at the season’s end everybody is paid and begins lower', () => {
  const [strong, weak] = [join(1_000_303, 90), join(1_000_304, 1)]
  strong.muster(1, 2, 3)
  // Asking for the info enters the weak player into the ladder and deals him his three defending
  // teams; without them he couldn't be fought.
  weak.info()
  expect(weak.player.own.lineups).toHaveProperty(String(DEFENCE))
  strong.info()
  // Offers are drawn partly by chance, so the weak player is set as the only target by hand.
  strong.player.own.teamsLadder = { ...(strong.player.own.teamsLadder as object), targets: [{ id: weak.player.id, difficulty: 3 }] }
  const heard: (string | undefined)[] = []
  // Stands in for the attacked player's connection and keeps the names of the replies pushed to
  // him.
  lines.set(weak.player.id, { send: (frame) => void heard.push(nameOf(new R(frame).num() - REPLY)), drop() {}, kick() {} })
  strong.challenge('1_2_3', weak.player.id)
  expect(heard).toContain('TEAMS_PVP_GET_INFO')
  lines.delete(weak.player.id)
  // From his side the results are turned round, difficulty 0 marks an attack suffered, and a score
  // of 0 can't fall.
  expect(weak.records()).toMatchObject([{ difficulty: 0, battleResults: [0, 0], changeScore: 0, name: strong.player.name }])
  const { grade, score } = strong.info()
  expect([grade, score]).toEqual([2, 40])

  world.ours.teamsLadder = { [strong.player.id]: 1000, [weak.player.id]: 0 }
  // Twelve wins with only box 1 opened leave earned boxes that must come by mail.
  Object.assign(strong.player.own.teamsLadder as object, { wins: 12, boxes: [1] })
  at(strong.info().seasonEndTime)
  // The grade of the final 1000 points and that of the 500 with which the new season begins.
  const [before, now] = [1000, 500].map((score) => Object.values(teamsPvpRank).findLast(({ need }) => need <= score)!.rankLv)
  expect(strong.info()).toMatchObject({ seasonId: 0, settleState: before, grade: now, historyGrade: now, winTimes: 0, targetList: [] })
  // Nobody can challenge in the pause between seasons, and both mails have come, in whichever
  // order.
  expect([strong.challenge('1_2_3', weak.player.id), JSON.stringify(strong.ask('MAIL_LIST'))]).toEqual([
    REFUSED,
    expect.stringMatching(/三军争锋胜场宝箱.*三军争锋赛季奖励|三军争锋赛季奖励.*三军争锋胜场宝箱/),
  ])
  strong.ask('TEAMS_PVP_CLEAR_SETTLE_STATE')
  // In the pause the config is already that of the next season, and the end time is the moment
  // when it opens.
  const { seasonConfigId, seasonEndTime } = strong.info()
  at(seasonEndTime)
  expect(strong.info()).toMatchObject({ seasonId: 1, seasonConfigId, settleState: 0 })
})
