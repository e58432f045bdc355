import type { getEveryoneUp, getEveryoneUpBox } from '#features/events/everyone-up/everyone-up.tables'
import { PC } from '#state/function-ids'
import { addEvent, rounds } from './event'
import { TOP } from './functionIcon'
import { GOALS, type Goal, mission } from './goals'
import { table } from './rows'
import { COIN, JADE } from './things'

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
    chain(101, 'level', [15, 2, [COIN, 50_000]], [20, 3, [JADE, 100]], [25, 4, [1011, 1]], [30, 6, [1003, 1]], [40, 8, [1011, 3]]),
    chain(111, 'quickBattles', [3, 1, [1006, 3]], [8, 2, [1006, 5]], [15, 3, [1013, 10]], [30, 5, [1015, 3]]),
    chain(121, 'login', [1, 1, [JADE, 50]], [3, 2, [1010, 3]], [6, 4, [1011, 1]]),
  ),
  2: group(
    '武将培养',
    chain(201, 'heroLevel', [30, 2, [1015, 2]], [45, 3, [1015, 3]], [60, 4, [1015, 5]], [80, 6, [1003, 1]], [100, 8, [1014, 1]]),
    chain(211, 'heroStars', [5, 2, [1012, 10]], [6, 4, [1011, 1]], [7, 6, [1003, 1]], [8, 8, [1014, 1]]),
    chain(221, 'heroes', [8, 1, [1010, 2]], [12, 2, [1010, 5]], [16, 4, [1011, 2]]),
  ),
  3: group(
    '招贤纳士',
    chain(301, 'recruits', [10, 2, [1010, 3]], [30, 3, [1010, 5]], [60, 4, [1011, 2]], [100, 6, [1011, 3]]),
    chain(311, 'spent', [500, 1, [COIN, 50_000]], [1500, 3, [1015, 3]], [4000, 5, [1003, 1]]),
  ),
  4: group(
    '征战四方',
    chain(401, 'stages', [20, 2, [COIN, 50_000]], [40, 3, [JADE, 100]], [60, 4, [1015, 3]], [90, 6, [1003, 1]], [120, 8, [1003, 2]]),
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
      1: box(1, 8, [1010, 5], [COIN, 50_000]),
      2: box(2, 24, [1011, 2], [JADE, 200]),
      3: box(3, 50, [1003, 2], [1015, 5]),
      4: box(4, 90, [1014, 2], [1011, 5], [JADE, 600]),
    },
  },
})
