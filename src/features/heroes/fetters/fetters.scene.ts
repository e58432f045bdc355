import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import type { HeroRecord } from '#features/heroes/roster/fighter-info'
import { RoleDB } from '#features/heroes/roster/roster.store'
import { FighterSkinDB } from '#features/heroes/skins/skins.store'
import { attrName } from '#realm/tables/attrName'
import { together } from '#realm/tables/heroes/together'
import { heroes, sampleRows } from '#samples'
import { DB } from '#state'
import './fetters.module'
import { RoleYokeView } from './fetters.views'

sampleRows({ attrName, together })
const show = (id: number) => () => {
  const [roleDB, newRoleDB] = [new RoleDB(), new NewRoleDB()]
  roleDB.addFighter(heroes.map(({ tid, stars }, i) => ({ pid: i + 1, tid, stars }) as unknown as HeroRecord))
  newRoleDB.yokeInfo.set(1, { tow: 6, four: 4 }).set(2, { tow: 4, four: 4 })
  Object.assign(DB.ins, { roleDB, newRoleDB, fighterSkinDB: new FighterSkinDB() })
  DB.ins.fettersDB.yokeId = id
  const view = new RoleYokeView()
  view.init()
  view.onTabOpen()
  return view.container!
}
export const Fetters = show(0)
export const FetterLevels = show(2)
