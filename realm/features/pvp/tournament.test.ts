/*
 * Runs tournaments with phases of a minute by pushing the clock and then asking, since a request
 * carries the course as far as the time has come. Three phases make a round. Covered are a whole
 * contest with selection and knockout, the bets on one round, and the daily likes. Players and
 * server state are shared, so they are wiped after each test.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { LAST_FOUR, PHASE, QUIZ_COIN } from '#features/pvp/tournament/rules'
import { clock } from '../../server/clock'
import { turn } from '../../server/play'
import { world } from '../../server/world'
import battle from '../main/battle'
import { fighterWith, REFUSED } from '../pve/trials.fixture'
import { commands } from '../social/chat'
import mail from '../social/mail'
import arena from './ranked-arena'
import tournament from './tournament'

interface Side {
  playerId: number
  playerName: string
  heroes: object[]
}
interface Match {
  matchId: number
  winnerId: number
  matchStage: number
  competitors: Side[]
  totals: number[]
}
const MINUTE = 60_000
const SELECTION = 7
const KNOCKOUTS = 5
// A Wednesday, so that no other one begins.
beforeEach(() => {
  // Noon on Wednesday is later than the Tuesday on which this week's own contest is planned, so
  // that one doesn't replace a contest begun here.
  clock.shift = 1000 * (clock.startOf(clock.monday() + 2) + 43_200) - Date.now()
})
afterEach(() => {
  clock.shift = 0
  for (const id of Object.keys(world.players)) delete world.players[Number(id)]
  for (const name of Object.keys(world.ours)) delete world.ours[name]
})
const join = (id: number, level: number) => {
  const one = fighterWith(id, level, arena, tournament, battle, mail)
  // Entrants are left out if `created` lies after the contest's start, so it has to follow the
  // shifted clock.
  one.player.created = clock.second()
  one.ask('DI_ARENA_PLAYER_INFO')
  return one
}
/**
 * Acts for the first player there is, so somebody has to join before.
 */
const begin = (row: number) => {
  turn(Object.values(world.players)[0]!, (me) => {
    commands.tournament!(me, row)
    return undefined
  })
}

test('the arena’s best fight seven rounds, the best 32 of them knock each other out; places bring something once', () => {
  const strong = join(1_000_401, 90)
  begin(1)
  const late = join(1_000_402, 2)
  const info = () => strong.ask('ARENA_HEGEMONY_GET_INFO') as Record<string, number>
  expect([info(), strong.ask('WAR_ARENA_STAGE_INFO')]).toMatchObject([
    { state: 1, id: 1, matchStage: 1, round: 1 },
    { matchStage: 1, timeStage: PHASE.prepare, time: clock.second() + 60 },
  ])
  expect((strong.ask('WAR_ARENA_MY_FIGHT_INFO') as Match).competitors.map(({ heroes }) => heroes.length)).toEqual([5, 5])
  expect(late.ask('WAR_ARENA_MY_FIGHT_INFO')).toBeUndefined()

  // One round of three phases. The draw for the second round gives him the place of the last
  // entrant whom nobody plays.
  clock.shift += 3 * MINUTE
  expect((late.ask('WAR_ARENA_MY_FIGHT_INFO') as Match).winnerId, 'who comes late begins with the next round').toBe(0)
  // Six more rounds: 3 + 18 = 21 minutes, where the knockout starts. Another 15 make 36, the end
  // of the twelfth and last round.
  clock.shift += 3 * (SELECTION - 1) * MINUTE
  expect(info()).toMatchObject({ matchStage: 2, round: 0, myRank: 1 })

  clock.shift += 3 * KNOCKOUTS * MINUTE
  expect(info()).toMatchObject({ state: 0, id: 2, myRank: 1, historyRank: 1 })
  const { dataList } = strong.ask('WAR_ARENA_GROUP_INFO', [1, 2, 3, 4, LAST_FOUR, 9]) as {
    dataList: { competitors: Side[]; matchInfoList: { matchId: number; leftId: number; winnerId: number }[] }[]
  }
  // A group of eight has 4 + 2 + 1 matches and an eighth entry whose `leftId` is its winner; the
  // last four have 2 + 1 and one such entry. Group 9 doesn't exist and is left out.
  expect(dataList.map(({ competitors, matchInfoList }) => [competitors.length, matchInfoList.length])).toEqual([
    ...Array(4).fill([8, 8]),
    [4, 4],
  ])
  expect([dataList[0]!.matchInfoList[7]!.leftId, dataList[4]!.matchInfoList[3]!.leftId]).toEqual([strong.player.id, strong.player.id])
  const { list } = strong.ask('WAR_ARENA_RECORD_INFO') as { list: Match[] }
  expect([list.length, list.every(({ winnerId }) => winnerId === strong.player.id)]).toEqual([SELECTION + KNOCKOUTS, true])
  const final = dataList[4]!.matchInfoList[2]!
  expect(late.ask('REPLAY_BATTLE_REPORTS', 17, final.matchId)).toMatchObject({ type: 17, reportId: final.matchId, reports: [{}] })

  const letters = () =>
    (strong.ask('MAIL_LIST') as { mails: { title: string }[] }).mails.filter(({ title }) => title.startsWith('巅峰争霸'))
  expect([letters().length, letters().length]).toEqual([1, 1])
  // 100 minutes back is before the start, where the round is held at 0 instead of going negative.
  clock.shift -= 100 * MINUTE
  expect(info(), 'a clock that is turned back stops nobody').toMatchObject({ state: 1, matchStage: 1 })
})

