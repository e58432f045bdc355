/*
 * Takes a first mount through riding, levels, stars and rebirth, then wins a second one and
 * collects the reward for the pair. Fight values before and after show which heroes gain; amounts
 * in the bag show what was spent and returned.
 */
import { expect, test } from 'vitest'
import { playerWith } from '../../server/test-player'
import { HAY, JADE } from '../../tables/things'
import { heroes } from '../heroes/heroes'
import bag from './bag'
import answers from './mounts'

const REFUSED = expect.any(Number)
const FIRST = 6201
const SECOND = 6202
const pieceOf = (mount: number) => mount + 100

test('a mount is won once, carries one hero, and grows with what it is given', () => {
  const { player, ask, give } = playerWith(1_000_051, answers, bag)
  give([201, 1, 5], [203, 1, 5], [205, 1, 3])
  const [a, b, weak] = heroes({ player })
    .slice(-3)
    .map(({ pid }) => pid) as [number, number, number]
  const value = (pid: number) => heroes({ player }).find((one) => one.pid === pid)!.fightValue
  const info = (id: number) => (ask('HORSE_INFO') as { horses: { horseId: number }[] }).horses.find(({ horseId }) => horseId === id)
  const bare = [value(a), value(b)]

  // Three stars are too few to ride.
  expect(ask('HORSE_WEAR', weak, FIRST)).toEqual(REFUSED)
  ask('HORSE_WEAR', a, FIRST)
  expect([value(a) > bare[0]!, info(FIRST)]).toEqual([true, expect.objectContaining({ partnerId: a })])
  // A mount has one rider, so a falls back to his bare value when b takes it.
  ask('HORSE_WEAR', b, FIRST)
  expect([value(a), value(b) > bare[1]!, info(FIRST)]).toEqual([bare[0], true, expect.objectContaining({ partnerId: b })])

  const before = value(b)
  give([HAY, 200])
  expect(ask('HORSE_LEVEL_UP', FIRST, [`${HAY}_201`])).toEqual(REFUSED)
  ask('HORSE_LEVEL_UP', FIRST, [`${HAY}_160`]) // 50 and 100 lead to the third level
  // 160 - 50 - 100 leaves 10 towards the next level.
  expect([info(FIRST), value(b) > before]).toEqual([expect.objectContaining({ level: 3, exp: 10 }), true])
  give([pieceOf(FIRST), 10], [1, 10_000], [JADE, 50])
  ask('HORSE_STAR_UP', FIRST)
  expect(ask('HORSE_STAR_UP', FIRST)).toEqual(REFUSED)
  ask('HORSE_REBORN', FIRST)
  // 40 hay left plus the 160 fed make 200 again; the pieces return too, the 50 jade are the price
  // and the rider stays.
  expect([info(FIRST), value(b), player.values[HAY], player.bag[pieceOf(FIRST)], player.values[JADE]]).toEqual([
    expect.objectContaining({ level: 1, exp: 0, star: 1, partnerId: b }),
    before,
    200,
    10,
    undefined,
  ])
  expect(ask('HORSE_REBORN', FIRST)).toEqual(REFUSED)

  // The second is put together in the bag, waits to be led in, and completes a set that strengthens everybody.
  expect([ask('HORSE_ACTIVE', SECOND), ask('HORSE_FETTER_REWARD', 1)]).toEqual([REFUSED, REFUSED])
  give([pieceOf(SECOND), 60])
  ask('BAG_USE_ITEM', [`${pieceOf(SECOND)}_30`])
  // A mount that waits can no longer be bought with pieces, and has no record in the stable yet.
  expect([ask('HORSE_ACTIVE', SECOND), info(SECOND)]).toEqual([REFUSED, undefined])
  ask('BAG_USE_ITEM', [`${pieceOf(SECOND)}_30`])
  expect(player.bag[pieceOf(SECOND)], 'one of each: the pieces come back').toBe(30)
  ask('HORSE_COLLECT', SECOND)
  // Hero a rides nothing, so his gain comes from the completed set.
  expect([ask('HORSE_COLLECT', SECOND), value(a) > bare[0]!]).toEqual([REFUSED, true])
  expect([ask('HORSE_FETTER_REWARD', 1), ask('HORSE_FETTER_REWARD', 1)]).toEqual([{ fetters: [1] }, REFUSED])
})
