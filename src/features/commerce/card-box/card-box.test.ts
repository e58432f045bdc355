import { expect, test } from 'vitest'
import { pass } from '#base'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { said } from '#said'
import { setTabDatas } from '#state'
import { host } from '#state/host'
import './card-box.module'
import { VoraRiBoxMainView } from './card-box.views'

setTabDatas({ factors: { 10401: { value: '5' } }, charge: { 5: { rmb: 12_800, type: 1 } } })

test('the cards stay as they were paid for until they are credited', () => {
  const view = new VoraRiBoxMainView()
  view.init()
  const tap = (button: 'refreshBtn' | 'buyBtn') => {
    server.asked.length = said.length = 0
    view.ui[button].tap()
    pass(1000)
    return [...said, ...server.asked].join()
  }
  host.recharge = () => {}
  tap('buyBtn')
  expect(tap('refreshBtn')).toBe('支付处理中，请稍候')
  mvc.send('RECHARGE')
  expect(tap('refreshBtn')).toBe('welfare_BoxTjReset 2')
})
