/*
 * Checks that a smith's levels, skins, points and blessings reach the power of a hero, and how
 * many messages go out when something lapses by itself. Both tests share one player, and the
 * second needs the first: its blessing relies on the levels learned there, and the hero still
 * wears the piece put on there.
 */
import { expect, test } from 'vitest'
import { clock } from '../../server/clock'
import { lines, turn } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { heroes, takeAway } from '../heroes/heroes'
import bag, { equips } from './bag'
import own from './divine-smith'

const ID = 1_000_016
const { player, ask: answerTo, give } = playerWith(ID, bag, own)
Object.assign(player, { values: { 1: 1e8, 61: 300 }, bag: { 3201: 99, 3202: 99 } })
/** 0: the server agrees. */
const ask = (...of: Parameters<typeof answerTo>) => Number(answerTo(...of)) || 0
const power = () => heroes({ player })[0]!.fightValue

test('every step of a master, a worn skin, a point and a blessing make heroes stronger', () => {
  const { pid } = heroes({ player })[0]!
  give([3006, 1])
  ask('UP_OR_DOWN_NEW_EQUIP', equips({ player })[0]!.mid, 0, pid)
  const grows = (...of: Parameters<typeof ask>) => {
    const before = power()
    return [ask(...of), power() > before]
  }
  // No master has a level yet, so the first point and the first place are both too early.
  expect([ask('BLACKSMITH_ACT_BLESS', 1) !== 0, ask('BLACKSMITH_BLESS_FIGHTER', 2, pid, 1) !== 0]).toEqual([true, true])
  for (let step = 0; step < 5; step++) expect(grows('BLACKSMITH_EXP_UP', 1)).toEqual([0, true])
  expect(ask('BLACKSMITH_CHECK_SKIN', 1, 11)).not.toBe(0)
  expect(ask('BLACKSMITH_UN_LOCK_SKIN', 1, 11)).toBe(0)
  expect(grows('BLACKSMITH_CHECK_SKIN', 1, 11)).toEqual([0, true])
  expect(grows('BLACKSMITH_ACT_BLESS', 1)).toEqual([0, true])
  expect(ask('BLACKSMITH_ACT_BLESS', 1)).not.toBe(0)
  expect(grows('BLACKSMITH_BLESS_FIGHTER', 2, pid, 1)).toEqual([0, true])
  // A kind other than 2 just empties the place, so the power falls back.
  expect(grows('BLACKSMITH_BLESS_FIGHTER', 1, 0, 1)).toEqual([0, false])
})

test('what goes by itself is told: a skin whose time is up, a blessed hero who leaves', () => {
  let told = 0
  lines.set(ID, { send: () => void told++, drop() {}, kick() {} })
  ask('BLACKSMITH_UN_LOCK_SKIN', 1, 12)
  ask('BLACKSMITH_CHECK_SKIN', 1, 12)
  const before = power()
  const { pid } = heroes({ player })[0]!
  ask('BLACKSMITH_BLESS_FIGHTER', 2, pid, 1)
  ask('BLACKSMITH_INFO')
  const later = (hours: number) => {
    // The shifts add up: after 71 hours the skin still holds and the sole message is the answer,
    // after 73 it has lapsed.
    clock.shift += hours * 3_600_000
    told = 0
    ask('EQUIP_LIST')
    return told
  }
  expect(later(71)).toBe(1)
  expect([later(2), power() < before]).toEqual([3, true]) // the heroes, the masters, the answer
  // The clock is shared, so its shift must not outlast this check.
  clock.shift = 0
  turn(player, (me) => {
    told = 0
    takeAway(me, [pid])
    return new Uint8Array([0])
  })
  expect(told).toBe(3) // the piece that he wore, the masters, the answer
  lines.delete(ID)
})
