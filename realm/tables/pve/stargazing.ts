/*
 * Defines two tickets, STARS and SUN, and the two pools they are spent on, with the prices of a
 * draw, the prizes and the rewards for reaching a total. The imported STARS is the feature's
 * function id and is renamed FUNC, because this module exports an item under the same name. Other
 * tables import the two tickets to hand them out as rewards.
 */
import { STARS as FUNC, PRICES, REFRESH } from '#features/pve/stargazing/rules'
import type { getStarBuildingReward } from '#features/pve/stargazing/stargazing.tables'
import { factors } from '../factors'
import { functionIcon, icon, MORE } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { item, itemNew, KIND } from '../itemNew'
import { extend, table } from '../rows'
import { system } from '../system'
import { CHEST, COIN, ORE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, TONIC, things } from '../things'

/** With which the stars are asked, and the sun. */
export const STARS = 1161
export const SUN = 1162
extend(itemNew, {
  [STARS]: item('观星符', 'talisman', 5, '焚符问天，可在星楼观星一次。'),
  [SUN]: item('逐日镜', 'mirror', 7, '聚日光于镜，可在星楼观日一次。'),
})
extend(functionOpen, { [FUNC]: { name: '星楼', playerLv: 11 } })
extend(functionIcon, { [FUNC]: icon(FUNC, MORE, 5, 0, ['星楼', 'star-people']) })
extend(system, { [FUNC]: { name: '星楼', functionId: FUNC, linkID: FUNC, gives: ['starPool', 'starBuildingReward'] } })
/**
 * Writes a cost as text, a list of kind, id and amount, since factors hold strings.
 */
const price = (id: number, num: number) => ({ value: `[${KIND.item},${id},${num}]` })
// Keyed by pool and then by number of draws: ten at once cost nine tickets, so one is free.
extend(factors, {
  [PRICES[1][1]]: price(STARS, 1),
  [PRICES[1][10]]: price(STARS, 9),
  [PRICES[2][1]]: price(SUN, 1),
  [PRICES[2][10]]: price(SUN, 9),
  [REFRESH]: { value: '50' },
})

/** What may lie on a ring: two great prizes, each to be had once, and six others. */
export const starPool = table()({
  1: {
    great: things([3003, 1], [3005, 1], [3013, 1], [3032, 1], [PLAQUE, 3], [TALLY, 2]),
    small: things([3002, 1], [3007, 1], [3012, 1], [3043, 1], [SUMMONS, 1], [SCROLL, 10], [PILL, 5], [TONIC, 5], [ORE, 30], [COIN, 20_000]),
  },
  2: {
    great: things([3004, 1], [3006, 1], [PLAQUE, 10], [CHEST, 3], [TALLY, 5]),
    small: things(
      [3003, 1],
      [3005, 1],
      [3013, 1],
      [3032, 1],
      [PLAQUE, 1],
      [SUMMONS, 3],
      [SCROLL, 30],
      [PILL, 15],
      [TALLY, 1],
      [COIN, 80_000],
    ),
  },
})
/**
 * The item is a list even though each target gives a single thing.
 */
const target = (demand: number, id: number, num: number) => ({ demand, item: [{ id, num }] })
/**
 * Rows match the pools in starPool. The first pool's fourth target gives 2 SUN, the ticket of the
 * second pool, and both last targets give heroes' entries 3004 and 3006, which are also great
 * prizes there.
 */
export const starBuildingReward = table<typeof getStarBuildingReward>()({
  1: {
    id: { 1: target(50, 1012, 10), 2: target(150, 1010, 2), 3: target(300, 1011, 2), 4: target(600, SUN, 2), 5: target(1000, 3004, 1) },
  },
  2: {
    id: { 1: target(50, 1013, 20), 2: target(150, 1011, 2), 3: target(300, 1015, 5), 4: target(600, 1003, 5), 5: target(1000, 3006, 1) },
  },
})
