/*
 * Buys packs day by day by moving the clock, with the server opened today so that a round begins
 * with the test.
 */
import { expect, test } from 'vitest'
import { clock } from '../../server/clock'
import { pay } from '../../server/credit'
import { playerWith } from '../../server/test-player'
import { world } from '../../server/world'
import { serialCharge } from '../../tables/commerce/amassDays'
import amass from './amass-days'

test('a pack of each price is sold a day, in turn, until the round begins anew', () => {
  world.opened = clock.startOf(clock.day())
  const { player, ask } = playerWith(1_000_241, amass)
  const [cheap, dear] = [serialCharge[1]!, serialCharge[2]!]
  const buy = ({ needDay }: typeof cheap) => pay(player, needDay[1]!.charge)
  const end = clock.startOf(clock.day() + 14)
  for (let day = 1; day <= 7; day++) {
    buy(cheap)
    expect(() => buy(cheap)).toThrow()
    expect(ask('SERIAL_CHARGE_INFO', cheap.type)).toEqual({ type: cheap.type, id: 1, needDay: day, nextOpenTime: end, todayBuy: 1 })
    clock.shift += 86_400_000
  }
  // This is the eighth day, so today's limit no longer stands in the way; the refusal comes from
  // having no eighth pack.
  expect(() => buy(cheap)).toThrow()
  buy(dear)
  // Seven days in the loop and seven here make fourteen, the first day of the next round.
  clock.shift += 7 * 86_400_000
  expect([cheap, dear].map(({ type }) => ask('SERIAL_CHARGE_INFO', type))).toMatchObject([{ needDay: 0 }, { needDay: 0, todayBuy: 0 }])
})
