/*
 * Plays the wheel event against a fake server, with a small table set up in place of the real
 * ones. The first test follows draws from the tap through payment and spin to the prize; the
 * second takes chests, packs and exchanges straight from the store, with no window open. Both
 * share the store and `state`, and the second needs the draws made by the first, so their order
 * matters.
 */
import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { confirm, hold, noteOpenings, said, shown } from '#said'
import { DB, PC, setTabDatas } from '#state'
import './divination.module'
import type { GossipMainView } from './divination.views'

const COIN = 9
const JADE = 2
const POINT = 23
const HERO = 201
const thing = (id: number, num = 1) => ({ id, num })
/**
 * Four draws are counted already, one short of the first chest at 5, so a single draw makes the
 * counter read 5.
 */
const state = { num: 0, allNum: 4, boxRewards: [], giftBuy: [], scoreConv: [], primaryMaxReward: 0 }

// The clock stands at 1000 and the end at 5000, so the event is still running.
Object.assign(DB.ins, { serverTimeDB: { nowServerSecond: 1000 } })
Object.assign(DB.ins.activityNewDB, { endOf: () => 5000 })
Object.assign(DB.ins.activityConfigDB, { getSerialId: () => 7 })
DB.ins.functionIds.push(PC.GOSSIP)
setTabDatas({
  activityControl: { 7: { mainId: 1 } },
  gossip: {
    1: {
      cost1: [thing(COIN), thing(JADE, 180)],
      cost10: [thing(COIN, 10), thing(JADE, 1800)],
      bonus: [thing(POINT, 10)],
      rewards: Object.fromEntries(Array.from({ length: 15 }, (_, i) => [i + 1, { item: [thing(100 + i)], chance: 66 }])),
      maxReward: { item: [thing(HERO), thing(202)], chance: 10 },
      reward: [5, 10].map((times) => ({ times, reward: [thing(COIN)] })),
      gifts: {
        1: { giftName: '', reward: [thing(COIN)], times: 1, type: 0, chargeId: 0 },
        2: { giftName: '', reward: [thing(COIN)], times: 3, type: 1, chargeId: 300 },
      },
      goods: { 10: { reward: [thing(COIN)], times: 1 }, 40: { reward: [thing(COIN)], times: 1 } },
      ranks: [],
    },
  },
})
/**
 * Read when a draw is answered, so a test may change it between two draws.
 */
let won = [5]
// Matched by the ending of the message's name. The last line serves packs and exchanges: it
// repeats the key asked for, with one purchase.
server.answer = (sender, [arg]) => {
  if (sender.endsWith('GossipInfo')) return state
  if (sender.endsWith('CheckMaxReward')) return { index: arg }
  if (sender.endsWith('DrawBox')) return { num: arg }
  if (sender.endsWith('LuckDraw')) return { type: arg, rewards: won }
  return { keyValue: { key: arg, value: 1 } }
}
const asked = (what: string) => server.asked.filter((one) => one.includes(what))
const db = DB.ins.gossipDB

// Emptied in place, for an imported binding cannot be assigned anew.
beforeEach(() => {
  said.length = server.asked.length = 0
})

