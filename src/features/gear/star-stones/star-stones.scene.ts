import { NewForgeViewUI } from '#features/gear/forge/forge.layout'
import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import type { HeroRecord } from '#features/heroes/roster/fighter-info'
import { RoleDB } from '#features/heroes/roster/roster.store'
import { mvc } from '#mvc'
import type { Views } from '#names'
import { attrName } from '#realm/tables/attrName'
import { skillNew } from '#realm/tables/battle/skillNew'
import { stone, stoneP, stoneS } from '#realm/tables/gear/star-stones'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB, GemDataVo } from '#state'
import './star-stones.module'
import * as views from './star-stones.views'
import { GemSubPage1, GemSubPage2 } from './workshop.views'

mvc.reg(...Object.values(views))
sampleRows({ attrName, itemNew, skillNew, stone, stoneP, stoneS })
const { bagDB } = DB.ins
const ids = Object.keys(stone).map(Number)
const stores = (stoneLv = 4) => {
  bagDB.gemMap.clear()
  for (let mid = 1; mid <= 1000; mid++)
    bagDB.gemMap.put(mid, new GemDataVo({ mid, itemId: ids[(mid * 7) % ids.length]!, wear: mid < 4 ? 1 : mid === 9 ? 2 : 0 }))
  const roleDB = new RoleDB()
  const stones = [1, 2, 3, 0].map((value, i) => ({ key: i + 1, value, valueStr: '' }))
  const hero = { level: 95, stars: 5, breachLevel: 0, equips: [], attributes: [], treasure: [] }
  roleDB.addFighter([
    { ...hero, pid: 1, tid: 201, stoneLv, stones },
    { ...hero, pid: 2, tid: 202 },
  ] as object as HeroRecord[])
  Object.assign(DB.ins, { roleDB, newRoleDB: new NewRoleDB() })
}
const show =
  <N extends keyof typeof views>(name: N, param: () => Views[N], level?: number) =>
  () => {
    stores(level)
    mvc.open(name as 'GemMainView', param() as Views['GemMainView'])
    return mvc.getView(name)!.container!
  }
export const Stones = show('GemMainView', () => 1)
export const StonesTop = show('GemMainView', () => 1, 20)
export const StoneChange = show('GemChangeView', () => ({ pid: 1, place: 4 }))
export const Stone = show('GemInfoView', () => ({ itemInfo: bagDB.getGemByMid(1), type: 3, pid: 1, part: 1 }))
export const StoneSkill = show('GemSkillDetailView', () => ({ id: 2, star: 3 }))
export const StoneSkillWon = show('GemSkillActiveView', () => ({ skill: 82_014, star: 4 }))
export const StoneSkills = show('GemCatalogueView', () => undefined)
const bench =
  (Page: typeof GemSubPage1 | typeof GemSubPage2, isJoining = false) =>
  () => {
    stores()
    const ui = new NewForgeViewUI()
    const page = new Page()
    page.init()
    ui.mc.ac(page.container!)
    page.onTabOpen()
    page.fill()
    if (isJoining) page.join(() => {})
    return ui
  }
export const StoneCompound = bench(GemSubPage1)
export const StoneConvert = bench(GemSubPage2)
export const StonesJoining = bench(GemSubPage1, true)
