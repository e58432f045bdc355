/*
 * Plays the celebration through its requests, as a client would, and compares the replies with
 * error codes, tables and the player's bag. Fights start by saving a lineup, so `lineups` is
 * loaded next to the feature. Time moves through `clock.shift`, which both tests share and which
 * goes back to 0 after each run. The first test wins the stages at two points in time, the second
 * follows one player from the first day into the next celebration.
 */
import { afterEach, expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { clock } from '../../server/clock'
import { playerWith } from '../../server/test-player'
import { errors } from '../../tables/error'
import { sevenCelebrationFighter } from '../../tables/events/sevenCelebration'
import { artifactNew } from '../../tables/gear/artifactNew'
import { JADE } from '../../tables/things'
import lineups from '../main/lineups'
import celebration from './seven-celebration'

const DAY = 86_400_000
const { SEVEN_DAYS_CELE_PASS: STAGE, SEVEN_DAYS_CELE_BOSS: BEAST } = BattleType
const LAMP = 1090
// The clock is shared, so a shift left behind would start the next test on another day.
afterEach(() => {
  clock.shift = 0
})
const { taken, early, items, hero, unknown, over } = errors

/** Two celebrations take turns. */
test.each([0, 14])('in %i days stages are fought with the heroes who are lent; all of them can be won, each pays once', (days) => {
  clock.shift = days * DAY
  const { ask, player } = playerWith(1_000_071 + days, celebration, lineups)
  const info = () => ask('SEVEN_CELEBRATION_GET_INFO') as { checkpoint: number; lineupConfig: string }
  // The config reads "formation|cells|artifacts"; the formation is skipped.
  const [, cells = '', lent = ''] = info().lineupConfig.split('|')
  const artifacts = lent.split('_').map(Number)
  expect(artifacts.filter((id) => artifactNew[id])).toHaveLength(3)
  // Before a lineup is saved one cell alone is filled, with the leader, and the rest are 0, so the
  // maximum is the leader's id.
  const leader = Math.max(...cells.split('_').map(Number))
  const guests = Object.keys(Object.values(sevenCelebrationFighter).find(({ fighterId }) => fighterId[leader])!.fighterId).map(Number)
  const fight = (stage: number, tids: number[]) => {
    // Heroes fill cells 1, 2, 3, 5 and 8 in turn, and lent ones are written as negative ids: [7,
    // 9] becomes [-7,-9,0,0,0,0,0,0,0]. The final `|| 0` turns -0 into 0.
    const list = [1, 2, 3, 4, 5, 6, 7, 8, 9].map((cell) => -(tids[[1, 2, 3, 5, 8].indexOf(cell)] ?? 0) || 0)
    return ask('LINEUP_SAVE', STAGE, [`1_1_[${list}]`], artifacts, String(stage), STAGE)
  }
  const others = guests.filter((tid) => tid !== leader)
  const team = [leader, ...others.slice(0, 4)]
  // Stage 2 is closed before stage 1 is won, a team without the leader is refused, and 999 is
  // nobody who is lent.
  expect([fight(2, team), fight(1, others.slice(0, 3)), fight(1, [999])]).toEqual([early.code, hero.code, unknown.code])
  expect(ask('SEVEN_CELEBRATION_RECEIVE_CHAPTER_REWARD')).toBe(early.code)
  const tries = [team, [leader, ...others.slice(3, 7)], [leader, ...others.slice(1, 5)], [leader, ...others.slice(2, 6)]]
  const needed: number[] = []
  for (let stage = 1; stage <= 6; stage++) {
    let count = 0
    // The checkpoint moves on a win alone, so the teams rotate until it does: attempts 0 and 4 use
    // the same team. Reaching 60 attempts fails the check below.
    while (info().checkpoint < stage && count < 60) fight(stage, tries[count++ % tries.length]!)
    needed.push(count)
  }
  expect(
    needed.every((count) => count < 60),
    `fights: ${needed}`,
  ).toBe(true)
  // Winning stage 1 once more must leave the lamps as they are.
  const lamps = player.bag[LAMP]
  fight(1, team)
  expect([player.bag[LAMP], info().lineupConfig.includes(`${leader}`)]).toEqual([lamps, true])
  expect([ask('SEVEN_CELEBRATION_RECEIVE_CHAPTER_REWARD'), ask('SEVEN_CELEBRATION_RECEIVE_CHAPTER_REWARD')]).toEqual([
    { chapterReceiveState: 1 },
    taken.code,
  ])
})

test('days, chains of tasks, the shop and wishes; the next celebration begins anew', () => {
  const { ask, give, player } = playerWith(1_000_072, celebration, lineups)
  const day = (n: number) => ask('SEVEN_CELEBRATION_RECEIVE_LOGIN_REWARD', n)
  const claim = (id: number) => ask('SEVEN_CELEBRATION_RECEIVE_TASK_REWARD', id)
  const wishes = () => (ask('SEVEN_CELEBRATION_GET_WISH_INFO') as { wishNum: number }).wishNum
  expect([day(1), day(1), day(2)]).toEqual([{ day: 1 }, taken.code, early.code])
  give([JADE, 9000])
  const state = player.spans as Record<string, { state: Record<number, number> }>
  ask('SEVEN_CELEBRATION_GET_TASK_LIST')
  // The counter is written directly, so both tasks reach their goal without any purchase.
  state.doneIn90113!.state[116] = 3000 // jade spent
  // Task 5 stays closed until task 4 has been claimed, although its goal is reached.
  expect([claim(5), claim(4), claim(5), claim(4)]).toEqual([early.code, { taskId: 4 }, { taskId: 5 }, taken.code])
  const buy = () => ask('SEVEN_CELEBRATION_EXCHANGE', 5)
  player.bag[LAMP] = 15
  // One purchase costs 10 of the 15 lamps; the 5 that remain do not pay for a second.
  expect([buy(), buy(), player.bag[LAMP]]).toEqual([{ shopId: 5 }, items.code, 5])

  // The first day brings one wish, but it cannot be made while places have no choice, and item 1
  // is not offered at place 1.
  expect([wishes(), ask('SEVEN_CELEBRATION_WISH'), ask('SEVEN_CELEBRATION_SELECT_WISH', 1, 1)]).toEqual([1, unknown.code, unknown.code])
  for (const [i, item] of [1003, 1011, 1010, 1012, 2, 1].entries()) ask('SEVEN_CELEBRATION_SELECT_WISH', i + 1, item)
  expect([ask('SEVEN_CELEBRATION_WISH'), ask('SEVEN_CELEBRATION_WISH')]).toMatchObject([{ wishNum: 0 }, items.code])

  const [own] = player.own.heroes as { pid: number }[]
  Object.assign(own!, { level: 60, attributes: undefined })
  ask('LINEUP_SAVE', BEAST, [`1_1_[${own!.pid},0,0,0,0,0,0,0,0]`], [], '', BEAST)
  const boss = ask('SEVEN_CELEBRATION_GET_BOSS_INFO') as { bossDamage: number; bossRank: number }
  expect([boss.bossDamage > 0, boss.bossRank > 0]).toEqual([true, true])
  clock.shift = DAY
  // Two days less one wish made leaves 1; the two claimed tasks are too few for another.
  expect([day(2), wishes()]).toEqual([{ day: 2 }, 1])
  clock.shift = 7 * DAY
  expect(ask('SEVEN_CELEBRATION_GET_INFO')).toBe(over.code)
  clock.shift = 14 * DAY
  expect(ask('SEVEN_CELEBRATION_GET_INFO')).toMatchObject({ loginDays: 1, checkpoint: 0, exchangeTimes: [] })
})
