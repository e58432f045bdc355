import type { cardForLifeRows, getLifetimeCard, getMonthlyCard, getSignIn } from '#features/commerce/welfare/welfare.tables'
import { PC } from '#state/function-ids'
import { charge, pack } from '../charge'
import { functionIcon, icon, PEOPLE } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'
import { BREAKSTONE, CHEST, COIN, JADE, PEACH, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'

export const WELFARE = 630
const SIGN_IN = 139
const CARDS = 581
extend(functionOpen, {
  [WELFARE]: { name: '福利' },
  [SIGN_IN]: { name: '每日签到', playerLv: 2 },
  [CARDS]: { name: '月卡', playerLv: 4 },
  [PC.WEEKCARD]: { name: '周卡', playerLv: 5 },
  [PC.DAILYLIFECARD]: { name: '终身卡', playerLv: 6 },
})
extend(functionIcon, { 531: icon(WELFARE, PEOPLE, 0, 0, ['福利', 'gift-wealth']) })

/** Of a week, each of which brings more than the last. On its last day there is something rare. */
const WEEK: [id: number, num: number][] = [
  [SUMMONS, 1],
  [COIN, 20_000],
  [SCROLL, 5],
  [BREAKSTONE, 50],
  [JADE, 40],
  [PILL, 3],
]
const RARE: [id: number, num: number][] = [
  [PLAQUE, 2],
  [TALLY, 2],
  [PLAQUE, 3],
]
/** What the month is worth waiting for. */
const BEST: [id: number, num: number][] = [
  [CHEST, 3],
  [PEACH, 1],
  [PLAQUE, 5],
]
const awardOf = (month: number, day: number) => {
  const [week, place] = [Math.floor((day - 1) / 7), (day - 1) % 7]
  const [id, num] = WEEK[place] ?? RARE[week] ?? BEST[month % BEST.length]!
  return { award: things([id, place < WEEK.length ? num * (1 + week) : num]) }
}
const DAYS = [31, 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31]
const monthOf = (count: number, month: number) => {
  const days = Array.from({ length: count }, (_, i) => [i + 1, awardOf(month, i + 1)] as const)
  return [month + 1, { days: Object.fromEntries(days) }] as const
}
export const signIn = table<typeof getSignIn>()(Object.fromEntries(DAYS.map(monthOf)))

export const monthlyCard = table<typeof getMonthlyCard>()({
  1: { rmb: 30, dailyReward: things([JADE, 100]) },
  2: { rmb: 98, dailyReward: things([JADE, 220]), firstReward1: things([JADE, 300]), firstReward2: things([PLAQUE, 3]) },
})

const FOREVER = 11300
const WEEKLY = 11301
const GREAT = 11302
const LIFE_1 = 11303
const LIFE_2 = 11304
const LIFE_3 = 11305
extend(charge, {
  [FOREVER]: pack('永久卡', 9800),
  [WEEKLY]: pack('周卡', 3000),
  [GREAT]: pack('超级周卡', 6800),
  [LIFE_1]: pack('高级特权', 6800),
  [LIFE_2]: pack('尊享特权', 19_800),
  [LIFE_3]: pack('典藏特权', 32_800),
})
export const lifetimeCard = table<typeof getLifetimeCard>()({
  1: {
    chargeId: FOREVER,
    firstReward1: things([JADE, 980], [PLAQUE, 3]),
    getTime1: things([PLAQUE, 3], [TALLY, 3]),
    dailyReward: things([JADE, 80]),
  },
})
/** By kind: what they bring at once, and on each of their days. */
export const weekCards = {
  1: { chargeId: WEEKLY, atOnce: things([JADE, 300], [SUMMONS, 3]), daily: things([JADE, 60], [SCROLL, 8]), days: 7 },
  2: {
    chargeId: GREAT,
    atOnce: things([JADE, 680], [PLAQUE, 2], [TALLY, 1]),
    daily: things([JADE, 120], [PILL, 5], [SUMMONS, 1]),
    days: 7,
  },
}
const life = (chargeId: number, ...reward: [id: number, num: number][]) => ({ need: 0, chargeId, reward: things(...reward) })
export const cardForLife = table<(id: number) => ReturnType<typeof cardForLifeRows>[number]>()({
  1: { ...life(0, [COIN, 20_000], [SCROLL, 2]), need: 80 },
  2: life(LIFE_1, [JADE, 20], [SCROLL, 5]),
  3: life(LIFE_2, [JADE, 50], [PILL, 3], [BREAKSTONE, 50]),
  4: life(LIFE_3, [JADE, 80], [SUMMONS, 1], [PILL, 5]),
})
