/*
 * Drives the welfare handlers with a test player, whose requests go through `ask` and whose
 * payments go through `buy`. Both give back the refusal's code instead of throwing, so a whole
 * sequence of calls can stand in one array and be compared at once. Time passes by moving
 * `clock.shift` forward. It is not put back between the tests, so a later test starts on the day
 * where the one before it stopped and must count from there.
 */
import { expect, test } from 'vitest'
import { clock } from '../../server/clock'
import { pay, vipLevel } from '../../server/credit'
import type { Refusal } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { cardForLife, lifetimeCard, weekCards } from '../../tables/commerce/welfare'
import { JADE } from '../../tables/things'
import welfare from './welfare'

const TAKEN = 10_056
const EARLY = 10_057
const DAY = 86_400_000
const PACK_30 = 2
const PACK_98 = 4
const begin = (id: number) => {
  const { player, ask } = playerWith(id, welfare)
  // A payment that goes through gives `undefined` and a refused one gives its code, which lets
  // success and refusal stand side by side in an expected array.
  const buy = (charge: number) => {
    try {
      return void pay(player, charge)
    } catch (error) {
      return (error as Refusal).code
    }
  }
  return { player, ask, buy, jade: () => player.values[JADE] ?? 0 }
}
const late = (days: number) => {
  clock.shift += days * DAY
}

test('days are signed in turn, one a day, once more for a recharge, and begin anew with the month', () => {
  // The 3 days added further down must stay in the same month, or the count would begin anew too
  // soon. From the 21st on, 14 days lead into the first half of the next month; on the 20th itself
  // 3 more days are still the 23rd.
  late(new Date(clock.now()).getUTCDate() > 20 ? 14 : 0) // far enough from the month's end
  const { ask, buy } = begin(1_000_221)
  // With nothing signed the next day is 1, so 2 is early. After day 1 is signed, asking for 1
  // again is the second claim, which needs a recharge, and 2 has to wait for tomorrow.
  expect([ask('SIGN_IN_REWARD', 2), ask('SIGN_IN_REWARD', 1), ask('SIGN_IN_REWARD', 1), ask('SIGN_IN_REWARD', 2)]).toEqual([
    EARLY,
    {},
    TAKEN,
    EARLY,
  ])
  buy(PACK_30)
  expect([ask('SIGN_IN_REWARD', 1), ask('SIGN_IN_REWARD', 1)]).toEqual([{}, TAKEN])
  // Days on which the player stayed away are not counted: three days later the next one to sign is
  // still 2.
  late(3)
  expect([ask('SIGN_IN_REWARD', 2), ask('SIGN_IN_INFO')]).toMatchObject([{}, { signed: 2, isToday: 1, charge: 0, chargeValue: 0 }])
  // No month is longer than 31 days, so this lands in another one wherever it starts.
  late(31)
  expect(ask('SIGN_IN_INFO')).toMatchObject({ signed: 0, isToday: 0 })
})

