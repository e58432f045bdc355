import { afterEach, expect, test, vi } from 'vitest'
import { type GoodsInfo, ShopType } from '#features/commerce/shop/market.tables'
import { clock } from '../../server/clock'
import { LEVEL } from '../../server/play'
import { goTo, playerWith } from '../../server/test-player'
import { STALLS, shopMystery, shopNormal } from '../../tables/commerce/market'
import { COIN, JADE, SOUL, VERSE } from '../../tables/things'
import market from './market'

const MEDAL = 7
const CRYSTAL = 28
const { SHOP_ANSWER, SHOP_JIANGHUN, SHOP_MYSTERY, SHOP_NORMAL, SHOP_SECRET, SHOP_XUEJING, SHOP_YUANZHENG } = ShopType
const HOUR = 3_600_000
const refused = expect.any(Number)
afterEach(() => {
  clock.shift = 0
  vi.restoreAllMocks()
})
const customer = (id: number) => {
  const one = playerWith(id, market)
  one.player.values[LEVEL] = 40
  one.give([COIN, 9_000_000], [JADE, 100_000], [SOUL, 9000])
  const list = (type: number) =>
    one.ask(STALLS[type] ? 'MYSTERY_SHOP_LIST' : 'ROUTINE_SHOP_LIST', type) as {
      goods: GoodsInfo[]
      refreshTime: number
      shopLevel: number
      totalChange: number
    }
  return { ...one, list, buy: (type: number, goods: number, count = 1) => one.ask('BUG_GOODS', type, goods, count) }
}

test('nothing is sold that does not lie there, beyond its limit, or to who lacks one of its two prices', () => {
  const { player, give, list, buy } = customer(1_000_620)
  const there = list(SHOP_MYSTERY).goods.map(({ goodsId }) => goodsId)
  const absent = Object.keys(shopMystery)
    .map(Number)
    .find((id) => !there.includes(id))!
  expect([buy(SHOP_MYSTERY, absent), buy(SHOP_NORMAL, there[0]!), buy(42, 1)]).toEqual([refused, refused, refused])
  const [good] = there
  const { sellTimes } = shopMystery[good!]!
  const before = { ...player.values }
  expect([buy(SHOP_MYSTERY, good!, sellTimes + 1), player.values]).toEqual([refused, before])
  expect(buy(SHOP_MYSTERY, good!, sellTimes)).toMatchObject({ sells: sellTimes, totalSells: sellTimes })

  const [{ goodsId, cfg }] = list(SHOP_XUEJING).goods as [GoodsInfo]
  give([CRYSTAL, cfg.costNum!])
  expect(buy(SHOP_XUEJING, goodsId)).toEqual(refused)
  expect(player.values[CRYSTAL]).toBe(cfg.costNum)
  give([MEDAL, cfg.itemNum!])
  expect([buy(SHOP_XUEJING, goodsId), player.values[CRYSTAL], player.values[MEDAL]]).toEqual([expect.any(Object), undefined, undefined])
})

test('goods come by the hour; daily limits outlast them, those for hero souls do not', () => {
  const { list, buy } = customer(1_000_621)
  goTo(20) // one in the morning
  vi.spyOn(Math, 'random').mockReturnValue(0) // the same goods each time
  const limited = (type: number) => list(type).goods.find(({ cfg }) => cfg.sellTimes)!
  for (const type of [SHOP_MYSTERY, SHOP_JIANGHUN]) buy(type, limited(type).goodsId)
  const sold = () => [SHOP_MYSTERY, SHOP_JIANGHUN].map((type) => limited(type).sells)
  const next = list(SHOP_MYSTERY).refreshTime
  expect([sold(), next - clock.startOf(clock.day())]).toEqual([[1, 1], (8 * HOUR) / 1000])
  clock.shift += 7 * HOUR
  expect([sold(), list(SHOP_MYSTERY).refreshTime]).toEqual([[1, 1], next + (8 * HOUR) / 1000])
  clock.shift += 24 * HOUR
  expect(sold()).toEqual([0, 0])
})

test('some goods wait for a level or leave after some days, and the secret shop grows with its customer', () => {
  const { player, list } = customer(1_000_622)
  const ids = () => list(SHOP_NORMAL).goods.map(({ goodsId }) => goodsId)
  const idOf = (field: 'openDay' | 'openLevel') => Number(Object.keys(shopNormal).find((id) => shopNormal[id]![field]))
  const there = () => [ids().includes(idOf('openDay')), ids().includes(idOf('openLevel')), list(SHOP_SECRET).shopLevel]
  goTo(14)
  expect(there()).toEqual([true, true, 2])
  goTo(15)
  player.values[LEVEL] = 26
  expect(there()).toEqual([false, false, 1])
  player.values[LEVEL] = 25
  expect(list(SHOP_NORMAL)).toEqual(refused)
})

test('verses and old coins have shops of their own, which sell heroes too and count the trades', () => {
  const { give, list, buy, player } = customer(1_000_623)
  const [[hero], [token]] = [list(SHOP_ANSWER).goods, list(SHOP_YUANZHENG).goods] as [GoodsInfo[], GoodsInfo[]]
  expect([buy(SHOP_ANSWER, hero!.goodsId), buy(SHOP_ANSWER, token!.goodsId)]).toEqual([refused, refused])
  give([VERSE, 1000])
  expect(buy(SHOP_ANSWER, hero!.goodsId)).toMatchObject({ totalSells: 1 })
  expect([buy(SHOP_ANSWER, hero!.goodsId), player.bag[VERSE]]).toEqual([refused, 1000 - hero!.cfg.costNum!])
  expect([SHOP_ANSWER, SHOP_YUANZHENG].map((type) => list(type).totalChange)).toEqual([1, 0])
})
