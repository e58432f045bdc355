import { afterEach, expect, test } from 'vitest'
import { clock } from '../../server/clock'
import { playerWith } from '../../server/test-player'
import { world } from '../../server/world'
import { JADE } from '../../tables/things'
import mail from '../social/mail'
import groupBuy from './group-buy'

const DAY = 86_400
const refused = expect.any(Number)
/** To a day since the opening of the servers. */
const goTo = (day: number) => {
  clock.shift += 1000 * (world.opened + (day - 1) * DAY + 3600 - clock.second())
}
afterEach(() => {
  clock.shift = 0
})
interface Info {
  buyTimes: number
  refundNum: number
  goodsList: { goodsId: number; buyTimes: number; remainTimes: number }[]
}

test('the more are bought, the less a good costs; whoever took part gets something back at the end', () => {
  const { ask, give, player } = playerWith(1_000_640, groupBuy, mail)
  give([JADE, 100_000])
  const price = () => {
    const before = player.values[JADE]!
    expect(ask('GROUP_BUY_PURCHASE', 1)).toMatchObject({ goodsId: 1 })
    return before - player.values[JADE]!
  }
  goTo(2)
  const first = price()
  goTo(6)
  expect([first, price()]).toEqual([900, 450])
  for (let i = 0; i < 8; i++) price()
  expect(ask('GROUP_BUY_PURCHASE', 1)).toEqual(refused)
  const info = ask('GROUP_BUY_GET_INFO') as Info
  expect(info.goodsList[0]).toMatchObject({ goodsId: 1, remainTimes: 0 })
  goTo(7)
  expect(ask('GROUP_BUY_GET_INFO')).toEqual(refused)
  const refunds = () =>
    (ask('MAIL_LIST') as { mails: { title: string; rewards: object[] }[] }).mails.filter(({ title }) => title.includes('团购返还'))
  refunds()
  expect(refunds()).toMatchObject([{ rewards: [{ id: JADE, num: 500 }] }])
})
