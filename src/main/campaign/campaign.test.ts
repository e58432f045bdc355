import { expect, test } from 'vitest'
import { mapWorld } from '#realm/tables/main/mapWorld'
import { DB, setTabDatas } from '#state'
import './campaign.store'

test('a county is found in its province, a stage in its scene', () => {
  const { worldMapDB } = DB.ins
  setTabDatas({
    mapWorld,
    map: { 1: { id: 1, insId: 30102, resId: 'M1' }, 2: { id: 2, insId: 30102, resId: 'M2' } },
    mainIns: { 30101: { insId: 30101, chapter: 1 }, 30102: { insId: 30102, chapter: 1 } },
  })
  worldMapDB.worldmapConfig = { worldmap: [{ proId: 3 }] }
  expect([worldMapDB.getWorldMapTabByCityId(302)?.id, worldMapDB.getMapWorldTabByCountryId(302)?.subId]).toEqual([3, 2])
  expect([worldMapDB.getWorldMapTab(3, '2')?.id, worldMapDB.getWorldMapTab(3, 99), worldMapDB.getWorldMapTabByCityId(9)]).toEqual([
    3,
    undefined,
    undefined,
  ])
  expect([worldMapDB.getWorldmapConfig(3), worldMapDB.getWorldmapConfig(4)]).toEqual([{ proId: 3 }, undefined])
  expect([worldMapDB.getMapTabByMainInsId(30102)?.id, worldMapDB.getCurInsTab()?.insId]).toEqual([2, 30101])
})
