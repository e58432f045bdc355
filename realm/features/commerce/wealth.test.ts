/*
 * Takes a player through one act: spending brings points, points bring a goal's reward, and after
 * the act a letter with its title arrives. Spending is faked by a request handler that reports the
 * deed directly.
 */
import { afterEach, expect, test } from 'vitest'
import { PC } from '#state/function-ids'
import { clock } from '../../server/clock'
import type { Me } from '../../server/play'
import { goTo, playerWith } from '../../server/test-player'
import { COUNT } from '../../tables/task'
import mail from '../social/mail'
import wealth from './wealth'

const refused = expect.any(Number)
/** Does something so often, as if a request had brought it. */
const doing = (deed: number, times: number) => ({ MAIL_READ: (me: Me) => void me.did(deed, times) }) as never
afterEach(() => {
  clock.shift = 0
})

test('points of an act bring its goals, and in the end a place by mail', () => {
  goTo(15)
  const { ask, player } = playerWith(1_000_574, wealth, mail, doing(COUNT.spent, 500))
  const ACT = PC.WEALTHY_ACT1
  // Nothing was spent yet, so goal 1 isn't reached; the second act refuses even its info on this
  // day.
  expect([ask('TEMPLATE_ACTIVITY_REWARD', ACT, 1), ask('TEMPLATE_ACTIVITY_INFO', PC.WEALTHY_ACT2)]).toEqual([refused, refused])
  ask('MAIL_READ')
  // Spending 500 gives 500 points, and state 2 shows the goal as claimed.
  expect(ask('TEMPLATE_ACTIVITY_REWARD', ACT, 1)).toEqual({ id: ACT, keyValue: { key: 1, value: 500, valueStr: '2' } })
  // Goal 1 can't be claimed again, and goal 3 isn't reached with 500 points.
  expect([ask('TEMPLATE_ACTIVITY_REWARD', ACT, 1), ask('TEMPLATE_ACTIVITY_REWARD', ACT, 3)]).toEqual([refused, refused])
  expect(ask('TEMPLATE_ACTIVITY_RANK', ACT)).toMatchObject({ myRank: { playerId: player.id, rank: 500 } })
  goTo(23)
  ask('MAIL_READ')
  expect(JSON.stringify(ask('MAIL_LIST'))).toContain('富甲天下')
})
