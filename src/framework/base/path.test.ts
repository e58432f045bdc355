import { expect, test } from 'vitest'
import { AStar, BinaryHeap, LineGenerator, Path, PathLineUtils } from '.'

/** Cells as texts: "0,0 1,1". */
const cell = (text: string) => {
  const [x, y] = text.split(',').map(Number)
  return { x: x!, y: y! }
}
const cells = (text: string) => text.split(' ').map(cell)
const text = (points: readonly { x: number; y: number }[] = []) => points.map(({ x, y }) => `${x},${y}`).join(' ')
/** Rows as seen; "#" is a wall. */
const grid = (map: string) => {
  const rows = map.split('/')
  return [...rows[0]!].map((_, x) => rows.map((row) => row[x]!))
}
const free = (sign: string) => sign !== '#'
const open = '...../...../...../...../.....'

test.each([
  ['diagonally over open ground', open, '5', '0,0', '2,2', '0,0 1,1 2,2'],
  ['straight in four directions', open, '4', '0,0', '0,2', '0,0 0,1 0,2'],
  ['past a corner only where both sides are free', '.#/..', '5', '0,0', '1,1', '0,0 0,1 1,1'],
  ['past any corner in eight directions', '.#/..', '8', '0,0', '1,1', '0,0 1,1'],
  ['to the free cell before a target in a wall', '...##', '5', '0,0', '4,0', '0,0 1,0 2,0'],
  ['out of a wall', '...../...../..#../.....', '5', '2,2', '0,1', '1,1 0,1'],
  ['nowhere when it is there', open, '5', '1,1', '1,1', ''],
  ['nowhere when there is no way', '.#./.#.', '8', '0,0', '2,0', ''],
  ['nowhere off the map', open, '5', '0,0', '9,0', ''],
] as const)('goes %s', (_, map, mode, from, to, way) => {
  const search = new AStar(grid(map), free, mode)
  for (const heap of [true, false, true]) {
    search.setBMH(heap)
    expect(text(search.findPath(cell(from), cell(to)))).toBe(way)
  }
})

test('a search needs to know what can be walked on', () => {
  expect(() => new AStar(grid(open)).findPath(cell('0,0'), cell('1,0'))).toThrow()
  expect(() => new Path(grid(open), free).findPath(cell('0,0'), cell('1,0'))).toThrow()
})

test('smoothing keeps the corners of a wall and drops turns in open ground', () => {
  const around = new AStar(grid('...../.###./...#./.....'), free, '4')
  const way = around.findPath(cell('2,2'), cell('2,0'))
  expect(way).toHaveLength(7)
  expect(text(around.getOptimizePath(way, false))).toBe('2,2 0,2 0,0 2,0')
  expect(text(new AStar(grid(open), free).getOptimizePath(cells('0,0 1,0 2,0 2,1 2,2')))).toBe('0,0 2,2')
  expect([around.getOptimizePath([]), around.getOptimizePath()]).toEqual([[], undefined])
})

test.each([
  ['0,0', '3,1', true, '0,0 1,0 2,1 3,1'],
  ['0,0', '3,1', false, '0,0 1,0 1,1 2,0 2,1 3,1'],
  ['0,0', '2,2', false, '0,0 0,1 1,0 1,1 1,2 2,1 2,2'],
  ['2,2', '0,0', true, '0,0 1,1 2,2'],
  ['1,3', '1,1', true, '1,1 1,2 1,3'],
  ['1,1', '1,1', true, '1,1'],
])('the line from %s to %s (past corners: %s) crosses %s', (from, to, corner, found) => {
  const line = text(PathLineUtils.getCrossPoint(cell(from), cell(to), corner))
  expect(line.split(' ').sort().join(' ')).toBe(found)
})

test('turns and lengths', () => {
  const way = cells('0,0 1,0 2,0 2,1 3,2')
  expect(text(PathLineUtils.getPeaksInLine(way))).toBe('0,0 2,0 2,1 3,2')
  expect(text(PathLineUtils.getPeaksInLine(way, ({ y }) => !y))).toBe('0,0 2,0 3,2')
  expect(PathLineUtils.getPathLength([[0, 0], { x: 3, y: 4 }, [3, 5]])).toBe(6)
})

test.each([
  ['next', '0,0', '3,1', '0,0 1,0 2,1 3,1'],
  ['next', '2,1', '1,-2', '2,1 2,0 1,-1 1,-2'],
  ['next', '4,4', '4,4', '4,4'],
  ['next2', '0,0', '4,2', '0,0 1,1 2,2 3,2 4,2'],
] as const)('a line by %s from %s to %s', (step, from, to, way) => {
  const line = new LineGenerator()
  line.start(cell(from), cell(to))
  const points = Array.from({ length: line.count() }, () => cell('0,0'))
  for (const point of points) line[step](point)
  expect([text(points), line.hasNext()]).toEqual([way, false])
})

test('a heap gives the smallest first, also after changes in its middle', () => {
  const heap = new BinaryHeap<{ key: number }>('key')
  const items = [5, 3, 8, 3, 9, 1, 7, 2].map((key) => ({ key }))
  for (const one of items) heap.addToBMH(one)
  heap.removeFromBMH(items[2]!)
  heap.removeFromBMHByIndex(99)
  items[4]!.key = 0
  heap.changeFromBMH(items[4]!)
  items[5]!.key = 6
  heap.changeFromBMH(items[5]!)
  const keys: number[] = []
  for (let top = heap.getTop(); top; top = heap.getTop()) {
    keys.push(top.key)
    heap.removeFromBMH(top)
  }
  expect(keys).toEqual([0, 2, 3, 3, 5, 6, 7])
})
