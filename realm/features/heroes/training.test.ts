/*
 * Plays the event through with one player by moving the shared clock forward day by day. Purchases
 * go through pay and everything else through ask, so both ways into the training code work on the
 * same soldier. Each step builds on the aptitude, the choice and the day left by the step before,
 * so the order matters.
 */
import { expect, test } from 'vitest'
import { clock } from '../../server/clock'
import { pay } from '../../server/credit'
import type { Refusal } from '../../server/play'
import { playerWith } from '../../server/test-player'
import mail from '../social/mail'
import { heroes } from './heroes'
import training from './training'

const REFUSED = expect.any(Number)
const DAY = 86_400_000
const ZHENJI = 1
const LIUBEI = 3
const ZHANGLIAO = 5
const DRILL = 141
const MASTER = 143
const ARMS = 145

test('one training a day makes the soldier apt; on the last day he joins as whom he was chosen to become', () => {
  const { player, ask } = playerWith(1_000_155, training, mail)
  const buy = (charge: number) => {
    try {
      return void pay(player, charge)
    } catch (error) {
      return (error as Refusal).code
    }
  }
  const info = () => ask('TRAIN_M_INFO')
  const has = (tid: number) => heroes({ player }).some((hero) => hero.tid === tid)
  const late = (days: number) => {
    clock.shift += days * DAY
  }
  // The calls run from left to right: MASTER uses up the day's one training, so DRILL is refused,
  // and ARMS sells twice before its limit.
  expect([buy(MASTER), buy(DRILL), buy(ARMS), buy(ARMS), buy(ARMS)]).toEqual([undefined, REFUSED, undefined, undefined, REFUSED])
  expect(info()).toMatchObject({ score: 44, upId: 3, gift: [{ key: 2, value: 2 }] })
  expect(ask('TRAIN_M_CHECK_FIGHTER', ZHANGLIAO)).toEqual(REFUSED)
  expect(ask('TRAIN_M_CHECK_FIGHTER', ZHENJI)).toEqual({ rewards: [], trainMFighterId: ZHENJI, fighterStatus: 0 })
  late(1)
  expect([info(), buy(DRILL)]).toMatchObject([{ upId: 0 }, undefined])
  late(5)
  expect(ask('TRAIN_M_CHECK_FIGHTER', ZHANGLIAO)).toMatchObject({ rewards: [{ id: 103 }], trainMFighterId: ZHANGLIAO, fighterStatus: 1 })
  expect([has(103), has(104), ask('TRAIN_M_CHECK_FIGHTER', LIUBEI)]).toEqual([true, false, REFUSED])
  late(1)
  expect(info()).toMatchObject({ score: 0, trainMFighterId: 0, gift: [] })
  const letters = () => (ask('MAIL_LIST') as { mails: { rewards: { id: number }[] }[] }).mails
  const before = letters().length
  // The letters were counted after the first run had ended, so the one new letter belongs to this
  // second run.
  buy(MASTER)
  ask('TRAIN_M_CHECK_FIGHTER', LIUBEI)
  late(7)
  info()
  expect([letters().length - before, letters()[0]!.rewards]).toMatchObject([1, [{ id: 206 }]])
  // Puts back the 1 + 5 + 1 + 7 days.
  late(-14)
})
