/*
 * Two sample scenes of the trial view for hero 401, before his loan and during it. The hero joins
 * the roster before the view opens, because the view asks the trial store about him, and that
 * store hears of loans from the roster.
 */
import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import type { HeroRecord } from '#features/heroes/roster/fighter-info'
import { RoleDB } from '#features/heroes/roster/roster.store'
import { mvc } from '#mvc'
import { fighter } from '#realm/tables/fighter'
import { fighterTry } from '#realm/tables/heroes/fighterTry'
import { sampleRows } from '#samples'
import { DB } from '#state'
import './trial.module'
import * as views from './trial.views'

mvc.reg(...Object.values(views))
sampleRows({ fighter, fighterTry })
const show = (failureTime: number) => () => {
  const roleDB = new RoleDB()
  Object.assign(DB.ins, { roleDB, newRoleDB: new NewRoleDB() })
  roleDB.addFighter([{ pid: 1, tid: 401, stars: 9, failureTime }] as HeroRecord[])
  mvc.open('FighterTrialView', 401)
  return mvc.getView('FighterTrialView')!.container!
}
export const TrialToStart = show(0)
export const TrialRunning = show(2e9)
