/*
 * Raises one hero to the top of every kind of growth through the real windows, and compares the
 * attributes that each screen sums up with those the server has added. `press` taps a button until
 * its top is reached, `feed` brings the heroes that a step consumes, and `agree` compares a screen
 * with the gain since the last comparison. That baseline is shared, so each section has to settle
 * its gains before the next begins. The end plays his biographies and raises a skill of another
 * hero by feeding him copies.
 */
import { expect, test } from 'vitest'
import { pass } from '#base'
import { BattleType } from '#battle/battle-type'
import type { Material } from '#cells/material.layout'
import type { FighterBiogTotalAttr } from '#features/heroes/biography/awards.views'
import type { FighterAttachDetailView, FighterAttachFighterView, FighterAttachSkillView } from '#features/heroes/bonds/bonds.views'
import type { NewRoleSkillInfoView } from '#features/heroes/hero/skills.views'
import type { PotentialView } from '#features/heroes/potential/potential.views'
import type { QuenchingAccAttrWin, QuenchingMainView } from '#features/heroes/quenching/quenching.views'
import type { FighterSkinPreView, FighterSkinView } from '#features/heroes/skins/skins.views'
import type { TalentActiveView, TalentLevelupView, TalentMainView, TalentUnlockView } from '#features/heroes/talent/talent.views'
import type { FighterSoulMainView, FighterSoulSelectView } from '#features/heroes/war-soul/war-soul.views'
import { ModuleMgr, mvc } from '#mvc'
import type { Views } from '#names'
import { heroes } from '#realm/features/heroes/heroes'
import { LEVEL, turn } from '#realm/server/play'
import { fighter } from '#realm/tables/fighter'
import { myLv, mythChapter, mythIns } from '#realm/tables/heroes/biography'
import { relation } from '#realm/tables/heroes/relation'
import { KIND } from '#realm/tables/itemNew'
import type { Item } from '#state'
import { DB } from '#state/db'
import { attrText, getAttrName } from '#state/texts'
import { enterRealm, mainTeam, openWindow, sayYes, soon, windowOf } from './realm.fixture'

const GUANYU = 201
const YUJI = 701
const MATERIAL = [2, 10, 1012, 1013, 1014, 1021, 1023]
/** A bond whose grades give attributes, not shares of them. */
const BOND = Object.values(relation).find(({ type }) => type === 2)!
type Finger = { tap(): void }