test('bets are taken while there is time, up to a limit; the winners share them', () => {
  const one = join(1_000_403, 20)
  begin(2)
  one.give([QUIZ_COIN, 200])
  const match = () => one.ask('WAR_ARENA_MATCH_INFO') as Match
  const [left, right] = match().competitors.map(({ playerId }) => playerId)
  const bet = (on = 0, num = 10) => one.ask('WAR_ARENA_BET', on, num)
  expect(bet(left)).toEqual(REFUSED)
  clock.shift += MINUTE
  expect([bet(-1), bet(left, -10), bet(left, 111), bet(left, 1.5)]).toEqual([REFUSED, REFUSED, REFUSED, REFUSED])
  const { totals } = match()
  expect(bet(left)).toMatchObject({ totals: [totals[0]! + 10, totals[1]], betList: [{ key: left, value: 10 }] })
  // 10 and 100 reach the limit of 110 over both sides. The next 10 fail because of it, not for
  // want of coins: 90 are left.
  expect([typeof bet(right, 100), bet(right)]).toEqual(['object', REFUSED])
  const coins = () => one.player.bag[QUIZ_COIN]!
  expect(coins()).toBe(90)
  const away = join(1_000_405, 20)
  away.give([QUIZ_COIN, 20])
  // A stake on each side makes him a winner either way. Somebody else's request plays the round,
  // so his coins come by letter.
  for (const side of [left, right]) away.ask('WAR_ARENA_BET', side, 10)

  clock.shift += MINUTE
  const { winnerId } = match()
  expect(bet(left)).toEqual(REFUSED)
  // 130 is what players staked, 110 and 20. With a crowd of 3000 to 2000 the pool is 5130: left
  // pays 10 * 5130 / 3020, floored to 16, right 100 * 5130 / 2110, floored to 243.
  const all = totals[0]! + totals[1]! + 130
  const won = winnerId === left ? Math.floor((10 * all) / (totals[0]! + 20)) : Math.floor((100 * all) / (totals[1]! + 110))
  expect([coins(), one.ask('WAR_ARENA_BET_INFO')]).toMatchObject([90 + won, { list: [{ winnerId, winNum: won - 110 }] }])
  expect((away.ask('MAIL_LIST') as { mails: { title: string }[] }).mails[0]!.title).toBe('竞猜所得;争霸擂台')
})

test('five others can be liked a day, each once', () => {
  const one = join(1_000_404, 20)
  const { rankList } = one.ask('WAR_ARENA_RANK_INFO') as { rankList: Side[] }
  const like = (i: number) => one.ask('WAR_ARENA_LIKE', rankList[i]!.playerId)
  expect([like(0), like(0), one.ask('WAR_ARENA_LIKE', one.player.id)]).toEqual([
    expect.objectContaining({ likeNum: 1, remainNum: 4 }),
    REFUSED,
    REFUSED,
  ])
  // Four more go through and the sixth lord is refused, so the two refusals above used up none of
  // the five.
  expect([1, 2, 3, 4, 5].map((i) => typeof like(i))).toEqual(['object', 'object', 'object', 'object', 'number'])
})
