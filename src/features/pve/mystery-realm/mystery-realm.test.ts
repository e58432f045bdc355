import { expect, test } from 'vitest'
import { pass } from '#base'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { mysteryLib } from '#realm/tables/pve/mystery'
import { shown } from '#said'
import { DB, setTabDatas } from '#state'
import type { MysteryBuffView } from './events.views'
import { LAST } from './islets'
import './mystery-realm.module'
import { EVENT } from './rules'

setTabDatas({ mysteryLib })

test('advice that was taken is not offered again before the realm has told how things stand', async () => {
  const advice = { key: EVENT.advice, value: 1, valueStr: '' }
  const lists = { partneredHpMap: [], hireFighter: [], tasLayer: [], boxReward: [], buff: [], mysteryData: [], WaitCheckBuff: [advice] }
  DB.ins.mysteryDB.info = { ...lists, id: 1, location: LAST, layerId: 10, nextResetTime: 0, checkPointNum: 0 }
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
  DB.ins.mysteryDB.info = { ...lists, id: 1, location: 0, layerId: 0, nextResetTime: 0, checkPointNum: 0, WaitCheckBuff: [] }
  mvc.send('MYSTERY_INFO')
  pass(200)
  expect(mvc.getView('MysteryBuffView')?.isOpen, 'the realm has begun anew').toBeFalsy()
})
