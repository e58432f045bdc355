/*
 * Runs two events side by side to show which past deeds they count. One test player moves from
 * before the events to after them with `goTo`, and the clock is put back after the test so that
 * its shift does not leak.
 */
import { afterEach, expect, test } from 'vitest'
import { clock } from '../../server/clock'
import type { Me } from '../../server/play'
import { goTo, playerWith } from '../../server/test-player'
import { COUNT } from '../../tables/task'
import starUpGift from './star-up-gift'
import youngKing from './young-king'

const refused = expect.any(Number)
/** Does something so often, as if a request had brought it. */
const doing = (deed: number, times: number) => ({ MAIL_READ: (me: Me) => void me.did(deed, times) }) as never
afterEach(() => {
  clock.shift = 0
})

test('the young king counts what is done since he came; stars of heroes count whenever they were won', () => {
  goTo(14)
  const { ask, give } = playerWith(1_000_573, youngKing, starUpGift, doing(COUNT.recruits, 10))
  // Ten recruitments before the event must leave its progress at 0, so the first claim on day 15
  // is refused.
  ask('MAIL_READ')
  goTo(15)
  const [RECRUITS, HERO] = [5, 1]
  expect(ask('LIMIT_TASK_REWARD', RECRUITS)).toEqual(refused)
  // Ten more during the event give a progress of 10 and not 20.
  ask('MAIL_READ')
  expect([ask('LIMIT_TASK_REWARD', RECRUITS), ask('LIMIT_TASK_REWARD', RECRUITS)]).toEqual([
    { id: RECRUITS, state: 2, progress: 10 },
    refused,
  ])
  expect(ask('STAR_UP_RECEIVE_TASK_REWARD', HERO)).toEqual(refused)
  give([103, 1, 6])
  expect([ask('STAR_UP_RECEIVE_TASK_REWARD', HERO), ask('STAR_UP_RECEIVE_TASK_REWARD', HERO)]).toEqual([{ id: HERO }, refused])
  goTo(23)
  expect([ask('LIMIT_TASK_REWARD', 1), ask('STAR_UP_RECEIVE_TASK_REWARD', 3)], 'both are over').toEqual([refused, refused])
})
