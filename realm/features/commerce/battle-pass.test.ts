import { afterAll, expect, test } from 'vitest'
import { PASS } from '#features/commerce/battle-pass/kinds'
import { PC } from '#state/function-ids'
import { heaped } from '#state/items'
import { clock } from '../../server/clock'
import { pay } from '../../server/credit'
import { goTo, playerWith } from '../../server/test-player'
import { battlePassDraw, battlePassDrawF } from '../../tables/commerce/passes'
import { COUNT } from '../../tables/task'
import battlePass from './battle-pass'
import '../../tables/main/idle'
import mail from '../social/mail'

afterAll(() => Object.assign(clock, { shift: 0 }))

test('a season of a pass brings by mail what was left in it; the next one begins with nothing bought and no points', () => {
  const { player, ask } = playerWith(1_000_261, battlePass, mail)
  const letters = () => (ask('MAIL_LIST') as { mails: { rewards: { id: number; num: number }[] }[] }).mails
  const info = () => ask('BATTLE_PASS_INFO', PASS.honour) as object
  goTo(3)
  player.own.done = { [COUNT.activity]: 130 }
  expect(info()).toMatchObject({ data: { point: 130, isBuy: 0 } })
  ask('BATTLE_PASS_REWARD', PASS.honour, 2)
  pay(player, battlePassDraw[PASS.honour]!.chargeId[0]!)
  expect(info()).toMatchObject({ data: { isBuy: 1, rewardList: [{ key: 2, value: 1 }] } })
  const before = letters().length

  goTo(31)
  expect(info()).toMatchObject({ data: { point: 0, isBuy: 0, rewardList: [] } })
  const { id } = battlePassDraw[PASS.honour]!
  const left = [...id[2]!.highReward, ...id[3]!.basicReward, ...id[3]!.highReward]
  const sum = (all: readonly { num: number }[]) => all.reduce((total, { num }) => total + num, 0)
  expect([letters().length - before, sum(letters()[0]!.rewards)]).toEqual([1, sum(left)])
  player.own.done = { [COUNT.activity]: 190 }
  expect(info()).toMatchObject({ data: { point: 60 } })
})

test('the pass of an event that has ended brings by mail what its buyer had reached but not claimed', () => {
  const { player, ask } = playerWith(1_000_262, battlePass, mail)
  const letters = () => (ask('MAIL_LIST') as { mails: { title: string; rewards: { id: number; num: number }[] }[] }).mails
  const { charge, days } = battlePassDrawF[1]!
  for (const day of [13, 14]) {
    goTo(day)
    ask('BATTLE_PASS_INFO', PC.FIGHTER_TOKEN)
  }
  ask('BATTLE_PASS_REWARD', PC.FIGHTER_TOKEN, 1)
  pay(player, charge)
  goTo(16)
  expect(ask('BATTLE_PASS_INFO', PC.FIGHTER_TOKEN)).toMatchObject({ data: { point: 1, isBuy: 0, rewardList: [] } })
  const left = heaped([...days[1]!.rewardC, ...days[2]!.rewardF, ...days[2]!.rewardC])
  expect(letters().find(({ title }) => title.includes('名将战令'))?.rewards).toMatchObject(left)
})
