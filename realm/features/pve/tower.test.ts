/*
 * Checks the towers and the daily copies through the same requests a client would send, each test
 * with a player of its own. Fights come back as true, false or an error code, so one list can show
 * a whole run of wins and refusals. Tests that depend on opening days first move the shared clock
 * to a Monday and leave it shifted; the later ones work from wherever it then stands.
 */
import { expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { boardOf, SURE } from '#features/pve/tower/rules'
import { clock } from '../../server/clock'
import { playerWith } from '../../server/test-player'
import { passesOf, tower } from '../../tables/pve/tower'
import battle from '../main/battle'
import dailyCopies from './daily-copies'
import '../main/lineups'
import leaderboards from '../pvp/leaderboards'
import towers from './tower'

const EARLY = 10_057
const TAKEN = 10_056
const BEATEN = 10_090
const SPENT = 10_091
const NO_MONEY = 10_052
const UNKNOWN = 10_055
/**
 * The player gets five heroes with a fight value of 0. Fights can still be won with them, while
 * passing without a fight needs the value raised first.
 */
const arrive = (id: number) => {
  const one = playerWith(id, battle, towers, dailyCopies, leaderboards)
  one.player.values[111] = 60
  one.player.own.heroes = [401, 203, 101, 202, 301].map((tid, i) => ({ pid: i + 1, tid, level: 150, stars: 10, fightValue: 0 }))
  /** The error, or how it ended. */
  const fight = (kind: number, param: string) => {
    const record = one.ask('NEW_FIGHT_RECORD', kind, param) as number | { result: number }
    return typeof record === 'number' ? record : record.result === 1
  }
  return { ...one, climb: (param: string) => fight(BattleType.TOWER_FIGHT, param), fight }
}
const DAY = 86_400_000

test('a floor is won once and in its turn; a camp is open on its days, for so many floors', () => {
  // The remainder keeps a Monday where it is: (8 - 1) % 7 = 0, while a Sunday (7) moves by 1 day.
  clock.shift += ((8 - clock.weekday()) % 7) * DAY // a Monday
  const { climb, ask, player } = arrive(5_000_001)
  const begun = clock.second()
  // A floor out of turn is early; an absent tower, a missing floor and the name of an inherited
  // object property are all unknown. The last makes sure that a property lookup doesn't pass for a
  // tower.
  expect([climb('1-2'), climb('8-1'), climb('1'), climb('constructor-1')]).toEqual([EARLY, UNKNOWN, UNKNOWN, UNKNOWN])
  expect([climb('1-1'), climb('1-1'), climb('3-1')]).toEqual([true, BEATEN, EARLY])
  const limit = passesOf(2)
  // One climb more than the day allows, so the last entry has to be the refusal.
  const won = Array.from({ length: limit + 1 }, (_, i) => climb(`2-${i + 1}`))
  expect(won).toEqual([...Array.from({ length: limit }, () => true), SPENT])
  expect(ask('TOWER_INFO', 2)).toMatchObject({ statusInfoList: [{ curLayers: limit, remainPassTimes: 0 }] })
  const { list } = ask('RANK_GET_SPECIFIC_LIST', ...boardOf(2)) as { list: { playerId: number; extend: string }[] }
  // The ranking's extra text begins with the second at which the floor was reached, followed by
  // looks, hence the first part of the split.
  const since = Number(list.find(({ playerId }) => playerId === player.id)?.extend.split('-')[0])
  expect(since, 'since when he has been so far').toBeGreaterThanOrEqual(begun)
  // Monday plus three days is a Thursday, when this tower is open again and its daily count is
  // new.
  clock.shift += 3 * DAY
  expect(climb(`2-${limit + 1}`)).toBe(true)
})

test('whoever is far too strong passes floors without a fight: in open towers, and no more than the day allows', () => {
  clock.shift += ((8 - clock.weekday()) % 7) * DAY // a Monday
  const { ask, player, climb } = arrive(5_000_004)
  const pass = () => ask('TOWER_QUICK_PASS')
  const floors = () =>
    (ask('TOWER_INFO', 0) as { statusInfoList: { curLayers: number }[] }).statusInfoList.map(({ curLayers }) => curLayers)
  expect([pass(), floors()]).toEqual([EARLY, [0, 0, 0, 0, 0, 0, 0]])
  const heroes = player.own.heroes as { fightValue: number }[]
  // The sum over the heroes is exactly SURE times the value of floor 40, so floor 40 is the last
  // that passes without a fight.
  for (const hero of heroes) hero.fightValue = (tower[1]!.num[40]!.value * SURE) / heroes.length
  const coins = player.values[1] ?? 0
  expect(pass()).toEqual({})
  const [main, ...camps] = floors()
  // On a Monday the second and the sixth tower are open beside the main one. They stop at their
  // daily passes, the main tower at the team's strength.
  expect([main, camps]).toEqual([40, [passesOf(2), 0, 0, 0, passesOf(6), 0]])
  const paid = (type: number, most: number) =>
    Array.from({ length: most }, (_, i) => tower[type]!.num[i + 1]!.sReward[0]!.num).reduce((a, b) => a + b, 0)
  // The sums prove that each skipped floor paid its own reward, not just the last one.
  expect(player.values[1]! - coins).toBe(paid(1, 40) + paid(2, 10) + paid(6, 10))
  expect([pass(), climb('1-40'), climb('2-11')]).toEqual([EARLY, BEATEN, SPENT])
})

test('sweeps are free twice a day, then bought; a clearance pays once', () => {
  const { climb, ask, player } = arrive(5_000_002)
  const sweep = () => ask('TOWER_SWEEP', 1)
  expect(sweep()).toBe(EARLY)
  for (const floor of [1, 2, 3, 4, 5]) climb(`1-${floor}`)
  // The two free sweeps count down from 2, so the replies show 1 and 0 before the refusal.
  expect([sweep(), sweep(), sweep()]).toMatchObject([{ refTimes: 1 }, { refTimes: 0 }, SPENT])
  expect(ask('TOWER_BUY_SWEEP_TIMES', 1)).toBe(NO_MONEY)
  player.values[2] = 30
  // The single purchase uses up all 30, and an amount spent down to nothing is gone from the
  // values, hence undefined.
  expect([ask('TOWER_BUY_SWEEP_TIMES', 1), sweep(), player.values[2]]).toMatchObject([
    { buyTimes: 1, refTimes: 1 },
    { refTimes: 0 },
    undefined,
  ])
  const claim = (floor: number) => ask('TOWER_REWARD', 1, floor)
  // Floor 5 pays once, floor 10 isn't reached yet, and floor 4 has no clearance reward at all.
  expect([claim(5), claim(5), claim(10), claim(4)]).toMatchObject([{ rewardeds: [5] }, TAKEN, EARLY, UNKNOWN])
})

test('a daily copy is won once, then swept: free times first, and no further than the day allows', () => {
  const { fight, ask, player } = arrive(5_000_003)
  const sweep = (times: number) => ask('NORMAL_INS_SWEEP', 1, 410_101, times)
  expect(sweep(1)).toBe(EARLY)
  expect([fight(BattleType.NORMAL_FIGHT, '410101'), fight(BattleType.NORMAL_FIGHT, '410101')]).toEqual([true, BEATEN])
  // Three sweeps are one more than the free ones and there is no money for it. The refusal takes
  // nothing, so two still go through for free.
  expect([sweep(3), sweep(2)]).toMatchObject([
    NO_MONEY,
    { insTab: { remainFreeTimes: 0, remainBuyTimes: 3 }, reward: [{ id: 1, num: 40_000 }, {}] },
  ])
  player.values[2] = 100
  // Negative and fractional counts are refused as invalid, and 4 exceeds the 3 that can still be
  // bought.
  expect([sweep(-1), sweep(0.5), sweep(4)]).toEqual([10_054, 10_054, SPENT])
  // The remaining three are bought at once for 60 of the 100, which leaves 40.
  expect([ask('NORMAL_INS_ONE_KEY_SWEEP', 1), player.values[2]]).toMatchObject([{ insTab: { remainBuyTimes: 0 } }, 40])
  expect(ask('NORMAL_INS_ONE_KEY_SWEEP', 1)).toBe(10_054)
})
