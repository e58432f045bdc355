import { expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { confirm, hold, said, shown } from '#said'
import { DB, PC, setTabDatas } from '#state'
import './scratch-cards.module'
import type { ScratchTicketFlushView, ScratchTicketMainView } from './scratch-cards.views'

const JADE = 2
Object.assign(DB.ins, { activityConfigDB: { getSerialId: () => 7 }, serverTimeDB: { nowServerSecond: 1000 } })
DB.ins.functionIds.push(PC.SCRATCH)
setTabDatas({
  activityControl: { 7: { mainId: 1 } },
  scratchTicket: { 1: { cost: [{ id: JADE, num: 50 }], times: 2, subId: { 1: {}, 2: {} } } },
  scratchTicketGift: { 1: { giftId: { 1: { reward: [{ id: JADE, num: 50 }], times: 1, chargeId: 0 } } } },
})
server.answer = (sender) => {
  if (sender.endsWith('Info'))
    return { day: 2, tickets: [], giftBuyTimes: [], draws: [{ day: 1, numbers: [7], players: 1, grand: 0, names: '' }] }
  if (sender.endsWith('Buy')) return { ticket: { day: 2, number: 88 }, rewards: [] }
  return { giftId: 1 }
}

test('a ticket is paid once, scratched, and then lies among the player’s own until the night', async () => {
  hold({ [JADE]: 500 })
  ModuleMgr.scratchTicketModule.takeServer()
  pass(200)
  expect(spots.red('icon/2250')).toBe(true)
  spots.open('icon/2250')
  const { ui } = await shown<ScratchTicketMainView>('ScratchTicketMainView')
  expect([ui.itemList.selectedIndex, ui.dayLb.text]).toEqual([1, '今日已购0张，还可购2张，今夜开奖'])
  ui.btnLeft.tap()
  expect(ui.dayLb.text).toContain('00000007')

  ui.btnFlush.tap()
  confirm()
  ui.btnFlush.tap()
  const ticket = await shown<ScratchTicketFlushView>('ScratchTicketFlushView')
  expect(ticket.ui.txtNum8.text).toBe('8')
  DB.ins.scratchTicketDB.setInfo({ tickets: [{ day: 2, number: 88 }] }) // asked for anew after a reconnect
  mvc.closeView('ScratchTicketFlushView')
  expect([server.asked.filter((one) => one.endsWith('Buy')).length, said.at(-1)]).toEqual([1, '已收入我的奖券，今夜开奖'])
  expect(DB.ins.scratchTicketDB.getTickets()).toEqual([{ number: 88, caption: '第二天 今夜开奖' }])
})
