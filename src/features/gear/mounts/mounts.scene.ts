import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import type { HeroRecord } from '#features/heroes/roster/fighter-info'
import { RoleDB } from '#features/heroes/roster/roster.store'
import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { attrName } from '#realm/tables/attrName'
import { skillNew } from '#realm/tables/battle/skillNew'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { horse, horseFetter, horseLv, horseStar, horseTalent } from '#realm/tables/gear/mounts'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB } from '#state'
import '#features/heroes/roster/cultivation.module'
import './mounts.module'
import { HorseDB } from './mounts.store'
import * as views from './mounts.views'
import * as riding from './riding.views'
import { OWNED, WAITS } from './rules'

mvc.reg(riding.SelectHorseView, riding.NewHorseInfoView, ...Object.values(views))
sampleRows({ attrName, factors, fighter, itemNew, horse, horseLv, horseStar, horseTalent, horseFetter, skillNew })
const roleDB = new RoleDB()
roleDB.addFighter([
  { pid: 1, tid: 201, stars: 8, level: 85, horseId: 6208 } as unknown as HeroRecord,
  { pid: 2, tid: 203, stars: 9, level: 99, horseId: 6207 } as unknown as HeroRecord,
])
const mount = (refId: number, level: number, star: number, partnerId = 0) => ({
  refId,
  horseId: refId,
  level,
  star,
  partnerId,
  exp: 40,
  talent: Math.floor(level / 10),
  fightValue: 999_999 - refId,
})
const horseDB = new HorseDB()
const horses = [mount(6208, 60, 10, 1), mount(6207, 59, 9, 2), mount(6205, 12, 3), mount(6201, 1, 1), mount(6202, 1, 1)]
horseDB.take({
  horses,
  bookList: [...horses.map(({ refId }) => ({ key: refId, value: OWNED })), { key: 6206, value: WAITS }],
  fetters: [1],
})
server.answer = () => ({ refundList: [6303, 6305, 6301].map((key, i) => ({ key, value: 120 * (i + 1) })) })
const stores = (db = horseDB) => {
  Object.assign(DB.ins, { roleDB, horseDB: db, newRoleDB: new NewRoleDB() })
  roleDB.fighterPid = 1
  for (const id of [6303, 6305, 6301]) DB.ins.bagDB.updateItem({ itemId: id, num: 99 })
}
const show =
  <N extends keyof Views>(name: N, param: () => Views[N], db?: HorseDB) =>
  () => {
    stores(db)
    mvc.open(name as 'SelectHorseView', param() as Views['SelectHorseView'])
    return mvc.getView(name)!.container!
  }
export const MountChoice = show('SelectHorseView', () => 1)
export const MountChoiceNone = show('SelectHorseView', () => 1, new HorseDB())
export const MountInfo = show('NewHorseInfoView', () => ({ horseId: 6208, show: true }))
export const MountTip = show('NewHorseInfoView', () => ({ horseId: 6201, show: false }))
const one = (id: number) => () => horseDB.find(id)!
export const Mounts = show('HorseMainView', () => undefined)
export const MountGrowth = show('HorseSecondView', one(6207))
export const MountToWin = show('HorseSecondView', one(6204))
export const MountTop = show('HorseSecondView', one(6208))
export const MountPreview = show('HorseInfoView2', one(6204))
export const MountTalents = show('HorseTalentView', one(6207))
export const MountSkills = show('HorseSkillTipsView', one(6207))
export const MountStar = show('HorseStarUpView', one(6207))
export const MountSets = show('HorseTab3View', () => undefined)
export const MountSetsGain = show('HorseFetterAttrView', () => undefined)
export const MountReborn = show('HorseBackView', one(6207))
