import { expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { weekendAward } from '#realm/tables/events/weekendAward'
import { DB, setTabDatas } from '#state'
import './weekend-reward.module'

setTabDatas({ weekendAward })
const DAY = 86_400
const SATURDAY = 1_700_265_600 // 2023-11-18, midnight in Beijing is eight hours earlier
const ZONE = 8 * 3_600_000
const { weekendRewardDB: db, serverTimeDB } = DB.ins
let keyValue = [2, 0].map((value, i) => ({ key: i + 1, value }))
server.answer = (sender, [id]) => (sender.endsWith('Info') ? { keyValue } : { id, keyValue: { key: id, value: 1 } })

test('gifts are there on their days by the server’s calendar, and go with midnight', () => {
  DB.ins.functionIds = [830]
  serverTimeDB.init(SATURDAY, SATURDAY, ZONE)
  ModuleMgr.weekendRewardModule.takeServer()
  expect(db.getShowTabList().map(({ day, state }) => `${day} ${state}`)).toEqual(['周一 late', '周六 take', '周日 later'])
  expect([spots.row('icon'), spots.row('welfare'), spots.red('icon/830')]).toEqual([[830], [9], true])
  db.getShowTabList()[1]!.tap()
  expect(spots.red('welfare/9')).toBe(false)
  keyValue = [2, 1, 0].map((value, i) => ({ key: i + 1, value }))
  const after = (days: number) => {
    serverTimeDB.checkTimestamp(SATURDAY + days * DAY)
    pass(3000)
    return [spots.row('icon').length, spots.red('icon/830')]
  }
  expect([after(1), after(3)]).toEqual([
    [1, true],
    [0, false],
  ])
})
