import { PC } from '#state/function-ids'
import { answers, countUp, onChange, pairs, refuse } from '../../server/play'
import { DROPS, limitExchange, PLUME } from '../../tables/commerce/limitExchange'
import { SHOW } from '../../tables/factors'
import { COUNT } from '../../tables/task'
import { duringEvent, eventOf, isRunning } from '../events/activity-control'

const bought = duringEvent(PC.LIMIT_SHOP)('limitShop', () => ({}) as Record<number, number>)
onChange.push((me) => {
  const { [COUNT.stages]: stages = 0, [COUNT.quickBattles]: quick = 0 } = me.counted
  if ((stages || quick) && isRunning(PC.LIMIT_EXCHANGE))
    me.give([{ id: PLUME, num: stages * DROPS.stage + quick * DROPS.quickBattle }], SHOW.float)
})

export default answers({
  LIMIT_EX_CHANGE_INFO: (me) => ({ shopId: eventOf(PC.LIMIT_SHOP).mainId, shopInfos: pairs(bought(me)) }),
  LIMIT_EX_CHANGE_BUY(me, shop, func, key, count) {
    if (func !== PC.LIMIT_SHOP || shop !== eventOf(func).mainId) refuse('unknown')
    const { item, price, only } = limitExchange[shop]!.sort[key] ?? refuse('unknown')
    countUp(bought(me), key, only || Number.POSITIVE_INFINITY, count)
    me.take(price, count)
    me.give(
      item.map((one) => ({ ...one, num: one.num * count })),
      SHOW.window,
    )
    return { keyValue: { key, value: bought(me)[key]! } }
  },
})
