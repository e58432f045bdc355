/*
 * Drives the soul requests through real turns on a bare player placed in the world, and checks who
 * possesses whom and how strength follows. A refusal comes back as a string, so it can be compared
 * like an answer. The steps build on one another: the same two heroes and two souls are carried
 * from start to end.
 */
import { expect, test } from 'vitest'
import '#net/all'
import { ACTIVATE, OFF, ON, RISE } from '#features/gear/hero-souls/rules'
import { type Refusal, turn } from '../server/play'
import { type Player, world } from '../server/world'
import { KIND } from '../tables/itemNew'
import answers from './hero-souls'
import { heroes, raise, spend } from './heroes'

const ID = 1_000_015
const player = { id: ID, values: {}, bag: {}, own: {}, spans: {} } as unknown as Player
world.players[ID] = player
const act = (run: Parameters<typeof turn>[1]) => {
  try {
    turn(player, run)
  } catch (error) {
    // An error without a positive code gives 'refused false', so an ordinary crash does not pass
    // for a refusal.
    return `refused ${(error as Refusal).code > 0}`
  }
}
const ask = (name: keyof typeof answers, ...args: unknown[]) =>
  act((me) => void (answers[name] as (...all: unknown[]) => unknown)(me, ...args))
const REFUSED = 'refused true'

test('a soul possesses as many heroes as its stars allow, each once, and is free again when one leaves', () => {
  const [A, B] = [1, 4]
  act((me) => {
    me.give([201, 203].map((id) => ({ id, num: 1, extra: 5, type: KIND.hero })))
    me.give([A, B].map((soul) => ({ id: 870_000 + soul, num: 30 })))
    return undefined
  })
  // A player begins with a hero of his own, so the two just given are the last two.
  const [a, b] = heroes({ player })
    .slice(-2)
    .map(({ pid }) => pid) as [number, number]
  const hero = (pid: number) => heroes({ player }).find((one) => one.pid === pid)!
  const souls = (pid: number) => (hero(pid).fighterSoulData ?? []).map(({ key, value }) => [key, value])
  expect(ask('UP_OR_DOWN_FIGHTER_SOUL', ON, A, a, 0, 1)).toBe(REFUSED) // asleep
  expect(ask('FIGHTER_SOUL_ACTIVATE_OR_STAR_UP', A, RISE)).toBe(REFUSED)
  const bare = hero(a).fightValue
  ask('FIGHTER_SOUL_ACTIVATE_OR_STAR_UP', A, ACTIVATE)
  expect([hero(a).fightValue > bare, ask('FIGHTER_SOUL_ACTIVATE_OR_STAR_UP', A, ACTIVATE)]).toEqual([true, REFUSED])
  const awake = hero(a).fightValue
  ask('UP_OR_DOWN_FIGHTER_SOUL', ON, A, a, 0, 1)
  expect([souls(a), hero(a).fightValue > awake]).toEqual([[[1, A]], true])
  for (const [soul, pid, slot] of [
    [A, a, 2], // has it
    [A, b, 1], // possesses its most
    [B, b, 1], // asleep
    [A, b, 4], // closed
  ])
    expect(ask('UP_OR_DOWN_FIGHTER_SOUL', ON, soul, pid, 0, slot), `${soul} ${slot}`).toBe(REFUSED)
  // The fourth argument names the hero who gives the soul up: it goes from a to place 2 of b, and
  // a falls back to the strength he had before.
  ask('UP_OR_DOWN_FIGHTER_SOUL', ON, A, b, a, 2)
  expect([souls(a), souls(b), hero(a).fightValue]).toEqual([[], [[2, A]], awake])
  expect(ask('UP_OR_DOWN_FIGHTER_SOUL', ON, A, a, b, 8)).toBe(REFUSED)
  expect(souls(b)).toEqual([[2, A]]) // a refusal takes it from nobody
  ask('FIGHTER_SOUL_ACTIVATE_OR_STAR_UP', B, ACTIVATE)
  ask('ALL_UP_OR_DOWN_FIGHTER_SOUL', ON, [B], b)
  expect(souls(b)).toEqual([
    [2, A],
    [1, B],
  ])
  // Both souls were with b, and his leaving frees them for a.
  act((me) => spend(me, [b]))
  ask('ALL_UP_OR_DOWN_FIGHTER_SOUL', ON, [A, B], a)
  expect(souls(a)).toHaveLength(2)
  // Three stars close place 2, so B is dropped while A stays in place 1.
  act((me) => void raise(me, a, { stars: 3 }))
  expect(souls(a), 'with fewer stars he has fewer places').toEqual([[1, A]])
  ask('ALL_UP_OR_DOWN_FIGHTER_SOUL', OFF, [], a)
  expect(souls(a)).toEqual([])
})
