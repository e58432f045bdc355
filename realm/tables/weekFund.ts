import type { getWeekFund } from '#features/commerce/package-hub/week-fund.store'
import { PC } from '#state/function-ids'
import type { Item } from '#state/items'
import { charge, pack } from './charge'
import { addEvent, rounds } from './event'
import { extend, table } from './rows'

const [EVERY, ROUNDS] = [14, 2]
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

const [FIRST, SECOND] = [11320, 11321]
extend(charge, { [FIRST]: pack('周基金·招贤', 6800), [SECOND]: pack('周基金·练兵', 6800) })
const items = (...all: [id: number, num: number][]): Item[] => all.map(([id, num]) => ({ id, num }))
const [JADE, CHEST, SUMMONS, PLAQUE, SCROLL, PILL, TALLY, ORE] = [2, 1003, 1010, 1011, 1012, 1013, 1015, 100_001]
/** `best`: what the page praises before the purchase. */
const fund = (chargeId: number, best: Item[], days: Item[][]) => ({
  chargeId,
  days: Object.fromEntries([best, ...days].map((reward, day) => [day, { reward }])),
})
export const weekFund = table<typeof getWeekFund>()({
  1: fund(FIRST, items([JADE, 1680], [PLAQUE, 9], [SUMMONS, 15], [CHEST, 2]), [
    items([JADE, 680], [SUMMONS, 3]),
    items([JADE, 150], [PLAQUE, 1]),
    items([JADE, 150], [SUMMONS, 4]),
    items([JADE, 150], [PLAQUE, 2]),
    items([JADE, 150], [SUMMONS, 8]),
    items([JADE, 150], [PLAQUE, 2]),
    items([JADE, 250], [PLAQUE, 4], [CHEST, 2]),
  ]),
  2: fund(SECOND, items([JADE, 1680], [SCROLL, 150], [PILL, 40], [TALLY, 5]), [
    items([JADE, 680], [SCROLL, 50]),
    items([JADE, 150], [PILL, 10]),
    items([JADE, 150], [SCROLL, 50], [ORE, 200]),
    items([JADE, 150], [PILL, 10]),
    items([JADE, 150], [SCROLL, 50], [ORE, 200]),
    items([JADE, 150], [PILL, 20], [TALLY, 2]),
    items([JADE, 250], [ORE, 400], [TALLY, 3]),
  ]),
})
