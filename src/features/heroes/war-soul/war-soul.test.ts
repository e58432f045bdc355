import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import type { Partly } from '#net/codec'
import { server } from '#net/fake'
import type { Reply } from '#net/messages'
import { skillNew } from '#realm/tables/battle/skillNew'
import { fighter } from '#realm/tables/fighter'
import { fightsoulConsume, fightsoulUp } from '#realm/tables/heroes/fightsoul'
import { itemNew } from '#realm/tables/itemNew'
import { hold, said, shown } from '#said'
import { DB, setTabDatas } from '#state'
import type { FighterInfo } from '#state/hero'
import './war-soul.module'
import { FightSoulRedPoint } from './red-points'
import type { FighterSoulMainView, FighterSoulSkillSelectView } from './war-soul.views'

setTabDatas({ fighter, fightsoulConsume, fightsoulUp, itemNew, skillNew })
const GUANYU = 201
const ZHANGFEI = 204
const SOUL = 10
const SCROLL = 1012
const PILL = 1013
Object.assign(DB.ins, { arrayingDB: { isInTeam: () => false, isInMainInsArraying: ({ vo }: FighterInfo) => vo.pid === 1 } })
type Hero = Partly<Reply<'PARTNER_BASE_BO'>['partnerInfos'][number]>
const muster = (soul: Hero, ...others: Hero[]) => {
  const heroes = [{ pid: 1, tid: GUANYU, stars: 9, ...soul }, ...others].map((one) => ({ level: 1, attributes: [], ...one }))
  server.push('PARTNER_BASE_BO', { partnerInfos: heroes })
  return DB.ins.roleDB.getFighterInfo(1)!
}
beforeEach(() => {
  hold({ [SOUL]: 0, [PILL]: 0 })
  DB.ins.fighterSoulDB.skills.clear()
  server.asked.length = said.length = 0
})

test.each<[string, Hero, string, price: number, number[]]>([
  ['too few stars', { stars: 6 }, 'few stars', SOUL, [1, 2, 4]],
  ['no branch', {}, 'branch', SOUL, [1, 2, 4]],
  ['below the cap', { soulBranch: 2, soulLevel: 11, soulStar: 2 }, 'level', SOUL, [0, 0, 4]],
  ['at the cap', { soulBranch: 2, soulLevel: 12, soulStar: 2 }, 'star', PILL, [0, 0, 4]],
  ['at the top', { soulBranch: 2, soulLevel: 30, soulStar: 5 }, 'top', SOUL, [0, 0, 0]],
])('%s: what comes next, and which places are open', (_, soul, next, price, closed) => {
  const hero = muster(soul)
  const { fighterSoulDB: db } = DB.ins
  expect([db.nextOf(hero), [1, 2, 3].map((place) => db.placeOf(hero, place).star)]).toEqual([next, closed])
  expect(FightSoulRedPoint.checkSignleFightRed(hero)).toBe(false)
  hold({ [price]: 9999 })
  expect(FightSoulRedPoint.checkSignleFightRed(hero), 'heroes must be chosen for a star').toBe(next === 'level')
  hero.vo.failureTime = 99
  expect(FightSoulRedPoint.checkSignleFightRed(hero)).toBe(false)
})

test('a place is empty only once the answer says so, and a lost answer is asked for again after a break', () => {
  const soul = { branch: 1, level: 1, star: 1 }
  const hero = muster({ soulBranch: soul.branch, soulLevel: soul.level, soulStar: soul.star })
  const empty = () => [1, 2, 3].filter((place) => DB.ins.fighterSoulDB.placeOf(hero, place).isEmpty)
  server.answer = () => undefined
  ModuleMgr.fighterSoulModule.getInfo(1)
  expect(empty()).toEqual([])
  server.answer = () => ({ ...soul, skills: [0, 0, 0] })
  ModuleMgr.fighterSoulModule.takeServer()
  expect(empty()).toEqual([1])
})

