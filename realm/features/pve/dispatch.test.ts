/*
 * Follows one journey from the refused starts through payment and departure to its rewards a day
 * later. The clock is moved by hand, and the board, the tokens and the fighters away carry over
 * from step to step.
 */
import { afterEach, expect, test } from 'vitest'
import { clock } from '../../server/clock'
import { playerWith } from '../../server/test-player'
import { fighter } from '../../tables/fighter'
import { adventure as journeys, TOKEN } from '../../tables/pve/adventure'
import { heroes } from '../heroes/heroes'
import adventure from './dispatch'

const HOUR = 3_600_000
afterEach(() => {
  // Keeps the moved clock from reaching another test.
  clock.shift = 0
})
interface Info {
  dispatchList: { onlyId: number; id: number; endTime: number; pids: number[] }[]
  allTaskPids: number[]
}

test('a party that meets the conditions leaves once, is nowhere else meanwhile, and brings its prizes home once', () => {
  const { player, ask, give } = playerWith(1_000_640, adventure)
  for (const tid of [101, 203, 301]) give([tid, 1, 6], [tid, 1, 6])
  give([TOKEN, 5000])
  expect(player.values[TOKEN], 'what nobody can hold is lost').toBe(600)

  const info = () => ask('DISPATCH_INFO') as Info
  // Picks a free fighter for each camp the journey asks for, or a single six-star one when it
  // names no camp.
  const partyFor = (id: number) => {
    const free = heroes({ player }).filter(({ pid }) => !info().allTaskPids.includes(pid))
    const [, ...camps] = journeys[id]!.needFighter
    const party = camps.flatMap((camp) => free.find(({ tid }) => fighter[tid]!.camp === camp)?.pid ?? [])
    return party.length ? party : [free.find(({ stars }) => stars === 6)!.pid]
  }
  const [first, second] = info().dispatchList
  const party = partyFor(first!.id)
  // Nobody sent, an unknown fighter, an unknown journey, and a prize asked for before leaving.
  const refusals = [
    ask('DISPATCH_DRAW_TASK', first!.onlyId, []),
    ask('DISPATCH_DRAW_TASK', first!.onlyId, [999]),
    ask('DISPATCH_DRAW_TASK', 999, party),
    ask('DISPATCH_ACC_TASK', [first!.onlyId]),
  ]
  expect(refusals.filter((code) => !(Number(code) > 10_000))).toEqual([])
  expect(ask('DISPATCH_DRAW_TASK', first!.onlyId, party)).toMatchObject({ allTaskPids: party, dispatchData: { pids: party } })
  // 600 - 100: the refusals before it cost nothing.
  expect(player.values[TOKEN]).toBe(500)
  expect(ask('DISPATCH_DRAW_TASK', first!.onlyId, partyFor(first!.id)), 'again').toBeGreaterThan(10_000)
  expect(ask('DISPATCH_DRAW_TASK', second!.onlyId, party), 'elsewhere').toBeGreaterThan(10_000)

  ask('DISPATCH_RESET')
  clock.shift = 24 * HOUR // another day, too
  // Both the reset and the new day draw the board afresh, yet the journey under way keeps its
  // number and one of the six places.
  expect(info().dispatchList).toHaveLength(6)
  expect(info().dispatchList.filter(({ endTime }) => endTime)).toMatchObject([{ onlyId: first!.onlyId }])
  expect(ask('DISPATCH_ACC_TASK', [first!.onlyId, 999])).toMatchObject({ onlyIds: [first!.onlyId], rewards: journeys[first!.id]!.reward })
  expect([ask('DISPATCH_ACC_TASK', [first!.onlyId]), info().allTaskPids]).toEqual([10_057, []])
})
