import { expect, test, vi } from 'vitest'
import { functionsOf, type PublisherScript, publisherPage } from './publisher'

const script = () => ({ getUserInfo: vi.fn(), roleLogin: vi.fn(), pushData: vi.fn(), pay: vi.fn(), msgSecCheck: vi.fn(), logout: vi.fn() })
const role = { role_id: 7, role_name: '赵云', server_id: 5, server_name: '定军山' }

test('the publisher hears of roles and payments in its own words', async () => {
  const heard = script()
  const page = functionsOf(heard, true)
  for (const action of [1, 2, 4]) page.collectRole(action, 5, '定军山', 7, '赵云', 30, 1)
  expect(heard.roleLogin.mock.calls).toEqual([[{ ...role, is_new: 1, level: 30 }]])
  expect(heard.pushData.mock.calls).toEqual([
    [{ ...role, is_new: 1, type: 'rolecreate' }],
    [{ ...role, is_new: 1, type: 'levelup', level: 30 }],
  ])
  for (const fen of [600, 30]) await page.commitPay('12', 1, '60玉币', fen, 5, '定军山', 7, '赵云', 30, '5|ch|7|1')
  expect(heard.pay.mock.calls.map(([{ amount }]) => amount)).toEqual(['6', '0.3'])
  expect(heard.pay.mock.lastCall![0]).toMatchObject({ game_order_id: '12', extension: '5|ch|7|1', product_id: '1', role_id: '7' })

  const plain = functionsOf(script(), false)
  expect([Object.keys(plain), plain.logout]).toEqual([['collectRole', 'commitPay'], undefined])
})

test.each([undefined, '', { code: 1 }])('nobody is logged in as %o', async (uid) => {
  const fetch = vi.spyOn(globalThis, 'fetch')
  const unknown = { ...script(), getUserInfo: async () => uid } as PublisherScript
  const account = { loginURL: '', channelUID: 'ch', key: '' }
  await expect(publisherPage('weixin_h5', account, unknown)).rejects.toThrow('未能获取账号，请重新登录')
  expect(fetch).not.toHaveBeenCalled()
})

test('a text passes only if the publisher says so', async () => {
  const heard = script()
  const answers: string[] = []
  const receiver = { name: 'chat' }
  vi.spyOn(console, 'warn').mockReturnValue()
  for (const status of [200, 400, 'no answer']) {
    heard.msgSecCheck.mockImplementation(async () => (status === 'no answer' ? Promise.reject(status) : { status }))
    const note = (what: string) =>
      function (this: typeof receiver) {
        answers.push(`${this.name} ${what}`)
      }
    await functionsOf(heard, true).msgSecCheck!('你好', note('passes'), note('fails'), receiver)
  }
  expect(answers).toEqual(['chat passes', 'chat fails', 'chat fails'])
})
