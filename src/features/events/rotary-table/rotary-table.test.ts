/*
 * Plays the event against a fake server that keeps its own score and won list. One draw runs until
 * its light has stopped; a second one, of ten, is cut short by closing the screen. Both must be
 * paid, shown and marked just once.
 */
import { expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { noteOpenings, said, shown } from '#said'
import { DB, PC, setTabDatas } from '#state'
import { wayTo } from './ring'
import './rotary-table.module'
import type { ActiveRollView } from './rotary-table.views'

/**
 * Twenty treasures with ids 1 to 20; one draw costs 10 points, ten cost 100.
 */
const sub = Object.fromEntries(Array.from({ length: 20 }, (_, i) => [i + 1, { reward: [{ id: 5, num: i + 1 }] }]))
setTabDatas({ activityControl: { 7: { mainId: 1 } }, activeRoll: { 1: { sub } }, factors: { 35000: { value: '[10,100]' } } })
const state = { score: 130, rewardSubId: [] as number[] }
server.answer = (sender, [num]) => {
  if (sender.endsWith('Info')) return state
  const subId = num === 1 ? [6] : [1, 2, 3, 4, 5, 7, 8, 9, 10, 11]
  Object.assign(state, { score: state.score - (num === 1 ? 10 : 100), rewardSubId: [...state.rewardSubId, ...subId] })
  return { num, subId }
}

test('points bring one treasure after the other; each is paid, shown and marked once', async () => {
  DB.ins.functionIds = [PC.ACTIVE_ROLL]
  server.push('ACTIBITY_CONTROL_INFO', { list: [{ key: PC.ACTIVE_ROLL, value: 7 }] })
  ModuleMgr.actRollModule.takeServer()
  spots.open(`icon/${PC.ACTIVE_ROLL}`)
  const view = await shown<ActiveRollView>('ActiveRollView')
  const { ui } = view
  noteOpenings()
  ui.oneBtn.tap()
  pass(600)
  ui.tenBtn.tap() // the light still runs
  expect([said, ui.slot6.imgGet.visible, ui.scoreLb.text]).toEqual([[], false, '我的积分：130'])
  pass(5000)
  expect([said, ui.slot6.imgGet.visible, ui.scoreLb.text]).toEqual([['GetRewardView'], true, '我的积分：120'])
  ui.tenBtn.tap()
  pass(300)
  view.close() // its result comes all the same
  // 130 - 10 - 100 leaves 20 points, and 20 - 1 - 10 leaves 9 treasures.
  expect([said.at(-1), DB.ins.actRollDB.left, DB.ins.actRollDB.info?.score]).toEqual(['GetRewardView', 9, 20])
  // Nine are too few for ten draws, but 20 points still pay for a single one, so the red dot
  // stays.
  expect([DB.ins.actRollDB.refusal(10), spots.red(`icon/${PC.ACTIVE_ROLL}`)]).toEqual(['所剩珍宝不足十件', true])
  server.push('ACTINE_ROTARY_TABLE_INFO', { ...state, score: 50 })
  expect(DB.ins.actRollDB.info?.score).toBe(50)
  // From 5 round to 2 is 17 steps on a ring of 20; one more lap makes 37.
  const { places, pauses } = wayTo(5, 2)
  expect([places.at(0), places.at(-1), places.length, pauses.length]).toEqual([6, 2, 37, 37])
})
