/*
 * Opens the two buff panels on a sample fight, halted in round 4 after nine actions. The sample
 * rows and the views are registered on import, before either function can open anything.
 */
import { Display } from '#engine/display'
import { ModuleMgr, mvc } from '#mvc'
import { sampleFight } from '#realm/fights/fight'
import { buffNew } from '#realm/tables/battle/buffNew'
import { player, sampleRows } from '#samples'
import '#battle/battle.module'
import { BattleCacheData } from '#battle/entry'
import * as views from './buff-preview'

sampleRows({ buffNew })
mvc.reg(...Object.values(views))
const entry = new BattleCacheData(1, sampleFight(7).report, 4, {})
Object.assign(entry, { curRound: 4, curIndex: 9 })
const open = () => {
  const box = () => new Display()
  // Has to come before the panel opens, which asks this module for each fighter's buffs.
  ModuleMgr.battleNewModule.createBattleScene(entry, box(), box(), box(), box())
  mvc.open('BuffPreview', { cacheData: entry, names: [player, '虎牢关·张角'] })
  return mvc.getView(views.BuffPreview)!
}
export const BuffPreview = () => open().container!
export const BuffPreviewDetailView = () => {
  const { ui } = open()
  const buffs = [...ui.list1.cells, ...ui.list2.cells]
  // Reaches the detail panel through a fighter's own tap, so it gets its real parameters.
  buffs[0]!.tap()
  return mvc.getView(views.BuffPreviewDetailView)!.container!
}
