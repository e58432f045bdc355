/*
 * Walks a relic run from the choice of a way to its first trader, and separately the lending of
 * heroes among friends. The order of calls matters, since each one leans on the halt that the run
 * has reached by then. Both the forbidden and the allowed form of a step are tried, often side by
 * side.
 */
import { expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { PASS } from '#features/commerce/battle-pass/kinds'
import { clock } from '../../server/clock'
import { vestige, vestigeSell } from '../../tables/pve/vestige'
import battlePass from '../commerce/battle-pass'
import friends from '../social/friends'
import relic from './relic-expedition'
import { fighterWith, REFUSED } from './trials.fixture'

const KIND = BattleType.RELIC
const OLD_COINS = 36
interface Info {
  difficulty: number
  thisTierId: number
  partnerHpInfo: string[]
  lastTier: string[]
  rewards: { id: number; num: number }[]
}
test('one way is taken for the whole run: passes in their order, each chest once, and its trader sells once', () => {
  const { ask, fight, give, player } = fighterWith(1_004_220, 200, relic, friends, battlePass)
  const info = () => ask('VESTIGE_INFO') as Info
  // Until a way is chosen no halt can be found, so even the first fight is refused.
  expect([fight(KIND, '1'), ask('VESTIGE_CHECK_DIFFICULTY', 4), ask('VESTIGE_CHECK_DIFFICULTY', 9)]).toEqual([REFUSED, REFUSED, REFUSED])
  expect([ask('VESTIGE_CHECK_DIFFICULTY', 1), ask('VESTIGE_CHECK_DIFFICULTY', 1)]).toEqual([{ difficulty: 1 }, REFUSED])
  const guards = ask('VESTIGE_MONSTER_HP_INFO', 1) as { info: { value: number }[] }
  // No wounds are noted before the first fight, which counts as full health.
  expect(guards.info.every(({ value }) => value === 100)).toBe(true)
  expect([fight(KIND, '2'), ask('VESTIGE_REWARD_FIGHT', 1, 4)]).toEqual([REFUSED, REFUSED])
  for (const tier of [1, 2, 3]) expect(fight(KIND, String(tier))).toBe(1)
  expect(player.values[OLD_COINS], 'enough for one of his goods').toBeGreaterThanOrEqual(
    Math.min(...Object.values(vestigeSell).map(({ cost }) => cost[0]!.num)),
  )
  // Halt 3 is behind by now; halt 4 is next but holds a chest, so it cannot be fought.
  expect([info().thisTierId, info().partnerHpInfo.length, fight(KIND, '3'), fight(KIND, '4')]).toEqual([4, 5, REFUSED, REFUSED])

  const { sell } = ask('VESTIGE_REWARD_FIGHT', 1, 4) as { sell: string[] }
  // Halt 4 is listed as long as its trader has something unsold.
  expect([sell.length, ask('VESTIGE_REWARD_FIGHT', 1, 4), info().lastTier]).toEqual([3, REFUSED, ['4']])
  // Goods come as id_sold, so parseInt stops at the underscore and leaves the id.
  const goods = Number.parseInt(sell[0]!, 10)
  player.values[OLD_COINS] = 0
  expect(ask('VESTIGE_SELL', 4, goods), 'without old coins').toBeGreaterThan(10_000)
  give([OLD_COINS, 10_000])
  // The first sale succeeds although the same one was refused before: a refusal must leave the
  // goods unsold. Halt 1 has no trader.
  expect([ask('VESTIGE_SELL', 4, goods), ask('VESTIGE_SELL', 4, goods), ask('VESTIGE_SELL', 1, goods)]).toMatchObject([
    { goodsId: goods },
    REFUSED,
    REFUSED,
  ])
  const first = vestige[1]!.tier[1]!.rewards[0]!
  expect(info().rewards.find(({ id }) => id === first.id)!.num).toBeGreaterThan(first.num)

  const won = ask('BATTLE_PASS_REWARD', PASS.relic, 0)
  // Three fights and one chest make 4 points.
  expect(won, 'each halt raises the pass').toMatchObject({ data: { point: 4, rewardKeyList: [{ key: 2, list: [1] }] } })
  expect(ask('BATTLE_PASS_REWARD', PASS.relic, 0)).toEqual(REFUSED)
})

test('a friend’s hero comes along once he is hired, and stands beside the player’s own', () => {
  const { ask, fight, player } = fighterWith(1_004_221, 60, relic, friends)
  ask('VESTIGE_CHECK_DIFFICULTY', 1)
  type Offers = { hirePartnerInfo: { playerId: number; pid: number; tableId: number; hire: number; type: number }[] }
  const offers = () => (ask('VESTIGE_HIRE_PARTNER_INFO') as Offers).hirePartnerInfo
  const { playerId, pid, tableId } = offers()[0]!
  // A borrowed hero stands in a formation under his negative table id.
  player.own.lineups = { [KIND]: [{ key: 1, formation: 1, list: [-tableId, 0, 0, 0, 0, 0, 0, 0, 0] }] }
  expect(fight(KIND, '1'), 'not hired yet').toEqual(REFUSED)
  expect([ask('VESTIGE_HIRE_PARTNER', playerId, pid), ask('VESTIGE_HIRE_PARTNER', playerId, pid)]).toMatchObject([{ playerId }, REFUSED])
  expect([offers()[0], fight(KIND, '1')]).toMatchObject([{ hire: 1, type: 3 }, expect.any(Number)])
  const own = (player.own.heroes as { pid: number }[])[0]!.pid
  expect([ask('VESTIGE_DISPATCH_PARTNER', own), ask('VESTIGE_DISPATCH_PARTNER', own)]).toEqual([{ pid: own }, REFUSED])
  // The choice is stored with its week, so a later week frees it.
  clock.shift += 7 * 86_400_000
  expect(ask('VESTIGE_DISPATCH_PARTNER', own), 'each week he may choose anew').toEqual({ pid: own })
  // The clock is shared, so it goes back to where it was.
  clock.shift -= 7 * 86_400_000
})
