/*
 * Checks three kinds of packs: daily packs with their extra box, the bundle that covers several
 * days, and jade packs that open step by step. Payments go through `pay`, and a new day is made by
 * emptying the player's `spans`, where the daily counts are kept, without moving the clock.
 */
import { expect, test } from 'vitest'
import { pay, sells } from '../../server/credit'
import { INGOT } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { dailyPreferentia, dailyPreferentiabundled, ybGift } from '../../tables/commerce/smallPacks'
import { DAILY_PACKS, optionalBox } from '../../tables/commerce/valuePacks'
import small from './small-packs'
import values from './value-packs'

const refused = expect.any(Number)
const BUNDLE = dailyPreferentiabundled[1]!.chargeId

test('a pack of the day is sold once a day; when it has been bought often enough it brings a box', () => {
  const { player, ask } = playerWith(1_000_537, values)
  const { chargeId } = DAILY_PACKS[3]!
  const { need, lv } = optionalBox[chargeId]!
  const [{ id, num }] = lv[0]!.reward as [{ id: number; num: number }]
  // The pack may hold the same item as the box; its share is subtracted so that `gains` shows the
  // box alone.
  const alone = DAILY_PACKS[3]!.item.find((item) => item.id === id)?.num ?? 0
  const gains = Array.from({ length: need + 2 }, () => {
    const before = player.bag[id] ?? 0
    pay(player, chargeId)
    expect(sells(player, chargeId)).toBe(false)
    player.spans = {} // the next day
    return player.bag[id]! - before - alone
  })
  // The first `need` purchases bring no box, the next one does, and the one after that counts from
  // the start. With a need of 3 the gains are 0, 0, 0, `num`, 0.
  expect(gains).toEqual([...Array(need).fill(0), num, 0])
  expect([1, 1, 2, 3].map((kind) => ask('SUPER_AFFORDABLE_GET_DAILY_FREE_GIFT', kind))).toEqual([
    { type: 1 },
    refused,
    { type: 2 },
    refused,
  ])
})

test('whoever has bought all days together claims each day, and pays for nothing twice', () => {
  const { player, ask } = playerWith(1_000_640, small)
  const claim = (id: number) => ask('DAILY_PREFERENTIA_RECEIVE_REWARD', id)
  const days = () => (ask('DAILY_PREFERENTIA_GET_INFO') as { remainDays: number }).remainDays
  // Day 1 can be claimed without paying, while day 2 is refused until something was bought.
  expect([claim(2), claim(1), sells(player, BUNDLE)]).toEqual([refused, {}, true])
  pay(player, BUNDLE)
  // The bundle also stops the sale of the single packs, as the third one shows.
  expect([sells(player, BUNDLE), sells(player, dailyPreferentia[3]!.chargeId), days()]).toEqual([false, false, 7])
  expect([claim(2), claim(2), claim(3), days()]).toEqual([{}, refused, {}, 7])
  player.spans = {}
  // A new day uses up one of the 7 whether or not anything is claimed, and claiming doesn't use up
  // another.
  expect([days(), claim(2), days()]).toEqual([6, {}, 6])
})

test('a step of the jade packs opens when the one before is used up', () => {
  const { player, ask } = playerWith(1_000_999, small)
  player.values = { [INGOT]: 10_000 }
  const buy = (step: number) => ask('CURRENCY_GIFT_BUY', 1, step)
  const { limit } = ybGift[1]!.id2[1]!
  expect(buy(2)).toEqual(refused)
  // Step 1 is bought up to its limit; one more is refused, and from then on step 2 sells.
  expect(Array.from({ length: limit }, () => buy(1))).not.toContainEqual(refused)
  expect([buy(1), buy(2)]).toEqual([refused, { data: { key: 1, value: 2, valueStr: '1' } }])
})
