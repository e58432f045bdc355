import { expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { attrName } from '#realm/tables/attrName'
import { fighter } from '#realm/tables/fighter'
import { fighterSkin } from '#realm/tables/heroes/fighterSkin'
import { itemNew } from '#realm/tables/itemNew'
import { shown } from '#said'
import { set } from '#set'
import { DB, setTabDatas } from '#state'
import '#features/heroes/roster/cultivation.module'
import './skins.module'
import type { FighterSkinView } from './skins.views'

const GUANYU = 201
/** Looks like him. */
const FOE = 8001
setTabDatas({ attrName, fighter, fighterSkin, itemNew, npcNew: { [FOE]: { model: GUANYU } } })
const SAINT = 1
const SILK = 1023

test('all copies of a hero wear one skin, and a skin that is gone shows nowhere', () => {
  const { fighterSkinDB: db, roleDB, bagDB } = DB.ins
  const { fighterSkinModule: module } = ModuleMgr
  server.push('PARTNER_UPDATE_LIST', { partnerInfos: [1, 2].map((pid) => ({ pid, tid: GUANYU, stars: 5 })) })
  const worn = () => roleDB.getAllFighter().map(({ vo }) => vo.wearSkin)
  const canRaise = () => db.checkCanActive(SAINT) || db.checkCanUp(SAINT)
  expect([canRaise(), db.getSkinRes(GUANYU, SAINT)]).toEqual([false, 'guanyu_saint'])
  expect([db.getSkinRes(GUANYU, 99, 2), db.getSkinRes(FOE, 0, 2)]).toEqual(['guanyu', 'guanyu'])

  bagDB.updateItem({ itemId: SILK, num: 40 })
  expect(canRaise()).toBe(true)
  server.answer = () => ({ fighterId: GUANYU, skinId: SAINT, wearSkin: SAINT, level: 5 })
  module.requestActive(GUANYU, SAINT)
  expect([worn(), db.getSkinLv(SAINT), canRaise(), db.getSkinName(GUANYU)]).toEqual([[SAINT, SAINT], 0, true, '武圣临凡'])

  const levels: number[] = []
  mvc.on('FIGHTER_SKIN_LEVELUP', () => void levels.push(db.getSkinLv(SAINT)))
  module.requestLevelup(SAINT)
  expect([levels, db.getSkinLv(SAINT), canRaise()]).toEqual([[0], 5, false])

  module.requestDecompose(SAINT)
  expect([worn(), db.checkIsActive(SAINT), db.getSkinName(GUANYU)]).toEqual([[0, 0], false, '关羽'])
})

test('what a level brings rises from its row, and a second tap pays nothing', async () => {
  const { fighterSkinDB: db, bagDB } = DB.ins
  set(db, { skinInfo: [SAINT], skinLevelInfo: [{ key: SAINT, value: 1 }] })
  bagDB.updateItem({ itemId: SILK, num: 999 })
  mvc.open('FighterSkinView', GUANYU)
  const { ui } = await shown<FighterSkinView>('FighterSkinView')
  server.asked.length = 0
  server.answer = () => {
    ModuleMgr.fighterSkinModule.requestLevelup(SAINT) // before the answer is there
    return { skinId: SAINT, level: 2 }
  }
  ui.step.upBtn.tap()
  pass(200)
  expect([server.asked.length, ui.step.attrs.cells.map(({ gainLb }) => gainLb.text)]).toEqual([1, ['+800', '+80']])
})
