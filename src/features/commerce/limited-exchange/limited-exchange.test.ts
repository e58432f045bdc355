import { expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { activityControl } from '#realm/tables/activityControl'
import { limitExchange, PLUME } from '#realm/tables/commerce/limitExchange'
import { itemNew } from '#realm/tables/itemNew'
import { confirm, hold, said, shown } from '#said'
import { DB, PC, setTabDatas } from '#state'
import './limited-exchange.module'
import type { TimePackageMainView } from '#features/commerce/package-hub/package-hub.views'
import type { LimitShopWinUI } from './limited-exchange.layout'
import type { LimitShopBuyWin } from './limited-exchange.pages'

setTabDatas({ activityControl, itemNew, limitExchange })
DB.ins.serverTimeDB.init(1_690_350_000, 1_690_000_000, 0) // on the fifth day
hold({ [PLUME]: 100_000 })
server.answer = (sender, [, , key, value]) => (sender.endsWith('Buy') ? { keyValue: { key, value } } : { shopId: 1, shopInfos: [] })

test('a single good is asked about, of others the player says how many; what is sold out stands last', async () => {
  DB.ins.functionIds = [PC.LIMIT_EXCHANGE, PC.LIMIT_SHOP]
  server.push('ACTIBITY_CONTROL_INFO', { list: [PC.LIMIT_EXCHANGE, PC.LIMIT_SHOP].map((key) => ({ key, value: 1000 * key })) })
  ModuleMgr.limitExchangeModule.takeServer()
  pass(400)
  const { limitExchangeDB: db } = DB.ins
  mvc.open('TimePackageMainView', { type: 8 })
  const view = await shown<TimePackageMainView>('TimePackageMainView')
  const { ui: hub } = view
  expect(view.currencyDisplayId).toBe(PLUME)
  const tap = (at: number) => (hub.mc.children[0] as InstanceType<typeof LimitShopWinUI>).list.cells[at]!.tap()
  const single = db.getGoods().findIndex(({ only }) => only === 1)
  const { id } = db.getGoods()[single]!
  tap(single)
  expect(said.at(-1)).toMatch(/^是否消耗\d+锦翎购买/)
  confirm()
  pass(600)
  expect([server.asked.at(-1), db.getGoods().at(-1)]).toEqual([
    `limitExchange_LimitExChangeBuy 1 ${PC.LIMIT_SHOP} ${id} 1`,
    expect.objectContaining({ id, left: 0 }),
  ])

  const many = db.getGoods().findIndex(({ only }) => only !== 1)
  tap(many)
  const { ui } = await shown<LimitShopBuyWin>('LimitShopBuyWin')
  ui.addBtn.tap()
  ui.okBtn.tap()
  expect(server.asked.at(-1)).toBe(`limitExchange_LimitExChangeBuy 1 ${PC.LIMIT_SHOP} ${db.getGoods()[many]!.id} 2`)
  view.close()
  expect(view.currencyDisplayId).toBe(0) // its other pages are paid in coins
})
