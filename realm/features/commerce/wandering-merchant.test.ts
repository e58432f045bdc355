/*
 * Plays a customer of the merchant: buys one offer, tries purchases that must fail, uses up the
 * free refreshes and then lets time pass. Both the offers and their discounts are drawn, so the
 * expected price is worked out from the answer and the table.
 */
import { afterEach, expect, test } from 'vitest'
import { clock } from '../../server/clock'
import { playerWith } from '../../server/test-player'
import { shopDiscount } from '../../tables/commerce/shopDiscount'
import { COIN, JADE } from '../../tables/things'
import merchant from './wandering-merchant'

const HOUR = 3_600_000
interface Info {
  remainNum: number
  remainNumCost: number
  refreshTime: number
  goods: { id: number; shop: number; discount: number; sells: number }[]
}
afterEach(() => {
  clock.shift = 0
})

test('the merchant sells each thing once, for what its discount says, and comes with others when asked', () => {
  const { ask, give, player } = playerWith(1_000_620, merchant)
  give([COIN, 1_000_000], [JADE, 10_000])
  const info = () => ask('WANDER_INFO') as Info
  const [first] = info().goods
  const { item, price } = shopDiscount[first!.id]!.shop[first!.shop]!
  const coin = price[0]!.id
  const before = player.values[coin]!
  expect([ask('WANDER_BUY', first!.id, 1), before - player.values[coin]!]).toEqual([
    { id: first!.id },
    (price[0]!.num * first!.discount) / 10,
  ])
  // The thing bought may be kept in the bag or among the values, so both are added up.
  expect((player.bag[item[0]!.id] ?? 0) + (player.values[item[0]!.id] ?? 0)).toBeGreaterThanOrEqual(item[0]!.num)
  // In turn: an offer already sold, a count other than 1, and an id that isn't on offer.
  for (const [id, count] of [
    [first!.id, 1],
    [info().goods[1]!.id, 2],
    [999, 1],
  ])
    expect(ask('WANDER_BUY', id, count), `${count} of ${id}`).toBeTypeOf('number')

  const jade = player.values[JADE]!
  for (let i = 0; i < 4; i++) ask('WANDER_REFRESH')
  // Three of the four refreshes were free; the fourth cost 20 jade and one of the 10 paid ones.
  expect([info(), jade - player.values[JADE]!]).toMatchObject([{ remainNum: 0, remainNumCost: 9 }, 20])
  expect(info().goods.every(({ sells }) => !sells)).toBe(true)
  // One recovery of 8 hours fits into 9.
  clock.shift = 9 * HOUR
  expect(info()).toMatchObject({ remainNum: 1 })
  // Ten recoveries would fit, but free refreshes stop at 3; the paid ones are back because another
  // day has begun.
  clock.shift = 80 * HOUR
  expect(info()).toMatchObject({ remainNum: 3, remainNumCost: 10 })
})
