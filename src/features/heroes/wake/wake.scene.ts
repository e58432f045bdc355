/*
 * Two sample scenes of the awakening view for hero 402, which differ in how many free awakenings
 * are used up: 1 or 9.
 */
import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import type { HeroRecord } from '#features/heroes/roster/fighter-info'
import { RoleDB } from '#features/heroes/roster/roster.store'
import { mvc } from '#mvc'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import '#realm/tables/heroes/wake'
import { sampleRows } from '#samples'
import { DB } from '#state'
import './wake.module'
import * as views from './wake.views'

mvc.reg(...Object.values(views))
sampleRows({ fighter, factors })
const show = (used: number) => () => {
  const roleDB = new RoleDB()
  Object.assign(DB.ins, { roleDB, newRoleDB: new NewRoleDB() })
  // getResTime subtracts this from the daily number and stops at 0, which decides whether the view
  // shows the free count or the materials.
  DB.ins.playerInfo.awakenFreeNum = used
  roleDB.addFighter([{ pid: 1, tid: 402, stars: 13, level: 240, failureTime: 0 }] as HeroRecord[])
  mvc.open('FighterWakeView', roleDB.getFighterInfo(1)!)
  return mvc.getView('FighterWakeView')!.container!
}
export const WakeFree = show(1)
export const WakePaid = show(9)
