import type { getEveryoneUp, getEveryoneUpBox } from '#features/events/everyone-up/everyone-up.tables'
import { PC } from '#state/function-ids'
import { addEvent, rounds } from '../event'
import { TOP } from '../functionIcon'
import { GOALS, type Goal, mission } from '../goals'
import { table } from '../rows'
import { CHEST, COIN, JADE, PEACH, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, TONIC } from '../things'

addEvent(PC.EVERYONE_UP, {
  name: '全民升级',
  playerLv: 12,
  icon: [TOP, 4, 1, ['升级', 'star-feast']],
  gives: [],
  runs: rounds(10, 20, 1, 15),
})

/** What each task counts. */
export const everyoneUpGoals: Record<number, Goal> = {}
type Award = readonly [id: number, num: number]
/** Tasks of which each follows on the one before. */
const chain = (first: number, goal: Goal, ...steps: [num: number, star: number, award: Award][]) =>
  steps.map(([num, star, award], i) => {
    const { taskDesc: des, reward } = mission(goal, num, award)
    everyoneUpGoals[first + i] = goal
    return [
      first + i,
      { des, taskType: GOALS[goal].kind, num, need: 0, star, award: reward, ...(i < steps.length - 1 && { condition: first + i + 1 }) },
    ] as const
  })
const group = (name: string, ...chains: ReturnType<typeof chain>[]) => ({ name, TaskId: Object.fromEntries(chains.flat()) })
export const everyoneUp = table<typeof getEveryoneUp>()({
  1: group(
    '主公等级',
    chain(101, 'level', [15, 2, [COIN, 50_000]], [20, 3, [JADE, 100]], [25, 4, [PLAQUE, 1]], [30, 6, [CHEST, 1]], [40, 8, [PLAQUE, 3]]),
    chain(111, 'quickBattles', [3, 1, [TONIC, 3]], [8, 2, [TONIC, 5]], [15, 3, [PILL, 10]], [30, 5, [TALLY, 3]]),
    chain(121, 'login', [1, 1, [JADE, 50]], [3, 2, [SUMMONS, 3]], [6, 4, [PLAQUE, 1]]),
  ),
  2: group(
    '武将培养',
    chain(201, 'heroLevel', [30, 2, [TALLY, 2]], [45, 3, [TALLY, 3]], [60, 4, [TALLY, 5]], [80, 6, [CHEST, 1]], [100, 8, [PEACH, 1]]),
    chain(211, 'heroStars', [5, 2, [SCROLL, 10]], [6, 4, [PLAQUE, 1]], [7, 6, [CHEST, 1]], [8, 8, [PEACH, 1]]),
    chain(221, 'heroes', [8, 1, [SUMMONS, 2]], [12, 2, [SUMMONS, 5]], [16, 4, [PLAQUE, 2]]),
  ),
  3: group(
    '招贤纳士',
    chain(301, 'recruits', [10, 2, [SUMMONS, 3]], [30, 3, [SUMMONS, 5]], [60, 4, [PLAQUE, 2]], [100, 6, [PLAQUE, 3]]),
    chain(311, 'spent', [500, 1, [COIN, 50_000]], [1500, 3, [TALLY, 3]], [4000, 5, [CHEST, 1]]),
  ),
  4: group(
    '征战四方',
    chain(401, 'stages', [20, 2, [COIN, 50_000]], [40, 3, [JADE, 100]], [60, 4, [TALLY, 3]], [90, 6, [CHEST, 1]], [120, 8, [CHEST, 2]]),
  ),
})

const chests = { 1: 'box1', 2: 'box2', 3: 'box3', 4: 'box4' } as const
const box = (nth: keyof typeof chests, need: number, ...award: Award[]) => ({
  need,
  boxIcon: [chests[nth], `${chests[nth]}open`] as [string, string],
  award: award.map(([id, num]) => ({ id, num })),
})
export const everyoneUpBox = table<typeof getEveryoneUpBox>()({
  1: {
    box: {
      1: box(1, 8, [SUMMONS, 5], [COIN, 50_000]),
      2: box(2, 24, [PLAQUE, 2], [JADE, 200]),
      3: box(3, 50, [CHEST, 2], [TALLY, 5]),
      4: box(4, 90, [PEACH, 2], [PLAQUE, 5], [JADE, 600]),
    },
  },
})
