import type { getLimitExchange } from '#features/commerce/limited-exchange/limited-exchange.tables'
import { PC } from '#state/function-ids'
import { activityControl } from '../activityControl'
import { currencyDisplay } from '../currencyDisplay'
import { rounds } from '../event'
import { functionOpen } from '../functionOpen'
import { item, itemNew } from '../itemNew'
import { extend, numbered, table } from '../rows'
import { system } from '../system'
import { JADE } from '../things'

export const PLUME = 574_001
/** What a stage drops, and what a quick battle brings. */
export const DROPS = { stage: 20, quickBattle: 30 }
const NAME = '限时兑换'
extend(itemNew, { [PLUME]: item('锦翎', 'feather', 5, '限时兑换期间，挑战主线关卡与快速作战所得，可在限时商店换取珍宝。') })
extend(functionOpen, { [PC.LIMIT_EXCHANGE]: { name: NAME, playerLv: 8 }, [PC.LIMIT_SHOP]: { name: '限时商店', playerLv: 8 } })
extend(currencyDisplay, { [PLUME]: { judge: [PLUME, JADE] } })
extend(system, { [PC.LIMIT_SHOP]: { name: '限时商店', functionId: PC.LIMIT_SHOP, linkID: PC.LIMIT_SHOP, gives: ['limitExchange'] } })

const desc = '活动期间，通关主线关卡与快速作战必得<font color="#f4cf58">锦翎</font>，可在限时商店兑换珍稀道具。'
/** Both run together. */
const runs = rounds(7, 14, 1, 4)
for (const [func, name] of [
  [PC.LIMIT_EXCHANGE, NAME],
  [PC.LIMIT_SHOP, '限时商店'],
] as const)
  extend(
    activityControl,
    Object.fromEntries(
      runs.map((run, i) => [
        1000 * func + i,
        { ...run, funcId: func, openType: 1, name, icon: String(func), banner: String(func), desc, subId: [PLUME] },
      ]),
    ),
  )

const good = (id: number, num: number, price: number, only: number, more: { show?: boolean; sign?: boolean } = {}) => ({
  item: [{ id, num }],
  price: [{ id: PLUME, num: price }],
  only,
  ...more,
})
const RARE = { show: true, sign: true }
const goods = [
  good(1014, 1, 900, 1, RARE),
  good(1011, 1, 300, 5, RARE),
  good(1015, 1, 260, 5, { show: true }),
  good(5104, 1, 200, 5, { show: true }),
  good(1010, 1, 100, 10, { show: true }),
  good(1013, 5, 60, 20),
  good(1012, 10, 60, 20),
  good(1006, 5, 40, 0),
  good(1005, 1, 10, 0),
]
export const limitExchange = table<typeof getLimitExchange>()({ 1: { sort: numbered(goods) } })
