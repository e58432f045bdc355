/*
 * Checks which pass and level starPass picks, and whether it is marked red, for pairs of passes
 * with given points and taken rewards. Each case replaces battlePassDB whole, so none depends on
 * the one before.
 */
import { expect, test } from 'vitest'
import type { Pair } from '#state'
import { DB, setTabDatas } from '#state'
import { starPass } from './star-pass'

/**
 * The reward's id equals the row's: row 2 is level 1 and needs 10 points, row 3 is level 2 and
 * needs 20.
 */
const level = (id: number) => ({ round: 1, lv: id - 1, need: 10 * (id - 1), basicReward: [{ id, num: 1 }], highReward: [{ id, num: 9 }] })
const levels = { 1: level(1), 2: level(2), 3: level(3) } // the first is no level
setTabDatas({ battlePassDraw: { 10: { id: levels }, 11: { id: levels } } })

test('the road shows what waits in its passes, else their next level', () => {
  // A value of 2 means that both parts are taken, 1 that only one is.
  const taken = (first: number, second?: number): Pair[] => [{ key: 2, value: first }, ...(second ? [{ key: 3, value: second }] : [])]
  const shown = (career?: [point: number, taken: Pair[]], royal?: [point: number, taken: Pair[]]) => {
    const passes = [career, royal].flatMap((pass, i) => (pass ? [[10 + i, { point: pass[0], rewardList: pass[1] }] as const] : []))
    Object.assign(DB.ins, { battlePassDB: { infoMap: new Map(passes) } })
    const { kind, free, red } = starPass() ?? {}
    return kind && [kind, free?.id, red]
  }
  // With 15 points row 2 is reached and row 3 is not; once row 2 is taken, row 3 shows without
  // red.
  const cases = [
    ['no pass', shown(), undefined],
    ['nothing reached', shown([5, []]), [10, 2, false]],
    ['a level waits', shown([15, []]), [10, 2, true]],
    ['the next one', shown([15, taken(2)]), [10, 3, false]],
    ['all free parts taken', shown([99, taken(1, 1)]), [10, 3, false]],
    ['all taken', shown([99, taken(2, 2)]), undefined],
    ['the second pass goes on', shown([99, taken(1, 1)], [10, []]), [11, 2, true]],
    ['and has nothing yet', shown([99, taken(2, 2)], [0, []]), [11, 2, false]],
    ['the first is still running', shown([15, []], [99, []]), [10, 2, true]],
  ] as const
  for (const [name, is, wanted] of cases) expect(is, name).toEqual(wanted)
})
