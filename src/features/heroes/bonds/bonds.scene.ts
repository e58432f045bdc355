import { ModuleMgr, mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { attrName } from '#realm/tables/attrName'
import { skillNew } from '#realm/tables/battle/skillNew'
import { relation, relationF } from '#realm/tables/heroes/relation'
import { sampleRows } from '#samples'
import './bonds.module'
import * as views from './bonds.views'

const { FighterAttachMainView, ...windows } = views
mvc.reg(...Object.values(windows))
sampleRows({ attrName, relation, relationF, skillNew })
const bonds = Object.keys(relation).map(Number)
const heroes = Object.keys(relationF).map(Number)
server.answer = (sender) =>
  sender.endsWith('FetterInfo')
    ? { relationFetterData: bonds.map((key) => ({ key, value: [2, 5, 1, 0, 0][key % 5]!, valueStr: '' })) }
    : { relationData: heroes.map((key, i) => ({ key, value: [5, 2, 0, 1, 0][i % 5]!, valueStr: [99, 3, 2, 5, 0][i % 5]!.toString() })) }

export const Bonds = () => {
  const view = new FighterAttachMainView()
  view.init()
  view.onTabOpen()
  return view.container!
}
const show =
  <N extends keyof Views & `FighterAttach${string}`>(name: N, param: Views[N]) =>
  () => {
    ModuleMgr.fighterAttachModule.getInfo()
    mvc.open(name as 'FighterAttachSkillView', param as number)
    return mvc.getView(name)!.container!
  }
export const BondIncome = show('FighterAttachSkillView', 6)
export const BondSkill = show('FighterAttachSkillView', 2)
export const BondHero = show('FighterAttachFighterView', { role: 205, tid: 2 })
export const BondTotal = show('FighterAttachDetailView', undefined)
export const BondRisen = show('FighterAttachUpSuccView', { type: 1, key: 2 })
export const BondIncomeRisen = show('FighterAttachUpSuccView', { type: 1, key: 6 })
export const BondHeroRisen = show('FighterAttachUpSuccView', { type: 2, key: 201 })
