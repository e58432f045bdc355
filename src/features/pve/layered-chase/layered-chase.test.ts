/*
 * Tests how the hunt's module reacts to the server and to battle events, with a fake server,
 * stubbed battle modules and time moved on by `pass`. The first test covers a change of camp
 * during a hunt, the second a break in the line before advice is chosen, the third the quiet
 * between two hunts. They share the global `DB.ins` and `ModuleMgr`, so each sets the parts it
 * relies on and some of the stubs stay in place afterwards.
 */
import { expect, test, vi } from 'vitest'
import { pass } from '#base'
import { BattleType } from '#battle/battle-type'
import { BattleCacheData } from '#battle/entry'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { said } from '#said'
import { DB, PC, setTabDatas } from '#state'
import './layered-chase.module'

const KIND = BattleType.CHASE_DEER
DB.ins.functionIds.push(PC.CHASEDEER)
setTabDatas({ lszl: { 1: { layer: {} }, 2: { layer: {} } } })

test('a hunt goes on for the camp it was begun for, and ends when another camp’s turn has come', () => {
  const info = { camp: 1, layer: 2, drawBox: 0, nextCamp: 2, remainSeconds: 60, firstList: [] }
  // Each answer is a fresh copy, so changing `info` below reaches the store through the next
  // request and not behind its back.
  server.answer = (sender) => (sender.endsWith('LszlGetInfo') ? structuredClone(info) : {})
  const db = DB.ins.chaseDeerDB
  const { chaseDeerModule } = ModuleMgr
  chaseDeerModule.requestInfo()
  const wave = new BattleCacheData(1, {} as never, KIND, { result: 2, extraInfo: { challengerFinalScore: 3 } as never })
  Object.assign(DB.ins, { battleDB: { getBattleCacheDataList: () => [wave] } })
  const continueBattle = vi.fn()
  Object.assign(ModuleMgr, { battleNewModule: { continueBattle } })
  const ended: unknown[] = []
  mvc.on('BATTLE_END', (entry) => void ended.push(entry))

  db.curFightLayerNum = 2
  chaseDeerModule.requestInfo()
  chaseDeerModule.continueToFight(4)
  // The camp is still the same: asking for the info again hasn't disturbed the hunt, and the next
  // wave was started.
  expect([continueBattle.mock.calls.length, ended]).toEqual([1, []])

  Object.assign(info, { camp: 2, layer: 1 })
  chaseDeerModule.requestInfo()
  mvc.send('BATTLE_NEW_SUCC', wave)
  chaseDeerModule.continueToFight(4)
  pass(200)
  // The count is still 1, so no second battle was started; the hunt was closed with its last wave
  // and the player was told why.
  expect([continueBattle.mock.calls.length, ended, said.at(-1)]).toEqual([1, [wave], '本期逐鹿已结束'])
  expect(db.getFirstCampRewardInfo(2)).toBeUndefined() // what has fallen since counts for nobody
})

test('a hunt whose line was cut before good advice goes on once that is taken', () => {
  const wave = new BattleCacheData(1, {} as never, KIND, { result: 2, extraInfo: { challengerFinalScore: 3 } as never })
  Object.assign(DB.ins, { battleDB: { curBattleCacheData: wave, getBattleCacheDataList: () => [] } })
  const continueBattle = vi.fn()
  Object.assign(ModuleMgr, { battleNewModule: { continueBattle } })
  const screen = vi.spyOn(mvc, 'getView').mockReturnValue({ isOpen: true } as never)
  mvc.send('BATTLE_BROKEN_OFF')
  screen.mockRestore()
  const open = vi.spyOn(mvc, 'open').mockImplementation(() => {})
  DB.ins.chaseDeerDB.curFightLayerNum = 2
  mvc.send('BATTLE_NEW_SUCC', wave)
  mvc.send('BATTLE_END', wave)
  // The window isn't really opened; its callback is picked out of the recorded arguments, before
  // the spy is restored.
  const [[, { callBack }]] = open.mock.calls as unknown as [[string, { callBack: () => void }]]
  open.mockRestore()
  callBack()
  // Three waves have fallen, so the hunt goes on with wave 4.
  expect(continueBattle.mock.calls).toEqual([[wave, '', 4]])
})

test('between two hunts the server is left in peace', () => {
  DB.ins.serverTimeDB.checkTimestamp(1e9)
  server.answer = () => ({ camp: 0, remainSeconds: 0 })
  ModuleMgr.chaseDeerModule.takeServer()
  pass(20_000)
  // Emptied in place, after the first 20 seconds, so that what was asked at the start doesn't
  // count.
  server.asked.length = 0
  pass(60_000)
  expect(server.asked).toEqual([])
})
