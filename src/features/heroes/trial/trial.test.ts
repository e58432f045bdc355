/*
 * Follows loans from the request to the end, with the clock moved by hand. The button is first
 * tapped with a full roster, then with room; the loans themselves come by muster, which pushes a
 * whole roster as the server would. Nobody pushes their end: the client has to notice it by itself
 * once takeServer has run.
 */
import { expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { fighter } from '#realm/tables/fighter'
import { fighterTry } from '#realm/tables/heroes/fighterTry'
import { said, shown } from '#said'
import { DB, setTabDatas } from '#state'
import '#features/heroes/roster/cultivation.module'
import './trial.module'
import type { FighterTrialView } from './trial.views'

setTabDatas({ fighter, fighterTry })
const LVBU = 401
const muster = (...heroes: [tid: number, failureTime: number][]) =>
  server.push('PARTNER_BASE_BO', { partnerInfos: heroes.map(([tid, failureTime], i) => ({ pid: i + 1, tid, stars: 5, failureTime })) })

test('a hero is lent once while there is room, and leaves when his time is up', async () => {
  const now = 1_900_000_000
  DB.ins.serverTimeDB.checkTimestamp(now)
  const { roleDB, fighterTrialDB: db } = DB.ins
  // One hero in one place is full, so the first tap is refused; with 5 places the second goes out.
  let room = 1
  DB.ins.vipRight = () => room
  ModuleMgr.fighterTrialModule.takeServer()
  muster([201, 0])
  expect([db.getNextTime(), db.checkHasFighterTrial(LVBU)]).toEqual([0, false])
  mvc.open('FighterTrialView', LVBU)
  const { ui } = await shown<FighterTrialView>('FighterTrialView')
  expect(ui.timeLb.text).toContain('1天00时00分')
  const tap = () => {
    pass(600)
    ui.btnGet.tap()
  }
  tap()
  expect([said, server.asked.filter((line) => line.includes('FighterTry'))]).toEqual([['武将背包已满'], []])
  room = 5
  tap()
  expect(server.asked).toContain(`fighter_FighterTry ${LVBU}`)

  // Of the ends now + 60 and now + 30 the earlier is the next one.
  muster([201, 0], [LVBU, now + 60], [402, now + 30])
  pass(200)
  expect([db.getNextTime(), db.checkHasFighterTrial(LVBU), ui.btnGet.label, ui.btnGet.disabled]).toEqual([now + 30, true, '试用中', true])
  // 45 seconds are past 402's 30 but short of LVBU's 60; the next 45 end his loan too.
  pass(45_000)
  expect(roleDB.getAllFighter().map(({ vo }) => vo.tid)).toEqual([201, LVBU])
  expect(said.at(-1)).toBe(`${fighter[402]!.name}试用期满，已离去`)
  pass(45_000)
  expect([roleDB._fighterList.size(), ui.btnGet.label]).toEqual([1, '立即试用'])
  muster([201, now + 999])
  muster([201, 0])
  expect(db.getNextTime(), 'who stays for good is on loan no more').toBe(0)
})
