import { expect, test } from 'vitest'
import { Point, Rect } from '.'

test('points and rectangles', () => {
  const point = new Point(3, 4)
  expect([point.length, point.add(new Point(1, 1))]).toEqual([5, new Point(4, 5)])
  const rect = new Rect(10, 10, 20, 20)
  rect.left = 5
  rect.bottom = 40
  expect([rect, rect.contains(5, 10), rect.containsPoint(new Point(5, 10))]).toEqual([new Rect(5, 10, 25, 30), true, false])
})
