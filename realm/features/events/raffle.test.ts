/*
 * Plays the raffle over its run: draws by ticket and by jade, login rewards, the weekly card and
 * the letter that follows the end. The steps build on one another, since each day's counts rest on
 * what was asked on the days before.
 */
import { afterEach, expect, test } from 'vitest'
import { credit, sells } from '../../server/credit'
import { INGOT, turn } from '../../server/play'
import { goTo, playerWith } from '../../server/test-player'
import { raffleWeeklyCard, raffle as rows } from '../../tables/events/raffle'
import mail from '../social/mail'
import raffle from './raffle'

const refused = expect.any(Number)
afterEach(() => goTo(1))

test('tickets go first, then jade; days and cards bring each share once', () => {
  goTo(15)
  const { ask, player, give } = playerWith(1_001_090, raffle, mail)
  const { cost1, cost2 } = rows[1]!
  give([cost2[0]!.id, 1])
  const { rewards } = ask('RAFFLE_RAFFLE', 1) as { rewards: { extra: number }[] }
  expect([rewards.length, rewards[0]!.extra > 0, player.bag[cost2[0]!.id]]).toEqual([1, true, undefined])
  // Ten draws fail for want of jade, two because just 1 and 10 are allowed.
  expect([ask('RAFFLE_RAFFLE', 10), ask('RAFFLE_RAFFLE', 2)]).toEqual([refused, refused])
  // Twice what five rounds cost, so the sixth is stopped by the daily limit. The first round
  // leaves 40 of 50: the refused ten above were not counted.
  give([INGOT, 10 * cost1[1]!.num])
  expect([1, 2, 3, 4, 5, 6].map(() => (ask('RAFFLE_RAFFLE', 10) as { remainTimes: number }).remainTimes)).toEqual([
    40,
    30,
    20,
    10,
    0,
    undefined,
  ])

  expect(ask('RAFFLE_GET_INFO')).toMatchObject({ loginDay: 1, openActivityDay: 1, remainTimes: 0 })
  expect([[2], [1], [1]].map((days) => ask('RAFFLE_RECEIVE_LOGIN_REWARD', days))).toEqual([
    ...[refused, { loginDays: [1], rewards: expect.any(Array) }, refused],
  ])
  const { type, bind } = raffleWeeklyCard[1]!
  expect(ask('RAFFLE_WEEK_CARD_REWARD', 1)).toEqual(refused)
  turn(player, (me) => void credit(me, type[1]!.chargeId))
  // With card 1 owned, the bundle is closed too, as it would bring that card again; card 2 is
  // still for sale.
  expect([sells(player, type[1]!.chargeId), sells(player, bind), sells(player, type[2]!.chargeId)]).toEqual([false, false, true])
  expect([1, 1].map((card) => ask('RAFFLE_WEEK_CARD_REWARD', card))).toEqual([{ type: 1 }, refused])
  goTo(17) // he has missed a day: its share waits
  // On day 3 three shares are due; one was taken on day 1, so two more go through.
  expect([1, 1, 1].map((card) => ask('RAFFLE_WEEK_CARD_REWARD', card))).toEqual([{ type: 1 }, { type: 1 }, refused])
  expect(ask('RAFFLE_GET_INFO')).toMatchObject({ loginDay: 2, openActivityDay: 3, remainTimes: 50 })
  goTo(23)
  expect(ask('RAFFLE_RAFFLE', 1), 'it is over').toEqual(refused)
  const [letter] = (ask('MAIL_LIST') as { mails: { title: string; rewards: { id: number; num: number }[] }[] }).mails
  const [first] = type[1]!.reward2
  expect([letter!.title, letter!.rewards.find(({ id }) => id === first!.id)?.num], 'four shares of the card are left').toEqual([
    '花灯夺宝奖励;三国书吏',
    4 * first!.num,
  ])
})
