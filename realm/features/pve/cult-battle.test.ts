/*
 * Plays one fighter through the cult battle handlers: locked tiers, a first win, its card, repeat
 * wins, sweeps and the reward open to everybody, and then checks the rule functions on plain
 * values. The first test shares one player throughout, so each count follows from the calls before
 * it. A fight answers 1 for a win, and a refusal is a larger number.
 */
import { expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { gradeOf, isDouble } from '#features/pve/cult-battle/rules'
import cult from './cult-battle'
import { fighterWith } from './trials.fixture'

interface Info {
  residueActNum: number
  tiers: { key: number; value: number }[]
  won: { fight: number; lvId: number; grade: number; isFirst: number }
}
test('a victory is graded, opens the next fort and owes one card, however often it is asked for', () => {
  const { player, ask, fight } = fighterWith(1_001_110, 200, cult)
  const info = () => ask('CULT_BATTLE_INFO') as Info
  const go = (tier: number) => fight(BattleType.CULT_BATTLE, String(tier))
  expect([go(2), go(99), go(0)].every((code) => Number(code) > 1)).toBe(true)
  expect(ask('CULT_BATTLE_DRAW_CARD', 1)).toBeGreaterThan(1)

  expect(go(1)).toBe(1)
  // The refused fights cost no try: only the win on tier 1 was counted, leaving 4 of 5.
  expect(info()).toMatchObject({ residueActNum: 4, tiers: [{ key: 1, value: 1 }], won: { fight: 1, lvId: 1, grade: 1, isFirst: 1 } })
  const card = ask('CULT_BATTLE_DRAW_CARD', 3) as { item: { id: number; num: number }; others: object[] }
  expect([card.others.length, player.bag[card.item.id] ?? player.values[card.item.id]]).toEqual([5, expect.any(Number)])
  expect([ask('CULT_BATTLE_DRAW_CARD', 3), info().won.lvId]).toEqual([expect.any(Number), 0])

  expect([go(2), go(2), info().won]).toEqual([1, 1, { fight: 3, lvId: 2, grade: expect.any(Number), isFirst: 0 }])
  ask('CULT_BATTLE_SWEEP', 1)
  // Three fights and a sweep have used 4 of 5 tries. Tier 9 was never won, so it cannot be swept.
  expect([info().residueActNum, typeof ask('CULT_BATTLE_SWEEP', 9)]).toEqual([1, 'number'])
  ask('CULT_BATTLE_SWEEP', 1)
  expect([go(3), ask('CULT_BATTLE_SWEEP', 1)].every((code) => Number(code) > 1)).toBe(true)

  // The lower ones have been cleared long ago: everybody gets something for them, once.
  expect([ask('CULT_BATTLE_GET_ALL_AWARD', 1), typeof ask('CULT_BATTLE_GET_ALL_AWARD', 1)]).toEqual([{ lvId: 1 }, 'number'])
  expect(typeof ask('CULT_BATTLE_GET_ALL_AWARD', 24)).toBe('number')
})
test('grades by rounds, double days by their spans', () => {
  // Grade 1 lasts through round 4, and from round 12 on it stays at 5.
  expect([1, 4, 5, 8, 11, 12, 20, 25].map(gradeOf)).toEqual([1, 1, 2, 3, 4, 5, 5, 5])
  expect([5, 6, 7].map((day) => isDouble('6-7', day))).toEqual([false, true, true])
  expect([isDouble('3', 3), isDouble('', 1), isDouble('1-2;4-4', 4)]).toEqual([false, false, true])
})
