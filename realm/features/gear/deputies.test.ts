/*
 * Follows deputies through wearing, rising, leaving and converting, with both sides of the bond
 * checked: wearId on the deputy and wearAttendAnt on the hero. The two tests have separate
 * players, but within a test the order counts, since each step builds on who stands where after
 * the last. Besides asks, turn runs changes to heroes directly, to show that a deputy is set free
 * when his hero is spent or changes camp.
 */
import { expect, test } from 'vitest'
import { AttendantWearType } from '#features/gear/deputies/rules'
import { turn } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { deputyAt } from '../../tables/gear/attendant'
import { COIN, JADE } from '../../tables/things'
import { become, heroes, spend } from '../heroes/heroes'
import answers from './deputies'

const REFUSED = expect.any(Number)
const ORDER = 4300
const ZHOUCANG = 1
const LIAOHUA = 6
const NIUJIN = 0
const GUANLU = 10

test('a deputy stands by one hero of his camp, rises with copies of himself, and is free when that hero leaves', () => {
  const { player, ask, give } = playerWith(1_000_061, answers)
  // The third number of a hero is his stars: 206 comes with 4 and is the one refused for it below.
  give([201, 1, 5], [203, 1, 5], [206, 1, 4], [103, 1, 5], [deputyAt(ZHOUCANG), 2], [deputyAt(NIUJIN), 1])
  const [guanyu, zhaoyun, liubei, zhangliao] = heroes({ player })
    .slice(-4)
    .map(({ pid }) => pid) as [number, number, number, number]
  const hero = (pid: number) => heroes({ player }).find((one) => one.pid === pid)!
  const list = () => (ask('ATTENDANT_LIST') as { list: { id: number; tableId: number; wearId: number; star: number }[] }).list
  // The two deputies of a new player come first, then those given. So a, c and the skipped fourth
  // are of one kind, b is the other starter and wei is from another camp.
  const [a, b, c, , wei] = list().map(({ id }) => id) as [number, number, number, number, number]
  const bare = hero(guanyu).fightValue
  for (const [pid, aid] of [
    [guanyu, wei],
    [zhangliao, a],
    [liubei, a], // has too few stars
  ])
    expect(ask('ATTENDANT_FIGHTER_WEAR', pid, aid, AttendantWearType.ON), `${pid} ${aid}`).toEqual(REFUSED)
  ask('ATTENDANT_FIGHTER_WEAR', guanyu, a, AttendantWearType.ON)
  expect(ask('ATTENDANT_FIGHTER_WEAR', zhaoyun, a, AttendantWearType.ON), 'he has a hero').toEqual(REFUSED)
  // b takes the place of a, who is free again without having been taken off.
  ask('ATTENDANT_FIGHTER_WEAR', guanyu, b, AttendantWearType.ON)
  expect(list().flatMap(({ id, wearId }) => (wearId ? [[id, wearId]] : []))).toEqual([[b, guanyu]])
  const first = hero(guanyu).fightValue
  expect(first).toBeGreaterThan(bare)
  ask('ATTENDANT_FIGHTER_WEAR', guanyu, a, AttendantWearType.ON)

  expect(ask('ATTENDANT_STAR_UP', a)).toEqual(REFUSED)
  // The copies were there but the price was not, so the refusal must leave all five in place.
  expect(list()).toHaveLength(5)
  give([ORDER, 10], [COIN, 100_000])
  const before = hero(guanyu).fightValue
  // One free copy is spent, the first in the list, which is c. a keeps his id and his hero while
  // his tableId moves to the next star.
  expect(ask('ATTENDANT_STAR_UP', a)).toEqual({ data: { id: a, tableId: deputyAt(ZHOUCANG, 1), star: 1, wearId: guanyu }, delPids: [c] })
  expect(hero(guanyu).fightValue).toBeGreaterThan(before)

  expect(ask('ATTENDANT_DEL', [a]), 'he stands by a hero').toEqual(REFUSED)
  turn(player, (me) => {
    spend(me, [guanyu])
    return undefined
  })
  expect(list().find(({ id }) => id === a)!.wearId).toBe(0)
  ask('ATTENDANT_FIGHTER_WEAR', zhaoyun, a, AttendantWearType.ON)
  ask('ATTENDANT_FIGHTER_WEAR', zhaoyun, a, AttendantWearType.OFF)
  expect(hero(zhaoyun).wearAttendAnt).toBe(0)
  ask('ATTENDANT_FIGHTER_WEAR', zhaoyun, a, AttendantWearType.ON)
  turn(player, (me) => {
    become(me, zhaoyun, 103)
    return undefined
  })
  expect([hero(zhaoyun).wearAttendAnt, list().find(({ id }) => id === a)!.wearId], 'he is of another camp now').toEqual([0, 0])
  // Naming the same deputy twice is refused as a whole, so he is still there for the second ask.
  expect([ask('ATTENDANT_DEL', [a, a]), ask('ATTENDANT_DEL', [a])]).toEqual([REFUSED, { aids: [a] }])
  expect(player.bag[ORDER]).toBe(24)
})

test('a deputy turns into his equal from another camp, for a price', () => {
  const { player, ask, give } = playerWith(1_000_062, answers)
  give([deputyAt(GUANLU), 1])
  const ids = (ask('ATTENDANT_LIST') as { list: { id: number }[] }).list.map(({ id }) => id)
  const [common, , ofAll] = ids
  expect(ask('ATTENDANT_CONVERT', common, deputyAt(NIUJIN)), 'nothing to pay with').toEqual(REFUSED)
  give([JADE, 100])
  // One of his own camp, one of another star, his own kind, and then the third deputy as the one
  // to be turned.
  for (const [id, target] of [
    [common, deputyAt(LIAOHUA)],
    [common, deputyAt(NIUJIN, 1)],
    [common, deputyAt(ZHOUCANG)],
    [ofAll, deputyAt(NIUJIN)],
  ])
    expect(ask('ATTENDANT_CONVERT', id, target), `${target}`).toEqual(REFUSED)
  expect(ask('ATTENDANT_CONVERT', common, deputyAt(NIUJIN))).toEqual({ targetTableId: deputyAt(NIUJIN) })
  // 60 of the 100 are gone, the price of one conversion; the refused ones took nothing.
  expect(player.values[JADE]).toBe(40)
})
