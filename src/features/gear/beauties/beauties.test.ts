import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { attrName } from '#realm/tables/attrName'
import { skillNew } from '#realm/tables/battle/skillNew'
import { beautyAppointment, beautyBase, beautyFavour, beautySkill } from '#realm/tables/gear/beauties'
import { itemNew } from '#realm/tables/itemNew'
import { confirm, hold, said, shown } from '#said'
import { DB, setTabDatas } from '#state'
import './beauties.module'
import type { BeautyGiftView, BeautyMutualSelectView, BeautySkillView } from './beauties.views'
import { linkLevel } from './rules'

const factors = { 46001: { value: '1:1,3:20' } }
setTabDatas({ attrName, beautyAppointment, beautyBase, beautyFavour, beautySkill, factors, itemNew, skillNew })
const ROUGE = 460_002
const SCORE = 460_003
const db = DB.ins.beautyDB
const her = (id: number, more = {}) => ({ id, isLock: 1, dateLv: 1, dateExp: 0, giftLv: 0, skillLv: 1, favorLv: 0, ...more })
const tap = (control: { tap(): void }) => {
  pass(600)
  control.tap()
  pass(200)
}
beforeEach(() => {
  hold({})
  server.answer = () => undefined
  db.take([1, 2, 3, 4].map((id) => her(id)))
  db.takeLinks({ groups: [], lineups: [] })
  db.edit(1)
  server.asked.length = said.length = 0
})

test.each([
  [0, 10],
  [1, 20],
  [2, 20],
  [3, 0],
])('beside %i others a beauty needs date level %i', (others, level) => {
  expect(linkLevel('3:20,1:10', others)).toBe(level)
})

test('sums count each attribute once, and name what the first favour will raise', () => {
  db.take([her(1, { favorLv: 2, giftLv: 3 }), her(3, { giftLv: 2 })])
  expect(db.favorAttrMap[31]).toBe(320)
  expect(Object.values(db.favorAttrMap)).toContain(0)
  expect(db.giftAttrMap).toEqual({ 31: 100, 33: 10 })
})

test('gifts: as many as she takes and the bag holds; fewer stay chosen', async () => {
  db.take([her(1, { giftLv: 98 })])
  hold({ [ROUGE]: 10 })
  mvc.open('BeautyGiftView', db.mainListInfo.get(1)!)
  const { ui } = await shown<BeautyGiftView>('BeautyGiftView')
  expect(ui.txtNumLb.text).toBe('2/10')
  tap(ui.numItem.btnMinus)
  expect(ui.txtNumLb.text).toBe('1/10')
  tap(ui.btn)
  expect(server.asked).toEqual(['beauty_BeautyGift 1 1'])
  hold({ [ROUGE]: 0 })
  mvc.send('BEAUTY_LISTINFO_UPDATE')
  tap(ui.btn)
  db.take([her(1, { giftLv: 100 })])
  mvc.send('BEAUTY_LISTINFO_UPDATE')
  tap(ui.btn)
  expect([said, ui.btn.label]).toEqual([['道具不足', '已达最大等级'], '已满级'])
})

test('a skill: dates come before the top, the top before the price', async () => {
  const beauty = db.mainListInfo.get(1)!
  mvc.open('BeautySkillView', beauty)
  const { ui } = await shown<BeautySkillView>('BeautySkillView')
  for (const [dateLv, skillLv] of [
    [1, 10],
    [20, 10],
    [2, 1],
  ] as const) {
    db.take([her(1, { dateLv, skillLv })])
    mvc.send('BEAUTY_LISTINFO_UPDATE')
    tap(ui.btnOK)
  }
  expect(said).toEqual(['约会等级不足，请先提升约会等级', '已达最大等级', '道具不足'])
  hold({ 1: 99_999, [SCORE]: 99 })
  tap(ui.btnOK)
  expect(server.asked).toEqual(['beauty_BeautySkillUp 1'])
})

test('a group: who is elsewhere stays there, who stands alone is asked about, and nothing changes before it is saved', async () => {
  db.take([her(1, { dateLv: 20 }), her(2, { dateLv: 20 }), her(4, { dateLv: 20 })])
  db.takeLinks({
    groups: [
      { key: 1, list: [1, 0, 0] },
      { key: 2, list: [3] },
    ],
    lineups: [{ battleType: 1, type: 1, id: 4 }],
  })
  db.edit(1)
  const open = async (place: number) => {
    db.curSelectPos = place
    mvc.open('BeautyMutualSelectView', place)
    const { ui } = await shown<BeautyMutualSelectView>('BeautyMutualSelectView')
    return ui.list.dataSource
  }
  const rows = await open(1)
  expect(rows.map(({ icon, isLead, isOn }) => [icon, isLead, isOn])).toEqual([
    ['xiaoqiao', true, false],
    ['zhenji', true, false],
    ['daqiao', true, true],
    ['caiwenji', false, false],
  ])
  rows[1]!.tap!()
  expect([said.length, db.curSelectGroup]).toEqual([1, [1, 0, 0]])
  confirm()
  expect([db.curSelectGroup, db.findGroupIndex(4)]).toEqual([[1, 4, 0], 0])
  db.take([her(4)])
  ;(await open(2))[0]!.tap!()
  expect([said.at(-1), db.curSelectGroup]).toEqual(['参与连携美人约会等级达到20级才能连携', [1, 4, 0]])
  ;(await open(0)).find(({ icon }) => icon === 'daqiao')!.tap!()
  expect([db.curSelectGroup, db.findGroupIndex(1)], 'taken out, but not yet saved').toEqual([[0, 4, 0], 1])
})

test('her letter is used where she is met, or told where to be had', () => {
  const [letter] = Object.values(beautyBase).flatMap(({ invite }) => invite || [])
  ModuleMgr.beautyModule.invite(letter!)
  expect(server.asked).toEqual([])
  hold({ [letter!]: 2 })
  ModuleMgr.beautyModule.invite(letter!)
  expect(server.asked).toEqual([`bag_BagUseItem ${letter}_1`])
})
