import { expect, test, vi } from 'vitest'
import { ModuleMgr, mvc } from '#mvc'
import { system } from '#realm/tables/system'
import '#realm/tables/recruit/templeGod'
import { DB, setTabDatas } from '#state'
import '#windows/notice.module'
import { HALLS } from './temple.module'

test('whichever way leads to the temple, a hall is chosen first', () => {
  setTabDatas({ system })
  DB.ins.functionIds.push(HALLS)
  const open = vi.spyOn(mvc, 'open').mockImplementation(() => {})
  for (const branch of [0, 2]) {
    DB.ins.templeGodDB.branch = branch
    ModuleMgr.noticeModule.jumpView(HALLS)
  }
  expect(open.mock.calls.flat()).toEqual(['TempleGodSelectView', 'TempleGodMainView'])
})
