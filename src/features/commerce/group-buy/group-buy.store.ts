import { ModuleMgr } from '#mvc'
import type { Reply } from '#net/messages'
import { offer, tellItem } from '#play'
import { set } from '#set'
import { counted, rowsOf, tip } from '#state'
import type { TeamGood } from './group-buy.layout'
import { getGroupBuyReturn, getGroupBuySubId, priceAt } from './group-buy.tables'

/** How much of the bar is filled at each of its nodes. */
const NODES = [0, 103, 234, 366, 497] as const

export class TeamShopDB {
  id = 0
  info?: Reply<'GROUP_BUY_GET_INFO'>
  /** The player has been there since he logged in. */
  onceRed = false

  get returns() {
    return rowsOf(getGroupBuyReturn(this.id)?.subId)
  }
  /** The length of the bar that counts for everybody: each part grows towards its own node. */
  get barLength() {
    const returns = this.returns.slice(0, NODES.length - 1)
    const total = this.info?.buyTimes ?? 0
    const next = returns.findIndex(({ num }) => num > total)
    if (next < 0) return NODES.at(-1)!
    const from = returns[next - 1]?.num ?? 0
    const [begin = 0, end = 0] = NODES.slice(next)
    return begin + ((end - begin) * (total - from)) / (returns[next]!.num - from)
  }
  updateGoods(bought: Reply<'GROUP_BUY_PURCHASE'>) {
    const good = this.info?.goodsList.find(({ goodsId }) => goodsId === bought.goodsId)
    if (good) set(good, bought)
  }
  /** What the player can still buy first. */
  getGoods() {
    const goods = [...(this.info?.goodsList ?? [])].sort((a, b) => Number(!a.remainTimes) - Number(!b.remainTimes) || a.goodsId - b.goodsId)
    return goods.flatMap(({ goodsId, buyTimes, remainTimes }): TeamGood[] => {
      const row = getGroupBuySubId(this.id, goodsId)
      const item = row?.reward[0]
      const full = row?.price[0]
      if (!row || !item || !full) return []
      const price = priceAt(row, buyTimes)
      const next = row.discount.find(({ times }) => times > buyTimes)
      const { tap } = offer({
        items: [item],
        left: remainTimes,
        price,
        tips: { done: '购买次数不足' },
        once: 'teamShop',
        ask: `是否消耗${counted(price)}购买${counted([item])}？`,
        take: () => ModuleMgr.teamShopModule.buyShop(goodsId),
        short: (missing) => {
          tellItem(missing)
          tip('物品不足')
        },
      })
      return [
        {
          item,
          tap,
          bought: buyTimes,
          left: remainTimes,
          coin: full.id,
          full: full.num,
          now: price[0]!.num,
          tiers: row.discount.map(({ times, num }) => ({ times, tenths: num / 1000 })),
          need: next ? `还差${next.times - buyTimes}人激活下一档折扣` : '当前商品已达最大折扣',
        },
      ]
    })
  }
}
