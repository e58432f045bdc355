/*
 * Checks which war counts as last and next at a given minute, the seconds until the next, and
 * which attacks a keep still allows.
 */
import { expect, test } from 'vitest'
import './legion-battle.module'
import { DB } from '#state'
import { aimText, secondsUntil, wars } from './rules'

/**
 * Tuesday 20:00 and Sunday 9:30, in order of their start, which wars() relies on.
 */
const rows = [
  { id: 1, startTime: [{ weel: 2, num: 2000 }], fights: 5 },
  { id: 2, startTime: [{ weel: 7, num: 930 }], fights: 3 },
]
// 2024-01-01 was a Monday.
test.each([
  ['Monday: Sunday was the last one', [1, 12, 0], 2, 1, 32 * 3600],
  ['a war day before its start', [2, 19, 30], 2, 1, 1800],
  ['the very minute', [2, 20, 0], 1, 2, (4 * 24 + 13) * 3600 + 1800],
  ['Sunday comes last', [7, 9, 31], 2, 1, (2 * 24 + 10) * 3600 + 29 * 60],
] as const)('%s', (_, [day, hour, minute], last, next, seconds) => {
  // Days 1 to 7 of that month are also the weekday numbers.
  const now = new Date(2024, 0, day, hour, minute)
  const found = wars(rows, now)
  expect([found.last!.id, found.next!.id, secondsUntil(found.next!, now)]).toEqual([last, next, seconds])
})

// With challenge at 2, difficulties 1 and 2 are refused and 3 is still open.
test('comrades may have taken what an attack was to take', () => {
  DB.ins.legionBattleDB.info = { enemyData: [{ id: 0, challenge: 2 }] } as never
  expect([1, 2, 3].map((difficulty) => DB.ins.legionBattleDB.canAttack(aimText(0, difficulty)))).toEqual([false, false, true])
})
