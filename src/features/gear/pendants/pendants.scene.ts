/*
 * Builds sample scenes of the pendant windows and workshop pages from made-up player data. The
 * exports are functions: when called, they refill the shared stores, open one window or page and
 * return what shall be shown. Two helpers make them, one for windows that mvc opens by name and
 * one for pages placed by hand in the forge's frame. The module also fills the stores once while
 * loading, since some window parameters are looked up in the bag there and then.
 */
import { NewForgeViewUI } from '#features/gear/forge/forge.layout'
import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import type { HeroRecord } from '#features/heroes/roster/fighter-info'
import { RoleDB } from '#features/heroes/roster/roster.store'
import { mvc } from '#mvc'
import type { Views } from '#names'
import { attrName } from '#realm/tables/attrName'
import { skillNew } from '#realm/tables/battle/skillNew'
import { factors } from '#realm/tables/factors'
import { gemUpgrade } from '#realm/tables/gear/gemUpgrade'
import { treasureQuality, treasureRefine, treasureWash } from '#realm/tables/gear/pendants'
import { treasureSkill } from '#realm/tables/gear/treasureSkill'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB, PreciousDataVo, type PreciousRecord } from '#state'
import { PreciousCombineLuckView, PreciousSubPage1 } from './combine.views'
import { PreciousCustomAttrView, PreciousSubPage4 } from './custom.views'
import * as gems from './gems.views'
import './pendants.module'
import { PreciousDB } from './pendants.store'
import * as views from './pendants.views'
import { PreciousSelView } from './pick.views'
import { PreciousAdvanceSkillView, PreciousSubPage2 } from './recast.views'
import { PreciousSubPage3 } from './refine.views'
import { PreciousCustomSkillView, PreciousWishView } from './skill-pick.views'

/**
 * Some of these modules export a workshop page besides their window, so the windows are gathered
 * by name. The keys also feed the type of `show`.
 */
const windows = {
  PreciousSelView,
  PreciousAdvanceSkillView,
  PreciousCombineLuckView,
  PreciousCustomAttrView,
  PreciousCustomSkillView,
  PreciousWishView,
}
mvc.reg(...Object.values(views), ...Object.values(gems), ...Object.values(windows))
sampleRows({ attrName, factors, gemUpgrade, itemNew, skillNew, treasureQuality, treasureRefine, treasureSkill, treasureWash })
const { bagDB } = DB.ins
const FIERCE = 80_004
const BEST = 80_095
/**
 * With i from 0 to 2, m falls from 10_000 through 7100 to 4200, so the entries differ in worth.
 */
const entries = [31, 43, 46].map((attrId, i) => ({ treasureId: 0, key: i + 1, attrId, m: 10_000 - 2900 * i, build: i + 1 }))
const put = (treasureId: number, itemId: number, more: Partial<PreciousRecord> = {}) => {
  const refineAttrValue = itemId === 5022 ? [10_000, 10_000] : []
  const skill = [BEST, FIERCE].map((value, i) => ({ key: i + 1, value, valueStr: '' }))
  const record = { treasureId, itemId, initialItemId: 5001, wear: 0, attr: entries, skill, fightValue: 98_765, refine: 0, refineAttrValue }
  bagDB.preciousMap.put(treasureId, new PreciousDataVo({ ...record, unselectedAttr: [], unselectedSkill: [], stone: 0, ...more }))
}
const stores = () => {
  bagDB.preciousMap.clear()
  put(1, 5022, { wear: 1, refine: 2 })
  put(2, 5001, { wear: 2 })
  // The remainder picks the kind: 3 gives 5011, 4 gives 5002, 5 gives 5013 and 6 gives 5012. So 4
  // and 8 are of one kind, and PendantChoice can have both picked.
  for (let i = 3; i <= 1000; i++) put(i, [5002, 5013, 5012, 5011][i % 4]!, { initialItemId: 5002 })
  const roleDB = new RoleDB()
  const pairs = (...values: number[]) => values.map((value, i) => ({ key: i + 1, value, valueStr: '' }))
  const record = (pid: number, tid: number, treasure: object[]) =>
    ({
      pid,
      tid,
      level: 95,
      stars: 9,
      breachLevel: 0,
      equips: [],
      attributes: [],
      treasureSkills: pairs(BEST),
      treasure,
    }) as object as HeroRecord
  roleDB.addFighter([record(1, 201, pairs(1)), record(2, 202, pairs(2))])
  // Place 7 has a gem and place 8 has none, which gives the gem scenes a filled place and an empty
  // one.
  roleDB.getFighterInfo(1)!.vo.gemItemIds = [{ key: 7, value: 5234, valueStr: '' }]
  const preciousDB = new PreciousDB()
  preciousDB.pcsLuckVal = 17
  preciousDB.luck.set(2, 12)
  // The bag is cleared and refilled, but these stores are replaced, so a reference kept from an
  // earlier call goes stale.
  Object.assign(DB.ins, { preciousDB, roleDB, newRoleDB: new NewRoleDB() })
}
const show =
  <N extends keyof typeof views | keyof typeof gems | keyof typeof windows>(name: N, param: Views[N]) =>
  () => {
    stores()
    // The compiler cannot pair a union of names with its parameter, so both are cast to one name;
    // the real name is what gets opened.
    mvc.open(name as 'PreciousInfoView', param as Views['PreciousInfoView'])
    return mvc.getView(name)!.container!
  }
