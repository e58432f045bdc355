import {
  type GoodsRow,
  type getShopCrystal,
  type getShopFighter,
  type getShopHaemin,
  type getShopMystery,
  type getShopNormal,
  type getShopSecreti,
  LIMIT,
  ShopType,
} from '#features/commerce/shop/market.tables'
import { PC } from '#state/function-ids'
import { functionOpen } from '../functionOpen'
import { KIND } from '../itemNew'
import { OLD_COINS } from '../pve/vestige'
import { extend, table } from '../rows'
import { system } from '../system'
import { BREAKSTONE, COIN, FEATHER, JADE, ORE, PEACH, PILL, PLAQUE, SCROLL, SILK, SOUL, SUMMONS, TALLY, VERSE } from '../things'
import { tipsShow } from '../tipsShow'

/** By then a lord has earned all that it takes. */
const LEVEL = 26
extend(functionOpen, { [PC.MARKET]: { name: '市集', playerLv: LEVEL } })
extend(system, {
  [PC.MARKET]: {
    name: '市集',
    functionId: PC.MARKET,
    linkID: PC.MARKET,
    gives: ['shopNormal', 'shopMystery', 'shopCrystal', 'shopHaemin', 'shopFighter', 'shopSecreti'],
  },
})
extend(tipsShow, { 3101: { text: '所需货币不足，无法购买' }, 3102: { text: '已达到购买次数上限' } })

const MEDAL = 7
const CRYSTAL = 28
const SAND = 5101
const CLASP = 5102
const MARROW = 5103
const KUNWU = 5104
const CASKET = 5110
const ZHANGLIAO = 103
const ZHOUYU = 301
/** So many of a thing, for so much of one currency or of two, so often. */
const good = (id: number, num: number, price: [coin: number, num: number][], sellTimes = 0, more: Partial<GoodsRow> = {}): GoodsRow => {
  const [[costType, costNum] = [0, 0], [costItem, itemNum] = [0, 0]] = price
  const limitType = sellTimes ? LIMIT.day : LIMIT.none
  return { sellTimes, limitType, costType, costNum, costItem, itemNum, reward_cli: [`[${KIND.item},${id},${num}]`], ...more }
}
/** No two shops share a number: purchases are counted by it. */
const numbered = (type: number, goods: GoodsRow[]) => Object.fromEntries(goods.map((one, i) => [100 * type + i + 1, one]))

const WEEKLY = { limitType: LIMIT.week }
const EVER = { limitType: LIMIT.ever }
const hero = (id: number, price: [coin: number, num: number]) =>
  good(id, 1, [price], 1, { ...EVER, reward_cli: [`[${KIND.hero},${id},1]`] })
