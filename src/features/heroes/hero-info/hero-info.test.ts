/*
 * Checks the rules for showing heroes, first as plain functions and then through their windows.
 * The small tables are made so that each limit decides once: stars, level, breakthrough and class.
 * Hero 1 has two forms, hero 2 has none, hero 3 is a spirit, and hero 4 has a step that needs a
 * class. Bag, roster and codex are shared by all tests, so the order within a test matters where
 * it compares before and after.
 */
import { expect, test } from 'vitest'
import { pass } from '#base'
import { FighterInfo, type HeroRecord } from '#features/heroes/roster/fighter-info'
import { mvc } from '#mvc'
import { hold, said, shown } from '#said'
import { DB, EquipDataVo, type EquipRecord, ItemInfo, setTabDatas } from '#state'
import './hero-info.module'
import '#features/heroes/codex/codex.module'
import { detailsOf, formOf } from './hero-info.rules'
import type { FighterInfoWin, FighterPreView, RoleDetailView2 } from './hero-info.views'

/**
 * Each number is the breakthrough that a step needs; ids count up from 100.
 */
const steps = (...levels: number[]) => levels.map((lv, i) => ({ id: 100 + i, lv, type: 0, flv: 0 }))
/**
 * maxStar lies above the 10 stars that are shown at most, so the cap has something to cut.
 */
const base = { name: '', camp: 1, initialStar: 5, maxStar: 15, starLib: 1, quality: 60, talentLevel: 5, show: 1 }
const attr = [{ id: 31, num: 1 }]
/** The third step takes a breakthrough and the second class. */
const quenched = [
  { id: 401, lv: 0, type: 0, flv: 0 },
  { id: 402, lv: 2, type: 0, flv: 0 },
  { id: 403, lv: 2, type: 1, flv: 2 },
]
setTabDatas({
  fighter: {
    1: { id: 1, ...base, attr, attrShow: attr, attrShow1: attr, skill1: steps(0, 1, 2, 3), skill2: [{ id: 200, lv: 9, type: 0, flv: 0 }] },
    2: { id: 2, ...base, attr },
    4: { id: 4, ...base, show: 0, attr, skill1: quenched },
    3: { id: 3, ...base, camp: 7, attrShow: attr, attrShow1: attr, attr },
  },
  fighterLingSkill: { 3: { subId: { 1: { skillId: 301 }, 5: { skillId: 305 } } } },
  generalStar: { 1: { star: { 5: { leveLimit: 40 }, 10: { leveLimit: 300 } } } },
  generalBreach: { 0: { breakTime: 0, leveLimit: 20 }, 1: { breakTime: 1, leveLimit: 40 }, 2: { breakTime: 2, leveLimit: 60 } },
  factors: { 30899: { value: '5:80:神将' } },
  itemNew: {
    9: {
      id: 9,
      name: '碎片',
      itemQuality: 60,
      reward_cli: ['[4,2,1]'],
      useType: 3,
      usePara: 5,
      useStatus: [
        { buttonId: 3, type: 2 },
        { buttonId: 1, type: 1 },
      ],
    },
  },
})
Object.assign(DB.ins, { serverTimeDB: { getNowDayTime: () => 1, nowServerSecond: 0 } })

test('heroes of the tables, as they are won and at their best', () => {
  const skills = (tid: number, best: boolean) => formOf(tid, best).skills.map(({ data, lv }) => [data[0]!.id, lv])
  const form = ({ stars, level }: ReturnType<typeof formOf>) => [stars, level]
  // As won, 5 stars allow level 40, which is below 100. At his best 15 stars are cut to 10, whose
  // limit of 300 is cut to 250. Hero 2 has no attributes to show and stays at level 1.
  expect([form(formOf(1, false)), form(formOf(1, true)), form(formOf(2, false))]).toEqual([
    [5, 40],
    [10, 250],
    [5, 1],
  ])
  // Level 40 falls to breakthrough 1, which opens steps 100 and 101, hence level 2. Skill 200
  // needs 9 and is still told as level 1. The spirit takes the first entry as won and the last at
  // his best.
  expect([skills(1, false), skills(3, false), skills(3, true)]).toEqual([
    [
      [100, 2],
      [200, 1],
    ],
    [[301, 1]],
    [[305, 5]],
  ])
})

