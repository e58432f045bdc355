/*
 * Checks the ranking races with the clock moved to their days: that each kind can be looked at,
 * that a score reached during a race outlasts it and brings one letter, and that recharges and
 * bought packs are counted. Shifts are in milliseconds and are undone after each test.
 */
import { afterEach, expect, test } from 'vitest'
import { RankName } from '#features/events/ranking-race/races'
import { clock } from '../../server/clock'
import { pay } from '../../server/credit'
import { playerWith } from '../../server/test-player'
import { errors } from '../../tables/error'
import { races as held, racePacks } from '../../tables/events/races'
import mail from '../social/mail'
import races from './ranking-race'

const DAY = 86_400_000
const LEVELS = 4
const CHARGE = 101
afterEach(() => {
  clock.shift = 0
})
test('each kind of race has its days in a round, on which it can be looked at', () => {
  const { ask } = playerWith(1_000_063, races)
  expect(new Set(held.map(({ kind }) => kind))).toEqual(new Set(Object.keys(RankName).map(Number)))
  for (const { kind, first } of held.filter(({ kind }) => kind !== CHARGE)) {
    // An unshifted clock stands at day 15 of a round of 28. A race that begins on day 18 needs 3
    // days, one on day 3 needs 16, since the round wraps.
    clock.shift = ((first - 15 + 28) % 28) * DAY
    expect(ask('SPRINT_RANK_GET_RANK_LIST', kind), `race ${kind}`).toMatchObject({ type: kind, myScore: expect.any(Number) })
  }
})
type Board = { list: { playerId: number; rank: number; score: number }[]; myScore: number }

test('what a player has reached counts until the race is over; his place brings a letter', () => {
  const { ask, give, player } = playerWith(1_000_061, races, mail)
  const board = () => ask('SPRINT_RANK_GET_RANK_LIST', LEVELS) as Board
  expect(board()).toBe(errors.over.code) // it begins on the fourth day
  clock.shift = 3 * DAY
  give([201, 1], [202, 1])
  // Three heroes at level 200 make the 600 expected below; fewer than five simply add up to less.
  for (const hero of player.own.heroes as { level: number }[]) hero.level = 200
  give([1, 1])
  expect([board().myScore, board().list[0]]).toMatchObject([600, { playerId: player.id, rank: 1 }])
  clock.shift = 6 * DAY
  // The levels fall after the race is over, yet the letter still has to name the first place.
  for (const hero of player.own.heroes as { level: number }[]) hero.level = 1
  give([1, 1])
  // Searches his whole saved state for the letter's text. Without a match the count is undefined,
  // not 0.
  const letters = () => JSON.stringify(player.own).match(/武将冲榜中位列第1名/g)?.length
  expect([board(), letters()]).toEqual([errors.over.code, 1])
  give([1, 1])
  expect(letters()).toBe(1)
})

test('each recharge tells a new place once; packs are counted from nothing on', () => {
  const { ask, player } = playerWith(1_000_062, races)
  const counts = () => (ask('SPRINT_RANK_GET_GIFT_INFO') as { list: { value: number }[] }).list.map(({ value }) => value)
  expect(counts()).toEqual([0, 0, 0, 0])
  pay(player, racePacks[2]!.chargeId)
  expect(counts()).toEqual([0, 1, 0, 0])
  clock.shift = 7 * DAY
  pay(player, 7)
  const told = () => ask('CHARGE_RANK_INFO') as { beforeRank: number; currentRank: number; myRank: { rank: number } }
  // In this answer the field called rank holds the sum recharged, 648, while the place is
  // currentRank.
  expect(told()).toMatchObject({ beforeRank: 0, currentRank: 7, myRank: { rank: 648 } })
  // The first request stored place 7, so the second finds it as the place before.
  expect(told()).toMatchObject({ beforeRank: 7, currentRank: 7 })
  // This race has a request of its own and is refused here.
  expect(ask('SPRINT_RANK_GET_RANK_LIST', CHARGE)).toBe(errors.unknown.code)
})
