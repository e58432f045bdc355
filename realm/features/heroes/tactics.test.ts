/*
 * Follows one hero through the whole life of a tactic: refused, studied, raised, kept from being
 * spent, and reset. The steps build on each other, so their order matters. Bag and fightValue are
 * compared before and after to see what was paid and what was gained.
 */
import { expect, test } from 'vitest'
import { FORGET, RESET } from '#features/heroes/tactics/slots'
import { turn } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { heroes, raise, spend } from './heroes'
import answers from './tactics'
import '../gear/pendants'

const { player, ask, give } = playerWith(1_000_014, answers)
/**
 * A refused request answers with a number, whichever it is.
 */
const REFUSED = expect.any(Number)

test('a tactic is studied, raised to the top and given back; whoever has one is never spent', () => {
  const [GUANYU, SCROLL, COIN, INGOT] = [201, 1012, 1, 2]
  const [LIFE, ATTACK] = [80_001, 80_011]
  give([GUANYU, 1, 9], [SCROLL, 99_999], [COIN, 99_999], [INGOT, 99_999])
  const { pid } = heroes({ player }).at(-1)!
  const hero = () => heroes({ player }).find((one) => one.pid === pid)!
  expect(ask('PARTNER_GENERAL_SKILL_UN_LOCK', pid, 1, LIFE)).toEqual(REFUSED) // too low
  turn(player, (me) => void raise(me, pid, { level: 60 }))
  // Taken after the rise to level 60, so that the last comparison shows the effect of the tactic
  // alone.
  const bare = hero().fightValue
  // Places 3 and 4 fail because of the place, since LIFE itself is accepted in place 1 just below.
  // LIFE + 1 is the second grade, which is reached only by raising.
  for (const wrong of [
    [3, LIFE],
    [4, LIFE],
    [1, LIFE + 1],
    [1, 5],
  ])
    expect(ask('PARTNER_GENERAL_SKILL_UN_LOCK', pid, ...wrong), `${wrong}`).toEqual(REFUSED)
  ask('PARTNER_GENERAL_SKILL_UN_LOCK', pid, 1, LIFE)
  expect(ask('PARTNER_GENERAL_SKILL_UN_LOCK', pid, 1, ATTACK)).toEqual(REFUSED) // taken
  expect(ask('PARTNER_GENERAL_SKILL_UN_LOCK', pid, 2, LIFE)).toEqual(REFUSED) // the same again
  for (let grade = 2; grade <= 5; grade++) {
    const { fightValue } = hero()
    ask('PARTNER_GENERAL_SKILL_LV_UP', pid, 1)
    // Grades follow each other by id: grade 5 is 80001 + 5 - 1 = 80005.
    expect([hero().treasureSkills?.[0]?.value, hero().fightValue > fightValue]).toEqual([LIFE + grade - 1, true])
  }
  expect(ask('PARTNER_GENERAL_SKILL_LV_UP', pid, 1)).toEqual(REFUSED)
  expect(() => turn(player, (me) => spend(me, [pid]))).toThrow('refused')
  const paid = 99_999 - player.bag[SCROLL]!
  const before = player.bag[SCROLL]!
  ask('PARTNER_GENERAL_SKILL_REMOVE', pid, 1, RESET)
  const back = player.bag[SCROLL]! - before
  expect([hero().treasureSkills, hero().fightValue, back > 0.7 * paid, back < paid]).toEqual([[], bare, true, true])
  expect(ask('PARTNER_GENERAL_SKILL_REMOVE', pid, 1, FORGET)).toEqual(REFUSED)
})
