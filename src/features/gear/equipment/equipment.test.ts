/*
 * Tests the equipment windows through what they list, write and send, with a fake server and small
 * tables. One hero, `pid` 7, is pushed before each test, and `put` then fills the bag with just
 * the pieces that the test needs.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { pass } from '#base'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { Net } from '#net/socket'
import { attrName } from '#realm/tables/attrName'
import { fighter } from '#realm/tables/fighter'
import { hold, shown } from '#said'
import { DB, EquipDataVo, setTabDatas } from '#state'
import '#features/gear/bag/bag.module'
import '#features/heroes/roster/cultivation.module'
import './equipment.module'
import type { EquipInfoView2, EquipProfessionAlert, NewEquipChangeView } from './equipment.views'

const GUANYU = 201
const FIERCE = 1
const SHU = 2
/**
 * The defaults make a piece that any kind may wear at place 1; each test row names only what
 * differs.
 */
const row = (more: object) => ({ name: '剑', type: 1, attr: [{ id: 31, num: 10 }], cost: [{ id: 1021, num: 5 }], ...more })
setTabDatas({
  attrName,
  fighter,
  equip: { 1: row({}), 2: row({ occupation: FIERCE }), 3: row({ occupation: 2 }), 4: row({ type: 2 }) },
  itemNew: {},
})
type Piece = NonNullable<EquipDataVo['vo']>
const put = (...pieces: (Partial<Piece> & { mid: number })[]) => {
  // The bag outlives a test, so pieces from the one before must go first.
  DB.ins.bagDB.equipMap.clear()
  for (const one of pieces)
    DB.ins.bagDB.equipMap.put(one.mid, new EquipDataVo({ itemId: 1, quaity: 1, fightValue: 5, belondTo: 0, ...one } as Piece))
}
beforeEach(() => {
  server.push('PARTNER_UPDATE_LIST', { partnerInfos: [{ pid: 7, tid: GUANYU, level: 1, stars: 5 }] })
  server.asked.length = 0
})

test('a hero is offered free pieces of the place that his kind may wear, the strongest first, and changes with one tap', async () => {
  put(
    { mid: 1, belondTo: 7 },
    { mid: 2, itemId: 2, fightValue: 9 },
    { mid: 3, itemId: 3 },
    { mid: 4, itemId: 4 },
    { mid: 5, quaity: 2 },
    { mid: 6 },
    { mid: 8, belondTo: 9 },
  )
  mvc.open('NewEquipChangeView', { itemInfo: DB.ins.bagDB.getEquipByMid(1), type: 3, pid: 7, part: 1 })
  const view = await shown<NewEquipChangeView>('NewEquipChangeView')
  // Piece 1 is his own, 3 is for another kind, 4 is for another place and 8 is worn by hero 9. Of
  // the rest, 2 leads with a fight value of 9; 5 and 6 have 5 each, and 5 has the higher `quaity`.
  expect(view.ui.list.dataSource.map(({ item }) => (item as EquipDataVo).vo!.mid)).toEqual([2, 5, 6])
  view.ui.list.dataSource[0]!.tap?.()
  expect(server.asked).toEqual(['equip_UpOrDownNewEquip 2 0 7'])
})

test('an inscription names the kind or the camp that it is for, and shines on whom it fits', async () => {
  // `professionDecide` tells how to read the key: with 1 it is a kind, with 0 a camp. So key 1 is
  // 猛将 in the first piece and 魏 in the third. A value of 2500 reads as 25%.
  const inscribed = (professionDecide: number, key: number) => ({ professionDecide, professionAttr: { key, value: 2500, valueStr: '' } })
  put(
    { mid: 1, belondTo: 7, ...inscribed(1, FIERCE) },
    { mid: 2, belondTo: 7, ...inscribed(0, SHU) },
    { mid: 3, ...inscribed(0, 1) },
    { mid: 4 },
  )
  const told: string[] = []
  for (const mid of [1, 2, 3, 4]) {
    mvc.open('EquipInfoView2', { itemInfo: DB.ins.bagDB.getEquipByMid(mid), type: 3, pid: 7, part: 1 })
    const { ui } = await shown<EquipInfoView2>('EquipInfoView2')
    told.push(`${ui.inscription.text} ${ui.resetLink.label}`)
  }
  // The first two fit the hero's kind and camp and are coloured, the third names another camp and
  // stays plain. The fourth has no inscription, so its button offers a first one.
  expect(told).toEqual([
    "<font color='#60c682'>猛将武将穿戴基础属性提升25%</font> 重置铭刻",
    "<font color='#60c682'>蜀武将穿戴基础属性提升25%</font> 重置铭刻",
    '魏武将穿戴基础属性提升25% 重置铭刻',
    ' 铭 刻',
  ])
  mvc.open('EquipProfessionAlert', 2)
  const { ui } = await shown<EquipProfessionAlert>('EquipProfessionAlert')
  expect([ui.ownBox.visible, ui.ownLb.text, ui.curType.skin]).toEqual([true, '当前武将阵营：【蜀】', `common_json.smallcamp_${SHU}`])
  expect([ui.text.text, ui.imgType.skin]).toEqual([expect.stringContaining('装备阵营加成：【蜀】'), `common_json.smallcamp_${SHU}`])
  hold({ 1021: 99 })
  // With sending replaced by nothing no answer arrives, so the first request is still pending when
  // the second tap comes.
  const sent = vi.spyOn(Net, 'sendBytes').mockImplementation(() => {}) // the answer takes its time
  for (const wait of [600, 600]) {
    ui.btnOk.tap()
    pass(wait)
  }
  expect(sent).toHaveBeenCalledTimes(1) // else the first roll would be lost unseen
  sent.mockRestore()
})