test('what is recharged activates the month cards, and the supreme one opens the way to the card for good', () => {
  const { player, ask, buy, jade } = begin(1_000_222)
  const FOREVER = lifetimeCard[1]!.chargeId
  // Asking for the info also renews the cards, which is why `card(1)` is called further down
  // without its result being used.
  const card = (type: number) => (ask('MONTH_CARD_INFO') as { cards: object[] }).cards[type - 1]
  expect([ask('MONTH_CARD_REWARD', 1), buy(FOREVER)]).toEqual([expect.any(Number), EARLY])
  // The same 30 count for both cards: card 1 starts and its counter is back at 0, while card 2
  // shows 30 towards its higher price and has no end yet.
  buy(PACK_30)
  expect([card(1), card(2)]).toMatchObject([
    { recharge: 0, dailyReward: 0 },
    { recharge: 30, endTime: 0 },
  ])
  buy(PACK_98)
  const before = jade()
  // The gain of 220 is the daily reward taken once, as the refused second claim adds nothing. It
  // holds no extra reward, because the card began on this very day.
  expect([ask('MONTH_CARD_REWARD', 2), ask('MONTH_CARD_REWARD', 2), jade() - before]).toEqual([{ type: 2 }, TAKEN, 220])
  expect(card(2)).toMatchObject({ firstReward: 1, intervalReward: 0 })
  const rank = vipLevel({ player })
  const share = (level: number) => ask('VIP_DAILY_REWARD', level)
  expect([share(rank + 1), share(rank), share(rank)]).toEqual([EARLY, { id: rank }, TAKEN])
  expect([buy(FOREVER), buy(FOREVER)]).toEqual([undefined, expect.any(Number)])
  late(1)
  ask('MONTH_CARD_REWARD', 2)
  expect([card(2), ask('LIFETIME_CARD_REWARD')]).toMatchObject([{ intervalReward: 1 }, {}])
  // With the day before, 31 days have passed since the cards began, so their 30 days are over and
  // they can start again on what was paid in the meantime.
  late(30)
  card(1)
  // What came while they ran counts for their next month.
  const claims = () => [ask('MONTH_CARD_REWARD', 1), ask('MONTH_CARD_REWARD', 2), ask('LIFETIME_CARD_REWARD')]
  expect(claims()).toEqual([{ type: 1 }, { type: 2 }, {}])
  // The renewal used up the whole total and nothing was paid since, so both month cards stay
  // closed while the lifetime card goes on paying.
  late(31)
  card(1)
  expect(claims()).toEqual([expect.any(Number), expect.any(Number), {}])
})

test('a week card pays on seven days, however far apart, and is then for sale again', () => {
  const { ask, buy } = begin(1_000_223)
  const { chargeId } = weekCards[1]
  const info = () => (ask('WEEK_CARD_INFO') as { cards: object[] }).cards[0]
  expect([ask('WEEK_CARD_REWARD', 1), buy(chargeId), buy(chargeId)]).toEqual([EARLY, undefined, expect.any(Number)])
  for (let day = 1; day <= 7; day++) {
    // After the seventh claim the card still counts as bought until the day ends, so `info` shows
    // 7 days taken. For the second claim on that day the test accepts any refusal code.
    expect([ask('WEEK_CARD_REWARD', 1), ask('WEEK_CARD_REWARD', 1)]).toEqual([{}, day < 7 ? TAKEN : expect.any(Number)])
    expect(info()).toMatchObject({ isBuy: 1, getDay: day, todayIsGet: 1 })
    // Two days at a time leave a day without a claim in between, which must not cost the player
    // one of the seven.
    late(2)
  }
  expect([info(), buy(chargeId)]).toMatchObject([{ isBuy: 0, getDay: 0 }, undefined])
})

test('of the cards for good one is earned each day and the others are bought', () => {
  const { player, ask, buy } = begin(1_000_224)
  const { need } = cardForLife[1]!
  expect([ask('DAILY_LIFE_CARD_REWARD', 1), ask('DAILY_LIFE_CARD_REWARD', 2)]).toEqual([EARLY, EARLY])
  // Writes today's tally straight into the player's state, with exactly the amount that card 1
  // needs, and leaves card 2 without a payment.
  player.spans.doneToday = { number: clock.day(), state: { 152: need } }
  const twice = [1, 2].map(() => buy(cardForLife[2]!.chargeId))
  expect(twice).toEqual([undefined, expect.any(Number)]) // else nobody makes up for the second payment
  expect([ask('DAILY_LIFE_CARD_REWARD', 1), ask('DAILY_LIFE_CARD_REWARD', 1), ask('DAILY_LIFE_CARD_REWARD', 2)]).toEqual([
    { id: 1 },
    TAKEN,
    { id: 2 },
  ])
  late(1)
  // The tally belonged to yesterday, so card 1 is gone from the list. Card 2 was bought and stays,
  // with value 1 because today's reward still waits.
  expect(ask('DAILY_LIFE_CARD_INFO')).toEqual({ cards: [{ key: 2, value: 1 }] })
})
