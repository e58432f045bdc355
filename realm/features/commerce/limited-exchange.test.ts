import { afterEach, expect, test } from 'vitest'
import { clock } from '../../server/clock'
import type { Me } from '../../server/play'
import { goTo, playerWith } from '../../server/test-player'
import { limitExchange, PLUME } from '../../tables/commerce/limitExchange'
import { COUNT } from '../../tables/task'
import limitedExchange from './limited-exchange'

const SHOP = 575
const refused = expect.any(Number)
afterEach(() => {
  clock.shift = 0
})

test('stages drop what the limited shop takes, and only while it is open', () => {
  const { ask, give, player } = playerWith(1_000_641, limitedExchange, { MAIL_READ: (me: Me) => void me.did(COUNT.stages) } as never)
  goTo(3)
  ask('MAIL_READ')
  expect([player.bag[PLUME], ask('LIMIT_EX_CHANGE_INFO', 1, SHOP)]).toEqual([undefined, refused])
  goTo(4)
  ask('MAIL_READ')
  expect(player.bag[PLUME]).toBe(20)
  give([PLUME, 10_000])
  const single = Number(Object.entries(limitExchange[1]!.sort).find(([, { only }]) => only === 1)![0])
  expect([ask('LIMIT_EX_CHANGE_BUY', 1, SHOP, single, 1), ask('LIMIT_EX_CHANGE_BUY', 1, SHOP, single, 1)]).toEqual([
    { keyValue: { key: single, value: 1 } },
    refused,
  ])
  for (const [shop, func, count] of [
    [2, SHOP, 1],
    [1, 574, 1],
    [1, SHOP, -1],
  ])
    expect(ask('LIMIT_EX_CHANGE_BUY', shop, func, 9, count), `${shop} ${func} ${count}`).toEqual(refused)
})
