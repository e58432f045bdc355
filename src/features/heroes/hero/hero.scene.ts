import { Tween } from '#engine/tween'
import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import type { HeroRecord } from '#features/heroes/roster/fighter-info'
import { RoleDB } from '#features/heroes/roster/roster.store'
import { FighterSkinDB } from '#features/heroes/skins/skins.store'
import { page } from '#framework/live'
import { layout, name } from '#layout'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { attrName } from '#realm/tables/attrName'
import { skillNew } from '#realm/tables/battle/skillNew'
import { generalBreach, generalStar, generalUp } from '#realm/tables/heroes/generals'
import { fighterLingSkill } from '#realm/tables/heroes/spirits'
import { heroes, sampleRows } from '#samples'
import { DB, PC } from '#state'
import './hero.module'
import * as breaks from './break.views'
import { GROWTH, SKILLS, SLOTS, TABS, TOOLS, TREASURE } from './hero.layout'
import * as views from './hero.views'
import { NewRoleSkillInfoView } from './skills.views'

// Whatever `hero.views` and `break.views` export goes to `reg` here, so a helper exported from
// either would be handed over as if it were a view.
mvc.reg(...Object.values(views), ...Object.values(breaks), NewRoleSkillInfoView)

/** Everything that will ever hang on the screen, or as little as a new player has. */
let late = true
/**
 * A function and not a plain value: the spots are registered once, at load, yet must follow each
 * later change of `late`.
 */
const shown = () => late
const mark = { shown, red: () => true, open: () => {} }
for (const id of Object.keys(GROWTH)) spots.standIn(`hero/growth/${id}`, mark)
for (const id of Object.keys(TOOLS)) spots.standIn(`hero/tool/${id}`, { open: () => {} })
const WORN = [{ icon: 'item/big/horse.png', q: 7, mark: '45级', stars: 6 }, { icon: 'item/big/banner.png', q: 6, mark: '30级' }, {}]
// Slots and `WORN` are paired by position. The third entry is an empty object, so a slot that has
// nothing in it can be seen beside two filled ones.
for (const [i, id] of SLOTS.entries()) spots.standIn(`hero/slot/${id}`, { ...mark, worn: () => WORN[i]! })
const EmptyPage = class extends page(layout(720, 376, { nameLb: name('') })) {}
// For a young player the tabs with an id below 3 remain; the others wait for `late`.
for (const id of TABS) spots.standIn(`hero/tab/${id}`, { shown: () => late || id < 3, page: async () => EmptyPage })

/**
 * These four are spread over the table last, so they win over rows with the same id. With them the
 * ids 31 to 38 used in `LARGE` can all be named.
 */
const MORE = { 35: '命中值', 36: '闪避值', 37: '物理防御', 38: '法术防御' }
// The added rows carry the extremes: a limit of 1000 for breach level 9 and for 14 stars lets the
// record of level 999 stand just below both, and row 999 gives it a price of eleven digits.
sampleRows({
  attrName: { ...attrName, ...Object.fromEntries(Object.entries(MORE).map(([id, name]) => [id, { name, power: 0, rate: 0 }])) },
  generalUp: { ...generalUp, 999: { cost: [3, 1].map((id) => ({ id, num: 98_765_432_109 })) } },
  generalBreach: { ...generalBreach, 9: { ...generalBreach[1]!, leveLimit: 1000 } },
  generalStar: { 1: { star: { ...generalStar[1]!.star, 14: { ...generalStar[1]!.star[9]!, leveLimit: 1000 } } } },
  generalStarPhase: {},
  fighterLingSkill,
  skillNew,
})
DB.ins.functionIds.push(PC.FIGHTER_TREASURE)
// Echoes the pid that was asked for, with no attributes, so a request made on turning to a hero
// gets an answer without changing the sample numbers.
server.answer = (_sender, [pid]) => ({ pid, attrInfo: [] })

const roleDB = new RoleDB()
/**
 * The index is the attribute's id, so the array has holes: `{ 31: 4580 }` gives length 32 with one
 * element. `map` skips holes, on which the level-up scene relies.
 */
const attributes = (of: Record<number, number>) => Object.assign([], of) as number[]
/**
 * Places count from 1 in the order given: `wearing(5002, 5001)` puts 5002 at key 1 and 5001 at key
 * 2.
 */
const wearing = (...mids: number[]) => mids.map((value, i) => ({ key: i + 1, value, valueStr: '' }))
/**
 * `more` comes last and so overrides the defaults. The cast hides fields that are left out; a view
 * that reads a further one needs it added here.
 */
const record = (tid: number, pid: number, more: Partial<HeroRecord>) =>
  ({ pid, tid, breachLevel: 0, equips: [], treasure: [], attributes: [], ...more }) as unknown as HeroRecord
/**
 * Each value is a seventh of the one before: 98,765,432,109 for id 31, 14,109,347,444 for 32, down
 * to 119,927 for 38. One hero thus shows numbers of many widths.
 */
