import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import type { HeroRecord } from '#features/heroes/roster/fighter-info'
import { RoleDB } from '#features/heroes/roster/roster.store'
import { mvc, type Views } from '#mvc'
import { attrName } from '#realm/tables/attrName'
import { fighter } from '#realm/tables/fighter'
import { flagGrade, flagLv, flagMain, flagOfKind, flagWashLib } from '#realm/tables/gear/battleFlags'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB } from '#state'
import '#features/heroes/roster/cultivation.module'
import './battle-flags.module'
import { BattleFlagDB } from './battle-flags.store'
import * as views from './battle-flags.views'

mvc.reg(...Object.values(views))
sampleRows({ attrName, fighter, itemNew, flagGrade, flagLv, flagMain, flagWashLib })
const flag = (flagId: number, level: number, grade: number, wear = 0, isWashed = false) => {
  const slots = (...values: number[]) => values.slice(0, grade).map((value, i) => ({ key: i + 1, value, valueStr: '' }))
  const unselectedAttr = isWashed ? slots(41, 0, 62, 31) : []
  const itemId = flagOfKind(1 + (flagId % 3))
  return { flagId, itemId, level, grade, wear, fightValue: 98_765 * grade, attr: slots(62, 52, 40, 12), unselectedAttr }
}
const stores = () => {
  const roleDB = new RoleDB()
  const battleFlagDB = new BattleFlagDB()
  const record = (pid: number, tid: number, flagId: number) => ({ pid, tid, stars: 8, level: 85, flagId }) as unknown as HeroRecord
  roleDB.addFighter([record(1, 201, 1), record(2, 203, 2)])
  battleFlagDB.addFlag([flag(1, 80, 4, 1, true), flag(2, 100, 5, 2), flag(3, 20, 1), flag(4, 45, 3)])
  battleFlagDB.getFlagVo(1)!.setlockArr(2)
  Object.assign(DB.ins, { roleDB, battleFlagDB, newRoleDB: new NewRoleDB() })
}
const show =
  <N extends keyof Views & `BattleFlag${string}`>(name: N, param: Views[N]) =>
  () => {
    stores()
    mvc.open(name as 'BattleFlagInfoView', param as number)
    return mvc.getView(name)!.container!
  }
export const FlagOfHero = show('BattleFlagOperateView', { fid: 1, isBag: false })
export const FlagInBag = show('BattleFlagOperateView', { fid: 3, isBag: true })
export const FlagInfo = show('BattleFlagInfoView', 2)
export const FlagChoice = show('BattleFlagSelectView', 1)
export const FlagLevel = show('BattleFlagLvUpView', 4)
export const FlagLevelTop = show('BattleFlagLvUpView', 2)
export const FlagGrade = show('BattleFlagGradeUpView', 4)
export const FlagWash = show('BattleFlagWashView', 1)
export const FlagKinds = show('BattleFlagAttPreView', flagGrade[1]!.grade[5]!.desc)
