/*
 * Checks who rules which land by reading the painted colours back, before and during a city's
 * fall. The helper sets up two cities 400 points apart, blue in the west and red in the east.
 */
import { expect, test } from 'vitest'
import { Borders } from './borders'

const WEST = { id: 7, x: 900, y: 1000 }
const EAST = { id: 9, x: 1300, y: 1000 }
const held = () => {
  const data = new Uint8Array(Borders.SIDE ** 2 * 4)
  const borders = new Borders([WEST, EAST], data)
  borders.hold(WEST.id, 1)
  borders.hold(EAST.id, 3)
  borders.draw()
  /** 1 where blue rules, 3 where red does, 0 where nobody reigns. */
  const camp = (x: number, y: number) => {
    // Blue's wash has more blue than red, red's the reverse; zero opacity means nothing was
    // painted.
    const [red = 0, , blue = 0, shown] = borders.colorAt(x, y)
    return shown ? (blue > red ? 1 : 3) : 0
  }
  return { borders, camp }
}

test('each rules the land around his city, nobody the sea and the far land', () => {
  const { camp } = held()
  expect([camp(860, 1000), camp(1000, 960), camp(1200, 1040), camp(1340, 1000)]).toEqual([1, 1, 3, 3])
  expect([camp(2500, 1000), camp(300, 1000)]).toEqual([0, 0])
})

test('a fallen city’s land changes from the side of the conqueror, and in the end all of it', () => {
  const { borders, camp } = held()
  const row = () => [1160, 1300, 1500].map((x) => camp(x, 1000))
  // The front lies 190 + 510 × share points from the western city: 190, 445, then 700. The three
  // places are 260, 400 and 600 away, so at half only the first two have changed.
  const steps = [0, 0.5, 1].map((share) => {
    borders.fall(EAST.id, 1, share)
    return row()
  })
  expect(steps).toEqual([
    [3, 3, 3],
    [1, 1, 3],
    [1, 1, 1],
  ])
  expect(borders.ownerOf(EAST.id)).toBe(1)
})
