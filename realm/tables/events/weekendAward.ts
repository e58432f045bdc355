import type { weekendAwardRows } from '#features/events/weekend-reward/weekend-reward.tables'
import { functionIcon, icon, TOP } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'
import { CHEST, COIN, JADE, PILL, PLAQUE, SUMMONS, TALLY } from '../things'

const WEEKEND = 830
extend(functionOpen, { [WEEKEND]: { name: '周末豪礼', playerLv: 8 } })
extend(functionIcon, { [WEEKEND]: icon(WEEKEND, TOP, 4, 0, ['周末', 'lotus-land']) })

const gift = (time: number, ...award: [id: number, num: number][]) => ({ time, award: award.map(([id, num]) => ({ id, num })) })
export const weekendAward = table<(id: number) => ReturnType<typeof weekendAwardRows>[number]>()({
  1: gift(1, [SUMMONS, 3], [COIN, 50_000]),
  2: gift(6, [PLAQUE, 2], [TALLY, 3], [JADE, 100]),
  3: gift(7, [CHEST, 1], [PILL, 10], [JADE, 150]),
})
