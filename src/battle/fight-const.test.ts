/*
 * Loads the real parameter table and compares four getters of `FightConst` with its figures.
 */
import { expect, test } from 'vitest'
import { parameter } from '#realm/tables/parameter'
import { setTabDatas } from '#state/tables'
import { FightConst } from './fight-const'

test('what fights reckon with comes from the table, and is 0 where it says nothing', () => {
  setTabDatas({ parameter })
  // They work when taken off the object, as none uses `this`.
  const { getHitBaseValue, getCritBaseValue, getCritHurtBaseValue, getBaseAntiHurt } = FightConst
  expect([getHitBaseValue(), getCritBaseValue(), getCritHurtBaseValue(), getBaseAntiHurt()]).toEqual([9200, 2000, 15_000, 0])
})
