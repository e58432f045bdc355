import type { starUpRows } from '#features/commerce/star-up-gift/star-up-gift.store'
import { PC } from '#state/function-ids'
import { functionOpen } from '../functionOpen'
import { extend, numbered, table } from '../rows'
import { CHEST, JADE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY } from '../things'
import { tipsShow } from '../tipsShow'

extend(functionOpen, { [PC.STARUP_GIFT]: { name: '升星有礼', playerLv: 6 } })
extend(tipsShow, {
  304001: { text: '活动期间，麾下武将达到要求的星级与数量，即可领取奖励。<br/>每一期的奖励更为丰厚，每项奖励只能领取一次。' },
})
type Thing = readonly [id: number, num: number]
/** So many heroes of so many stars. */
const task = (heroes: number, stars: number, ...award: Thing[]) => ({
  heroes,
  stars,
  award: award.map(([id, num]) => ({ id, num })),
})
const tasks = (stars: number) => [
  task(1, stars, [SUMMONS, 2], [SCROLL, 10]),
  task(3, stars, [SUMMONS, 3], [PILL, 10]),
  task(1, stars + 1, [PLAQUE, 1], [TALLY, 1], [JADE, 50]),
  task(3, stars + 1, [PLAQUE, 2], [TALLY, 2], [JADE, 100]),
  task(1, stars + 2, [TALLY, 3], [CHEST, 1], [JADE, 150]),
  task(3, stars + 2, [TALLY, 5], [CHEST, 2], [JADE, 300]),
]
/** A week in four, each time for more stars. Whoever comes late has the first ones again in the third week. */
const WEEK = 6
const ROUND = 28
const days = (min: number) => ({ min, max: min + WEEK })
const RUNS = [[days(1), days(15)], ...[2, 3, 4, 5, 6].map((round) => [days((round - 1) * ROUND + 1)])]
export const starTasks = numbered(RUNS.map((_, i) => tasks(5 + i)))
const shown = ({ heroes, stars, award }: ReturnType<typeof task>) => ({
  need: [{ num: heroes }],
  desc: `拥有${heroes}名${stars}星武将`,
  award,
})
export const starUp = table<(id: number) => ReturnType<typeof starUpRows>[number]>()(
  numbered(RUNS.map((limit, i) => ({ limit, subId: numbered(starTasks[i + 1]!.map((one) => shown(one))) }))),
)
