import { PLAIN } from '#features/events/treasure-bowl/rules'
import type { getTreasureBowl } from '#features/events/treasure-bowl/treasure-bowl.tables'
import { PC } from '#state/function-ids'
import { addEvent, rounds } from '../event'
import { MORE } from '../functionIcon'
import { numbered, table } from '../rows'
import { COUNT } from '../task'

addEvent(PC.JUBAOPENG, {
  name: '聚宝盆',
  id: 3220,
  playerLv: 12,
  icon: [MORE, 4, 0, ['宝盆', 'royalChest-wealth']],
  gives: [],
  runs: rounds(14, 28, 1, 15),
  help: {
    322001:
      '将玉币存入聚宝盆，每日0点可领取利息。<br/>完成聚宝盆的任务可提高每日利率。<br/>活动最后两天不再接受存入，可取回全部本金；未取回的本金与利息将通过邮件返还。',
  },
})
/** Interest a day, in hundredths of a percent, and what each task adds to it; how much goes in, and how much more for each level of nobility. */
export const BOWL = { rate: 100, bonus: 50, holds: 3000, more: 500 }
const RECHARGE = 1
/** `deed` left out: what is recharged, in yuan. */
export const bowlTasks = [
  { desc: '活动期间累计登录5天', goal: 5, deed: COUNT.login },
  { desc: '活动期间累计招募武将30次', goal: 30, deed: COUNT.recruits },
  { desc: '活动期间累计消耗1000玉币', goal: 1000, deed: COUNT.spent },
  { desc: '活动期间累计充值30元', goal: 30 },
]
const tasks = bowlTasks.map(({ desc, goal, deed }) =>
  deed ? { taskType: PLAIN, desc, param: goal, num: 0 } : { taskType: RECHARGE, desc, param: 0, num: 100 * goal },
)
export const treasureBowl = table<typeof getTreasureBowl>()({
  1: { costItem: 0, subId: numbered(tasks) },
})
