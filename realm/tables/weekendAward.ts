import type { weekendAwardRows } from '#features/events/weekend-reward/weekend-reward.tables'
import { functionIcon, icon, TOP } from './functionIcon'
import { functionOpen } from './functionOpen'
import { extend, table } from './rows'

const WEEKEND = 830
extend(functionOpen, { [WEEKEND]: { name: '周末豪礼', playerLv: 8 } })
extend(functionIcon, { [WEEKEND]: icon(WEEKEND, TOP, 4, 0, ['周末', 'lotus-land']) })

const gift = (time: number, ...award: [id: number, num: number][]) => ({ time, award: award.map(([id, num]) => ({ id, num })) })
export const weekendAward = table<(id: number) => ReturnType<typeof weekendAwardRows>[number]>()({
  1: gift(1, [1010, 3], [1, 50_000]),
  2: gift(6, [1011, 2], [1015, 3], [2, 100]),
  3: gift(7, [1003, 1], [1013, 10], [2, 150]),
})
