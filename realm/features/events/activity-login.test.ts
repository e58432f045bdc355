/*
 * Plays through the login gift for seven days and then the packs that open after it, with the mail
 * feature loaded to see the refund. Requests also count the days, so the loop asks for the info
 * before it claims.
 */
import { afterEach, expect, test } from 'vitest'
import { clock } from '../../server/clock'
import { pay, sells } from '../../server/credit'
import { playerWith } from '../../server/test-player'
import { errors } from '../../tables/error'
import { activityLogin, activityLoginZero } from '../../tables/events/activityLogin'
import mail from '../social/mail'
import login from './activity-login'

const LINE = activityLogin[2]!.chargeId!
const FREE = 1
const PAID = 2
afterEach(() => {
  clock.shift = 0
})
const nextDay = () => {
  clock.shift += 86_400_000
}
type Days = { info: { key: number; value: number }[]; chargeInfo: { key: number; value: number }[] }

test('a day for each login; then packs whose price comes back by mail', () => {
  const { player, ask, give } = playerWith(1_000_041, login, mail)
  give([2, 1000])
  // The packs are not for sale before all seven free days have been taken.
  expect(sells(player, 2901)).toBe(false)
  for (let day = 1; day <= 7; day++) {
    expect((ask('ACTIBITY_LOGIN_INFO') as Days).info).toHaveLength(day)
    // Tomorrow's reward is early, but after day 7 there is no row for day 8, so the code changes
    // to unknown.
    expect(ask('ACTIVITY_LOGIN_REWARD', FREE, day + 1)).toBe(errors[day < 7 ? 'early' : 'unknown'].code)
    expect([ask('ACTIVITY_LOGIN_REWARD', FREE, day), ask('ACTIVITY_LOGIN_REWARD', FREE, day)]).toEqual([undefined, errors.taken.code])
    if (day === 2) {
      // The second line has the same days but stays shut until its charge is paid, which can be
      // done once.
      expect(ask('ACTIVITY_LOGIN_REWARD', PAID, 1)).toBe(errors.early.code)
      pay(player, LINE)
      expect([ask('ACTIVITY_LOGIN_REWARD', PAID, 1), sells(player, LINE)]).toEqual([undefined, false])
    }
    if (day < 7) nextDay()
  }
  // The packs count days of their own, beginning with 1 now that they are open.
  expect((ask('ACTIVITY_LOGIN_ZERO_INFO') as Days).info).toEqual([{ key: 1, value: 0 }])
  const jade = () => player.values[2]!
  const before = jade()
  ask('ACTIVITY_LOGIN_ZERO_REWARD', 1)
  const price = activityLoginZero[FREE]!.id[1]!
  expect([before - jade(), 'cost' in price && price.cost[0]!.num]).toEqual([60, 60])
  // On the first of these days pack 2901 can be bought, while 2902 belongs to the second.
  expect([sells(player, 2901), sells(player, 2902)]).toEqual([true, false])
  const letters = () =>
    (ask('MAIL_LIST') as { mails: { title: string; rewards: object[] }[] }).mails.filter(({ title }) => title.startsWith('零元礼包返还'))
  expect(letters()).toEqual([])
  nextDay()
  // Asked twice to show that the refund is posted once. On the day of purchase there was no letter
  // yet.
  ask('ACTIVITY_LOGIN_ZERO_INFO')
  ask('ACTIVITY_LOGIN_ZERO_INFO')
  expect(letters()).toMatchObject([{ rewards: [{ id: 2, num: 60 }] }])
})
