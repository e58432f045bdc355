/*
 * Draws hundreds of prizes from one ring and then lays it anew, checking stars, points, targets
 * and ingots against exact sums. The player begins without stars, which is why the first draw is
 * refused. Later steps build on the points and takings of earlier ones.
 */
import { expect, test } from 'vitest'
import { clock } from '../../server/clock'
import { INGOT } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { STARS } from '../../tables/pve/stargazing'
import stars from './stargazing'

interface Info {
  gridInfos: { key: number; value: number }[]
  notAvailableGrids: number[]
  nextFreeRefreshTime: number
  point: number
  drawnTargetRewards: number[]
}
interface Drawn {
  girds: number[]
  rewards: { id: number; num: number }[]
}
test('draws bring what lies where the light rests; great prizes are had once, until the ring is laid anew', () => {
  const { player, ask, give } = playerWith(1_000_501, stars)
  const info = () => ask('STAR_BUILDING_GET_INFO', 1) as Info
  const draw = (times = 10) => ask('STAR_BUILDING_LUCKY_DRAW', 1, times) as Drawn
  expect([draw(), ask('STAR_BUILDING_LUCKY_DRAW', 3, 1)]).toEqual([expect.any(Number), expect.any(Number)])
  // Ten draws cost 9, so this pays for sixty rounds and leaves 1.
  give([STARS, 9 * 60 + 1])
  const lying = info().gridInfos
  const drawn = Array.from({ length: 60 }, () => draw())
  for (const { girds, rewards } of drawn)
    expect(rewards.map(({ id, num }) => ({ key: id, value: num }))).toEqual(girds.map((seat) => lying[seat - 1]))
  const seats = drawn.flatMap(({ girds }) => girds)
  // A great seat comes up with odds of 0.04, so the chance that 600 draws miss it is about
  // 0.96^600, far below one in a billion.
  expect([1, 5].map((great) => seats.filter((seat) => seat === great).length)).toEqual([1, 1])
  // 600 draws at 10 points each make 6000.
  expect([info().notAvailableGrids.toSorted(), info().point, player.bag[STARS], typeof draw(5)]).toEqual([[1, 5], 6000, 1, 'number'])

  for (const target of [1, 2, 3, 4]) ask('STAR_BUILDING_GET_TARGET_REWARD', 1, target)
  expect([typeof ask('STAR_BUILDING_GET_TARGET_REWARD', 1, 4), info().drawnTargetRewards]).toEqual(['number', [1, 2, 3, 4]])
  ask('STAR_BUILDING_GET_TARGET_REWARD', 1, 5) // then they begin anew
  // Claiming the last target took the highest demand, 1000, off the 6000 points.
  expect([info().drawnTargetRewards, info().point]).toEqual([[], 5000])

  ask('STAR_BUILDING_REFRESH_REWARD', 1)
  expect([info().notAvailableGrids, info().nextFreeRefreshTime > clock.second()]).toEqual([[], true])
  expect(typeof ask('STAR_BUILDING_REFRESH_REWARD', 1)).toBe('number')
  give([INGOT, 60])
  ask('STAR_BUILDING_REFRESH_REWARD', 1)
  // The free refresh is used up, so this one cost 50 of the 60 ingots.
  expect(player.values[INGOT]).toBe(10)
})
