import { expect, test, vi } from 'vitest'
import { pass } from '#base'
import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import { ModuleMgr, mvc } from '#mvc'
import { set } from '#set'
import { DB } from '#state'
import type { FighterInfo } from '#state/hero'
import { AdventureMainInfoView } from './dispatch.scene'
import { AdventureDB, type Journey } from './dispatch.store'
import type { AdventureMainInfoView as Details } from './dispatch.views'

const db = new AdventureDB()
/** By pid: stars and camp. */
const roster = Object.entries({ 1: [5, 2], 2: [4, 2], 3: [6, 1], 4: [3, 1], 5: [9, 4], 6: [7, 3] }).map(([pid, [stars = 0, camp = 0]]) => ({
  camp,
  tab: { id: Number(pid), camp },
  vo: { pid: Number(pid), stars },
})) as FighterInfo[]
const newRoleDB = new NewRoleDB()
newRoleDB.getCardsByCamp = (camp) => roster.filter((hero) => !camp || hero.camp === camp) as never
set(DB.ins, { newRoleDB })

test.each([
  ['exactly the stars asked for are better than more', [5], 3, [1]],
  ['else as few more as there are', [6, 3], 3, [6]],
  ['whoever has the stars may be of a camp asked for; the others are as weak as can be', [5, 1, 2], 3, [1, 4]],
  ['one of each camp, even where two are asked for', [4, 1, 1], 3, [3]],
  ['nobody of the camp that stays at home', [9], 3, []],
])('one tap chooses who goes: %s', (_, needFighter, locations, expected) => {
  const journey = { needFighter, locations } as Journey
  db.fill(journey)
  expect(db.chosen.map(({ vo }) => vo.pid)).toEqual(expected)
})

test('by hand nobody goes beyond the places there are, and each condition needs a hero of its own', () => {
  const journey = { needFighter: [4, 1, 1], locations: 2 } as Journey
  db.selectFightInfo.clear()
  for (const hero of [roster[2]!, roster[0]!, roster[3]!]) db.toggle(hero, journey)
  expect([db.chosen.map(({ vo }) => vo.pid), db.isCond(journey)]).toEqual([
    [1, 3],
    [true, true, false],
  ])
  db.toggle(roster[0]!, journey)
  db.toggle(roster[3]!, journey)
  expect(db.checkAllCond(journey)).toBe(true)
})

test('who set out although the answer was lost is shown on his way, not sent out again', () => {
  AdventureMainInfoView()
  const { ui } = mvc.getView('AdventureMainInfoView') as unknown as Details
  expect(ui.chooseBox.visible).toBe(true)
  const { dispatchInfo } = DB.ins.adventureDB
  dispatchInfo!.dispatchList = dispatchInfo!.dispatchList.map((entry) => ({ ...entry, endTime: 99_999, pids: [6] }))
  mvc.send('ADVENTURE_UPDATE_INFO')
  pass(200)
  expect([ui.chooseBox.visible, ui.contentBox.dataSource.filter(({ id }) => id).length]).toEqual([false, 1])
})

test('who comes home is news, though others have waited there', () => {
  AdventureMainInfoView()
  set(DB.ins, { isOpenFunc: () => true })
  const ask = vi.fn()
  ModuleMgr.adventureModule.requestAdventureInfo = ask
  pass(1200)
  ask.mockClear()
  Object.assign(DB.ins.serverTimeDB, { nowServerSecond: DB.ins.adventureDB.dispatchInfo!.dispatchList[0]!.endTime })
  pass(1200)
  expect(ask).toHaveBeenCalledTimes(1)
})
