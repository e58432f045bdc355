import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { charge } from '#realm/tables/charge'
import { activityLogin } from '#realm/tables/events/activityLogin'
import { shown } from '#said'
import { DB, host, PC, setTabDatas } from '#state'
import './ten-day-login.module'
import type { TendayMainView } from './ten-day-login.views'

setTabDatas({ activityLogin, charge })
const { tendayDB: db, serverTimeDB } = DB.ins
const FREE = 1
const PAID = 2
const END = 1_700_000_000
const days = (...values: number[]) => values.map((value, i) => ({ key: i + 1, value }))
const week = (value: number) => days(...Array<number>(7).fill(value))
let state = { info: days(1, 0), chargeInfo: days(0, 0), activityIfCharge: 0, endActivityCharge: END }
server.answer = () => state
const isShown = () => spots.row('icon').includes(146)

beforeEach(() => {
  serverTimeDB.init(END - 1000, END - 9_999_999, 0)
  DB.ins.functionIds = [PC.TEN_DAY]
  host.refusal = undefined
  db.flag = false
})

test('the icon stays while there is something to claim or to buy', () => {
  const through = (chargeInfo: typeof state.info, activityIfCharge: number, second = END - 1000) => {
    serverTimeDB.checkTimestamp(second)
    db.setInfo({ ...state, info: week(1), chargeInfo, activityIfCharge })
    return isShown()
  }
  expect([through(week(0), 0), through(week(0), 0, END), through(week(0), 1, END), through(week(1), 1)]).toEqual([true, false, true, false])
  db.setInfo({ ...state, info: [...week(1), { key: 8, value: 0 }], chargeInfo: days(0) })
  expect([db.checkRed(FREE), db.checkAllReceived()]).toEqual([false, true])
})

test('days are claimed; the paid line loses its dot once it was seen, and is bought as a whole', async () => {
  ModuleMgr.tendayModule.takeServer()
  spots.open('icon/146')
  const { ui } = await shown<TendayMainView>('TendayMainView')
  expect([ui.tabBtn.selectedIndex, ui.red1.visible, ui.red2.visible, ui.btnOK.label]).toEqual([0, true, true, '领 取'])
  state = { ...state, info: days(1, 1) }
  ui.btnOK.tap()
  pass(700)
  expect(server.asked).toContain('activityLogin_activityLoginReward 1 2')
  expect([ui.red1.visible, ui.nameLb.text, ui.btnOK.label]).toEqual([false, '第\n三\n天', '未到时间'])
  ui.day5.tap()
  pass(200)
  ui.btnOK.tap() // only says why not yet
  pass(700)
  expect(ui.nameLb.text).toBe('第\n五\n天')
  const paid: number[] = []
  host.recharge = ({ rmb }) => void paid.push(rmb)
  ui.item1.tap()
  pass(200)
  ui.btnOK.tap()
  expect([ui.red2.visible, spots.red('icon/146'), ui.btnOK.label, paid]).toEqual([false, false, '30元', [3000]])
  db.setInfo({ ...state, activityIfCharge: 1 })
  pass(200)
  expect([ui.red2.visible, db.checkRed(PAID), ui.btnOK.label]).toEqual([true, true, '领 取'])
})

test('on a host without events there is the free line alone', async () => {
  host.refusal = () => ''
  serverTimeDB.init(END - 1000, END - 2000, 0) // on the first day a second button would sell the other line
  db.setInfo({ ...state, info: days(1, 1) })
  expect(spots.red('icon/146')).toBe(false)
  const view = await shown<TendayMainView>('TendayMainView')
  view.close()
  spots.open('icon/146', 1)
  const { ui } = await shown<TendayMainView>('TendayMainView')
  expect([ui.tabBtn.visible, ui.red2.visible, ui.btnBuyP.visible, ui.btnOK.label]).toEqual([false, false, false, '未到时间'])
})
