import type { getCelebration, getCelebrationTask } from '#features/events/seven-day-tasks/seven-day-tasks.tables'
import { PC } from '#state/function-ids'
import { addEvent, rounds } from '../event'
import { TOP } from '../functionIcon'
import { GOALS, type Goal, mission } from '../goals'
import { numbered, table } from '../rows'
import { CHEST, COIN, JADE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, TONIC } from '../things'

addEvent(PC.CELEBRATION, {
  name: '七日目标',
  icon: [TOP, 2, 1, ['目标', 'banner-war']],
  gives: [],
  runs: rounds(7, 14, 2),
})

type Award = readonly [id: number, num: number]
/** Only on its own day. */
const TODAY = 1381
const TASKS = 1
const PACKS = 2
const task = (goal: Goal, num: number, ...award: Award[]) => {
  const { taskDesc: desc, ...rest } = mission(goal, num, ...award)
  return { ...rest, desc, taskType: 1, belong: TASKS, point: 1 }
}
const login = (...award: Award[]) => ({ ...task('login', 1, ...award), desc: '今日登录游戏', taskType: TODAY })
/** For jade, at half of what it is worth. */
const pack = (desc: string, price: number, times: number, ...award: Award[]) => ({
  desc,
  taskType: 0,
  belong: PACKS,
  num: 0,
  point: 1,
  buyInfo: [price, times],
  jumpId: GOALS.spent.place,
  reward: award.map(([id, num]) => ({ id, num })),
})
/** What each day has on sale besides its own pack. */
const always = [pack('每日赠礼', 0, 1, [COIN, 20_000], [SUMMONS, 1]), pack('军备礼包', 60, 5, [COIN, 60_000], [TONIC, 1])]
const days = [
  [
    login([SUMMONS, 2]),
    task('stages', 8, [COIN, 20_000], [SCROLL, 5]),
    task('level', 8, [JADE, 50]),
    task('recruits', 10, [SUMMONS, 3]),
    pack('招贤礼包', 200, 2, [SUMMONS, 5]),
  ],
  [
    login([TONIC, 3]),
    task('heroLevel', 20, [TALLY, 2]),
    task('quickBattles', 2, [COIN, 30_000]),
    task('spent', 300, [JADE, 100]),
    pack('练兵礼包', 180, 3, [TONIC, 10], [COIN, 50_000]),
  ],
  [
    login([SCROLL, 5]),
    task('heroes', 8, [SUMMONS, 5]),
    task('stages', 20, [TALLY, 3], [COIN, 30_000]),
    task('recruits', 30, [PLAQUE, 1]),
    pack('兵法礼包', 240, 3, [SCROLL, 30]),
  ],
  [
    login([PILL, 5]),
    task('heroLevel', 35, [TALLY, 3]),
    task('quickBattles', 5, [COIN, 50_000]),
    task('spent', 1000, [JADE, 200]),
    pack('突破礼包', 400, 3, [TALLY, 5]),
  ],
  [
    login([TONIC, 5]),
    task('level', 20, [JADE, 150]),
    task('stages', 35, [PLAQUE, 1]),
    task('recruits', 50, [PLAQUE, 2]),
    pack('修为礼包', 300, 3, [PILL, 20]),
  ],
  [
    login([SUMMONS, 3]),
    task('heroStars', 6, [CHEST, 1]),
    task('heroLevel', 50, [TALLY, 5]),
    task('spent', 2500, [JADE, 400]),
    pack('史诗礼包', 600, 2, [CHEST, 1], [SUMMONS, 5]),
  ],
  [
    login([PLAQUE, 1]),
    task('stages', 50, [PLAQUE, 2], [COIN, 100_000]),
    task('heroes', 14, [CHEST, 1]),
    task('recruits', 80, [PLAQUE, 3]),
    pack('名将礼包', 980, 2, [PLAQUE, 5], [TALLY, 5]),
  ],
].map((day) => [...day, ...always])
const idOf = (day: number, nth: number) => 100 * (day + 1) + nth + 1
const rows = days.flatMap((all, day) => all.map((one, nth) => ({ taskId: idOf(day, nth), ...one })))
export const celebrationTask = table<typeof getCelebrationTask, 'goal' | 'point' | 'taskTitle'>()(
  Object.fromEntries(rows.map((row) => [row.taskId, row])),
)

const tagName = [
  { id: TASKS, name: '每日目标' },
  { id: PACKS, name: '特惠礼包' },
]
const subDay = numbered(days.map((all, day) => ({ tagName, contain: all.map((_, nth) => idOf(day, nth)) })))
/** Whoever has done most of it wins the hero, also without buying anything. */
const points = (hero: number) => [
  { point: 5, id: 1010, num: 5 },
  { point: 11, id: 1015, num: 5 },
  { point: 18, id: 1011, num: 3 },
  { point: 25, id: 1003, num: 2 },
  { point: 32, id: hero, num: 1 },
]
export const celebration = table<typeof getCelebration>()({
  1: { banner: 'gate', subDay, pointReward: points(401) },
  2: { banner: 'camp', subDay, pointReward: points(302) },
})
