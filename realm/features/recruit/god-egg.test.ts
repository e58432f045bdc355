/*
 * Tests the capsule event through its requests: draws and points, free and paid goods, and the
 * ranking prizes at the change of events. Time is moved by shifting the shared clock, which is
 * reset after each test. Every visitor also gets the mail handlers, because prizes arrive as
 * letters.
 */
import { afterEach, expect, test } from 'vitest'
import { clock } from '../../server/clock'
import { pay } from '../../server/credit'
import { playerWith } from '../../server/test-player'
import { godEggDraw } from '../../tables/recruit/godEgg'
import { JADE } from '../../tables/things'
import mail from '../social/mail'
import egg from './god-egg'

const TOKEN = 1151
const WEEK = 7 * 86_400_000
interface Info {
  id: number
  endTime: number
  integral: number
  taskIds: number[]
  giftBuyTimes: { key: number; value: number }[]
  freeTimes: number
}
afterEach(() => {
  clock.shift = 0
})
const visitor = (id: number) => {
  const one = playerWith(id, egg, mail)
  return { ...one, info: () => one.ask('GOD_EGG_GET_INFO') as Info }
}

test('a capsule a day is free, the others cost a token; each earns a point, and points bring rewards once', () => {
  const { ask, give, player, info } = visitor(1_000_130)
  expect(info()).toMatchObject({ id: 1, integral: 0, freeTimes: 1 })
  give([TOKEN, 11])
  // The first item of each row in the draw table; whatever is drawn has to be among them.
  const all = Object.values(godEggDraw[1]!.subId).map(({ item }) => item[0]!.id)
  // Twelve draws for 11 tokens, since the first is the day's free one.
  const drawn = [1, 1, 10].flatMap((count) => (ask('GOD_EGG_RAFFLE', count) as { totalRewards: { id: number }[] }).totalRewards)
  expect([drawn.length, drawn.every(({ id }) => all.includes(id))]).toEqual([12, true])
  // The entry leaves the bag once the last token is spent. A single draw then fails for want of a
  // token, and 3 is not an accepted count.
  expect([player.bag[TOKEN], ask('GOD_EGG_RAFFLE', 1), ask('GOD_EGG_RAFFLE', 3)]).toEqual([
    undefined,
    expect.any(Number),
    expect.any(Number),
  ])
  expect(ask('GOD_EGG_RECEIVE_AWARD', 1)).toEqual({ id: 1 })
  for (const refused of [1, 2, 99]) expect(ask('GOD_EGG_RECEIVE_AWARD', refused), `reward ${refused}`).toBeTypeOf('number')
  expect(info()).toMatchObject({ integral: 12, taskIds: [1], freeTimes: 0 })
  const records = ask('GOD_EGG_RAFFLE_RECORD', 1) as { recordDatas: { rewards: object[] }[] }
  // One record per request, not per capsule, with the latest first.
  expect(records.recordDatas.map(({ rewards }) => rewards.length)).toEqual([10, 1, 1])
})

test('goods are free, for jade or for money, and end at their limits', () => {
  const { ask, give, player, info } = visitor(1_000_131)
  info()
  give([JADE, 200])
  expect(ask('GOD_EGG_DAILY_FREE_GIFT', 1)).toMatchObject({ id: 1, totalReward: [{ id: TOKEN, num: 1 }, { id: 1 }] })
  expect(ask('GOD_EGG_DAILY_FREE_GIFT', 2)).toMatchObject({ id: 2 })
  // Goods 1 and 2 are used up, 99 is unknown, and 4 cannot be had by this request; it counts as
  // bought after the payment below.
  for (const refused of [1, 2, 4, 99]) expect(ask('GOD_EGG_DAILY_FREE_GIFT', refused), `good ${refused}`).toBeTypeOf('number')
  pay(player, 531)
  expect([player.bag[TOKEN], player.values[JADE]]).toEqual([8, 110])
  expect(info().giftBuyTimes).toEqual([1, 2, 4].map((key) => ({ key, value: 1 })))
})

test('at the end of an event its places bring prizes by mail, once, and the next one begins anew', () => {
  const [best, other] = [visitor(1_000_132), visitor(1_000_133)]
  const mails = ({ ask }: typeof best) =>
    (ask('MAIL_LIST') as { mails: { title: string }[] }).mails.filter(({ title }) => title.includes('扭蛋'))
  for (const { info, give } of [best, other]) {
    info()
    give([TOKEN, 1000])
  }
  // 70 times 10 draws make 700 points against the other visitor's 10.
  for (let i = 0; i < 70; i++) best.ask('GOD_EGG_RAFFLE', 10)
  other.ask('GOD_EGG_RAFFLE', 10)
  // A purchase in the old event, so that the empty giftBuyTimes further down shows a real reset.
  pay(best.player, 532)
  const { ranks } = best.ask('GOD_EGG_RANK_LIST') as { ranks: { rank: number; playerId: number; integral: number; serverName: string }[] }
  expect(ranks[0]).toMatchObject({ rank: 1, playerId: 1_000_132, integral: 700 })
  expect(ranks.find(({ playerId }) => playerId === 1_000_133)!.rank).toBeGreaterThan(50) // its ten points are too few for a better place

  clock.shift = WEEK
  expect(other.info()).toMatchObject({ id: 2, integral: 0, taskIds: [], freeTimes: 1 })
  expect(best.info().giftBuyTimes).toEqual([])
  // Asking once more after the change must not send the prize a second time.
  best.info()
  expect([mails(best).length, mails(other).length]).toEqual([1, 1])
  // So far ahead no event is running, and the reply shrinks to id 0.
  clock.shift = 60 * WEEK
  expect(best.info()).toEqual({ id: 0 })
})
