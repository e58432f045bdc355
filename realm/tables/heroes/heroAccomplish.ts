/*
 * Sets up a timed event: eight tasks with their texts, targets and rewards, besides its function,
 * icon, factors and help text. It all happens while the module loads. As the table is built,
 * `task` returns each row and records its goal in `heroAccomplishGoals`, so the table and the list
 * stay in one order.
 */
import type { getHeroAccomplish } from '#features/events/hero-tasks/hero-tasks.tables'
import { PC } from '#state/function-ids'
import { factors } from '../factors'
import { functionIcon, icon, MORE } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { type Goal, mission } from '../goals'
import { extend, table } from '../rows'
import { CHEST, COIN, JADE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, TONIC } from '../things'
import { tipsShow } from '../tipsShow'

/** The days on which the tasks are offered: a realm opens on its fifteenth. */
const FIRST = 1
const LAST = 45
const HERO = 203
const KIND_HERO = 4
extend(functionOpen, { [PC.LIMIT_TASK]: { name: '限时名将', playerLv: 10 } })
extend(functionIcon, { 1200: icon(PC.LIMIT_TASK, MORE, 2, 1, ['赵云', 'spear-war']) })
extend(factors, { 39100: { value: `${FIRST},${LAST}` }, 39101: { value: `[${KIND_HERO},${HERO},1]` } })
extend(tipsShow, {
  120001: {
    text: '活动期间完成任务，即可领取对应奖励。<br/>领取全部任务奖励后，名将赵云将加入主公麾下。<br/>活动结束后，已完成的任务仍可领取奖励。',
  },
})

/** What each task counts. */
export const heroAccomplishGoals: Goal[] = []
/**
 * Besides returning the row it pushes the goal, so the goal of task n lies at index n - 1: task 3,
 * 'recruits', at index 2. Position alone tells tasks apart, since 'stages' stands there twice, for
 * 30 and for 60. A further call from elsewhere would break that match.
 */
const task = (goal: Goal, para: number, ...award: [id: number, num: number][]) => {
  const { taskDesc: des, reward, jumpId } = mission(goal, para, ...award)
  heroAccomplishGoals.push(goal)
  return { des, para, reward, jumpId }
}
export const heroAccomplish = table<typeof getHeroAccomplish>()({
  1: task('level', 12, [2, 100], [1, 50_000]),
  2: task('stages', 30, [TALLY, 2], [SCROLL, 10]),
  3: task('recruits', 40, [SUMMONS, 5], [PLAQUE, 1]),
  4: task('heroLevel', 40, [TALLY, 3], [TONIC, 5]),
  5: task('heroes', 12, [SUMMONS, 5], [PILL, 5]),
  6: task('quickBattles', 10, [TONIC, 10], [COIN, 80_000]),
  7: task('heroStars', 6, [CHEST, 1], [TALLY, 3]),
  8: task('stages', 60, [PLAQUE, 3], [JADE, 300]),
})
