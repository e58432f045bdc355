import type { getGroupBuy, getGroupBuyReturn } from '#features/commerce/group-buy/group-buy.tables'
import { PC } from '#state/function-ids'
import { addEvent, rounds } from '../event'
import { MORE } from '../functionIcon'
import { table } from '../rows'
import { JADE } from '../things'

export const DAYS = 5
addEvent(PC.TEAM_SHOP, {
  id: 2230,
  name: '团购',
  playerLv: 10,
  icon: [MORE, 12, 0, ['团购', 'cart-wealth']],
  gives: ['groupBuy'],
  runs: rounds(DAYS, 14, 1, 2),
})

const TIERS = [9000, 8000, 7000, 5000]
/** `crowd`: so many purchases bring the last discount, and a part of them the others. */
const good = (id: number, num: number, price: number, crowd: number) => ({
  reward: [{ id, num }],
  price: [{ id: JADE, num: price }],
  discount: TIERS.map((num, i) => ({ times: Math.round(crowd * [0.1, 0.3, 0.6, 1][i]!), num })),
})
export const groupBuy = table<typeof getGroupBuy>()({
  1: {
    subId: {
      1: good(1010, 10, 900, 1000),
      2: good(1011, 1, 350, 800),
      3: good(1012, 50, 300, 1200),
      4: good(1013, 30, 320, 1000),
      5: good(1015, 2, 560, 600),
      6: good(1014, 1, 680, 500),
    },
  },
})
const back = (num: number, jade: number) => ({ num, rebate: [{ id: JADE, num: jade }] })
export const groupBuyReturn = table<typeof getGroupBuyReturn>()({
  1: { subId: { 1: back(500, 50), 2: back(1500, 120), 3: back(3000, 240), 4: back(5000, 500) } },
})
