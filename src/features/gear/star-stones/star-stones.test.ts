/*
 * Feeds stone and hero messages through the fake server and checks what the store, the windows and
 * the bag make of them. A push replaces the state the windows draw from, so the tests move on by
 * pushing the hero again with other stones in his places. Covered are the ban on a repeated skill,
 * the news of a new skill, and who wears a stone after a change.
 */
import { expect, test } from 'vitest'
import { pass } from '#base'
import { BoneMgr } from '#media'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { attrName } from '#realm/tables/attrName'
import { skillNew } from '#realm/tables/battle/skillNew'
import { fighter } from '#realm/tables/fighter'
import { stone, stoneOfKind, stoneP, stoneS } from '#realm/tables/gear/star-stones'
import { itemNew } from '#realm/tables/itemNew'
import { shown } from '#said'
import { DB, setTabDatas } from '#state'
import '#features/gear/bag/bag.module'
import '#features/heroes/roster/cultivation.module'
import { PUT_ON, TAKE_OFF } from './star-stones.module'
import { fillable, typeBan } from './star-stones.store'
import type { GemMainView, GemSkillActiveView } from './star-stones.views'

setTabDatas({ attrName, fighter, itemNew, skillNew, stone, stoneP, stoneS })
const ATTACK = 1
const DEFENCE = 2
BoneMgr.ins().load = async () => undefined // nothing is drawn here

test('a stone that would repeat a skill is barred from its place, and the picker lies over the window it came from', async () => {
  // Stones 1 to 3 are worn by hero 7, and the defence stone 4 alone is free.
  const ids = [stoneOfKind(ATTACK, 3), stoneOfKind(DEFENCE, 5), stoneOfKind(ATTACK, 1), stoneOfKind(DEFENCE, 1)]
  server.push('STONE_DATA_MSG', { stones: ids.map((itemId, i) => ({ mid: i + 1, itemId, wear: i < 3 ? 7 : 0 })) })
  // Place 3 is empty and place 4 holds attack stone 3. A defence stone in place 3 would repeat the
  // pair of places 1 and 2, so place 3 is missing from the fillable ones although it is empty.
  const stones = [1, 2, 0, 3, 0, 0].map((value, i) => ({ key: i + 1, value }))
  server.push('PARTNER_UPDATE_LIST', { partnerInfos: [{ pid: 7, tid: 201, level: 1, stars: 5, stoneLv: 6, stones }] })
  const hero = DB.ins.roleDB.getFighterInfo(7)!
  expect([typeBan(hero, 3), fillable(hero)]).toEqual([[DEFENCE], [5, 6]])
  mvc.open('GemMainView', 7)
  const view = await shown<GemMainView>('GemMainView')
  expect(view.ui.pairs.dataSource.map(({ star }) => star)).toEqual([3, 0, 0])
  // The first place of the second pair is place 3. It is open and empty, so the tap leads to the
  // picker.
  view.ui.pairs.dataSource[1]!.places[0].tap()
  await shown('GemChangeView')
  expect(['GemMainView', 'GemChangeView'].map((name) => mvc.getView(name)?.isOpen)).toEqual([true, true])
  // Stone 4 now lies in place 3. No answer to a request is involved, the pushed hero alone has to
  // close the picker.
  const now = stones.map((one) => (one.key === 3 ? { key: 3, value: 4 } : one))
  server.push('PARTNER_UPDATE_LIST', { partnerInfos: [{ pid: 7, tid: 201, level: 1, stars: 5, stoneLv: 6, stones: now }] })
  pass(200)
  const won = await shown<GemSkillActiveView>('GemSkillActiveView')
  expect(mvc.getView('GemChangeView')?.isOpen, 'the stone lies there, though the answer is lost').toBeFalsy()
  won.close()
})

test('a pair that a stone completes tells of its skill once; what was complete before tells nothing', async () => {
  const ids = [stoneOfKind(ATTACK, 3), stoneOfKind(DEFENCE, 5), stoneOfKind(ATTACK, 2), stoneOfKind(ATTACK, 4)]
  server.push('STONE_DATA_MSG', { stones: ids.map((itemId, i) => ({ mid: i + 1, itemId, wear: 7 })) })
  const wear = (...mids: number[]) => {
    const stones = mids.map((value, i) => ({ key: i + 1, value }))
    server.push('PARTNER_UPDATE_LIST', { partnerInfos: [{ pid: 7, tid: 201, level: 1, stars: 5, stoneLv: 6, stones }] })
    return shown<GemSkillActiveView | undefined>('GemSkillActiveView')
  }
  // The first pair is complete and place 4 is empty. Reopening the window makes this its starting
  // point, so the same push again must tell nothing.
  await wear(1, 2, 3, 0)
  mvc.closeView('GemMainView')
  mvc.open('GemMainView', 7)
  await shown('GemMainView')
  pass(200)
  expect((await wear(1, 2, 3, 0))?.isOpen).toBeFalsy()
  // Stone 4 joins stone 3, which completes the second pair with two attack stones.
  await wear(1, 2, 3, 4)
  pass(200)
  const told = await shown<GemSkillActiveView>('GemSkillActiveView')
  expect([told.isOpen, told.ui.skillName.text]).toEqual([true, '中级破军'])
  told.close()
  // The skill is known since the last draw, so an equal push must not open the window again.
  await wear(1, 2, 3, 4)
  pass(200)
  expect(told.isOpen).toBe(false)
})

test('whoever changes a stone has the old one free and the new one worn, also where the server tells of no stones', () => {
  // Stone 1 starts with wearer 7 and stone 2 with 0. Putting on stone 2 turns [7, 0] into [0, 7],
  // and taking it off gives [0, 0].
  server.push('STONE_DATA_MSG', { stones: [1, 2].map((mid) => ({ mid, itemId: stoneOfKind(ATTACK, mid), wear: mid === 1 ? 7 : 0 })) })
  server.push('PARTNER_UPDATE_LIST', {
    partnerInfos: [{ pid: 7, tid: 201, level: 1, stars: 5, stoneLv: 6, stones: [{ key: 1, value: 1 }] }],
  })
  const wearers = () => [1, 2].map((mid) => DB.ins.bagDB.getGemByMid(mid)!.vo!.wear)
  ModuleMgr.gemModule.changeGem(PUT_ON, 7, 2, 1)
  expect(wearers()).toEqual([0, 7])
  ModuleMgr.gemModule.changeGem(TAKE_OFF, 7, 2, 1)
  expect(wearers()).toEqual([0, 0])
})
