/*
 * Checks the themed feast from the player's side: boxes, lucky bags, the road of battles, tasks,
 * packs and login days. `goTo` moves the clock to a day on which a certain feast, or none, is
 * held, and `visitor` supplies a player together with a typed view of the feast's state. Items and
 * counters are set directly, so the expected numbers follow from what a test put there. The last
 * test walks through several days to see what is kept and what begins anew.
 */
import { afterEach, expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import type { Reply } from '#net/messages'
import { clock } from '../../server/clock'
import { sold } from '../../server/credit'
import { turn } from '../../server/play'
import { goTo, playerWith } from '../../server/test-player'
import { errors } from '../../tables/error'
import { subjectActivityBoxLib, subjectActivityFD } from '../../tables/events/subjectActivity'
import { COUNT } from '../../tables/task'
import { JADE } from '../../tables/things'
import { fighterWith } from '../pve/trials.fixture'
import feast from './themed-activity'

/**
 * Days for `goTo`: two on which different feasts are held, and one without any.
 */
const BOATS = 1
const SNOW = 15
const NONE = 8
const DUMPLING = 1171
const FORTUNE = 1172
const { items, unknown, taken, early, soldOut, beaten, over } = errors
afterEach(() => {
  clock.shift = 0
})
/**
 * Wraps the info request, since most checks read the state through the same reply that a client
 * gets.
 */
const visitor = (id: number) => {
  const one = playerWith(id, feast)
  return { ...one, info: () => one.ask('SUBJECT_ACTIVITY_INFO') as Reply<'SUBJECT_ACTIVITY_INFO'> }
}

test('each box is paid once and holds another thing; the chosen one can be changed until it is out', () => {
  goTo(BOATS)
  const { player, ask, info } = visitor(1_000_701)
  const open = (place: number) => ask('SUBJECT_ACTIVITY_BOX_OPEN', 1, place)
  // A box costs 2, so 19 boxes take 38 of the 39 and leave 1, too little for the last.
  player.bag[DUMPLING] = 39
  // No box opens before a reward has been chosen, and 99 is not on offer.
  expect([open(1), ask('SUBJECT_ACTIVITY_BOX_SELECT', 99)]).toEqual([unknown.code, unknown.code])
  const { subId } = subjectActivityBoxLib[1]!
  const places = Object.keys(subId).map(Number)
  for (const place of places.slice(0, -1)) {
    // Type 2 marks the content that stands for the chosen reward. Once it has been found the
    // choice is fixed; until then the same choice may be sent again.
    const isOut = info().boxLocationValue.some(({ value }) => subId[value]!.type === 2)
    expect(ask('SUBJECT_ACTIVITY_BOX_SELECT', 5)).toBe(isOut ? taken.code : undefined)
    expect(open(place)).toMatchObject({ boxSelectId: 5 })
  }
  // Place 1 is already open, place 21 does not exist, and place 20 is free but cannot be paid for.
  expect([open(1), open(21), open(20), player.bag[DUMPLING]]).toEqual([unknown.code, unknown.code, items.code, 1])
  player.bag[DUMPLING] = 2
  open(20)
  const found = info().boxLocationValue.map(({ value }) => value)
  // The contents found, once sorted, equal the place numbers, so nothing came twice and nothing is
  // missing. The chosen item arrived exactly once.
  expect([found.sort((a, b) => a - b), info().boxRecord.length, player.bag[DUMPLING], player.bag[5001]]).toEqual([places, 20, undefined, 1])
})

test('a first prize is in one of so many lucky bags at most, and nothing is in one that is not paid', () => {
  goTo(SNOW)
  const { player, ask } = visitor(1_000_702)
  const kinds = Object.entries(subjectActivityFD[2]!.type)
  expect(ask('SUBJECT_ACTIVITY_BAG_OPEN', 1)).toBe(items.code)
  for (const [kind, { num, cost }] of kinds) {
    // Exactly enough for 300 bags, so the purse must be empty afterwards.
    player.bag[FORTUNE] = 300 * cost[0]!.num
    const drawn = Array.from({ length: 300 }, () => (ask('SUBJECT_ACTIVITY_BAG_OPEN', Number(kind)) as { subId: number }).subId)
    // Cuts the draws at every first prize, whose id is 1, and measures the runs between: "2314"
    // gives runs of 2 and 1. This works while the ids have a single digit.
    const waits = drawn
      .join('')
      .split('1')
      .map(({ length }) => length)
    // A run must stay below `num`, because the bag with that number holds the first prize at the
    // latest.
    expect([Math.max(...waits) < num, player.bag[FORTUNE]]).toEqual([true, undefined])
  }
})

test('the road is fought stage by stage; a chapter pays once it is cleared, and only once', () => {
  goTo(BOATS)
  const { ask, fight } = fighterWith(1_000_703, 99, feast)
  const claim = (chapter: number) => ask('SUBJECT_ACTIVITY_CHAPTER_REWARD', chapter)
  const next = () => fight(BattleType.SUBJECTACT, '')
  // The first chapter has three stages: after two wins its reward is still refused, after the
  // third it is paid. Chapter 6 is not on this road.
  expect([next(), next(), claim(1), next(), claim(1), claim(1), claim(2), claim(6)]).toEqual([
    ...[1, 1, early.code, 1, undefined],
    ...[taken.code, early.code, unknown.code],
  ])
  // Twelve more wins finish the road of five chapters with three stages each.
  for (let stage = 4; stage <= 15; stage++) expect(next()).toBe(1)
  expect([next(), claim(5)]).toEqual([beaten.code, undefined])
  expect(ask('SUBJECT_ACTIVITY_INFO')).toMatchObject({ assistChapterThrough: { key: 5, value: 3 }, assistChapterReward: [1, 5] })
})

test('tasks, packs and days: what is daily begins anew each day, everything with the next feast', () => {
  goTo(BOATS)
  const { player, ask, info } = visitor(1_000_704)
  const did = (count: number, times: number) =>
    turn(player, (me) => {
      me.did(count, times)
      return new Uint8Array([0])
    })
  // Offers a payment to the registered sellers until one accepts it; a charge that nobody knows
  // fails the test.
  const pay = (charge: number) =>
    turn(player, (me) => {
      expect(sold.some((take) => take(me, charge))).toBe(true)
      return new Uint8Array([0])
    })
  const task = (id: number) => ask('SUBJECT_ACTIVITY_TASK_REWARD', id)
  const buy = (id: number) => ask('SUBJECT_ACTIVITY_GIFT_BUY', id)
  const day = (id: number) => ask('SUBJECT_ACTIVITY_LOGIN_REWARD', id)
  const bought = (id: number) => info().buyGiftTimes.find(({ key }) => key === id)?.value
  // One short of the 30 that task 14 needs, but enough for task 3.
  did(COUNT.recruits, 29)
  expect([task(3), task(3), task(14), day(1), day(2)]).toEqual([undefined, taken.code, early.code, undefined, early.code])
  player.values[JADE] = 200
  // Pack 5 is refused here because it is sold for a payment, which follows below.
  expect([buy(1), buy(1), buy(2), buy(3), buy(5), buy(8), buy(8)]).toEqual([
    ...[undefined, soldOut.code, undefined, errors.ingots.code],
    ...[unknown.code, undefined, errors.ingots.code],
  ])
  pay(31_601)
  expect([bought(1), bought(2), bought(5)]).toEqual([1, 1, 1])
  goTo(BOATS + 1)
  did(COUNT.recruits, 1)
  // Task 3 and packs 1 and 2 are daily and start again. Task 14 adds up both days, 29 + 1 = 30,
  // and pack 5 stays bought for the whole feast.
  expect([task(3), task(14), buy(1), bought(2), bought(5), day(2)]).toEqual([early.code, undefined, undefined, 0, 1, undefined])
  goTo(NONE)
  expect([day(3), info()]).toEqual([over.code, {}])
  goTo(SNOW)
  expect(info()).toMatchObject({ loginRewards: [], taskReward: [], assistChapterThrough: { key: 0 } })
  // Another feast has begun, so the purchase of pack 5 and the 30 recruits no longer count.
  expect([bought(5), task(14)]).toEqual([0, early.code])
})
