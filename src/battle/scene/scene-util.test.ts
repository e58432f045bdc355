/*
 * Pins down which way a figure turns for a given offset, and when a move of the map is reported.
 */
import { expect, test } from 'vitest'
import { GD } from '#state'
import { SceneUtil } from './scene-util'

test('figures look where they go', () => {
  const to = (x: number, y: number) => SceneUtil.getDirByParam(100, 100, 100 + x, 100 + y)
  expect([to(9, 0), to(9, 5), to(0, 9), to(-9, 5), to(-9, -1), to(-9, -5), to(1, -9)]).toEqual(
    [GD.ES, GD.ES, GD.ES, GD.SW, GD.SW, GD.WN, GD.NE], // -9, -1: hardly upwards
  )
})

test('a scene is told of the pieces of its map only when others show', () => {
  const range = { left: 0, right: 0, top: 0, bottom: 0 }
  // The looks share one range, so their order counts: 600 / 256 and 610 / 256 both hold 2 whole
  // pieces, 800 / 256 holds 3.
  const look = (x: number, force?: boolean) => SceneUtil.getMapRectangle(x, -260, 256, 256, 4096, 4096, range, force)
  expect(look(-600)).toEqual({ right: 2, left: 6, top: 1, bottom: 7 })
  expect([look(-610), look(-610, true)]).toEqual([undefined, range])
  expect(look(-800)?.right).toBe(3)
  expect(SceneUtil.getMapRectangle(0, 0, 0, 0, 4096, 4096)).toBeUndefined()
})
