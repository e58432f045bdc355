import { beforeEach, expect, test, vi } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { said, shown } from '#said'
import { set } from '#set'
import { DB, host, setTabDatas } from '#state'
import './pushed-offers.module'
import type { Pushed } from './pushed-offers.store'
import type { GiftPushMainView, GiftPushView2 } from './pushed-offers.views'

const pack = (giftId: number, chargeId: number, select: number[] = []) => ({
  giftId,
  name: `礼包${giftId}`,
  look: 'gift-red',
  Times: 1,
  type: chargeId ? 1 : 2,
  chargeId,
  price: 60,
  reward: [{ id: 5, num: 1 }],
  select,
})
const row = (type: number, giftId: number[], allBuy: number[] = [], name = '礼包') => ({
  type: [type],
  name,
  giftId,
  allBuy,
  bg: 'zhouyu-gift-red',
  roleBg: 'zhouyu',
  des: '',
  title: '800',
})
const DEFEAT = 101
setTabDatas({
  charge: { 50: { id: 50, rmb: 600 }, 51: { id: 51, rmb: 3000 }, 59: { id: 59, rmb: 3200 } },
  postGift: Object.fromEntries(
    Object.entries({ 1: row(1, [1, 2], [59, 1]), 2: row(2, [3]), 3: row(2, [4], [], '5星贺礼'), [DEFEAT]: row(1, [1]) }).map(
      ([id, one]) => [id, { id: Number(id), ...one }],
    ),
  ),
  postGiftLib: { 1: pack(1, 50), 2: pack(2, 51), 3: pack(3, 0, [7]), 4: pack(4, 0) },
  postGiftSelect: { 7: { subId: { 1: { reward: [{ id: 6, num: 1 }] }, 2: { reward: [{ id: 8, num: 3 }] } } } },
  postGiftTriggerC: { 1: { item: [9] } },
})
const clock = { nowServerSecond: 1000 }
set(DB.ins, { serverTimeDB: clock as never })
DB.ins.functionIds.push(330)
const db = DB.ins.giftPushDB
const pushed = (id: number, more: Partial<Pushed> = {}): Pushed => ({ id, time: 5000, buyTimes: [], optionalReward: [], ...more })
const push = (id: number) => {
  server.push('GIFT_PUSH_PUSH', { data: pushed(id) })
  pass(33)
}
let known: Pushed[] = []
server.answer = (sender, args) => {
  if (sender === 'giftPush_GiftPushInfo') return { giftList: known }
  if (sender === 'giftPush_GiftPushBuy') return { giftId: args[0], keyValue: { key: args[1], value: 1, valueStr: '' } }
  const choice = { key: 0, value: args[2] as number, valueStr: String(args[3]) }
  return { data: pushed(args[0] as number, { optionalReward: [choice] }) }
}
ModuleMgr.giftPushModule.takeServer()

beforeEach(() => {
  for (const name of ['GiftPushView1', 'GiftPushView2', 'GiftPushMainView'] as const) if (mvc.getView(name)?.isOpen) mvc.closeView(name)
  Object.assign(db, { giftPushDataList: [], cacheGiftPushInfo: [], openGiftPush: 0, recruitFlag: false })
  said.length = server.asked.length = 0
})

test('offers wait for what the player looks at, then come one after the other, and each is seen', async () => {
  db.recruitFlag = true
  push(1)
  push(2)
  push(2) // told twice: still one
  expect([db.openGiftPush, db.giftPushDataList.length, db.cacheGiftPushInfo.length]).toEqual([0, 2, 2])
  db.recruitFlag = false
  const isOpening = vi.spyOn(mvc, 'isOpening').mockReturnValue(true) // the cards of a draw
  db.getNextGiftPushInfo()
  pass(33)
  expect(db.openGiftPush).toBe(0)
  isOpening.mockRestore()
  db.getNextGiftPushInfo()
  db.getNextGiftPushInfo() // the window isn't there yet
  pass(33)
  const isOpen = (name: string) => !!mvc.getView(name)?.isOpen
  await shown('GiftPushView1')
  expect([isOpen('GiftPushView1'), isOpen('GiftPushView2')]).toEqual([true, false])
  push(3) // speaks of a hero whom the player looks at
  mvc.closeView('GiftPushView1')
  pass(33)
  await shown('GiftPushView2')
  expect([isOpen('GiftPushView2'), db.openGiftPush, db.cacheGiftPushInfo.map(({ id }) => id)]).toEqual([true, 2, [3]])
})

