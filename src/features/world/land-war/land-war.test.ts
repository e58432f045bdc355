/*
 * Feeds made-up server answers into a `LandWarDB` and checks what it derives: alliances, passage,
 * targets, a lost city and the return of orders. One small map and season serve all tests. Where a
 * test calls `told` repeatedly, order matters, since the store compares the answer with what it
 * already holds.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Reply } from '#net/messages'
import { DB } from '#state'
import { JsonTabs } from '#state/tables'
import './land-war.module'
import { LandWarDB } from './land-war.store'

/** Homes 1 to 3 of the camps with those numbers, and six cities between them. */
const LINKS = [
  [1, 4],
  [2, 6],
  [3, 8],
  [4, 5],
  [4, 9],
  [5, 6],
  [5, 7],
  [6, 7],
  [7, 8],
  [8, 9],
]
const cities = [1, 2, 3, 4, 5, 6, 7, 8, 9]
// `LINKS` names a road once, and this lookup gives it to both ends: city 4 gets 1, 5 and 9.
JsonTabs.setTabDatas({
  landWarCity: Object.fromEntries(
    cities.map((id) => [
      id,
      {
        id,
        identify: Number(id < 4),
        alliance: 0,
        link: LINKS.flatMap((pair) => (pair.includes(id) ? pair.filter((one) => one !== id) : [])),
      },
    ]),
  ),
  landWarSeason: { 1: { alliance: 5, battleItem: [{ id: 240001, num: 0 }], itemRecover: [15] } },
})
let db: LandWarDB
beforeEach(() => {
  db = new LandWarDB()
})
/** Who holds each city, from the first; the player of camp 1 stands in city 4. */
const told = (owners: readonly (number | undefined)[], more: Partial<Reply<'LAND_WAR_BASE_INFO'>> = {}) =>
  db.updateMainInfo({
    activityTableId: 1,
    mid: 1,
    starTime: 0,
    endTime: 0,
    nextTime: 0,
    attackReward: 0,
    movementReward: 0,
    cellBaseData: owners.flatMap((alliance, i) =>
      alliance === undefined ? [] : { id: i + 1, alliance, garrison: 0, players: [], occupyTime: 0, warEndTime: 0 },
    ),
    myGarrisonCellId: 4,
    myAlliance: 1,
    arVersion: 0,
    marVersion: 0,
    disType: 0,
    serverAlliance: [1, 2, 3].map((key) => ({ key, value: 0, valueStr: `S${key}` })),
    serverAccumulatedScore: [{ key: 2, value: 70, valueStr: '' }],
    ...more,
  })
const which = (is: (city: number) => boolean) => cities.filter(is)

test('whoever holds too much has all others against him: they pass through each other’s cities, and attack him alone', () => {
  // Camp 2 holds 2, 6, 7, 8 and 9, reaching the season's limit of 5.
  told([1, 2, 3, 1, 3, 2, 2, 2, 2])
  expect([db.alliances, db.formationDatas[1]]).toEqual([[1, 3], { camp: 2, serverName: 'S2', score: 70, cityNum: 5 }])
  expect([1, 3, 2, 0].map((camp) => db.getCampRelateWithMine(camp))).toEqual([-1, 1, 0, 0])
  // From 4, city 1 is his own and 5 an ally's, which leaves 9 to attack. Passage ends at 5, as 6
  // and 7 belong to camp 2.
  expect([which((city) => db.canAtkCity(city)), db.isCrossCitys(4), which((city) => db.isCrossPath(4, city))]).toEqual([
    [9],
    [1, 5],
    [1, 4, 5],
  ])
  expect(which((city) => db.isSurround(city))).toEqual([])

  // With three cities camp 2 unites nobody, so 5 has foreign camps at 4, 6 and 7.
  told([1, 2, 3, 1, 3, 2, 2, 0, 0])
  expect([db.alliances, which((city) => db.isSurround(city)), which((city) => db.canAtkCity(city))]).toEqual([[], [5], [5, 9]])
  expect([db.isCross(8), db.isCrossCitys(8)], 'nobody’s cities are on one side').toEqual([true, [9]])
})

test('a city of which the server says nothing stays as it was, until another war begins', () => {
  told([1, 2, 3, 1, 3, 2, 2, 2, 2])
  // City 5 passes to camp 1; 6 to 9 go unmentioned and still count for camp 2.
  told([1, 2, 3, 1, 1])
  expect([db.getCityNumByCamp(1), db.getCityNumByCamp(2)]).toEqual([3, 5])
  told([1, 2, 3, 1], { mid: 2 })
  expect([db.getCityNumByCamp(2), db.getCitysVo(9)]).toEqual([1, undefined])
})

test('whoever is driven home has lost the city where he stood, not the one that he has left for it', () => {
  const standIn = (myGarrisonCellId: number) => {
    told([1, 2, 3, 1, 1], { myGarrisonCellId })
    return db.lostCity
  }
  // One store sees all four answers: 4 to 5 is a plain move, 5 to home 1 loses 5, and leaving home
  // resets it.
  expect([4, 5, 1, 4].map(standIn)).toEqual([0, 0, 5, 0])
  db.isMoving = true
  expect(standIn(1), 'he wanted to').toBe(0)
})

test('orders come back in whole periods since the season began, up to the most that a player holds', () => {
  const now = DB.ins.serverTimeDB.nowServerSecond
  const season = { starTime: now - 1000, endTime: now + 9999 }
  told([], { ...season, attackReward: 19 })
  // A period is 900 seconds: after 1000 the next one ends at 1800, hence 800.
  expect(db.recoverAt[0] - now).toBe(800)
  db.setOrders({ attackReward: 20, movementReward: 0 })
  expect(db.recoverAt[0]).toBe(Number.POSITIVE_INFINITY)
})
