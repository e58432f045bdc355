import { beforeEach, expect, test, vi } from 'vitest'
import { ModuleMgr } from '#mvc'
import { MsgFun } from '#net/messages'
import type { Hero } from '#play'
import { factors } from '#realm/tables/factors'
import { attendant } from '#realm/tables/gear/attendant'
import { itemNew } from '#realm/tables/itemNew'
import { DB, PC, setTabDatas } from '#state'
import '#net/all'
import './deputies.module'
import { AttendantDB, costOf } from './deputies.store'

setTabDatas({ attendant, factors, itemNew })
const SHU = 841_020
const SHU_STAR = 841_021
const WEI = 841_010
const EVERY = 841_110
const hero = (wearAttendAnt = 0, stars = 5, pid = 1) => ({ camp: 2, vo: { pid, stars, wearAttendAnt } }) as unknown as Hero
let db = new AttendantDB()
beforeEach(() => {
  db = new AttendantDB()
  DB.ins.attendantDB = db
  DB.ins.isOpenFunc = (id) => id === PC.ATTENDANT
  const rows = [SHU, SHU, SHU_STAR, WEI, EVERY]
  db.initList(rows.map((tableId, i) => ({ id: i + 1, tableId, star: attendant[tableId]!.star, wearId: i === 0 ? 1 : i === 2 ? 2 : 0 })))
})
const ids = (...of: Parameters<AttendantDB['getAttendantList']>) => db.getAttendantList(...of).map(({ vo }) => vo.id)

test('lists hold whoever serves the camp and is free, or stands by the hero himself', () => {
  expect([ids(), ids(0, true), ids(2, true), ids(2, false, 1), ids(2, false, 2)]).toEqual([
    [1, 2, 3, 4, 5],
    [2, 4, 5],
    [2, 5],
    [1, 2, 5],
    [2, 3, 5],
  ])
  expect(db.getAttendantCostList(SHU).map(({ vo }) => vo.id)).toEqual([2])
})

test('who stands by whom is known from the answer alone, but a record that came before a late answer is newer', () => {
  let hear = () => {}
  vi.spyOn(MsgFun, 'attendant_AttendantFighterWear').mockImplementation((pid, aid, type, back) => {
    hear = () => back?.({ type, aid, pid })
  })
  const wearers = () => db.getAttendantList().flatMap(({ vo }) => (vo.wearId ? [[vo.id, vo.wearId]] : []))
  const { attendantModule } = ModuleMgr
  attendantModule.sendWearOn(1, 2)
  hear()
  expect(wearers()).toEqual([
    [2, 1],
    [3, 2],
  ])
  attendantModule.sendWearOff(2, 3)
  hear()
  attendantModule.sendWearOn(2, 5)
  db.updateAttentData([{ id: 5, tableId: EVERY, star: 0, wearId: 0 }])
  hear()
  expect(wearers()).toEqual([[2, 1]])
  attendantModule.sendWearOn(1, 5)
  db.updateAttentData([{ id: 5, tableId: EVERY, star: 0, wearId: 1 }])
  hear()
  expect(wearers(), 'the server tells only of the new one').toEqual([[5, 1]])
})

test('an unknown kind breaks no list', () => {
  db.updateAttentData([{ id: 9, tableId: 5, star: 0, wearId: 0 }])
  expect(ids()).toHaveLength(5)
})

test('a dot shows for an empty place that somebody could fill, and for a star that can be paid', () => {
  expect([hero(), hero(0, 4), hero(1)].map(db.showRedPoint)).toEqual([true, false, false])
  for (const { id, num } of attendant[SHU]!.cost!) {
    if (id === 1) DB.ins.coin = num
    else DB.ins.bagDB.updateItem({ itemId: id, num })
  }
  expect([db.showStarupRp(hero(1)), costOf(attendant[SHU]!)[0]]).toEqual([true, { id: SHU, num: 1 }])
  db.delAttendantData([2])
  expect(db.showStarupRp(hero(1))).toBe(false)
})
