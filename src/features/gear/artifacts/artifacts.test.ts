import { expect, test } from 'vitest'
import { pass } from '#base'
import { mvc } from '#mvc'
import { itemNew } from '#realm/tables/itemNew'
import { hold, shown } from '#said'
import { setTabDatas } from '#state'
import '#features/gear/bag/bag.module'
import './artifacts.module'
import type { ArtifactMulTimesView } from './artifacts.views'

const COIN = 1

test('several steps at once cost what they cost now, also if one was still on its way when their number was asked', async () => {
  setTabDatas({ itemNew })
  hold({ [COIN]: 4000 })
  let costs = [1000, 2000, 3000].map((num) => [{ id: COIN, num }])
  mvc.open('ArtifactMulTimesView', { costs: () => costs, send: () => {} })
  const view = await shown<ArtifactMulTimesView>('ArtifactMulTimesView')
  const offer = () => {
    mvc.send('UPDATE_ARTIFACT_PAGE')
    pass(133)
    return view.isOpen && [view.ui.txtNum.text, view.costOf(1)]
  }
  expect(offer()).toEqual(['2', [{ id: COIN, num: 1000 }]])
  costs = costs.slice(1)
  expect(offer()).toEqual(['1', [{ id: COIN, num: 2000 }]])
  costs = []
  expect(offer()).toBe(false)
})
