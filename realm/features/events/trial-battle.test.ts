/*
 * Plays both sides of the hero trial: opening petals for seeds, fighting for a damage level that
 * is paid by letter each evening, and collecting task rewards and a paid pack. Requests go through
 * a test player whose refusals come back as plain error codes, so the expectations compare codes
 * with rewards. Time is moved by shifting the clock, which is put back after each test.
 */
import { afterEach, expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { TRIAL } from '#features/events/new-hero/trial'
import { clock } from '../../server/clock'
import { sold } from '../../server/credit'
import { turn } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { errors } from '../../tables/error'
import { SEED } from '../../tables/events/newHero'
import { COUNT } from '../../tables/task'
import lineups from '../main/lineups'
import mail from '../social/mail'
import trial from './trial-battle'

const HOUR = 3_600_000
const DAY = 86_400_000
const { heroEvent, newHero } = TRIAL
const { items, soldOut, taken, early, over, unknown } = errors
const KIND = BattleType.FIGHTERACTSTAR_AKT
interface Info {
  maxDamege: number
  present: number[]
  buyGift: number[]
  endTime: number
}
afterEach(() => {
  clock.shift = 0
})
/** Nothing is due before nine in the evening. */
const morning = () => {
  // Lands at eight on the next morning whatever the real time is, so the first payment is thirteen
  // hours ahead.
  clock.shift = clock.startOf(clock.day()) * 1000 + DAY + 8 * HOUR - clock.now()
}

test('the lotus: the first petal is free, each opens once, the hero comes within ten', () => {
  const { ask, player } = playerWith(1_000_301, trial)
  const open = () => ask('NEW_FIGHTER_ACTIVITY_DRAW', heroEvent)
  expect([open(), open()]).toMatchObject([{ rewards: [{}] }, items.code])
  // Exactly what the nine remaining petals cost together: the bag is empty after them, and one
  // more try finds nothing left to open.
  player.bag[SEED] = 27
  const ids = Array.from({ length: 9 }, () => (open() as { id: number }).id)
  const { present } = ask('NEW_FIGHTER_ACTIVITY_GET_INFO', heroEvent) as Info
  expect(new Set([...present, ...ids]).size).toBe(10)
  expect([player.bag[SEED], open()]).toEqual([undefined, soldOut.code])
  expect((player.own.heroes as { tid: number }[]).some(({ tid }) => tid === 203)).toBe(true)
  // The other trial is known but not running, while 3 is no trial at all, so the two refusals
  // differ.
  expect([ask('NEW_FIGHTER_ACTIVITY_GET_INFO', newHero), ask('NEW_FIGHTER_ACTIVITY_GET_INFO', 3)]).toEqual([over.code, unknown.code])
})

test('the best fight counts; its level is paid each evening, also to whoever comes back later', () => {
  morning()
  const { ask, player } = playerWith(1_000_302, trial, lineups, mail)
  const info = () => ask('NEW_FIGHTER_ACTIVITY_GET_INFO', heroEvent) as Info
  ask('LINEUP_GET')
  const [own] = player.own.heroes as { pid: number }[]
  Object.assign(own!, { level: 60, attributes: undefined })
  const letters = () =>
    (ask('MAIL_LIST') as { mails: { title: string }[] }).mails.filter(({ title }) => title.startsWith('武将试炼')).length
  // One hero stands in the first of nine places. Saving the line-up for this kind of battle is
  // what yields the damage read in the next step.
  ask('LINEUP_SAVE', KIND, [`1_1_[${own!.pid},0,0,0,0,0,0,0,0]`], [], '', KIND)
  const { maxDamege, endTime } = info()
  expect([maxDamege > 5000, letters()]).toEqual([true, 0])
  // Fourteen hours after eight it is ten in the evening, one hour past the first payment.
  clock.shift += 14 * HOUR
  // The letter is posted when the request's changes are handled, not while its answer is made, so
  // the list is asked once to bring it about and once more to count it.
  letters()
  expect(letters()).toBe(1)
  // Counts the evenings still to come. If the event ended at midnight 74 hours from now, this
  // would give 3, and nine o'clock would come three more times before the end.
  const days = Math.floor((endTime - clock.second()) / 86_400)
  clock.shift += 20 * DAY
  letters()
  // the ranking's letter comes besides
  expect(letters()).toBe(1 + days + 1)
  expect(ask('NEW_FIGHTER_ACTIVITY_DRAW', heroEvent)).toBe(over.code)
})

test('tasks pay once a day; a pack is sold once', () => {
  const { ask, player } = playerWith(1_000_303, trial)
  const reward = (task: number) => ask('NEW_FIGHTER_ACTIVITY_TASK_REWARD', heroEvent, task)
  expect([reward(3), reward(9)]).toEqual([early.code, unknown.code])
  turn(player, (me) => {
    me.did(COUNT.recruits, 5)
    return new Uint8Array([0])
  })
  expect([reward(3), reward(3), player.bag[SEED]]).toEqual([{ taskId: 3 }, taken.code, 1])
  const pay = (charge: number) =>
    turn(player, (me) => {
      // A payment is offered to the sellers in turn until one of them accepts its charge number.
      expect(sold.some((take) => take(me, charge))).toBe(true)
      return new Uint8Array([0])
    })
  pay(30_703)
  expect((ask('NEW_FIGHTER_ACTIVITY_GET_INFO', heroEvent) as Info).buyGift).toEqual([11])
  expect(player.bag[SEED]).toBe(3)
  // The pack went up from one seed to three the first time; a second payment for the same charge
  // must fail instead of adding more.
  expect(() => pay(30_703)).toThrow()
})
