/*
 * Lends a hero to a player and follows him through the level he copies, the goals he must not
 * count for, a lineup he joins and the end of his time. The clock is moved on by a day in between
 * and put back at the end.
 */
import { expect, test } from 'vitest'
import { clock } from '../../server/clock'
import { playerWith } from '../../server/test-player'
import { progressOf } from '../main/goals'
import lineups from '../main/lineups'
import { everOwned, heroes } from './heroes'
import trial from './trial'

test('who is lent fights as well as the best, counts as never owned, and leaves every team when his time is up', () => {
  const { player, ask, give } = playerWith(1_000_042, trial, lineups)
  const LVBU = 401
  give([201, 1, 9])
  Object.assign(heroes({ player }).at(-1)!, { level: 77 })
  ask('FIGHTER_TRY', LVBU)
  expect(ask('FIGHTER_TRY', LVBU), 'once at a time').toEqual(expect.any(Number))
  const { pid, level } = heroes({ player }).at(-1)!
  expect([level, everOwned({ player }).includes(LVBU)]).toEqual([77, false])
  // Two heroes and nine stars: the player's first hero and the one given count, the lent one does
  // not.
  const reached = (['heroes', 'heroStars'] as const).map((goal) => progressOf({ player }, { goal, num: 99 }))
  expect(reached, 'his stars do nobody’s tasks').toEqual([2, 9])
  expect(ask('LINEUP_SAVE', 48, [`1_1_[${pid},0,0,0,0,0,0,0,0]`], [], '', 0)).toMatchObject({
    lineups: [{ list: expect.arrayContaining([pid]) }],
  })
  clock.shift += 86_400_000
  expect(ask('FIGHTER_TRY', LVBU), 'again after his time').not.toEqual(expect.any(Number))
  ask('LINEUP_GET', 0, 48)
  expect(heroes({ player }).some((one) => one.pid === pid)).toBe(false)
  // His place in the team holds 0 again.
  expect(ask('LINEUP_GET', 0, 48)).toMatchObject({ lineups: [{ list: Array(9).fill(0) }] })
  clock.shift -= 86_400_000
})
