/*
 * Plays the ninth tower by sending messages for test players and comparing the answers. A refusal
 * comes back as a bare number, so the codes below can stand beside real answers. The first
 * scenario climbs a chapter and collects its prizes; the second starts from a state written by
 * hand, so that only sweeping and buying are at stake.
 */
import { expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { clock } from '../../server/clock'
import { playerWith } from '../../server/test-player'
import battle from '../main/battle'
import lineups from '../main/lineups'
import ninthTower from './ninth-tower'

const EARLY = 10_057
const TAKEN = 10_056
const UNKNOWN = 10_055
const LINEUP = 10_066
const SPENT = 10_091
const SOLD_OUT = 10_058
const NO_MONEY = 10_052
const NINTH = BattleType.NINTH_TOWER
type Info = { longevityTierInfo: { type: number; keyLists: { key: number; list: number[] }[]; drawDifficultyCheckBox: number }[] }

test('stages are won in their turn and keep their stars; boxes and the chapter pay once', () => {
  const { ask, player } = playerWith(5_100_001, battle, lineups, ninthTower)
  player.own.heroes = [401, 203, 101, 202, 301].map((tid, i) => ({ pid: i + 1, tid, level: 250, stars: 12, fightValue: 0 }))
  const fight = (param: string) => {
    const record = ask('NEW_FIGHT_RECORD', NINTH, param) as
      | number
      | { rewards: unknown[]; extraInfo: { star: number[] }; reports: unknown[] }
    // A played fight shrinks to its first star, its count of rewards and its count of reports; a
    // refusal passes through as its number.
    return typeof record === 'number' ? record : [record.extraInfo.star[0], record.rewards.length, record.reports.length]
  }
  const stars = () => (ask('LONGEVITY_INFO') as Info).longevityTierInfo[0]!.keyLists.flatMap(({ list }) => list).filter(Boolean).length
  // Stage 1_2 waits for a win in 1_1 and 2_1 for its chapter to open, while '1' lacks a stage,
  // which is read as 0 and found in no table.
  expect([fight('1_2'), fight('2_1'), fight('9_1'), fight('1')]).toEqual([EARLY, EARLY, UNKNOWN, UNKNOWN])
  expect([fight('1_1'), fight('1_1')]).toEqual([
    [1, 3, 1],
    [1, 0, 1],
  ])
  for (const stage of [2, 3, 4, 5, 6, 7, 8, 9]) fight(`1_${stage}`)
  expect([fight('1_10'), ask('LONGEVITY_DRAW_DIFFICULTY_BOX', 3), fight('2_1')]).toEqual([[1, 3, 1], EARLY, EARLY])
  const before = stars()
  fight('1_10')
  // A repeat may earn fewer stars, but the better of each is kept, so the sum cannot fall.
  expect([before >= 10, stars() >= before]).toEqual([true, true])

  const box = (id: number) => ask('LONGEVITY_DRAW_BOX', 1, id)
  expect([box(1), box(1), box(4)]).toEqual([{ difficulty: 1, targetId: 1 }, TAKEN, UNKNOWN])
  const choose = (...choice: number[]) => ask('LONGEVITY_DIFFICULTY_CHECK_BOX', 1, choice)
  // One choice for nine places fails on length; the 4 at the end fails because the ninth place has
  // no fourth option.
  expect([choose(1), choose(1, 1, 1, 1, 1, 1, 1, 1, 4)]).toEqual([UNKNOWN, UNKNOWN])
  choose(1, 1, 1, 1, 1, 1, 1, 1, 3)
  const jade = player.values[2]!
  expect([ask('LONGEVITY_DRAW_DIFFICULTY_BOX', 1), player.values[2]! - jade]).toEqual([{ difficulty: 1 }, 60])
  expect([ask('LONGEVITY_DRAW_DIFFICULTY_BOX', 1), choose(1, 1, 1, 1, 1, 1, 1, 1, 1)]).toEqual([TAKEN, TAKEN])

  player.own.stage = { next: 30_401 } // the story opens the next chapter, which asks for two teams
  // The refusal has moved on from too early to too few teams, so the chapter itself is open.
  expect(fight('2_1')).toBe(LINEUP)
  ask('LINEUP_SAVE', NINTH, ['1_1_[1,2,0,0,0,0,0,0,0]', '2_1_[3,4,0,0,0,0,0,0,0]'], [], '', 0)
  expect(fight('2_1')).toMatchObject([expect.any(Number), expect.any(Number), 2])
})

test('a stage with all its stars is swept a few times a day, then for a price, until none is sold', () => {
  const { ask, give, player } = playerWith(5_100_002, ninthTower)
  // Stage 2 lacks its middle star, so it was won and still cannot be swept.
  const state = { stars: { 1: [1, 1, 1], 2: [1, 0, 1] }, boxes: [], choices: {}, isDone: false }
  player.own.ninthTower = { 1: state }
  const sweep = (stage = 1) => ask('LONGEVITY_SWEEP', 1, stage)
  const buy = () => ask('LONGEVITY_BUY_CHALLENGES_NUMBER')
  const coins = () => player.values[1] ?? 0
  expect([sweep(2), sweep(3), sweep(11), ask('LONGEVITY_SWEEP', 9, 1)]).toEqual([EARLY, EARLY, UNKNOWN, UNKNOWN])
  const before = coins()
  expect([sweep(), sweep(), sweep(), sweep()]).toEqual([{}, {}, {}, SPENT])
  // Three sweeps at 2200 coins each make 6600.
  expect([coins() - before, buy()]).toEqual([6600, NO_MONEY])
  give([2, 1000])
  // Three free, one bought and three done leave 3 + 1 - 3 = 1; the first price is 30.
  expect([buy(), player.values[2]]).toEqual([{ challengesNumber: 1, buyChallengesNumber: 1 }, 970])
  expect([sweep(), sweep()]).toEqual([{}, SPENT])
  // Four more purchases cost 970 - 760 = 210; the next finds no price left and costs nothing.
  expect([buy(), buy(), buy(), buy(), buy(), player.values[2]]).toEqual([...Array(4).fill(expect.any(Object)), SOLD_OUT, 760])
  clock.shift += 86_400_000
  expect(ask('LONGEVITY_INFO')).toMatchObject({ challengesNumber: 3, buyChallengesNumber: 0 })
})
