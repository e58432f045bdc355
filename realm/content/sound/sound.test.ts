/*
 * Performs a small score as a loop and as a single sound to check length, edges and loudness, then
 * searches the game's sources for the names it plays and looks each up in the scores.
 */
import { expect, test } from 'vitest'
import { perform } from '.'
import { RATE } from './instruments'
import { ROWS, SCORES, type Score } from './scores'

const score: Score = {
  beat: 0.2,
  loud: 0.4,
  voices: [
    { play: 'string', notes: "1 3 5 1'" },
    { play: 'flute', notes: '1 -' },
  ],
}
const step = (samples: Float32Array, at: number) => Math.abs(samples.at(at)! - samples.at(at - 1)!)

test('a loop has no seam, and a single sound begins and ends in silence', () => {
  const loop = perform({ ...score, wind: 0.5, loop: true })
  // These are the steps from 200 samples before the seam to 199 after it. Index 0 is the seam
  // itself and is swapped for 1, or the seam would be measured against itself.
  const around = Array.from({ length: 400 }, (_, i) => step(loop, i - 200 || 1))
  expect(loop).toHaveLength(RATE * 0.8)
  expect(step(loop, 0)).toBeLessThanOrEqual(Math.max(...around) * 1.2)
  const once = perform(score)
  expect([Math.abs(once[0]!), Math.abs(once.at(-1)!)].every((value) => value < 0.001)).toBe(true)
  expect(Math.max(...once.map(Math.abs))).toBeCloseTo(0.4)
})

test('whatever the game plays by name, or by a row of the table, has its score', () => {
  const sources = import.meta.glob<string>(['/src/**/*.ts', '!/src/**/*.test.ts'], { query: '?raw', import: 'default', eager: true })
  const calls = [
    ...Object.values(sources)
      .join('\n')
      .matchAll(/SoundMgr\.play\([^)]*/g),
  ]
  const played = calls.flatMap(([call]) => [...call.matchAll(/'(\w+)'/g)].map(([, name = '']) => name))
  // Should the pattern stop matching the calls, the list would be empty and the next check would
  // pass without having looked at anything.
  expect(played.length).toBeGreaterThan(30)
  expect([...Object.values(ROWS), ...played].filter((name) => !SCORES[name])).toEqual([])
})
