import { expect, test } from 'vitest'
import { pass } from '#base'
import '#features/heroes/roster/cultivation.module'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { fighter } from '#realm/tables/fighter'
import { said, shown } from '#said'
import { DB, setTabDatas } from '#state'
import './strategy.module'
import type { StrategyMainView, StrategyPage1 } from './strategy.views'

setTabDatas({ fighter })
const scores = (score: number) => ({ levelScore: score, equipScore: 0, partnerScore: 10 * score })

const page = async () => {
  mvc.open('StrategyMainView')
  await shown('StrategyMainView')
  const { ui } = await shown<StrategyMainView>('StrategyMainView')
  return ui.mc.childAt(0) as StrategyPage1['ui']
}

test('each hero of the lineup who is still there has his scores, however late they come', async () => {
  let pids = [0, 7, 99, 8]
  Object.assign(DB.ins, { arrayingDB: { getParamData: () => ({ pids }) } })
  server.push('PARTNER_UPDATE_LIST', { partnerInfos: [7, 8].map((pid) => ({ pid, tid: 201, stars: 5, level: 9 })) })
  server.answer = (_, [pid]) => ({ myData: scores(Number(pid)), maxData: scores(10) })
  const steps: string[] = []
  ModuleMgr.guideModule = { goNextStep: (step: string) => void steps.push(step) } as never
  const ui = await page()
  expect(steps).toEqual(['NEWGUIDE_TECH_INFO'])
  const told = () => [ui.roleList.cells.length, ui.rateLb.text, ui.typeList.cells.slice(0, 2).map(({ rateLb }) => rateLb.text)]
  expect(told()).toEqual([2, '70/100', ['7/10', '时机未到']])
  ui.roleList.cells[1]!.tap()
  ui.roleList.cells[1]!.tap()
  pass(600)
  expect([server.asked.filter((one) => one.includes('Strategy')), told()]).toEqual([
    ['newStrategy_NewStrategyInfo 7', 'newStrategy_NewStrategyInfo 8'],
    [2, '80/100', ['8/10', '时机未到']],
  ])
  expect(steps.slice(1)).toEqual(['NEWGUIDE_TECH_SECOND'])
  ui.typeList.scrollTo(0, 9999)
  pass(100)
  ui.typeList.cells.at(-1)!.btnGo.tap()
  expect([said.at(-1), mvc.getView('StrategyMainView')?.isOpen]).toEqual(['神器尚未开放', true])

  mvc.closeView('StrategyMainView')
  pids = []
  const empty = await page()
  expect([empty.roleLb.text, empty.typeList.cells.length]).toEqual(['尚未布阵', 0])
})
