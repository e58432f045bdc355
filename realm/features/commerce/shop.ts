import { LEVEL_PRICES, LEVEL_SHOP, NEED, PERIOD, type ShopGood } from '#features/commerce/shop/shop.tables'
import { clock } from '../../server/clock'
import { vipLevel } from '../../server/credit'
import { answers, type Me, own, pick, refuse, today } from '../../server/play'
import { world } from '../../server/world'
import { factors } from '../../tables/factors'
import { functionOpen } from '../../tables/functionOpen'
import { STORE } from '../../tables/legion/legion'
import { shopNew } from '../../tables/shopNew'
import { COUNT } from '../../tables/task'
import { lastCleared } from '../main/stages'
import { levelOf } from '../social/player'

const HOUR = 3600
const DAY = 24
const WEEK = 168

interface Shelves {
  /** When its goods were laid out, and how often that has been done. */
  since: number
  round: number
  goods: number[]
  /** How often each was bought, and in which period. */
  sells: Record<number, { period: number; count: number }>
  /** To which the player has raised it. */
  level: number
}
const shelves = own('shops', () => ({}) as Record<number, Shelves>)
const renewals = today('shopRenewals', () => ({}) as Record<number, number>)
const rowOf = (me: Me, shop: number) => {
  const row = shopNew[shop] ?? refuse('unknown')
  if (levelOf(me) < (functionOpen[shop]?.playerLv ?? 0)) refuse('level')
  return row
}

const isOnSale = ({ days = 0 }: ShopGood) => clock.day() - clock.day(world.opened) + 1 >= days
/** As many goods as fit, by chance. */
const layOut = (shop: number) => {
  const { shop: goods, stock } = shopNew[shop]!
  const left = Object.keys(goods)
    .map(Number)
    .filter((id) => isOnSale(goods[id]!))
  if (!stock) return left
  return Array.from({ length: Math.min(stock, left.length) }, () => left.splice(left.indexOf(pick(left)), 1)[0]!)
}
const at = (me: Me, shop: number): Shelves => {
  const all = shelves(me)
  all[shop] ??= { since: clock.second(), round: 0, goods: layOut(shop), sells: {}, level: 1 }
  if (!shopNew[shop]!.stock) all[shop].goods = layOut(shop) // some come with the days
  return all[shop]
}

/** The number of the day, week or month, and when the next one begins. */
const periods = {
  day: () => [clock.day(), clock.startOf(clock.day() + 1)] as const,
  week: () => [clock.week(), clock.weekEnd()] as const,
  month: () => {
    const date = new Date(clock.day() * 86_400_000)
    const [year, month] = [date.getUTCFullYear(), date.getUTCMonth()]
    return [12 * year + month, clock.startOf(Date.UTC(year, month + 1) / 86_400_000)] as const
  },
}
const periodOf = (refresh: number) =>
  refresh < 0 ? ([0, 0] as const) : periods[refresh <= DAY ? 'day' : refresh <= WEEK ? 'week' : 'month']()
const limitPeriod = ({ round }: Shelves, shop: number, { onlyType }: ShopGood) => {
  if (onlyType === PERIOD.week) return periods.week()[0]
  if (onlyType === PERIOD.month) return periods.month()[0]
  if (onlyType === PERIOD.ever) return 0
  const { times, refresh } = shopNew[shop]!
  return times ? round : periodOf(refresh)[0]
}
const soldOf = (now: Shelves, shop: number, id: number) => {
  const sold = now.sells[id]
  return sold?.period === limitPeriod(now, shop, shopNew[shop]!.shop[id]!) ? sold.count : 0
}

const freeAt = ({ since }: Shelves, shop: number) => since + shopNew[shop]!.refresh * HOUR
const told = (me: Me, id: number) => {
  const { times = 0, refresh } = rowOf(me, id)
  const now = at(me, id)
  return {
    id,
    goods: now.goods.map((goodsId) => ({ type: id, goodsId, sells: soldOf(now, id, goodsId) })),
    refreshTime: times ? freeAt(now, id) : 0,
    limitTime: times ? 0 : periodOf(refresh)[1],
    remainNumCost: Math.max(0, times - (renewals(me)[id] ?? 0)),
    extra: now.level,
  }
}
const reached = (me: Me, { type, num }: NonNullable<ShopGood['limit']>) =>
  ({ [NEED.level]: levelOf(me), [NEED.vip]: vipLevel(me), [NEED.stage]: lastCleared(me) })[type]! >= num

export default answers({
  SHOP_INFO_LIST: told,
  SHOP_REFRESH(me, id) {
    const { times = 0, refresh, consume = [] } = rowOf(me, id)
    const now = at(me, id)
    if (!times) refuse('unknown')
    if (refresh < 0 || clock.second() < freeAt(now, id)) {
      const done = renewals(me)
      if ((done[id] ?? 0) >= times) refuse('soldOut')
      done[id] = (done[id] ?? 0) + 1
      me.take(consume)
    } else now.since = clock.second()
    now.round++
    now.goods = layOut(id)
    return { id }
  },
  SHOP_BUY(me, id, goodsId, num) {
    const good = rowOf(me, id).shop[goodsId] ?? refuse('unknown')
    const now = at(me, id)
    if (!now.goods.includes(goodsId)) refuse('unknown')
    if (good.limit && !reached(me, good.limit)) refuse('level')
    if (id === LEVEL_SHOP && good.camp! > now.level) refuse('level')
    me.take(good.price, num)
    const sells = soldOf(now, id, goodsId) + num
    if (good.only && sells > good.only) refuse('soldOut')
    now.sells[goodsId] = { period: limitPeriod(now, id, good), count: sells }
    me.give(good.item.map((item) => ({ ...item, num: item.num * num })))
    if (id === STORE) me.did(COUNT.supplies)
    return { id, goodsId, sells, num }
  },
  SHOP_CCY_UNLOCK(me) {
    rowOf(me, LEVEL_SHOP)
    const now = at(me, LEVEL_SHOP)
    const [id = 0, price = 0] = factors[LEVEL_PRICES]!.value.split(';')[now.level - 1]?.split('_').map(Number) ?? refuse('soldOut')
    me.take([{ id, num: price }])
    now.level++
    return { level: now.level }
  },
})
