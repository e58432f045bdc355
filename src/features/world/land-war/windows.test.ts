import { expect, test } from 'vitest'
import { mvc } from '#mvc'
import { attrName } from '#realm/tables/attrName'
import { itemNew } from '#realm/tables/itemNew'
import { landWarCity, landWarSeason } from '#realm/tables/world/landWar'
import { landWarStore } from '#realm/tables/world/landWarMerits'
import { shown } from '#said'
import { set } from '#set'
import { DB, setTabDatas } from '#state'
import './land-war.module'
import { describe, warning } from './city-texts'
import { ordered } from './dispatch.views'
import type { LandWarPlayerData } from './land-war.store'
import type { CityRow } from './land-war.tables'
import type { LandWarMainView } from './map.views'
import { goods } from './merits'
import type { WarMap } from './war-map'

setTabDatas({ attrName, itemNew, landWarCity, landWarSeason, landWarStore })
const db = DB.ins.landWarDB
const ME = 7
set(DB.ins, {
  serverTimeDB: { nowServerSecond: 100, nowServerTime: 100_000 } as never,
  playerInfo: { playerId: ME } as never,
  bagDB: { getItemNumById: () => 0 } as never,
})
const HOME = 1
const LUOYANG = 4
const market = landWarSeason[1]!.shopCityId
/** Who holds each city, if not the player's camp. */
const told = (holders: Record<number, number>) =>
  db.updateMainInfo({
    activityTableId: 1,
    mid: 1,
    starTime: 0,
    endTime: 200,
    nextTime: 0,
    attackReward: 1,
    movementReward: 1,
    cellBaseData: Object.values(landWarCity).map(({ id }) => ({
      id,
      alliance: holders[id] ?? 1,
      garrison: 0,
      players: [],
      occupyTime: 0,
      warEndTime: 0,
    })),
    myGarrisonCellId: HOME,
    myAlliance: 1,
    arVersion: 0,
    marVersion: 0,
    disType: 0,
    serverAlliance: [{ key: 1, value: 0, valueStr: '龙战于野' }],
    serverAccumulatedScore: [],
  })

test('whoever can be sent at once comes first, the strongest of them before the others', () => {
  const lord = (playerId: number, totalFightValue: number, garrison: number, dispatchEndTime = 0) =>
    ({ playerId, totalFightValue, garrison, dispatchEndTime }) as LandWarPlayerData
  const all = [lord(1, 9, HOME, 101), lord(2, 9, LUOYANG), lord(3, 5, HOME), lord(ME, 99, HOME), lord(4, 8, HOME, 100)]
  expect(ordered(all).map(({ playerId }) => playerId)).toEqual([4, 3, 2, 1])
})

test('enemies all around cost a garrison a part of what its city gives, without endless digits', () => {
  const row = { ...landWarCity[LUOYANG]!, garrisonAttr: [{ id: 44, add: 90, low: 5000 }] } as CityRow
  const says = () => describe(row, { id: LUOYANG, alliance: 1 })
  told({})
  expect(says()).toContain(':+0.9%')
  told(Object.fromEntries(landWarCity[LUOYANG]!.link.map((id) => [id, 2])))
  expect(says()).toContain(':+0.45%')
  expect(warning(row)).toMatch(/加成降低50%$/)
})

test('the peddler sells to the camp that holds his city, and more to those that hold much', () => {
  db.bought = Object.values(landWarStore).map(({ id }) => ({ id, num: 0 }))
  const states = () => new Set(goods().map(({ state }) => state))
  told({ [market]: 2 })
  expect(states()).toEqual(new Set(['shut']))
  told({})
  expect(states()).toEqual(new Set(['open']))
  told(Object.fromEntries(Object.keys(landWarCity).map((id) => [id, Number(id) === market ? 1 : 2])))
  expect(states()).toEqual(new Set(['open', 'shut']))
  db.bought[0]!.num = Object.values(landWarStore)[0]!.only
  expect(goods()[0]!.state).toBe('done')
})

test('a turned tablet keeps the middle of the map, and shows what comes into sight', async () => {
  told({})
  mvc.open('LandWarMainView')
  const { bgPanel } = (await shown<LandWarMainView>('LandWarMainView')).ui
  const { width } = bgPanel
  const cities = () => (bgPanel.childAt(0) as WarMap).ui.cityBox.children.filter(({ visible }) => visible).length
  const turn = (to: number) => {
    bgPanel.width = to
    mvc.send('STAGE_RESIZE')
    return [bgPanel.hScrollBar.value + bgPanel.width / 2, cities()] as const
  }
  bgPanel.scrollTo(900, 900)
  const [middle, few] = turn(width)
  const [wide, more] = turn(2 * width)
  expect([wide, more > few, turn(width)]).toEqual([middle, true, [middle, few]])
})
