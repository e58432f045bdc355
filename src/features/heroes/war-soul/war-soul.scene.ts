import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import type { HeroRecord } from '#features/heroes/roster/fighter-info'
import { RoleDB } from '#features/heroes/roster/roster.store'
import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { attrName } from '#realm/tables/attrName'
import { skillNew } from '#realm/tables/battle/skillNew'
import { fighter } from '#realm/tables/fighter'
import { fightsoulConsume, fightsoulUp } from '#realm/tables/heroes/fightsoul'
import { sampleRows } from '#samples'
import { DB } from '#state'
import '#features/heroes/roster/cultivation.module'
import './war-soul.module'
import { choicesAt } from './rules'
import * as views from './war-soul.views'

mvc.reg(...Object.values(views))
sampleRows({ fighter, fightsoulConsume, fightsoulUp, skillNew, attrName })
const record = (pid: number, stars: number, soulBranch = 0, soulLevel = 0, soulStar = 0) =>
  ({
    pid,
    tid: 302,
    stars,
    level: 85,
    breachLevel: 5,
    star2: [],
    attributes: [],
    fightValue: 1,
    failureTime: 0,
    linkPid: 0,
    soulBranch,
    soulLevel,
    soulStar,
  }) as unknown as HeroRecord
const roleDB = new RoleDB()
roleDB.addFighter([record(1, 6), record(2, 7), record(3, 9, 1, 9, 2), record(4, 13, 2, 18, 3), record(5, 9, 3, 30, 5), record(6, 5)])
const skills: Record<number, number[]> = { 3: [81111, 0, 0], 4: [82112, 82221, 0], 5: [83113, 83222, 83311] }
server.answer = (_, [pid]) => {
  const { soulBranch: branch, soulLevel: level, soulStar: star } = roleDB.getFighterInfo(pid as number)!.vo
  return { branch, level, star, skills: skills[pid as number] ?? [0, 0, 0] }
}
const hero = (pid: number) => {
  Object.assign(DB.ins, { roleDB, newRoleDB: new NewRoleDB() })
  return roleDB.getFighterInfo(pid)!
}
const show =
  <N extends keyof Views & `FighterSoul${string}`>(name: N, param: () => Views[N]) =>
  () => {
    mvc.open(name as 'FighterSoulMainView', param() as Views['FighterSoulMainView'])
    return mvc.getView(name)!.container!
  }
export const SoulShut = show('FighterSoulMainView', () => hero(1))
export const SoulWithoutBranch = show('FighterSoulMainView', () => hero(2))
export const SoulLevel = show('FighterSoulMainView', () => hero(3))
export const SoulStar = show('FighterSoulMainView', () => hero(4))
export const SoulTop = show('FighterSoulMainView', () => hero(5))
export const FighterSoulTip = show('FighterSoulTip', () => hero(4))
export const SoulUnlock = show('FighterSoulSelectView', () => hero(2))
export const SoulSwitch = show('FighterSoulSelectView', () => hero(4))
const choice = () => choicesAt(fightsoulConsume[2]!.lv, 1)[1]!
export const FighterSoulSkillTip = show('FighterSoulSkillTip', () => ({ info: hero(4), choice: choice(), place: 1 }))
export const FighterSoulSkillSelectView = show('FighterSoulSkillSelectView', () => {
  DB.ins.fighterSoulDB.skills.set(4, skills[4]!)
  return { info: hero(4), place: 1 }
})
