import { type getShopLimit, shopLimitType } from '#features/commerce/progress-shop/progress-shop.tables'
import { answers, countUp, type Me, own, pairs, refuse } from '../../server/play'
import { shopLimit } from '../../tables/commerce/shopLimit'
import { SHOW } from '../../tables/factors'
import { lastCleared } from '../main/stages'
import { climbOf } from '../pve/tower'

const MAIN_TOWER = 1
const bought = own('shopLimit', () => ({}) as Record<number, Record<number, number>>)
const goodsOf = (type: number): NonNullable<ReturnType<typeof getShopLimit>>['id'] => (shopLimit[type] ?? refuse('unknown')).id
const countsOf = (me: Me, type: number) => {
  bought(me)[type] ??= {}
  return bought(me)[type]!
}
const progressOf = (me: Me, type: number) => (type === shopLimitType.type_1 ? lastCleared(me) : climbOf(me, MAIN_TOWER).floor)
const told = (me: Me, type: number) => ({ type, list: goodsOf(type) && pairs(countsOf(me, type)) })

export default answers({
  SHOP_LIMIT_INFO: told,
  SHOP_LIMIT_BUY(me, type, id, count) {
    const { insId, limit, cost, reward } = goodsOf(type)[id] ?? refuse('unknown')
    if (progressOf(me, type) < insId) refuse('early')
    countUp(countsOf(me, type), id, limit, count)
    me.take(cost, count)
    me.give(
      reward.map((item) => ({ ...item, num: item.num * count })),
      SHOW.window,
    )
    return told(me, type)
  },
})
