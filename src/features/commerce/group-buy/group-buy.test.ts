import { expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr } from '#mvc'
import { server } from '#net/fake'
import { DB, setTabDatas } from '#state'
import './group-buy.module'
import { TeamShopDB } from './group-buy.store'

const discount = [10, 20].map((times, i) => ({ times, num: [8000, 5000][i]! }))
const good = { reward: [{ id: 5, num: 1 }], price: [{ id: 7, num: 99 }], discount }
const rebate = [{ id: 2, num: 5 }]
setTabDatas({
  groupBuy: { 1: { subId: { 1: good, 2: good, 3: good, 4: good } } },
  groupBuyReturn: { 1: { subId: Object.fromEntries([100, 200, 300, 400, 500].map((num, i) => [i + 1, { num, rebate }])) } },
})
const told = (buyTimes: number, ...bought: number[]) => ({
  activityId: 1,
  buyTimes,
  refundNum: 0,
  refundId: 2,
  beginTime: 0,
  endTime: 9,
  goodsList: bought.map((buyTimes, i) => ({ goodsId: i + 1, buyTimes, remainTimes: i })),
})

test('each good names its price and what leads to the next one; what is used up stands last', () => {
  const db = Object.assign(new TeamShopDB(), { id: 1, info: told(0, 3, 9, 10, 25) })
  expect(db.getGoods().map(({ now, need, left, coin }) => [now, need, left, coin])).toEqual([
    [99, '还差1人激活下一档折扣', 1, 7],
    [80, '还差10人激活下一档折扣', 2, 7],
    [50, '当前商品已达最大折扣', 3, 7],
    [99, '还差7人激活下一档折扣', 0, 7],
  ])
})

test('the bar reaches each node with its number', () => {
  const lengths = [0, 50, 100, 250, 400, 450, 999].map((total) => Object.assign(new TeamShopDB(), { id: 1, info: told(total) }).barLength)
  expect(lengths).toEqual([0, 51.5, 103, 300, 497, 497, 497])
})

test('a purchase shows at once, and what all have bought is asked for again', () => {
  const { teamShopDB: db } = DB.ins
  Object.assign(db, { id: 1, info: told(0, 9, 9) })
  server.answer = (sender, [goodsId]) => (sender.endsWith('Purchase') ? { goodsId, buyTimes: 10, remainTimes: 0 } : undefined)
  ModuleMgr.teamShopModule.buyShop(2)
  pass(400)
  expect([db.getGoods().map(({ bought, left }) => [bought, left]), server.asked]).toEqual([
    [
      [9, 0],
      [10, 0],
    ],
    ['groupbuy_GroupBuyPurchase 2', 'groupbuy_GroupBuyGetInfo'],
  ])
})
