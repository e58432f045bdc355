/*
 * Drives the real module, store and windows of the practice ground against a fake server and looks
 * at what the player would see. A test sets server.answer for what is asked and uses server.push
 * for what comes unasked, then reads the rows and labels of the open window. Store, server and
 * windows are shared by the tests, so each sets up the info or the answer that it relies on.
 */
import { expect, test } from 'vitest'
import { pass } from '#base'
import { BattleType } from '#battle/battle-type'
import './practice.module'
import { ModuleMgr, mvc, View } from '#mvc'
import { server } from '#net/fake'
import { said, shown } from '#said'
import { DB, HeroInfo, setTabDatas } from '#state'
import type { LegionPracticeGiveRecordView, LegionPracticeRewardView, LegionPracticeTreasureView } from './practice.views'
import { foeText } from './rules'

const item = { id: 71, num: 3 }
/**
 * With maxP at 100 a camp's value reads as its percentage: 99 still stands, 100 is broken. Camp 1
 * alone is the default, so such a difficulty has no inner yard.
 */
const row = (id: number, name: string, camps = [1]) => ({
  id,
  name,
  award: [item],
  rank: [{ rank: [4, 10], reward: [item] }],
  camp: Object.fromEntries(camps.map((camp) => [camp, { maxP: 100 }])),
})
setTabDatas({
  itemNew: { 71: { name: '灯', icon: '', itemQuality: 10 } },
  practiceF: { 1: row(1, '散人'), 2: row(2, '游侠'), 3: row(3, '猛士', [1, 5]) },
})
DB.ins.playerInfo = Object.assign(new HeroInfo(), { playerId: 1 })

test('one window tells of all rewards; what the legion has got through is claimed there, once', async () => {
  // Difficulties 1 and 2 are passed and 1 is already claimed, which yields one row of each state:
  // done, take, wait.
  server.answer = () => ({ difficulty: 3, passStates: [1, 2].map((key) => ({ key, value: 1 })), receivedDifficulties: [1] })
  ModuleMgr.legionPracticeModule.init()
  ModuleMgr.legionPracticeModule.requestInfo()
  mvc.open('LegionPracticeRewardView')
  const { ui } = await shown<LegionPracticeRewardView>('LegionPracticeRewardView')
  const states = () => ui.passList.dataSource.map(({ state }) => state)
  expect(states()).toEqual(['done', 'take', 'wait'])
  server.answer = () => ({ difficulty: 2 })
  ui.passList.dataSource[1]!.take()
  pass(200)
  expect(states()).toEqual(['done', 'done', 'wait'])
  ui.tab.selectedIndex = 1
  expect([ui.titleLabel.text, ui.passList.visible, ui.rankList.dataSource[0]!.rank]).toEqual(['排行奖励', false, '第4~10名'])
})

test('what comrades do shows at once in the list that the player looks at', async () => {
  server.answer = () => ({ records: [] })
  mvc.open('LegionPracticeGiveRecordView')
  const { ui } = await shown<LegionPracticeGiveRecordView>('LegionPracticeGiveRecordView')
  expect(ui.recordPanel.numChildren).toBe(0)
  // The new answer has to stand before the push, since the push is what leads the open window to
  // fresh records.
  server.answer = () => ({ records: [{ time: 1, type: 1, playerName: '甲' }] })
  server.push('GROUP_PRACTICE_GET_INFO', { difficulty: 1 })
  expect(ui.recordPanel.numChildren).toBe(1)
})

test('while the chests of another camp are on their way, dots stay and nobody is told that he had taken one', async () => {
  const [FIRST, SECOND] = [1, 5]
  // Both camps are at 100 of 100, so a tap on a chest gets past the check for a broken camp and
  // reaches those on the list.
  const progresses = [FIRST, SECOND].map((key) => ({ key, value: 100 }))
  server.push('GROUP_PRACTICE_GET_INFO', { difficulty: 3, progresses, totalBoxNum: 1 })
  const listOf = (camp: number) => ({ camp, boxes: [{ seqId: 1, playerName: '甲' }], availableBoxCamps: [SECOND] })
  server.answer = () => listOf(FIRST)
  mvc.open('LegionPracticeTreasureView')
  const { ui } = await shown<LegionPracticeTreasureView>('LegionPracticeTreasureView')
  const seen = () => [ui.campTabs.dataSource.map(({ red }) => red), ui.list.dataSource[0]!.playerName]
  expect(seen()).toEqual([[false, true], '甲'])
  // With no list in the answer, the store keeps the chests of camp 1 while camp 5 is selected; the
  // name must then be empty, yet the dots remain.
  server.answer = () => undefined
  ui.campTabs.dataSource[1]!.tap()
  pass(200)
  expect(seen()).toEqual([[false, true], ''])
  said.length = 0
  ui.list.dataSource[0]!.tap()
  expect(said).toEqual([])
})

test('nobody is left preparing a fight against a camp that comrades have broken, or that a new round has put out of reach', () => {
  const [OUTER, INNER] = [1, 5]
  const arrayingDB = { battleType: BattleType.LEGION_PRACTICE, battleParam: '' }
  Object.assign(DB.ins, { isOpenFunc: () => true, armyDB: { legionId: 1 }, arrayingDB })
  class Editor extends View<object> {
    static NAME = 'ArrayingView'
  }
  mvc.reg(Editor)
  const isPreparing = (camp: number, value: number) => {
    // The fight prepared may be against either camp, but the push below is always about the outer
    // one. For the inner camp the parameter is "5_3".
    arrayingDB.battleParam = foeText(camp, 3)
    server.push('GROUP_PRACTICE_VALUE_UPDATE', { camp: OUTER, value })
    pass(200)
    return !!mvc.getView('ArrayingView')?.isOpen
  }
  server.answer = () => ({ difficulty: 3 })
  ModuleMgr.legionPracticeModule.takeServer()
  pass(200)
  mvc.open('ArrayingView', {})
  expect([isPreparing(OUTER, 99), isPreparing(OUTER, 100)]).toEqual([true, false])
  mvc.open('ArrayingView', {})
  // At 100 the outer camp is broken and camp 5 can be reached; at 0 it stands again and hides camp
  // 5, so the preparation must close.
  expect([isPreparing(INNER, 100), isPreparing(INNER, 0)]).toEqual([true, false])
})
