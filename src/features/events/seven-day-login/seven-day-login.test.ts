import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { charge } from '#realm/tables/charge'
import { activityLogin, activityLoginZero } from '#realm/tables/events/activityLogin'
import { hold, said, shown } from '#said'
import { DB, host, PC, setTabDatas } from '#state'
import './seven-day-login.module'
import type { ActivityLoginZeroView } from './seven-day-login.views'

setTabDatas({ activityLogin, activityLoginZero, charge })
const { activityLoginZeroDB: db, tendayDB, serverTimeDB } = DB.ins
const DAY = 86_400
const NOON = 1_700_000_000 - (1_700_000_000 % DAY) + DAY / 2
const days = (...values: number[]) => values.map((value, i) => ({ key: i + 1, value }))
const isShown = () => spots.row('icon').includes(290)

beforeEach(() => {
  serverTimeDB.init(NOON, NOON, 0)
  ModuleMgr.settingModule.takeValues([])
  ModuleMgr.settingModule.saveClient(4, 0)
  DB.ins.functionIds = [PC.ACTIVITY_LOGIN_ZERO_ID]
  db.msg = undefined
  db.flag = false
  hold({ 2: 130 })
})

test('it begins when the login gift is through, and lasts until seven days are over and every pack is taken', () => {
  server.answer = () => ({ info: days(1, 1, 0), chargeInfo: days(0, 0, 0) })
  ModuleMgr.activityLoginZeroModule.takeServer()
  expect([server.asked.filter((one) => one.includes('Zero')), isShown()]).toEqual([[], false])
  tendayDB.setInfo({ info: days(1, 1, 1, 1, 1, 1, 1), chargeInfo: [], activityIfCharge: 0, endActivityCharge: 0 })
  pass(200)
  expect(isShown()).toBe(true)
  const at = (passed: number, info = days(1, 1, 1, 1, 1, 1, 1)) => {
    serverTimeDB.checkTimestamp(NOON + passed)
    db.responseZeroInfo({ info, chargeInfo: days(0) })
    return isShown()
  }
  const over = 4 * DAY + DAY / 2 - 1 // three of its days have been reached: four are left, and the rest of today
  expect([at(over - 1), at(over), at(over, days(1, 1, 1, 1, 1, 1, 0))]).toEqual([true, false, true])
  db.responseZeroInfo({ info: days(1), chargeInfo: [] })
  expect(isShown()).toBe(false)
  host.isTrial = () => true
  expect(at(0)).toBe(false)
  host.isTrial = undefined
})

test('a free pack lights its dot only if its price is there; one for sale until it was seen', async () => {
  const now = { info: days(1, 0, 0), chargeInfo: days(0) }
  server.answer = (name, [key]) => {
    if (name.includes('ZeroInfo')) return now
    if (!name.includes('ZeroReward')) return undefined
    now.info = now.info.map((day) => (day.key === key ? { ...day, value: 1 } : day))
    return { info: { key, value: 1 } }
  }
  db.responseZeroInfo(now)
  mvc.open('ActivityLoginZeroView')
  const { ui } = await shown<ActivityLoginZeroView>('ActivityLoginZeroView')
  expect([ui.nameLb.text, ui.btnOK.label, ui.red1.visible, ui.red2.visible]).toEqual(['第\n二\n天', '120', true, true])
  ui.day3.tap()
  ui.btnOK.tap()
  pass(700)
  expect([said.at(-1), ui.nameLb.text], 'a refusal leaves the chosen day').toEqual([expect.stringContaining('不足'), '第\n三\n天'])
  ui.day2.tap()
  ui.btnOK.tap()
  hold({ 2: 10 })
  pass(700)
  expect([server.asked.at(-1), ui.btnOK.label, ui.red1.visible]).toEqual(['activityLogin_activityLoginZeroReward 2', '200', false])
  ui.btnOK.tap()
  expect(said.at(-1)).toContain('不足')
  ui.item1.tap()
  pass(700)
  expect([ui.btnOK.label, ui.red2.visible, spots.red('icon/290')]).toEqual(['6元', false, false])
  mvc.closeView('ActivityLoginZeroView')
  mvc.open('ActivityLoginZeroView')
  const again = await shown<ActivityLoginZeroView>('ActivityLoginZeroView')
  expect(again.ui.btnOK.label, 'it begins with the line that has something, dot or not').toBe('6元')
})

test('the page begins with the first day that wasn’t taken', () => {
  const taken = (length: number) => Array.from({ length }, () => 1)
  const all = [[], [0, 0], [1, 0, 0], taken(3), taken(7), taken(8)]
  expect(all.map((values) => db.getCurIndex(days(...values)))).toEqual([0, 0, 1, 3, 6, 6])
})