export const shopNormal = table<typeof getShopNormal>()({
  ...numbered(ShopType.SHOP_NORMAL, [
    good(ORE, 50, [[COIN, 12_000]], 5),
    good(3101, 10, [[COIN, 10_000]], 5),
    good(3201, 10, [[COIN, 22_000]], 3),
    good(1006, 10, [[JADE, 55]], 5),
    good(SCROLL, 20, [[JADE, 75]], 5),
    good(PILL, 10, [[JADE, 95]], 3),
    good(SUMMONS, 1, [[JADE, 80]], 10, WEEKLY),
    good(TALLY, 1, [[JADE, 250]], 2, WEEKLY),
    good(PLAQUE, 1, [[JADE, 280]], 5, { ...EVER, openLevel: 30 }),
    good(FEATHER, 10, [[JADE, 160]], 2, { openDay: [{ start: 1, end: 14 }] }),
  ]),
  ...numbered(ShopType.SHOP_ANSWER, [
    hero(ZHOUYU, [VERSE, 720]),
    good(PLAQUE, 1, [[VERSE, 120]], 2, WEEKLY),
    good(SUMMONS, 1, [[VERSE, 35]], 5, WEEKLY),
    good(SCROLL, 20, [[VERSE, 30]], 5, WEEKLY),
    good(PILL, 10, [[VERSE, 40]], 5, WEEKLY),
    good(1006, 10, [[VERSE, 25]], 5, WEEKLY),
  ]),
  ...numbered(ShopType.SHOP_YUANZHENG, [
    hero(ZHANGLIAO, [OLD_COINS, 1000]),
    good(PLAQUE, 1, [[OLD_COINS, 300]], 1, WEEKLY),
    good(TALLY, 1, [[OLD_COINS, 340]], 1, WEEKLY),
    good(SUMMONS, 1, [[OLD_COINS, 95]], 3, WEEKLY),
    good(BREAKSTONE, 100, [[OLD_COINS, 50]], 5, WEEKLY),
    good(SCROLL, 20, [[OLD_COINS, 75]], 5, WEEKLY),
    good(PILL, 10, [[OLD_COINS, 60]], 5, WEEKLY),
    good(3102, 1, [[OLD_COINS, 90]], 3, WEEKLY),
  ]),
})
export const shopMystery = table<typeof getShopMystery>()(
  numbered(ShopType.SHOP_MYSTERY, [
    good(SUMMONS, 5, [[JADE, 350]], 1),
    good(PLAQUE, 1, [[JADE, 260]], 1),
    good(SCROLL, 50, [[JADE, 170]], 2),
    good(PILL, 20, [[JADE, 170]], 2),
    good(TALLY, 1, [[JADE, 210]], 1),
    good(PEACH, 1, [[JADE, 500]], 1),
    good(1006, 30, [[JADE, 140]], 2),
    good(SILK, 40, [[JADE, 150]], 2),
    good(FEATHER, 10, [[JADE, 200]], 1),
    good(MARROW, 1, [[JADE, 160]], 1),
    good(KUNWU, 1, [[JADE, 160]], 1),
    good(CASKET, 1, [[JADE, 95]], 2),
    good(3102, 1, [[COIN, 26_000]], 3),
    good(ORE, 100, [[COIN, 22_000]], 3),
  ]),
)
export const shopCrystal = table<typeof getShopCrystal>()(
  numbered(ShopType.SHOP_JINGHUN, [
    good(SAND, 20, [[CRYSTAL, 180]], 5),
    good(CLASP, 5, [[CRYSTAL, 300]], 2),
    good(MARROW, 1, [[CRYSTAL, 600]], 1),
    good(KUNWU, 1, [[CRYSTAL, 600]], 1),
    good(CASKET, 1, [[CRYSTAL, 360]], 2),
    ...[5201, 5211, 5221, 5231].map((gem) => good(gem, 1, [[CRYSTAL, 150]], 5)),
  ]),
)
const both = (crystals: number, medals: number): [number, number][] => [
  [CRYSTAL, crystals],
  [MEDAL, medals],
]
export const shopHaemin = table<typeof getShopHaemin>()(
  numbered(ShopType.SHOP_XUEJING, [
    good(PILL, 5, both(100, 100), 3),
    good(SCROLL, 20, both(150, 150), 3),
    good(SUMMONS, 1, both(100, 100), 2),
    good(TALLY, 1, both(450, 450), 1),
    good(PLAQUE, 1, both(750, 750), 1),
    good(FEATHER, 5, both(200, 200), 2),
    good(SILK, 20, both(150, 150), 2),
    good(3102, 1, both(80, 80), 3),
  ]),
)
export const shopFighter = table<typeof getShopFighter>()(
  numbered(ShopType.SHOP_JIANGHUN, [
    good(1006, 10, [[SOUL, 60]]),
    good(PILL, 5, [[SOUL, 70]], 5),
    good(SCROLL, 20, [[SOUL, 100]], 5),
    good(SUMMONS, 1, [[SOUL, 100]], 2),
    good(TALLY, 1, [[SOUL, 300]], 1),
    good(PEACH, 1, [[SOUL, 900]], 1),
    good(FEATHER, 5, [[SOUL, 180]], 2),
    good(3102, 1, [[SOUL, 120]], 3),
  ]),
)
/** What each level of the secret shop adds. */
const SECRETS = [
  [
    good(SCROLL, 100, [[JADE, 300]], 1),
    good(PILL, 30, [[JADE, 240]], 1),
    good(1006, 50, [[JADE, 220]], 1),
    good(CASKET, 3, [[JADE, 270]], 1),
    good(SUMMONS, 10, [[JADE, 680]], 1, WEEKLY),
    good(TALLY, 3, [[JADE, 600]], 1, WEEKLY),
  ],
  [good(MARROW, 3, [[JADE, 450]], 1, WEEKLY), good(KUNWU, 3, [[JADE, 450]], 1, WEEKLY), good(PEACH, 1, [[JADE, 480]], 1, WEEKLY)],
  [good(PLAQUE, 3, [[JADE, 750]], 1, WEEKLY), good(FEATHER, 30, [[JADE, 540]], 1, WEEKLY), good(SILK, 150, [[JADE, 480]], 1, WEEKLY)],
]
/** Its level rises with the lord's. */
const SECRET_LEVELS = [LEVEL, 40, 60]
export const shopSecreti = table<typeof getShopSecreti>()(
  Object.fromEntries(
    SECRET_LEVELS.map((level, i) => [i + 1, { level, goodsId: numbered(ShopType.SHOP_SECRET, SECRETS.slice(0, i + 1).flat()) }]),
  ),
)

const { SHOP_JIANGHUN, SHOP_JINGHUN, SHOP_MYSTERY, SHOP_XUEJING } = ShopType
/** Shops that get other goods every so many hours, of which this many lie there at a time. */
export const STALLS: Readonly<Record<number, { rows: Readonly<Record<string, GoodsRow>>; hours: number; stock: number }>> = {
  [SHOP_MYSTERY]: { rows: shopMystery, hours: 8, stock: 9 },
  [SHOP_JINGHUN]: { rows: shopCrystal, hours: 12, stock: 6 },
  [SHOP_XUEJING]: { rows: shopHaemin, hours: 12, stock: 6 },
  [SHOP_JIANGHUN]: { rows: shopFighter, hours: 24, stock: 6 },
}
