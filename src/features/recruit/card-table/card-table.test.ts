import { expect, test, vi } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { itemNew } from '#realm/tables/itemNew'
import { recruit } from '#realm/tables/recruit/recruit'
import { shown } from '#said'
import { DB, setTabDatas } from '#state'
import '#windows/popitem.module'
import '#features/heroes/roster/cultivation.module'
import '#features/recruit/recruit/recruit.module'
import type { RecruitTenAlert } from './card-table.views'

vi.mock('./table', () => import('./table.fixture'))
setTabDatas({ factors, fighter, itemNew, recruit })
Object.assign(DB.ins, { playerInfo: { level: 30 } })
const ADVANCED = 2
const PLAQUE = 1011

test('what was held back during draws is asked for once the last of them is closed', async () => {
  server.answer = (sender) => (sender.endsWith('RecruitInfo') ? { recuitInfo: [{ recruitId: ADVANCED }] } : {})
  ModuleMgr.recruitModule.getRecruitInfo(0)
  DB.ins.bagDB.updateItem({ itemId: PLAQUE, num: 9 })
  const draw = () => server.push('START_RECRUIT', { recruitId: ADVANCED, rewards: [{ type: 4, id: 201, num: 1, extra: 5 }], states: [2] })
  const asked = (what: string) => server.asked.filter((one) => one.includes(what)).length
  draw()
  const table = await shown<RecruitTenAlert>('RecruitTenAlert')
  pass(600)
  table.ui.choices.cells[1]!.btn.tap()
  draw()
  expect([asked('StartRecruit'), asked('DelayReward')]).toEqual([1, 0])
  mvc.closeView('RecruitTenAlert')
  expect(asked('DelayReward')).toBe(1)
})
