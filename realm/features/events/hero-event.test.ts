/*
 * Plays the hero event through requests sent with ask, through payments handed to the credit
 * module, and by moving the clock. Together the tests settle which heroes may be exchanged, what a
 * run keeps for itself, and what happens to a payment that arrives once the run is over. Each test
 * has a player id of its own, while the clock and the world are shared, so the shift of the clock
 * is undone after each test.
 */
import { afterEach, expect, test } from 'vitest'
import { clock } from '../../server/clock'
import { deliver, sells, sold } from '../../server/credit'
import { INGOT, turn } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { world } from '../../server/world'
import { errors } from '../../tables/error'
import '../commerce/battle-pass'
import { everOwned } from '../heroes/heroes'
import lineups from '../main/lineups'
import wishes from '../recruit/directed-wish'
import event from './hero-event'

/**
 * Milliseconds, since clock.shift is set in them here; the event's own code reckons a day in
 * seconds.
 */
const DAY = 86_400_000
const ORDER = 12
const LAMP = 1101
const PASS = 30_720
const { hero, items, soldOut, early, taken, over } = errors
afterEach(() => {
  clock.shift = 0
})
interface Hero {
  pid: number
  tid: number
  stars: number
  failureTime?: number
}

test('heroes are exchanged who were not raised, lent or needed, three at most', () => {
  const { ask, give, player } = playerWith(1_000_311, event, lineups)
  ask('LINEUP_GET') // who comes later stands in no lineup
  give([201, 1, 5], [101, 1, 6], [103, 1, 5], [102, 1, 5], [301, 1, 5])
  const heroes = player.own.heroes as Hero[]
  // The first hero is one the player had before the gift, so guanyu is the 201, raised the 101
  // with six stars, lent the 103, and two heroes remain as others.
  const [, guanyu, raised, lent, ...others] = heroes as [Hero, Hero, Hero, Hero, ...Hero[]]
  lent.failureTime = clock.second() + 999
  const change = ({ pid }: Hero, tid: number) => ask('FIGHTER_ACTIVITY_DISPLACE', pid, tid)
  // This exchange is allowed in itself, so the refusal shows that the cost alone is lacking.
  expect(change(guanyu, 203)).toBe(items.code)
  player.values[ORDER] = 1000
  // Refused in turn for a sixth star, for a time limit, for a target that may not be had for this
  // hero, and for a target he already is.
  expect([change(raised, 203), change(lent, 203), change(guanyu, 401), change(guanyu, 201)]).toEqual(Array(4).fill(hero.code))
  const now = () => (player.own.heroes as Hero[]).find(({ pid }) => pid === guanyu.pid)
  // He is found by his old pid: the exchange changes the hero in place, keeps his five stars and
  // costs 100 of the 1000.
  expect([change(guanyu, 203), now(), player.values[ORDER]]).toMatchObject([{ displaceTimes: 1 }, { tid: 203, stars: 5 }, 900])
  expect(everOwned({ player })).toContain(203)
  expect([...others.map((one) => change(one, 202)), change(guanyu, 201)]).toMatchObject([
    { displaceTimes: 2 },
    { displaceTimes: 3 },
    soldOut.code,
  ])
})

test('days, packs and wishes of the event are its own, and begin anew with the next one', () => {
  const { ask, player } = playerWith(1_000_312, event, wishes)
  const day = (n: number) => ask('FIGHTER_ACTIVITY_LOGIN_REWARD', n)
  // Offers the charge to the handlers in sold until one accepts it, as a real payment would be.
  const pay = (charge: number) =>
    turn(player, (me) => {
      expect(sold.some((take) => take(me, charge))).toBe(true)
      return new Uint8Array([0])
    })
  const gifts = () => (ask('FIGHTER_ACTIVITY_SHOP_INFO') as { giftIds: number[] }).giftIds
  const bought = (name: 'FIGHTER_ACTIVITY_WISH_GET_INFO' | 'FIXED_BONUS_GET_INFO') => (ask(name) as { buyTimes: object[] }).buyTimes
  expect([day(1), day(1), day(2)]).toEqual([{ day: 1 }, taken.code, early.code])
  pay(30_724)
  expect(gifts()).toEqual([1])
  // Each pack of the shop sells once in a run, so the same charge fails the second time.
  expect(() => pay(30_724)).toThrow()
  pay(30_722)
  // The wish of the event and the fixed one run on the same code but count apart: the purchase
  // shows in the first and leaves the second empty.
  expect([player.bag[LAMP], bought('FIGHTER_ACTIVITY_WISH_GET_INFO'), bought('FIXED_BONUS_GET_INFO')]).toEqual([
    5,
    [{ key: 2, value: 1 }],
    [],
  ])
  clock.shift = 7 * DAY
  expect(ask('FIGHTER_ACTIVITY_LOGIN_INFO')).toBe(over.code)
  // A week after the start the event is over, and two weeks after it the next run is on, with no
  // pack bought and day 1 open again.
  clock.shift = 14 * DAY
  expect([gifts(), day(1)]).toEqual([[], { day: 1 }])
})

test('who has only begun to pay for the pass of the event is no buyer; who pays as it ends gets jade, and is told why', () => {
  const { player } = playerWith(1_000_313, event)
  // Asking whether the pass can be sold must not enter the player among its buyers.
  expect([sells(player, PASS), world.ours.passBuyers ?? {}]).toEqual([true, {}])
  clock.shift = 7 * DAY
  expect(sells(player, PASS)).toBe(false)
  // Delivered although it is no longer sold, as when the payment was begun in time and arrived
  // late.
  deliver(player, PASS)
  expect(player.values[INGOT]).toBe(680)
  expect(player.own.mails).toMatchObject([{ context: expect.stringContaining('折为680玉币') }, {}, {}])
})
