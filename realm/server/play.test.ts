import { expect, test, vi } from 'vitest'
import '#net/all'
import { nameOf } from '#net/messages'
import { REPLY } from '#net/socket'
import { R } from '#net/wire'
import { heroes, heroOf, raise, spend } from '../features/heroes/heroes'
import rewards, { holdBack } from '../features/main/rewards'
import { board } from './boards'
import { claim, countUp, INGOT, keepTold, lines, type Me, ours, pairs, pick, type Refusal, refuse, turn } from './play'
import { type Player, world } from './world'

const ID = 1_000_007
const player = { id: ID, name: '刘备', values: { [INGOT]: 100 }, bag: {}, own: {}, spans: {} } as unknown as Player
world.players[ID] = player
const heard: string[] = []
const send = (frame: Uint8Array) => void heard.push(nameOf(new R(frame).num() - REPLY)!)
lines.set(ID, { send, drop() {}, kick() {} })
const ANSWER = new Uint8Array([0])
const during = (run: (me: Me) => unknown) => {
  heard.length = 0
  turn(player, (me) => {
    run(me)
    return ANSWER
  })
  return heard
}
const refused = (run: (me: Me) => unknown) => {
  try {
    return during(run)
  } catch (error) {
    return (error as Refusal).code
  }
}

test('what has changed is told before the answer, what was given after it; a refusal takes all of it back', () => {
  const { pid } = heroes({ player })[0]!
  const step = (me: Me) => {
    me.take([{ id: INGOT, num: 60 }])
    raise(me, pid, { level: heroOf(me, pid).level + 1 })
    me.give([{ id: 1020, num: 2 }], 1)
  }
  expect(during(step)).toEqual(['BAG_NOTICE', 'PLAYER_VALUE_UPDATE', 'PARTNER_UPDATE_LIST', undefined, 'REWARD_NOTICE'])
  expect(refused(step)).toBe(10052)
  expect(refused((me) => [step, spend(me, [pid, pid])])).toBe(10065)
  expect([heroOf({ player } as Me, pid).level, player.values[INGOT]]).toEqual([2, 40])
})

test('what one player does to another, and to what belongs to all, is told to him, or undone for everybody', () => {
  const other = { ...structuredClone(player), id: ID + 1, name: '关羽' }
  world.players[other.id] = other
  const told: string[] = []
  lines.set(other.id, { ...lines.get(ID)!, send: (frame) => void told.push(nameOf(new R(frame).num() - REPLY)!) })
  const legions = ours('test', () => ({ names: [] as string[] }))
  const gift = (me: Me) => {
    legions().names.push(me.player.name)
    me.to(other.id).give([{ id: 1020, num: 3 }], 1)
  }
  during(gift)
  expect([other.bag[1020], legions().names, told]).toEqual([5, ['刘备'], ['BAG_NOTICE', 'REWARD_NOTICE']])
  expect(refused((me) => [gift(me), me.to(ID), refuse('early')])).toBeTypeOf('number')
  expect([other.bag[1020], legions().names, told.length]).toEqual([5, ['刘备'], 2])
  delete world.players[other.id]
})

test('a state that can’t be told any more undoes nothing', () => {
  let isThere = true
  const told = keepTold('LEAD_INFO', () => (isThere ? {} : refuse('unknown')))
  during((me) => void told(me))
  isThere = false
  const before = player.values[INGOT]!
  during((me) => void me.give([{ id: INGOT, num: 5 }]))
  expect(player.values[INGOT]).toBe(before + 5)
})

test('limits, claims and chances', () => {
  const counts = { 3: 1 }
  countUp(counts, 3, 3, 2)
  const wrong = [() => countUp(counts, 3, 3), () => countUp(counts, 4, 9, -1), () => claim([5], 5), () => pick([])]
  expect([pairs(counts), wrong.map(refused)]).toEqual([[{ key: 3, value: 3 }], [10058, 10054, 10056, 10055]])
  const chance = vi.spyOn(Math, 'random')
  const drawn = [0, 0.24, 0.25, 0.999].map((value) => {
    chance.mockReturnValueOnce(value)
    return pick([0, 1, 3], (weight) => weight)
  })
  expect(drawn).toEqual([1, 1, 3, 3])
})

test('rewards that wait for a show come once; boards are never empty', () => {
  during((me) => holdBack(me, 16, me.give([{ id: 1020, num: 1 }])))
  const ask = (me: Me) => rewards.DELAY_REWARD_NOTICE!(me, 16, '0')
  expect([[...during(ask)], [...during(ask)]]).toEqual([[undefined, 'REWARD_NOTICE'], [undefined]])
  const rows = board(() => 500, 1000)
  expect([rows.length, rows[0]!.score, rows.find(({ playerId }) => playerId === ID)!.rank]).toEqual([31, 1000, 10])
})
