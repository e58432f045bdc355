import { expect, test } from 'vitest'
import { Tween } from '#engine/tween'
import { Walker } from './walker'

test('a figure arrives where its last way ends, and says so once', () => {
  const walker = new Walker('liubei')
  const arrived: string[] = []
  walker.stand([0, 0])
  walker.go([[100, 0]], 100, () => arrived.push('former'))
  Tween.advance(500)
  expect(walker.x).toBeCloseTo(50)
  walker.go(
    [
      [50, 100],
      [200, 100],
    ],
    100,
    () => arrived.push('latter'),
  )
  for (let ms = 0; ms < 4000; ms += 40) Tween.advance(40)
  expect([walker.x, walker.y, ...arrived]).toEqual([200, 100, 'latter'])
})
