import { expect, test } from 'vitest'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { functionOpen } from '#realm/tables/functionOpen'
import { itemNew } from '#realm/tables/itemNew'
import { personalInsNew } from '#realm/tables/pve/dailyCopies'
import { shown } from '#said'
import { DB, setTabDatas } from '#state'
import './daily-copies.module'
import type { NewDailyCopyView } from './daily-copies.views'

test('each kind keeps its own tries, whatever numbers the kinds have', async () => {
  const rows = Object.entries(personalInsNew).map(([id, row]) => [id, { ...row, intType: 10 * row.intType }])
  setTabDatas({ functionOpen, itemNew, personalInsNew: Object.fromEntries(rows) })
  const tab = (type: number, remainFreeTimes: number) => ({ type, remainFreeTimes, remainBuyTimes: 3, passDifficulties: [1] })
  DB.ins.playerInfo = { level: 60, vip: 0 } as never
  DB.ins.newdailyDB.dailyCopyDatas = [tab(10, 0), tab(20, 2)]
  mvc.open('NewDailyCopyView', 20)
  const { ui } = await shown<NewDailyCopyView>('NewDailyCopyView')
  expect(ui.listType.dataSource.map(({ red }) => red)).toEqual([false, true, false, false])
  expect([ui.listType.selectedIndex, ui.timesLabel.text]).toEqual([1, '今日免费次数：2　可购买次数：3'])
  server.asked = []
  ui.btnSweepAll.tap()
  expect(server.asked).toEqual([expect.stringMatching(/^singleIns_NormalInsSweep 20 \d+ 2$/)])
})
