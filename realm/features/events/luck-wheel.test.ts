/*
 * Checks the turns a player has left before and after rolling, after a recharge, and on the next
 * day.
 */
import { afterEach, expect, test } from 'vitest'
import { credit } from '../../server/credit'
import { turn } from '../../server/play'
import { goTo, playerWith } from '../../server/test-player'
import luckWheel from './luck-wheel'

afterEach(() => goTo(1))

test('the wheel turns once a day, and once more for what was recharged that day', () => {
  goTo(1)
  const { ask, player } = playerWith(1_003_230, luckWheel)
  const left = () => (ask('LUCKY_TURNTABLE_NEW_INFO') as { times: number }).times
  expect([left(), ask('LUCKY_TURNTABLE_NEW_ROLL'), left(), ask('LUCKY_TURNTABLE_NEW_ROLL')]).toEqual([
    ...[1, { id: expect.any(Number) }, 0, expect.any(Number)],
  ])
  turn(player, (me) => void credit(me, 3)) // 68 yuan
  // The free turn is used up, so both of these come from the recharge; neither they nor the roll
  // carry over to the next day.
  expect(left()).toBe(2)
  goTo(2)
  expect(left()).toBe(1)
})
