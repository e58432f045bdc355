/*
 * Runs the lineup window, the window for several steps and the star price of the store with small
 * tables. setTabDatas fills the tables, and an UPDATE_ARTIFACT_PAGE event followed by pass lets an
 * open window redraw with changed data.
 */
import { expect, test } from 'vitest'
import { pass } from '#base'
import { mvc } from '#mvc'
import { artifactNew } from '#realm/tables/gear/artifactNew'
import { itemNew } from '#realm/tables/itemNew'
import { hold, shown } from '#said'
import { DB, setTabDatas } from '#state'
import '#features/gear/bag/bag.module'
import './artifacts.module'
import type { ArtifactArrangeView, ArtifactMulTimesView } from './artifacts.views'
import { ASLEEP } from './rules'

const COIN = 1

test('several steps at once cost what they cost now, also if one was still on its way when their number was asked', async () => {
  setTabDatas({ itemNew })
  hold({ [COIN]: 4000 })
  let costs = [1000, 2000, 3000].map((num) => [{ id: COIN, num }])
  mvc.open('ArtifactMulTimesView', { costs: () => costs, send: () => {} })
  const view = await shown<ArtifactMulTimesView>('ArtifactMulTimesView')
  // Gives the proposed number and the price of a single step after a redraw, or false once the
  // window has closed.
  const offer = () => {
    mvc.send('UPDATE_ARTIFACT_PAGE')
    pass(133)
    return view.isOpen && [view.ui.txtNum.text, view.costOf(1)]
  }
  // With 4000 coins two steps cost 3000 and three cost 6000, so 2 is proposed.
  expect(offer()).toEqual(['2', [{ id: COIN, num: 1000 }]])
  // One step is done: 2000 can be paid but 5000 for both cannot, so the proposal falls to 1.
  costs = costs.slice(1)
  expect(offer()).toEqual(['1', [{ id: COIN, num: 2000 }]])
  costs = []
  expect(offer()).toBe(false)
})

test('who goes into a fight is chosen once the server has told who does so far', async () => {
  setTabDatas({ artifactNew })
  mvc.open('ArtifactArrangeView', { type: 2, parm: 1, ids: [] })
  const { ui } = await shown<ArtifactArrangeView>('ArtifactArrangeView')
  expect(ui.list.dataSource).toEqual([])
  // An empty lineup counts as told too.
  DB.ins.artifactDB.lineups[2] = []
  mvc.send('UPDATE_ARTIFACT_PAGE')
  pass(133)
  expect(ui.list.dataSource.length).toBeGreaterThan(0)
})

test('an artifact that woke without a star pays for its first one, not for waking again', () => {
  setTabDatas({ artifactNew, artifactstar: { 1: { starLevel: { 0: { cost: [{ id: COIN, num: 5 }] }, 1: { cost: [] } } } } })
  const { artifactDB } = DB.ins
  const info = artifactDB.getArtifactInfoById(1)!
  const costs = [info.starCost]
  // At star 0 the record exists already, so the price comes from the row of star 0.
  for (const starLevel of [0, 1]) {
    artifactDB.update([{ ...ASLEEP, id: 1, starLevel, attrs: [], order: 0, fightValue: 0, skinId: 0, activatedSkins: [] }])
    costs.push(info.starCost)
  }
  expect(costs).toEqual([artifactNew[1]!.sensitize, [{ id: COIN, num: 5 }], []])
})
