import { beforeEach, expect, test, vi } from 'vitest'
import { pass } from '#base'
import { ModuleMgr } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { hold, noteOpenings, said, shown } from '#said'
import { DB, PC, setTabDatas } from '#state'
import './raffle.module'
import type { LuckRewardTab1, LuckRewardTab3 } from './raffle.pages'
import type { LuckRewardMainView } from './raffle.views'

const TICKET = 9
const JADE = 2
const thing = (id: number, num = 1) => ({ id, num })
const slot = (id: number, prob: number) => [id, { reward: [thing(id)], tag: 0, prob }]
const info = {
  activityId: 7,
  endTime: 5000,
  remainTimes: 3,
  loginDay: 3,
  loginRewards: [1, 2],
  openActivityDay: 3,
  jackpot: 100,
  giftBuyTimes: [{ key: 1, value: 1 }],
  weekRewardDay: [{ key: 1, value: 2 }],
  records: [],
  serverRecords: [],
}
Object.assign(DB.ins, { activityConfigDB: { getSerialId: () => 7 }, serverTimeDB: { nowServerSecond: 1000 } })
DB.ins.functionIds.push(PC.LUCK_REWARD)
const day = { reward: [thing(5)] }
const card = { reward1: [thing(5)], reward2: [thing(5)], chargeId: 50, day: 7 }
setTabDatas({
  activityControl: { 7: { mainId: 1 } },
  charge: { 50: { rmb: 600 } },
  raffle: { 1: { id: 1, cost1: [thing(JADE, 100), thing(JADE, 950)], cost2: [thing(TICKET)], lononId: 1, giftId: 1, weeklyCardId: 1 } },
  raffleLib: { 1: { subId: Object.fromEntries([slot(2, 100), slot(3, 100), slot(4, 5), slot(6, 100), slot(8, 5)]) } },
  raffleLonon: { 1: { day: { 1: day, 2: day, 3: day, 4: day, 5: day, 6: day, 7: day } } },
  raffleGift: {
    1: {
      subId: {
        1: { name: '', times: 1, chargeId: 0, reward: [thing(5)] },
        2: { name: '', times: 2, chargeId: 50, reward: [thing(5)] },
      },
    },
  },
  raffleWeeklyCard: { 1: { type: { 1: card, 2: card }, bind: 50 } },
})
let won = [6]
const isRefused = false
server.answer = (sender, [arg]) => {
  if (sender.endsWith('GetInfo')) return info
  if (sender.endsWith('Jackpot')) return { jackpot: 200 }
  if (sender.endsWith('LoginReward')) return { loginDays: arg, rewards: [] }
  if (isRefused) return undefined
  return { remainTimes: 2, rewards: won.map((extra) => ({ type: 2, id: extra, num: 1, extra })) }
}
const asked = (what: string) => server.asked.filter((one) => one.includes(what))
const db = DB.ins.luckRewardDB
beforeEach(() => {
  said.length = server.asked.length = 0
})

test('the drum runs to what has come, and shows it once, also when its page is left', async () => {
  ModuleMgr.luckRewardModule.takeServer()
  pass(200)
  expect([spots.row('icon'), spots.row('luckReward')]).toEqual([[1090], [0, 1, 2, 3]])
  spots.open('icon/1090')
  const view = await shown<LuckRewardMainView>('LuckRewardMainView')
  await vi.dynamicImportSettled()
  pass(200)
  const { ui } = (view as unknown as { pages: { now: LuckRewardTab1 } }).pages.now
  hold({ [TICKET]: 1, [JADE]: 0 })
  noteOpenings()
  ui.oneBtn.tap()
  pass(700)
  ui.oneBtn.tap()
  expect([asked('RaffleRaffle'), said, ui.oneBtn.gray]).toEqual([['raffle_RaffleRaffle 1'], [], true])
  pass(3300)
  expect([said, ui.light6.visible]).toEqual([['GetRewardView'], true])
  pass(200)
  expect(ui.oneBtn.gray).toBe(false)

  won = [2, 8, 4]
  hold({ [TICKET]: 10, [JADE]: 0 })
  ui.tenBtn.tap()
  pass(500)
  said.length = 0
  view.turnTo(1)
  expect([said, ui.light4.visible]).toEqual([['GetRewardView'], true])
  view.turnTo(2)
  await vi.dynamicImportSettled()
  pass(200)
  const gifts = (view as unknown as { pages: { now: LuckRewardTab3 } }).pages.now
  expect(gifts.ui.list.cells.length, 'also without looks').toBe(2)
  view.close()
  server.asked.length = 0
  pass(40_000)
  expect(asked('Jackpot')).toEqual([])
})

test.each([
  [{ [TICKET]: 0, [JADE]: 999 }, 0, '夺宝劵不足', '夺宝劵不足'],
  [{ [TICKET]: 9, [JADE]: 999 }, 3, undefined, '次数不足'],
  [{ [TICKET]: 9, [JADE]: 0 }, 3, undefined, '玉币不足'],
  [{ [TICKET]: 0, [JADE]: 99 }, 10, '玉币不足', '玉币不足'],
  [{ [TICKET]: 10, [JADE]: 0 }, 0, undefined, undefined],
])('with %j and %i draws for jade', (things, remainTimes, one, ten) => {
  hold(things)
  db.setInfo({ ...info, remainTimes })
  expect([db.getPrice(1).refusal, db.getPrice(10).refusal]).toEqual([one, ten])
})

test('days, gifts and cards tell what is to be had', () => {
  db.setInfo(info)
  expect(db.onLineInfo.map(({ state }) => state)).toEqual(['done', 'done', 'take', 'shut', 'shut', 'shut', 'shut'])
  ModuleMgr.luckRewardModule.onLineReward(db.getDue())
  expect([asked('LoginReward'), db.onLineRed()]).toEqual([['raffle_RaffleReceiveLoginReward 3'], false])
  expect(db.everyInfo.map(({ label, limit }) => [label, limit])).toEqual([
    ['已购完', '限购1次(1/1)'],
    ['￥6', '限购2次(0/2)'],
  ])
  expect([db.getWeeks().map(({ state, label }) => [state, label]), db.getBoth()]).toEqual([
    [
      ['take', '领 取'],
      ['open', '¥6购买'],
    ],
    undefined,
  ])
  db.countWeek(1)
  expect([db.getWeeks()[0]!.state, db.weekRed()]).toEqual(['shut', false])
})
