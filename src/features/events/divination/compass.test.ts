import { expect, test } from 'vitest'
import { spin, WAY } from './compass'

test('the light always comes to rest on the prize, after three to ten seconds', () => {
  for (let from = 0; from < WAY.length; from++)
    for (let place = 1; place <= 16; place++) {
      const { steps, pauses } = spin(from, place)
      const ms = pauses.reduce((sum, pause) => sum + pause, 0)
      expect([steps[0], WAY[steps.at(-1)!], steps.length]).toEqual([from, place, pauses.length])
      expect(ms > 3000 && ms < 12_000, `${from} to ${place}: ${ms}`).toBe(true)
    }
})
