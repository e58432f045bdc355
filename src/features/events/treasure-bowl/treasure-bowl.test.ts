/*
 * Opens the bowl's page with a given state from the fake server, taps its one button and checks
 * the label, the words said and the requests sent. `bowl` gives the usual state and `tap` does the
 * opening and tapping; the page is closed before each test, so that it opens with the new state.
 */
import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { treasureBowl } from '#realm/tables/events/treasureBowl'
import { itemNew } from '#realm/tables/itemNew'
import { said, shown } from '#said'
import { DB, GD, setTabDatas } from '#state'
import './treasure-bowl.module'
import type { JuBaoPengSaveView, JuBaoPengView } from './treasure-bowl.views'

setTabDatas({ itemNew, treasureBowl })
let jade = 20
DB.ins.bagDB.getItemNumById = (id) => (id === GD.Value_CCY ? jade : 0)
/**
 * There is room for 100 - 95 = 5 coins. The rate is in hundredths of a percent: 150 is shown as
 * 1.5%.
 */
const bowl = (more: object) => ({
  roundId: 1,
  interest: 0,
  interestRate: 150,
  remainDay: 5,
  maxDeposit: 100,
  currentDeposit: 95,
  taskLists: [
    { id: 1, progress: 5 },
    { id: 4, progress: 2500 },
  ],
  ...more,
})
const tap = async (more: object) => {
  server.answer = () => bowl(more)
  mvc.open('JuBaoPengView')
  const { ui } = await shown<JuBaoPengView>('JuBaoPengView')
  pass(700)
  // Forgets what the opening asked for, so that only the tap counts.
  server.asked.length = said.length = 0
  ui.saveBtn.tap()
  pass(200)
  return ui
}
beforeEach(() => mvc.closeView('JuBaoPengView'))

test('jade goes in while there is room, and comes out when there is interest or the end is near', async () => {
  const ui = await tap({})
  expect([ui.probabilityLb.text, ui.saveBtn.label]).toEqual(['每日0点，可领取1.5%利息', '存入玉币'])
  // Progress 5 stands as it is, while 2500 is in hundredths and becomes 25.
  expect(ui.itemBox.dataSource.map((line) => line.replace(/<.*?>/g, ''))).toEqual([
    '活动期间累计登录5天(5/5)',
    '活动期间累计充值30元(25/30)',
  ])
  const save = await shown<JuBaoPengSaveView>('JuBaoPengSaveView')
  // The player has 20 jade, but room for 5 is the lower bound.
  expect(save.ui.txtNum.text, 'as many as there is room for').toBe('5')
  // An answer without a round closes both windows.
  server.answer = () => ({})
  ModuleMgr.rechargeModule.treasureBowInfo()
  expect([save.isOpen, !!mvc.getView('JuBaoPengView')?.isOpen, said], 'the event is over').toEqual([false, false, ['活动已结束']])
})
// A full bowl still offers to store, then refuses. Interest turns the button to taking, and the
// state is asked for again afterwards. Near the end it also takes, but an empty bowl sends
// nothing.
test.each([
  [{ currentDeposit: 100 }, '存入玉币', ['当前存储已达上限'], []],
  [{ interest: 3 }, '取出玉币', [], ['treasureBowl_TreasureBowlTake', 'treasureBowl_TreasureBowlInfo']],
  [{ remainDay: 2, currentDeposit: 0 }, '取出玉币', ['没有剩余玉币可以领取'], []],
])('%o: %s', async (state, label, words, asked) => {
  const ui = await tap(state)
  expect([ui.saveBtn.label, said, server.asked]).toEqual([label, words, asked])
})
test('whoever has no jade is shown where to get it', async () => {
  // Stays 0 from here on; a test added below would have to set it again.
  jade = 0
  ModuleMgr.rechargeModule.askChargeView = () => void said.push('what is sold')
  await tap({})
  expect(said).toEqual(['what is sold', '玉币不足'])
})
