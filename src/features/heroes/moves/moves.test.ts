import { beforeEach, expect, test, vi } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { Net } from '#net/socket'
import { moves, movesAttr, movesLv, movesWake } from '#realm/tables/heroes/moves'
import { itemNew } from '#realm/tables/itemNew'
import { hold, said } from '#said'
import { DB, setTabDatas } from '#state'
import './moves.module'
import { Combining } from './combining'
import { Learning, warningOf } from './learning'
import { MovesDB } from './moves.store'

setTabDatas({ itemNew, moves, movesAttr, movesLv, movesWake })
type Raw = Parameters<MovesDB['setInfo']>[0]['moves'][number]
const move = (id: number, tableId: number, more: Partial<Raw> = {}) =>
  ({ id, tableId, exp: 0, isLock: 0, wearGeneralPid: 0, fighterValue: id, arrList: [], ...more }) as unknown as Raw
const own = (...moves: Raw[]) => DB.ins.movesDB.setInfo({ moves, removed: [] })
const TEN = 806002
const THOUSAND = 806006
beforeEach(() => {
  DB.ins.movesDB = new MovesDB()
  said.length = 0
  hold({ 806002: 0, 806003: 0, 806004: 0, 806005: 0, 806006: 0 })
})

test('only free moves that are better than the worn one are offered for its place', () => {
  own(move(5, 860511, { wearGeneralPid: 1 }), move(4, 860521), move(6, 860531), move(9, 860541, { wearGeneralPid: 2 }), move(3, 860512))
  const hero = { vo: { moves: [{ value: 5 }] } }
  const { movesDB: db } = DB.ins
  expect(db.betterFor(hero).map(({ id }) => id)).toEqual([6, 3])
  db.setInfo({ moves: [], removed: [6] })
  expect([db.betterFor(hero).map(({ id }) => id), db.getWearRed(db.movesListInfo.get(5), 1)]).toEqual([[3], false])
})

test('what is given is never worn, locked or more than there is, and the choice begins anew once the move has learnt or the order is another one', () => {
  hold({ [TEN]: 4, [THOUSAND]: 30 })
  own(
    move(1, 860511),
    move(2, 860312),
    move(3, 860312, { isLock: 1 }),
    move(4, 860312, { wearGeneralPid: 7 }),
    move(5, 860412, { exp: 75 }),
  )
  const of = new Learning(1)
  expect(of.teachers.map(({ id, worth }) => [id, worth])).toEqual([
    [TEN, 10],
    [THOUSAND, 1000],
    [5, 125],
    [2, 25],
  ])
  of.fill()
  expect([of.chosen.map(({ chosen }) => chosen), of.reached]).toEqual([[4, 6], { exp: 6040, level: 15 }])
  expect(of.mostOf(of.teachers[1]!)).toBe(6)
  of.fill()
  of.choose(of.teachers[2]!, 1)
  expect([said, of.chosen.length]).toEqual([['已达到满级', '已达到满级'], 2])
  hold({ [THOUSAND]: 2 }) // spent elsewhere
  expect(of.reached.exp).toBe(2040)
  own(move(1, 860511, { exp: 2040 }))
  expect(of.chosen).toEqual([])
  of.fill()
  of.turn()
  expect(of.chosen).toEqual([])
})

test('a move that is only looked at stands at the level asked for, and a worn one tells whether its suit counts', () => {
  const { movesDB: db } = DB.ins
  const seen = db.getIllustraData(860511, 7)
  expect([seen.strongLv, seen.isOwn, db.getIllustraData(860511, 7, seen.exp - 1).strongLv]).toEqual([7, false, 6])
  const worn = [860511, 860512, 860523].map((tableId, i) => move(i + 1, tableId, { wearGeneralPid: 1 }))
  own(...worn, move(4, 860514))
  Object.assign(DB.ins, { roleDB: { getFighterInfo: (pid: number) => pid && { vo: { moves: worn.map(({ id }) => ({ value: id })) } } } })
  const { type } = moves[860511]!
  expect(db.movesListInfo.values().map(({ twoSuitId }) => twoSuitId)).toEqual([type, type, 0, 0])
})

