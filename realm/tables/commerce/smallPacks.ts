import type { getYbGift } from '#features/commerce/currency-packs/currency-packs.store'
import type { getDailyPreferentia, getDailyPreferentiabundled } from '#features/commerce/daily-packs/prefer.store'
import { PERIOD } from '#features/commerce/shop/shop.tables'
import type { getChargeOnlyGift } from '#features/commerce/youth-gifts/youth-gifts.store'
import { PC } from '#state/function-ids'
import { charge, pack } from '../charge'
import { functionIcon, icon, MORE } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'
import { addShop, sale } from '../shopNew'
import { system } from '../system'
import { BREAKSTONE, COIN, HERO_EXP, JADE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'
import { tipsShow } from '../tipsShow'
import { VOUCHER_PACKS } from './vouchers'

type Things = [id: number, num: number][]
const OLD = 25

const JADE_PACKS = 999
const PREFER = 640
extend(functionOpen, {
  [JADE_PACKS]: { name: '玉币特惠', playerLv: 10 },
  [PREFER]: { name: '每日优选', playerLv: 7 },
  [PC.CHARGE_ONLY_GIFT]: { name: '少年馈赠', playerLv: 10 },
})
extend(functionIcon, {
  [JADE_PACKS]: icon(JADE_PACKS, MORE, 4, 0, ['玉惠', 'tally-wealth']),
  [PREFER]: icon(PREFER, MORE, 3, 0, ['优选', 'calendar-feast']),
})
extend(system, {
  [JADE_PACKS]: { name: '玉币特惠', functionId: JADE_PACKS, linkID: JADE_PACKS, gives: ['ybGift'] },
  [PREFER]: { name: '每日优选', functionId: PREFER, linkID: PREFER, gives: ['dailyPreferentia'] },
})

const step = (name: string, look: string, limit: number, price: number, old: number, reward: Things) => ({
  name,
  look,
  limit,
  price,
  old,
  reward: things(...reward),
})
const POTENTIAL = 520
export const ybGift = table<typeof getYbGift>()({
  1: {
    name: '虎符特惠',
    scene: 'zhaoyun-tally-red',
    show: JADE_PACKS,
    id2: {
      1: step('虎符特惠·壹', 'tally-green', 3, 98, 300, [
        [TALLY, 1],
        [COIN, 30_000],
      ]),
      2: step('虎符特惠·贰', 'tally-blue', 3, 288, 800, [
        [TALLY, 3],
        [BREAKSTONE, 100],
      ]),
      3: step('虎符特惠·叁', 'tally-gold', 5, 588, 1500, [
        [TALLY, 6],
        [PLAQUE, 2],
        [BREAKSTONE, 300],
      ]),
    },
  },
  2: {
    name: '潜能特惠',
    scene: 'zhuge-pill-plum',
    show: POTENTIAL,
    id2: {
      1: step('潜能特惠·壹', 'pill-green', 3, 88, 240, [
        [PILL, 10],
        [SCROLL, 10],
      ]),
      2: step('潜能特惠·贰', 'pill-blue', 3, 268, 700, [
        [PILL, 30],
        [SCROLL, 40],
      ]),
      3: step('潜能特惠·叁', 'pill-plum', 5, 568, 1600, [
        [PILL, 70],
        [SCROLL, 100],
      ]),
    },
  },
})

const FIRST = 11_180
const ALL = 11_189
extend(charge, {
  [FIRST]: pack('优选铜钱', 100),
  [FIRST + 1]: pack('优选练兵', 300),
  [FIRST + 2]: pack('优选招贤', 600),
  [ALL]: pack('优选打包', 4800),
})
const prefer = (name: string, look: string, chargeId: number, item: Things) => ({ name, look, chargeId, item: things(...item) })
export const dailyPreferentia = table<typeof getDailyPreferentia>()({
  1: prefer('每日好礼', 'gift-green', 0, [
    [COIN, 10_000],
    [HERO_EXP, 5000],
    [OLD, 10],
  ]),
  2: prefer('优选铜钱', 'coins-gold', FIRST, [
    [COIN, 50_000],
    [JADE, 10],
    [OLD, 20],
  ]),
  3: prefer('优选练兵', 'slips-blue', FIRST + 1, [
    [HERO_EXP, 50_000],
    [BREAKSTONE, 50],
    [JADE, 30],
    [OLD, 40],
  ]),
  4: prefer('优选招贤', 'scroll-red', FIRST + 2, [
    [PLAQUE, 1],
    [SUMMONS, 2],
    [JADE, 60],
    [OLD, 80],
  ]),
})
/** For whoever comes for the free pack alone there is something every few days. */
addShop(3148, {
  name: '优选商店',
  group: 1,
  playerLv: 7,
  coin: OLD,
  desc: '随每日优选所得的通宝，在此可换珍品。',
  goods: [
    sale(SUMMONS, 1, 30, { only: 3 }),
    sale(PLAQUE, 1, 160, { only: 3, onlyType: PERIOD.week }),
    sale(TALLY, 1, 60, { only: 3 }),
    sale(SCROLL, 20, 20, { only: 5 }),
    sale(PILL, 10, 25, { only: 5 }),
    sale(BREAKSTONE, 50, 30, { only: 3 }),
    sale(1014, 1, 400, { only: 1, onlyType: PERIOD.week }),
  ],
})
export const dailyPreferentiabundled = table<typeof getDailyPreferentiabundled>()({ 1: { chargeId: ALL, bundleDay: 7, giveDay: 7 } })

/** Vouchers activate them: a pack of so many. */
const youth = (at: number, name: string, look: string, reward: Things, rewardDay: Things) => ({
  name,
  look,
  need: VOUCHER_PACKS + at,
  reward: things(...reward),
  rewardDay: things(...rewardDay),
  desc: '购买对应的代金券即可激活',
})
extend(tipsShow, {
  110001: {
    text: '购买指定的代金券，即可激活对应的少年馈赠。<br/>激活后可领取一次激活奖励，此后每日还可领取一份每日奖励。<br/>每日奖励于零点重置，请主公及时领取。',
  },
})
export const chargeOnlyGift = table<typeof getChargeOnlyGift>()({
  1: youth(
    0,
    '少年初志',
    'gift-green',
    [
      [PLAQUE, 1],
      [COIN, 30_000],
    ],
    [[COIN, 5000]],
  ),
  2: youth(
    1,
    '少年壮志',
    'sword-blue',
    [
      [PLAQUE, 4],
      [BREAKSTONE, 200],
    ],
    [
      [COIN, 10_000],
      [SUMMONS, 1],
    ],
  ),
  3: youth(
    2,
    '少年凌云',
    'helmet-red',
    [
      [PLAQUE, 10],
      [TALLY, 2],
    ],
    [
      [SUMMONS, 2],
      [SCROLL, 3],
    ],
  ),
  4: youth(
    3,
    '少年英雄',
    'royalChest-gold',
    [
      [PLAQUE, 20],
      [TALLY, 6],
    ],
    [
      [PLAQUE, 1],
      [PILL, 3],
    ],
  ),
})
