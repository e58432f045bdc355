import { onScreen } from '#features/heroes/hero/page.fixture'
import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import type { HeroRecord } from '#features/heroes/roster/fighter-info'
import { RoleDB } from '#features/heroes/roster/roster.store'
import { mvc, type Views } from '#mvc'
import { skillNew } from '#realm/tables/battle/skillNew'
import { fighter } from '#realm/tables/fighter'
import { treasureSkill } from '#realm/tables/gear/treasureSkill'
import { fighterC } from '#realm/tables/heroes/tactics'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB } from '#state'
import '#features/heroes/roster/cultivation.module'
import './tactics.module'
import { ZhanFaView } from './tactics.page'
import * as views from './tactics.views'

mvc.reg(...Object.values(views))
sampleRows({ fighter, fighterC, itemNew, skillNew, treasureSkill })
const BEGINNER = 80_071
const TOP = 80_085
const roleDB = new RoleDB()
const record = (pid: number, stars: number, level: number, ...skills: number[]) =>
  ({
    pid,
    tid: 201,
    stars,
    level,
    treasureSkills: skills.map((value, i) => ({ key: i + 1, value, valueStr: '' })),
  }) as unknown as HeroRecord
roleDB.addFighter([record(1, 9, 70, TOP, BEGINNER), record(2, 5, 30)])
const stores = (pid: number) => {
  Object.assign(DB.ins, { roleDB, newRoleDB: new NewRoleDB() })
  roleDB.fighterPid = pid
}
const page = (pid: number) => () => {
  stores(pid)
  return onScreen(new ZhanFaView())
}
export const TacticsPage = page(1)
export const TacticsPageYoung = page(2)
const show =
  <N extends keyof Views & `ZhanFa${string}`>(name: N, location: number) =>
  () => {
    stores(1)
    mvc.open(name as 'ZhanFaUpView', { pid: 1, location })
    return mvc.getView(name)!.container!
  }
export const TacticStudy = show('ZhanFaStudyView', 3)
export const TacticTip = show('ZhanFaSkillTip', 2)
export const TacticUp = show('ZhanFaUpView', 2)
export const TacticTop = show('ZhanFaUpView', 1)
export const TacticReset = show('ZhanFaResetView', 1)
export const TacticActive = () => {
  mvc.open('ZhanFaActiveView', { skill: TOP })
  return mvc.getView('ZhanFaActiveView')!.container!
}
