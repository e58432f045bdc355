/*
 * Follows one player through the recharge event and the daily recharge prizes, from payment to
 * mail. The clock is moved by days to end first the day and then the run, and the mail list is
 * read to see what was sent for prizes left unclaimed.
 */
import { afterEach, expect, test } from 'vitest'
import type { Reply } from '#net/messages'
import { heaped } from '#state/items'
import { clock } from '../../server/clock'
import { pay } from '../../server/credit'
import { goTo, playerWith } from '../../server/test-player'
import { charge } from '../../tables/charge'
import { everydayCharge } from '../../tables/commerce/recharge'
import mail from '../social/mail'
import recharge from './recharge'
import totalRecharge from './total-recharge'

afterEach(() => {
  // Other tests would otherwise start at the day this one moved to.
  clock.shift = 0
})

test('prizes for what was recharged are claimed once; those that nobody has claimed come by mail when the run or the day is over', () => {
  goTo(1)
  const { ask, player } = playerWith(1_000_553, totalRecharge, recharge, mail)
  const info = () => ask('LIMIT_RECHARGE_INFO', 0) as Reply<'LIMIT_RECHARGE_INFO'>
  const row = info().id
  // The cheapest fitting charge has 30,000, which counts as 300 and so is well above the prize for
  // 30 claimed below.
  const jade = Object.values(charge).find(({ type, rmb }) => !type && rmb >= 30_000)!
  pay(player, jade.id)
  expect(info()).toEqual({ id: row, value: jade.rmb / 100, list: [] })
  const claim = () => ask('LIMIT_RECHARGE_REWARD', row, 30)
  // The second claim must answer with a number, which is how a refusal looks here.
  expect([claim(), claim()]).toEqual([{ value: 30 }, expect.any(Number)])
  const { showLevel } = ask('CHARGE_INFO') as Reply<'CHARGE_INFO'>
  // The first prize is fetched by hand, so the mail on the next day may hold just the rest.
  const [first, ...rest] = Object.values(everydayCharge).filter(({ day }) => day === showLevel)
  ask('GET_DALIY_CHARGE_REWARD', first!.id)
  const letters = (of = '累计充值') => (ask('MAIL_LIST') as Reply<'MAIL_LIST'>).mails.filter(({ title }) => title.startsWith(of))
  expect([letters(), letters('每日充值')]).toEqual([[], []])
  goTo(2)
  const [daily, ...others] = letters('每日充值')
  expect([others, daily?.rewards.map(({ id, num }) => ({ id, num }))]).toEqual([[], heaped(rest.flatMap(({ reward }) => reward))])
  goTo(12)
  // Reading the list twice shows that the letter isn't sent again with each look.
  expect([letters().length, letters().length]).toEqual([1, 1])
})
