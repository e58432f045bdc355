import {
  BEGIN,
  DISPLAYS,
  type getShopNew,
  type getShopTotal,
  type HubShop,
  LEVEL_PRICES,
  LEVEL_SHOP,
  NEED,
  PERIOD,
  type ShopGood,
} from '#features/commerce/shop/shop.tables'
import { currencyDisplay } from './currencyDisplay'
import { factors } from './factors'
import { fighter } from './fighter'
import { functionOpen } from './functionOpen'
import { extend, numbered, table } from './rows'
import { system } from './system'
import { COIN, JADE, PILL, PLAQUE, SCROLL, SOUL, SUMMONS, TALLY } from './things'

type Row = NonNullable<ReturnType<typeof getShopNew>> & { stock?: number }
interface Shop {
  name: string
  /** 1: treasures, 2: supplies, 3: what contests earn. */
  group: 1 | 2 | 3
  playerLv?: number
  desc: string
  /** What is paid with. */
  coin: number
  /** By number, in the order in which they stand. */
  goods: ((coin: number) => ShopGood)[]
  /** Hours, see `ShopRow`; a day unless told. */
  refresh?: number
  /** So often a day the player may pay for new goods, of which this many lie there at a time. */
  times?: number
  stock?: number
}
/** So many of a thing, for so much of the shop's money. */
export const sale =
  (id: number, num: number, price: number, more: Omit<ShopGood, 'item' | 'price'> = {}) =>
  (coin: number): ShopGood => ({ item: [{ id, num }], price: [{ id: coin, num: price }], ...more })

export const shopNew: Record<number, Row> = table<typeof getShopNew, 'stock'>()({})
const group = (name: string) => ({ name, sonId: [] as HubShop[] })
export const shopTotal = table<typeof getShopTotal>()({ 1: group('珍宝'), 2: group('军需'), 3: group('功勋') })
/** Seconds: longer than any realm lasts. */
const ALWAYS = 100 * 365 * 86_400
/** A shop of a feature's, under the number of the function that opens it. `mvc.open('ShopMainView', number)` leads there, and so do the ways to what it sells. */
export const addShop = (func: number, { name, group, playerLv, desc, coin, goods, refresh = 24, times, stock }: Shop) => {
  extend(functionOpen, { [func]: { name, ...(playerLv && { playerLv }) } })
  extend(system, { [func]: { name, functionId: func, linkID: func, gives: [`shopNew.${func}`] } })
  if (DISPLAYS[func]) extend(currencyDisplay, { [DISPLAYS[func]]: { judge: coin === JADE ? [COIN, JADE] : [coin, JADE] } })
  shopTotal[group]!.sonId.push({ functionId: func, beginType: BEGIN.opening, beginDays: 0, last: ALWAYS })
  const shop = numbered(goods.map((good) => good(coin)))
  shopNew[func] = { id: group, shop, refresh, desc, ...(times && { times, stock, consume: [{ id: JADE, num: 20 }] }) }
}

/** A limit of goods that begins anew each week. */
export const WEEKLY = { onlyType: PERIOD.week }
/** In hours. Where all limits last so long, the shop tells when they are over. */
export const WEEK = 168
const EVER = { onlyType: PERIOD.ever }
const from = (level: number) => ({ limit: { type: NEED.level, num: level } })

const ORDER = 12
const HEARTS = 17
addShop(3102, {
  name: '铜雀阁',
  group: 1,
  playerLv: 8,
  coin: JADE,
  times: 3,
  stock: 9,
  desc: '铜雀台上，旧令换新人。掌柜手里总有几件紧俏货，看不中便叫他换一批。',
  goods: [
    sale(ORDER, 20, 200, { only: 5 }),
    sale(ORDER, 60, 480, { only: 2, discount: 8 }),
    sale(SCROLL, 20, 80),
    sale(PILL, 10, 100),
    sale(SUMMONS, 5, 300, { only: 3 }),
    sale(TALLY, 1, 260, { only: 2 }),
    sale(PLAQUE, 1, 105, { only: 1, discount: 3 }),
    sale(1006, 10, 60),
    sale(1103, 5, 150, { only: 2 }),
    sale(1014, 1, 600, { only: 1 }),
    sale(1026, 5, 120, { only: 3 }),
    sale(1023, 20, 90),
    sale(1006, 60, 250, { only: 1, discount: 7 }),
  ],
})

