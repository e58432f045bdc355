import { expect, test, vi } from 'vitest'
import { ModuleMgr } from '#mvc'
import { LEVEL } from '#realm/server/play'
import { DB } from '#state/db'
import { enterRealm, found, soon } from './realm.fixture'

vi.mock('#features/recruit/card-table/table', () => import('#features/recruit/card-table/table.fixture'))
const WEEKLY = 2
const TITLE = 2

test('what a player does counts at once, in all lists of tasks', async () => {
  const { act } = await enterRealm('counts')
  await act('value', { id: LEVEL, num: 60 })
  await act('give', { id: 1011, num: 20 })
  const { taskDB, themeTaskDB, bagDB } = DB.ins
  const recruits = () => [
    taskDB.getTaskList(WEEKLY).find(({ name }) => name.startsWith('招募'))?.state,
    themeTaskDB.getList(TITLE).find(({ desc }) => desc.startsWith('招募'))?.state,
  ]
  await soon(() => expect(recruits()).toEqual(['open', 'open']))
  await found(() => bagDB.getItemNumById(1011) >= 20)
  ModuleMgr.recruitModule.draw(2, 10)
  await soon(() => expect(recruits()).toEqual(['take', 'take']))
})
