/*
 * Checks two events: task chains whose stars open chests, and a ring of treasures drawn with
 * points earned by spending.
 */
import { expect, test } from 'vitest'
import { LEVEL, turn } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { errors } from '../../tables/error'
import { COUNT } from '../../tables/task'
import everyoneUp from './everyone-up'
import rotaryTable from './rotary-table'

test('each task of a chain follows on the one before, and stars open chests once', () => {
  const { player, ask } = playerWith(1_000_045, everyoneUp)
  player.values[LEVEL] = 25
  const info = () => ask('EVERY_ONE_UP_INFO') as { star: number; tasks: { tasks: { id: number }[] }[] }
  const first = () => info().tasks[0]!.tasks[0]!.id
  // Task 102 is unknown until 101 has been claimed, and without stars the first chest stays shut.
  expect([ask('EVERY_ONE_UP_TASK_REWARD', 102), ask('EVERY_ONE_UP_BOX', 1)]).toEqual([errors.unknown.code, errors.early.code])
  for (const id of [101, 102, 103]) {
    expect(first()).toBe(id)
    ask('EVERY_ONE_UP_TASK_REWARD', id)
  }
  // Level 25 was enough for three tasks, which brought 9 stars together; 104 now stands in their
  // place but is not yet reached.
  expect([first(), info().star, ask('EVERY_ONE_UP_TASK_REWARD', 104)]).toEqual([104, 9, errors.early.code])
  expect([ask('EVERY_ONE_UP_BOX', 1), ask('EVERY_ONE_UP_BOX', 1)]).toEqual([undefined, errors.taken.code])
})

test('what is spent brings points, and twenty draws every treasure of the ring', () => {
  const { player, ask } = playerWith(1_000_046, rotaryTable)
  const draw = (num: number) => ask('ACTIVE_ROTARY_TABLE_REWARD', num)
  expect([draw(1), draw(5)]).toEqual([errors.items.code, errors.badCount.code])
  turn(player, (me) => void me.did(COUNT.spent, 2109))
  draw(10)
  // Ten at once and ten single draws give twenty different treasures, so the next draw finds the
  // ring sold out although 10 points remain.
  for (let i = 0; i < 10; i++) draw(1)
  const { score, rewardSubId } = ask('ACTINE_ROTARY_TABLE_INFO') as { score: number; rewardSubId: number[] }
  expect([score, new Set(rewardSubId).size, draw(1)]).toEqual([10, 20, errors.soldOut.code])
})
