import type { getActiveRoll } from '#features/events/rotary-table/rotary-table.tables'
import { PC } from '#state/function-ids'
import { addEvent, rounds } from './event'
import { factors } from './factors'
import { TOP } from './functionIcon'
import { extend, table } from './rows'

/** Points for one draw and for ten; so much jade brings a point. */
extend(factors, { 35000: { value: '[10,100]' } })
export const JADE_A_POINT = 10
addEvent(PC.ACTIVE_ROLL, {
  name: '聚宝盘',
  playerLv: 14,
  icon: [TOP, 5, 1, ['聚宝', 'tripod-wealth']],
  gives: ['activeRoll'],
  help: {
    350001: `活动期间每消耗${JADE_A_POINT}玉币，可得1积分。<br/>消耗10积分可抽取一次，所得珍宝不会重复。<br/>二十件珍宝，终将尽归主公。`,
  },
  runs: rounds(7, 28, 2, 15),
})

const ring = (...prizes: [id: number, num: number][]) => ({
  sub: Object.fromEntries(prizes.map(([id, num], i) => [i + 1, { reward: [{ id, num }] }])),
})
export const activeRoll = table<typeof getActiveRoll>()({
  1: ring(
    ...([
      [1014, 1],
      [1010, 2],
      [1, 50_000],
      [1012, 10],
      [1015, 2],
    ] as [number, number][]),
    ...([
      [5001, 1],
      [1006, 5],
      [1013, 5],
      [1010, 3],
      [1, 80_000],
    ] as [number, number][]),
    ...([
      [1003, 1],
      [1012, 15],
      [1006, 8],
      [1015, 3],
      [1011, 1],
    ] as [number, number][]),
    ...([
      [3006, 1],
      [1013, 10],
      [1, 100_000],
      [1011, 2],
      [1010, 5],
    ] as [number, number][]),
  ),
  2: ring(
    ...([
      [1014, 1],
      [1010, 2],
      [1, 50_000],
      [1013, 8],
      [1015, 2],
    ] as [number, number][]),
    ...([
      [3004, 1],
      [1006, 5],
      [1012, 12],
      [1010, 3],
      [1, 80_000],
    ] as [number, number][]),
    ...([
      [1003, 1],
      [1013, 10],
      [1006, 8],
      [1015, 3],
      [1011, 1],
    ] as [number, number][]),
    ...([
      [5002, 1],
      [1012, 20],
      [1, 100_000],
      [1011, 2],
      [1010, 5],
    ] as [number, number][]),
  ),
})
