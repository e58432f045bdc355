import { expect, test } from 'vitest'
import { PASS } from '#features/commerce/battle-pass/kinds'
import { PC } from '#state/function-ids'
import { clock } from '../../server/clock'
import { pay } from '../../server/credit'
import { LEVEL } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { world } from '../../server/world'
import { fund, gloryFund } from '../../tables/commerce/funds'
import { battlePassDraw } from '../../tables/commerce/passes'
import { weekFund } from '../../tables/commerce/weekFund'
import bag from '../gear/bag'
import idle from '../main/idle'
import mail from '../social/mail'
import passes from './battle-pass'
import funds from './funds'
import weekly from './week-fund'

const TAKEN = 10_056
const EARLY = 10_057
const QUICK_ORDER = 100_016
const DAY = 86_400_000
const late = (days: number) => {
  clock.shift += days * DAY
}
world.opened = clock.startOf(clock.day())

test('levels pay buyers; the number of buyers pays everybody, and them more', () => {
  const { player, ask } = playerWith(1_000_231, funds)
  player.values[LEVEL] = 8
  const info = () => (ask('FUND_INFO') as { funds: object[] }).funds[0]
  expect([ask('FUND_REWARD', 1, 1), ask('FUND_BENEFIT', 1, 1)]).toEqual([EARLY, EARLY])
  pay(player, fund[1]!.chargeID)
  expect(() => pay(player, fund[1]!.chargeID)).toThrow()
  expect([ask('FUND_REWARD', 1, 1), ask('FUND_REWARD', 1, 1), ask('FUND_REWARD', 1, 3), ask('FUND_REWARD', 9, 1)]).toEqual([
    {},
    TAKEN,
    EARLY,
    expect.any(Number),
  ])
  expect([ask('FUND_BENEFIT', 1, 1), ask('FUND_BENEFIT', 1, 1), ask('FUND_BENEFIT', 1, 2)]).toEqual([{}, TAKEN, EARLY])
  expect(info()).toMatchObject({ isBuy: 1, rewardList: [1], groupBuyNum: 10, gbRewardList: [{ key: 1, value: 2 }] })
  late(6)
  // The free part of the second fund first, the rest once it is bought.
  const parts = () => [ask('FUND_BENEFIT', 2, 2), ask('FUND_BENEFIT', 2, 2)]
  expect(parts()).toEqual([{}, TAKEN])
  pay(player, fund[2]!.chargeID)
  expect(parts()).toEqual([{}, TAKEN])
})

test('a month fund pays for the days before its purchase, too; what is left at its end comes by mail', () => {
  const { player, ask } = playerWith(1_000_232, funds, mail)
  const claim = (day: number, choice = -1) => ask('MONTH_FUND_RECEIVE_REWARD', PC.SUPER_FUND, day, choice)
  expect([claim(1), ask('MONTH_FUND_GET_INFO', 1)]).toEqual([EARLY, expect.any(Number)])
  pay(player, gloryFund[1]!.chargeId)
  expect([claim(1), claim(1), claim(7), claim(8)]).toMatchObject([{ day: 1 }, TAKEN, { day: 7 }, EARLY]) // six days have passed
  expect([claim(5), claim(5, 9), claim(5, 1)]).toMatchObject([expect.any(Number), expect.any(Number), { day: 5, rewardIndex: 1 }])
  const letters = () => (ask('MAIL_LIST') as { mails: { title: string; rewards: object[] }[] }).mails
  const before = letters().length
  late(24)
  expect(ask('MONTH_FUND_GET_INFO', PC.SUPER_FUND)).toMatchObject({ actived: 0, openDays: 1, receivedDays: [] })
  expect([letters().length - before, letters()[0]!.rewards.length > 3]).toEqual([1, true])
})

test('a week fund pays once a day, in turn', () => {
  const { player, ask } = playerWith(1_000_233, weekly, mail)
  const { round } = ask('WEEK_FUND_INFO') as { round: number }
  expect(ask('WEEK_FUND_REWARD')).toBe(EARLY)
  expect(() => pay(player, weekFund[3 - round]!.chargeId)).toThrow() // that of the last fortnight
  pay(player, weekFund[round]!.chargeId)
  expect([ask('WEEK_FUND_REWARD'), ask('WEEK_FUND_REWARD')]).toEqual([expect.objectContaining({ isGet: 1, getDay: 1 }), TAKEN])
  late(1)
  expect(ask('WEEK_FUND_INFO')).toMatchObject({ isBuy: 1, isGet: 0, getDay: 1 })
  late(14)
  expect(ask('WEEK_FUND_INFO')).toMatchObject({ isBuy: 0, getDay: 0 })
  expect((ask('MAIL_LIST') as { mails: { rewards: object[] }[] }).mails[0]!.rewards.length).toBeGreaterThan(2)
})

test('the fund for quick battles pays its buyers alone; those by order count, too', () => {
  const { player, ask } = playerWith(1_000_234, passes, bag, idle)
  const { chargeId, id } = battlePassDraw[PASS.fund]!
  player.bag[QUICK_ORDER] = id[3]!.need
  ask('BAG_USE_ITEM', [`${QUICK_ORDER}_${id[3]!.need}`])
  const claim = (row: number) => ask('BATTLE_PASS_REWARD', PASS.fund, row)
  expect(claim(2)).toEqual(expect.any(Number))
  pay(player, chargeId[0]!)
  expect([claim(2), claim(2), claim(4), claim(0)]).toMatchObject([
    { data: { isBuy: 1, rewardList: [{ key: 2, value: 2 }] } },
    TAKEN,
    EARLY,
    { data: { rewardList: [{ key: 2 }, { key: 3 }] } },
  ])
})
