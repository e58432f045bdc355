/*
 * Tests the hero drawing event through its requests: paying for draws, the bought pass, packs and
 * goods, and the change to a following event. The helper enter adds purchases and counted deeds to
 * the common test player, and each test takes an id of its own so that no state carries over. In
 * these requests a number means a refusal, while a reward taken with success returns undefined.
 */
import { expect, test } from 'vitest'
import { clock } from '../../server/clock'
import { credit } from '../../server/credit'
import { turn } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { activityControl } from '../../tables/activityControl'
import { COUNT } from '../../tables/task'
import { JADE } from '../../tables/things'
import drawHero from './draw-hero'

const GONG = 1141
const STAR = 1142
const PASS = 541
const LARGE = 544
/** The second of those that begin every fortnight: it runs on a fresh realm's first day. */
const EVENT = 2_047_001
interface Info {
  allTimes: number
  limitTimes: number
  integral: number
  integralTasks: number[]
  tasks: number[]
  accumulateTasks: number[]
  records: object[]
  buyGift: { key: number; value: number }[]
}
const enter = (id: number) => {
  const one = playerWith(id, drawHero)
  return {
    ...one,
    info: () => one.ask('DRAWC_GET_INFO') as Info,
    buy: (charge: number) => turn(one.player, (me) => void credit(me, charge)),
    did: (kind: number, times: number) => turn(one.player, (me) => void me.did(kind, times)),
  }
}

test('a draw takes tokens, then jade so often a day; each leaves a star and counts', () => {
  const { ask, give, info, player } = enter(1_000_130)
  give([GONG, 12], [JADE, 20_000])
  for (const refused of [0, 2, 11]) expect(ask('DRAWC_RAFFLE', refused)).toBeTypeOf('number')
  expect(ask('DRAWC_TASK_REWARD', 1)).toBeTypeOf('number')
  expect((ask('DRAWC_RAFFLE', 10) as { rewards: object[]; states: number[] }).rewards).toHaveLength(10)
  expect([player.bag[GONG], player.values[JADE]]).toEqual([2, 20_000])
  // The 2 tokens left cannot pay for ten, so these 50 draws cost 10,000 jade, 200 apiece. The
  // tokens stay untouched.
  for (let i = 0; i < 5; i++) ask('DRAWC_RAFFLE', 10)
  expect([player.bag[GONG], player.values[JADE]]).toEqual([2, 10_000])
  // Ten more would make 60 jade draws, past the day's limit, and 2 tokens are too few.
  expect(ask('DRAWC_RAFFLE', 10), 'no more jade today').toBeTypeOf('number')
  // allTimes counts the 10 draws for tokens as well, limitTimes only the 50 for jade.
  expect(info()).toMatchObject({ allTimes: 60, limitTimes: 50, records: { length: 60 } })
  expect(player.bag[STAR]).toBe(60)
  expect([1, 2, 3].map((id) => ask('DRAWC_TASK_REWARD', id))).toEqual([undefined, undefined, undefined])
  // Reward 1 is already taken, 4 is not reached with 60 draws, and 99 does not exist.
  for (const refused of [1, 4, 99]) expect(ask('DRAWC_TASK_REWARD', refused)).toBeTypeOf('number')
  expect(info().accumulateTasks).toEqual([1, 2, 3])
})

test('once the pass is bought, what was done today counts for it', () => {
  const { ask, buy, did, info } = enter(1_000_131)
  did(COUNT.login, 1)
  did(COUNT.recruits, 9)
  // Without the pass the deeds bring no points, yet they stay in the day's count.
  expect([info().integral, ask('DRAWC_INTEGRAL_REWARD', 1)]).toEqual([0, expect.any(Number)])
  buy(PASS)
  // The login counts at once for 10 points; 9 recruits are still short of their task.
  expect(info()).toMatchObject({ integral: 10, integralTasks: [1] })
  did(COUNT.recruits, 1)
  did(COUNT.spent, 500)
  // The tenth recruit and the 500 spent complete two more tasks, together worth 40.
  expect(info().integral).toBe(50)
  // The first stage can be taken once, and 50 points do not reach the second.
  expect([1, 1, 2].map((stage) => ask('DRAWC_INTEGRAL_REWARD', stage))).toEqual([undefined, expect.any(Number), expect.any(Number)])
  expect(info().tasks).toEqual([1])
})

test('packs and goods end at their limits, where they have one', () => {
  const { ask, buy, give, info, player } = enter(1_000_132)
  give([STAR, 300])
  expect([1, 1, 1, 2].map((gift) => typeof ask('DRAWC_FREE_GIFT', gift))).toEqual(['undefined', 'undefined', 'number', 'number'])
  for (let i = 0; i < 4; i++) buy(LARGE)
  expect(info().buyGift).toEqual([
    { key: 1, value: 2 },
    { key: 4, value: 4 },
  ])
  // Two tokens from the free pack taken twice, and 88 from each of the four large ones, 354 in
  // all.
  expect(player.bag[GONG]).toBe(2 + 4 * 88)
  // Three of good 2 exceed its limit and cost nothing; thirty of good 7 take 60 stars, which
  // leaves 240 of 300.
  expect([ask('DRAWC_BUY_SHOP', 2, 3), ask('DRAWC_BUY_SHOP', 7, 30)]).toEqual([expect.any(Number), undefined])
  expect(player.bag[STAR]).toBe(240)
})

test('the next event begins with a new pass, new counts and full shelves; what was reached in the last one comes by mail', () => {
  const { ask, buy, give, info, player } = enter(1_000_133)
  give([GONG, 10], [STAR, 200])
  buy(PASS)
  ask('DRAWC_RAFFLE', 10)
  ask('DRAWC_FREE_GIFT', 1)
  ask('DRAWC_BUY_SHOP', 1, 1)
  // A copy of the event under a new id, open from day 366 to 400, so that the shift of 370 days
  // lands inside it.
  activityControl[99] = { ...activityControl[EVENT]!, id: 99, openTime: '366', closeTime: '400' }
  clock.shift = 370 * 86_400_000
  // The end time is set aside, and the exact comparison below then proves that nothing else is
  // left over.
  const { endTime: _, ...next } = info() as Info & { endTime: number }
  const none = {
    allTimes: 0,
    limitTimes: 0,
    integral: 0,
    buyIntegralGift: 0,
    records: [],
    tasks: [],
    integralTasks: [],
    accumulateTasks: [],
  }
  expect(next).toEqual({ ...none, activityId: 99, mainId: 1, buyShops: [], buyGift: [] })
  const [letter] = player.own.mails as { title: string; rewards: { id: number; num: number }[] }[]
  expect([letter!.title, letter!.rewards.map(({ id, num }) => [id, num])]).toEqual([
    '聚宝点将奖励;三国书吏',
    [
      [GONG, 1],
      [1013, 5],
    ],
  ])
  // The clock and the table are shared, so both are put back for whatever runs next.
  clock.shift = 0
  delete activityControl[99]
})