// Must come before the next lines, which look pendants 1 and 3 up in the bag.
stores()
const worn = { itemInfo: bagDB.getPreciousByMid(1), type: 3, pid: 1, part: 5 }
export const Pendant = show('PreciousInfoView', worn)
export const PendantInBag = show('PreciousInfoView', { itemInfo: bagDB.getPreciousByMid(3), type: 2 })
export const PendantChange = show('PreciousChangeView', worn)
/**
 * Hero 1 has a pendant under key 1 alone, so part 6, which is key 2, shows an empty place.
 */
export const PendantPlace = show('PreciousChangeView', { ...worn, itemInfo: undefined, part: 6 })
export const PendantRanges = show('PreciousAttrPreView', 5022)
export const PendantSkills = show('PreciousSkillPreView', undefined)
export const PendantSkill = show('PreciousSkillView', BEST)
export const PendantGem = show('RoleStoneInfoView', { pid: 1, part: 7 })
export const PendantGems = show('PreciousStoneEmbedView', { pid: 1, part: 8 })
export const PendantGemUp = show('PreciousStoneUpView', { pid: 1, stoneid: 5234, pos: 7 })

const bench =
  (Page: typeof PreciousSubPage1 | typeof PreciousSubPage2 | typeof PreciousSubPage3 | typeof PreciousSubPage4, id: number) => () => {
    stores()
    // Set after stores(), which makes a new PreciousDB with jumpInfo 0, and before the page opens
    // on it.
    DB.ins.preciousDB.jumpInfo = id
    const ui = new NewForgeViewUI()
    const page = new Page()
    page.init()
    ui.mc.ac(page.container!)
    page.onTabOpen()
    return ui
  }
export const PendantCombining = bench(PreciousSubPage1, 4)
export const PendantRecasting = bench(PreciousSubPage2, 2)
export const PendantRefining = bench(PreciousSubPage3, 2)
export const PendantCustomising = bench(PreciousSubPage4, 4)
export const PendantNothing = bench(PreciousSubPage2, 0)
const skills = Object.keys(treasureSkill).slice(-10).map(Number)
export const PendantWishes = show('PreciousWishView', { skills, done() {} })
export const PendantSkillChoice = show('PreciousCustomSkillView', { skills, taken: [skills[0]!], done() {} })
/**
 * 1512 of 1680 is nine tenths, so p is 9000 in ten-thousandths.
 */
const options = [43, 44, 42].map((wash) => ({ wash, attr: { id: wash, num: 1512, most: 1680, p: 9000 } }))
export const PendantAttrs = show('PreciousCustomAttrView', { options, done() {} })
export const PendantRare = show('PreciousAdvanceSkillView', skills)
export const PendantBlessing = show('PreciousCombineLuckView', undefined)
/**
 * A function, because the bag is refilled before the window opens; kinds 5013 and 5022 are left
 * out.
 */
const equal = () => bagDB.getAllPrecious().filter(({ itemId }) => itemId < 5013)
export const PendantChoice = show('PreciousSelView', { num: 5, pendants: equal, picked: [4, 8], done() {} })
