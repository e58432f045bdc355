import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { hold, said, shown } from '#said'
import { DB, setTabDatas } from '#state'
import { type GoodsInfo, type GoodsRow, LIMIT, ShopType } from './market.tables'
import './shop.module'
import type { MarketView, ShopBuyAlert } from './market.views'

const X = 7
const Y = 1
const SCROLL = 5
const { SHOP_ANSWER, SHOP_MYSTERY, SHOP_NORMAL, SHOP_JIANGHUN } = ShopType
const row = (more: Partial<GoodsRow>): GoodsRow => ({ sellTimes: 0, limitType: 0, reward_cli: [`[2,${SCROLL},10]`], ...more })
const both = { costType: Y, costNum: 10, costItem: X, itemNum: 2 }
let today = 4
Object.assign(DB.ins, {
  serverTimeDB: { getNowDayTime: () => today, nowServerSecond: 1000 },
  playerInfo: { level: 30, vip: 0 },
})
setTabDatas({
  functionOpen: { 31: { name: '市集' } },
  itemNew: { [X]: { name: '甲' }, [Y]: { name: '乙' }, [SCROLL]: { name: '丙' } },
  tipsShow: { 3101: { text: '货币不足' }, 3102: { text: '次数不足' } },
  shopNormal: { 1: row({ openDay: [{ start: 3, end: 5 }] }), 2: row({ openLevel: 31 }), 3: row({ ...both }) },
  shopMystery: { 1: row({ costItem: X, itemNum: 5, sellTimes: 3 }), 2: row({ ...both }) },
})
DB.ins.bagDB.isCheckBagFull = () => true
const counts = { sells: 0, totalsSells: 0, weekSells: 0, actSells: 0, stock: 0 }
server.answer = (sender, [type, goodsId, count]) =>
  sender === 'shop_BuyGoods'
    ? { type, goodsId, sells: 1 + Number(count) }
    : {
        type,
        refreshTime: 2000,
        refreshNum: 1,
        callNum: 0,
        totalChange: 0,
        shopLevel: 0,
        goods: [1, 2, 3].map((goodsId) => ({ type, goodsId, ...counts, sells: goodsId === 1 ? 1 : 0 })),
      }
const good = (type: number, cfg: Partial<GoodsRow>, more: Partial<GoodsInfo> = {}): GoodsInfo => ({
  type,
  goodsId: 1,
  ...counts,
  cfg: row(cfg),
  ...more,
})
beforeEach(() => {
  hold({ [X]: 100, [Y]: 100 })
  said.length = server.asked.length = 0
})

test('limits count what they name; whoever lacks one of two prices can buy nothing', () => {
  const { shopModule } = ModuleMgr
  const cases: [GoodsInfo, boolean][] = [
    [good(SHOP_MYSTERY, { sellTimes: 3 }, { sells: 3 }), false],
    [good(SHOP_NORMAL, { sellTimes: 3, limitType: LIMIT.ever }, { sells: 3, totalsSells: 2 }), true],
    [good(SHOP_NORMAL, { sellTimes: 3, limitType: LIMIT.week }, { weekSells: 3 }), false],
    [good(SHOP_JIANGHUN, { sellTimes: 0 }, { sells: 9 }), true],
  ]
  expect(cases.map(([one]) => shopModule.isLimitOk(one))).toEqual(cases.map(([, isOk]) => isOk))
  const payable = (held: Record<number, number>, cfg: Partial<GoodsRow>) => {
    hold(held)
    return shopModule.isShopBuyOne(good(SHOP_MYSTERY, cfg), true)
  }
  expect([payable({ [X]: 5 }, { costItem: X, itemNum: 5 }), payable({ [X]: 2, [Y]: 10 }, both)]).toEqual([true, true])
  expect([payable({ [X]: 4 }, { costItem: X, itemNum: 5 }), payable({ [X]: 1, [Y]: 10 }, both), said]).toEqual([
    ...[false, false],
    ['货币不足', '货币不足'],
  ])
  expect(shopModule.isShopBuyOne(good(SHOP_JIANGHUN, both), true), 'its window says what is missing').toBe(true)
})

test('several lists are asked for one after the other, and hold only what is sold today', () => {
  let drawn = 0
  mvc.on('FUNC_SHOP', () => drawn++)
  ModuleMgr.shopModule.askFuncShop([SHOP_NORMAL, 8, 9])
  pass(2000)
  expect([server.asked, drawn]).toEqual([[1, 8, 9].map((type) => `shop_RoutineShopList ${type}`), 1])
  const ids = () => DB.ins.shopDB.infoMap.get(SHOP_NORMAL)!.map(({ goodsId }) => goodsId)
  expect(ids()).toEqual([1, 3])
  today = 6
  ModuleMgr.shopModule.askFuncShop([SHOP_NORMAL])
  pass(400)
  expect(ids()).toEqual([3])
})

test('a good is bought from its shelf: no more than its limit and the purse allow, and new goods take its place', async () => {
  mvc.open('MarketView', SHOP_MYSTERY)
  await shown<MarketView>('MarketView')
  pass(400)
  const [first, second] = DB.ins.shopDB.infoMap.get(SHOP_MYSTERY)!
  mvc.open('ShopBuyAlert', first!)
  const { ui } = await shown<ShopBuyAlert>('ShopBuyAlert')
  ui.tenadd.tap()
  expect([ui.nums.text, ui.prize.text, ui.mc2.visible, ui.canget.text.slice(0, 7)]).toEqual(['2', '10', false, '今日可购买2次'])
  ui.certain.tap()
  expect(server.asked.at(-1)).toBe('shop_BuyGoods 100 1 2')
  pass(400)
  expect([first!.sells, said.at(-1)]).toEqual([3, '购买成功'])

  mvc.open('ShopBuyAlert', second!)
  const next = await shown<ShopBuyAlert>('ShopBuyAlert')
  hold({ [X]: 1, [Y]: 100 })
  pass(600)
  next.ui.certain.tap()
  expect([said.at(-1), server.asked.at(-1)]).toEqual(['乙、甲不足', 'shop_BuyGoods 100 1 2'])

  server.push('MYSTERY_REFRESH', { type: SHOP_MYSTERY, refreshTime: 3000, refreshNum: 2, goods: [{ ...second!, sells: 0 }] })
  expect([DB.ins.shopDB.infoMap.get(SHOP_MYSTERY)!.length, DB.ins.shopDB.nextFresh[SHOP_MYSTERY]]).toEqual([1, 3000])
})

test('some shops count the trades', () => {
  ModuleMgr.shopModule.askGoods(SHOP_ANSWER)
  pass(400)
  server.push('BUG_GOODS', { type: SHOP_ANSWER, goodsId: 3, sells: 2, totalSells: 2 })
  expect(DB.ins.otherDB.answerNums).toBe(2)
})
