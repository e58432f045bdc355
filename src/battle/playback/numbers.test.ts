import { expect, test } from 'vitest'
import { pass } from '#base'
import { Display } from '#engine/display'
import { HurtTextViewMgr } from './numbers'

test.each([
  ['one after the other', 120],
  ['nearly at once', 20],
])('the numbers of a blow, %s: only the newest is large', (_, gap) => {
  const numbers = HurtTextViewMgr.getIns()
  const ground = new Display()
  numbers.rootContainer = ground
  const figure = new Display()
  for (const amount of [1, 2, 3]) {
    pass(gap)
    numbers.show(figure, amount, 'hurt', 2)
  }
  pass(120)
  const [column] = ground.children as Display[]
  const places = (column!.children as Display[]).map(({ scaleX, y }) => `${Number(scaleX.toFixed(2))}@${Math.round(y)}`)
  expect(places.join(' ')).toBe('0.62@-79 0.72@-45 1@0')
  numbers.clear()
})