test('a draw is paid once, rests on its prize and shows it once, with whoever was won', async () => {
  ModuleMgr.gossipModule.takeServer()
  pass(200)
  expect(spots.row('icon')).toEqual([620])
  spots.open('icon/620')
  const view = await shown<GossipMainView>('GossipMainView')
  const { ui } = view
  // One coin pays for a single draw; ten draws would need 10 coins or 1800 jade.
  hold({ [COIN]: 1, [JADE]: 200 })
  ui.btnOne.tap()
  // With no hero chosen the tap ends in a tip, before payment or request.
  expect([asked('LuckDraw'), said.at(-1)]).toEqual([[], '请先选择心愿大奖'])
  ModuleMgr.gossipModule.requestMaxReward(1)
  pass(700)

  said.length = 0
  noteOpenings()
  expect(db.isJump).toBe(true)
  ui.btnOne.tap()
  expect([db.isJump, ui.txtTimes.text]).toEqual([false, '5'])
  // Set while the wheel still turns, it must wait: its window follows the prize window, and the
  // field is empty afterwards.
  db.cacheGetFighterObj = thing(HERO) as never // as the news of a hero does meanwhile
  pass(700)
  // The first draw is still playing, so this tap sends nothing and says nothing.
  ui.btnTen.tap()
  expect([asked('LuckDraw'), said, ui.txtTimes.text]).toEqual([['gossip_GossipLuckDraw 1'], [], '5'])
  pass(15_000)
  expect([said, db.isJump, db.cacheGetFighterObj]).toEqual([
    ['GetRewardView', 'RecruitOneAlert'].map((one) => expect.stringContaining(one)),
    true,
    undefined,
  ])

  // 200 jade is too little for ten draws at 1800 but enough for one at 180, which first asks for
  // consent.
  hold({ [COIN]: 0, [JADE]: 200 })
  pass(700)
  said.length = 0
  ui.btnTen.tap()
  expect([said.at(-1), asked('LuckDraw').length]).toEqual(['当前玉币不足，是否去充值获得玉币', 1])
  ui.btnOne.tap()
  expect(said.at(-1)).toBe('是否确认用180玉币进行推演')
  // The place of the chosen hero, the same number as `GRAND`.
  won = [16]
  confirm()
  view.close() // its result comes all the same
  // Place 16 gives the chosen hero, place 1 the item 100, and two draws at 10 points each add up
  // to 20.
  expect([asked('LuckDraw').length, said.at(-1), db.getShowRewardInfo([16, 1])]).toEqual([
    2,
    expect.stringContaining('GetRewardView'),
    [thing(HERO), thing(100), thing(POINT, 20)],
  ])
})

test('chests, packs and exchanges count at once, and tell why there is nothing more', () => {
  // Enough points for the exchange at 10, not for the one at 40.
  hold({ [POINT]: 20, [COIN]: 0, [JADE]: 500 })
  // The first test drew twice, 4 + 2 = 6: past the chest at 5, short of the one at 10.
  expect(db.getBoxes().map(({ state }) => state)).toEqual(['take', 'shut'])
  db.getBoxes()[0]!.tap()
  expect(db.getBoxes()[0]!.state).toBe('done')

  const packs = () => db.getGiftList().map(({ label, limit, state }) => [label, limit, state])
  expect(packs()).toEqual([
    ['免费', '限购1个（1/1）', 'take'],
    ['300', '限购3个（3/3）', 'open'],
  ])
  // Once taken, the free pack moves behind those that can still be bought.
  db.getGiftList()[0]!.tap()
  pass(200)
  expect(packs().at(-1)).toEqual(['已购完', '限购1个（0/1）', 'done'])
  server.push('GOSSIP_BUY_GIFT', { keyValue: { key: 2, value: 1 } }) // as it tells of what was paid for through the host
  expect(packs()[0]).toEqual(['300', '限购3个（2/3）', 'open'])

  expect(db.canExchange()).toBe(true)
  const [cheap, dear] = db.getShowIntegralList()
  // 40 points are wanted and 20 held, so the window telling where points come from opens instead
  // of a request.
  dear!.tap()
  expect(said.at(-2)).toBe(`ItemWayWin ${POINT}`)
  cheap!.tap()
  confirm()
  pass(200)
  // Its one exchange is used up: a second tap brings a tip, and the list of requests still holds a
  // single swap.
  db.getShowIntegralList()[0]!.tap()
  expect([said.at(-1), asked('ScoreSwap'), db.canExchange()]).toEqual(['次数不足', ['gossip_GossipScoreSwap 10'], false])
  expect(mvc.getView('GossipScoreView')).toBeFalsy()
})
