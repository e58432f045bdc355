/*
 * Checks gifts and races that run for a limited time: level gifts, the young king's tasks, stars
 * of heroes, an act of spending and the race through the stages. Each test goes to a moment with
 * `goTo`, makes players who know just the features it needs, and speaks to them through `ask`.
 * Deeds that other features would report are brought in by `doing`, which borrows the request
 * `MAIL_READ`. The clock is shared, so it is set back after each test.
 */
import { afterEach, expect, test } from 'vitest'
import { PC } from '#state/function-ids'
import { clock } from '../server/clock'
import { LEVEL, type Me } from '../server/play'
import { strangers } from '../server/strangers'
import { goTo, playerWith } from '../server/test-player'
import { levelReward } from '../tables/levelReward'
import { speed, stages } from '../tables/speed'
import { COUNT } from '../tables/task'
import levelGifts from './level-gifts'
import levelRace from './level-race'
import mail from './mail'
import { stage } from './stages'
import starUpGift from './star-up-gift'
import wealth from './wealth'
import youngKing from './young-king'

/**
 * A refusal comes back as a bare number, while a granted request answers with an object; which
 * refusal it was isn't looked at.
 */
const refused = expect.any(Number)
/** Does something so often, as if a request had brought it. */
const doing = (deed: number, times: number) => ({ MAIL_READ: (me: Me) => void me.did(deed, times) }) as never
afterEach(() => {
  clock.shift = 0
})

test('level gifts are for whoever has the level, once, and only as long as there are some left', () => {
  goTo(15)
  const [first, second] = [playerWith(1_000_571, levelGifts), playerWith(1_000_572, levelGifts)]
  const last = Object.values(levelReward).at(-1)!
  // Strangers who have the level count as having taken theirs, so the players share just the rest.
  const left = last.quantity - strangers.filter(({ level }) => level >= last.lv).length
  const take = ({ ask }: typeof first) => ask('LEVEL_REWARD_GET', last.id)
  // Refused here because the level is still missing; the next line sets it.
  expect(take(first)).toEqual(refused)
  for (const { player } of [first, second]) player.values[LEVEL] = last.lv
  expect([take(first), take(first)]).toEqual([{ data: { id: last.id, status: 1, remainNum: left - 1 } }, refused])
  // Starts at 1 because `first` already has one: with 3 left, ids 1 and 2 take the others and
  // `second` comes too late.
  for (let id = 1; id < left; id++) {
    const other = playerWith(1_000_900 + id, levelGifts)
    other.player.values[LEVEL] = last.lv
    take(other)
  }
  expect(take(second), 'all are gone').toEqual(refused)
  goTo(43) // the next run has new ones
  expect(take(second)).toMatchObject({ data: { status: 1 } })
})

test('the young king counts what is done since he came; stars of heroes count whenever they were won', () => {
  goTo(14)
  const { ask, give } = playerWith(1_000_573, youngKing, starUpGift, doing(COUNT.recruits, 10))
  // Ten recruits before the start of the run. They must not count, which the refusal on day 15
  // shows.
  ask('MAIL_READ')
  goTo(15)
  const [RECRUITS, HERO] = [5, 1]
  expect(ask('LIMIT_TASK_REWARD', RECRUITS)).toEqual(refused)
  ask('MAIL_READ')
  // A progress of 10, not 20, proves that the earlier ten were left out. The second request is
  // refused because the reward is taken.
  expect([ask('LIMIT_TASK_REWARD', RECRUITS), ask('LIMIT_TASK_REWARD', RECRUITS)]).toEqual([
    { id: RECRUITS, state: 2, progress: 10 },
    refused,
  ])
  expect(ask('STAR_UP_RECEIVE_TASK_REWARD', HERO)).toEqual(refused)
  // The third number is the hero's stars.
  give([103, 1, 6])
  expect([ask('STAR_UP_RECEIVE_TASK_REWARD', HERO), ask('STAR_UP_RECEIVE_TASK_REWARD', HERO)]).toEqual([{ id: HERO }, refused])
  goTo(23)
  expect([ask('LIMIT_TASK_REWARD', 1), ask('STAR_UP_RECEIVE_TASK_REWARD', 3)], 'both are over').toEqual([refused, refused])
})

test('points of an act bring its goals, and in the end a place by mail', () => {
  goTo(15)
  const { ask, player } = playerWith(1_000_574, wealth, mail, doing(COUNT.spent, 500))
  const ACT = PC.WEALTHY_ACT1
  // Nothing is spent yet, so the first goal is refused; the second act isn't running at this time.
  expect([ask('TEMPLATE_ACTIVITY_REWARD', ACT, 1), ask('TEMPLATE_ACTIVITY_INFO', PC.WEALTHY_ACT2)]).toEqual([refused, refused])
  ask('MAIL_READ')
  expect(ask('TEMPLATE_ACTIVITY_REWARD', ACT, 1)).toEqual({ id: ACT, keyValue: { key: 1, value: 500, valueStr: '2' } })
  // Goal 1 is taken already, and 500 points don't reach goal 3.
  expect([ask('TEMPLATE_ACTIVITY_REWARD', ACT, 1), ask('TEMPLATE_ACTIVITY_REWARD', ACT, 3)]).toEqual([refused, refused])
  expect(ask('TEMPLATE_ACTIVITY_RANK', ACT)).toMatchObject({ myRank: { playerId: player.id, rank: 500 } })
  // The act has ended by now, and the mail with the place is looked for by its title.
  goTo(23)
  ask('MAIL_READ')
  expect(JSON.stringify(ask('MAIL_LIST'))).toContain('富甲天下')
})

test('the race knows the place that a player was told last', () => {
  goTo(15)
  const { ask, player } = playerWith(1_000_575, levelRace, doing(COUNT.stages, 1))
  expect(ask('CHECKPOINT_SPEED_GET_INFO')).toMatchObject({ beforeRank: 0, currentRank: 0 })
  // Sets the progress by hand; the deed reported on the next line is what makes the race take
  // notice.
  stage({ player }).next = stages.at(-1)!
  ask('MAIL_READ')
  // `beforeRank` is the place told by the request above, hence still 0 while the current one is 1.
  expect(ask('CHECKPOINT_SPEED_GET_INFO')).toMatchObject({ beforeRank: 0, currentRank: 1 })
  const { list } = ask('CHECKPOINT_SPEED_GET_INFO') as { list: { score: number }[] }
  // `next` is the stage still ahead, so the last one passed is the one before it.
  expect(list[0]).toMatchObject({ playerId: player.id, score: stages.at(-2) })
  // A goal whose condition is no stage in the table would be out of reach.
  expect(Object.values(speed[1]!.id).every(({ condition }) => stages.includes(condition))).toBe(true)
})