/** What five pieces of a hero cost, by his first stars. */
const PIECES: Record<number, number> = { 3: 40, 4: 100, 5: 250 }
const HIGHEST_CAMP = 6
addShop(3122, {
  name: '将魂阁',
  group: 1,
  playerLv: 8,
  coin: SOUL,
  refresh: WEEK,
  desc: '遣散武将所得的将魂，可在此换取名将碎片。',
  goods: Object.values(fighter)
    .filter(({ camp }) => camp <= HIGHEST_CAMP)
    .map(({ id, camp, initialStar }) => sale(2000 + id, 5, PIECES[initialStar]!, { camp, only: 10, ...WEEKLY })),
})

const SAND = 5101
const CLASP = 5102
const MARROW = 5103
const KUNWU = 5104
const CASKET = 5110
addShop(3124, {
  name: '兵法阁',
  group: 1,
  playerLv: 15,
  coin: JADE,
  times: 5,
  stock: 9,
  desc: '兵法残卷、美玉良石，皆为行家所藏。可提升战法之物，掌柜自会替您标出。',
  goods: [
    sale(SCROLL, 20, 80, { only: 5 }),
    sale(SCROLL, 100, 320, { only: 2, discount: 8 }),
    sale(SAND, 20, 60),
    sale(CLASP, 5, 100),
    sale(MARROW, 1, 200, { only: 3 }),
    sale(KUNWU, 1, 200, { only: 3 }),
    sale(CASKET, 1, 120, { only: 5 }),
    ...[5201, 5211, 5221, 5231].map((gem) => sale(gem, 1, 50, { only: 10 })),
    ...[5203, 5213, 5223, 5233].map((gem) => sale(gem, 1, 360, { only: 2, discount: 9, ...from(30) })),
  ],
})

/** For beauties. */
const SACHET = 460_001
const ROUGE = 460_002
addShop(3129, {
  name: '情谊阁',
  group: 2,
  playerLv: 3,
  coin: HEARTS,
  desc: '与好友互赠所得的友情点，可在此换些军中用度。',
  goods: [
    sale(SUMMONS, 1, 100, { only: 1 }),
    sale(1005, 1, 20, { only: 10 }),
    sale(1006, 1, 20, { only: 10 }),
    sale(1024, 1, 30, { only: 5 }),
    sale(1026, 1, 60, { only: 5, ...WEEKLY }),
    sale(1023, 5, 60, { only: 5, ...WEEKLY }),
    sale(SACHET, 5, 60, { only: 2, ...from(14) }),
    sale(ROUGE, 5, 60, { only: 2, ...from(14) }),
  ],
})

/** What each level of the shop adds. */
const STOCK = [
  [
    sale(3101, 10, 8000),
    sale(1021, 50, 10_000),
    sale(4200, 10, 12_000),
    sale(1007, 1, 20_000, { only: 5 }),
    sale(4111, 1, 30_000, { only: 3 }),
  ],
  [sale(3102, 1, 30_000, { only: 5 }), sale(3201, 10, 20_000), sale(4121, 1, 30_000, { only: 3 }), sale(4131, 1, 30_000, { only: 3 })],
  [
    sale(3202, 5, 60_000, { only: 5 }),
    sale(4112, 1, 100_000, { only: 2 }),
    sale(4122, 1, 100_000, { only: 2 }),
    sale(4132, 1, 100_000, { only: 2 }),
  ],
  [sale(806_004, 1, 120_000, { only: 2 }), sale(4113, 1, 320_000, { only: 1 }), sale(4123, 1, 320_000, { only: 1 })],
  [sale(806_005, 1, 400_000, { only: 1 }), sale(4114, 1, 900_000, { only: 1, ...WEEKLY }), sale(5002, 1, 2_000_000, { only: 1, ...EVER })],
]
addShop(LEVEL_SHOP, {
  name: '百货阁',
  group: 1,
  playerLv: 3,
  coin: COIN,
  desc: '铜钱在手，百货任选。商店每升一级，便多一架好货。',
  goods: [
    ...STOCK.flatMap((shelf, i) => shelf.map((good) => (coin: number) => ({ ...good(coin), camp: i + 1 }))),
    // Hero experience, for whom copper is left of late: last, since what was bought is kept by number.
    sale(1006, 1, 15_000, { only: 40, camp: 1, ...from(30) }),
  ],
})
extend(factors, { [LEVEL_PRICES]: { value: [50, 200, 500, 1000].map((price) => `${JADE}_${price}`).join(';') } })
