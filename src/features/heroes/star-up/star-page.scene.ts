/*
 * Sets up sample heroes and the server's answers, and exports a function for each picture of the
 * star page and its windows. `page` builds the tab by hand and puts it on a ground, while `show`
 * opens a window by its name. Both lean on `hero`, which puts the stores into the shared `DB.ins`
 * and decides who is on the screen. The windows are registered while the module loads, before any
 * of the exported functions can open one.
 */
import { NewRoleDB } from '#features/heroes/roster/cultivation.store'
import type { HeroRecord } from '#features/heroes/roster/fighter-info'
import { RoleDB } from '#features/heroes/roster/roster.store'
import { FighterSkinDB } from '#features/heroes/skins/skins.store'
import { box, layout } from '#layout'
import { type AllViews, mvc } from '#mvc'
import { server } from '#net/fake'
import { attrName } from '#realm/tables/attrName'
import { fighter } from '#realm/tables/fighter'
import { generalBreach, generalStar, generalStarPhase, generalUp } from '#realm/tables/generals'
import { skillNew } from '#realm/tables/skillNew'
import { heroes, sampleRows } from '#samples'
import { DB } from '#state'
import '#features/heroes/roster/cultivation.module'
import './star-up.module'
import * as links from './link.views'
import * as risen from './risen.views'
import * as views from './star-page.views'

/**
 * The page is built by hand in `page`, so it is taken out here; the rest goes to `mvc` as windows.
 */
const { NewRoleStarView, ...windows } = views
const { riseWin: _, asItems: __, ...results } = risen
mvc.reg(...Object.values(windows), ...Object.values(results), ...Object.values(links))
const SPIRIT = 701
/**
 * Level 1 gives 202_002 + 100 = 202_102. It is stored under 2, which fits the skill window at the
 * end: `curLv` 2 with `sid` 202_102.
 */
const levels = (lv: number) => ({ skillId: 202_002 + 100 * lv, cost: [] })
sampleRows({
  ...{ generalUp, generalBreach, generalStar, generalStarPhase, attrName },
  fighter: { [SPIRIT]: { ...fighter[202], camp: 7, name: '灵·诸葛武侯' } },
  fighterLingSkill: { [SPIRIT]: { subId: { 1: levels(0), 2: levels(1), 3: levels(2) } } },
  skillNew,
})

/**
 * The index is the attribute's id: 31 gets 45_816_000 and 41 gets 2000. The places between stay
 * empty, and `flatMap` passes over them.
 */
const attributes: number[] = []
for (const [i, id] of [31, 32, 33, 34, 41].entries()) attributes[id] = [45_816_000, 6_247_000, 3_054_000, 98, 2000][i]!
/**
 * `more` is spread last, so it wins over the values above it. The array of attributes is shared
 * between the records and must not be changed for one of them.
 */
const record = (pid: number, tid: number, stars: number, more: Partial<HeroRecord> = {}) =>
  ({
    pid,
    tid,
    stars,
    level: 240,
    star2: [],
    attributes,
    breachLevel: 5,
    fightValue: 128_456_789,
    failureTime: 0,
    linkPid: 0,
    ...more,
  }) as HeroRecord
/**
 * The low pids are cases: 3 is lent, 4 has taken two steps and 5 four, 6 is a spirit without a
 * partner, 7 and 8 are linked to each other. The samples follow from 10 and from 40, so a 31st
 * sample would run into the second range.
 */
const roleDB = new RoleDB()
roleDB.addFighter([
  record(1, 201, 9),
  record(2, 201, 13),
  record(3, 201, 5, { failureTime: 999 }),
  record(4, 201, 10, { star2: [1, 2] }),
  record(5, 201, 10, { star2: [1, 2, 3, 4] }),
  record(6, SPIRIT, 5, { lingSkill: 2 }),
  record(7, SPIRIT, 9, { linkPid: 8, lingSkill: 3 }),
  record(8, 101, 9, { linkPid: 7 }),
  ...heroes.flatMap(({ tid }, i) => [record(10 + i, tid, 5), record(40 + i, tid, 6)]),
])
const hero = (pid: number) => {
  Object.assign(DB.ins, { roleDB, newRoleDB: new NewRoleDB(), fighterSkinDB: new FighterSkinDB() })
  DB.ins.roleDB.fighterPid = pid
  // Nine tenths of what he has now, so that the numbers have something to grow from: 2000 was 1800
  // before.
  DB.ins.newRoleDB.lastStarAttr = attributes.flatMap((value, key) => (value ? { key, value: Math.round(value * 0.9) } : []))
  return roleDB.getFighterInfo(pid)!
}
const Ground = layout([{ mc: box({ y: 600, w: 720, h: 386, skin: 'common/bg/common_bg23.png', rim: 0 }, []) }])
/**
 * `init` ties the buttons and `onTabOpen` brings the hero's page, so the tap that fills the places
 * has to come after both.
 */
const page =
  (pid: number, fill = false) =>
  () => {
    hero(pid)
    const ui = new Ground()
    const view = new NewRoleStarView()
    view.init()
    view.onTabOpen()
    if (fill) view.ui.btnOneKey.tap()
    ui.mc.ac(view.ui)
    return ui
  }
export const StarPageFresh = page(1)
export const StarPageFull = page(1, true)
export const StarPageTop = page(2)
export const StarPageLent = page(3)
export const StarPageSteps = page(4)
export const StarPageStepsDone = page(5)
export const StarPageSpirit = page(6)
export const StarPageLinked = page(7)

/**
 * `param` is a function so that `hero` runs when the picture is asked for. Run at loading, the
 * last call would decide who is on the screen for them all.
 */
const show =
  <N extends keyof AllViews & `NewRole${string}`>(name: N, param: () => AllViews[N]) =>
  () => {
    mvc.open(name, param())
    return mvc.getView(name)!.container!
  }
const step = () => ({ info: hero(4), step: 4, subTab: generalStarPhase[10]!.step[4]! })
const asPairs = () => attributes.flatMap((value, key) => (value ? { key, value: value * 2, valueStr: '' } : []))
// The last argument is the list of steps asked for; sent back as `star2`, it tells `Previews`
// where to file the answer. Step 0 gets the same doubled values as the others, so the gains come
// out as 0.
server.answer = (_sender, args) => ({ star2: args.at(-1), attrInfo: asPairs() })
export const NewRoleStarTipsView = show('NewRoleStarTipsView', () => hero(1))
export const NewRoleStarSecondSuccView = show('NewRoleStarSecondSuccView', () => ({ type: 1, info: hero(4), star2: 2 }))
export const NewRoleStarSecondActiveView = show('NewRoleStarSecondActiveView', step)
export const NewRoleStarSecondProView = show('NewRoleStarSecondProView', () => hero(4))
/**
 * `void` drops the hero: he is on the screen, but the window opens with nobody chosen yet.
 */
export const NewRoleLinkSelectView = show('NewRoleLinkSelectView', () => void hero(6))
export const NewRoleLinkDetailView = show('NewRoleLinkDetailView', () => ({ info: hero(6), partner: hero(40) }))
export const NewRoleLinkResultView = show('NewRoleLinkResultView', () => ({ curInfo: hero(7), attr: hero(7).attr }))
export const NewRoleLinkSkillTipsView = show('NewRoleLinkSkillTipsView', () => ({ tid: SPIRIT, curLv: 2, sid: 202_102 }))
