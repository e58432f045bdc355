/*
 * Takes one player through a day at the money tree by the requests a client sends, then moves the
 * clock on to see the day's counts begin anew. The clock is put back after each test, since the
 * shift is shared.
 */
import { afterEach, expect, test } from 'vitest'
import { clock } from '../../server/clock'
import { COIN, INGOT } from '../../server/play'
import { playerWith } from '../../server/test-player'
import moneyTree from './money-tree'

const refused = expect.any(Number)
afterEach(() => {
  clock.shift = 0
})

test('the money tree is shaken for nothing first, then for jade, and opens its chests once', () => {
  const { ask, player, give } = playerWith(1_000_591, moneyTree)
  expect([ask('MONEY_TREE_SHAKE', 10), ask('MONEY_TREE_SHAKE', 2), ask('MONEY_TREE_OPEN_CHEST', 1)]).toEqual([refused, refused, refused])
  const { goldList } = ask('MONEY_TREE_SHAKE', 1) as { goldList: { key: number; value: number }[] }
  // The gold won is a multiple of the luck drawn, as the bonus is rounded before it is multiplied.
  expect([player.values[COIN], goldList[0]!.key % goldList[0]!.value]).toEqual([goldList[0]!.key, 0])
  give([INGOT, 1000])
  // One free shake of three is used, so two of these ten are free.
  expect(ask('MONEY_TREE_SHAKE', 10)).toMatchObject({ useTimes: 11, freeTimes: 3, times: 10 })
  expect(player.values[INGOT], 'eight of them were paid for').toBe(1000 - 8 * 20)
  expect([ask('MONEY_TREE_OPEN_CHEST', 2), ask('MONEY_TREE_OPEN_CHEST', 2), ask('MONEY_TREE_OPEN_CHEST', 3)]).toEqual([
    ...[{ chestId: 2 }, refused, refused],
  ])
  clock.shift = 86_400_000
  expect(ask('MONEY_TREE_GET_INFO')).toMatchObject({ useTimes: 0, openedChests: [] })
})
