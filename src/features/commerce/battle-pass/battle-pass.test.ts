import { beforeEach, expect, test } from 'vitest'
import { mvc } from '#mvc'
import { noteOpenings, said, shown } from '#said'
import { set } from '#set'
import { DB, PC, setTabDatas } from '#state'
import './battle-pass.module'
import { RelicBattlePassBuyView } from './battle-pass.views'
import { PASS } from './kinds'

const NOON = 1_700_020_800
const DAY = 86_400 // of a day in Beijing
const row = (round: number, lv: number, need: number) => ({
  round,
  lv,
  need,
  basicReward: lv && need ? [{ id: 1, num: 1 }] : [],
  highReward: [{ id: 2, num: 5 }],
  highReward2: [{ id: 3, num: 5 }],
})
const levels = { 1: row(1, 0, 0), 2: row(1, 1, 10), 3: row(1, 2, 20), 4: row(2, 1, 10) }
const pass = { chargeId: [50, 51], id: levels }
setTabDatas({
  charge: { 50: { id: 50, rmb: 6800 }, 51: { id: 51, rmb: 680 } },
  battlePassDraw: { 1: pass, 4: pass, 5: pass, 6: pass, 8: { ...pass, id: { 1: row(1, 0, 0), 2: { ...row(1, 1, 10), basicReward: [] } } } },
})
mvc.reg(RelicBattlePassBuyView)
noteOpenings()
const db = DB.ins.battlePassDB
set(DB.ins, { serverTimeDB: { nowServerSecond: NOON } as never, playerInfo: { playerId: 1 } as never })
DB.ins.functionIds.push(542, PC.INS_PASS, PC.TIGER_BATTLE, PC.FIGHT_FUND, 1130)
const told = (type: number, more: object = {}) =>
  db.infoMap.set(type, {
    type,
    round: 1,
    point: 15,
    isBuy: 0,
    isBuyList: [],
    groupBuyNum: 0,
    endTime: 0,
    rewardList: [],
    rewardKeyList: [],
    gbRewardList: [],
    ...more,
  })
const taken = (...values: number[]) => ({ rewardList: values.map((value, i) => ({ key: i + 2, value })) })
beforeEach(() => db.infoMap.clear())

test.each([
  ['nothing is known of it', 6, undefined, false],
  ['it has no end', 6, {}, true],
  ['it ended earlier today', 6, { endTime: NOON - 3600 }, true],
  ['it ended yesterday', 6, { endTime: NOON - DAY }, false],
  ['all of its cycle is claimed', 6, { point: 20, ...taken(2, 2) }, false],
  ['the story’s ended, but has something left', 4, { endTime: NOON - 9 * DAY, ...taken(2, 1) }, true],
  ['it is the relic expedition’s, which has a window of its own', 5, {}, false],
])('a pass is offered or not: %s', (_, kind, info, isOpen) => {
  if (info) told(kind, info)
  expect(db.checkFuncIsOpen(kind)).toBe(isOpen)
})

const label = (kind: number, more: object) => {
  told(kind, more)
  return db.rowsOf(kind)[0]!.label
}
test('what a level offers follows from what was bought and taken', () => {
  const labels = [{}, taken(1), { ...taken(1), isBuy: 1 }, taken(2), { point: 9 }].map((more) => label(PASS.honour, more))
  expect(labels).toEqual(['领 取', '再领一次', '领 取', '已领取', '未达成'])
  told(PASS.honour, taken(1))
  db.rowsOf(PASS.honour)[0]!.tap()
  expect(said.at(-1)).toBe(`BattlePassBuyView ${PASS.honour}`)
})

test('a fund gives nothing for nothing, and calls once a day until the player has looked', () => {
  expect([label(PASS.fund, { round: 0 }), db.checkFightFundRed()]).toEqual(['再领一次', true])
  db.seeFightFund()
  expect(db.checkFightFundRed()).toBe(false)
  expect([label(PASS.fund, { isBuy: 1 }), db.checkFightFundRed()]).toEqual(['领 取', true])
  expect([label(PASS.fund, { isBuy: 1, ...taken(1) }), db.checkFightFundIsEnd()]).toEqual(['已领取', true])
})

test('of two tiers each is sold for itself', () => {
  told(PASS.relic, { isBuyList: [51], rewardKeyList: [{ key: 2, list: [1] }] })
  expect([db.isBought(PASS.relic, 0), db.isBought(PASS.relic, 1), db.priceOf(PASS.relic, 1)]).toEqual([false, true, '¥6.8购买'])
  const [first] = db.tracksOf(PASS.relic)
  expect([first!.free.state, ...first!.tracks.map(([item]) => item!.state)]).toEqual(['taken', undefined, 'open'])
})

test('each pass sells its own tiers, and a purchase closes the window', async () => {
  told(PASS.relic)
  db.openBuy(PASS.relic, 1)
  const view = await shown<RelicBattlePassBuyView>('RelicBattlePassBuyView')
  const sums = view.ui.rewardList2.dataSource as { id: number; num: number }[]
  expect([view.ui.btnBuy.label, sums.map(({ id, num }) => [id, num])]).toEqual(['¥6.8购买', [[3, 10]]])
  view.ui.btnBuy.tap()
  expect(mvc.getView('RelicBattlePassBuyView')?.isOpen).toBeFalsy()
  const opened = [[PASS.landWar, 1], [PASS.records], [PC.FIGHTER_TOKEN], [PC.FIGHTERACT_STAR]].map(([kind, tier]) => {
    db.openBuy(kind!, tier)
    return said.at(-1)?.split(' ')[0]
  })
  expect(opened).toEqual(['LandWarPassBuyView', 'ThreeBattlePassBuyView', 'FighterBattlePassBuyView', 'FighterPassPageBuyView'])
})