test('a hero comes to the top of every way, and what each screen adds up is what the server has given him', async () => {
  const { player, act } = await enterRealm('growth', true)
  // An id found in the table of heroes gives heroes with these stars, any other id goods. It runs
  // on the server, past the client's screens.
  const give = (id: number, num: number, stars = 0) =>
    turn(player, (me) => void me.give([fighter[id] ? { type: KIND.hero, id, num, extra: stars } : { id, num }]))
  await act('value', { id: LEVEL, num: 99 })
  await act('hero', { id: GUANYU, level: 120, stars: 9 })
  for (const id of MATERIAL) give(id, 1e6)
  const { pid } = heroes({ player }).find(({ tid }) => tid === GUANYU)!
  /** As the server knows him, and as the client does. */
  const real = () => heroes({ player }).find((one) => one.pid === pid)!
  // Both are looked up at each call, so that comparisons see the latest record on either side.
  const known = () => DB.ins.roleDB.getFighterInfo(pid)!
  await soon(() => expect(known()?.vo.stars).toBe(9))
  sayYes()

  const tap = (control: Finger) => {
    pass(1500) // bars run, discs flare up
    control.tap()
    pass(1500)
  }
  /** Brings the heroes that are asked for, and chooses them. */
  const feed = async (rows: readonly Material[], picker: keyof Views) => {
    for (const { num, star, tid, camp = 1, heroes = [], tap } of rows) {
      // Rows without stars ask for no heroes, and full rows need nothing more.
      if (!star || heroes.length === num) continue
      // If a row names no hero, the first of its camp in the table will do; a row without a camp
      // means camp 1.
      give(tid ?? Object.values(fighter).find((row) => row.camp === camp)!.id, num, star)
      tap()
      const { addBtn } = await windowOf<{ ui: { addBtn: Finger } }>(picker)
      addBtn.tap()
      mvc.closeView(picker)
      pass(200)
    }
  }
  /** Until nothing more can be won. */
  const press = async (button: Finger, isTop: () => boolean, before = async () => {}) => {
    // The top is tested before each tap, so a button already at its end is not touched. `before`
    // runs each time, since the next step may ask for other heroes. After 300 taps the check below
    // fails instead of looping on.
    for (let i = 0; i < 300 && !isTop(); i++) {
      await before()
      tap(button)
    }
    expect(isTop()).toBe(true)
  }

  let before = [...real().attributes!]
  const sum = (lists: readonly (readonly Item[])[]) => {
    const all: Record<number, number> = {}
    for (const { id, num } of lists.flat()) all[id] = (all[id] ?? 0) + num
    return all
  }
  /** What he has won since the last time. */
  const gained = () => {
    // Returns the difference and moves the baseline here. A call too few would charge one
    // section's gain to the next; a second call in a row finds nothing. An attribute that is new
    // counts in full.
    const now = [...real().attributes!]
    const more = now.map((num, id) => ({ id, num: num - (before[id] ?? 0) })).filter(({ num }) => num)
    before = now
    // Client and server must also agree on the hero's strength each time.
    expect(known().vo.fightValue).toBe(real().fightValue)
    return more
  }
  // Calls `gained`, so it moves the baseline too: once per section, with all lists of that section
  // together.
  const agree = (...shown: (readonly Item[])[]) => expect(sum(shown)).toEqual(sum([gained()]))

  // Potential
  const potential = await openWindow<PotentialView>('PotentialView', known())
  await press(potential.btnOK, () => potential.btnOK.label === '已满星')
  agree(potential.bars.dataSource.map(({ id, total }) => ({ id, num: total })))

  // War soul
  const branch = await openWindow<FighterSoulSelectView>('FighterSoulSelectView', known())
  // A branch of the soul has to be chosen and paid for before the main window can raise it.
  await feed(branch.costList.dataSource, 'FighterSoulMaterialSelectView')
  tap(branch.btnOK)
  const soul = await openWindow<FighterSoulMainView>('FighterSoulMainView', known())
  await press(
    soul.btnOK,
    () => soul.btnOK.label === '已满级',
    () => feed(soul.costList.dataSource, 'FighterSoulMaterialSelectView'),
  )
  agree(soul.attrList.dataSource)
  // The server's level stands on both sides of the slash, so this also checks that it is the
  // highest: level 30 would read 30/30.
  expect(soul.txtLevel.text).toBe(`等级：${real().soulLevel}/${real().soulLevel}`)

  // Quenching
  const quenching = await openWindow<QuenchingMainView>('QuenchingMainView', known())
  // The kinds are compared together at the end, as the baseline has not moved between them.
  const won: (readonly Item[])[] = []
  for (const kind of ([1, 2, 3, 4] as const).map((type) => quenching[`kind${type}`]).filter(({ visible }) => visible)) {
    tap(kind)
    await press(
      quenching.goBtn,
      () => quenching.maxLb.visible,
      async () => void (quenching.contentBox.visible && (await feed(quenching.contentBox.dataSource, 'QuenchingSelectView'))),
    )
    tap(quenching.btnCheck)
    won.push((await windowOf<QuenchingAccAttrWin>('QuenchingAccAttrWin')).attrList.dataSource)
    // Closed, so that the next kind opens it with its own sums.
    mvc.closeView('QuenchingAccAttrWin')
  }
  agree(...won)

  // Skins
  const { step, btnLook } = await openWindow<FighterSkinView>('FighterSkinView', GUANYU)
  await press(step.upBtn, () => step.topLb.visible)
  tap(btnLook)
  const { list1, list2 } = await windowOf<FighterSkinPreView>('FighterSkinPreView')
  agree(list1.dataSource, list2.dataSource)

  // Talents
  const talents = await openWindow<TalentMainView>('TalentMainView', known())
  // The same button opens another window at each stage: first to unlock, then to activate the
  // chosen slot, then to raise it.
  for (const [at, { slot2, btnGo }] of talents.list.cells.entries()) {
    tap(btnGo)
    tap((await windowOf<TalentUnlockView>('TalentUnlockView')).btnOk)
    tap(slot2)
    tap(btnGo)
    tap((await windowOf<TalentActiveView>('TalentActiveView')).btnOk)
    tap(btnGo)
    const { btnOk } = await windowOf<TalentLevelupView>('TalentLevelupView')
    await press(btnOk, () => btnOk.label === '已满级')
    mvc.closeView('TalentLevelupView')
    // Taken for each talent, so that the first gain belongs to this one and can be matched with
    // its description.
    const [{ id, num } = { id: 0, num: 0 }] = gained()
    expect(talents.list.dataSource[at]!.desc).toBe(`${getAttrName(id)?.name}提高${num}点`)
  }

  // Bonds. Whoever is new may bring a look, which makes everybody stronger.
  for (const tid of BOND.relevance) give(tid, 30, fighter[tid]!.initialStar)
  await soon(() => expect(known().vo.fightValue).toBe(real().fightValue))
  // The result is dropped on purpose: it moves the baseline past what the new heroes brought, so
  // that the bonds are measured alone.
  gained()
  for (const tid of BOND.relevance) {
    const { btnActive } = await openWindow<FighterAttachFighterView>('FighterAttachFighterView', {
      role: tid,
      tid: BOND.id,
    })
    await press(btnActive, () => btnActive.gray)
  }
  // The skill of the bond follows after its heroes have been raised, and one comparison covers
  // both.
  const { btnActive } = await openWindow<FighterAttachSkillView>('FighterAttachSkillView', BOND.id)
  await press(btnActive, () => btnActive.gray)
  agree((await openWindow<FighterAttachDetailView>('FighterAttachDetailView')).attrList.dataSource)

  // Biographies: all but his own have been told, and he fights alone.
  const own = Object.values(mythChapter[GUANYU]!.chapter).flatMap(({ contain }) => contain)
  const stages = Object.keys(mythIns).filter((id) => !own.includes(Number(id)))
  Object.assign(player.own.biography as object, { stages: Object.fromEntries(stages.map((id) => [id, 2])) })
  // fill(pid, 4, 5) writes index 4 alone, as the end is not included.
  mainTeam(player).list.fill(pid, 4, 5)
  const { fighterBiogModule, battleNewModule } = ModuleMgr
  fighterBiogModule.requestOpenBiog(1, GUANYU)
  for (const [id, { contain }] of Object.entries(mythChapter[GUANYU]!.chapter)) {
    // The order of these keys matters: their values and the stage are joined into the battle's
    // argument, so chapter 3 with stage 12 becomes "1_201_201_3_12".
    const place = { type: 1, hero: GUANYU, writings: GUANYU, chapterId: Number(id) }
    fighterBiogModule.requestLockBiog(place)
    for (const insId of contain) {
      // Attempts are bought when none are left; the info is asked for again after each battle,
      // before the next check.
      if (!DB.ins.biogDB.checkChallengeTime()) fighterBiogModule.requestBuyTimes()
      battleNewModule.requestBattle(BattleType.MYTH_STORY, [...Object.values(place), insId].join('_'), true)
      fighterBiogModule.requestFighterBiogInfo()
    }
  }
  const { attrList } = await openWindow<FighterBiogTotalAttr>('FighterBiogTotalAttr')
  // Levels count from 0, so a table with 11 rows ends at level 10.
  expect(DB.ins.biogDB.baseInfo!.lv).toBe(Object.keys(myLv).length - 1)
  expect(attrList.dataSource[1]!.attrs).toEqual(
    gained().map(({ id, num }) => ({ name: getAttrName(id)?.name, value: `+${attrText(id, num)}` })),
  )

  // The skill that only spirits have takes copies of him.
  give(YUJI, 1, 5)
  const { newRoleDB, roleDB } = DB.ins
  // The client must know the new hero before his record and his skill can be read.
  await soon(() => expect(roleDB.checkHaveFighter(YUJI)).toBe(true))
  const yuji = roleDB.getInfoByTID(YUJI)!
  const record = newRoleDB.getSkillData(yuji, newRoleDB.getGeneralSKill(YUJI, yuji)[5]!)!
  const skill = await openWindow<NewRoleSkillInfoView>('NewRoleSkillInfoView', record)
  await press(
    skill.upBtn,
    () => !skill.upBox.visible,
    () => feed(skill.costList.dataSource, 'NewRoleLinkSkillUpCostSelectView'),
  )
  // Level 5 is reached, and he alone is left of his kind: the copies fed to the skill are used up.
  expect([yuji.vo.lingSkill, roleDB.getFighterListByTid(YUJI)]).toEqual([5, [yuji]])
})
