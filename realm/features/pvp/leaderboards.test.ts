/*
 * Checks the likes and the shared targets of the leaderboards by sending requests for made-up
 * players. The two bare imports are there for what they do when loaded, as their exports aren't
 * used.
 */
import { expect, test } from 'vitest'
import leaderboards from './leaderboards'
import './ranked'
import '../pve/tower'
import { fighterWith, REFUSED } from '../pve/trials.fixture'

const CAMPS = 2
const SHU = 2
interface Told {
  dataList: { taksId: number; status: number; data: { playerId: number }[] }[]
}

test('each of the first three can be liked once a day', () => {
  const { ask } = fighterWith(1_000_351, 30, leaderboards)
  const like = (place: number, sort = SHU) => ask('RANK_TOP_THREE_LIKE', CAMPS, sort, place)
  // Place 4, place 0 and an unknown board are refused. A like for the third sets the bit worth 4
  // and leaves two to like; repeating it is refused.
  expect([like(4), like(0), like(1, 99), like(3), like(3)]).toEqual([
    REFUSED,
    REFUSED,
    REFUSED,
    { mainType: CAMPS, sort: SHU, rank: 3, likeState: 4, remainLikeTimes: 2 },
    REFUSED,
  ])
  const { list } = ask('RANK_GET_SPECIFIC_LIST', CAMPS, SHU) as { list: { likeTimes: number; extend: string }[] }
  expect([list[2]!.likeTimes, list[0]!.extend]).toEqual([1, expect.stringMatching(/^20\d-\d+/)])
  // The second round finds nobody left to like and gives nothing.
  const all = () => (ask('RANK_ALL_LIKE') as { totalReward: object[] }).totalReward.length
  expect([all() > 10, all()]).toEqual([true, 0])
})

test('a like is meant for somebody, not for his place: whoever overtakes him neither gets it nor goes without his own', () => {
  const { ask, player } = fighterWith(1_000_354, 30, leaderboards)
  const best = () => (ask('RANK_GET_SPECIFIC_LIST', CAMPS, SHU) as { list: { playerId: number; likeTimes: number }[] }).list.slice(0, 2)
  // Asking for the list also notes who was shown, so it has to happen before the player overtakes
  // them.
  const [first] = best()
  ;(player.own.heroes as { fightValue: number }[])[0]!.fightValue = 1e12
  ask('RANK_TOP_THREE_LIKE', CAMPS, SHU, 1)
  expect(best()).toMatchObject([
    { playerId: player.id, likeTimes: 0 },
    { playerId: first!.playerId, likeTimes: first!.likeTimes + 1 },
  ])
  // The list asked for just now shows the new order: second is the one already liked, first the
  // player himself. Both bits together make 1 + 2 = 3.
  expect([ask('RANK_TOP_THREE_LIKE', CAMPS, SHU, 2), ask('RANK_TOP_THREE_LIKE', CAMPS, SHU, 1)]).toEqual([
    REFUSED,
    { mainType: CAMPS, sort: SHU, rank: 1, likeState: 3, remainLikeTimes: 1 },
  ])
})

test('a target pays everybody, once each, as soon as anybody has reached it', () => {
  const [TOWER, FAR] = [4, 8]
  const climber = fighterWith(1_000_352, 30, leaderboards)
  const other = fighterWith(1_000_353, 1, leaderboards)
  const told = () => (other.ask('RANKTASK_INFO', TOWER) as Told).dataList
  expect(other.ask('RANKTASK_RECEIVE', TOWER, [FAR])).toEqual(REFUSED)
  // Written straight into his state; the request after it lets the target notice the new floor.
  climber.player.own.towers = { 1: { floor: 110, rewarded: [] } }
  climber.ask('RANKTASK_INFO', TOWER)
  expect(told()[FAR - 1]).toMatchObject({ taksId: FAR, status: 0, data: [{ playerId: climber.player.id }] })
  expect([other.ask('RANKTASK_RECEIVE', TOWER, [1, FAR]), other.ask('RANKTASK_RECEIVE', TOWER, [2, FAR])]).toEqual([
    { type: TOWER, taksId: [1, FAR] },
    REFUSED,
  ])
  // Target 2 is still open: the refused request has left no claim behind.
  expect(told().map(({ status }) => status)).toEqual([1, 0, 0, 0, 0, 0, 0, 1])
})
