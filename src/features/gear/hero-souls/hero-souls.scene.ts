import { onScreen } from '#features/heroes/hero/page.fixture'
import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import type { HeroRecord } from '#features/heroes/roster/fighter-info'
import { RoleDB } from '#features/heroes/roster/roster.store'
import { mvc, type Views } from '#mvc'
import { attrName } from '#realm/tables/attrName'
import { fighter } from '#realm/tables/fighter'
import { fighterSoul, fighterSoulT } from '#realm/tables/gear/heroSouls'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB } from '#state'
import '#features/heroes/roster/cultivation.module'
import './hero-souls.module'
import { GeneralSoulView } from './hero-souls.page'
import { GeneralSoulDB } from './hero-souls.store'
import * as views from './hero-souls.views'

mvc.reg(...Object.values(views))
sampleRows({ attrName, fighter, fighterSoul, fighterSoulT, itemNew })
const roleDB = new RoleDB()
const generalSoulDB = new GeneralSoulDB()
const worn = [1, 4, 7].map((value, i) => ({ key: i + 1, value, valueStr: '' }))
roleDB.addFighter([
  { pid: 1, tid: 201, stars: 8, level: 85, fighterSoulData: worn } as unknown as HeroRecord,
  { pid: 2, tid: 203, stars: 9, level: 99, fighterSoulData: [] } as unknown as HeroRecord,
])
generalSoulDB.updateSoulData([1, 4, 7, 10, 2].map((itemId, i) => ({ itemId, star: 5 - i, wearPids: i < 3 ? [1] : i < 4 ? [2, 1, 3] : [] })))
const soul = (id: number) => generalSoulDB.getSoulDataById(id)!
const stores = () => {
  Object.assign(DB.ins, { roleDB, generalSoulDB, newRoleDB: new NewRoleDB() })
  roleDB.fighterPid = 1
  for (const id of [2, 3, 4]) DB.ins.bagDB.updateItem({ itemId: 870_000 + id, num: 99 })
}
export const SoulsPage = () => {
  stores()
  return onScreen(new GeneralSoulView())
}
const show =
  <N extends keyof Views & `GeneralSoul${string}`>(name: N, param: Views[N]) =>
  () => {
    stores()
    mvc.open(name as 'GeneralSoulUpPrevView', param as ReturnType<typeof soul>)
    return mvc.getView(name)!.container!
  }
const place = { pid: 1, slot: 1 }
export const SoulsHall = show('GeneralSoulMainView', undefined)
export const SoulTips = show('GeneralSoulShowTipsView', { data: soul(1), type: 1, place })
export const SoulAsleep = show('GeneralSoulShowTipsView', { data: soul(3), type: 2 })
export const SoulUp = show('GeneralSoulUpPrevView', soul(4))
export const SoulRisen = show('GeneralSoulResultView', { data: soul(4), type: 2 })
export const SoulAwake = show('GeneralSoulResultView', { data: soul(2), type: 1 })
export const SoulChange = show('GeneralSoulChangeView', { pid: 1, slot: 2 })
export const SoulRob = show('GeneralSoulChangeRobView', { ...place, data: soul(10) })
export const SoulBonus = show('GeneralSoulProView', undefined)
