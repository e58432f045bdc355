import { expect, test, vi } from 'vitest'
import { pass } from '#base'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { said, shown } from '#said'
import './settings.module'
import type { ActiveCodeView } from './settings.views'

test('a code brings its things once, in one stack each; others say what is wrong', async () => {
  server.answer = (_sender, [code]) => ({ id: 1, list: code === 'GOOD' ? [10, 5].map((num) => ({ id: 7, num })) : [] })
  mvc.open('ActiveCodeView')
  const { ui } = await shown<ActiveCodeView>('ActiveCodeView')
  said.length = 0
  const open = vi.spyOn(mvc, 'open').mockReturnValue()
  const send = (code: string) => {
    ui.activacode.type(code)
    ui.confirm.tap()
    pass(1000)
    return said.splice(0)
  }
  expect([send(''), ui.showFont.visible, send('，。'), server.asked]).toEqual([['请输入礼包码!'], true, ['请输入礼包码!'], []])
  expect([send('none'), ui.showFont.visible]).toEqual([['该礼包码不存在!'], false])
  expect([send('GOOD'), open.mock.calls]).toEqual([
    [],
    [['GetRewardView', { type: 1, rewardList: [expect.objectContaining({ id: 7, num: 15 })] }]],
  ])
  server.answer = () => undefined
  send('USED')
  expect(ui.activacode.text).toBe('USED')
})
