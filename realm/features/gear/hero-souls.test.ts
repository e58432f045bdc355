/*
 * Plays one player through waking two souls, placing, moving and freeing them, and checks both the
 * places and the heroes' fight values. The steps build on each other: later expectations depend on
 * who holds which soul at that point.
 */
import { expect, test } from 'vitest'
import { ACTIVATE, RISE, SoulPutType } from '#features/gear/hero-souls/rules'
import { turn } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { heroes, raise, spend } from '../heroes/heroes'
import answers from './hero-souls'

const { player, ask, give } = playerWith(1_000_015, answers)
const REFUSED = expect.any(Number)

test('a soul possesses as many heroes as its stars allow, each once, and is free again when one leaves', () => {
  const [A, B] = [1, 4]
  give([201, 1, 5], [203, 1, 5], [870_000 + A, 30], [870_000 + B, 30])
  // The two given heroes come last in the list, whatever the player owned before.
  const [a, b] = heroes({ player })
    .slice(-2)
    .map(({ pid }) => pid) as [number, number]
  const hero = (pid: number) => heroes({ player }).find((one) => one.pid === pid)!
  const souls = (pid: number) => (hero(pid).fighterSoulData ?? []).map(({ key, value }) => [key, value])
  expect(ask('UP_OR_DOWN_FIGHTER_SOUL', SoulPutType.ON, A, a, 0, 1)).toEqual(REFUSED) // asleep
  expect(ask('FIGHTER_SOUL_ACTIVATE_OR_STAR_UP', A, RISE)).toEqual(REFUSED)
  // Waking alone already strengthens the hero through the hall, so the value is measured once
  // before and once after it; possession is then compared with the second.
  const bare = hero(a).fightValue
  ask('FIGHTER_SOUL_ACTIVATE_OR_STAR_UP', A, ACTIVATE)
  expect([hero(a).fightValue > bare, ask('FIGHTER_SOUL_ACTIVATE_OR_STAR_UP', A, ACTIVATE)]).toEqual([true, REFUSED])
  const awake = hero(a).fightValue
  ask('UP_OR_DOWN_FIGHTER_SOUL', SoulPutType.ON, A, a, 0, 1)
  expect([souls(a), hero(a).fightValue > awake]).toEqual([[[1, A]], true])
  for (const [soul, pid, slot] of [
    [A, a, 2], // has it
    [A, b, 1], // possesses its most
    [B, b, 1], // asleep
    [A, b, 4], // closed
  ])
    expect(ask('UP_OR_DOWN_FIGHTER_SOUL', SoulPutType.ON, soul, pid, 0, slot), `${soul} ${slot}`).toEqual(REFUSED)
  ask('UP_OR_DOWN_FIGHTER_SOUL', SoulPutType.ON, A, b, a, 2)
  expect([souls(a), souls(b), hero(a).fightValue]).toEqual([[], [[2, A]], awake])
  // Place 8 is closed, and that shows only after the soul has been taken from b, so the refusal
  // must undo that first step.
  expect(ask('UP_OR_DOWN_FIGHTER_SOUL', SoulPutType.ON, A, a, b, 8)).toEqual(REFUSED)
  expect(souls(b)).toEqual([[2, A]]) // a refusal takes it from nobody
  ask('FIGHTER_SOUL_ACTIVATE_OR_STAR_UP', B, ACTIVATE)
  // Place 2 is taken, so B goes to place 1, the first empty one.
  ask('ALL_UP_OR_DOWN_FIGHTER_SOUL', SoulPutType.ON, [B], b)
  expect(souls(b)).toEqual([
    [2, A],
    [1, B],
  ])
  turn(player, (me) => spend(me, [b]))
  // Both souls can go to a only because spending b set them free.
  ask('ALL_UP_OR_DOWN_FIGHTER_SOUL', SoulPutType.ON, [A, B], a)
  expect(souls(a)).toHaveLength(2)
  turn(player, (me) => void raise(me, a, { stars: 3 }))
  expect(souls(a), 'with fewer stars he has fewer places').toEqual([[1, A]])
  ask('ALL_UP_OR_DOWN_FIGHTER_SOUL', SoulPutType.OFF, [], a)
  expect(souls(a)).toEqual([])
})