test('a star takes copies but never himself; a refusal leaves the choice, and his skills are asked for anew', async () => {
  const star = { soulBranch: 1, soulLevel: 12, soulStar: 2 }
  muster({ ...star, stars: 5 })
  const hero = muster({ ...star, stars: 9 }, { pid: 2, tid: GUANYU, stars: 5 }, { pid: 3, tid: ZHANGFEI, stars: 5 })
  hold({ [PILL]: 99 })
  server.answer = () => ({ branch: 1, level: 12, star: 2, skills: [81111, 0, 0] })
  mvc.open('FighterSoulMainView', hero)
  const { ui } = await shown<FighterSoulMainView>('FighterSoulMainView')
  const tap = (control: { tap(): void }) => {
    pass(600)
    control.tap()
    pass(200)
  }
  tap(ui.btnOK)
  expect(said).toEqual(['武将不足'])
  for (const slot of [0, 1]) {
    tap(ui.costList.cells[slot]!)
    const picker = (await shown('FighterSoulMaterialSelectView')) as unknown as { ui: { addBtn: { tap(): void } }; close(): void }
    tap(picker.ui.addBtn)
    picker.close()
    pass(200)
  }
  server.answer = () => undefined
  tap(ui.btnOK)
  server.answer = (sender) =>
    sender.endsWith('StarUp') ? { star: 3, ownPid: [2], campCost: [3] } : { branch: 1, level: 12, star: 3, skills: [81111, 0, 0] }
  tap(ui.btnOK)
  expect(server.asked.filter((line) => line.includes('Soul')).slice(-3)).toEqual([
    'partnergeneral_PartnerGeneralSoulStarUp 1 2 3',
    'partnergeneral_PartnerGeneralSoulStarUp 1 2 3',
    'partnergeneral_PartnerGeneralGetSoulInfo 1',
  ])
  expect([hero.vo.soulStar, DB.ins.roleDB._fighterList.size(), ui.skillCell1.txtName.text]).toEqual([3, 1, '斩铁Lv.2'])
})

test('a skill stays chosen until it lies in its place', async () => {
  const hero = muster({ soulBranch: 1, soulLevel: 1, soulStar: 1 })
  hold({ [SCROLL]: 99 })
  server.answer = () => undefined
  mvc.open('FighterSoulSkillSelectView', { info: hero, place: 1 })
  const view = await shown<FighterSoulSkillSelectView>('FighterSoulSkillSelectView')
  const go = () => {
    pass(600)
    view.ui.btnOK.tap()
    pass(200)
    return view.isOpen
  }
  expect(go(), 'refused').toBe(true)
  server.answer = () => ({ fighterId: 1, branch: 1, level: 1, star: 1, skills: [81111, 0, 0] })
  expect(go()).toBe(false)
  expect(server.asked.at(-1)).toBe('partnergeneral_PartnerGeneralGetSoulInfo 1')
})

test('what is told of the soul looked at last, and what its next star takes', () => {
  const { fighterSoulDB: db } = DB.ins
  server.answer = () => ({ branch: 2, level: 12, star: 2, skills: [82112, 0, 0] })
  muster({ soulBranch: 2, soulLevel: 12, soulStar: 2 })
  ModuleMgr.fighterSoulModule.getInfo(1)
  expect(db.soulInfo).toEqual({ branch: 2, level: 12, star: 2, skills: [82112, 0, 0] })
  const { expend, expendItemID } = fightsoulConsume[2]!.lv[2]!
  expect(db.getStarNeedNum(2, 2)).toBe((expend[0]?.num ?? 0) + (expendItemID[0]?.num ?? 0))
  const options = db.getSkillIdListBySlot(2, 1)
  const mine = options[db.getSkillIdx(2, 1, 82112)]!
  expect(db.getSkillIds(fightsoulConsume[2]!.lv, 2, 1, mine.idx)[db.getSkillLvl(2, 1) - 1]).toBe(mine.id)
  expect([1, 2, 3].map((slot) => FightSoulRedPoint.checkSingleSkillSoulRedPoint(slot))).toEqual([false, true, false])
})