test('after a defeat the player first does what he is led to; what else is offered there doesn’t wait for that', () => {
  const guide = { isFree: false }
  set(ModuleMgr, { guideModule: guide as never })
  push(DEFEAT)
  const waits = db.openGiftPush
  push(2)
  const there = db.openGiftPush
  mvc.closeView('GiftPushView2')
  Object.assign(db, { openGiftPush: 0 })
  guide.isFree = true
  db.getNextGiftPushInfo()
  guide.isFree = false // another screen opens in place of what has closed
  pass(33)
  const passing = db.openGiftPush
  guide.isFree = true
  db.getNextGiftPushInfo()
  pass(33)
  expect([waits, there, passing, db.openGiftPush]).toEqual([0, 2, 0, DEFEAT])
})

test('a pack with a choice is sold once the choice is made, and once only', async () => {
  push(2)
  const pop = await shown<GiftPushView2>('GiftPushView2')
  DB.ins.bagDB.getItemNumById = () => 100
  pop.ui.btnBuy.tap()
  expect([said.at(-1), server.asked]).toEqual(['未选择自选物品', []])
  ModuleMgr.giftPushModule.giftOptionSelect(2, 3, 7, 2)
  pass(600)
  expect(pop.ui.rewardList.dataSource.map(({ item }) => item?.id)).toEqual([5, 8])
  server.push('GIFT_PUSH_BUY', { giftId: 1, keyValue: { key: 1, value: 1, valueStr: '' } }) // of another offer
  expect(pop.isOpen).toBe(true)
  pop.ui.btnBuy.tap()
  pass(100)
  expect([server.asked.at(-1), pop.isOpen, spots.row('icon')]).toEqual(['giftPush_GiftPushBuy 2 3', false, []])
})

test('what was paid for late or apart is not offered again; the packs and their bundle share a limit', async () => {
  known = [pushed(1)]
  db.giftPushDataList = [pushed(1)]
  mvc.open('GiftPushMainView', 1)
  const main = await shown<GiftPushMainView>('GiftPushMainView')
  const paid: number[] = []
  host.recharge = ({ id }) => void paid.push(id)
  const states = () => {
    const offer = db.find(1)!
    return [...db.getPacks(offer), db.getBundle(offer)!].map(({ state }) => state)
  }
  expect(states()).toEqual(['open', 'open', 'open'])
  db.getPacks(db.find(1)!)[0]!.tap()
  db.getPacks(db.find(1)!)[0]!.tap() // not credited yet
  expect(paid).toEqual([50])
  server.push('GIFT_PUSH_BUY', { giftId: 1, keyValue: { key: 50, value: 0, valueStr: '' } })
  known = [pushed(1, { buyTimes: [{ key: 1, value: 1, valueStr: '' }] })] // its news was lost with the line
  mvc.send('RECHARGE')
  pass(300)
  expect([states(), spots.row('icon')]).toEqual([['done', 'open', 'done'], [3301]])
  known = [pushed(1, { buyTimes: [{ key: 59, value: 1, valueStr: '' }] })]
  mvc.send('RECHARGE')
  pass(300)
  expect([states(), spots.row('icon'), main.isOpen]).toEqual([['done', 'done', 'done'], [], true])
  clock.nowServerSecond = 6000
  pass(1500)
  expect(states()).toEqual(['done', 'done', 'done'])
  clock.nowServerSecond = 1000
})

test('a shortage is told once between two steps, and only of what could be offered', () => {
  db.moduleFlag = true
  db.notifyGiftPush(1, 5)
  db.notifyGiftPush(2, 9)
  expect(server.asked).toEqual([])
  db.notifyGiftPush(1, 9)
  db.notifyGiftPush(1, 9)
  expect(server.asked).toEqual(['giftPush_GiftPushTypeItemPush 9'])
})
