/*
 * Pins down where keeps stand and how many background tiles the land needs.
 */
import { expect, test } from 'vitest'
import { placeOf, tilesFor } from './war-map'

test('keeps stand in turns on the left and on the right, and the land reaches below the last one', () => {
  const places = Array.from({ length: 6 }, (_, i) => Object.values(placeOf(i)))
  expect(places).toEqual([
    [132, 246],
    [392, 387],
    [132, 621],
    [392, 762],
    [132, 996],
    [392, 1137],
  ])
  // For 6 keeps, the place after the last is at 1371; with 246 more that makes 1617, so two tiles
  // of 1280.
  expect([1, 6, 20].map(tilesFor)).toEqual([1, 2, 4])
})
