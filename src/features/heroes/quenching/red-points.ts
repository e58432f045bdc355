/*
 * Decides when a red dot calls the player to quenching. The rules for the hero come first, then
 * the price of the next step or, when no step is left, of the next class; the entrance lights up
 * if one kind does.
 */
import { type FighterInfo, isSpirit } from '#features/heroes/roster/fighter-info'
import { canFill } from '#features/heroes/roster/materials'
import { counts } from '#features/heroes/roster/red-points'
import { shortOf } from '#play'
import { DB } from '#state'
import { getFighterRefine, type Slot } from './quenching.tables'
import { stepsOf } from './steps'

/** His next step can be paid, or his next class with the heroes that it takes. */
export const checkQuenchingTypeRed = (hero: FighterInfo, type: Slot) => {
  const { newRoleDB } = DB.ins
  const { level, stars } = hero.vo
  if (!counts(hero) || isSpirit(hero) || !newRoleDB.checkQcParas(level, stars) || level < newRoleDB.getQcParasLevel(type)) return false
  const { order, lv } = newRoleDB.getQuenchingClass(hero, type)
  const row = hero.tab[`skill${type}`]?.length ? getFighterRefine(order) : undefined
  const step = stepsOf(row)[lv]
  if (step) return !shortOf(step[`cost${type}`] ?? [])
  // An empty `lvCost` marks the last class, so it gives no dot. Otherwise both the items and the
  // heroes must be at hand.
  return !!row?.lvCost.length && !shortOf(row.lvCost) && canFill(row, hero)
}
export const checkQuenchingRed = (hero: FighterInfo) => ([1, 2, 3, 4] as const).some((type) => checkQuenchingTypeRed(hero, type))
