/*
 * Digs through a whole event as a player would, from the first layer to the last, and checks at
 * each step what is refused. The number of cells and layers is read from the tables, so the test
 * follows them when they change. It ends in a later run, where the player must start afresh.
 */
import { afterEach, expect, test } from 'vitest'
import { TREASURE } from '#features/events/layered-dig/rules'
import { clock } from '../../server/clock'
import { INGOT } from '../../server/play'
import { goTo, playerWith } from '../../server/test-player'
import { secretTreasure, secretTreasureExcavate } from '../../tables/events/secretTreasure'
import pit from './layered-dig'

/**
 * A refusal is answered with the number of an error, a success with an object; which error it is
 * doesn't matter here.
 */
const refused = expect.any(Number)
const PICK = 1197
interface Info {
  layers: number
  layersData: { key: number; value: { key: number; value: number } }[]
}
afterEach(() => {
  clock.shift = 0
})

test('each layer hides one treasure; all of it is dug up before the next; passed layers pay once', () => {
  goTo(8)
  const { ask, player, give } = playerWith(1_002_200, pit)
  const info = () => ask('SECRE_TREASURE_GET_INFO') as Info
  const { times, rewards } = secretTreasure[1]!
  const last = Math.max(...Object.keys(rewards).map(Number))
  expect(ask('SECRE_TREASURE_RAFFLE', 0), 'without a tool').toEqual(refused)
  give([PICK, 999])
  // One below the first cell, one past the last, and a fraction. The tools are there by now, so
  // only the cell can be at fault.
  expect([-1, times, 0.5].map((cell) => ask('SECRE_TREASURE_RAFFLE', cell))).toEqual([refused, refused, refused])
  for (let layer = 1; layer <= last; layer++) {
    expect(ask('SECRE_TREASURE_RECEIVE_NEXT_LAYERS')).toEqual(refused)
    for (let cell = 0; cell < times; cell++) ask('SECRE_TREASURE_RAFFLE', cell)
    // Every cell of the layer is open by now, so digging one again must fail.
    expect(ask('SECRE_TREASURE_RAFFLE', 0)).toEqual(refused)
    const { layers, layersData } = info()
    const treasures = layersData.filter(({ value }) => secretTreasureExcavate[value.key]!.type === TREASURE)
    // Exactly one treasure turns up in a full layer, though where it lies is left to chance.
    expect([layers, treasures.length]).toEqual([layer, 1])
    if (layer < last) {
      expect(ask('SECRE_TREASURE_RECEIVE_TASK_REWARD', layer, 0)).toEqual(refused)
      ask('SECRE_TREASURE_RECEIVE_NEXT_LAYERS')
    }
  }
  // There is no layer after the last, and a choice that doesn't exist is refused without using up
  // the reward, which the next line still gets.
  expect([ask('SECRE_TREASURE_RECEIVE_NEXT_LAYERS'), ask('SECRE_TREASURE_RECEIVE_TASK_REWARD', last, 9)]).toEqual([refused, refused])
  expect([1, 1].map(() => ask('SECRE_TREASURE_RECEIVE_TASK_REWARD', last, 1))).toEqual([{ taskIds: [{ key: last, value: 1 }] }, refused])

  player.values[INGOT] = 80
  expect([1, 1, 2, 2, 3].map((id) => ask('SECRE_TREASURE_RECEIVE_FREE_GIFT', id))).toEqual([
    { giftId: 1 },
    refused,
    { giftId: 2 },
    refused,
    refused,
  ])
  // Moves on to another run: layer 1, no cells dug and no rewards taken.
  goTo(22)
  expect(info()).toMatchObject({ layers: 1, layersData: [], taskIds: [] })
})
