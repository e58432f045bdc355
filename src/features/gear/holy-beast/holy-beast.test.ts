/*
 * Checks the red dots, the choice of spirits, the step-by-step level-up and the elixir window
 * against a fake server. The tables are loaded once for the whole run; `tell` then sets the beast
 * through a pushed reply, and `have` fills the bag directly. Both write to the shared `DB.ins`,
 * while `beforeEach` resets the fake server alone, so a test must set up the beast and bag that it
 * relies on.
 */
import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import type { Partly } from '#net/codec'
import { server } from '#net/fake'
import type { Reply } from '#net/messages'
import { stepByStep } from '#play/pay'
import { factors } from '#realm/tables/factors'
import { godBeastDress, godBeastLing, godBeastLv, godBeastSlot, godBeastTalentSkill } from '#realm/tables/gear/godBeast'
import { itemNew } from '#realm/tables/itemNew'
import { shown } from '#said'
import { DB, setTabDatas } from '#state'
import './holy-beast.module'
import type { HolyBeastUpView } from './holy-beast.views'
import { HolyBeastRedPoint } from './red-points'

setTabDatas({ factors, godBeastDress, godBeastLing, godBeastLv, godBeastSlot, godBeastTalentSkill, itemNew })
const COIN = 1
const FOOD = 4301
const PEARL = 4302
const ELIXIR = 4303
const ESSENCE = 4304
const RED_SCALE = 4305
const FOX = 4401
type Info = Partly<Reply<'GOD_BEAST_GET_INFO'>>
/**
 * `info` is spread last and shallowly: a case names just the fields that differ from a level 1,
 * stage 1 beast in skin 1, and a given `dresses` would replace the whole list.
 */
const tell = (info: Info = {}) =>
  server.push('GOD_BEAST_GET_INFO', { level: 1, stage: 1, dresses: [{ dressId: 1, unlock: 1, wear: 1, skillLevel: 1 }], ...info })
/**
 * Replaces what the bag held instead of adding to it. Coins are kept outside the item map, so they
 * go to their own field.
 */
const have = (things: Record<number, number>) => {
  DB.ins.bagDB.itemMap.clear()
  DB.ins.ccy = 0
  for (const [id, num] of Object.entries(things)) {
    if (Number(id) === COIN) DB.ins.coin = num
    else DB.ins.bagDB.updateItem({ itemId: Number(id), num })
  }
}
const spirit = (lingId: number, wearPos = 0, configId = FOX) => ({ lingId, configId, wearPos })
beforeEach(() => {
  server.asked.length = 0
  server.answer = () => ({})
})

// In the stage 5 skin case the bag is empty and skins unlocked by stage don't count, so the dot
// stays dark. In the last case spirit 1 has no copy while 2 and 3 share a `configId`, so the check
// has to look past the first worn spirit.
test.each<[string, Info, Record<number, number>, keyof typeof HolyBeastRedPoint, boolean]>([
  ['a level', {}, { [FOOD]: 5, [COIN]: 1000 }, 'checkLvUpPoint', true],
  ['a stage is due: food is no help', { level: 10 }, { [FOOD]: 999, [COIN]: 99_999 }, 'checkLvUpPoint', false],
  ['a stage', { level: 10 }, { [PEARL]: 10 }, 'checkLvUpPoint', true],
  ['the top', { level: 50, stage: 5 }, { [FOOD]: 999, [PEARL]: 999 }, 'checkLvUpPoint', false],
  ['an elixir', { danNum: 1 }, { [ELIXIR]: 1 }, 'checkDanUpPoint', true],
  ['no more elixirs', { danNum: 2 }, { [ELIXIR]: 1 }, 'checkDanUpPoint', false],
  ['a talent', {}, { [ESSENCE]: 10 }, 'checkSkillUpPoint', true],
  ['a skin for things', {}, { [RED_SCALE]: 30 }, 'checkSkinPoint', true],
  ['a skin that a stage unlocks', { stage: 5 }, {}, 'checkSkinPoint', false],
  ['a worn spirit with a copy', { ling: [spirit(1, 1), spirit(2)] }, { [ESSENCE]: 10 }, 'checkActLingStarUp', true],
  ['the second of the worn ones', { ling: [spirit(1, 1, 4451), spirit(2, 2), spirit(3)] }, { [ESSENCE]: 10 }, 'checkActLingStarUp', true],
])('%s lights its dot', (_, info, things, check, red) => {
  tell(info)
  have(things)
  // The cast is needed because `checkStarUpPoint` takes an argument, so the union of all checks
  // can't be called without one.
  expect((HolyBeastRedPoint[check] as () => boolean)()).toBe(red)
})

