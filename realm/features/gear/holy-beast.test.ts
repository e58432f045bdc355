/*
 * Follows a player's holy beast through levels, stages, spirits, skins and eggs, and checks the
 * replies together with what is left in the bag. Each test has its own player, and within a test
 * the steps rely on the state left by the ones before.
 */
import { expect, test } from 'vitest'
import { EGGS_CARD } from '#features/gear/holy-beast/rules'
import type { Reply } from '#net/messages'
import { ranks } from '../../fights/rivals'
import { clock } from '../../server/clock'
import { LEVEL } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { heroes } from '../heroes/heroes'
import answers from './holy-beast'

const FOOD = 4301
const PEARL = 4302
const ELIXIR = 4303
const ESSENCE = 4304
const RED_SCALE = 4305
const EGG = 4311
const FOX = 4401
const DEER = 4411
const REFUSED = expect.any(Number)

test('a beast grows through its stages, and with it all heroes', () => {
  const { player, ask, give } = playerWith(1_000_061, answers)
  const info = () => ask('GOD_BEAST_GET_INFO') as Reply<'GOD_BEAST_GET_INFO'>
  const power = () => heroes({ player })[0]!.fightValue
  give([FOOD, 9999], [1, 9_999_999], [ELIXIR, 99], [ESSENCE, 999], [RED_SCALE, 30], [FOX, 3], [DEER, 1])
  const first = power()
  for (let level = 1; level < 10; level++) ask('GOD_BEAST_UP_LEVEL')
  expect([info().level, info().stage, power() > first]).toEqual([10, 1, true])
  // Level 10 needs a further stage before it goes on. The same request then costs pearls and
  // raises the stage, while the level stays 10.
  expect(ask('GOD_BEAST_UP_LEVEL'), 'a stage takes pearls').toEqual(REFUSED)
  give([PEARL, 99])
  ask('GOD_BEAST_UP_LEVEL')
  expect([info().level, info().stage]).toEqual([10, 2])

  const grown = power()
  for (const uses of [0, -1, 21]) expect(ask('GOD_BEAST_USE_DAN', uses)).toEqual(REFUSED)
  // 99 - 20 = 79 elixirs are left.
  expect([ask('GOD_BEAST_USE_DAN', 20), player.bag[ELIXIR], power() > grown]).toEqual([{ num: 20 }, 79, true])

  // Spirits stand in the order given: three foxes, then the deer. The second fox stays unnamed and
  // later serves as the copy.
  const [fox, , third, deer] = info().ling.map(({ lingId }) => lingId)
  ask('GOD_BEAST_UP_OR_DOWN_LING', fox, 1)
  ask('GOD_BEAST_UP_OR_DOWN_LING', deer, 2)
  expect(ask('GOD_BEAST_UP_OR_DOWN_LING', third, 3), 'its place is closed').toEqual(REFUSED)
  ask('GOD_BEAST_SKILL_STAR_UP')
  // Below the level that opens the beast beastOf answers undefined, so the lord is raised first.
  player.values[LEVEL] = 99
  expect(ranks.beastOf({ player })).toEqual({ skin: 1, skills: [2_601_002, 2_601_401, 2_601_501] })
  ask('GOD_BEAST_UP_LING_EXCHANGE', 1, 2)
  expect(ask('GOD_BEAST_UNLOCK_DRESS', 3), 'too early a stage').toEqual(REFUSED)
  ask('GOD_BEAST_UNLOCK_DRESS', 2)
  ask('GOD_BEAST_SWITCH_DRESS', 2)
  // The skin brings its own talent at skill level 1, and the exchange has turned the two spirits'
  // skills round.
  expect(ranks.beastOf({ player })).toEqual({ skin: 2, skills: [2_601_101, 2_601_501, 2_601_401] })

  expect(ask('GOD_BEAST_LING_DECOMPOSE', [fox]), 'it is worn').toEqual(REFUSED)
  expect(ask('GOD_BEAST_LING_DECOMPOSE', [third, third])).toEqual(REFUSED)
  expect(ask('GOD_BEAST_LING_STAR_UP', third), 'another copy').toEqual({ configId: FOX + 1, lingId: third })
  // The second fox was used up and the third is now FOX + 1, so nothing matches the worn one any
  // more.
  expect(ask('GOD_BEAST_LING_STAR_UP', fox), 'no copy is left').toEqual(REFUSED)
  ask('GOD_BEAST_LING_DECOMPOSE', [third])
  expect(info().ling.map(({ lingId, wearPos }) => [lingId, wearPos])).toEqual([
    [fox, 2],
    [deer, 1],
  ])
})

test('a spirit is never the material of its own star', () => {
  const { ask, give } = playerWith(1_000_062, answers)
  give([FOX, 1], [ESSENCE, 99])
  const spirits = () => (ask('GOD_BEAST_GET_INFO') as Reply<'GOD_BEAST_GET_INFO'>).ling
  const { lingId } = spirits()[0]!
  expect(ask('GOD_BEAST_LING_STAR_UP', lingId)).toEqual(REFUSED)
  // The refused attempt must leave wearPos at 0, not at the marker it carries while the cost is
  // taken.
  expect(spirits()).toEqual([{ lingId, configId: FOX, wearPos: 0 }])
})

test('an egg hatches once its time is over, or at once for jade', () => {
  const { player, ask, give } = playerWith(1_000_063, answers)
  give([EGG, 3], [2, 20])
  expect(ask('GOD_BEAST_START_HATCH', 4, EGG)).toEqual(REFUSED)
  expect(ask('GOD_BEAST_START_HATCH', 3, EGG), 'the last place takes a card').toEqual(REFUSED)
  player.own.privilegeCards = { [EGGS_CARD]: clock.second() + 60 }
  ask('GOD_BEAST_START_HATCH', 3, EGG)
  expect(player.bag[EGG]).toBe(2)
  ask('GOD_BEAST_START_HATCH', 1, EGG)
  // The answers are computed from left to right: the place is taken, the egg is not ready, and of
  // three eggs one remains.
  expect([ask('GOD_BEAST_START_HATCH', 1, EGG), ask('GOD_BEASTE_END_HATCH', 1), player.bag[EGG]]).toEqual([REFUSED, REFUSED, 1])
  ask('GOD_BEAST_SPEED_UP', 1)
  // All 20 jade are gone, and a finished egg cannot be hurried again.
  expect([player.values[2] ?? 0, ask('GOD_BEAST_SPEED_UP', 1)]).toEqual([0, REFUSED])
  const [hurried] = (ask('GOD_BEAST_GET_INFO') as Reply<'GOD_BEAST_GET_INFO'>).eggs
  expect(hurried, 'over by every clock').toEqual({ itemId: EGG, endTime: 0 })
  const spirit = ask('GOD_BEASTE_END_HATCH', 1) as { lingId: number }
  const info = ask('GOD_BEAST_GET_INFO') as Reply<'GOD_BEAST_GET_INFO'>
  expect([info.ling, info.eggs[0]]).toEqual([[{ ...spirit, wearPos: 0 }], { itemId: 0, endTime: 0 }])
  expect(ask('GOD_BEASTE_END_HATCH', 1)).toEqual(REFUSED)
})
