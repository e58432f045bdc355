import { expect, test } from 'vitest'
import { MathUtils, Point, Rect, SortUtil } from '.'

const { halfAngle, plusAngle, rangedArray, numberAsHexString, toFixed, toFixedNo, precision, findLine, getRadian, angle } = MathUtils
test.each<[string, unknown, unknown]>([
  ['half turns', [270, -200, 90, 540].map(halfAngle), [-90, 160, 90, 180]],
  ['whole turns', [-90, 370].map(plusAngle), [270, 10]],
  ['radians', [-1, 7].map(MathUtils.correctRadians), [2 * Math.PI - 1, 7 - 2 * Math.PI]],
  ['directions', [getRadian(0, 0, 0, 2), angle(0, 2, 0, 0)], [-Math.PI / 2, 90]],
  ['inner numbers', rangedArray(1, 5), [2, 3, 4]],
  ['numbers with bounds, downwards', rangedArray(5, 1, 1, true, true), [5, 4, 3, 2, 1]],
  ['hexadecimal', [numberAsHexString(255, 4), numberAsHexString(-1)], ['00FF', 'FFFFFFFF']],
  [
    'rounding',
    [toFixed(3.1449, 2), toFixed(2.675), toFixed('1.55', 1), precision(Number.NaN), precision(0.1 + 0.2)],
    [3.14, 3, 1.6, 0, 0.3],
  ],
  ['cutting', [toFixedNo(3.149, 2), toFixedNo(4.35, 2), toFixedNo(-2.9), toFixedNo(1.5e-7, 2), toFixedNo(7, 2)], [3.14, 4.35, -2, 0, 7]],
  ['equal masses that meet', MathUtils.momentumConservation(3, -1, 2, 2), [-1, 3]],
  [
    'a line',
    findLine({ x: 64, y: 0 }, 1, { x: 0, y: 0 }),
    [
      [0, 0],
      [32, 0],
    ],
  ],
  ['a line without a way', findLine({ x: 5, y: 5 }, 0, { x: 5, y: 5 }), [[5, 5]]],
  ['a line without an end', findLine(null), undefined],
])('%s', (_, got, wanted) => expect(got).toEqual(wanted))
test('a text that is no number is refused', () => expect(() => toFixed('NaN')).toThrow('该字符串不能正确转换成数值类型'))

test('points', () => {
  const point = new Point(3, 4)
  expect([point.length, point.add(new Point(1, 1)), Point.interpolate(point, new Point(), 0.5)]).toEqual([
    5,
    new Point(4, 5),
    new Point(1.5, 2),
  ])
  point.normalize(10)
  expect(`${point}`).toBe('(x=6, y=8)')
  const zero = new Point()
  zero.normalize(5)
  expect(zero).toEqual(new Point())
  const up = Point.polar(2, Math.PI / 2)
  expect([up.x, up.y]).toEqual([expect.closeTo(0), expect.closeTo(2)])
})

test('rectangles', () => {
  const rect = new Rect(10, 10, 20, 20)
  rect.left = 5
  rect.bottom = 40
  expect(rect).toEqual(new Rect(5, 10, 25, 30))
  expect([rect.contains(5, 10), rect.containsPoint(new Point(5, 10))]).toEqual([true, false])
  expect(rect.intersection(new Rect(20, 0, 50, 20))).toEqual(new Rect(20, 10, 10, 10))
  expect(rect.intersection(new Rect(100, 0, 5, 5)).isEmpty()).toBe(true)
  rect.inflatePoint(new Point(1, 2))
  expect(rect).toEqual(new Rect(4, 8, 27, 34))
})

test('sorting', () => {
  const list = [3, 1, 2]
  expect([SortUtil.sortBy(list), SortUtil.sortBy(list, true), list]).toEqual([
    [3, 2, 1],
    [1, 2, 3],
    [3, 1, 2],
  ])
  expect(SortUtil.sortBy(list, true, false)).toBe(list)
  expect(list).toEqual([1, 2, 3])

  const rows = [
    [1, 5],
    [2, 9],
    [2, 4],
    [1, 1],
  ].map(([level, id]) => ({ level: level!, id: id!, own: { id: id! } }))
  const ids = (some: typeof rows) => some.map(({ id }) => id)
  expect(ids(SortUtil.sortBy2(rows, 'id'))).toEqual([9, 5, 4, 1])
  expect(ids(SortUtil.sortBy3(rows, ['level', 'id']))).toEqual([1, 5, 4, 9])
  expect(ids(SortUtil.sortBy4(rows, [['level'], ['own', 'id']], [false, true]))).toEqual([4, 9, 1, 5])
  expect(SortUtil.sortBy4(null, [], [])).toEqual([])
  expect(ids(SortUtil.sortBy5(rows, ['level', 'id'], [true, false]))).toEqual([4, 9, 1, 5])
})
