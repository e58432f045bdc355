/*
 * Plays one hunt of ten waves through the requests and fights of `layered-chase`, then steps a
 * week ahead to meet the next camp. The steps build on each other: advice, rank, prizes and the
 * daily box all rest on the waves won before them. The shift of the clock is shared, so it is put
 * back after the test.
 */
import { afterEach, expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { clock } from '../../server/clock'
import chase from './layered-chase'
import { fighterWith, REFUSED } from './trials.fixture'

afterEach(() => {
  clock.shift = 0
})
const KIND = BattleType.CHASE_DEER
interface Info {
  camp: number
  layer: number
  firstList: { layer: number; checkpoint: number; layerList: { layer: number; checkpoints: number[] }[] }[]
  nextCamp: number
  remainSeconds: number
}

test('a hunt goes from wave to wave with its wounds and its advice, and each wave that counts pays once', () => {
  while ((clock.week() % 3) + 1 !== 2) clock.shift += 7 * 86_400_000 // the week of 蜀
  const { ask, fight, player } = fighterWith(1_008_700, 200, chase)
  const info = () => ask('LSZL_GET_INFO') as Info
  expect(info()).toMatchObject({ camp: 2, layer: 1, firstList: [], nextCamp: 3 })
  expect(info().remainSeconds).toBeLessThanOrEqual(7 * 86_400)
  // Nothing is cleared or offered yet, and a hunt has to begin with wave 1, so wave 2 is refused.
  expect([ask('LSZL_DRAW_EVERY_DAY_BOX'), ask('LSZL_CHOOSE_BUFF', 1, 1), fight(KIND, '2')]).toEqual([REFUSED, REFUSED, REFUSED])

  // A result of 2 means won with more waves to come, 1 means that the last wave is won. Jumping
  // from 1 to 3 is refused and leaves the hunt where it was.
  expect([fight(KIND, '1'), fight(KIND, '3'), fight(KIND, '2'), fight(KIND, '3')]).toEqual([2, REFUSED, 2, 2])
  const { buffList } = ask('LSZL_GET_CHECKPOINT_BUFF_LIST') as { buffList: { key: number; value: number }[] }
  expect(buffList).toHaveLength(3)
  const { key, value } = buffList[0]!
  expect([ask('LSZL_CHOOSE_BUFF', key, value), ask('LSZL_CHOOSE_BUFF', key, value)]).toEqual([{ libId: key, subId: value }, REFUSED])
  expect(ask('LSZL_GET_LAYER_BUFF_LIST')).toEqual({ buffList: [{ key, value }] })
  for (let wave = 4; wave <= 9; wave++) expect(fight(KIND, String(wave))).toBe(2)
  expect([fight(KIND, '10'), fight(KIND, '11')]).toEqual([1, REFUSED])
  expect(info()).toMatchObject({ layer: 2, firstList: [{ layer: 1, checkpoint: 10, layerList: [{ layer: 1, checkpoints: [3, 6, 10] }] }] })
  const places = (ask('LSZL_GET_RANK_LIST', 2) as { list: { playerId: number; score: number }[] }).list
  const scores = places.map(({ score }) => score)
  // Layer 1 and wave 10 make 100 * 1 + 10 = 110.
  expect([scores, places.find(({ playerId }) => playerId === player.id)?.score]).toEqual([scores.toSorted((a, b) => b - a), 110])
  const wounds = () => Object.values((player.spans.chaseHunt!.state as { wounds: Record<number, number> }).wounds)
  expect(wounds().length).toBe(5)

  // Wave 6 pays once; wave 3 of layer 2 was never won.
  expect([
    ask('LSZL_RECEIVE_FIRST_REWARD', 2, 1, 6),
    ask('LSZL_RECEIVE_FIRST_REWARD', 2, 1, 6),
    ask('LSZL_RECEIVE_FIRST_REWARD', 2, 2, 3),
  ]).toEqual([{ camp: 2, layer: 1, checkpoint: 6 }, REFUSED, REFUSED])
  expect([ask('LSZL_DRAW_EVERY_DAY_BOX'), ask('LSZL_DRAW_EVERY_DAY_BOX')]).toEqual([{}, REFUSED])
  // Wave 1 starts a fresh hunt, now in layer 2, and drops the old advice.
  expect([fight(KIND, '1'), ask('LSZL_GET_LAYER_BUFF_LIST')]).toEqual([2, { buffList: [] }])

  // Progress is kept by camp, so the new one starts at layer 1.
  clock.shift += 7 * 86_400_000
  expect([info().camp, info().layer, fight(KIND, '1')]).toEqual([3, 1, REFUSED]) // he has nobody of 吴
})