test('only the player’s own hero names his things by the numbers of the bag', () => {
  // Breakthroughs of 1 and 2 count as 2 together, not 3: step 102 is reached and 103 is not.
  const record = { pid: 7, tid: 1, breachLevel: 1, resonanceBreachLevel: 2, equips: [{ key: 1, value: 55 }] } as unknown as HeroRecord
  DB.ins.bagDB.addEquip(new EquipDataVo({ mid: 55, itemId: 3003 } as EquipRecord))
  const read = () => {
    const { skills, equips } = detailsOf(record)
    return [skills, equips[0]!.value]
  }
  // The hero is not in the roster yet, so 55 stays as it is although the bag knows it. Skills with
  // no open step, or with no steps at all, give 0.
  expect(read()).toEqual([[102, 0, 0, 0], 55])
  DB.ins.roleDB.addFighter([record])
  expect(read()).toEqual([[102, 0, 0, 0], 3003])
  // The bag has nothing under 3004, so the value is kept even though pid 7 now counts as his own.
  const others = { ...record, equips: [{ key: 1, value: 3004, valueStr: '' }] }
  expect(detailsOf(others).equips[0]!.value, 'another player numbers his heroes alike').toBe(3004)
})

test('skills of a hero from elsewhere, up to his first empty place', async () => {
  const told = async (...skills: number[]) => {
    mvc.open('FighterInfoWin', { fighterId: 1, level: 1, star: 5, attrs: [], skills, equips: [], treasure: [] })
    const { ui } = await shown<FighterInfoWin>('FighterInfoWin')
    return [ui.skillNull.visible, ...ui.skillList.dataSource.map(({ lv }) => lv)]
  }
  // The level is the place of the id among the skill's steps: 102 is the third. A 0 ends the list,
  // so 200 behind it is lost, while the unknown 999 is merely left out.
  expect([await told(102, 200), await told(102), await told(0, 200), await told(999, 200)]).toEqual([
    [false, 3, 1],
    [false, 3],
    [true],
    [false, 1],
  ])
})

test('arrows lead through the codex, and an unknown hero opens nothing', async () => {
  mvc.open('RoleDetailView2', 404)
  expect([(await shown<RoleDetailView2>('RoleDetailView2'))?.isOpen, said]).toEqual([undefined, ['参数信息错误']])
  // No codex list has been chosen yet, so there are no neighbours to lead to.
  mvc.open('RoleDetailView2', { tid: 2 })
  const { ui } = await shown<RoleDetailView2>('RoleDetailView2')
  const arrows = () => [ui.btnLeft.visible, ui.btnRight.visible]
  expect(arrows()).toEqual([false, false])
  DB.ins.rolesBookDB.choose()
  mvc.open('RoleDetailView2', { tid: 1 })
  expect([arrows(), ui.btnAdvent.visible]).toEqual([[false, true], true])
  ui.btnAdvent.tap()
  expect(ui.levelLb.text).toBe('等级:250')
  ui.btnRight.tap()
  // Hero 2 has no forms: the button goes, and he is shown as won.
  expect([arrows(), ui.btnAdvent.visible, ui.levelLb.text]).toEqual([[true, true], false, '等级:1'])
  pass(1000)
  ui.btnRight.tap()
  expect([ui.btnAdvent.label, ui.levelLb.text], 'the form ends with a hero who has none').toEqual(['最高形态', '等级:40'])
})

test('what can be done with a hero’s pieces: only out of the bag, and only with enough of them', async () => {
  const labels = async (local: number, held: number) => {
    hold({ 9: held })
    mvc.open('FighterPreView', Object.assign(new ItemInfo(9, held), { local }))
    const { ui } = await shown<FighterPreView>('FighterPreView')
    return [ui.btn1, ui.btn2, ui.btn3].flatMap((button) => (button.visible ? button.label : []))
  }
  // Using takes 5 pieces by usePara, so 4 leave only the way to their source. Outside the bag,
  // with local 1, even 9 pieces offer nothing.
  expect([await labels(1, 9), await labels(2, 4), await labels(2, 5)]).toEqual([[], ['来源'], ['使用', '来源']])
})

// Step 403 needs breakthrough 2 and class 2 together; in the third row the class alone opens
// nothing, and -1 says so.
test.each([
  // breakthrough, class; level of the skill, and the level that the class has raised
  [0, 1, 1, -1],
  [2, 1, 2, -1],
  [0, 2, 1, -1],
  [2, 2, 3, 2],
])('after breakthrough %i and in class %i a skill has one level, wherever it is told: %i', (breachLevel, value, level, raised) => {
  const vo = { pid: 9, tid: 4, breachLevel, skillRefine: [{ key: 1, value, valueStr: '0' }] } as unknown as HeroRecord
  const hero = new FighterInfo(vo)
  const { newRoleDB } = DB.ins
  const told = detailsOf(vo).skills[0]
  // The store's level and the id from detailsOf are found separately and must agree: level 3 goes
  // with 403.
  expect([newRoleDB.getSkillData(hero, quenched)?.lv, told, newRoleDB.getQuenchingSkill(hero, 1, value)]).toEqual([
    level,
    400 + level,
    raised,
  ])
})
