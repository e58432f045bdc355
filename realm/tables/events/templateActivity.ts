import type { getTemplateActivity } from '#state/events.tables'
import { PC } from '#state/function-ids'
import { activityControl } from '../activityControl'
import { rounds } from '../event'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { extend, numbered, table } from '../rows'
import { PLACE } from '../system'
import { COUNT } from '../task'
import { CHEST, COIN, JADE, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'
import { tipsShow } from '../tipsShow'

/** What an act is good for besides its rewards. */
export const ACT = { none: 1, battles: 2, dispatches: 3 }
extend(factors, { 41006: { value: '1' } }) // free quick battles more

/** In a round of six weeks: what brings points in each act, and how many. */
const ACTS = [
  {
    func: PC.WEALTHY_ACT1,
    name: '富甲天下',
    type: ACT.none,
    first: 15,
    most: 9000,
    jump: PLACE.recruit,
    desc: '活动期间每消耗1玉币，获得1积分。',
    points: { [COUNT.spent]: 1 },
    goals: [100, 500, 1500, 4000, 10_000, 25_000],
  },
  {
    func: PC.WEALTHY_ACT2,
    name: '江东商会',
    type: ACT.battles,
    first: 29,
    most: 1200,
    jump: PLACE.stages,
    desc: '通关主线关卡得10积分，快速作战得20积分；活动期间每日多一次免费快速作战。',
    points: { [COUNT.stages]: 10, [COUNT.quickBattles]: 20 },
    goals: [20, 60, 120, 240, 400, 800],
  },
  {
    func: PC.WEALTHY_ACT3,
    name: '西凉豪富',
    type: ACT.dispatches,
    first: 1,
    most: 2000,
    jump: PLACE.recruit,
    desc: '招募武将得10积分，开启宝箱得5积分；活动期间派遣费用降低30%。',
    points: { [COUNT.recruits]: 10, [COUNT.chests]: 5 },
    goals: [50, 150, 300, 600, 1200, 2400],
  },
]
const DAYS = 7
const ROUND = 42
const prizes = [
  things([COIN, 30_000], [SUMMONS, 1]),
  things([SCROLL, 15], [SUMMONS, 2]),
  things([JADE, 80], [PLAQUE, 1], [SCROLL, 20]),
  things([JADE, 150], [PLAQUE, 2], [TALLY, 2]),
  things([JADE, 300], [TALLY, 5], [CHEST, 1]),
  things([JADE, 600], [TALLY, 10], [CHEST, 3]),
]
/** The better the place, the more it takes and brings. */
const places = (most: number) =>
  (
    [
      [1, 1, 0.5, 2000],
      [2, 3, 0.3, 1200],
      [4, 10, 0.1, 600],
      [11, 20, 0.03, 300],
      [21, 50, 0.005, 150],
    ] as const
  ).map(([first, last, share, jade]) => ({
    rank: [first, last] as [number, number],
    need: Math.ceil(most * share),
    reward: things([JADE, jade], [PLAQUE, Math.ceil(jade / 200)], [COIN, 100 * jade]),
  }))

for (const [i, { func, name, first, desc }] of ACTS.entries()) {
  extend(functionOpen, { [func]: { name, playerLv: 8 } })
  extend(tipsShow, {
    [130_001 + i]: { text: `${desc}<br/>积分达到目标即可领取奖励。<br/>活动结束后，根据最终积分排名，通过邮件发放排名奖励。` },
  })
  const row = { funcId: func, openType: 1, name, desc, icon: '550', banner: '550', mainId: i + 1 }
  extend(
    activityControl,
    Object.fromEntries(rounds(DAYS, ROUND, 1, first).map((run, n) => [1000 * func + n, { ...row, ...run, mainId: i + 1 }])),
  )
}
export const templateActivity = table<typeof getTemplateActivity, 'func' | 'name' | 'most' | 'weights'>()(
  Object.fromEntries(
    ACTS.map(({ func, name, type, points: weights, goals, most, jump }, i) => [
      i + 1,
      {
        func,
        name,
        type,
        weights,
        most,
        places: places(most),
        sId: numbered(goals.map((points, n) => ({ title: `积分达到${points}`, points, reward: prizes[n]!, jump }))),
      },
    ]),
  ),
)
