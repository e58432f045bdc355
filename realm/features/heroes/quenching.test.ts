/*
 * Takes one skill of a hero through three rounds, each made of single steps and then a rise that
 * spends other heroes. Refusals are tried at each stage, and a number as the answer means refused.
 */
import { expect, test } from 'vitest'
import { turn } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { heroes, raise } from './heroes'
import answers from './quenching'

const { player, ask, give } = playerWith(1_000_009, answers)
const REFUSED = expect.any(Number)

test('a skill is quenched to the top: step by step, then with heroes, never with him who is raised', () => {
  const [GUANYU, ORE, SCROLL] = [201, 1021, 1012]
  give([GUANYU, 1, 9], [ORE, 999], [SCROLL, 99])
  const { pid } = heroes({ player }).at(-1)!
  const hero = () => heroes({ player }).find((one) => one.pid === pid)!
  expect(ask('REFINE_STEP', pid, 1)).toEqual(REFUSED) // too low
  turn(player, (me) => void raise(me, pid, { level: 85 }))
  expect(ask('REFINE_STEP', pid, 2)).toEqual(REFUSED) // opens later
  expect(ask('REFINE_UP', pid, 1, [], [], [])).toEqual(REFUSED)
  // The rounds need 4, 5 and 6 steps; one step more is refused until the rise is done.
  for (const [order, steps] of [4, 5, 6].entries()) {
    const before = hero().fightValue
    for (let step = 0; step < steps; step++) expect(ask('REFINE_STEP', pid, 1)).not.toEqual(REFUSED)
    expect(hero().fightValue).toBeGreaterThan(before)
    expect(ask('REFINE_STEP', pid, 1)).toEqual(REFUSED)
    give([GUANYU, order + 1, 5])
    const spent = heroes({ player }).slice(-order - 1)
    // One hero goes into each list, and round by round one more list is filled: the first round
    // fills one, the last all three.
    const lists = [0, 1, 2].map((i) => (spent[i] ? [spent[i].pid] : []))
    // The hero being raised is put in the first list in place of the one to be spent.
    expect(ask('REFINE_UP', pid, 1, [pid], lists[1], lists[2])).toEqual(REFUSED)
    // Read after the steps, so the check below shows that the rise itself leaves his power
    // unchanged.
    const { fightValue } = hero()
    expect(ask('REFINE_UP', pid, 1, ...lists)).not.toEqual(REFUSED)
    // The value goes from 2 after the first round to 4 after the third, where steps and rises both
    // end.
    expect(hero()).toMatchObject({ fightValue, skillRefine: [{ key: 1, value: order + 2, valueStr: '0' }] })
  }
  expect(ask('REFINE_STEP', pid, 1)).toEqual(REFUSED)
  expect(ask('REFINE_UP', pid, 1, [], [], [])).toEqual(REFUSED)
})
