import { expect, test } from 'vitest'
import { lapsTo } from './drum'

test('the lantern slows down lap by lap and stops at the prize', () => {
  const sum = (pauses: number[]) => pauses.reduce((all, one) => all + one, 0)
  for (let slot = 1; slot <= 8; slot++) {
    const pauses = lapsTo(slot)
    expect(((pauses.length - 1) % 8) + 1).toBe(slot)
    expect(pauses.every((pause, i) => !i || pause >= pauses[i - 1]!)).toBe(true)
  }
  expect([sum(lapsTo(6)), sum(lapsTo(3)), sum(lapsTo(8))]).toEqual([1600 + 5 * 200 + 700, 3200 + 2 * 200 + 700, 1600 + 7 * 200 + 700])
})
