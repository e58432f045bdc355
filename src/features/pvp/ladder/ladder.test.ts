/*
 * Checks the ladder's rules, store and module against a fake server. The tests share one `info`
 * object: they change it and call sendMainInfo to bring the change into the store. Their order
 * matters, since the third expects a store that no reply has reached yet.
 */
import { expect, test } from 'vitest'
import '#battle/battle.module'
import { ModuleMgr } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { confirm, hold, said } from '#said'
import { set } from '#set'
import { DB, GD, HeroInfo, PC, setTabDatas } from '#state'
import './ladder.module'
import { changeOf, FULL, PRICES, PURCHASES, reachOf, readSides, WORSHIPS } from './rules'

const OWN = 1_000_001
// The one ladderMatch row has a single band, so whoever holds place 1 to 99 may challenge places 1
// to 15.
setTabDatas({
  functionOpen: { [PC.CRAZY_CHAMPION]: { name: '巅峰夺魁', playerLv: 1 } },
  ladderMatch: { 1: { ranking: [{ min: 1, max: 99 }], matchHigh: [{ min: 1, max: 15 }] } },
  itemNew: { [GD.Value_CCY]: { name: '玉币' } },
  factors: { [PRICES]: { value: '[10,20,50]' }, [PURCHASES]: { value: '5' }, [WORSHIPS]: { value: '3' } },
})
Object.assign(DB.ins, { playerInfo: set(new HeroInfo(), { playerId: OWN, level: 9 }) })
DB.ins.functionIds.push(PC.CRAZY_CHAMPION)
const db = DB.ins.crazyChampioDB
const module = ModuleMgr.crazyChampionModule
const info = {
  startTime: 0,
  endTime: 9e9,
  remainTimes: 1,
  buyTimes: 2,
  worshipRank: [{ playerId: 7 }],
  worships: [1, 2],
  record: [],
  challengeData: [...Array.from({ length: 11 }, (_, i) => ({ playerId: i + 1, rank: 20 - i })), { playerId: OWN, rank: 12 }],
}
server.answer = (sender) => (sender.endsWith('GetInfo') ? info : {})

test('whom the holder of a place may challenge', () => {
  const rows = [
    { ranking: [{ min: 1, max: 10 }], matchHigh: [{ min: 1, max: 5 }] },
    {
      ranking: [{ min: 11, max: 100 }],
      matchHigh: [
        { min: 1, max: 3 },
        { min: 20, max: 2 },
      ],
    },
  ]
  // Place 50 uses the last pair, 20 above and 2 below: 30 to 52. For 12 the upper end would be -8
  // and is raised to 1. No row covers 101 or 0.
  expect([7, 50, 12, 101, 0].map((place) => reachOf(rows, place))).toEqual([
    { min: 1, max: 5 },
    { min: 30, max: 52 },
    { min: 1, max: 14 },
    undefined,
    undefined,
  ])
})

test('names with commas keep their places; whoever falls off the list has not risen', () => {
  expect(readSides('龙,吟,201,8,5,甲,sex:1:,5,8')).toEqual([
    { name: '龙,吟', head: '201', before: 8, after: 5 },
    { name: '甲', head: 'sex:1:', before: 5, after: 8 },
  ])
  const told = [changeOf(8, 5), changeOf(5, 8), changeOf(5, 5), changeOf(0, 40), changeOf(8, 0)]
  expect(told.map(({ change, rise }) => `${change.replace(/<.*?>/g, '')} ${rise}`)).toEqual([
    '排名：5(+3) 1',
    '排名：8(-3) -1',
    '排名：5(+0) 1',
    '排名：未上榜(+40) 1',
    '排名：未上榜 -1',
  ])
})

test('nine stand on the mountain; further challenges are sold up to a limit, each once', () => {
  expect([db.nowChallengeTimes(), db.checkOpenTime(), module.sendBuyChallenge()]).toEqual([0, false, false])
  hold({ [GD.Value_CCY]: 100 })
  module.takeServer()
  // The store cuts to nine before it sorts: ids 1 to 9 hold places 20 down to 12, so 11 and 10
  // drop out. The player's own place comes from the uncut list.
  expect([db.showChallengeData()?.map((one) => one?.rank), db.myChallengeData()?.rank]).toEqual([[12, 13, 14, 15, 16, 17, 18, 19, 20], 12])
  expect(spots.row('city', ['arena']), 'any contest opens their house').toEqual(['arena'])
  expect([spots.red('city/arena/3'), db.checkOneKey(12), db.checkOneKey(13)]).toEqual([true, false, true])

  // Two have been bought already, so the third price, 50, applies.
  expect([module.sendBuyChallenge(true), said.at(-1)]).toEqual([true, '是否使用50玉币购买一次挑战机会?'])
  const { answer } = server
  let again = true
  server.answer = (sender, args) => {
    // Tries a second purchase while the first is still waiting for its answer.
    if (sender.endsWith('BuyTimes')) again = module.sendBuyChallenge(true)
    return answer(sender, args)
  }
  confirm()
  server.answer = answer
  expect(again, 'nobody knows the next price before the answer').toBe(false)
  expect([db.nowChallengeTimes(), db.buyTimes()]).toEqual([2, 3])
  // The purchase was counted on the store's own copy, so `info` still says two bought until it is
  // changed below.
  info.remainTimes = FULL
  module.sendMainInfo()
  expect([module.sendBuyChallenge(true), said.at(-1)]).toEqual([false, '无法继续购买新的挑战次数'])
  // The fights left are still at FULL here, so this also shows that the purchase limit is reported
  // first.
  info.buyTimes = 5
  module.sendMainInfo()
  expect([module.sendBuyChallenge(true), said.at(-1)]).toEqual([false, '挑战次数购买已达上限!'])
})

test('a rival is lost who has moved out of reach, but not because the server shows others now', () => {
  const near = { playerId: 6, rank: 15 }
  const told = (...others: (typeof near)[]) => {
    info.challengeData = [...others, { playerId: OWN, rank: 20 }]
    module.sendMainInfo()
    return db.canChallenge(6)
  }
  // From place 20 the table allows 1 to 15: 15 is within reach, 16 is not, and a rival missing
  // from the list is left to the server.
  expect([told(near), told({ ...near, rank: 16 }), told()]).toEqual([true, false, true])
  // Without an entry of his own the player has place 0, for which the table names no reach.
  info.challengeData = [near]
  module.sendMainInfo()
  expect(db.canChallenge(6), 'a first place has to be won').toBe(true)
})
