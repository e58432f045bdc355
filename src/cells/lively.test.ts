import { expect, test } from 'vitest'
import { pass } from '#engine/clock'
import { stage } from '#engine/stage'
import { Box } from '#kit'
import { live } from './lively'

/** A little less than the time between two beats, in whole frames. */
const BEAT = 99

test('what lives rests while nobody can see it, goes on from there, and ends with its display', () => {
  const [screen, one] = [new Box(), new Box()]
  const beats: number[] = []
  live(screen.ac(one), (beat) => beats.push(beat))
  pass(5 * BEAT)
  expect(beats).toEqual([0]) // its first picture
  stage.addChild(screen)
  pass(2 * BEAT)
  screen.visible = false
  pass(5 * BEAT)
  expect(beats).toEqual([0, 1, 2])
  screen.visible = true
  pass(BEAT)
  screen.destroy()
  pass(5 * BEAT)
  expect(beats).toEqual([0, 1, 2, 3])
})
