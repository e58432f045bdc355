import { expect, test, vi } from 'vitest'
import type { Component } from '#kit'
import type { View } from '#mvc'
import { decodeArgs } from '#net/codec'
import { isFree, messageOf } from '#net/messages'
import { rng } from '#realm/art/random'

/** The same seed does the same again, and more steps find more: SEED=7 STEPS=2000 npx vitest run --project node hard-life */
const { SEED = 'hard', STEPS = '40' } = process.env
/** A slow machine's order of loading may leave those steps almost without deeds: then more follow. */
const DEEDS = 4
const START = Date.UTC(2026, 0, 6, 4)
const HOUR = 3_600_000
const LEVEL = 111
/** Main screens. */
const STAYS = /^main/i
/** All other methods of modules that speak to the server ask it for something. */
const NO_REQUEST = /^(constructor|init|takeServer)$/
/** Nothing has an address here, game time outruns a busy disk, and what should be called back is a number. */
const EXPECTED = /load|URL|resource|资源加载失败|is not a function/
/** The same messages claim something when they name it. */
const QUESTIONS = ['TREASURE_LUCK [0]', 'ANCIENT_LAYER_ID_REWARD_DRAW [0]']
/** Stores of what the player is about on his screens, and of offers that greet him as he comes. */
const OWN = ['otherDB', 'arrayingDB', 'battleDB', 'dailyDB', 'giftCultivateDB', 'timeDrawDB', 'newGuideDB']

/** The whole client and its realm; after `vi.resetModules` others, which know nothing of the first. */
const load = async () => ({
  ...(await import('./realm.fixture')),
  ...(await import('#kit')),
  ...(await import('#mvc')),
  ...(await import('#engine/clock')),
  ...(await import('#state/db')),
  ...(await import('#play')),
  ...(await import('#net/socket')),
  ...(await import('#realm/server/clock')),
  ...(await import('#realm/server/world')),
  ...(await import('#realm/server/play')),
  ...(await import('#realm/server/switches')),
})
type Client = Awaited<ReturnType<typeof load>>

/** What the player has, by the client's word, and of what else it has heard. */
const knowledge = ({ DB, CURRENCIES }: Client) => {
  const { bagDB, roleDB } = DB.ins
  const pieces = [bagDB.itemMap, bagDB.equipMap, bagDB.preciousMap, bagDB.gemMap]
  const isFull = (value: unknown) => typeof value === 'object' && value !== null && Object.keys(value).length > 0
  return {
    amounts: Object.fromEntries(Object.values(CURRENCIES).map((name) => [name, DB.ins[name]])),
    pieces: pieces.map((map) => Object.fromEntries(map.keys().map((key) => [key, map.get(key)!.num]))),
    heroes: Object.fromEntries(roleDB.getAllFighter().map(({ vo }) => [vo.pid, structuredClone(vo)])),
    heard: Object.entries(DB.ins).flatMap(([name, store]) =>
      name.endsWith('DB') && !OWN.includes(name)
        ? Object.entries(store).flatMap(([field, value]) => (isFull(value) ? `${name}.${field}` : []))
        : [],
    ),
  }
}

