import type { getLimitTask } from '#features/commerce/young-king/young-king.store'
import { PC } from '#state/function-ids'
import { activityControl } from '../activityControl'
import { rounds } from '../event'
import { functionOpen } from '../functionOpen'
import { type Goal, mission } from '../goals'
import { extend, numbered, table } from '../rows'
import { COIN, JADE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY } from '../things'
import { tipsShow } from '../tipsShow'

const NAME = '少年君主'
extend(functionOpen, { [PC.YOUNGKING]: { name: NAME, playerLv: 6 } })
extend(tipsShow, {
  55601: { text: '活动期间完成任务即可领取奖励，进度自活动开始时计算。<br/>活动结束后，未领取的奖励将无法领取。' },
})
const row = { funcId: PC.YOUNGKING, openType: 1, name: NAME, icon: '556', banner: '556' }
const desc = '生子当如孙仲谋！完成江东之主的考验，尽享厚礼。'
extend(activityControl, Object.fromEntries(rounds(5, 14, 2, 15).map((run, i) => [1000 * PC.YOUNGKING + i, { ...row, desc, ...run }])))

const task = (goal: Goal, num: number, ...prizes: [id: number, num: number][]) => {
  const { taskDesc, reward: award, jumpId } = mission(goal, num, ...prizes)
  return { goal, num, award, shown: { need: [{ num }], sce: taskDesc.replace(String(num), '{0}'), award, jumpId } }
}
/** By run. */
export const kingTasks = {
  1: [
    task('login', 1, [COIN, 20_000], [SUMMONS, 1]),
    task('login', 3, [JADE, 100], [PLAQUE, 1]),
    task('stages', 3, [SCROLL, 10], [COIN, 30_000]),
    task('quickBattles', 5, [PILL, 5], [SCROLL, 10]),
    task('recruits', 10, [SUMMONS, 3], [JADE, 50]),
    task('recruits', 30, [PLAQUE, 2], [TALLY, 2]),
    task('spent', 500, [TALLY, 1], [JADE, 50]),
    task('spent', 2000, [PLAQUE, 3], [TALLY, 3]),
  ],
  2: [
    task('login', 2, [COIN, 30_000], [SUMMONS, 2]),
    task('login', 4, [JADE, 150], [PLAQUE, 1]),
    task('stages', 5, [SCROLL, 15], [PILL, 5]),
    task('quickBattles', 8, [PILL, 10], [COIN, 60_000]),
    task('recruits', 20, [SUMMONS, 5], [JADE, 80]),
    task('recruits', 50, [PLAQUE, 3], [TALLY, 3]),
    task('spent', 1000, [TALLY, 2], [JADE, 80]),
    task('spent', 3000, [PLAQUE, 4], [TALLY, 5]),
  ],
}
export const limitTask = table<typeof getLimitTask>()(
  Object.fromEntries(Object.entries(kingTasks).map(([run, tasks]) => [run, { taskId: numbered(tasks.map(({ shown }) => shown)) }])),
)
