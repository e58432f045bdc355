/*
 * Sends carts on their way and follows what can happen to them: arrival, robbery by a player or by
 * strangers, and a comrade's guard. Time is moved through `clock.shift`, and chance is fixed by
 * mocking `Math.random` where a cart's fate depends on it. The players act through requests, read
 * back by the helpers in `eyes`, and rob with an ordinary fight whose parameter is the cart's id.
 * Tests that change the clock, the mock or `lines` put them back at their end, because all of them
 * are shared.
 */
import { expect, test, vi } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { MANAGE } from '#features/legion/membership/settings'
import { clock } from '../../server/clock'
import { COIN, INGOT, lines } from '../../server/play'
import { ROBBERIES, RUNS, escort as rows } from '../../tables/world/escort'
import { legionWith } from '../legion/legions.fixture'
import { fighterWith, REFUSED } from '../pve/trials.fixture'
import escort from './escort'

const KIND = BattleType.ESCORT
const MINUTE = 60_000
/**
 * Reads the first item of a reward, which the tests compare with the change in `COIN`. The three
 * rewards are what the owner gets, what a robber takes, and what a helper is paid.
 */
const coins = (quality: number, of: 'reward1' | 'reward2' | 'reward3') => rows[quality]![of][0]!.num
interface Cart {
  cartId: number
  playerId: number
  quality: number
  endTime: number
  assist: number
  robberyPlayerIds: number[]
}
interface Main {
  remainTimes: number
  remainRobberyTimes: number
  nowQuality: number
  unlockQuality: number
  nextRefRobberyTime: number
  battlerecords: { battleType: number; win: number; playerId: number }[]
}
/**
 * Each of these asks anew when called, so a test sees the state after its latest step. `go` is the
 * exception: it sends a cart off and uses up a run.
 */
const eyes = ({ ask }: Pick<ReturnType<typeof fighterWith>, 'ask'>) => ({
  main: () => ask('ESCORT_MAIN') as Main,
  own: () => (ask('ESCORT_OWN_CARTS') as { carts: Cart[] }).carts,
  prey: (others = false) => (ask('ESCORT_PREY', Number(others)) as { carts: Cart[] }).carts,
  go: () => (ask('ESCORT_ESCORT_SUPPLIES') as { cart: Cart }).cart,
})
/** Without chance: nobody lies in wait, and the next cart is the plainest. */
const calm = () => vi.spyOn(Math, 'random').mockReturnValue(0.9999)

test('a cart takes its time and is unloaded once; runs come back by and by', () => {
  const { shift } = clock
  calm()
  const one = fighterWith(1_004_310, 40, escort)
  const { main, own, go } = eyes(one)
  one.give([INGOT, 1000])
  expect(main()).toMatchObject({ remainTimes: RUNS.most, nowQuality: 1, unlockQuality: 1, nextRefRobberyTime: 0 })
  // Raising lifts the next cart to quality 2; unlocking answers with 2 as well.
  expect([one.ask('ESCORT_RAISE'), one.ask('ESCORT_UNLOCK')]).toEqual([{ quality: 2 }, { quality: 2 }])
  const { cartId, quality } = go()
  // The cart is still on its way, so there is nothing to unload.
  expect([quality, one.ask('ESCORT_TAKE_REWARD', cartId)]).toEqual([2, REFUSED])
  // `go` above has used one run, so this uses the others: of 4, three more. The next request is
  // then refused.
  for (let left = RUNS.most - 1; left > 0; left--) go()
  expect([one.ask('ESCORT_ESCORT_SUPPLIES'), main().remainTimes, own().length]).toEqual([REFUSED, 0, RUNS.most])

  // Long enough both for one run to come back and for the carts to arrive.
  clock.shift += RUNS.restored * MINUTE
  expect(main().remainTimes).toBe(1)
  const before = one.player.values[COIN] ?? 0
  one.ask('ESCORT_TAKE_REWARD', cartId)
  expect([one.player.values[COIN]! - before, one.ask('ESCORT_TAKE_REWARD', cartId)]).toEqual([coins(2, 'reward1'), REFUSED])
  // Id 0 unloads everything that has arrived; once no cart is left, it is refused too.
  one.ask('ESCORT_TAKE_REWARD', 0)
  expect([own(), one.ask('ESCORT_TAKE_REWARD', 0)]).toEqual([[], REFUSED])
  // Time for all runs to return. At the full number nothing more is awaited, so the next moment is
  // 0.
  clock.shift += RUNS.most * RUNS.restored * MINUTE
  expect(main()).toMatchObject({ remainTimes: RUNS.most, nextRefRobberyTime: 0 })
  clock.shift = shift
  vi.restoreAllMocks()
})