test('after a hard life the client knows what a fresh login knows, nothing was paid twice, and nothing has failed', async () => {
  const chance = rng(SEED)
  Math.random = chance
  const first = await load()
  const { DB, mvc, MvcReg, Context, ModuleMgr, Net, spots, clock, switches, lines, engineTime, frame, pass, rest } = first
  clock.now = () => START + engineTime()
  first.world.opened = clock.startOf(clock.day() - 14) // each time the same calendar
  const { player, act } = await first.enterRealm('hard', true)
  const trace: string[] = []
  const faults: string[] = []
  const fail = (what: unknown) => void (EXPECTED.test(String(what)) || faults.push(`${what}, after ${trace.slice(-5).join(', ')}`))
  vi.mocked(console.error).mockImplementation((...all) => fail(all.map((one) => one?.stack ?? one).join(' ')))
  vi.stubGlobal('location', { reload: () => fail('the game begins anew') })

  await act('value', { id: LEVEL, num: 120 })
  for (const id of [1, 2, 3, 36, 1012, 1013, 1014, 1015, 1102]) await act('give', { id, num: 1e6 })
  for (const id of [201, 204, 206, 205, 101, 102, 104, 301]) await act('hero', { id, level: 60, stars: 5 })
  ModuleMgr.noticeModule.showAlert = (_text, _buttons, runs, owners, args) => {
    const says = chance() < 0.8 ? 1 : 0
    const answer = Math.min(says, ((runs as [])?.length ?? 1) - 1) // some leave no choice
    ;(runs as ((...all: unknown[]) => void)[])?.[answer]?.call((owners as unknown[])?.[answer], (args as unknown[])?.[answer], false)
    return 0
  }

  /** Whether frames come twice, and in another order than they were sent. */
  let isWild = false
  /** What has left since the last step, but for questions. */
  const paid: string[] = []
  const { open } = Net
  Net.open = (address) => {
    const line = open(address)
    const { send } = line
    line.send = (bytes) => {
      const { name, args } = decodeArgs(bytes)
      const text = `${name} ${JSON.stringify(args)}`
      if (!isFree(messageOf(name)) && !QUESTIONS.includes(text) && !switches.refused.has(name)) paid.push(text)
      send.call(line, bytes)
    }
    let hear: typeof line.onmessage = null
    const carry = (event: MessageEvent) => {
      if (!isWild) return hear?.(event)
      for (let times = chance.pick([1, 1, 2]); times > 0; times--) switches.after(chance.pick([10, 100, 500]), () => hear?.(event))
    }
    Object.defineProperty(line, 'onmessage', {
      get: () => carry,
      set(run) {
        hear = run
      },
    })
    return line
  }
  lines.get(player.id)!.drop()
  await rest(5000)

  const shown = () =>
    MvcReg.getViewNames()
      .flatMap((name) => mvc.getView(name as never) ?? ([] as View[]))
      .filter(({ isOpen, container }) => isOpen && container)
  // Nobody types: that takes a page.
  const tappable = (one: Component): Component[] =>
    one.visible
      ? [
          ...(one.tappable && !one.disabled && !(one instanceof first.TextInput) ? [one] : []),
          ...(one.children as Component[]).flatMap(tappable),
        ]
      : []
  // A scene's number leads nowhere else than the server says.
  const requests = Object.entries(ModuleMgr as unknown as Record<string, Record<string, (...all: number[]) => void>>).flatMap(
    ([name, module]) =>
      [...Object.getOwnPropertyNames(Object.getPrototypeOf(module)), ...Object.keys(module)].flatMap((method) =>
        module !== (ModuleMgr.sceneModule as unknown) && !NO_REQUEST.test(method) && /MsgFun/.test(String(module[method]))
          ? { name, module, method }
          : [],
      ),
  )
  const number = () =>
    chance.pick([
      () => Math.floor(chance.range(0, 8)),
      () => chance.pick(DB.ins.roleDB.getAllFighter()).vo.pid,
      () => chance.pick(DB.ins.bagDB.itemMap.values()).itemId,
    ])()
  /** Messages that cost or bring something. */
  const done = new Set<string>()
  const deeds: [weight: number, run: () => string | undefined][] = [
    [
      4,
      () => {
        const func = chance.pick(DB.ins.functionIds)
        const door = spots.doorOf(func)
        if (door) spots.open(door)
        return door
      },
    ],
    [
      8,
      () => {
        const { name, container } = chance.pick(shown())
        const one = chance.pick(tappable(container!))
        one?.tap()
        if (chance() < 0.3) {
          pass(33) // no finger is quicker than the next picture
          if (one?.parent) one.tap()
        }
        return `${name}.${one?.name || one?.constructor.name}`
      },
    ],
    [
      8,
      () => {
        const { name, module, method } = chance.pick(requests)
        const args = Array.from({ length: module[method]!.length }, number)
        try {
          module[method]!(...args)
        } catch (error) {
          if (!(error instanceof TypeError)) throw error // it wants something else than numbers
        }
        return `${name}.${method}(${args})`
      },
    ],
    [
      2,
      () => {
        switches.delay = chance.pick([0, 0, 300, 3000])
        return `slow ${switches.delay}`
      },
    ],
    [
      2,
      () => {
        isWild = chance() < 0.7
        return isWild ? 'wild' : 'tame'
      },
    ],
    [1, () => void lines.get(player.id)?.drop()],
    [
      1,
      () => {
        switches.refused.clear()
        const name = chance.pick([...done])
        if (name) switches.refused.set(name, chance.pick([0, 10052]))
        return `refuse ${name}`
      },
    ],
    [
      1,
      () => {
        const hours = chance.pick([1, 12, 24, 24, 7 * 24])
        frame(hours * HOUR)
        return `${hours} hours`
      },
    ],
  ]
  const all = deeds.flatMap(([weight, run]) => Array<typeof run>(weight).fill(run))
  for (let step = 0; step < Number(STEPS) || (done.size < DEEDS && step < 500); step++) {
    const run = chance.pick(all)
    paid.length = 0
    trace.push(run() ?? 'drop')
    await rest(chance.pick([100, 300, 1000]))
    while (Context.isOpening()) {
      await new Promise((go) => setTimeout(go, 2)) // for its code
      pass(33)
    }
    for (const one of paid) done.add(one.split(' ')[0]!)
    if (new Set(paid).size < paid.length) fail(`paid twice: ${paid}`)
  }
  isWild = false
  switches.delay = 0
  switches.refused.clear()
  for (const { name } of shown().reverse()) if (!STAYS.test(name)) mvc.closeView(name as never)
  await rest(20_000) // a lost answer is given up, and the line comes back
  expect(faults).toEqual([])
  expect(done.size, 'else it has shown nothing').toBeGreaterThanOrEqual(DEEDS)
  expect([lines.has(player.id), mvc.getView('ReconnectTipView')?.isOpen ?? false]).toEqual([true, false])
  const now = clock.now()

  vi.resetModules()
  const second = await load()
  second.resume(structuredClone(first.world))
  second.clock.now = () => now
  await second.enterRealm('hard', true)
  await second.rest(4000)
  const [{ heard, ...mine }, { heard: news, ...fresh }] = [knowledge(first), knowledge(second)]
  expect(mine).toEqual(fresh)
  expect(news.filter((one) => !heard.includes(one))).toEqual([])
  await vi.dynamicImportSettled()
})
