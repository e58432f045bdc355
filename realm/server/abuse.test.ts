import { expect, test, vi } from 'vitest'
import '#net/all'
import { encodeReply } from '#net/codec'
import { messageOf, type Name } from '#net/messages'
import type { R } from '#net/wire'
import { rng } from '../art/random'
import { heroes } from '../features/heroes'
import { fighter } from '../tables/fighter'
import { itemNew, KIND } from '../tables/itemNew'
import { clock } from './clock'
import { enter } from './enter'
import { type Answers, counting, holders, INGOT, LAST_CURRENCY, LEVEL, Refusal, turn } from './play'
import { type Player, world } from './world'

/** The same seed asks the same again, and more steps find more: SEED=7 STEPS=20000 npx vitest run --project node abuse */
const { SEED = 'abuse', STEPS = '600' } = process.env
const DAY = 86_400_000
const files = import.meta.glob<Answers>(['../features/*.ts', '!../features/*.test.ts'], { eager: true, import: 'default' })
const all = Object.values(files).flatMap((part) => Object.entries(part ?? {})) as [Name, (...all: unknown[]) => object | undefined][]
/** What no screen would send. */
const ODD = [-1, 0, 0.5, 1.5, 1e9, 2 ** 53, 1e300, -1e9]
const TEXTS = ['', '__proto__', 'constructor', '1_1_[0,0,0,0,0,0,0,0,0]', '<b>', 'a'.repeat(3000)]

const numbersIn = (value: unknown): number[] =>
  typeof value === 'number'
    ? [value]
    : value && typeof value === 'object'
      ? Object.entries(value).flatMap(([key, one]) => [...(Number(key) ? [Number(key)] : []), ...numbersIn(one)])
      : []

test('whatever clients ask for, nothing fails, amounts stay whole, and a refusal changes nothing', () => {
  const chance = rng(SEED)
  Math.random = chance
  vi.useFakeTimers({ toFake: ['Date'], now: Date.UTC(2026, 11, 24, 4) })
  world.opened = clock.startOf(clock.day() - 14) // each time the same calendar
  const players: Player[] = []
  const sit = (one: Player) => void players.push(one)
  for (const level of [60, 120]) {
    enter.CREATE_PLAYER({ account: { user: 1, roles: {}, history: [] }, server: 1, sit } as never)
    const player = players.at(-1)!
    player.values = { [LEVEL]: level, 61: 3000 }
    turn(player, (me) => {
      for (let id = 1; id <= LAST_CURRENCY; id++) player.values[id] = id === 4 ? 0 : 1e7
      for (const { id, itemType } of Object.values(itemNew))
        if (id > LAST_CURRENCY && itemType !== KIND.hero) me.give([{ id, num: holders[itemType] ? 1 : 1000 }])
      me.give(Object.keys(fighter).map((id) => ({ type: KIND.hero, id: Number(id), num: 1, extra: 5 })))
      return undefined
    })
  }

  const told = new Map<Name, number[]>()
  const faults: string[] = []
  let done = 0
  for (let step = 0; step < Number(STEPS); step++) {
    const player = chance.pick(players)
    const [name, answer] = chance.pick(all)
    const known = [...(told.get(name) ?? []), ...numbersIn(chance.pick(Object.values(player.own))).slice(0, 200)]
    const number = () =>
      chance.pick([
        () => Math.floor(chance.range(0, 8)),
        () => chance.pick(known) ?? 1,
        () => chance.pick(heroes({ player }))?.pid ?? 1,
        () => chance.pick(ODD),
      ])()
    const source = {
      num: number,
      byte: () => Math.floor(chance.range(0, 3)),
      count: () => Math.floor(chance.range(0, 5)),
      text: () => chance.pick([...TEXTS, `${number()}`, `${number()}_${number()}`]),
      nested: (read: (from: R) => unknown) => read(source),
    } as unknown as R
    const args = (messageOf(name).args ?? []).map((kind) => kind.read(source))
    const about = `${step}: ${name} ${JSON.stringify(args).slice(0, 200)}`
    const before = JSON.stringify([player.values, player.bag])
    try {
      turn(player, (me) => {
        const reply = answer(me, ...args) ?? {}
        told.set(name, numbersIn(reply).slice(0, 200))
        return encodeReply(name, reply as never)
      })
      done++
      const amounts = [...Object.values(player.values), ...Object.values(player.bag)]
      if (!amounts.every((one) => one >= 0 && Number.isInteger(one))) faults.push(`${about} leaves a part of something`)
    } catch (error) {
      if (!(error instanceof Refusal)) faults.push(`${about} ${(error as Error).stack}`)
      if (JSON.stringify([player.values, player.bag]) !== before) faults.push(`${about} is refused, and changes something`)
    }
    if (chance() < 0.01) clock.shift += chance.pick([DAY / 24, DAY, 7 * DAY])
    if (chance() < 0.02) for (const of of counting) for (let kind = 0; kind < 400; kind++) of({ player })[kind] = 1e5
    player.values[INGOT] = 1e7
  }
  expect(faults).toEqual([])
  expect(done, 'else it has shown nothing').toBeGreaterThan(Number(STEPS) / 10)
  expect(numbersIn(world).every(Number.isFinite)).toBe(true)
})