const LARGE = Object.fromEntries([31, 32, 33, 34, 35, 36, 37, 38].map((id, i) => [id, Math.round(98_765_432_109 / 7 ** i)]))
// The sample heroes get pids from 10 upward, clear of 1 to 7, by which the scenes below pick their
// records.
roleDB.addFighter([
  ...heroes.slice(1).map(({ tid }, i) => record(tid, i + 10, { level: 50, stars: 5, fightValue: 9999 })),
  record(201, 1, {
    level: 999,
    stars: 14,
    breachLevel: 9,
    fightValue: 98_765_432_109,
    attributes: attributes(LARGE),
    equips: wearing(3006, 3004, 3003, 3005),
    treasure: wearing(5002, 5001),
  }),
  record(101, 2, { level: 18, stars: 5, fightValue: 12_840, attributes: attributes({ 31: 4580, 32: 86, 33: 624, 34: 305 }) }),
  record(202, 3, { level: 20, stars: 5, fightValue: 12_840, attributes: attributes({ 31: 4580, 32: 86, 33: 624, 34: 305 }) }),
  record(202, 5, { level: 40, stars: 5, breachLevel: 2, fightValue: 12_840, attributes: attributes(LARGE) }),
  record(102, 6, {
    level: 1,
    stars: 6,
    breachLevel: 5,
    fightValue: 1_284_000,
    attributes: attributes({ 31: 458_000, 32: 860, 33: 62_400, 34: 30_500 }),
  }),
  record(701, 7, { level: 55, stars: 6, breachLevel: 2, lingSkill: 2, fightValue: 12_840, attributes: attributes(LARGE) }),
  record(203, 4, { level: 9, stars: 5, fightValue: 12_840, failureTime: 2_591_940, resonance: 1 }),
])
/**
 * The roster stays the same object from scene to scene, while the other two stores are made anew;
 * whatever a scene writes into `newRoleDB` must therefore come after this call.
 */
const stores = () => Object.assign(DB.ins, { roleDB, newRoleDB: new NewRoleDB(), fighterSkinDB: new FighterSkinDB() })
const show =
  (pid: number, index = 0, isLate = true) =>
  () => {
    stores()
    // Must be set before the window opens, as the spots are asked while it draws. The default
    // brings `late` back to true after the young player's scene.
    late = isLate
    mvc.open('NewRoleCultivateView', { info: roleDB.getFighterInfo(pid)!, index })
    return mvc.getView('NewRoleCultivateView')!.container!
  }
export const HeroScreenLate = show(1)
export const HeroScreenYoung = show(2, 0, false)
export const HeroScreenBreach = show(3)
export const HeroScreenLent = show(4)
export const HeroScreenSpirit = show(7)
export const HeroSkills = show(1, SKILLS)
export const HeroSkillsSpirit = show(7, SKILLS)
export const HeroTreasure = show(1, TREASURE)
const open = (name: 'NewRoleBreakView' | 'NewRoleBreakTipsView' | 'NewRoleBreakSkillTips', pid: number) => () => {
  stores()
  const hero = roleDB.getFighterInfo(pid)!
  // The state before the breakthrough, for the popup to compare with: half of what he has now, so
  // 624 now stands as 312 before.
  DB.ins.newRoleDB.cacheBreakData = {
    breakLv: 0,
    fightValue: 0,
    attrInfo: hero.attr.map(({ key, value }) => ({ key, value: Math.round(value / 2) })),
  }
  mvc.open(name, hero)
  return mvc.getView(name)!.container!
}
export const HeroBreach = open('NewRoleBreakView', 3)
export const HeroBroken = open('NewRoleBreakTipsView', 5)
export const HeroBrokenSkill = open('NewRoleBreakSkillTips', 5)
/**
 * `place` is an index into the hero's list of skills, from 0. The record must have a skill there,
 * since nothing checks for a missing one.
 */
const skill = (pid: number, place: number) => () => {
  stores()
  const hero = roleDB.getFighterInfo(pid)!
  const { newRoleDB } = DB.ins
  mvc.open('NewRoleSkillInfoView', newRoleDB.getSkillData(hero, newRoleDB.getGeneralSKill(hero.vo.tid, hero)[place]!)!)
  return mvc.getView('NewRoleSkillInfoView')!.container!
}
export const HeroSkill = skill(1, 1)
export const HeroSkillSpirit = skill(7, 5)

/** Taps on the red button, the first one as soon as the screen is there. */
const levelUp = (taps: number) => () => {
  const ui = show(6)()
  const hero = roleDB.getFighterInfo(6)!
  // Plays the server's part: attributes grow by 2% first, then the answer reports one level more,
  // so whatever it redraws finds the new numbers. From 1,284,000 the power goes to 1,309,680.
  const tap = () => {
    const { level, attributes } = hero.vo
    hero.vo.attributes = attributes.map((value) => Math.round(value * 1.02))
    ModuleMgr.newRoleModule.responsePartenrLevelOrBreak({
      pid: 6,
      type: 0,
      level: level + 1,
      fightValue: Math.round(hero.vo.fightValue * 1.02),
    })
  }
  // Steps of one tween run one after another: the first tap falls at 1300 ms and each further one
  // 120 ms later, so the eighth comes at 2140 ms.
  const hand = Tween.get(ui).wait(1300).call(tap)
  for (let i = 1; i < taps; i++) hand.wait(120).call(tap)
  return ui
}
export const HeroLevelUp = levelUp(1)
export const HeroLevelFast = levelUp(8)
