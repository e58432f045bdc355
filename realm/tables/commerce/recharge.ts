import type { getEverydayCharge, getFirstCharge } from '#features/commerce/recharge/recharge.store'
import { GOLD_OFFER, SELLS_HERO } from '#features/commerce/recharge/rules'
import { PC } from '#state/function-ids'
import type { Item } from '#state/items'
import { charge } from '../charge'
import { functionIcon, icon, MORE, TOP } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'
import { BREAKSTONE, COIN, JADE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'

extend(functionOpen, {
  [PC.DAILYRECHARGE]: { name: '每日充值', playerLv: 6 },
  [PC.FIRST_CHARGE]: { name: '首充好礼', playerLv: 3 },
  [GOLD_OFFER]: { name: '金将降世', playerLv: 12 },
})
extend(functionIcon, {
  5: icon(PC.FIRST_CHARGE, TOP, 1, 1, ['首充', 'gift-war']),
  52: icon(GOLD_OFFER, TOP, 1, 1, ['金将', 'medal-wealth']),
  25: icon(PC.DAILYRECHARGE, MORE, 3, 0, ['日充', 'calendar-wealth']),
  3601: icon(PC.RECHARGE_ID, TOP, 2, 0, ['充值', 'ingot-wealth']),
})

const GUANYU = 201
extend(charge, { 11070: { name: '金将降世', rmb: 12_800, type: SELLS_HERO, sort: 0, buys: things([GUANYU, 1], [PLAQUE, 10]), first: [] } })
/** The day's recharge has two ladders, which take turns. */
export const LADDERS = 2
const step = (day: number, yuan: number, reward: Item[]) => ({ day, rmb: 100 * yuan, reward })
export const everydayCharge = table<typeof getEverydayCharge>()({
  1: step(1, 6, things([SUMMONS, 2], [COIN, 20_000])),
  2: step(1, 30, things([SUMMONS, 5], [BREAKSTONE, 100], [COIN, 50_000])),
  3: step(1, 98, things([PLAQUE, 2], [BREAKSTONE, 200], [COIN, 100_000])),
  4: step(1, 198, things([PLAQUE, 4], [TALLY, 2], [COIN, 200_000])),
  5: step(2, 6, things([SCROLL, 10], [COIN, 20_000])),
  6: step(2, 30, things([SCROLL, 30], [PILL, 5], [COIN, 50_000])),
  7: step(2, 98, things([PLAQUE, 2], [PILL, 10], [COIN, 100_000])),
  8: step(2, 198, things([PLAQUE, 4], [TALLY, 2], [COIN, 200_000])),
})
/** Whatever the first payment was, it brings something on three days. */
const FIRST = 600
const day = (trade: number, rechargeReward_cli: Item[]) => ({ grade: FIRST, trade, rechargeReward_cli })
export const firstCharge = table<typeof getFirstCharge>()({
  1: day(1, things([PLAQUE, 3], [COIN, 50_000], [BREAKSTONE, 100])),
  2: day(2, things([SUMMONS, 5], [PILL, 5], [COIN, 50_000])),
  3: day(3, things([PLAQUE, 5], [TALLY, 1], [JADE, 100])),
})
