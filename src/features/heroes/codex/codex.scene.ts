import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import { FighterSkinDB } from '#features/heroes/skins/skins.store'
import { fighter } from '#realm/tables/fighter'
import { sampleRows } from '#samples'
import { DB } from '#state'
import './codex.module'
import { RolesBookView } from './codex.views'

sampleRows({ factors: { 30899: { value: '5:80:神将;4:60:名将;3:40:良将' } } })

export const Codex = () => {
  const newRoleDB = new NewRoleDB()
  for (const [i, tid] of Object.keys(fighter).entries()) if (i % 3) newRoleDB.tableStateMap.set(Number(tid), i % 2)
  Object.assign(DB.ins, { newRoleDB, fighterSkinDB: new FighterSkinDB() })
  const view = new RolesBookView()
  view.init()
  view.onTabOpen()
  return view.container!
}
