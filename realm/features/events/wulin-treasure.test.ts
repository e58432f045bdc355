/*
 * Follows one player through the pond event: keys that come with time, boards that are emptied
 * prize by prize, the shop and the gifts. Keys, score and round carry over between the steps, so
 * the number of draws in one step decides what the next expects.
 */
import { afterEach, expect, test } from 'vitest'
import { clock } from '../../server/clock'
import { INGOT } from '../../server/play'
import { goTo, playerWith } from '../../server/test-player'
import { wulinTreasure } from '../../tables/events/wulinTreasure'
import pond from './wulin-treasure'

const refused = expect.any(Number)
const KEY = 31
const SCORE = 32
interface Info {
  openedBoxes: number[]
  round: number
  id: number
  keyNextRefreshTime: number
}
afterEach(() => {
  clock.shift = 0
})

test('keys come with time; a round gives each of its prizes once, the next ones are better', () => {
  goTo(3)
  const { ask, player, give } = playerWith(1_001_080, pond)
  const info = () => ask('WULIN_TREASURE_GET_INFO') as Info
  expect([info().keyNextRefreshTime, player.values[KEY]]).toEqual([0, 5])
  for (let i = 0; i < 5; i++) ask('WULIN_TREASURE_EXPLORER')
  player.values[KEY] = 0 // a key may be among the prizes
  // Five draws have brought 50 points, ten each, whichever prizes came up.
  expect([ask('WULIN_TREASURE_EXPLORER'), info().openedBoxes.length, player.values[SCORE]]).toEqual([refused, 5, 50])
  const wait = info().keyNextRefreshTime - clock.second()
  clock.shift += 1000 * wait
  info()
  expect(player.values[KEY]).toBe(1)
  // A day would be worth eight keys at one in three hours, but the purse stops at five.
  clock.shift += 86_400_000
  info()
  expect(player.values[KEY]).toBe(5)

  give([KEY, 60])
  // Five prizes went before, so these seven are the last of twelve and start round 2.
  const found = Array.from({ length: 7 }, () => (ask('WULIN_TREASURE_EXPLORER') as { rewardPosId: number }).rewardPosId)
  expect([new Set(found).size, info()]).toEqual([7, expect.objectContaining({ openedBoxes: [], round: 2, id: 2 })])
  // Enough to finish rounds 2, 3 and 4. The round goes on counting while the board stays at the
  // last in the table.
  for (let i = 0; i < 36; i++) ask('WULIN_TREASURE_EXPLORER')
  expect(info()).toMatchObject({ round: 5, id: Object.keys(wulinTreasure).length })

  expect([ask('WULIN_TREASURE_BUY_GOODS', 4, 2), ask('WULIN_TREASURE_BUY_GOODS', 4, 9)]).toEqual([{ goodsId: 4, num: 2 }, refused])
  expect([ask('WULIN_TREASURE_BUY_GOODS', 8, -1), ask('WULIN_TREASURE_BUY_GOODS', 8, 0.5)]).toEqual([refused, refused])
  player.values[INGOT] = 60
  expect([1, 1, 2, 2, 4].map((id) => ask('WULIN_TREASURE_BUY_GIFT', id))).toEqual([{ giftId: 1 }, refused, { giftId: 2 }, refused, refused])
  goTo(10)
  expect(ask('WULIN_TREASURE_EXPLORER'), 'it is over').toEqual(refused)
})
