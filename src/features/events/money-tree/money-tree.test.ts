import { expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr } from '#mvc'
import { server } from '#net/fake'
import { chores, spots } from '#play'
import { goldAward } from '#realm/tables/events/goldAward'
import { factors } from '#realm/tables/factors'
import { itemNew } from '#realm/tables/itemNew'
import { said } from '#said'
import { DB, PC, setTabDatas } from '#state'
import './money-tree.module'

setTabDatas({ factors, goldAward, itemNew })
const db = DB.ins.luckGoldDB
const gains: object[] = []
Object.assign(ModuleMgr, { popitemModule: { broadCast: (gain: object) => gains.push(gain) } })
const info = { id: 1, useTimes: 1, totalGold: 0, vipGold: 0, freeTimes: 1, openedChests: [] }

test('a shake tells its coins one by one; free shakes and chests light its dot', () => {
  DB.ins.functionIds = [PC.LUCKGOLD]
  server.answer = (sender) =>
    sender.endsWith('Info')
      ? info
      : {
          ...info,
          useTimes: 3,
          freeTimes: 3,
          goldList: [
            { key: 200, value: 2 },
            { key: 50, value: 1 },
          ],
          times: 1,
        }
  ModuleMgr.luckGoldModule.takeServer()
  pass(200)
  expect([spots.red('top/coin'), db.costOf(1).num, db.costOf(10).num]).toEqual([true, 0, 160])
  ModuleMgr.luckGoldModule.getShakeGold(1)
  expect(gains).toEqual([
    { id: 1, num: 100, mul: 2 },
    { id: 1, num: 50, mul: 1 },
  ])
  expect([db.freeLeft, spots.red('top/coin')], 'the first chest waits').toEqual([0, true])
  server.answer = () => ({ chestId: 1 })
  db.getChests()[0]!.tap()
  expect(spots.red('top/coin')).toBe(false)
  db.setInfo({ useTimes: 50 })
  ModuleMgr.luckGoldModule.getShakeGold(10)
  expect(said.at(-1)).toBe('今日摇动次数不足')
  db.setInfo({ id: 0, freeTimes: 0 })
  spots.open('top/coin')
  expect([spots.red('top/coin'), said.at(-1)], 'no tree').toEqual([false, '尚未开放'])
})

test('the steward shakes it step by step as long as that is free, or ten times at once', () => {
  db.setInfo({ ...info, freeTimes: 0, useTimes: 0 })
  const gathered: number[] = []
  Object.assign(DB.ins, { otherDB: { gather: (_: number, [{ num }]: [{ num: number }]) => gathered.push(num) } })
  server.answer = () => ({ ...info, goldList: [{ key: 200, value: 2 }], times: 1 })
  const chore = chores.get(PC.LUCKGOLD)!
  expect([chore.times(1), chore.times(2)]).toEqual([
    [3, 2, 0, 0],
    [10, 2, 140, 0],
  ])
  expect(chore.send(1, 1, 3)).toEqual([1, 1, 1])
  pass(500)
  expect(gathered).toEqual([200, 200, 200])
  server.asked = []
  expect([chore.send(2, 2, 10), chore.send(2, 2, 7)]).toEqual([[10], Array(7).fill(1)])
  pass(500)
  expect(server.asked).toEqual(['moneytree_MoneyTreeShake 10', ...Array(7).fill('moneytree_MoneyTreeShake 1')])
})
