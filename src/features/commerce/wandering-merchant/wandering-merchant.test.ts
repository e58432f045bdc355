import { expect, test } from 'vitest'
import { ModuleMgr } from '#mvc'
import { server } from '#net/fake'
import './wandering-merchant.module'
import { MERCHANT } from './wandering-merchant.store'

test('nothing is bought by an old price while other goods are on their way', () => {
  const { wanderModule: merchant } = ModuleMgr
  const buy = () => merchant.buy(MERCHANT, { id: 1, shop: 1, discount: 3, sells: 0 })
  server.answer = () => {
    buy()
    return {}
  }
  merchant.refresh(MERCHANT)
  expect(server.asked).toEqual(['wander_WanderRefresh', 'wander_WanderInfo'])
  server.answer = () => ({})
  buy()
  expect(server.asked).toContain('wander_WanderBuy 1 1')
})
