/*
 * Plays the soul raffle and its two shops through their requests, with a new player for each test,
 * and checks the answers against what is left in the bag. A refusal is seen as a number in place
 * of an answer. Within a test the order matters, because each step spends what the earlier ones
 * left.
 */
import { expect, test } from 'vitest'
import { playerWith } from '../../server/test-player'
import raffle from './hero-soul-raffle'

const BANNER = 1121
const SHARD = 1122
const TIGER = 870_001
interface Drawn {
  progress: number
  guaranteedTimes: { key: number; value: number }[]
  rewards: { id: number; num: number }[]
}

test('the chosen soul comes with the 120th draw at the latest, a great one within each twenty', () => {
  const { ask, give, player } = playerWith(1_000_120, raffle)
  give([BANNER, 125])
  expect(ask('FIGHTER_SOUL_RAFFLE', 1)).toBeTypeOf('number') // nothing is chosen yet
  expect(ask('FIGHTER_SOUL_RAFFLE_CHOSEN_SUB_ID', 9)).toBeTypeOf('number') // only a part of a soul
  ask('FIGHTER_SOUL_RAFFLE_CHOSEN_SUB_ID', 1)
  const drawn = Array.from({ length: 12 }, () => ask('FIGHTER_SOUL_RAFFLE', 10) as Drawn)
  // Progress falls back to 0 with the 120th draw, which is therefore the tenth reward of the last
  // ten.
  expect(drawn.map(({ progress }) => progress)).toEqual([10, 20, 30, 40, 50, 60, 70, 80, 90, 100, 110, 0])
  expect(drawn.at(-1)!.rewards[9]).toMatchObject({ id: TIGER, num: 10 })
  expect(Math.max(...drawn.map(({ guaranteedTimes: [great] }) => great!.value))).toBeLessThan(20)
  expect(ask('FIGHTER_SOUL_RAFFLE', 10)).toBeTypeOf('number')
  // 125 banners less 120 leave 5, so the thirteenth ten was refused without taking them. Each draw
  // left one shard.
  expect([player.bag[BANNER], player.bag[SHARD]]).toEqual([5, 120])
})

test('packs and goods cost their price and end at their limits', () => {
  const { ask, give, player } = playerWith(1_000_121, raffle)
  give([2, 1000], [SHARD, 1000])
  expect(ask('FIGHTER_SOUL_RAFFLE_GIFT', 1)).toEqual({ giftInfos: [{ key: 1, value: 1 }] })
  for (const refused of [1, 4, 99]) expect(ask('FIGHTER_SOUL_RAFFLE_GIFT', refused), `pack ${refused}`).toBeTypeOf('number')
  ask('FIGHTER_SOUL_RAFFLE_GIFT', 2)
  expect([player.bag[BANNER], player.values[2]]).toEqual([3, 800])
  // Three are more than the limit allows, and the refusal must cost nothing: the two bought next
  // take 300 shards, which leaves exactly 700.
  expect(ask('FIGHTER_SOUL_SHOP_BUY', 1, 3)).toBeTypeOf('number')
  expect(ask('FIGHTER_SOUL_SHOP_BUY', 1, 2)).toEqual({ shopInfo: { key: 1, value: 2 } })
  expect([player.bag[TIGER], player.bag[SHARD]]).toEqual([20, 700])
})
