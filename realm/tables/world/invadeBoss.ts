import type {
  getInvadeBossRank,
  getInvadeBossServerHarm,
  getInvadeBossTask,
  invadeBossRows,
} from '#features/world/invading-boss/invading-boss.store'
import { INVASION, MOST_BOUGHT, PRICE } from '#features/world/invading-boss/rules'
import { hold } from '../battle/holds'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { extend, numbered, table } from '../rows'
import { system } from '../system'
import { COIN, JADE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'
import { tipsShow } from '../tipsShow'

extend(functionOpen, { [INVASION]: { name: '南蛮入侵', playerLv: 28 } })
extend(system, {
  [INVASION]: { name: '南蛮入侵', functionId: INVASION, linkID: INVASION, gives: ['invadeBoss', 'invadeBossTask', 'invadeBossServerHarm'] },
})
extend(factors, { [PRICE]: { value: '30' } })
extend(tipsShow, {
  970001: {
    text: `每周二、四、六上午十时至晚十时，南蛮巨象来犯。<br/>每期可免费挑战三次，另可购买${MOST_BOUGHT}次；伤害累积计算。<br/>个人伤害达到目标可领取奖励，并按累积伤害排名。<br/>全服伤害越高，人人所得越丰；参战者中另有幸运儿获赠大礼。<br/>排名、档次与幸运奖励于活动结束后通过邮件发放。`,
  },
})
const TUESDAY = 2
const THURSDAY = 4
const SATURDAY = 6
const DAYS = [TUESDAY, THURSDAY, SATURDAY]
const BEASTS = [105, 204, 303]
export const battleOf = (open: number) => INVASION * 1000 + open
for (const [i, beast] of BEASTS.entries()) hold(battleOf(i + 1), 50, beast, 1)
const each = <T>(of: T) => numbered(DAYS.map((_) => of))

export const invadeBoss = table<() => ReturnType<typeof invadeBossRows>[number]>()(
  Object.fromEntries(
    DAYS.map((weel, i) => [
      i + 1,
      {
        startTime: [{ weel, num: 1000 }],
        endTime: [{ weel, num: 2200 }],
        battleTimes: 3,
        luckReward: things([JADE, 300], [PLAQUE, 2], [TALLY, 1]),
      },
    ]),
  ),
)
const TARGETS = [20_000, 50_000, 100_000, 200_000, 500_000, 1_000_000, 2_000_000, 5_000_000]
export const invadeBossTask = table<typeof getInvadeBossTask>()(
  each({
    id: Object.fromEntries(
      TARGETS.map((need, i) => [
        i + 1,
        {
          need,
          sce: '累计伤害{0}',
          reward: things([JADE, 20 + 10 * i], i % 2 ? [PILL, 5 + i] : [SCROLL, 10 + 2 * i], [COIN, 20_000 * (i + 1)]),
        },
      ]),
    ),
  }),
)
const band = (rank: number[], condition: number, jade: number, ...more: [id: number, num: number][]) => ({
  rank,
  condition,
  rankingReward: things([JADE, jade], ...more),
})
export const invadeBossRank = table<typeof getInvadeBossRank>()(
  each({
    id: {
      1: band([1], 50_000, 400, [PLAQUE, 3], [TALLY, 1]),
      2: band([2], 40_000, 300, [PLAQUE, 2], [TALLY, 1]),
      3: band([3], 30_000, 250, [PLAQUE, 2]),
      4: band([4, 10], 20_000, 200, [PLAQUE, 1], [PILL, 10]),
      5: band([11, 30], 5000, 120, [SUMMONS, 2], [PILL, 5]),
      6: band([31, 50], 1000, 80, [SUMMONS, 1], [SCROLL, 10]),
    },
  }),
)
const GRADES = 10
const STEP = 2_000_000
export const invadeBossServerHarm = table<typeof getInvadeBossServerHarm>()(
  each({
    id: Object.fromEntries(
      Array.from({ length: GRADES }, (_, i) => [
        i + 1,
        {
          harmLimitShow: [i * i * STEP, (i + 1) ** 2 * STEP],
          reward: things([JADE, 30 + 15 * i], [COIN, 20_000 * (i + 1)], [SUMMONS, 1 + Math.floor(i / 3)]),
        },
      ]),
    ),
  }),
)
