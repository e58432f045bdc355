import type { getWeekFund } from '#features/commerce/package-hub/week-fund.store'
import { PC } from '#state/function-ids'
import type { Item } from '#state/items'
import { charge, pack } from '../charge'
import { addEvent, rounds } from '../event'
import { extend, table } from '../rows'
import { BREAKSTONE, CHEST, JADE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'

const EVERY = 14
const ROUNDS = 2
addEvent(PC.WEEK_FUND, {
  name: '周基金',
  playerLv: 7,
  desc: '购买后立即可领首日奖励，此后每日再领一份，七日领完。',
  help: {
    562001:
      '一、购买周基金后，每日可领取一份奖励，共七份。\n二、漏领一日不会作废，次日接着领取。\n三、活动结束时尚未领取的奖励，将经邮件送达。',
  },
  runs: rounds(EVERY, EVERY, ROUNDS),
})

const FIRST = 11320
const SECOND = 11321
extend(charge, { [FIRST]: pack('周基金·招贤', 6800), [SECOND]: pack('周基金·练兵', 6800) })
/** `best`: what the page praises before the purchase. */
const fund = (chargeId: number, best: Item[], days: Item[][]) => ({
  chargeId,
  days: Object.fromEntries([best, ...days].map((reward, day) => [day, { reward }])),
})
export const weekFund = table<typeof getWeekFund>()({
  1: fund(FIRST, things([JADE, 1680], [PLAQUE, 9], [SUMMONS, 15], [CHEST, 2]), [
    things([JADE, 680], [SUMMONS, 3]),
    things([JADE, 150], [PLAQUE, 1]),
    things([JADE, 150], [SUMMONS, 4]),
    things([JADE, 150], [PLAQUE, 2]),
    things([JADE, 150], [SUMMONS, 8]),
    things([JADE, 150], [PLAQUE, 2]),
    things([JADE, 250], [PLAQUE, 4], [CHEST, 2]),
  ]),
  2: fund(SECOND, things([JADE, 1680], [SCROLL, 150], [PILL, 40], [TALLY, 5]), [
    things([JADE, 680], [SCROLL, 50]),
    things([JADE, 150], [PILL, 10]),
    things([JADE, 150], [SCROLL, 50], [BREAKSTONE, 200]),
    things([JADE, 150], [PILL, 10]),
    things([JADE, 150], [SCROLL, 50], [BREAKSTONE, 200]),
    things([JADE, 150], [PILL, 20], [TALLY, 2]),
    things([JADE, 250], [BREAKSTONE, 400], [TALLY, 3]),
  ]),
})
