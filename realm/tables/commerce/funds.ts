import type { getFund, getFundBenefits, getGloryFund } from '#features/commerce/welfare/welfare.tables'
import { PC } from '#state/function-ids'
import { charge, pack } from '../charge'
import { addEvent, rounds } from '../event'
import { functionOpen } from '../functionOpen'
import { extend, numbered, table } from '../rows'
import { BREAKSTONE, CHEST, COIN, JADE, PEACH, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'

const FUNDS = 6201
extend(functionOpen, { [FUNDS]: { name: '成长基金', playerLv: 5 } })

const GROWTH = 11310
const SUPER = 11311
const MONTH = 11312
const GLORY = 11313
/** What comes with the purchase itself. */
const fundFor = (name: string, rmb: number) => ({ ...pack(name, rmb), buys: things([JADE, rmb / 10]) })
extend(charge, {
  [GROWTH]: fundFor('成长基金', 9800),
  [SUPER]: fundFor('至尊基金', 19_800),
  [MONTH]: pack('超级基金', 12_800),
  [GLORY]: pack('永久基金', 32_800),
})

/** Besides jade, in turn. */
const GROWS = things([SUMMONS, 2], [BREAKSTONE, 100], [PILL, 5], [SCROLL, 20], [PLAQUE, 1])
const grows = (jade: number, levels: number[]) =>
  numbered(levels.map((lv, i) => ({ lv, reward: [{ id: JADE, num: jade * (1 + Math.floor(i / 3)) }, GROWS[i % GROWS.length]!] })))
export const fund = table<typeof getFund>()({
  1: { chargeID: GROWTH, id: grows(200, [6, 8, 10, 12, 15, 18, 21, 25, 30, 35, 40, 45, 50]) },
  2: { chargeID: SUPER, id: grows(400, [10, 14, 18, 22, 26, 30, 35, 40, 45, 50, 55, 60, 70]) },
})
/** The first opens with the purchase of whoever is among the first players. */
export const FIRST_BUYERS = 10
const benefit = (lv: number, free: [id: number, num: number], ...more: [id: number, num: number][]) => ({
  lv,
  reward: things(free),
  fundReward: things(...more),
})
const benefits = (times: number) => ({
  id: numbered([
    benefit(FIRST_BUYERS, [COIN, 20_000], [JADE, 50 * times]),
    benefit(50, [SCROLL, 5], [JADE, 80 * times]),
    benefit(100, [SUMMONS, 1], [SUMMONS, 2 * times]),
    benefit(200, [PILL, 3], [JADE, 100 * times], [PILL, 5 * times]),
    benefit(300, [BREAKSTONE, 100], [PLAQUE, times], [BREAKSTONE, 200 * times]),
    benefit(500, [SUMMONS, 2], [JADE, 200 * times], [TALLY, times]),
    benefit(800, [PLAQUE, 1], [PLAQUE, 2 * times], [CHEST, times]),
  ]),
})
export const fundBenefits = table<typeof getFundBenefits>()({ 1: benefits(1), 2: benefits(2) })

/** Two funds that run for a month each. On every fifth day the player chooses. */
export const MONTH_DAYS = 30
const desc = '购买后每日领取，逾期未领的奖励将于基金结束后经邮件送达。'
const month = rounds(MONTH_DAYS, MONTH_DAYS)
addEvent(PC.SUPER_FUND, { name: '超级基金', playerLv: 7, desc, runs: month })
addEvent(PC.FOREVER_FUND, { name: '永久基金', playerLv: 10, desc, runs: month.map((run) => ({ ...run, mainId: 2 })) })
const daily = (times: number) => {
  const fixed = things([JADE, 60 * times], [SCROLL, 8 * times], [JADE, 60 * times], [PILL, 4 * times])
  const choice = things([PLAQUE, times], [TALLY, times], [SUMMONS, 3 * times], [BREAKSTONE, 200 * times])
  const last = things([PEACH, times], [CHEST, 3 * times], [PLAQUE, 4 * times])
  const dayOf = (day: number) => {
    if (day % 5) return { fixedReward: [fixed[(day % 5) - 1]!] }
    return { customizeReward: day === MONTH_DAYS ? last : choice }
  }
  return numbered(Array.from({ length: MONTH_DAYS }, (_, i) => dayOf(i + 1)))
}
export const gloryFund = table<typeof getGloryFund>()({
  1: { chargeId: MONTH, oldPrice: 1280, day: daily(1) },
  2: { chargeId: GLORY, oldPrice: 3280, day: daily(3) },
})
