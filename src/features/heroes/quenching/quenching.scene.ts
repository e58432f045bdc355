/*
 * Sets up sample heroes and exports one scene for each state of the quenching windows. Table rows
 * and views are registered once at load. A scene then puts its stores into `DB.ins`, opens its
 * window and returns the container to be shown.
 */
import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import type { HeroRecord } from '#features/heroes/roster/fighter-info'
import { RoleDB } from '#features/heroes/roster/roster.store'
import { FighterSkinDB } from '#features/heroes/skins/skins.store'
import { mvc, type Views } from '#mvc'
import { attrName } from '#realm/tables/attrName'
import { skillNew } from '#realm/tables/battle/skillNew'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { fighterRefine, fighterRefineCoordinate } from '#realm/tables/heroes/fighterRefine'
import { sampleRows } from '#samples'
import { DB } from '#state'
import '#features/heroes/roster/cultivation.module'
import './quenching.module'
import * as views from './quenching.views'

// Registered directly from the imported classes, since `show` reads the view's container straight
// after opening it.
mvc.reg(...Object.values(views))
sampleRows({ fighter, fighterRefine, fighterRefineCoordinate, skillNew, attrName, factors })
/**
 * `skillRefine` holds the class as a number but the steps done as text: `record(1, 302, 2, 3)`
 * becomes key 1, value 2, valueStr "3". Only kind 1 gets an entry.
 */
const record = (pid: number, tid: number, order: number, lv: number) =>
  ({
    pid,
    tid,
    stars: 9,
    level: 85,
    breachLevel: 5,
    star2: [],
    attributes: [],
    fightValue: 1,
    failureTime: 0,
    linkPid: 0,
    skillRefine: [{ key: 1, value: order, valueStr: String(lv) }],
  }) as unknown as HeroRecord
const roleDB = new RoleDB()
roleDB.addFighter([record(1, 302, 2, 3), record(2, 302, 3, 6), record(3, 302, 4, 0), record(4, 701, 1, 0)])
/**
 * Installs the stores before it looks the hero up. The roster is shared by the scenes, while the
 * other two stores are made anew.
 */
const hero = (pid: number) => {
  Object.assign(DB.ins, { roleDB, newRoleDB: new NewRoleDB(), fighterSkinDB: new FighterSkinDB() })
  return roleDB.getFighterInfo(pid)!
}
/**
 * The parameter is a function, so that `hero` fills `DB.ins` when the scene is shown and not when
 * the module loads.
 */
const show =
  <N extends keyof Views & `Quenching${string}`>(name: N, param: () => Views[N]) =>
  () => {
    // TypeScript can't match a generic name with its own parameter, so both are cast to those of
    // one view.
    mvc.open(name as 'QuenchingMainView', param() as Views['QuenchingMainView'])
    return mvc.getView(name)!.container!
  }
export const QuenchingStep = show('QuenchingMainView', () => hero(1))
export const QuenchingClassUp = show('QuenchingMainView', () => hero(2))
export const QuenchingTop = show('QuenchingMainView', () => hero(3))
export const QuenchingSpirit = show('QuenchingMainView', () => hero(4))
export const QuenchingAccAttrWin = show('QuenchingAccAttrWin', () => ({ info: hero(1), type: 1 }))
export const QuenchingResultWin = show('QuenchingResultWin', () => ({ pid: hero(3).vo.pid, type: 1 }))
