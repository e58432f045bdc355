import { afterEach, expect, test } from 'vitest'
import { clock } from '../../server/clock'
import { pay } from '../../server/credit'
import { goTo, playerWith } from '../../server/test-player'
import { giftCultivate } from '../../tables/commerce/giftCultivate'
import openServerPacks from './open-server-packs'

afterEach(() => {
  clock.shift = 0
})
test('a pack is sold from its day on, once, whatever its price', () => {
  const { ask, player } = playerWith(1_000_581, openServerPacks)
  const { chargeId, limit, time } = giftCultivate[1]!.gift[3]!
  goTo(time - 1)
  expect(() => pay(player, chargeId)).toThrow()
  goTo(time)
  expect(() => pay(player, limit[1]), 'no discount yet').toThrow()
  pay(player, chargeId)
  goTo(limit[0])
  expect(() => pay(player, limit[1])).toThrow()
  expect(ask('GIFT_CULTIVATE_GET_INFO')).toEqual({ shopIds: [{ key: 1, list: [3] }] })
})
