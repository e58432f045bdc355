import { expect, test } from 'vitest'
import { Display } from '#engine/display'
import { Tween } from '#engine/tween'
import { RingLight } from './ring-light'

test('the light passes every prize and rests on the drawn one, wherever it was', () => {
  for (const size of [8, 10])
    for (let from = 0; from < size; from++)
      for (let to = 0; to < size; to++) {
        const seen: number[] = []
        const light = new RingLight(new Display(), size, (at) => seen.push(at))
        light.at = from
        light.wander()
        let ends = 0
        light.run(to, () => ends++)
        for (let ms = 0; ms < 12_000; ms += 50) Tween.advance(50)
        expect({ from, at: light.at, last: seen.at(-1), ends }).toEqual({ from, at: to, last: to, ends: 1 })
        expect(new Set(seen.slice(2)).size).toBe(size)
      }
})
