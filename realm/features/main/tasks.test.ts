import { expect, test } from 'vitest'
import { clock } from '../../server/clock'
import { EXP, INGOT } from '../../server/play'
import { heardBy, playerWith } from '../../server/test-player'
import heroes from '../heroes/heroes'
import tasks from './tasks'

const TAKEN = 10_056
const LOGIN = 1001
const CHESTS = 1002
const PART = 1
const WHOLE = 2
const { player, ask } = playerWith(1_000_077, tasks)
const missed = () =>
  Object.fromEntries((ask('FIND_REWARD_INFO') as { list: { key: number; value: number }[] }).list.map((one) => [one.key, one.value]))

test('daily rewards that were missed are paid once, in part or whole, and for three days at most', () => {
  Object.assign(player, { created: clock.second() })
  player.spans.doneToday = { number: clock.day(), state: { 102: 1 } }
  expect([missed(), ask('TASK_REWARD_RECEIVE', [LOGIN])]).toMatchObject([{}, { ids: [LOGIN] }])
  clock.shift += 86_400_000
  expect([missed()[LOGIN], missed()[CHESTS]]).toEqual([undefined, 1])
  clock.shift += 5 * 86_400_000
  expect([missed()[LOGIN], missed()[CHESTS]]).toEqual([3, 3])
  player.values[INGOT] = 30
  expect([ask('FIND_REWARD_GET', LOGIN, WHOLE, 1), ask('FIND_REWARD_GET', LOGIN, WHOLE, 3)]).toMatchObject([TAKEN, {}])
  expect([ask('FIND_REWARD_GET', LOGIN, PART, 3), ask('FIND_REWARD_GET', CHESTS, PART, 3)]).toMatchObject([TAKEN, {}])
  expect([player.values[INGOT] ?? 0, player.bag, missed()[LOGIN]]).toMatchObject([0, { 1002: 3 + 9, 1020: 8 }, undefined])
})

test('a new hero and a new level count at once, wherever they come from', () => {
  const { player, give } = playerWith(1_000_078, tasks, heroes)
  give([2404, 1, 4])
  const gains = [
    [2404, 1, 4],
    [EXP, 120],
  ] as [number, number, number?][]
  for (const gain of gains) expect(heardBy(player.id, () => give(gain))).toContain('TASK_COMPLETE_NOTICE')
})
