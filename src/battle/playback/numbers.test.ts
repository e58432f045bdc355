/*
 * Checks how the numbers over one figure make way for each other, by reading size and height of
 * each once they have settled.
 */
import { expect, test } from 'vitest'
import { pass } from '#base'
import { Display } from '#engine/display'
import { HurtTextViewMgr } from './numbers'

test.each([
  ['one after the other', 120, false, '0.62@-79 0.72@-45 1@0'],
  ['nearly at once', 20, false, '0.62@-79 0.72@-45 1@0'],
  ['each over the one before', 20, true, '1@0 1@0 1@0'],
])('the numbers of a blow, %s: only the newest is large, unless it covers the others', (_, gap, isOver, seen) => {
  const numbers = HurtTextViewMgr.getIns()
  const ground = new Display()
  numbers.rootContainer = ground
  const figure = new Display()
  for (const amount of [1, 2, 3]) {
    pass(gap)
    numbers.show(figure, amount, 'hurt', 2, isOver)
  }
  // Longer than the 100 for growing, shorter than the 460 before fading. The oldest stands at 0.72
  // - 0.1 = 0.62 and -45 * 1.75, rounded to -79.
  pass(120)
  const [column] = ground.children as Display[]
  const places = (column!.children as Display[]).map(({ scaleX, y }) => `${Number(scaleX.toFixed(2))}@${Math.round(y)}`)
  expect(places.join(' ')).toBe(seen)
  numbers.clear()
})
