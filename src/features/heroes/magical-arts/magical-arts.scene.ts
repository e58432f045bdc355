import type { HeroRecord } from '#features/heroes/roster/fighter-info'
import { RoleDB } from '#features/heroes/roster/roster.store'
import { mvc } from '#mvc'
import { attrName } from '#realm/tables/attrName'
import { fighter } from '#realm/tables/fighter'
import { generalBreach, generalStar } from '#realm/tables/heroes/generals'
import { magical } from '#realm/tables/heroes/magical'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { set } from '#set'
import { DB } from '#state'
import './magical-arts.module'
import type { Art } from './magical-arts.store'
import * as views from './magical-arts.views'

mvc.reg(...Object.values(views))
sampleRows({ attrName, fighter, generalBreach, generalStar, itemNew, magical })
const roleDB = new RoleDB()
const attributes = Object.assign(new Array(35).fill(0), { 31: 1_234_567, 32: 999, 33: 123_456, 34: 123_456 })
roleDB.addFighter([{ pid: 1, tid: 302, stars: 13, level: 120, breachLevel: 5, attributes } as unknown as HeroRecord])
const pairs = (values: Record<number, number>) => Object.entries(values).map(([key, value]) => ({ key: Number(key), value, valueStr: '' }))
const art = (tid: number, change: Record<number, number>): Art => ({
  mid: tid,
  tid,
  wearId: 1,
  operation: 9,
  attrs: pairs({ 55: 1234, 54: 1357, 52: 4500, 53: 987 }),
  unselectedAttrs: pairs(change),
  lifeAttr: pairs({ 44: 300 }),
  magicalAttr: pairs({ 43: 300 }),
})
const stores = () => {
  Object.assign(DB.ins, { roleDB })
  set(DB.ins.stuntDB, { stuntPid: 1, stuntInfo: art(131_103, { 55: 150, 54: -67, 53: 13 }) })
}
const show = (name: 'StuntMainView' | 'StuntDownView' | 'StuntRefineView') => () => {
  stores()
  mvc.open(name)
  return mvc.getView(name)!.container!
}
export const MagicalArt = show('StuntMainView')
export const ArtTakenOff = show('StuntDownView')
export const ArtRefined = show('StuntRefineView')
export const ArtsToWear = () => {
  stores()
  mvc.open('StuntLoadView', { magicals: [131_101, 131_102, 131_104].map((id) => art(id, {})), myMagical: art(131_103, {}) })
  return mvc.getView('StuntLoadView')!.container!
}
