import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { activityControl } from '#realm/tables/activityControl'
import { charge } from '#realm/tables/charge'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { trainM, trainMFighter, trainMGift } from '#realm/tables/heroes/trainM'
import { itemNew } from '#realm/tables/itemNew'
import { said, shown } from '#said'
import { DB, host, PC, setTabDatas } from '#state'
import './package-hub.module'
import type { XiaoBingSelectView, XiaoBingXunLianView } from './training.views'

setTabDatas({ activityControl, charge, factors, fighter, itemNew, trainM, trainMFighter, trainMGift })
const { levelPackageDB: db } = DB.ins
const soldier = (score: number, trainMFighterId = 0, upId = 0) => server.push('TRAIN_M_INFO', { score, trainMFighterId, upId })
const ZHAOYUN = 6
const LIUBEI = 3
const OPENED = 1_700_000_000
/** So many days after the midnight before the opening. */
const at = (days: number) => {
  const { serverTimeDB } = DB.ins
  serverTimeDB.init(OPENED, OPENED, 0)
  serverTimeDB.checkTimestamp(serverTimeDB.getOpenServerTime(0) + days * 86_400)
}
beforeEach(() => {
  at(1)
  db.xiaoBingInfo = undefined
  server.push('ACTIBITY_CONTROL_INFO', { list: [{ key: PC.XIAOBING, value: 90_155_001 }] })
  server.asked.length = said.length = 0
})

test.each([
  ['not trained', 3, {}, true],
  ['trained', 3, { upId: 2 }, false],
  ['last day, already seen, apt', 6.5, { score: 20 }, true],
  ['last day, already seen, not apt', 6.5, { score: 19 }, false],
  ['last day, hero chosen', 6.5, { score: 60, trainMFighterId: ZHAOYUN }, false],
])('the dot: %s', (_, days, info, red) => {
  at(days)
  db.xbOnceRed = false
  server.push('TRAIN_M_INFO', info)
  expect(db.getXbRed()).toBe(red)
})

test('heroes within reach come first, the best of them before the others', () => {
  soldier(50)
  expect([...new Set(db.getHeroes().map(({ need }) => need))]).toEqual([50, 20, 80])
})

test('who is picked is sent, whatever the server tells meanwhile', async () => {
  soldier(60, LIUBEI)
  mvc.open('XiaoBingSelectView')
  const { ui } = await shown<XiaoBingSelectView>('XiaoBingSelectView')
  const tap = (need: number, at = 0) => db.getHeroes().findIndex((one) => one.need === need) + at
  ui.list.cells[tap(80)]!.tap()
  ui.list.cells[tap(50, 1)]!.tap()
  soldier(65, LIUBEI)
  pass(200)
  ui.sureBtn.tap()
  expect(said).toEqual(['需要80资质才能选择', '训练成功，资质+5'])
  expect(server.asked.at(-1)).toBe(`trainM_TrainMCheckFighter ${ZHAOYUN}`)
})

test('nothing is paid for a second training on one day', async () => {
  const paid: number[] = []
  host.recharge = ({ rmb }) => void paid.push(rmb)
  soldier(0)
  mvc.open('XiaoBingXunLianView')
  const { ui } = await shown<XiaoBingXunLianView>('XiaoBingXunLianView')
  const [, second, third] = ui.list.cells
  second!.btn.tap()
  pass(5000)
  third!.btn.tap() // it isn't credited yet
  soldier(14, 0, 2)
  pass(5000)
  third!.btn.tap()
  expect([paid, said]).toEqual([[3000], ['支付处理中，请稍候', '训练成功，资质+14', '今日已训练，明日再来']])
})
