import { beforeEach, expect, test, vi } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { GlobalFuc, spots } from '#play'
import { confirm, hold, said, shown } from '#said'
import { DB, getFunctionOpen, setTabDatas } from '#state'
import './shop.module'
import { LEVEL_PRICES, LEVEL_SHOP, type ShopGood, type ShopRow } from './shop.tables'
import type { ShopMainView } from './shop.views'

const COIN = 1
const JADE = 7
const SCROLL = 5
const NOW = 1_000_000
const DAY = 86_400
let now = NOW
const good = (price: number, more: Partial<ShopGood> = {}) => ({
  item: [{ id: SCROLL, num: 10 }],
  price: [{ id: COIN, num: price }],
  ...more,
})
const row = (id: number, shop: ShopRow['shop'], more: Partial<ShopRow> = {}): ShopRow => ({ id, shop, refresh: 24, desc: '', ...more })
const MIXED = row(1, { 1: good(30, { only: 5 }), 2: good(30), 3: good(9, { days: 9 }) }, { times: 3, consume: [{ id: JADE, num: 20 }] })
const GROWING = row(1, { 1: good(1, { camp: 1 }), 2: good(1, { camp: 2 }), 3: good(1, { camp: 3 }) })
Object.assign(DB.ins, {
  serverTimeDB: {
    getNowDayTime: () => 1,
    getOpenServerTime: (days: number) => NOW + days * DAY,
    get nowServerSecond() {
      return now
    },
  },
  playerInfo: { level: 9, vip: 0 },
})
setTabDatas({
  functionOpen: { 3102: { name: '甲' }, 3121: { name: '乙', playerLv: 99 }, 3127: { name: '丙' }, [LEVEL_SHOP]: { name: '丁' } },
  factors: { [LEVEL_PRICES]: { value: '7_50;7_99' } },
  shopNew: {
    3102: MIXED,
    3121: row(2, { 1: good(1) }),
    3127: row(3, { 1: good(1, { limit: { type: 1, num: 10 } }) }),
    [LEVEL_SHOP]: GROWING,
  },
  shopTotal: {
    1: { id: 1, name: '闭', sonId: [{ functionId: 3121, beginType: 1, last: DAY }] },
    2: {
      id: 2,
      name: '短',
      sonId: [3121, 3102, 3127].map((functionId) => ({ functionId, beginType: 1, beginDays: 0, last: DAY })),
    },
    3: { id: 3, name: '旧', sonId: [{ functionId: LEVEL_SHOP, beginType: 2, beginDate: '1970-1-2', last: DAY }] },
  },
})
const rewards = vi.spyOn(GlobalFuc, 'showReward').mockReturnValue([])
let left = 3
server.answer = (sender, [id, goodsId, num]) => {
  const goods = [1, 2, 3].map((goodsId) => ({ type: id, goodsId, sells: goodsId === 1 && id === 3102 ? 4 : 0 }))
  if (sender.endsWith('InfoList')) return { id, goods, refreshTime: NOW + 100, limitTime: 0, remainNumCost: left, extra: 1 }
  return { id, goodsId, num, sells: 5, level: 2 }
}
beforeEach(() => {
  hold({ [COIN]: 100, [JADE]: 50 })
  ModuleMgr.shopModule.takeServer()
  said.length = server.asked.length = 0
})
const enter = async (shop?: number) => {
  mvc.closeView('ShopMainView')
  mvc.open('ShopMainView', shop)
  await shown<ShopMainView>('ShopMainView')
  pass(400)
  return shown<ShopMainView>('ShopMainView')
}
const texts = ({ ui }: ShopMainView) => ui.goodsList.cells.map(({ limitTxt, sellImg }) => `${limitTxt.text}${sellImg.visible ? '!' : ''}`)

test('each shop opens by its number; without one, or with a closed one, the first that is open', async () => {
  const opened: (string | undefined)[] = []
  for (const shop of [3127, LEVEL_SHOP, 3121, undefined]) {
    const { ui } = await enter(shop)
    opened.push(ui.tabBtn.items[ui.tabBtn.selectedIndex]?.label)
  }
  expect(opened).toEqual(['丙', '丁', '甲', '甲'])
  const { ui } = await enter()
  expect([ui.btn0.visible, ui.btn1.visible, ui.btn2.visible]).toEqual([true, false, true])
  ui.tabBtn.selectedIndex = 1
  ui.tabBtn.selectedIndex = 0
  pass(400) // the answer for the other shop comes late
  expect([DB.ins.shopDB.shopId, mvc.getView('ShopMainView')?.isOpen]).toEqual([3102, true])
  getFunctionOpen(LEVEL_SHOP)!.close = 1
  expect(spots.row('city', ['shop']), 'the house is open as long as any shop is').toEqual(['shop'])
  getFunctionOpen(LEVEL_SHOP)!.close = 0
})

