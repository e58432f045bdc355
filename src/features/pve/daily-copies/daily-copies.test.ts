import { expect, test } from 'vitest'
import { server } from '#net/fake'
import { spots } from '#play'
import { functionOpen } from '#realm/tables/functionOpen'
import { itemNew } from '#realm/tables/itemNew'
import { personalInsNew } from '#realm/tables/pve/dailyCopies'
import { shown } from '#said'
import { DB, PC, setTabDatas } from '#state'
import './daily-copies.module'
import type { NewDailyCopyView } from './daily-copies.views'

test('each kind keeps its own tries, whatever numbers the kinds have', async () => {
  const rows = Object.entries(personalInsNew).map(([id, row]) => [id, { ...row, intType: 10 * row.intType }])
  const majordomo = { 1: { systemId: PC.DAILYINS_ID, sid: { 4: { num: 2 } } } }
  setTabDatas({ functionOpen, itemNew, majordomo, personalInsNew: Object.fromEntries(rows) })
  const tab = (type: number, remainFreeTimes: number) => ({ type, remainFreeTimes, remainBuyTimes: 3, passDifficulties: [1] })
  DB.ins.playerInfo = { level: 60, vip: 0 } as never
  DB.ins.newdailyDB.dailyCopyDatas = [tab(10, 0), tab(20, 2)]
  DB.ins.functionIds.push(1302)
  spots.open('route/22')
  const { ui } = await shown<NewDailyCopyView>('NewDailyCopyView')
  expect(ui.listType.dataSource.map(({ red }) => red)).toEqual([false, true, false, false])
  expect([ui.listType.selectedIndex, ui.timesLabel.text]).toEqual([1, '今日免费次数：2　可购买次数：3'])
  server.asked = []
  ui.btnSweepAll.tap()
  expect(server.asked).toEqual([expect.stringMatching(/^singleIns_NormalInsSweep 20 \d+ 2$/)])
  expect(DB.ins.otherDB.getMajordomoTimes(1, 4)[0], 'the steward knows them by their order').toBe(5)
})
