/*
 * Takes the ways in the system table and those named by the tasks, and checks that each one ends
 * in a known view or a change of the main one. Notices, opened views and main view events all
 * write into one list, and its first entry is the verdict on the way.
 */
import { expect, test, vi } from 'vitest'
import { ModuleMgr, mvc } from '#mvc'
import { LEVEL } from '#realm/server/play'
import { functionManual } from '#realm/tables/main/functionManual'
import { themeTaskD, themeTaskL } from '#realm/tables/main/themeTasks'
import { system } from '#realm/tables/system'
import { task } from '#realm/tables/task'
import { DB } from '#state/db'
import { enterRealm, found } from './realm.fixture'

test('every way leads somewhere, and every task to where it can be done', async () => {
  const { act } = await enterRealm('ways', true)
  await act('value', { id: LEVEL, num: 120 })
  await act('clock', { hours: 72 })
  await found(() => DB.ins.treasureDB.infos[31]) // by then nearly every event runs
  const heard: string[] = []
  ModuleMgr.noticeModule.showTips = (text) => void heard.push(text)
  vi.spyOn(mvc, 'open').mockImplementation(((view: string) => {
    heard.push(mvc.knows(view as never) ? 'led' : `${view} is unknown`)
  }) as never)
  mvc.on('CHANGE_MAIN_VIEW', () => void heard.push('led'))
  const ends: Record<number, string> = {}
  const leads = [task, functionManual, ...[themeTaskL, themeTaskD].map((rows) => rows[1]!.subId)].flatMap((rows) => Object.values(rows))
  const ways = leads.flatMap(({ jumpId }) => jumpId || []) // some tasks come by themselves
  // Keys of a table are strings, so they become numbers to match the jumpId values; a way named
  // twice is then tried once.
  for (const way of new Set([...Object.keys(system).map(Number), ...ways])) {
    // Emptied in place, because the listeners above hold on to this very array.
    heard.length = 0
    Object.assign(DB.ins.armyDB, { armyData: { position: 1, data: { id: 1, level: 15 } } }) // outsiders are led to a legion first
    const calendar = vi.spyOn(DB.ins.activityConfigDB, 'getSerialId').mockReturnValue(1)
    ModuleMgr.noticeModule.jumpView(way)
    calendar.mockRestore()
    ends[way] = await found(() => heard[0]) // some ask the server first
  }
  const dead = Object.keys(ends).filter((way) => ends[Number(way)] !== 'led')
  expect(dead.map((way) => [Number(way), ends[Number(way)]])).toEqual([])
})
