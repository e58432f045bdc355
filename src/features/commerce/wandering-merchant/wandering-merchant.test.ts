import { expect, test } from 'vitest'
import { ModuleMgr } from '#mvc'
import { server } from '#net/fake'
import '#said'
import { DB } from '#state'
import './wandering-merchant.module'
import { MERCHANT } from './wandering-merchant.store'

test('nothing is bought by an old price, neither while other goods are on their way nor once they are there', () => {
  const { wanderModule: merchant } = ModuleMgr
  const old = { id: 1, shop: 1, discount: 3, sells: 0 }
  const dearer = { ...old, discount: 9 }
  server.answer = () => ({ goods: [old] })
  merchant.getWanderInfo()
  server.answer = () => {
    merchant.buy(MERCHANT, old)
    return { goods: [dearer] }
  }
  merchant.refresh(MERCHANT)
  server.answer = () => ({ goods: [dearer] })
  merchant.buy(MERCHANT, old)
  expect(server.asked).toEqual(['wander_WanderInfo', 'wander_WanderRefresh', 'wander_WanderInfo'])
  merchant.buy(MERCHANT, dearer)
  expect(server.asked).toContain('wander_WanderBuy 1 1')
})

test('whoever was asked twice about a good before its sale was told buys it once', () => {
  const { wanderModule: merchant } = ModuleMgr
  const good = { id: 2, shop: 1, discount: 3, sells: 0 }
  DB.ins.wanderDB.wanderInfo = { remainNum: 1, remainNumCost: 1, refreshTime: 0, goods: [good] }
  server.asked.length = 0
  server.answer = (name) => (name === 'wander_WanderBuy' ? { id: 2 } : undefined)
  for (let i = 0; i < 2; i++) merchant.buy(MERCHANT, good)
  expect(server.asked).toEqual(['wander_WanderBuy 2 1', 'wander_WanderInfo'])
})

test('goods that the server tells of by itself are heard of, and light the dot', () => {
  const { wanderDB: db } = DB.ins
  db.wanderInfo = undefined
  db.wanderRed = false
  for (const name of ['WANDER_INFO', 'RARE_TREASURE_INFO'] as const) server.push(name, { remainNum: 2 })
  expect([db.wanderRed, db.wanderInfo, db.rareTreasureInfo]).toMatchObject([true, { remainNum: 2 }, { remainNum: 2 }])
})
