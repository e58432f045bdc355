import { expect, test, vi } from 'vitest'
import { BattleType } from '#battle/battle-type'
import '#net/all'
import { encodeReply } from '#net/codec'
import { messageOf, type Name } from '#net/messages'
import type { R } from '#net/wire'
import { PC } from '#state/function-ids'
import { rng } from '../art/random'
import battles from '../features/main/battle'
import { neverEndingEvents, veterans } from '../features/main/veterans.fixture'
import { commands } from '../features/social/chat'
import { charge } from '../tables/charge'
import { COUNT } from '../tables/task'
import { clock } from './clock'
import { deliver } from './credit'
import { type Answers, counting, INGOT, Refusal, refuse, turn } from './play'
import { type Player, world } from './world'

/**
 * The same seed asks the same again, and more steps find more: SEED=7 STEPS=20000 npx vitest run --project node abuse
 * With SHOW=1 it lists the requests that were only ever refused.
 */
const { SEED = 'abuse', STEPS = '600', SHOW } = process.env
const DAY = 86_400_000
/** So many requests in a row go to the same feature: much there follows from something else. */
const VISIT = 25
const files = import.meta.glob<Answers>(['../features/**/*.ts', '!../features/**/*.test.ts'], { eager: true, import: 'default' })
const sources = import.meta.glob<string>(['../features/**/*.ts', '!../features/**/*.test.ts'], {
  eager: true,
  query: '?raw',
  import: 'default',
})
const tables = import.meta.glob<object>(['../tables/**/*.ts', '!../tables/**/*.test.ts'], { eager: true })
/** What no screen would send. */
const ODD = [-1, 0, 0.5, 1.5, 1e9, 2 ** 53, 1e300, -1e9]
const TEXTS = ['', '__proto__', 'constructor', '1_1_[0,0,0,0,0,0,0,0,0]', '<b>', 'a'.repeat(3000)]
const FIGHT = 'NEW_FIGHT_RECORD'

type Answer = (...all: unknown[]) => object | undefined
/**
 * Each request, with what its feature speaks of: its constants, the tables that it reads, and the names under which it keeps something.
 * A fight belongs to the feature that knows its kind. `ways`: what developers can type to be led far into it.
 */
const requests = Object.entries(files).flatMap(([file, part]) => {
  const words = sources[file]!.match(/[\w-]+/g)!
  const kinds = words.flatMap((word) => BattleType[word as keyof typeof BattleType] ?? [])
  const constants = words.flatMap((word) => Number(word) || PC[word as keyof typeof PC] || [])
  const rows = Object.entries(tables).flatMap(([name, all]) => (words.includes(name.replace(/.*\/|\.ts$/g, '')) ? Object.values(all) : []))
  const own = Object.entries(part ?? {}) as [Name, Answer][]
  const fights: [Name, Answer][] = kinds.length && own.length && part !== battles ? [[FIGHT, battles[FIGHT] as Answer]] : []
  const ways = Object.keys(commands).filter((name) => new RegExp(`^commands(\\.|\\[')${name}\\b`, 'm').test(sources[file]!))
  const about = { file, words, kinds, ways, known: [constants, constants, ...rows] }
  return [...own, ...fights].map(([name, answer]) => ({ ...about, name, answer, done: 0 }))
})

const allIn = (value: unknown): number[] =>
  typeof value === 'number' ? [value] : value && typeof value === 'object' ? Object.values(value).flatMap(allIn) : []