test('three free moves of the same stars become what the first of them was, with another star', () => {
  own(move(1, 860313), move(2, 860312), move(3, 860311), move(4, 860311, { isLock: 1 }), move(5, 860321), move(6, 860411))
  const of = new Combining(3)
  expect(of.choices.map(({ id }) => id)).toEqual([3, 2, 1, 5])
  expect([2, 5, 3, 1].map(of.toggle.bind(of))).toEqual([true, true, true, false])
  expect([of.chosen.map(({ id }) => id), of.isComplete, of.result]).toEqual([[2, 5, 3], true, 860412])
  own(move(2, 860312, { wearGeneralPid: 7 })) // put on meanwhile
  expect([of.chosen.map(({ id }) => id), of.isComplete, of.result]).toEqual([[5, 3], false, 860421])
})

test('precious moves are asked about before they are given', () => {
  const ask = (...stars: number[]) => warningOf(stars.map((star) => ({ star }) as never))
  expect([ask(3, 4), ask(5), ask(6, 3), ask(6, 5)]).toEqual([
    '',
    '选择的材料中包含5星招式，是否确定强化？',
    '选择的材料中包含觉醒招式，是否确定强化？',
    '选择的材料中包含5星招式和觉醒招式，是否确定强化？',
  ])
})

test('a move that passes from one hero to another arrives, though the line is cut between the two requests', () => {
  const { newRoleMovesModule: module } = ModuleMgr
  Object.assign(DB.ins, { isOpenFunc: () => true })
  let wearGeneralPid = 1
  let isCut = false
  server.asked.length = 0
  server.answer = (sender, [action, pid]) => {
    if (sender === 'moves_MovesInfo') return { moves: [move(5, 860511, { wearGeneralPid })] }
    if (action === 0 && !isCut) {
      isCut = true
      Net.connect('') // the answer to the first request came, the second never reached the server
      return {}
    }
    wearGeneralPid = action ? 0 : Number(pid)
    return { type: action, mids: [5] }
  }
  module.wear(2, { id: 5, wearGeneralPid: 1 })
  expect([isCut, wearGeneralPid]).toEqual([true, 0])
  pass(16_000)
  module.takeServer()
  expect(wearGeneralPid).toBe(2)
  module.takeServer()
  expect(server.asked.filter((line) => line.includes('UpOrDown'))).toHaveLength(3)
})

test('a move that has awakened or come out of others is celebrated once, though the answer was lost with the line', () => {
  const { newRoleMovesModule: module } = ModuleMgr
  Object.assign(DB.ins, { isOpenFunc: () => true })
  const told: unknown[] = []
  const open = vi.spyOn(mvc, 'open').mockImplementation((name, id) => void told.push([name, id]))
  let owned: Raw[] = []
  server.answer = (sender) => {
    if (sender === 'moves_MovesInfo') return { moves: owned }
    Net.connect('')
    return {}
  }
  const comeBack = (...moves: Raw[]) => {
    owned = moves
    pass(16_000)
    module.takeServer()
  }
  const awake = move(5, 860611, { wakeStage: 2 })
  const spent = [6, 7, 8].map((id) => move(id, 860311))
  comeBack(move(5, 860511), ...spent)
  module.wake(5)
  comeBack(move(5, 860511), ...spent) // the server never heard of it
  expect(told).toEqual([])
  module.wake(5)
  comeBack(awake, ...spent)
  module.combine([6, 7, 8])
  comeBack(awake, move(9, 860411))
  comeBack(awake, move(9, 860411))
  expect(told).toEqual([
    ['NewRoleMovesWakeSuccess', 5],
    ['NewRoleMovesGetNewView', 9],
  ])
  open.mockRestore()
})
