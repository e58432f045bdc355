import { expect, test } from 'vitest'
import { attrName } from '#realm/tables/attrName'
import { flagGrade, flagLv, flagMain, flagOfKind, flagWashLib } from '#realm/tables/gear/battleFlags'
import { itemNew } from '#realm/tables/itemNew'
import { setTabDatas } from '#state'
import '#net/all'
import { BattleFlagDB } from './battle-flags.store'

setTabDatas({ attrName, flagGrade, flagLv, flagMain, flagWashLib, itemNew })
const UNKNOWN = 9999
const slots = (...values: number[]) => values.map((value, i) => ({ key: i + 1, value, valueStr: '' }))
const record = (attr: number[], washed: number[] = []) => ({
  flagId: 1,
  itemId: flagOfKind(1),
  level: 1,
  grade: 4,
  wear: 0,
  fightValue: 1,
  attr: slots(...attr),
  unselectedAttr: slots(...washed),
})

test('locks last while a wash is pending; a slot that it spares keeps its attribute, and an unknown one is left out', () => {
  const db = new BattleFlagDB()
  db.addFlag([record([62, 52, UNKNOWN], [41, 0, 31])])
  const flag = db.getFlagVo(1)!
  flag.setlockArr(2)
  db.addFlag([record([62, 52, UNKNOWN], [41, 0, 31])])
  const [changed, spared, ...more] = flag.washLibAttList
  expect([changed!.next!.id === changed!.now.id, changed!.isLock, spared!.next, spared!.isLock, more]).toEqual([
    false,
    false,
    spared!.now,
    true,
    [],
  ])
  expect(flag.curRandomAttList).toHaveLength(2)
  db.addFlag([record([41, 52])])
  expect(flag.lockArr).toEqual([])
  flag.setlockArr(1)
  db.addFlag([record([41, 52])])
  expect(flag.lockArr, 'told again after a cut: the next wash spares it still').toEqual([1])
})

test('grades that bring another random attribute are told until the flag has it', () => {
  const db = new BattleFlagDB()
  db.addFlag([{ ...record([62]), grade: 1 }])
  const flag = db.getFlagVo(1)!
  const rising = db.maxGradeInfo(flag)
  expect(rising.map(({ num }) => num)).toEqual([...new Set(rising.map(({ num }) => num))].sort((a, b) => a - b))
  expect(db.getFlagGradeVo(flag).next).toHaveLength(1)
  db.addFlag([{ ...record([62]), grade: db.maxGrade(flag) }])
  expect(db.getFlagGradeVo(flag).next).toBeUndefined()
})
