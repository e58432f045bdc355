/*
 * Checks how streams of arrows move, reuse their arrows and stop, by stepping a faked clock and
 * looking at the map's children and the timer count.
 */
import { expect, test } from 'vitest'
import { App, pass } from '#base'
import { Display } from '#engine/display'
import { BasePathArrow, UnrulePathMgr } from './arrow-paths'

/**
 * At 0.2 points a millisecond the sides take 500 and 300 ms; with 100 ms of fading, an arrow lives
 * 900.
 */
const WAY = [0, 0, 100, 0, 100, 60]
const step = (ms: number) => {
  for (let at = 0; at < ms; at += 20) pass(20)
}

test('arrows follow one another around the corner, fade at the end and are used again', () => {
  const [map, paths] = [new Display(), new UnrulePathMgr()]
  paths.addPath('1_2', WAY, map, BasePathArrow)
  paths.addPath('1_2', [0, 0, 9, 9], map, BasePathArrow)
  paths.addPath('short', [0, 0], map, BasePathArrow)
  const first = map.children[0]!
  step(600)
  // After 600 ms the first arrow is 100 ms past the corner, hence y 20; others set out at 200, 400
  // and 600.
  expect([map.children.length, first.x, first.y, first.rotation]).toEqual([4, 100, 20, 90])
  step(300)
  expect([first.parent, map.children.length]).toEqual([null, 4])
  // The arrow due at 1000 ms is the released first one, taken from the pool.
  step(100)
  expect(first.parent).toBe(map)
  expect([paths.hasPath('1_2'), paths.hasPath('short')]).toEqual([true, false])
})

test('a stream ends with its map, its name or its manager', () => {
  const timers = App.timer.count
  const [map, paths] = [new Display(), new UnrulePathMgr()]
  for (const name of ['a', 'b']) paths.addPath(name, WAY, map, BasePathArrow)
  step(300)
  paths.removePath('a')
  expect([map.children.length, App.timer.count]).toEqual([2, timers + 1])
  map.destroy()
  // The stream notices the destroyed map only at its next tick, so time must pass before its timer
  // is gone.
  step(300)
  expect(App.timer.count).toBe(timers)
  paths.destroy()
  paths.addPath('c', WAY, new Display(), BasePathArrow)
  expect([paths.hasPath('c'), App.timer.count]).toEqual([false, timers])
})
