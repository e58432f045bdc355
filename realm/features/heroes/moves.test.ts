/*
 * Tests wearing, combining, teaching and awakening moves against one shared player, whose moves
 * pile up from test to test. That is why later tests look for their moves at the end of the list
 * or by table id. Growth is drawn at random, so only the number of growths is compared, not where
 * they fell.
 */
import { expect, test } from 'vitest'
import { grownTimes } from '#features/heroes/moves/rules'
import { turn } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { heroes, spend } from './heroes'
import answers, { moves } from './moves'

const { player, ask, give } = playerWith(1_000_013, answers)
const REFUSED = expect.any(Number)
const ON = 0
const OFF = 1
const move = (id: number) => moves({ player }).find((one) => one.id === id)

test('each move has one wearer and one place; what it gives comes and goes with it', () => {
  give([201, 1], [203, 1], [860511, 2], [860512, 1], [860513, 1], [860514, 1])
  const [, a, b] = heroes({ player }).map(({ pid }) => pid) as [number, number, number]
  const powerOf = (pid: number) => heroes({ player }).find((hero) => hero.pid === pid)!.fightValue
  const bare = [a, b].map(powerOf)
  // The first two are copies of the same move and so compete for one place; the other three have
  // different table ids.
  const [first, second, ...others] = moves({ player }).map(({ id }) => id) as [number, number, number, number, number]
  ask('MOVES_UP_OR_DOWN', ON, a, [first])
  const one = powerOf(a)
  ask('MOVES_UP_OR_DOWN', ON, a, [second, ...others])
  // The second copy pushed the first out, without a request to take it off.
  expect([move(first)!.wearGeneralPid, move(second)!.wearGeneralPid, one > bare[0]!, powerOf(a) > one]).toEqual([0, a, true, true])
  // A move worn by one hero can be neither put on nor taken off through another.
  expect(ask('MOVES_UP_OR_DOWN', ON, b, [second])).toEqual(REFUSED)
  expect(ask('MOVES_UP_OR_DOWN', OFF, b, [second])).toEqual(REFUSED)
  ask('MOVES_UP_OR_DOWN', OFF, a, [second, ...others])
  expect([a, b].map(powerOf)).toEqual(bare)
  ask('MOVES_UP_OR_DOWN', ON, b, [first])
  turn(player, (me) => spend(me, [b])) // he leaves, his moves stay
  expect(move(first)!.wearGeneralPid).toBe(0)
})

test('three moves of the same stars become one with another, which keeps all that they have learnt', () => {
  give([860311, 1], [860322, 2], [860413, 1], [806005, 3])
  const [first, second, third, better] = moves({ player })
    .slice(-4)
    .map(({ id }) => id) as [number, number, number, number]
  // Three books worth 500 each give the second move the 1500 that the combined one must have in
  // the end.
  ask('MOVES_STRONG', second, [], ['806005_3'])
  // Too few, one named twice, one of other stars, and none at all.
  for (const wrong of [[first, second], [first, second, second], [first, second, better], []])
    expect(ask('MOVES_COMPOUND', wrong), `${wrong}`).toEqual(REFUSED)
  // The list must be the same in content and order, although the handler takes the moves out
  // before it finds the count or the stars wrong.
  expect(
    moves({ player })
      .slice(-4)
      .map(({ id }) => id),
  ).toEqual([first, second, third, better])
  ask('MOVES_COMPOUND', [first, second, third])
  const made = moves({ player }).at(-1)!
  expect(made).toMatchObject({ tableId: 860411, exp: 1500, wearGeneralPid: 0 })
  // Levels 3 and 6 were passed on the way to 7, which makes two growths.
  expect([made.arrList.reduce((sum, one) => sum + grownTimes(one), 0), [first, second, third].some(move)]).toEqual([2, false]) // level 7
})

test('a move learns only from what is free, grows at every third level, and awakens with all that it has', () => {
  const [GIVEN, BOOKS, TEA] = [860322, 806006, 806007]
  give([860521, 1], [GIVEN, 3], [BOOKS, 20], [TEA, 10])
  const { id } = moves({ player }).find(({ tableId }) => tableId === 860521)!
  const [locked, worn, free] = moves({ player }).flatMap((one) => (one.tableId === GIVEN ? one.id : [])) as [number, number, number]
  ask('MOVES_LOCK', locked, true)
  ask('MOVES_UP_OR_DOWN', ON, heroes({ player })[0]!.pid, [worn])
  // Locked, worn, the learner itself, one named twice, and nothing to learn from.
  for (const wrong of [[locked], [worn], [id], [free, free], []]) expect(ask('MOVES_STRONG', id, wrong, []), `${wrong}`).toEqual(REFUSED)
  // More books than the bag holds, a negative number, and an item that teaches nothing.
  for (const wrong of [`${BOOKS}_21`, `${BOOKS}_-1`, `${TEA}_1`]) expect(ask('MOVES_STRONG', id, [free], [wrong]), wrong).toEqual(REFUSED)
  expect([move(id)!.exp, !!move(free)]).toEqual([0, true]) // a refusal takes nothing
  ask('MOVES_STRONG', id, [free], [`${BOOKS}_3`])
  expect([move(id)!.exp, move(free)]).toEqual([3025, undefined])
  const growth = () => move(id)!.arrList.reduce((sum, one) => sum + grownTimes(one), 0)
  // Levels 3, 6 and 9 each brought one growth; 12 and 15 bring the two more expected below.
  expect(growth()).toBe(3) // level 10
  ask('MOVES_STRONG', id, [], [`${BOOKS}_7`])
  expect([growth(), ask('MOVES_STRONG', id, [], [`${BOOKS}_1`])]).toEqual([5, REFUSED]) // level 15 is the highest
  // Awakening changes the move in place, so without a copy it would be compared with itself.
  const before = structuredClone(move(id)!)
  ask('MOVES_WAKE', id)
  expect(move(id)).toMatchObject({ tableId: 860621, initialTableId: 860521, exp: before.exp, arrList: before.arrList })
  expect([move(id)!.jueXingArr.value > 0, ask('MOVES_WAKE', id)]).toEqual([true, REFUSED])
})
