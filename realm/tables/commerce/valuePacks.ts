import type { getGiftWeek, getOptionalBox } from '#features/commerce/value-packs/value-packs.tables'
import { PC } from '#state/function-ids'
import { activityControl } from '../activityControl'
import { charge, pack } from '../charge'
import { rounds } from '../event'
import { functionIcon, icon, MORE, TOP } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { extend, numbered, table } from '../rows'
import { system } from '../system'
import { BREAKSTONE, CHEST, COIN, HERO_EXP, JADE, ORE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'
import { timesWorth } from '../worth'
import { giftLib } from './giftLib'

const HUB = 546
const DAILY = 537
type Things = [id: number, num: number][]
/** Each pack is a row of the charge table, the first of them here. */
let next = 11_200
const sell = (name: string, yuan: number) => {
  const id = next++
  extend(charge, { [id]: pack(name, yuan * 100) })
  return id
}
const listed = (name: string, look: string, yuan: number, times: number, item: Things) => ({
  name,
  look,
  times,
  /** In hundredths, what it is worth. */
  fanli: yuan && 10 * Math.floor(10 * timesWorth(things(...item), yuan)),
  chargeId: sell(name, yuan),
  item: things(...item),
})

interface Sale {
  func: number
  name: string
  runs: ReturnType<typeof rounds>
  /** The scene that announces it. */
  ad?: string
}
/** What is sold for some days, by its type in the library. */
export const SALES: Record<number, Sale> = {
  122: { func: 545, name: '新服专享', runs: [{ mainId: 1, openTime: '1', closeTime: '14' }] },
  117: { func: PC.GIFTBUY, name: '灵蕴礼包', runs: rounds(4, 10, 1, 3), ad: 'xiaoqiao-egg-plum' },
  115: { func: 539, name: '每月福利', runs: rounds(30, 30) },
  116: { func: PC.MATERIALBUY, name: '材料特惠', runs: rounds(5, 10, 1, 5), ad: 'guanyu-ore-blue' },
}
for (const { func, name, runs, ad } of Object.values(SALES)) {
  extend(functionOpen, { [func]: { name, playerLv: 8 } })
  const row = { funcId: func, openType: 1, name, icon: String(HUB), banner: String(HUB), ad }
  extend(activityControl, Object.fromEntries(runs.map((run, i) => [1000 * func + i, { ...row, ...run }])))
}
extend(functionOpen, {
  [HUB]: { name: '超值礼包', playerLv: 8 },
  [DAILY]: { name: '每日特惠', playerLv: 6 },
  [PC.WEEK_GIFT]: { name: '每周礼包', playerLv: 8 },
})
extend(functionIcon, {
  [HUB]: icon(HUB, TOP, 2, 0, ['超值', 'royalChest-wealth']),
  [DAILY]: icon(DAILY, MORE, 2, 0, ['特惠', 'gift-feast']),
})
extend(system, {
  [HUB]: { name: '超值礼包', functionId: HUB, linkID: HUB, gives: ['giftLib', 'giftWeek'] },
})
extend(giftLib, {
  122: {
    id: numbered([
      listed('新服见面礼', 'gift-green', 0, 1, [
        [SUMMONS, 3],
        [COIN, 20_000],
      ]),
      listed('新服招贤礼', 'scroll-red', 6, 2, [
        [PLAQUE, 3],
        [JADE, 60],
      ]),
      listed('新服练兵礼', 'slips-blue', 30, 3, [
        [HERO_EXP, 80_000],
        [BREAKSTONE, 200],
        [JADE, 300],
      ]),
      listed('新服虎符礼', 'tally-gold', 68, 3, [
        [TALLY, 4],
        [PLAQUE, 5],
        [JADE, 680],
      ]),
    ]),
  },
  117: {
    id: numbered([
      listed('灵蕴小礼', 'pill-green', 12, 3, [
        [PILL, 20],
        [JADE, 120],
      ]),
      listed('灵蕴中礼', 'pill-blue', 30, 3, [
        [PILL, 50],
        [SCROLL, 30],
        [JADE, 300],
      ]),
      listed('灵蕴大礼', 'pill-plum', 98, 3, [
        [PILL, 160],
        [SCROLL, 100],
        [JADE, 980],
      ]),
    ]),
  },
  115: {
    id: numbered([
      listed('每月福利', 'calendar-green', 0, 1, [
        [PLAQUE, 1],
        [COIN, 50_000],
      ]),
      listed('每月资粮', 'rice-gold', 68, 1, [
        [HERO_EXP, 200_000],
        [COIN, 300_000],
        [JADE, 680],
      ]),
      listed('每月重礼', 'royalChest-gold', 198, 1, [
        [PLAQUE, 30],
        [TALLY, 10],
        [JADE, 1980],
      ]),
    ]),
  },
  116: {
    id: numbered([
      listed('精铁特惠', 'ore-blue', 6, 5, [
        [ORE, 200],
        [COIN, 50_000],
      ]),
      listed('残卷特惠', 'scroll-plum', 30, 5, [
        [SCROLL, 120],
        [JADE, 300],
      ]),
      listed('突破特惠', 'gem-green', 68, 5, [
        [BREAKSTONE, 1500],
        [JADE, 680],
      ]),
    ]),
  },
  [DAILY]: {
    id: numbered([
      listed('每日小礼', 'gift-green', 6, 1, [
        [SUMMONS, 5],
        [JADE, 60],
      ]),
      listed('每日练兵礼', 'slips-blue', 12, 1, [
        [HERO_EXP, 50_000],
        [BREAKSTONE, 100],
        [JADE, 120],
      ]),
      listed('每日招贤礼', 'scroll-red', 30, 1, [
        [PLAQUE, 6],
        [JADE, 300],
      ]),
      listed('每日至尊礼', 'royalChest-gold', 68, 1, [
        [TALLY, 4],
        [PLAQUE, 8],
        [JADE, 680],
      ]),
    ]),
  },
})
export const DAILY_PACKS = giftLib[DAILY]!.id
/** Bought so often, the two great packs of the day bring a box besides; each one is better than the last. */
const boxes = (need: number, ...all: Things[]) => ({ need, lv: Object.fromEntries(all.map((one, i) => [i, { reward: things(...one) }])) })
export const optionalBox = table<typeof getOptionalBox>()({
  [DAILY_PACKS[3]!.chargeId]: boxes(3, [[PLAQUE, 5]], [[PLAQUE, 8]], [[TALLY, 3]]),
  [DAILY_PACKS[4]!.chargeId]: boxes(3, [[TALLY, 3]], [[TALLY, 5]], [[CHEST, 2]]),
})
/** What costs nothing each day. */
export const DAILY_FREE = [things([COIN, 20_000], [SUMMONS, 1]), things([JADE, 30], [HERO_EXP, 10_000])]

const weekly = (order: number, name: string, look: string, yuan: number, times: number, days: number, awards: Things) => ({
  order,
  name,
  look,
  times,
  days,
  chargeID: sell(name, yuan),
  awards: things(...awards),
})
/** The weeks take turns. */
export const giftWeek = table<typeof getGiftWeek>()({
  1: {
    id: {
      1: weekly(1, '每周免费礼包', 'gift-green', 0, 1, 1, [
        [SUMMONS, 5],
        [COIN, 50_000],
      ]),
      2: weekly(2, '每周招贤礼包', 'scroll-red', 30, 2, 1, [
        [PLAQUE, 8],
        [JADE, 300],
      ]),
      3: weekly(3, '每周突破礼包', 'gem-blue', 68, 2, 3, [
        [BREAKSTONE, 1200],
        [JADE, 680],
      ]),
      4: weekly(4, '每周虎符礼包', 'tally-gold', 128, 1, 7, [
        [TALLY, 12],
        [JADE, 1280],
      ]),
    },
  },
  2: {
    id: {
      1: weekly(1, '每周免费厚礼', 'gift-green', 0, 1, 1, [
        [SCROLL, 10],
        [COIN, 50_000],
      ]),
      2: weekly(2, '每周潜能礼包', 'pill-plum', 30, 2, 1, [
        [PILL, 60],
        [SCROLL, 40],
        [JADE, 300],
      ]),
      3: weekly(3, '每周军械礼包', 'ore-blue', 68, 2, 1, [
        [ORE, 2000],
        [JADE, 680],
      ]),
      4: weekly(4, '每周至尊礼包', 'royalChest-gold', 198, 1, 1, [
        [CHEST, 4],
        [PLAQUE, 20],
        [JADE, 1980],
      ]),
    },
  },
})
