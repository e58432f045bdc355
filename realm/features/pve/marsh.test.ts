/*
 * Plays through a week in the marsh: single fights, a reset, a sweep, the altar and the tasks,
 * then the next day and the next week. The order matters, since later steps need the kills and the
 * energy of earlier ones. Starting on a Monday leaves room for another day within the same week.
 */
import { afterEach, expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { clock } from '../../server/clock'
import { MOST } from '../../tables/pve/marsh'
import marsh from './marsh'
import { fighterWith, REFUSED } from './trials.fixture'

const DAY = 86_400_000
afterEach(() => {
  clock.shift = 0
})
interface Info {
  monsterLineups: { pos: number; diff: number; first: number; rewards: { id: number; num: number }[]; fightValue: number }[]
  altarNum: number
  task: { key: number; value: number }[]
  shop: { key: number; value: number }[]
  sweep: number
  resetTimes: number
}

test('whoever is beaten is gone until his kind comes again; his fall fills the altar, which wakes once', () => {
  // On weekday 3 this goes back two days.
  clock.shift = (1 - clock.weekday()) * DAY // a Monday
  const { ask, fight, player } = fighterWith(1_002_110, 200, marsh)
  const info = () => ask('YMS_GET_INFO') as Info
  const hasFoeAt = (pos: number) => info().monsterLineups.some((foe) => foe.pos === pos)
  const foeAt = (pos: number) => info().monsterLineups.find((foe) => foe.pos === pos)!
  expect([info().monsterLineups.length, ask('YMZ_SWEEP'), ask('YMZ_ALTAR_RAFFLE'), ask('YMZ_BY_SHOP', 1)]).toEqual([
    MOST,
    REFUSED,
    REFUSED,
    REFUSED,
  ])
  expect([foeAt(30).fightValue > 2 * foeAt(1).fightValue, foeAt(30).first]).toEqual([true, 2])
  expect([fight(BattleType.YUNMENG_BATTLE, '30'), fight(BattleType.YUNMENG_BATTLE, '30')]).toEqual([1, REFUSED])
  // The first prize belongs to the grade and not to the place: with 30 beaten, 29 has none to
  // show.
  expect([hasFoeAt(30), foeAt(29).first, info().sweep, info().altarNum]).toEqual([false, 0, 1, 15])

  // 28 still stands and may be exchanged, 30 is gone and 1 is too weak. Only the request that
  // worked costs a reset.
  expect([ask('YMZ_RESET_MONSTERS', 28), ask('YMZ_RESET_MONSTERS', 30), ask('YMZ_RESET_MONSTERS', 1), info().resetTimes]).toEqual([
    { pos: 28 },
    REFUSED,
    REFUSED,
    9,
  ])
  // The sweep takes places 1 to 15 and leaves 16; after that it finds nobody.
  expect([typeof ask('YMZ_SWEEP'), hasFoeAt(1), hasFoeAt(15), hasFoeAt(16), ask('YMZ_SWEEP')]).toEqual([
    'object',
    false,
    false,
    true,
    REFUSED,
  ])
  for (const pos of [16, 17, 18, 19, 20, 21, 22, 23]) fight(BattleType.YUNMENG_BATTLE, String(pos))
  expect(info().altarNum).toBeGreaterThanOrEqual(100)
  const bag = () => JSON.stringify([player.bag, player.values])
  const before = bag()
  expect([typeof ask('YMZ_ALTAR_RAFFLE'), bag() !== before, ask('YMZ_ALTAR_RAFFLE')]).toEqual(['object', true, REFUSED])
  expect([ask('YMZ_RECEIVE_TASK', 3), ask('YMZ_RECEIVE_TASK', 3), ask('YMZ_RECEIVE_TASK', 5)]).toEqual([{ taskId: 3 }, REFUSED, REFUSED])
  expect([ask('YMZ_RECEIVE_TASK', 6), ask('YMZ_RECEIVE_ACTIVE', 1), ask('YMZ_RECEIVE_ACTIVE', 1)]).toEqual([
    { taskId: 6 },
    { id: 1 },
    REFUSED,
  ])

  // The weak are back after a day, the strong are not, and yesterday's goods are gone.
  clock.shift += DAY
  expect([hasFoeAt(1), hasFoeAt(30), info().shop]).toEqual([true, false, []])
  const level = foeAt(29).fightValue
  clock.shift += 7 * DAY
  // Leaders are drawn anew, so the strengths are compared with a tenth to spare.
  expect([hasFoeAt(30), foeAt(29).first, foeAt(30).fightValue > level * 0.9]).toEqual([true, 2, true])
})
