import type { getShopDiscount, getShopDiscountTrea } from '#features/commerce/wandering-merchant/wandering-merchant.tables'
import { PC } from '#state/function-ids'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { extend, numbered, table } from '../rows'
import { system } from '../system'
import { COIN, JADE, SOUL } from '../things'
import { tipsShow } from '../tipsShow'

extend(functionOpen, { [PC.WANDERID]: { name: '云游商人', playerLv: 5 }, [PC.QZYZ]: { name: '奇珍游栈', playerLv: 20 } })
extend(system, {
  [PC.WANDERID]: { name: '云游商人', functionId: PC.WANDERID, linkID: PC.WANDERID, gives: ['shopDiscount'] },
  [PC.QZYZ]: { name: '奇珍游栈', functionId: PC.QZYZ, linkID: PC.QZYZ, gives: ['shopDiscountTrea'] },
})
extend(tipsShow, {
  41831: {
    text: '云游商人每次带来六件货物，折扣各不相同。<br/>免费刷新次数随时间恢复，用尽后可付费刷新。<br/>奇珍游栈另售稀世奇珍，以将魂与玉币结算。',
  },
})
/** The most refreshes for nothing, the most that are paid for in a day, and what one of those costs; at the inn as things. */
extend(factors, {
  30002: { value: '3' },
  30004: { value: '10' },
  30005: { value: '20' },
  30053: { value: '2' },
  30055: { value: '5' },
  30056: { value: `[1,${SOUL},50]` },
  30057: { value: `[1,${JADE},0];[1,${SOUL},0]` },
})

/** A kind of goods: single ones, and a pack of five at five times the price. A tenth of each price is whole, or there would be parts of a coin. */
const ware = (id: number, num: number, coin: number, price: number) => ({
  shop: numbered([1, 5].map((times) => ({ item: [{ id, num: num * times }], price: [{ id: coin, num: price * times }] }))),
})
/** Invitations for great heroes. */
export const PLAQUES = 2
export const shopDiscount = table<typeof getShopDiscount>()({
  1: ware(1010, 1, JADE, 100),
  [PLAQUES]: ware(1011, 1, JADE, 350),
  3: ware(1012, 10, JADE, 60),
  4: ware(1013, 5, JADE, 60),
  5: ware(1006, 5, COIN, 40_000),
  6: ware(1021, 50, COIN, 15_000),
  7: ware(3101, 10, COIN, 12_000),
  8: ware(3201, 10, COIN, 24_000),
  9: ware(4200, 5, COIN, 20_000),
  10: ware(5101, 10, COIN, 50_000),
  11: ware(1005, 3, JADE, 30),
  12: ware(1103, 1, JADE, 40),
})
export const shopDiscountTrea = table<typeof getShopDiscountTrea>()({
  1: ware(1015, 1, SOUL, 300),
  2: ware(1014, 1, SOUL, 900),
  3: ware(5103, 1, SOUL, 260),
  4: ware(5104, 1, SOUL, 260),
  5: ware(3102, 1, SOUL, 120),
  6: ware(1026, 2, SOUL, 80),
  7: ware(4304, 5, JADE, 120),
  8: ware(4305, 1, JADE, 160),
  9: ware(806_004, 1, JADE, 100),
  10: ware(1122, 10, JADE, 150),
})
