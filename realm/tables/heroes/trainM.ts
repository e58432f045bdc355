import type { getTrainM, getTrainMFighter, getTrainMGift } from '#features/commerce/package-hub/package-hub.tables'
import { PC } from '#state/function-ids'
import { activityControl } from '../activityControl'
import { charge, pack } from '../charge'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'
import { COIN, HERO_EXP, PILL, SCROLL, TALLY } from '../things'

const NAME = '小兵特训'
const WEEK = 7
const YEAR = 52
extend(functionOpen, { [PC.XIAOBING]: { name: NAME, playerLv: 4 } })
/** The aptitude with which he is worth a choice, and the steps at which heroes await him. */
const FIRST = 20
const GOOD = 50
const GREAT = 80
extend(factors, { 56001: { value: `${FIRST}` }, 56002: { value: `${[FIRST, GOOD, GREAT].join(';')}` } })
/** Each week has a soldier of its own. */
const run = (week: number) => ({
  mainId: 1,
  funcId: PC.XIAOBING,
  openType: 1,
  openTime: `${WEEK * week + 1}`,
  closeTime: `${WEEK * (week + 1)}`,
  name: NAME,
  icon: '90155',
  banner: '90155',
})
extend(activityControl, Object.fromEntries(Array.from({ length: YEAR }, (_, week) => [90_155_001 + week, run(week)])))

type Reward = { id: number; num: number }
/** How much more apt the soldier is, by what was paid. */
export const lessons: Record<number, number> = { 141: 8, 142: 14, 143: 20, 144: 5, 145: 12 }
const lesson = (words: string, charge: number) => ({
  des: `${words}，资质<font color="#2c7a3f">+${lessons[charge]}</font>`,
  charge,
})
extend(charge, { 141: pack('晨练', 600), 142: pack('苦练', 3000), 143: pack('名将亲授', 6800) })
const training = (words: string, charge: number, ...rewardS: Reward[]) => ({ ...lesson(words, charge), rewardS })
export const trainM = table<typeof getTrainM>()({
  1: {
    subId: {
      1: training('晨起习武', 141, { id: COIN, num: 20_000 }, { id: HERO_EXP, num: 5_000 }),
      2: training('披甲操演', 142, { id: COIN, num: 100_000 }, { id: SCROLL, num: 10 }, { id: PILL, num: 5 }),
      3: training('名将亲授', 143, { id: COIN, num: 300_000 }, { id: SCROLL, num: 30 }, { id: PILL, num: 15 }),
    },
  },
})
extend(charge, { 144: pack('兵书礼包', 3000), 145: pack('神兵礼包', 9800) })
const gift = (words: string, charge: number, limit: number, ...reward: Reward[]) => ({
  ...lesson(words, charge),
  limit,
  reward,
})
export const trainMGift = table<typeof getTrainMGift>()({
  1: gift('熟读兵书', 144, 3, { id: TALLY, num: 20 }, { id: SCROLL, num: 10 }),
  2: gift('获赠神兵', 145, 2, { id: TALLY, num: 60 }, { id: PILL, num: 30 }),
})

const become = (need: number, hero: number) => ({ need, reward: [{ id: hero, num: 1 }] })
export const trainMFighter = table<typeof getTrainMFighter>()({
  1: become(FIRST, 104),
  2: become(FIRST, 205),
  3: become(FIRST, 206),
  4: become(FIRST, 303),
  5: become(GOOD, 103),
  6: become(GOOD, 203),
  7: become(GOOD, 302),
  8: become(GREAT, 101),
  9: become(GREAT, 201),
  10: become(GREAT, 301),
  11: become(GREAT, 401),
})
