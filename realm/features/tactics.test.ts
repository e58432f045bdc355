/*
 * Follows one hero through studying a tactic, raising it to the top and giving it back. act runs a
 * step as a turn of the player and makes a text of a refusal; ask does the same for an answer by
 * its name. The steps build on each other, since they share one player and his bag.
 */
import { expect, test } from 'vitest'
import '#net/all'
import { FORGET, RESET } from '#features/heroes/tactics/slots'
import { type Refusal, turn } from '../server/play'
import { type Player, world } from '../server/world'
import { KIND } from '../tables/itemNew'
import { heroes, raise, spend } from './heroes'
import answers from './tactics'
import './pendants'

const ID = 1_000_014
const player = { id: ID, values: {}, bag: {}, own: {}, spans: {} } as unknown as Player
world.players[ID] = player
const act = (run: Parameters<typeof turn>[1]) => {
  try {
    turn(player, run)
  } catch (error) {
    // An error without a positive code gives "refused false" and so doesn't pass for a proper
    // refusal.
    return `refused ${(error as Refusal).code > 0}`
  }
}
const ask = (name: keyof typeof answers, ...args: unknown[]) =>
  act((me) => void (answers[name] as (...all: unknown[]) => unknown)(me, ...args))
const REFUSED = 'refused true'

test('a tactic is studied, raised to the top and given back; whoever has one is never spent', () => {
  const [GUANYU, SCROLL, COIN, INGOT] = [201, 1012, 1, 2]
  const [LIFE, ATTACK] = [80_001, 80_011]
  act(
    (me) => void me.give([{ id: GUANYU, num: 1, extra: 9, type: KIND.hero }, ...[SCROLL, COIN, INGOT].map((id) => ({ id, num: 99_999 }))]),
  )
  const { pid } = heroes({ player }).at(-1)!
  const hero = () => heroes({ player }).find((one) => one.pid === pid)!
  expect(ask('PARTNER_GENERAL_SKILL_UN_LOCK', pid, 1, LIFE)).toBe(REFUSED) // too low
  act((me) => void raise(me, pid, { level: 60 }))
  const bare = hero().fightValue
  // The level is high enough by now, so these refusals come from the pairs themselves.
  for (const wrong of [
    [3, LIFE],
    [4, LIFE],
    [1, LIFE + 1],
    [1, 5],
  ])
    expect(ask('PARTNER_GENERAL_SKILL_UN_LOCK', pid, ...wrong), `${wrong}`).toBe(REFUSED)
  ask('PARTNER_GENERAL_SKILL_UN_LOCK', pid, 1, LIFE)
  expect(ask('PARTNER_GENERAL_SKILL_UN_LOCK', pid, 1, ATTACK)).toBe(REFUSED) // taken
  expect(ask('PARTNER_GENERAL_SKILL_UN_LOCK', pid, 2, LIFE)).toBe(REFUSED) // the same again
  for (let grade = 2; grade <= 5; grade++) {
    const { fightValue } = hero()
    ask('PARTNER_GENERAL_SKILL_LV_UP', pid, 1)
    // The grades have ids in a row: 80,001 is the first and 80,005 the fifth.
    expect([hero().treasureSkills?.[0]?.value, hero().fightValue > fightValue]).toEqual([LIFE + grade - 1, true])
  }
  expect([ask('PARTNER_GENERAL_SKILL_LV_UP', pid, 1), act((me) => spend(me, [pid]))]).toEqual([REFUSED, REFUSED])
  // The bag began with 99,999 scrolls, so this counts those for studying and for raising together.
  const paid = 99_999 - player.bag[SCROLL]!
  const before = player.bag[SCROLL]!
  ask('PARTNER_GENERAL_SKILL_REMOVE', pid, 1, RESET)
  const back = player.bag[SCROLL]! - before
  // The hero is worth what he was before he studied, and more than 70 percent of the scrolls, but
  // not all, are back.
  expect([hero().treasureSkills, hero().fightValue, back > 0.7 * paid, back < paid]).toEqual([[], bare, true, true])
  expect(ask('PARTNER_GENERAL_SKILL_REMOVE', pid, 1, FORGET)).toBe(REFUSED)
})
