import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import type { HeroRecord } from '#features/heroes/roster/fighter-info'
import { RoleDB } from '#features/heroes/roster/roster.store'
import { mvc, type Views } from '#mvc'
import { attrName } from '#realm/tables/attrName'
import { skillNew } from '#realm/tables/battle/skillNew'
import { fighter } from '#realm/tables/fighter'
import { attendant } from '#realm/tables/gear/attendant'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB, getAttendant } from '#state'
import '#features/heroes/roster/cultivation.module'
import './deputies.module'
import { AttendantDB } from './deputies.store'
import * as views from './deputies.views'

mvc.reg(...Object.values(views))
sampleRows({ attendant, attrName, fighter, itemNew, skillNew })
const roleDB = new RoleDB()
const attendantDB = new AttendantDB()
const WORN = 841_073
const STARRED = 841_074
const PLAIN = 841_020
roleDB.addFighter([
  { pid: 1, tid: 201, stars: 8, level: 85, wearAttendAnt: 1 } as unknown as HeroRecord,
  { pid: 2, tid: 103, stars: 9, level: 99, wearAttendAnt: 0 } as unknown as HeroRecord,
])
attendantDB.initList(
  [WORN, STARRED, PLAIN, 841_114, 841_070, 841_070].map((tableId, i) => ({
    id: i + 1,
    tableId,
    wearId: Number(!i),
    star: getAttendant(tableId)!.star,
  })),
)
const deputy = (id: number) => attendantDB.getAttendantData(id)!
const hero = (pid: number) => roleDB.getFighterInfo(pid)!
const show =
  <N extends keyof typeof views>(name: N, param: Views[N]) =>
  () => {
    Object.assign(DB.ins, { roleDB, attendantDB, newRoleDB: new NewRoleDB() })
    mvc.open(name as 'AttendantMainView', param as Views['AttendantMainView'])
    return mvc.getView(name)!.container!
  }
export const Deputy = show('AttendantMainView', hero(1))
export const DeputyNone = show('AttendantMainView', hero(2))
export const DeputyChoice = show('AttendantChoiceView', hero(1))
export const DeputyInBag = show('AttendantShowTipsView', { data: deputy(2), isBag: true })
export const DeputyPlain = show('AttendantShowTipsView', { conf: getAttendant(PLAIN) })
export const DeputyDismissal = show('AttendantDelTipsView', deputy(2))
export const DeputyConversion = show('AttendantChangePreView', deputy(2))
export const DeputyTargets = show('AttendantChangeView', deputy(2))
export const DeputyBook = show('AttendantBookView', undefined)
