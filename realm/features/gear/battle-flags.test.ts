/*
 * Covers battle flags through their requests: who carries them, how far they rise, and how washing
 * changes their random attributes. A player begins with one flag, so a second is given where two
 * are needed. The requests that change a flag answer undefined on success and a number on refusal,
 * which is what the expectations tell apart.
 */
import { expect, test } from 'vitest'
import { turn } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { flagOfKind } from '../../tables/gear/battleFlags'
import { heroes, spend } from '../heroes/heroes'
import answers from './battle-flags'

test('a flag is carried by one hero, rises with him, and outlives him', () => {
  const { player, ask, give } = playerWith(1_000_066, answers)
  // The heroes come with 5, 5 and 4 stars, in the order in which `a`, `b` and `low` are picked
  // below; the last falls short of what carrying a flag asks.
  give([201, 1, 5], [203, 1, 5], [202, 1, 4], [1, 1e7], [1023, 999], [1026, 999], [61, 200], [flagOfKind(2), 1])
  const flags = () =>
    (ask('FLAG_INFO') as { flagData: { flagId: number; wear: number; level: number; grade: number; attr: object[] }[] }).flagData
  const [one, two] = flags().map(({ flagId }) => flagId) as [number, number]
  const [a, b, low] = heroes({ player })
    .slice(-3)
    .map(({ pid }) => pid) as [number, number, number]
  const hero = (pid: number) => heroes({ player }).find((one) => one.pid === pid)!
  // Shows both sides of the link at once, the flag that each hero names and the hero that each
  // flag names, so a change that updates one side alone fails.
  const worn = () => [hero(a).flagId ?? 0, hero(b).flagId ?? 0, ...flags().map(({ wear }) => wear)]
  const bare = hero(a).fightValue
  expect(ask('FLAG_WEAR', one, low, 0)).toBeGreaterThan(0) // too few stars
  ask('FLAG_WEAR', one, a, 0)
  expect([hero(a).fightValue > bare, worn()]).toEqual([true, [one, 0, a, 0]])
  ask('FLAG_WEAR', two, b, 0)
  ask('FLAG_WEAR', one, b, 0) // from another, in place of his own
  // `b` had the second flag, which is now free, and `a` is back at exactly his bare value.
  expect([hero(a).fightValue, worn()]).toEqual([bare, [0, one, b, 0]])
  expect(ask('FLAG_WEAR', one, a, 1)).toBeGreaterThan(0) // he hasn't got it

  const before = hero(b).fightValue
  // Nineteen raises lead from level 1 to 20; the next one is refused.
  for (let level = 1; level < 20; level++) expect(ask('FLAG_UP_LEVEL', one)).toBeUndefined()
  expect([ask('FLAG_UP_LEVEL', one), hero(b).fightValue > before]).toEqual([expect.any(Number), true])
  for (let grade = 1; grade < 5; grade++) expect(ask('FLAG_UP_START', one)).toBeUndefined()
  expect(ask('FLAG_UP_START', one)).toBeGreaterThan(0)
  expect(flags()[0]).toMatchObject({ level: 20, grade: 5, attr: [{}, {}, {}, {}] })

  turn(player, (me) => {
    spend(me, [b])
    return undefined
  })
  // Spending the hero frees his flag but leaves it with the player.
  expect(flags().map(({ wear }) => wear)).toEqual([0, 0])
})

test('a wash spares what is locked, and changes nothing until it is kept', () => {
  const { ask, give, player } = playerWith(1_000_067, answers)
  give([1, 1e7], [1023, 999], [1026, 999])
  type Slots = { key: number; value: number }[]
  const flag = () => (ask('FLAG_INFO') as { flagData: { flagId: number; attr: Slots; unselectedAttr: Slots }[] }).flagData[0]!
  const { flagId } = flag()
  // Four upgrades reach grade 5, where the flag has four attributes, so that locking keys 1 to 4
  // locks all of them.
  for (let grade = 1; grade < 5; grade++) ask('FLAG_UP_START', flagId)
  const { attr } = flag()
  const silk = player.bag[1023]
  // A wash needs something left to change, and a lock must name an existing attribute. Neither
  // refusal costs any material.
  for (const locked of [[1, 2, 3, 4], [9]]) expect(ask('FLAG_SMELT', flagId, locked)).toBeGreaterThan(0)
  expect([player.bag[1023], ask('FLAG_SMELT_SAVE', flagId)]).toEqual([silk, expect.any(Number)])
  ask('FLAG_SMELT', flagId, [2])
  const { unselectedAttr } = flag()
  // The wash stands beside the attributes. A locked one appears in it with value 0, meaning that
  // the old value stays.
  expect([flag().attr, unselectedAttr[1]]).toEqual([attr, { key: 2, value: 0 }])
  ask('FLAG_SMELT_SAVE', flagId)
  expect(flag()).toMatchObject({ attr: unselectedAttr.map((one) => (one.value ? one : attr[1])), unselectedAttr: [] })
  // Values that differ in the last digit alone are one kind: 41 and 43 both give 4. Four different
  // results mean that no attribute repeats.
  const kinds = flag().attr.map(({ value }) => Math.floor(value / 10))
  expect(new Set(kinds).size).toBe(4)
  const kept = flag().attr
  ask('FLAG_SMELT', flagId, [])
  ask('FLAG_RESET', flagId)
  expect(flag()).toMatchObject({ attr: kept, unselectedAttr: [] })
})

test('a grade gained before a wash is kept brings no attribute twice', () => {
  const { ask, give } = playerWith(1_000_068, answers)
  give([1, 1e8], [1023, 9999], [1026, 9999], [flagOfKind(2), 20])
  const flags = () => (ask('FLAG_INFO') as { flagData: { flagId: number; attr: { value: number }[] }[] }).flagData
  for (const { flagId } of flags())
    for (let grade = 1; grade < 5; grade++) {
      ask('FLAG_SMELT', flagId, grade > 2 ? [1] : [])
      // The grade rises while a wash is still waiting, so the new attribute has to fit both the
      // present list and the washed one that is saved right after.
      ask('FLAG_UP_START', flagId)
      ask('FLAG_SMELT_SAVE', flagId)
    }
  for (const { attr } of flags()) expect(new Set(attr.map(({ value }) => Math.floor(value / 10))).size).toBe(4)
})
