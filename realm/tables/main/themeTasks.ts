import { PC } from '#state/function-ids'
import { functionIcon, icon, MORE } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { dressUp } from '../heroes/dressUp'
import { reward } from '../itemNew'
import { extend, table } from '../rows'
import { COUNT, placeOf } from '../task'
import { COIN, JADE, PILL, PLAQUE, SCROLL, SILK, SUMMONS, TALLY } from '../things'

extend(functionOpen, { [PC.THEMELSKIN]: { name: '华裳任务', playerLv: 5 }, [PC.JTITLE]: { name: '称号任务', playerLv: 5 } })
extend(functionIcon, {
  3240: icon(PC.THEMELSKIN, MORE, 30, 0, ['华裳', 'lotus-feast']),
  3250: icon(PC.JTITLE, MORE, 31, 0, ['称号', 'crown-people']),
})

type Award = [id: number, num: number][]
const task = (desc: string, taskType: number, num: number, days: number, ...award: Award) => ({
  desc,
  taskType,
  num,
  days,
  taskReward: award.map((one) => reward(...one)),
  jumpId: placeOf(taskType),
})
const numbered = (...tasks: ReturnType<typeof task>[]) =>
  Object.fromEntries(tasks.map((one, i) => [i + 1, one])) as Record<number, (typeof tasks)[number]>
const all = (...award: Award) => award.map((one) => reward(...one))
export const themeTaskL = table()({
  1: {
    show: 'spring',
    finalReward: all([SILK, 20], [PLAQUE, 3], [JADE, 300]), // enough for a dress
    subId: numbered(
      task('登录游戏1天', COUNT.login, 1, 1, [1, 10_000]),
      task('通关主线关卡5次', COUNT.stages, 5, 1, [SCROLL, 5], [COIN, 20_000]),
      task('进行快速作战3次', COUNT.quickBattles, 3, 1, [PILL, 2]),
      task('开启10个宝箱', COUNT.chests, 10, 2, [SUMMONS, 1]),
      task('累计登录3天', COUNT.login, 3, 3, [2, 80]),
    ),
  },
})
/** What waits at the end to be worn, and is had nowhere else. */
export const TITLE = 203
export const FRAME = 303
export const themeTaskD = table()({
  1: {
    show: dressUp[TITLE]!.name,
    finalReward: all([TALLY, 2], [JADE, 200]),
    subId: numbered(
      task('主公等级达到10级', COUNT.level, 10, 0, [1, 20_000]),
      task('通关主线关卡10次', COUNT.stages, 10, 0, [SCROLL, 8]),
      task('消耗500玉币', COUNT.spent, 500, 0, [SUMMONS, 2]),
      task('招募武将10次', COUNT.recruits, 10, 0, [PLAQUE, 1]),
    ),
  },
})
