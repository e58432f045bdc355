import { expect, test } from 'vitest'
import { playerWith } from '../../server/test-player'
import { shopLimit } from '../../tables/commerce/shopLimit'
import { mainIns } from '../../tables/main/mainIns'
import { tower } from '../../tables/pve/tower'
import { stage } from '../main/stages'
import progressShop from './progress-shop'

test('goods are sold once the stage before them is cleared, and only so often for good', () => {
  const { ask, give, player } = playerWith(1_000_630, progressShop)
  give([2, 100_000])
  const refused = expect.any(Number)
  expect([ask('SHOP_LIMIT_BUY', 1, 1, 3), ask('SHOP_LIMIT_BUY', 1, 1, 2), ask('SHOP_LIMIT_BUY', 1, 1, 1)]).toEqual([
    refused,
    { type: 1, list: [{ key: 1, value: 2 }] },
    refused,
  ])
  expect(player.bag[1010]).toBe(10)
  expect([ask('SHOP_LIMIT_BUY', 1, 2, 1), ask('SHOP_LIMIT_BUY', 2, 2, 1), ask('SHOP_LIMIT_INFO', 3)]).toEqual([refused, refused, refused])
  stage({ player }).next = 30_106
  expect(ask('SHOP_LIMIT_BUY', 1, 2, 1)).toMatchObject({ type: 1 })
})

test('the stages and floors that unlock goods exist', () => {
  const missing = (type: 1 | 2, there: object) =>
    Object.values(shopLimit[type]!.id).flatMap(({ insId }) => (insId && !(insId in there) ? insId : []))
  expect([missing(1, mainIns), missing(2, tower[1]!.num)]).toEqual([[], []])
})
