import { expect, test } from 'vitest'
import { hold } from '#said'
import { set } from '#set'
import { DB, setTabDatas } from '#state'
import './vip.store'

const level = (vipLevel: number) => ({ vipLevel, accessTimesDes: [], total: 10 * vipLevel, price: [{ id: 2, num: 100 }] })
setTabDatas({
  vipAccess: { 0: level(0), 1: level(1), 2: { ...level(2), accessTimesDes: [{ type: 8, value: 1 }] } },
  vipAccessDesc: { 1: { describe: '{1}小时' }, 5: { describe: '+{1}' }, 14: { describe: '{1}次' } },
})
set(DB.ins, { playerInfo: { vip: 1 } as never })
const db = DB.ins.vipDB

test.each([
  [5, 2900, '+29%'], // in floating point 28
  [5, 2550, '+25%'],
  [1, 5399, '1小时'],
  [14, 3, '3次'],
  [99, 3, ''],
])('right %i of %i reads "%s"', (type, value, text) => expect(db.getPrivilegeDesc(type, value)).toBe(text))

test('a right that one has or hasn’t begins at a level', () => {
  expect([8, 12].map(db.getVipLevelByPrivilegeType)).toEqual([2, 0])
})

test('gifts call the player until he has looked at what is sold; their levels go on calling whoever can pay', () => {
  hold({ 2: 100 })
  const dots = () => [db.vipRedDotShow(), db.checkVipTabRed(0), db.checkVipTabRed(2)]
  expect(dots()).toEqual([false, false, false]) // nothing is known yet
  db.isGetVip = [0]
  expect([...dots(), db.getCurrShowVipTab()?.vipLevel]).toEqual([true, false, false, 1])
  db.isGetVip = [0, 1]
  expect([db.vipRedDotShow(), db.getCurrShowVipTab()?.vipLevel]).toEqual([false, 2])
  db.isGetVip = [0]
  db.isHideRed = true
  expect([db.vipRedDotShow(), db.checkAllVipRed(), db.checkVipTabRed(1)]).toEqual([false, false, true])
})

test('of a right that a level lists twice one look-up gives the last value, the other the first', () => {
  const rights = [
    { type: 8, value: 2, tab: 0 },
    { type: 8, value: 5, tab: 1 },
  ]
  setTabDatas({ vipAccess: { 0: level(0), 1: { ...level(1), accessTimesDes: rights } } })
  expect([db.getPrivilegeValue(8), db.getVipTimes(8), db.getVipTimes(8, 0), db.isNewPrivilege(8), db.checkVIPAct(8)]).toEqual([
    5, 2, 0, 1, 1,
  ])
})
