import { expect, test } from 'vitest'
import { pass } from '#base'
import { SoundHelper } from '#media'
import { LuckTurnViewUI } from './luck-wheel.layout'
import { restFor, Wheel } from './wheel'

SoundHelper.getInstance()._isStopEffect = true

const SLICE = 45
/** Which place lies under the pointer. */
const top = (turn: number) => (((Math.round(-turn / SLICE) % 8) + 8) % 8) + 1

test('the wheel ends on the prize, however it stood before, and also if nobody waits for it', () => {
  for (const turn of [0, 100, -14, 7777])
    for (let place = 1; place <= 8; place++) {
      const rest = restFor(turn, place)
      expect([top(rest), rest - turn >= 5 * 360, rest - turn < 6 * 360]).toEqual([place, true, true])
    }
  const wheel = new Wheel(new LuckTurnViewUI())
  let ended = 0
  wheel.roll(6, () => ended++)
  pass(5000)
  expect(ended).toBe(0)
  pass(2000)
  expect([top(wheel.turn), ended]).toEqual([6, 1])
  wheel.roll(3, () => ended++)()
  pass(8000)
  expect([top(wheel.turn), ended]).toEqual([3, 1])
})
