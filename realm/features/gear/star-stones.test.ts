/*
 * Plays the star stone commands for one player and checks the places on the hero against the wear
 * of each stone. The first test opens places, fills them and meets the rule against equal pairs;
 * the second drops all stones and then trades them in. Refusals are numbers above 10,000.
 */
import { expect, test } from 'vitest'
import { playerWith } from '../../server/test-player'
import { stoneOfKind } from '../../tables/gear/star-stones'
import { heroes } from '../heroes/heroes'
import answers from './star-stones'

const { player, ask, give } = playerWith(1_000_015, answers)
Object.assign(player, { values: { 1: 1e8, 61: 300 }, bag: { 4200: 999 } })
const owned = () => (ask('STONE_LIST') as { stones: { mid: number; itemId: number; wear: number }[] }).stones
const ATTACK = 1
const DEFENCE = 2

test('levels open places, stones move between them, and no skill stands twice on one hero', () => {
  const hero = () => heroes({ player })[0]!
  const { pid } = hero()
  give([stoneOfKind(ATTACK, 2), 2], [stoneOfKind(DEFENCE, 1), 2])
  const [a, b, c, d] = owned().map(({ mid }) => mid) as [number, number, number, number]
  const put = (mid: number, place: number) => ask('PARTNER_GENERAL_STONE_UP_OR_DOWN', 1, pid, mid, place)
  const at = () => hero().stones?.map(({ value }) => value)
  expect(put(a, 1), 'still shut').toBeGreaterThan(10_000)
  // Four levels open four places, the number that the list shows further down.
  for (let i = 0; i < 4; i++) ask('PARTNER_GENERAL_STONE_LV_UP', pid)
  const before = hero().fightValue
  put(a, 1)
  const alone = hero().fightValue
  put(c, 2)
  const pair = hero().fightValue
  // This starts a second pair in places 3 and 4; adding d would repeat the pair of a and c, so
  // that is refused.
  put(b, 3)
  expect([put(d, 4), before < alone, alone < pair]).toEqual([expect.any(Number), true, true])
  // b is already on this hero, so this is refused and a, b and c stay where they are.
  put(b, 1)
  expect([at(), owned().map(({ wear }) => wear > 0)]).toEqual([
    [expect.any(Number), c, expect.any(Number), 0],
    [true, true, true, false],
  ])
  ask('PARTNER_GENERAL_STONE_UP_OR_DOWN', 2, pid, c, 2)
  expect([at()![1], owned().find(({ mid }) => mid === c)!.wear]).toEqual([0, 0])
})

test('five free stones of a star become one of the next, two become another of the same', () => {
  // Keeping only the heroes clears the stones of the first test, so the seven given next are all
  // there are.
  player.own = { heroes: player.own.heroes }
  give([stoneOfKind(ATTACK, 1), 7])
  const mids = owned().map(({ mid }) => mid)
  expect(ask('STONE_COMPOUND_OR_CONVERT', 1, mids.slice(0, 4))).toBeGreaterThan(10_000)
  expect(ask('STONE_COMPOUND_OR_CONVERT', 1, [...mids.slice(0, 5), mids[0]]), 'one named twice').toBeGreaterThan(10_000)
  ask('STONE_COMPOUND_OR_CONVERT', 1, mids.slice(0, 5))
  ask('STONE_COMPOUND_OR_CONVERT', 2, mids.slice(5))
  expect(owned().map(({ itemId }) => itemId % 10)).toEqual([2, 1])
  give([stoneOfKind(ATTACK, 10), 5])
  const top = owned()
    .slice(2)
    .map(({ mid }) => mid)
  // The refusal comes before anything is spent, so these five and the two earlier stones are still
  // there.
  expect(ask('STONE_COMPOUND_OR_CONVERT', 1, top), 'no star above the tenth').toBeGreaterThan(10_000)
  expect(owned()).toHaveLength(7)
})