test('a robber takes his share of a cart once, and both hear of it; who has arrived is safe', () => {
  const { shift } = clock
  calm()
  const [owner, robber] = [fighterWith(1_004_311, 5, escort), fighterWith(1_004_312, 200, escort)]
  // Both carts leave while chance is fixed, so no stranger spoils the count. One is robbed on its
  // way, the other is tried after it has arrived.
  const { cartId } = eyes(owner).go()
  const late = eyes(owner).go()
  vi.restoreAllMocks()
  expect(
    eyes(robber)
      .prey()
      .map((cart) => cart.cartId),
  ).toContain(cartId)
  // Nobody robs his own cart, and a robber gets at the same one just once.
  expect([owner.fight(KIND, `${cartId}`), robber.fight(KIND, `${cartId}`), robber.fight(KIND, `${cartId}`)]).toEqual([REFUSED, 1, REFUSED])
  // The robber's own records show type 2, the owner's show type 0 with the robber's id and no win.
  expect(eyes(robber).main()).toMatchObject({ remainRobberyTimes: ROBBERIES.most - 1, battlerecords: [{ battleType: 2, win: 1 }] })
  expect(eyes(owner).main().battlerecords).toMatchObject([{ battleType: 0, win: 0, playerId: robber.player.id }])
  // After half an hour the carts are there, and the second can't be robbed any more.
  clock.shift += 30 * MINUTE
  expect(robber.fight(KIND, `${late.cartId}`)).toEqual(REFUSED)
  const before = owner.player.values[COIN] ?? 0
  owner.ask('ESCORT_TAKE_REWARD', cartId)
  // What the robber took is missing from the owner's pay: with 100 for the cart and a share of 20,
  // he would get 80.
  expect(owner.player.values[COIN]! - before).toBe(coins(1, 'reward1') - coins(1, 'reward2'))
  clock.shift = shift
})

test('strangers lie in wait for a cart', () => {
  const { shift } = clock
  const one = fighterWith(1_004_313, 60, escort)
  one.player.own.strength = { value: 1e9 } // there are some who dare
  const { go, main } = eyes(one)
  // A low draw brings strangers out. It is in force for the departure alone, yet the robbery shows
  // up later, so the ambush is settled when the cart leaves.
  vi.spyOn(Math, 'random').mockReturnValue(0.1)
  go()
  vi.restoreAllMocks()
  // One minute short of the half hour used above.
  clock.shift += 29 * MINUTE
  main() // whoever comes by finds out
  expect(main().battlerecords).toMatchObject([{ battleType: 0 }])
  clock.shift = shift
})

test('a comrade who agrees is rewarded and guards the next cart', () => {
  const { leader, member, outsider } = legionWith(escort)
  // Gives both a line that does nothing, so that they pass for being online.
  for (const { player } of [leader, member]) lines.set(player.id, { send() {}, drop() {}, kick() {} })
  // The outsider belongs to no legion with them, so inviting fails in either direction.
  expect([outsider.ask('ESCORT_INVITE', member.player.id), leader.ask('ESCORT_INVITE', outsider.player.id)]).toEqual([REFUSED, REFUSED])
  leader.ask('ESCORT_INVITE', member.player.id)
  const before = member.player.values[COIN] ?? 0
  // He was never invited, so there is nothing to reply to.
  expect(outsider.ask('ESCORT_REPLY_INVITE', leader.player.id, 1)).toEqual(REFUSED)
  // The member agrees twice, but the coins below come to a single reward.
  for (const _ of [1, 2]) member.ask('ESCORT_REPLY_INVITE', leader.player.id, 1)
  expect(member.player.values[COIN]! - before).toBe(coins(1, 'reward3'))
  expect(leader.ask('ESCORT_HELPERS')).toMatchObject({ helpers: [{ playerId: member.player.id, assistTime: -1, assistCount: 2 }] })
  const [first, second] = [eyes(leader).go(), eyes(leader).go()]
  // The guard goes with the first cart; the second leaves without one.
  expect([first.assist, second.assist]).toEqual([1, 0])
  expect(outsider.ask('ESCORT_GET_ASSIST_INFO', first.cartId)).toMatchObject({ playerId: member.player.id })
  // Having left the legion, he can be shown the leader's carts as prey, which lets the test tell
  // the guarded one from the other.
  member.ask('GROUP_MANAGE', MANAGE.leave, 0, member.player.id)
  const seen = eyes(member).prey()
  expect(
    [first, second].map(({ cartId }) => seen.some((cart) => cart.cartId === cartId)),
    'nobody robs what he guards',
  ).toEqual([false, true])
  for (const { player } of [leader, member]) lines.delete(player.id)
})