test('goods are bought as often as their limit allows, and what is sold out stands last', async () => {
  const view = await enter(3102)
  expect(texts(view)).toEqual(['日限购1个', ''])
  view.ui.goodsList.cells[0]!.tap()
  const win = await shown<{ most: number; ui: { okBtn: { tap(): void } } }>('ShopBuyWin')
  expect(win.most).toBe(1)
  win.ui.okBtn.tap()
  pass(400)
  expect(server.asked).toContain('shop_ShopBuy 3102 1 1')
  expect(rewards.mock.calls).toEqual([[[{ id: SCROLL, num: 10 }]]])
  expect(texts(view)).toEqual(['', '日限购0个!'])
  const barred = await enter(3127)
  barred.ui.goodsList.cells[0]!.tap()
  expect(said.at(-1)).toBe('主公等级达到10级才能购买')
})

test('a refresh costs what its button says, and nothing once the free one is due', async () => {
  const { ui } = await enter(3102)
  expect([ui.refBtn.label, ui.refNum.text, ui.refTxt.text]).toEqual(['', '20刷新', '刷新次数:3/3'])
  const press = () => {
    pass(600)
    ui.refBtn.tap()
    pass(400)
    return server.asked.filter((one) => one.startsWith('shop_ShopRefresh')).length
  }
  expect(press()).toBe(1)
  hold({ [JADE]: 0 })
  expect([press(), !!(await shown('ItemWayWin'))]).toEqual([1, true])
  left = 0
  now = NOW + 200
  pass(2000)
  expect([ui.refBtn.label, press()]).toEqual(['免费刷新', 2])
  now = NOW
  mvc.send('SHOP_INFO')
  pass(200)
  expect([ui.refBtn.label, press()]).toEqual(['无次数', 2])
  left = 3
  server.push('SHOP_INFO_LIST', { id: 3102, refreshTime: NOW + 100, remainNumCost: 2 }) // the server renews it by itself
  pass(200)
  expect(ui.refTxt.text).toBe('刷新次数:2/3')
})

test('whoever taps twice for a free refresh pays for none', async () => {
  now = NOW + 200
  const { ui } = await enter(3102)
  const refreshes = () => server.asked.filter((one) => one.startsWith('shop_ShopRefresh')).length
  ui.refBtn.tap()
  pass(500)
  now = NOW // the next free one lies ahead
  mvc.send('SHOP_INFO')
  pass(200)
  ui.refBtn.tap()
  expect([ui.refNum.text, refreshes()]).toEqual(['20刷新', 1])
  pass(500)
  ui.refBtn.tap()
  expect(refreshes()).toBe(2)
})

test('a growing shop is unlocked level by level', async () => {
  const { ui } = await enter(LEVEL_SHOP)
  const [, second, third] = ui.siftList.cells
  DB.ins.shopDB.clear()
  second!.tap()
  expect(said, 'nothing is for sale before the server has told how far the shop has grown').toEqual([])
  ModuleMgr.shopModule.askShop(LEVEL_SHOP)
  third!.tap()
  expect(said.at(-1)).toBe('请先解锁2级商店')
  second!.tap()
  expect(said.at(-1)).toBe('是否消耗50个玉币解锁2级商店？（需按等级逐级解锁）')
  confirm()
  pass(400)
  expect(server.asked.at(-1)).toBe('shop_ShopCcyUnlock')
  pass(600)
  third!.tap()
  expect(said.at(-1)).toContain('消耗99个')
  ui.tabBtn.selectedIndex = 0
  mvc.send('SHOPLEVEL_LOCK_UPDATE', 3) // the answer comes late
  pass(400)
  expect(ui.goodsList.dataSource, 'the shop to which the player has turned keeps its goods').toHaveLength(2)
})

test('the hub knows its shops by what the player can enter, and for how long', () => {
  const { shopModule } = ModuleMgr
  const at = (second: number) => {
    now = second
    return [shopModule.getShopStyle(false), shopModule.getShopStyleId(false), shopModule.getIndexByFunId(3127)]
  }
  expect([at(NOW + DAY), at(NOW + DAY + 1)]).toEqual([
    ['短', [2], [0, 1]],
    ['', [], undefined],
  ])
  expect([shopModule.getShopStyle(), shopModule.getIndexByFunId(LEVEL_SHOP), shopModule.getIndexByFunId()]).toEqual([
    '闭,短,旧',
    undefined,
    undefined,
  ])
  now = NOW
})
