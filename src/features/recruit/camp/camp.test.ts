import { expect, test } from 'vitest'
import { ModuleMgr } from '#mvc'
import { server } from '#net/fake'
import { factors } from '#realm/tables/factors'
import { itemNew } from '#realm/tables/itemNew'
import { recruit } from '#realm/tables/recruit/recruit'
import { hold, noteOpenings, said } from '#said'
import { setTabDatas } from '#state'
import '#features/recruit/recruit/recruit.module'
import './camp.module'
import { campPrice } from './camp.store'

const { shogunModule: module } = ModuleMgr
module.init()
setTabDatas({ factors, itemNew, recruit })

test('a second tap pays nothing, and the heroes are shown once', () => {
  noteOpenings()
  hold({ [campPrice(10).id]: 99 })
  server.answer = () => {
    module.draw(2, 10) // the answer is still on its way
    return { recruitId: 200, rewards: [{ type: 4, id: 201, num: 1, extra: 5 }] }
  }
  module.draw(2, 10)
  expect([server.asked.length, said.filter((one) => one === 'ShogunRewardWin').length]).toEqual([1, 1])
})
