import { afterEach, expect, test } from 'vitest'
import { LEVEL_SHOP } from '#features/commerce/shop/shop.tables'
import { clock } from '../../server/clock'
import { LEVEL } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { shopNew } from '../../tables/shopNew'
import { COIN, JADE, SOUL } from '../../tables/things'
import shop from './shop'

const MIXED = 3102
const SOULS = 3122
const HOUR = 3_600_000
interface Info {
  goods: { goodsId: number; sells: number }[]
  refreshTime: number
  limitTime: number
  remainNumCost: number
  extra: number
}
afterEach(() => {
  clock.shift = 0
})
const customer = (id: number) => {
  const one = playerWith(id, shop)
  one.player.values[LEVEL] = 60
  return { ...one, info: (shop: number) => one.ask('SHOP_INFO_LIST', shop) as Info }
}
const refused = expect.any(Number)

test('a refresh brings other goods: three a day for jade, and one for nothing after a day', () => {
  const { ask, give, info, player } = customer(1_000_610)
  give([JADE, 100_000])
  const limited = () => info(MIXED).goods.find(({ goodsId }) => shopNew[MIXED]!.shop[goodsId]!.only)!.goodsId
  const good = limited()
  const { only = 0 } = shopNew[MIXED]!.shop[good]!
  expect([ask('SHOP_BUY', MIXED, good, only), ask('SHOP_BUY', MIXED, good, 1)]).toEqual([
    { id: MIXED, goodsId: good, sells: only, num: only },
    refused,
  ])
  const held = player.values[JADE]!
  for (const left of [2, 1, 0]) {
    expect(ask('SHOP_REFRESH', MIXED)).toEqual({ id: MIXED })
    expect(info(MIXED)).toMatchObject({ remainNumCost: left, goods: Array(9).fill({ type: MIXED, goodsId: refused, sells: 0 }) })
  }
  expect([ask('SHOP_REFRESH', MIXED), held - player.values[JADE]!]).toEqual([refused, 60])
  clock.shift = 24 * HOUR
  expect([info(MIXED).remainNumCost, ask('SHOP_REFRESH', MIXED), player.values[JADE]]).toEqual([3, { id: MIXED }, held - 60])
  expect(info(MIXED).refreshTime).toBe(clock.second() + 86_400)
})

test('limits last as long as they say: a week over midnight, a day until it', () => {
  const { ask, give, info } = customer(1_000_611)
  give([SOUL, 100_000], [COIN, 10_000_000])
  const DAILY = Number(Object.entries(shopNew[LEVEL_SHOP]!.shop).find(([, { only }]) => only)![0])
  const sold = () => [SOULS, LEVEL_SHOP].map((shop, i) => info(shop).goods.find(({ goodsId }) => goodsId === [1, DAILY][i])!.sells)
  clock.shift = 1000 * clock.weekEnd() - Date.now()
  ask('SHOP_BUY', SOULS, 1, 4)
  ask('SHOP_BUY', LEVEL_SHOP, DAILY, 2)
  expect(sold()).toEqual([4, 2])
  expect(info(LEVEL_SHOP).limitTime).toBe(clock.startOf(clock.day() + 1))
  clock.shift += 24 * HOUR
  expect(sold()).toEqual([4, 0])
  clock.shift += 7 * 24 * HOUR
  expect(sold()).toEqual([0, 0])
})

test('a growing shop sells only what its level allows; nobody buys what he cannot pay, or pieces of a piece', () => {
  const { ask, give, info, player } = customer(1_000_612)
  give([COIN, 50_000], [JADE, 50])
  const second = Number(Object.entries(shopNew[LEVEL_SHOP]!.shop).find(([, { camp }]) => camp === 2)![0])
  expect(ask('SHOP_BUY', LEVEL_SHOP, second, 1)).toEqual(refused)
  expect([ask('SHOP_CCY_UNLOCK'), ask('SHOP_CCY_UNLOCK'), info(LEVEL_SHOP).extra]).toEqual([{ level: 2 }, refused, 2])
  expect(ask('SHOP_BUY', LEVEL_SHOP, second, 1)).toMatchObject({ num: 1 })
  for (const count of [-1, 0, 0.5, 99]) expect(ask('SHOP_BUY', LEVEL_SHOP, second, count), `${count} pieces`).toEqual(refused)
  player.values[LEVEL] = 1
  for (const shop of [LEVEL_SHOP, 9999]) expect(ask('SHOP_INFO_LIST', shop), `shop ${shop}`).toEqual(refused)
})
