/*
 * Goes through the merge event as one player: tasks, the targets their points open, login days,
 * the free pack and the shop. Most requests are made twice or out of range to see which error
 * comes back.
 */
import { expect, test } from 'vitest'
import { turn } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { errors } from '../../tables/error'
import { COUNT } from '../../tables/task'
import mergeServer from './server-merge'

test('tasks bring points, points open prizes, and everything is had as often as it says', () => {
  const { player, ask, give } = playerWith(1_000_071, mergeServer)
  const info = () => ask('MERGE_SERVER_GET_INFO') as { score: number; openDays: number; shopData: object[]; loginGifts: number[] }
  expect(ask('MERGE_SERVER_RECEIVE_TASK_REWARD', 4)).toBe(errors.early.code)
  turn(player, (me) => void me.did(COUNT.recruits, 45))
  expect([4, 4, 5].map((id) => ask('MERGE_SERVER_RECEIVE_TASK_REWARD', id))).toEqual([{ taskId: 4 }, errors.taken.code, { taskId: 5 }])
  // Both claimed tasks together give 45 points, enough for the target at 20 but not for the one at
  // 50.
  expect(info().score).toBe(45)
  expect([20, 20, 50, 21].map((point) => ask('MERGE_SERVER_RECEIVE_TARGET_REWARD', point))).toEqual([
    {},
    ...[errors.taken, errors.early, errors.unknown].map(({ code }) => code),
  ])

  const today = info().openDays
  // Tomorrow is too early while the event has a tomorrow; after day 7 there is no such day at all.
  expect([today, today, today + 1].map((day) => ask('MERGE_SERVER_RECEIVE_LOGIN_REWARD', day))).toEqual([
    {},
    errors.taken.code,
    today < 7 ? errors.early.code : errors.unknown.code,
  ])
  expect([1, 1, 2].map((gift) => ask('MERGE_SERVER_RECEIVE_FREE_GIFT', gift))).toEqual([{}, errors.soldOut.code, errors.unknown.code])

  give([2, 5000])
  const jade = player.values[2]!
  // Three use up the limit, so one more is refused; a negative number is refused as a count.
  expect([3, -1, 1].map((num) => ask('MERGE_SERVER_SHOP_BUY', 1, num))).toEqual([{}, errors.badCount.code, errors.soldOut.code])
  // Three at 320 each make 960.
  expect([jade - player.values[2]!, info().shopData]).toEqual([960, [{ key: 1, value: 3 }]])
})
