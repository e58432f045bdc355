import { type GoodsInfo, type GoodsRow, isOnSale, leftOf, pricesOf, ShopType, thingOf } from '#features/commerce/shop/market.tables'
import { PC } from '#state/function-ids'
import { ringAt } from '../../server/bell'
import { clock } from '../../server/clock'
import { answers, type Me, onArrival, onChange, own, pick, refuse, thisWeek, today } from '../../server/play'
import { world } from '../../server/world'
import { STALLS, shopNormal, shopSecreti } from '../../tables/commerce/market'
import { SHOW } from '../../tables/factors'
import { functionOpen } from '../../tables/functionOpen'
import { levelOf } from '../social/player'

const HOUR = 3600
type Rows = Readonly<Record<string, GoodsRow>>
type Counts = Record<number, number>
const none = (): Counts => ({})
const ever = own('marketEver', none)
const week = thisWeek('marketWeek', none)
const day = today('marketDay', none)
/** What lies in a shop until its next goods come, and how often that was bought. */
const stalls = own('market', () => ({}) as Record<number, { round: number; goods: number[]; sold: Counts }>)

/** How often a day's goods have changed, which of all goods these are, and when the next ones come. */
const roundOf = (type: number) => {
  const { hours } = STALLS[type] ?? refuse('unknown')
  const begin = clock.startOf(clock.day())
  const times = Math.floor((clock.second() - begin) / (hours * HOUR))
  return { times, round: (clock.day() * 24) / hours + times, next: begin + (times + 1) * hours * HOUR }
}
const stallOf = (me: Me, type: number) => {
  const { round } = roundOf(type)
  const all = stalls(me)
  if (all[type]?.round === round) return all[type]
  const left = Object.keys(STALLS[type]!.rows).map(Number)
  const goods = Array.from({ length: Math.min(STALLS[type]!.stock, left.length) }, () => left.splice(left.indexOf(pick(left)), 1)[0]!)
  all[type] = { round, goods: goods.sort((a, b) => a - b), sold: {} }
  return all[type]
}
const secretLevel = (me: Me) => Object.values(shopSecreti).filter(({ level }) => levelOf(me) >= level).length

const isOf = (type: number, good: string) => Math.floor(Number(good) / 100) === type

/** All that a shop sells to the player now. */
const goodsOf = (me: Me, type: number): Rows => {
  if (levelOf(me) < functionOpen[PC.MARKET]!.playerLv!) refuse('level')
  if (type === ShopType.SHOP_SECRET) return shopSecreti[secretLevel(me)]!.goodsId
  if (STALLS[type]) return Object.fromEntries(stallOf(me, type).goods.map((id) => [id, STALLS[type]!.rows[id]!]))
  const now = clock.day() - clock.day(world.opened) + 1
  return Object.fromEntries(Object.entries(shopNormal).filter(([id, row]) => isOf(type, id) && isOnSale(row, now, levelOf(me))))
}
/** Where purchases count that last until the next goods, or for a day. */
const soonOver = (me: Me, type: number) => (type === ShopType.SHOP_JIANGHUN ? stallOf(me, type).sold : day(me))
const told = (me: Me, type: number, goodsId: number, cfg: GoodsRow): GoodsInfo => ({
  type,
  goodsId,
  cfg,
  sells: soonOver(me, type)[goodsId] ?? 0,
  actSells: 0,
  totalsSells: ever(me)[goodsId] ?? 0,
  weekSells: week(me)[goodsId] ?? 0,
})
const listed = (me: Me, type: number) => Object.entries(goodsOf(me, type)).map(([id, row]) => told(me, type, Number(id), row))
const stalled = (me: Me, type: number) => {
  const { times, next } = roundOf(type)
  return { type, refreshTime: next, refreshNum: times, goods: listed(me, type) }
}

/** Which goods each player has seen since he came: he hears of the next ones. */
const seen = new Map<number, Record<number, number>>()
onArrival.push(({ player }) => void seen.delete(player.id))
onChange.push((me) => {
  const rounds = seen.get(me.player.id) ?? {}
  for (const type of Object.keys(rounds).map(Number)) {
    const { round } = roundOf(type)
    if (rounds[type] === round) continue
    rounds[type] = round
    me.push('MYSTERY_REFRESH', stalled(me, type))
  }
})
ringAt(() => Object.keys(STALLS).map((type) => roundOf(Number(type)).round))

export default answers({
  ROUTINE_SHOP_LIST(me, type) {
    if (STALLS[type]) refuse('unknown')
    const trades = Object.entries(ever(me)).flatMap(([good, times]) => (isOf(type, good) ? times : []))
    return {
      type,
      goods: listed(me, type),
      totalChange: trades.reduce((all, times) => all + times, 0),
      shopLevel: type === ShopType.SHOP_SECRET ? secretLevel(me) : 0,
    }
  },
  MYSTERY_SHOP_LIST(me, type) {
    const state = stalled(me, type)
    seen.set(me.player.id, { ...seen.get(me.player.id), [type]: roundOf(type).round })
    return state
  },
  BUG_GOODS(me, type, goodsId, count) {
    const row = goodsOf(me, type)[goodsId] ?? refuse('unknown')
    me.take(pricesOf(row), count)
    for (const counts of [soonOver(me, type), week(me), ever(me)]) counts[goodsId] = (counts[goodsId] ?? 0) + count
    const now = told(me, type, goodsId, row)
    if (leftOf(now) < 0) refuse('soldOut')
    const { id, num } = thingOf(row)
    me.give([{ id, num: num * count }], SHOW.window)
    return { ...now, totalSells: now.totalsSells }
  },
})