test('whatever clients ask for, nothing fails, nothing is had without end, amounts stay whole, and a refusal changes nothing', () => {
  const chance = rng(SEED)
  Math.random = chance
  vi.useFakeTimers({ toFake: ['Date'], now: Date.UTC(2026, 11, 24, 4) })
  world.opened = clock.startOf(clock.day() - 14) // each time the same calendar
  neverEndingEvents()
  const { players, rally } = veterans()

  /** Some number in there: a row's, somebody's, or another that is told. */
  const somewhere = (value: unknown): number => {
    if (typeof value === 'string') return Number(chance.pick(value.match(/\d+/g) ?? ['0']))
    if (typeof value !== 'object' || !value) return Number(value) || 0
    const names = Object.keys(value)
    if (!names.length) return 0
    const ids = Array.isArray(value) ? [] : names.filter((name) => Number(name) || /^([pmtu]?id|key|\w+Id)$/.test(name))
    const name = chance.pick(ids.length && chance() < 0.6 ? ids : names)
    return ids.includes(name) && Number(name) && chance() < 0.5 ? Number(name) : somewhere((value as Record<string, unknown>)[name])
  }
  /** The last answers of each feature. */
  const told = new Map<string, Record<string, object>>()
  const seldom = (all: typeof requests) => {
    const [one, other] = [chance.pick(all), chance.pick(all)]
    return one.done <= other.done ? one : other
  }
  const argsFor = (player: Player, { file, name, answer, words, kinds, known }: (typeof requests)[number]) => {
    const kept = Object.entries({ ...player.own, ...player.spans }).flatMap(([key, value]) => (words.includes(key) ? [value] : []))
    const number = () =>
      chance.pick([
        () => Math.floor(chance.range(0, 8)),
        () => somewhere(chance.pick(known)),
        () => somewhere(chance.pick(known)),
        () => somewhere(chance.pick(kept)),
        () => somewhere(chance.pick(kept)),
        () => somewhere(told.get(file)),
        () => chance.pick(players).id,
        () => chance.pick(ODD),
      ])()
    const source = {
      num: number,
      byte: () => Math.floor(chance.range(0, 3)),
      count: () => Math.floor(chance.range(0, 5)),
      text: () => chance.pick([chance.pick(TEXTS), `${number()}`, `${number()}`, `${number()}_${number()}`, `${number()},${number()}`]),
      nested: (read: (from: R) => unknown) => read(source),
    } as unknown as R
    const draw = () => {
      const args = (messageOf(name).args ?? []).map((kind) => kind.read(source))
      return name === FIGHT && kinds.length ? [chance.pick(kinds), ...args.slice(1)] : args
    }
    let args = draw()
    if (!args.length || chance() < 0.3) return args
    // Most numbers name nothing, or what is closed. Some are tried, and undone, until one opens something.
    const search = () =>
      turn(player, (me) => {
        for (let tries = 30; tries > 0; tries--)
          try {
            answer(me, ...args)
            break
          } catch (error) {
            if (!(error instanceof Refusal)) break
            args = draw()
          }
        return refuse('unknown')
      })
    expect(search).toThrow()
    return args
  }

  const faults: string[] = []
  let [player, file] = [players[0]!, '']
  for (let step = 0; step < Number(STEPS); step++) {
    if (step % VISIT === 0) {
      rally()
      player = chance.pick(players)
      const { file: next, ways } = seldom(requests)
      file = next
      if (ways.length && chance() < 0.5) turn(player, (me) => void commands[chance.pick(ways)]!(me, ...chance.pick([[], [1], [2], [3]])))
    }
    const request = seldom(requests.filter((one) => one.file === file))
    const { name, answer } = request
    const args = argsFor(player, request)
    const about = `${step}: ${name} ${JSON.stringify(args).slice(0, 200)}`
    const amounts = () => ({ ...player.values, ...player.bag })
    /** Whether it was done. */
    const ask = () => {
      const before = JSON.stringify([players, world.ours])
      try {
        turn(player, (me) => {
          const reply = answer(me, ...args) ?? {}
          told.set(file, { ...told.get(file), [name]: reply })
          return encodeReply(name, reply as never)
        })
        if (!Object.values(amounts()).every((one) => one >= 0 && Number.isInteger(one))) faults.push(`${about} leaves a part of something`)
        return true
      } catch (error) {
        if (!(error instanceof Refusal)) faults.push(`${about} ${(error as Error).stack}`)
        if (JSON.stringify([players, world.ours]) !== before) faults.push(`${about} is refused, and changes something`)
        return false
      }
    }
    /** Whether it only brings something. */
    const gains = () => {
      const before = amounts()
      if (!ask()) return false
      request.done++
      const now = amounts()
      const changes = Object.keys({ ...before, ...now }).map((id) => (now[Number(id)] ?? 0) - (before[Number(id)] ?? 0))
      return changes.some((one) => one > 0) && !changes.some((one) => one < 0)
    }
    let times = 0
    while (times < 100 && gains()) times++
    if (times === 100) faults.push(`${about} brings something each time`)

    if (chance() < 0.03) clock.shift += chance.pick([DAY / 24, DAY / 24, DAY / 24, DAY / 3, DAY, 7 * DAY])
    if (chance() < 0.02) for (const of of counting) for (const kind of Object.values(COUNT)) of({ player })[kind] = 1e5
    if (chance() < 0.04) deliver(player, Number(chance.pick(Object.keys(charge))))
    player.values[INGOT] = 1e7
  }
  if (SHOW) console.info(requests.flatMap(({ name, done }) => (done ? [] : name)).join(' '))
  expect(faults).toEqual([])
  expect(requests.filter(({ done }) => done).length, 'else it has shown nothing').toBeGreaterThan(Math.min(Number(STEPS) / 10, 400))
  expect(allIn(world).every(Number.isFinite)).toBe(true)
})
