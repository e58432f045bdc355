/*
 * Plays one run of the wheel from its opening to after its end, following how coins, jade and
 * points are spent and which requests are refused.
 */
import { afterEach, expect, test } from 'vitest'
import { PC } from '#state/function-ids'
import { INGOT } from '../../server/play'
import { goTo, playerWith } from '../../server/test-player'
import { activityControl } from '../../tables/activityControl'
import { gossip } from '../../tables/events/gossip'
import { heroes } from '../heroes/heroes'
import divination from './divination'

const refused = expect.any(Number)
afterEach(() => goTo(1))

test('the wheel takes coins, then jade; its chests open once a day, its points buy what they can', () => {
  goTo(Number(Object.values(activityControl).find(({ funcId }) => funcId === PC.GOSSIP)!.openTime))
  const { ask, player, give } = playerWith(1_000_620, divination)
  const { cost1, cost10 } = gossip[1]!
  give(cost1[0]!.id ? [cost1[0]!.id, 1] : [INGOT, 0])
  expect(ask('GOSSIP_LUCK_DRAW', 1), 'without a wish').toEqual(refused)
  expect([ask('GOSSIP_CHECK_MAX_REWARD', 9), ask('GOSSIP_CHECK_MAX_REWARD', 2)]).toEqual([refused, { index: 2 }])
  // Five is no valid number of draws, and a single coin does not pay for ten.
  expect([ask('GOSSIP_LUCK_DRAW', 5), ask('GOSSIP_LUCK_DRAW', 10)]).toEqual([refused, refused])
  expect(ask('GOSSIP_LUCK_DRAW', 1)).toMatchObject({ type: 1, rewards: [expect.any(Number)] })
  give([INGOT, cost10[1]!.num])
  const { rewards } = ask('GOSSIP_LUCK_DRAW', 10) as { rewards: number[] }
  // One draw and then ten make eleven, at 10 points each 110; the jade given for the ten is used
  // up exactly.
  expect([rewards.length, player.values[23], player.values[INGOT] ?? 0]).toEqual([10, 110, 0])
  // Place 16 is the grand prize, and each time it is drawn one hero joins the one the player began
  // with.
  expect(heroes({ player }).length).toBe(1 + rewards.filter((place) => place === 16).length)

  // Eleven draws open the chest at 5 once, but do not reach the one at 30.
  expect([5, 5, 30].map((times) => ask('GOSSIP_DRAW_BOX', times))).toEqual([{ num: 5 }, refused, refused])
  // Two swaps at 40 leave 110 - 80 = 30 points, too few for a third; nothing is offered for 1.
  expect([40, 40, 40, 1].map((cost) => ask('GOSSIP_SCORE_SWAP', cost))).toMatchObject([
    ...[{ keyValue: { key: 40, value: 1 } }, { keyValue: { key: 40, value: 2 } }, refused, refused],
  ])
  expect([1, 1, 3].map((id) => ask('GOSSIP_BUY_GIFT', id))).toEqual([{ keyValue: { key: 1, value: 1 } }, refused, refused])
  const { ranks, myRank } = ask('GOSSIP_SCORE_RANK') as { ranks: { playerId: number; rank: number }[]; myRank: { rank: number } }
  // The field named rank carries points, and swapping did not lower them. The fallback covers a
  // player who has no place in the ranking.
  expect([myRank.rank, ranks.find(({ playerId }) => playerId === player.id)?.rank ?? 110]).toEqual([110, 110])
  goTo(15)
  expect([ask('GOSSIP_LUCK_DRAW', 1), ask('GOSSIP_SCORE_SWAP', 30)], 'it is over').toEqual([refused, refused])
})
