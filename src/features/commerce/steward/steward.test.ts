import { expect, test } from 'vitest'
import { pass } from '#base'
import { act } from '#kit'
import { mvc } from '#mvc'
import { addChore } from '#play'
import { hold, said, shown } from '#said'
import { DB, setTabDatas } from '#state'
import type { Chore } from './steward.layout'
import './steward.module'
import type { MajordomoView } from './steward.views'

const [TOWER, COPIES, TREE] = [1, 2, 3]
const JADE = 2
const costs = { [TOWER]: 60, [COPIES]: 60, [TREE]: 0 }
for (const [system, cost] of Object.entries(costs))
  addChore(Number(system), { times: () => [1, JADE, cost, 0], reply: () => 1000 + Number(system), send: () => [1] })
const row = (id: number) => ({ id, systemId: id, name: String(id), sid: { 1: { id: 1, name: '', sce: '', num: 2 } } })
setTabDatas({ majordomo: { [TOWER]: row(TOWER), [COPIES]: row(COPIES), [TREE]: row(TREE) } })
Object.assign(DB.ins, { isOpenFunc: () => true, newrechargeDB: { getPrivilegeValue: () => 1 } })

test('only what can be paid together is ticked', async () => {
  hold({ [JADE]: 100 })
  mvc.open('MajordomoView')
  const { ui } = await shown<MajordomoView>('MajordomoView')
  const chores = () => {
    pass(200)
    return ui.list.dataSource as Chore[]
  }
  const ticked = () => chores().flatMap(({ title, state }) => (state === 'ticked' ? Number(title) : []))
  for (const one of [0, 1]) act(ui.list, chores()[one]!.tick)
  expect([ticked(), said]).toEqual([[TOWER], ['物品不足']])
  ui.btnCheck.tap()
  expect([ticked(), ui.btnCheck.selected]).toEqual([[TOWER, TREE], true])
  hold({ [JADE]: 10 })
  ui.btnGo.tap()
  expect([DB.ins.otherDB.majordomoFlag, said.length], 'spent meanwhile').toEqual([false, 2])
})
