import { expect, test, vi } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { factors } from '#realm/tables/factors'
import { itemNew } from '#realm/tables/itemNew'
import { hold, said, shown } from '#said'
import { DB, setTabDatas } from '#state'
import '#features/recruit/recruit/recruit.module'
import '#windows/popitem.module'
import './stargazing.module'
import type { StarTowerRewardView } from './stargazing.views'

vi.mock('#features/recruit/card-table/table', () => import('#features/recruit/card-table/table.fixture'))
setTabDatas({ factors, itemNew })
Object.assign(DB.ins, { playerInfo: { level: 30 } })

test('from what the stars have brought one draws as many again, if one can pay', async () => {
  const drawn = {
    type: 1,
    times: 10,
    rewards: [{ type: 2, id: 1013, num: 1 }],
    girds: [1],
    notAvailableGrids: [],
    scoreRewards: [],
    point: 0,
  }
  server.answer = (sender) => (sender.endsWith('LuckyDraw') ? drawn : {})
  const draws = () => server.asked.filter((one) => one.includes('LuckyDraw'))
  const { id, num } = DB.ins.starTowerDB.costOf(1, 10)
  ModuleMgr.starTowerModule.getReward(1, 10)
  const again = async () => {
    const { ui } = await shown<StarTowerRewardView>('StarTowerRewardView')
    pass(600)
    const { btn } = ui.choices.cells[1]!
    btn.tap()
    return btn.label
  }
  hold({ [id]: num - 1 })
  expect([await again(), draws().length, said.length, mvc.getView('StarTowerRewardView')?.isOpen]).toEqual(['再来10次', 1, 1, true])
  hold({ [id]: num })
  await again()
  expect(draws()).toEqual(Array(2).fill('starbuilding_StarBuildingLuckyDraw 1 10'))
})

test('a second tap on a free refresh is not paid for unasked, however late the new prizes come', () => {
  const { starTowerModule: module } = ModuleMgr
  const late: (() => void)[] = []
  const refreshes = () => server.asked.filter((one) => one.includes('RefreshReward')).length
  module.getStarTowerInfo = (_, then = () => {}) => void late.push(then)
  server.answer = () => ({})
  module.refreshInfo(1)
  module.refreshInfo(1)
  expect(refreshes()).toBe(1)
  late[0]!()
  module.refreshInfo(1)
  expect(refreshes()).toBe(2)
})