test('spirits chosen to be taken apart stay chosen when news of the beast comes', () => {
  const { holyBeastDB: db } = DB.ins
  tell({ ling: [spirit(1), spirit(2)] })
  db.choose(true)
  db.resting[1]!.selected = true
  // The push repeats both spirits and adds a third: the mark on 2 has to outlast it and must not
  // spread to 3.
  tell({ ling: [spirit(1), spirit(2), spirit(3)] })
  expect(db.chosen.map(({ lingId }) => lingId)).toEqual([2])
  // Undone by hand, since the store is shared with the tests that follow.
  db.choose(false)
})

test('a spirit in the bag is no copy of itself', () => {
  have({ [ESSENCE]: 10 })
  tell({ ling: [spirit(1)] })
  // The essence is enough, as the second half shows with the same bag, so the missing copy alone
  // keeps the dot dark.
  expect(HolyBeastRedPoint.checkStarUpPoint(1)).toBe(false)
  tell({ ling: [spirit(1), spirit(2)] })
  expect(HolyBeastRedPoint.checkStarUpPoint(1)).toBe(true)
})

test('it rises many levels at once, each at its own price, and not by itself into a new stage', () => {
  have({ [FOOD]: 9999, [PEARL]: 99, [COIN]: 999_999 })
  const { holyBeastDB } = DB.ins
  let level = 7
  tell({ level })
  const paid: unknown[] = []
  server.answer = (sender) => {
    if (sender === 'godBeast_GodBeastGetInfo') return { level, stage: 1 }
    // The price is noted before `level` rises, so the step from 7 to 8 is recorded as 7000, and
    // the one from 9 to 10 as 9000.
    paid.push(holyBeastDB.levelCost()?.find(({ id }) => id === COIN)?.num)
    level++
    return {}
  }
  // Nine steps are allowed but three are paid: at level 10 a stage is due, which must not be
  // bought along with the levels.
  stepByStep({ left: 9, cost: holyBeastDB.levelCost, send: ModuleMgr.holyBeastModule.holyBeastLevelUp })
  expect(paid).toEqual([7000, 8000, 9000])
})

test('nothing is asked for nothing', () => {
  ModuleMgr.holyBeastModule.holyBeastUp(0)
  ModuleMgr.holyBeastModule.holyBeastHatch(0, 4311)
  expect(server.asked).toEqual([])
})

test('the window of elixirs begins with as many as can be used, and keeps the choice until they are', async () => {
  have({ [ELIXIR]: 9 })
  tell({ level: 10, danNum: 1 })
  const { most } = DB.ins.holyBeastDB.elixir
  mvc.open('HolyBeastUpView')
  const view = await shown<HolyBeastUpView>('HolyBeastUpView')
  const { numberStep, btnGo } = view.ui
  // One use is spent already, so `most - 1` are left, capped by the 9 elixirs held.
  expect(numberStep.txtNum.text).toBe(String(Math.min(9, most - 1)))
  numberStep.btnMinus.tap()
  const chosen = numberStep.txtNum.text
  // An undefined answer plays the refusal: the window has to stay open with the count as it was.
  server.answer = () => undefined
  btnGo.tap()
  expect([view.isOpen, numberStep.txtNum.text], 'refused').toEqual([true, chosen])
  server.answer = () => ({})
  pass(500) // buttons refuse quicker taps
  btnGo.tap()
  // Two equal requests are expected, the refused one and the accepted one, both with the chosen
  // count.
  expect([view.isOpen, server.asked.filter((one) => one === `godBeast_GodBeastUseDan ${chosen}`).length]).toEqual([false, 2])
})
