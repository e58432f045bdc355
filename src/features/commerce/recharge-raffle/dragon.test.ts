import { expect, test } from 'vitest'
import { CELLS, chase } from './dragon'

test('the pearl goes from cell to cell and rests on the prize, its last six steps ever slower', () => {
  for (const from of CELLS)
    for (const cell of CELLS) {
      const { cells, pauses } = chase(from, cell)
      expect([cells[0], cells.at(-1), cells.length]).toEqual([from, cell, pauses.length])
      expect(cells.every((one, i) => !i || one === (cells[i - 1] === 1 ? 10 : cells[i - 1]! - 1))).toBe(true)
      expect(pauses.slice(-7, -1)).toEqual([200, 200, 200, 400, 400, 400])
    }
})
