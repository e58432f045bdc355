/*
 * Plays one hero's skill through its whole refinement against the real tables and handlers, with a
 * bare player put straight into the world. Requests go through ask, which yields 0 or the code of
 * the refusal, and goods come through give, so the steps build on each other and must keep their
 * order.
 */
import { expect, test } from 'vitest'
import '#net/all'
import { type Refusal, turn } from '../server/play'
import { type Player, world } from '../server/world'
import { fighter } from '../tables/fighter'
import { KIND } from '../tables/itemNew'
import { heroes, raise } from './heroes'
import answers from './quenching'

const ID = 1_000_009
const player = { id: ID, values: {}, bag: {}, own: {}, spans: {} } as unknown as Player
world.players[ID] = player
const ask = (name: keyof typeof answers, ...args: unknown[]) => {
  let code = 0
  try {
    turn(player, (me) => {
      ;(answers[name] as (...all: unknown[]) => unknown)(me, ...args)
      return new Uint8Array([0])
    })
  } catch (error) {
    // An error without a numeric code fails both kinds of check below, so a crash cannot pass for
    // a refusal.
    code = (error as Refusal).code
  }
  return code
}
const give = (id: number, num: number, extra = 0) =>
  turn(player, (me) => {
    me.give([{ id, num, extra, type: fighter[id] ? KIND.hero : undefined }])
    return new Uint8Array([0])
  })

test('a skill is quenched to the top: step by step, then with heroes, never with him who is raised', () => {
  const [GUANYU, ORE, SCROLL] = [201, 1021, 1012]
  give(GUANYU, 1, 9)
  const { pid } = heroes({ player }).at(-1)!
  // Read anew at each call, because strength is compared before and after a request.
  const hero = () => heroes({ player }).find((one) => one.pid === pid)!
  give(ORE, 999)
  give(SCROLL, 99)
  expect(ask('REFINE_STEP', pid, 1)).toBeGreaterThan(0) // too low
  turn(player, (me) => {
    raise(me, pid, { level: 85 })
    return new Uint8Array([0])
  })
  expect(ask('REFINE_STEP', pid, 2)).toBeGreaterThan(0) // opens later
  expect(ask('REFINE_UP', pid, 1, [], [], [])).toBeGreaterThan(0)
  // Three rounds of 4, 5 and 6 steps. After the last step of a round another is refused until
  // REFINE_UP is done.
  for (const [order, steps] of [4, 5, 6].entries()) {
    const before = hero().fightValue
    for (let step = 0; step < steps; step++) expect(ask('REFINE_STEP', pid, 1)).toBe(0)
    expect(hero().fightValue).toBeGreaterThan(before)
    expect(ask('REFINE_STEP', pid, 1)).toBeGreaterThan(0)
    give(GUANYU, order + 1, 5)
    const spent = heroes({ player }).slice(-order - 1)
    // The round's number of heroes, one per list: [a], [], [] at first, then [a], [b], [] and at
    // last [a], [b], [c].
    const lists = [0, 1, 2].map((i) => (spent[i] ? [spent[i].pid] : []))
    expect(ask('REFINE_UP', pid, 1, [pid], lists[1], lists[2])).toBeGreaterThan(0)
    const { fightValue } = hero()
    expect(ask('REFINE_UP', pid, 1, ...lists)).toBe(0)
    // The rise itself adds no strength; it moves the value to 2, 3 and then 4 and sets the steps
    // back to 0.
    expect(hero()).toMatchObject({ fightValue, skillRefine: [{ key: 1, value: order + 2, valueStr: '0' }] })
  }
  expect(ask('REFINE_STEP', pid, 1)).toBeGreaterThan(0)
  expect(ask('REFINE_UP', pid, 1, [], [], [])).toBeGreaterThan(0)
})
