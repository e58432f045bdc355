/*
 * Checks for five events that the letters sent after the end hold the same as a diligent player
 * could have taken himself. Two players live through the same days and deeds; one tries every
 * reward number, the other takes nothing. What the first gained and what the second finds in his
 * mail must agree by item and amount.
 */
import { afterEach, expect, test } from 'vitest'
import { PC } from '#state/function-ids'
import { type Answers, turn } from '../../server/play'
import { goTo, playerWith } from '../../server/test-player'
import { activityControl } from '../../tables/activityControl'
import { COUNT } from '../../tables/task'
import wealth from '../commerce/wealth'
import mail from '../social/mail'
import celebration from './celebration-tasks'
import everyoneUp from './everyone-up'
import heroEvent from './hero-event'
import hoard from './hoard-reward'
import celebrationWeek from './seven-celebration'

afterEach(() => goTo(1))

/**
 * The numbers are simply tried out. A wrong one is refused and changes nothing, so the test
 * needn't know which rewards an event has.
 */
const ids = Array.from({ length: 800 }, (_, i) => i)
type Request = [name: keyof Answers, ...args: unknown[]]
/** Which requests take what lies under a number. */
const cases: [func: number, Answers, look: Request, (id: number) => Request[]][] = [
  [PC.WEALTHY_ACT1, wealth, ['TEMPLATE_ACTIVITY_INFO', PC.WEALTHY_ACT1], (id) => [['TEMPLATE_ACTIVITY_REWARD', PC.WEALTHY_ACT1, id]]],
  [PC.FIGHTERACT_STAR, heroEvent, ['FIGHTER_ACTIVITY_LOGIN_INFO'], (id) => [['FIGHTER_ACTIVITY_LOGIN_REWARD', id]]],
  [PC.HOARDREWARD, hoard, ['HOARD_REWARD_GET_INFO'], (id) => [['HOARD_REWARD_RECEIVE_TASK_REWARD', id]]],
  [
    PC.EVERYONE_UP,
    everyoneUp,
    ['EVERY_ONE_UP_INFO'],
    (id) => [
      ['EVERY_ONE_UP_TASK_REWARD', id],
      ['EVERY_ONE_UP_BOX', id],
    ],
  ],
  [
    PC.SEVEN_DAYS_CELE,
    celebrationWeek,
    ['SEVEN_CELEBRATION_GET_INFO'],
    (id) => [
      ['SEVEN_CELEBRATION_RECEIVE_LOGIN_REWARD', id],
      ['SEVEN_CELEBRATION_RECEIVE_TASK_REWARD', id],
    ],
  ],
  [
    PC.CELEBRATION,
    celebration,
    ['CELEBRATION_INFO'],
    (id) =>
      [1, 2].flatMap((row) => [
        ['CELEBRATION_DRAW_REWARD', row, Math.floor(id / 100), id],
        ['CELEBRATION_DRAW_SCORE', row, id],
      ]),
  ],
]
test.each(cases)('what was reached in event %i and not taken comes by mail when it is over', (func, feature, look, requestsFor) => {
  const { openTime, closeTime } = Object.values(activityControl).find((run) => run.funcId === func && Number(run.openTime) > 14)!
  // Visits on the opening day and again on the last one, with the deeds in between, so rewards for
  // logging in and for tasks are equal for everyone who joins this way.
  const join = (id: number) => {
    goTo(Number(openTime))
    const one = playerWith(id, feature, mail)
    one.ask(...look)
    turn(one.player, (me) => {
      for (const [deed, times] of [
        [COUNT.spent, 1600],
        [COUNT.recruits, 45],
        [COUNT.chests, 12],
      ] as const)
        me.did(deed, times)
      return undefined
    })
    // The closing day still belongs to the event; it is over only on the day after.
    goTo(Number(closeTime))
    one.ask(...look)
    return one
  }
  const { ask, player } = join(1_000_901)
  const owned = () => Object.entries({ ...player.bag, ...player.values })
  const before = Object.fromEntries(owned())
  // The second pass reaches what may open only through something taken in the first, such as a box
  // that needs the points of tasks.
  for (const id of [...ids, ...ids]) for (const request of requestsFor(id)) ask(...request)
  // Keeps only what has changed, as differences: an item that went from 5 to 8 appears as 3, a new
  // one with its full number.
  const gained = owned().flatMap(([id, num]) => (num === before[id] ? [] : [[id, num - (before[id] ?? 0)]]))
  // Joining sets the clock back to the opening day, so the first player must be finished by now.
  const careless = join(1_000_902)
  goTo(Number(closeTime) + 1)
  const { mails } = careless.ask('MAIL_LIST') as { mails: { context: string; rewards: { id: number; num: number }[] }[] }
  // Other letters may lie in the box as well; only those that speak of unclaimed rewards are
  // compared.
  const left = mails.filter(({ context }) => context.includes('未领取')).flatMap(({ rewards }) => rewards)
  // Without this, an event that gave nothing to either player would pass.
  expect(left.length).toBeGreaterThan(1)
  // Of two entries with the same id the last would win, so the comparison needs each item summed
  // up into one entry.
  expect(Object.fromEntries(left.map(({ id, num }) => [id, num]))).toEqual(Object.fromEntries(gained))
})
