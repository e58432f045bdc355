import { expect, test } from 'vitest'
import { COIN, INGOT, LEVEL } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { questionnaire, tax } from '../../tables/events/questionnaire'
import { THANKS } from '../../tables/parameter'
import settings from '../social/settings'
import exchange from './exchange'

const refused = expect.any(Number)

test('the land pays ahead of time, each time for more jade, and not without end', () => {
  const { ask, player, give } = playerWith(1_000_593, exchange)
  player.values[LEVEL] = 11
  expect(ask('BUY_GOLD', 1), 'without jade').toEqual(refused)
  give([INGOT, 10_000])
  expect(ask('BUY_GOLD', 2)).toEqual({ times: 2, left: 28 })
  expect([player.values[INGOT], (player.values[COIN] ?? 0) % tax[20]!.coin]).toEqual([10_000 - 10 - 12, 0])
  expect([0, 11, 1.5].map((count) => ask('BUY_GOLD', count))).toEqual([refused, refused, refused])
  for (const count of [10, 10, 8]) ask('BUY_GOLD', count)
  expect([ask('BUY_GOLD', 1), ask('BUY_GOLD_INFO')]).toEqual([refused, { times: 30, left: 0 }])
})

test('a questionnaire is thanked for once', () => {
  const { ask, player } = playerWith(1_000_594, settings)
  const [one] = Object.keys(questionnaire).map(Number)
  expect(ask('CONSTANT_SETTING', 4, 1, ''), 'there is none of that number').toEqual(refused)
  for (const _ of 'ab') expect(ask('CONSTANT_SETTING', 4, one!, '')).toMatchObject({ type: 4, value: one })
  expect([player.values[INGOT], ask('CONSTANT_INFO')]).toMatchObject([THANKS[0][2], { questionnaire: [one] }])
})
