import type { getActiveRoll } from '#features/events/rotary-table/rotary-table.tables'
import { PC } from '#state/function-ids'
import { addEvent, rounds } from '../event'
import { factors } from '../factors'
import { TOP } from '../functionIcon'
import { extend, numbered, table } from '../rows'
import { CHEST, COIN, PEACH, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, TONIC } from '../things'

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
  sub: numbered(prizes.map(([id, num]) => ({ reward: [{ id, num }] }))),
})
export const activeRoll = table<typeof getActiveRoll>()({
  1: ring(
    ...([
      [PEACH, 1],
      [SUMMONS, 2],
      [COIN, 50_000],
      [SCROLL, 10],
      [TALLY, 2],
    ] as [number, number][]),
    ...([
      [5001, 1],
      [TONIC, 5],
      [PILL, 5],
      [SUMMONS, 3],
      [COIN, 80_000],
    ] as [number, number][]),
    ...([
      [CHEST, 1],
      [SCROLL, 15],
      [TONIC, 8],
      [TALLY, 3],
      [PLAQUE, 1],
    ] as [number, number][]),
    ...([
      [3006, 1],
      [PILL, 10],
      [COIN, 100_000],
      [PLAQUE, 2],
      [SUMMONS, 5],
    ] as [number, number][]),
  ),
  2: ring(
    ...([
      [PEACH, 1],
      [SUMMONS, 2],
      [COIN, 50_000],
      [PILL, 8],
      [TALLY, 2],
    ] as [number, number][]),
    ...([
      [3004, 1],
      [TONIC, 5],
      [SCROLL, 12],
      [SUMMONS, 3],
      [COIN, 80_000],
    ] as [number, number][]),
    ...([
      [CHEST, 1],
      [PILL, 10],
      [TONIC, 8],
      [TALLY, 3],
      [PLAQUE, 1],
    ] as [number, number][]),
    ...([
      [5002, 1],
      [SCROLL, 20],
      [COIN, 100_000],
      [PLAQUE, 2],
      [SUMMONS, 5],
    ] as [number, number][]),
  ),
})
