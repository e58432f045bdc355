/*
 * Tests the clock of a fight: `Play` is given waits, movements and holds, `pass` or `frame` moves
 * the engine's time on, and what ran or stands still is compared.
 */
import { expect, test } from 'vitest'
import { engineTime, pass } from '#base'
import { frame } from '#engine/clock'
import { Play } from './play'

const start = engineTime()
const now = () => engineTime() - start

// At speed 2 a wait of 100 lasts 50 ms, so the tenth step falls at 500. It raises the speed before
// it asks for the next, and the remaining 500 ms hold 500 / 25 = 20 more.
test('steps follow one another without drift, faster at a higher speed', () => {
  let speed = 2
  const play = new Play(() => speed)
  let steps = 0
  const step = () => {
    if (++steps === 10) speed = 4
    play.after(100, step)
  }
  play.after(100, step)
  pass(1000)
  // Ten steps of 50 ms, then twenty of 25, though pictures come 33 ms apart.
  expect(steps).toBe(30)
  play.end()
  pass(1000)
  expect(steps).toBe(30)
})

test('nothing of an ended play runs any more', () => {
  const play = new Play(() => 1)
  const said: string[] = []
  const figure = { held: false, x: 0 }
  const late = play.guard((what: string) => said.push(what))
  late('clip')
  play.move(figure).to({ x: 100 }, 1000)
  play.hold(300, figure)
  play.after(200, () => said.push('held'))
  play.after(200, () => play.end())
  play.after(200, () => said.push('too late'))
  frame(250)
  late('clip too late')
  play.after(0, () => said.push('later still'))
  const { x } = figure
  pass(500)
  expect([said, figure]).toEqual([['clip', 'held'], { held: false, x }])
  expect(x).toBeLessThan(100)
})

// The second hold would end at 50 + 50 = 100, but the figure keeps the later end, 200: held at
// 120, free at 220.
test('overlapping holds last as long as the longest', () => {
  const play = new Play(() => 1)
  const figure = { held: false }
  const seen: boolean[] = []
  const from = now()
  play.hold(200, figure)
  play.after(50, () => play.hold(50, figure))
  for (const at of [120, 220]) {
    play.after(at, () => seen.push(figure.held))
  }
  pass(300)
  expect([now() - from, seen]).toEqual([300, [true, false]])
  play.end()
})
