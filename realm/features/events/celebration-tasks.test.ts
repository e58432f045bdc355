/*
 * Plays the event on a shifted clock, claiming tasks, buying packs and drawing a score prize, and
 * checks that the run after it starts from nothing.
 */
import { afterEach, expect, test } from 'vitest'
import { clock } from '../../server/clock'
import { playerWith } from '../../server/test-player'
import { errors } from '../../tables/error'
import { celebrationTask } from '../../tables/events/celebration'
import celebration from './celebration-tasks'

const DAY = 86_400_000
afterEach(() => {
  clock.shift = 0
})
type Info = { subData: { subId: number; subIdInfo: { key: number; value: number }[] }[]; score: number }

test('days open one by one; what was claimed and bought counts, and the next run begins anew', () => {
  const { ask, give, player } = playerWith(1_000_042, celebration)
  give([2, 1000])
  const info = () => ask('CELEBRATION_INFO') as Info
  const [login, pack] = [101, 105]
  expect(info().subData).toHaveLength(1) // the realm opened two weeks ago, with the second run
  const claim = (day: number, id: number) => ask('CELEBRATION_DRAW_REWARD', 2, day, id)
  // In order: a goal not yet met, a day that has not come, a pack, which can be bought but not
  // claimed, and a login task that pays once.
  expect([claim(1, 102), claim(2, 201), claim(1, pack), claim(1, login), claim(1, login)]).toEqual([
    errors.early.code,
    errors.early.code,
    errors.unknown.code,
    { subDayId: 1, taskId: login, score: 1 },
    errors.taken.code,
  ])
  const buy = () => ask('CELEBRATION_BUY_GIFT', 2, 1, pack)
  const [price] = (celebrationTask[pack] as unknown as { buyInfo: number[] }).buyInfo
  // The third purchase is refused, and the balance shows that two were paid for.
  expect([buy(), buy(), buy(), player.values[2]]).toEqual([
    { taskId: pack, score: 2 },
    { taskId: pack, score: 3 },
    errors.soldOut.code,
    1000 - 2 * price!,
  ])
  expect(ask('CELEBRATION_DRAW_SCORE', 2, 5)).toBe(errors.early.code)
  clock.shift = DAY
  // One day later day 2 is open and what was claimed on day 1 stays claimed. The free pack then
  // lifts the score from 4 to 5, enough for the prize refused before.
  expect([info().subData.length, claim(2, 201), claim(1, 101)]).toEqual([2, { subDayId: 2, taskId: 201, score: 4 }, errors.taken.code])
  ask('CELEBRATION_BUY_GIFT', 2, 2, 206) // free
  expect(ask('CELEBRATION_DRAW_SCORE', 2, 5)).toEqual({ score: 5 })
  clock.shift = 7 * DAY
  expect(ask('CELEBRATION_INFO')).toBe(errors.over.code)
  clock.shift = 14 * DAY
  expect(info()).toMatchObject({ score: 0, subData: [{ subId: 1 }] })
})
