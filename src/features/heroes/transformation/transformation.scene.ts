/*
 * Two sample scenes of the transformation view: nothing waiting, and a result waiting to be saved.
 * Both fill fresh stores and set the fake server's answer before the view opens, because opening
 * it calls getInfo straight away.
 */
import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import type { HeroRecord } from '#features/heroes/roster/fighter-info'
import { RoleDB } from '#features/heroes/roster/roster.store'
import { FighterSkinDB } from '#features/heroes/skins/skins.store'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { factors } from '#realm/tables/factors'
import { fighterSwitch } from '#realm/tables/heroes/fighterSwitch'
import { heroes, sampleRows, standIn } from '#samples'
import { DB } from '#state'
import './transformation.module'
import { FighterSwitchMainView } from './transformation.views'

mvc.reg(FighterSwitchMainView)
sampleRows({ factors, fighterSwitch })
const show = (fighterRefId: number) => () => {
  const roleDB = new RoleDB()
  const own = (tid: number, pid: number) => ({ pid, tid, stars: 5, level: 100 + pid, fightValue: 1, linkPid: 0, failureTime: 0 })
  roleDB.addFighter(heroes.map(({ tid }, i) => own(tid, i + 1) as unknown as HeroRecord))
  // Whoever has a pid of 100 or more counts as being in a team, and canSwitch leaves him off the
  // list.
  standIn('arrayingDB', { isInTeam: (pid: number) => pid > 99, isInMainInsArraying: () => false })
  Object.assign(DB.ins, { roleDB, newRoleDB: new NewRoleDB(), fighterSkinDB: new FighterSkinDB() })
  // 0 && 4 gives 0, so nobody is chosen; 302 && 4 gives 4, the hero whom the result is about.
  server.answer = () => ({ fighterRefId, usedFighterId: fighterRefId && 4 })
  mvc.open('FighterSwitchMainView')
  return mvc.getView(FighterSwitchMainView)!.ui
}
export const Transformation = show(0)
export const Transformed = show(302)
