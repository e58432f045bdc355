/*
 * Sets up sample data for the potential windows and exports one scene function for each state
 * worth looking at. It registers the views, fills a roster with three heroes and lets the fake
 * server answer with rewards. Each scene then puts that roster into DB.ins, opens its window and
 * hands back the container.
 */
import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import type { HeroRecord } from '#features/heroes/roster/fighter-info'
import { RoleDB } from '#features/heroes/roster/roster.store'
import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { attrName } from '#realm/tables/attrName'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { potential, potentialS } from '#realm/tables/heroes/potential'
import { sampleRows } from '#samples'
import { DB } from '#state'
import '#features/heroes/roster/cultivation.module'
import './potential.module'
import * as views from './potential.views'

mvc.reg(...Object.values(views))
sampleRows({ fighter, potential, potentialS, attrName, factors })
const record = (pid: number, star: number, trained: number, failureTime = 0) =>
  ({
    pid,
    tid: 302,
    stars: 9,
    level: 85,
    breachLevel: 5,
    star2: [],
    attributes: [],
    fightValue: 1,
    failureTime,
    linkPid: 0,
    potentialData: { id: 1, star, hp: trained, atk: trained, def: trained, skills: [{ key: 1, value: 2, valueStr: '' }] },
  }) as unknown as HeroRecord
const roleDB = new RoleDB()
// Star 3 is half way, star 5 is the top, and the failureTime of the third makes him a lent hero,
// who gets the trial box instead of the training controls.
roleDB.addFighter([record(1, 3, 200), record(2, 5, 360), record(3, 0, 10, 9e9)])
const hero = (pid: number) => {
  Object.assign(DB.ins, { roleDB, newRoleDB: new NewRoleDB() })
  return roleDB.getFighterInfo(pid)!
}
server.answer = () => ({ rewards: [1012, 1013].map((id) => ({ type: 2, id, num: 98_765, extra: 0 })) })
/**
 * The parameter comes as a function because hero() also fills DB.ins, which has to be done before
 * the window opens and reads it.
 */
const show =
  <N extends keyof Views & `Potential${string}`>(name: N, param: () => Views[N]) =>
  () => {
    mvc.open(name as 'PotentialView', param() as Views['PotentialView'])
    return mvc.getView(name)!.container!
  }
export const PotentialTraining = show('PotentialView', () => hero(1))
export const PotentialTop = show('PotentialView', () => hero(2))
export const PotentialLent = show('PotentialView', () => hero(3))
export const PotentialSelSkillView = show('PotentialSelSkillView', () => hero(1))
export const PotentialSkillTip = show('PotentialSkillTip', () => 2)
export const PotentialSuccView = show('PotentialSuccView', () => hero(1))
export const PotentialResetView = show('PotentialResetView', () => hero(1).vo.pid)
