import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { mystery, mysteryLib } from '#realm/tables/pve/mystery'
import { shown } from '#said'
import { DB, setTabDatas } from '#state'
import type { MysteryBuffView } from './events.views'
import { LAST } from './islets'
import './mystery-realm.module'
import { heroOf } from './mystery-realm.store'
import { EVENT } from './rules'

const lists = { partneredHpMap: [], hireFighter: [], tasLayer: [], boxReward: [], buff: [], mysteryData: [], WaitCheckBuff: [] }
const rest = { nextResetTime: 0, checkPointNum: 0 }
beforeEach(() => {
  setTabDatas({ mystery, mysteryLib })
  server.answer = () => DB.ins.mysteryDB.info
})

test('a map is as its table lays it out, whatever its nodes are called', async () => {
  const { mysteryDB } = DB.ins
  const layers = { 1: { id: 1, cell: [7] }, 2: { id: 2, cell: [3, 5] }, 3: { id: 3, cell: [9] } }
  setTabDatas({ mystery: { ...mystery, 1: { ...mystery[1], layer: layers } } })
  const stand = (location: number) => {
    mysteryDB.info = { ...lists, ...rest, id: 1, location, layerId: 0 }
    return [7, 3, 5, 9].filter(mysteryDB.isNext)
  }
  expect([-1, 0, 7, 5, 9].map(stand)).toEqual([[7], [7], [3, 5], [9], []])
  expect([mysteryDB.isCanReceiveBoxReward(1), mysteryDB.getCanCheckNextId(), mysteryDB.layersTo(2)]).toEqual([true, [2], 13])
  mysteryDB.info = { ...lists, ...rest, id: 0, location: 0, layerId: 0 }
  expect([mysteryDB.passed, mysteryDB.checkRed(), mysteryDB.getCanCheckNextId()], 'no run has begun').toEqual([0, false, []])
  stand(7)
  mvc.open('MysteryMainView')
  const { islets } = (await shown('MysteryMainView')) as unknown as { islets: Map<number, unknown> }
  expect([...islets.keys()].sort()).toEqual([3, 5, 7, 9])
  mvc.closeView('MysteryMainView')
})
test('whoever looks at the map sees how strong its people are now', async () => {
  const { mysteryDB } = DB.ins
  const told = { ...lists, ...rest, id: 1, location: 0, layerId: 0 }
  mysteryDB.info = told
  server.answer = () => ({ ...told, nextResetTime: 9 })
  mvc.open('MysteryMainView')
  await shown('MysteryMainView')
  expect(mysteryDB.info.nextResetTime).toBe(9)
  mvc.closeView('MysteryMainView')
})
test('who is for hire is the hero as whom he stands in the table of foes, whatever his number there', () => {
  setTabDatas({ monsterNew: { 5: { npcId: 9001 } }, npcNew: { 9001: { model: '201' } } })
  expect(heroOf(5)).toBe(201)
})
test('advice that was taken is not offered again before the realm has told how things stand', async () => {
  const advice = { key: EVENT.advice, value: 1, valueStr: '' }
  DB.ins.mysteryDB.info = { ...lists, ...rest, id: 1, location: LAST, layerId: 10, WaitCheckBuff: [advice] }
  mvc.open('MysteryMainView')
  await shown('MysteryMainView')
  const view = await shown<MysteryBuffView>('MysteryBuffView')
  server.answer = (sender) => (sender.endsWith('CheckBuff') ? {} : undefined)
  view.ui.list.selectedIndex = 0
  view.ui.btnOK.tap()
  pass(1000)
  expect(mvc.getView('MysteryBuffView')?.isOpen ?? false).toBe(false)
  DB.ins.mysteryDB.info.WaitCheckBuff = [advice]
  mvc.send('MYSTERY_INFO')
  await shown<MysteryBuffView>('MysteryBuffView')
  DB.ins.mysteryDB.info = { ...lists, ...rest, id: 1, location: 0, layerId: 0 }
  mvc.send('MYSTERY_INFO')
  pass(200)
  expect(mvc.getView('MysteryBuffView')?.isOpen, 'the realm has begun anew').toBeFalsy()
})
