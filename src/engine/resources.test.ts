/*
 * Runs the loader of `resources` against a network that exists only as a stub of `fetch`, and
 * checks what is asked for, in which order, and what comes of it. Before each test the
 * configuration is read anew, with `cdn/` as the root. The loader keeps its entries, queue and
 * listeners in its module, so they outlive a test: shared names are released afterwards, and other
 * tests use addresses of their own. Where silence, pauses or sweeps matter, faked timers or `pass`
 * move time along, and tests replace the stub with one that fails, hangs or answers late.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { pass } from './clock'
import { code } from './code'
import { Picture } from './picture'
import { isOffline, resources } from './resources'
import { hold, letGo, type Texture } from './textures'

const config = {
  groups: { shop: ['shop_json', 'prices'], bag: ['prices'], broken: ['gone', 'prices'] },
  resources: {
    shop_json: { type: 'sheet', url: 'sheet/shop.json' },
    prices: { type: 'json', url: 'prices.json' },
    gone: { type: 'text', url: 'gone.txt' },
  },
}
const sheet = { file: 'shop.png', frames: { coin: { x: 1, y: 2, w: 3, h: 4, offX: 5, offY: 6, sourceW: 20, sourceH: 30 } } }
/**
 * By the address without its query. Functions, so that a test can add or change an answer while it
 * runs. Answers are written as JSON, even for a text: 'back' arrives with its quotes.
 */
const files: Record<string, () => unknown> = {
  'cdn/config.json': () => config,
  'cdn/sheet/shop.json': () => sheet,
  'cdn/prices.json': () => ({ coin: 5 }),
}
let asked: string[]
/**
 * Requests on their way now, and below the highest number of them at once. The latter goes on
 * growing from test to test, so whoever reads it sets it to 0 first.
 */
let flying = 0
let most = 0
beforeEach(async () => {
  asked = []
  vi.stubGlobal('fetch', async (address: string) => {
    asked.push(address)
    const [url = ''] = address.split('?')
    most = Math.max(most, ++flying)
    // Keeps the request open for a moment, or `flying` would never rise above 1. Under faked
    // timers it ends only when the test advances them.
    await new Promise((go) => setTimeout(go, 1))
    flying--
    if (url.endsWith('.png')) return new Response('picture')
    // A page of HTML counts as a bad line only with a good status. With 404 the server has
    // answered, so the loader tries again without a pause and `isOffline` is false.
    return files[url] ? Response.json(files[url]()) : new Response('<h1>', { status: 404, headers: { 'content-type': 'text/html' } })
  })
  await resources.init('cdn/config.json', 'cdn/')
  // The configuration itself was fetched through the stub and would head the list.
  asked = []
})
afterEach(() => {
  for (const name of ['shop', 'bag', 'prices', 'shop_json']) resources.release(name)
  vi.unstubAllGlobals()
})

test('a group brings its files once and tells of its progress; members of sheets have names', async () => {
  const log: unknown[] = []
  const note = (...values: unknown[]) => log.push(values.join(' '))
  for (const type of ['group', 'progress'] as const) resources.on(type, note)
  // Before the sheet is in, any member's name is believed. "shop" is a group, not a resource, so
  // `has` denies it.
  expect([resources.has('shop_json.coin'), resources.has('shop'), resources.isGroupLoaded('shop')]).toEqual([true, false, false])
  resources.loadGroup('shop')
  // The group has asked for the same file already. Both share one entry, so the address is fetched
  // once.
  const prices = resources.load('prices')
  expect(await prices).toEqual({ coin: 5 })
  await resources.settled()
  // The events follow some steps after the last value is in, so `settled` may return before
  // "group" has been told.
  await vi.waitFor(() => expect(log).toEqual(['shop 1 2', 'shop 2 2', 'shop']))
  for (const type of ['group', 'progress'] as const) resources.off(type, note)
  expect(asked.sort()).toEqual(['cdn/prices.json', 'cdn/sheet/shop.json', 'cdn/sheet/shop.png'])
  // The texture measures as its `sourceW` and `sourceH`, 20 by 30, not as the 3 by 4 cut from the
  // sheet; `offX` gives `trim.x`.
  const { width, height, trim } = resources.get<Texture>('shop_json.coin')!
  expect([resources.isGroupLoaded('shop'), width, height, trim?.x]).toEqual([true, 20, 30, 5])
  await resources.load('shop_json.gem')
  expect(asked.at(-1), 'a member that the sheet lacks is a file of its own').toBe('cdn/kitui/shop_json.gem.png')
  expect(resources.get('shop_json.gem')).toBeDefined()
})

test('a sheet and the picture of its name come together where the network lists both; it may name another', async () => {
  const { isListed } = resources
  resources.isListed = () => true
  files['cdn/sheet/old.json'] = () => ({ file: 'older.png', frames: {} })
  resources.loadGroup('shop_json')
  // Long enough for both requests to begin, too short to rely on an answer: the picture was asked
  // for without knowing the sheet's text.
  await new Promise((go) => setTimeout(go))
  expect(asked).toEqual(['cdn/sheet/shop.png', 'cdn/sheet/shop.json'])
  await resources.loadUrl('cdn/sheet/old.json', 'sheet')
  resources.isListed = isListed
  // The guess `old.png` is fetched in vain, since the sheet names `older.png`, which then needs a
  // third request.
  expect(asked.slice(2)).toEqual(['cdn/sheet/old.png', 'cdn/sheet/old.json', 'cdn/sheet/older.png'])
  resources.release('cdn/sheet/old.json')
})

test('a window waits for pictures too that the configuration leaves out', async () => {
  const wide = 'cdn/kitui/common/bg/wide600.png'
  // Tells that the address is recognised by its start, `cdn/kitui/`. A name that is neither group,
  // key nor such a picture has no keys, and would count as loaded at once.
  expect(resources.isGroupLoaded(wide)).toBe(false)
  resources.loadGroup(wide)
  await vi.waitFor(() => expect(resources.isGroupLoaded(wide)).toBe(true))
  expect(resources.release(wide)).toBe(true)
})

test('a failing file is tried again, then reported with its group; the next who asks starts anew', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const log: string[] = []
  resources.on('fileError', (url) => log.push(url))
  resources.on('groupError', (name) => log.push(name))
  resources.loadGroup('broken')
  await vi.waitFor(() => expect(log).toHaveLength(2))
  expect(log).toEqual(['cdn/gone.txt', 'broken'])
  // The first try and two more, as `retries` is 2; the error is told only after the last.
  expect(asked.filter((url) => url === 'cdn/gone.txt')).toHaveLength(3)
  expect(await resources.settled()).toEqual(['cdn/gone.txt'])
  files['cdn/gone.txt'] = () => 'back'
  // The failure removed the entry, so this fetches again, and success takes the address off the
  // failed ones.
  expect(await resources.load('gone')).toBe('"back"')
  expect(await resources.settled()).toEqual([])
  await expect(resources.load('nobody')).rejects.toThrow('unknown resource: nobody')
})

/**
 * Like a real `fetch`, it ends with an AbortError once its signal is aborted, and otherwise never.
 */
const silent = (_: string, { signal }: RequestInit) =>
  new Promise<never>((_, fail) => signal!.addEventListener('abort', () => fail(new DOMException('', 'AbortError'))))
test.each<[string, (url: string, how: RequestInit) => Promise<Response>]>([
  ['a moment without a line', () => Promise.reject(new TypeError('Failed to fetch'))],
  ['a line that falls silent', silent],
  ['a page of the net in place of everything', async () => new Response('<h1>', { headers: { 'content-type': 'text/html' } })],
  ['a busy server', async () => new Response('', { status: 503 })],
  ['half a file', async () => new Response('{"coin"')],
])('%s costs no file', async (_, bad) => {
  vi.useFakeTimers()
  const { fetch } = globalThis
  // Two bad tries leave just the last of three to succeed.
  let left = 2
  vi.stubGlobal('fetch', (url: string, how: RequestInit) => (left-- > 0 ? bad(url, how) : fetch(url, how)))
  const prices = resources.load('prices')
  // Silence takes longest: 30 s until the first try is given up, 1 s pause, 30 s for the second, 2
  // s pause, so the good try begins after 63 s.
  await vi.advanceTimersByTimeAsync(70_000)
  vi.useRealTimers()
  expect(await prices).toEqual({ coin: 5 })
})

test('a configuration that lies broken in the browser’s store is fetched past it', async () => {
  const { fetch } = globalThis
  // Only a second try asks with `reload`. The cut text fails in `JSON.parse`, which is what leads
  // to that try.
  vi.stubGlobal('fetch', (url: string, how: RequestInit) =>
    how.cache === 'reload' ? fetch(url, how) : Promise.resolve(new Response('{"gro')),
  )
  await resources.init('cdn/config.json', 'cdn/')
  expect(resources.has('prices')).toBe(true)
})

test('a file that makes no sense isn’t taken for a bad line, and asked for again and again', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  files['cdn/odd.json'] = () => ({ skeleton: 'odd' })
  files['cdn/odd_ske.json'] = files['cdn/odd_tex.json'] = () => ({})
  // The files are readable JSON, and the error arises when the skeleton is built from them. That
  // happens outside `read`, so nothing is fetched again for it.
  const error = await resources.borrow('cdn/odd.json', 'sheet').catch((error) => error)
  expect([error, isOffline(error)]).toEqual([expect.any(Error), false])
})

test('a file on its way outlasts a device that sleeps and a clock that is set', async () => {
  vi.useFakeTimers()
  let tries = 0
  let way!: ReadableStreamDefaultController
  vi.stubGlobal('fetch', async (_: string, { signal }: RequestInit) => {
    tries++
    signal!.addEventListener('abort', () => way.error(new TypeError()))
    const start = (to: typeof way) => {
      way = to
    }
    return new Response(new ReadableStream({ start }))
  })
  const prices = resources.load('prices')
  for (const part of ['{"coin"', ':', '6}']) {
    await vi.advanceTimersByTimeAsync(5000)
    // An hour passes at a stroke, far beyond the 30 rounds of silence allowed. Only rounds of the
    // timer count, and there are about 7 between two parts.
    vi.setSystemTime(Date.now() + 3_600_000)
    await vi.advanceTimersByTimeAsync(2000)
    way.enqueue(new TextEncoder().encode(part))
  }
  vi.useRealTimers()
  expect(tries).toBe(1)
  way.close()
  expect(await prices).toEqual({ coin: 6 })
})

test('a picture that there was no line for shows once there is one', async () => {
  vi.useFakeTimers()
  const error = vi.spyOn(console, 'error').mockImplementation(() => {})
  const { fetch } = globalThis
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')))
  const picture = new Picture()
  picture.show('cdn/roof.png')
  // Tries at 0, 1 and 3 s fail and the error is told. `show` asks again 5 s later, so the next
  // tries fall at 8, 9 and 11 s, the last of them after the line is back.
  await vi.advanceTimersByTimeAsync(10_000)
  vi.stubGlobal('fetch', fetch)
  expect([picture.texture, error.mock.calls.length > 0]).toEqual([undefined, true])
  await vi.advanceTimersByTimeAsync(10_000)
  vi.useRealTimers()
  expect(picture.texture).toBe(resources.get('cdn/roof.png'))
  picture.destroy()
  error.mockRestore()
})

test('a server that is busy for long is left in peace, and soon has all its pictures fetched when it is back', async () => {
  vi.useFakeTimers()
  const error = vi.spyOn(console, 'error').mockImplementation(() => {})
  const { fetch } = globalThis
  let tries = 0
  vi.stubGlobal('fetch', async () => new Response('', { status: ++tries && 503 }))
  const pictures = Array.from({ length: 40 }, () => new Picture())
  pictures.forEach((picture, i) => {
    picture.show(`cdn/busy${i}.png`)
  })
  await vi.advanceTimersByTimeAsync(10_000)
  // The pause grows with `performance.now()`, which this doesn't move. Reckoned by the date, the
  // server would seem busy for less than no time, and the pauses would shrink to 1 and 2 s.
  vi.setSystemTime(Date.now() - 3_600_000) // the player sets his clock
  await vi.advanceTimersByTimeAsync(590_000)
  vi.stubGlobal('fetch', fetch)
  await vi.advanceTimersByTimeAsync(60_000)
  vi.useRealTimers()
  // Once pauses have reached 15 s, each of the 8 places makes three tries in 30 s, about 480 in
  // ten minutes. The division asks only that they stay below 1000.
  expect([pictures.filter(({ texture }) => !texture), Math.floor(tries / 1000)]).toEqual([[], 0])
  for (const picture of pictures) picture.destroy()
  error.mockRestore()
})

test('a picture for which nobody waits any more leaves the line to others, and comes when it is wanted again', async () => {
  vi.useFakeTimers()
  const { fetch } = globalThis
  const given: string[] = []
  vi.stubGlobal('fetch', (url: string, { signal }: RequestInit) => {
    signal!.addEventListener('abort', () => given.push(url))
    return silent(url, { signal })
  })
  const [one, other] = [new Picture(), new Picture()]
  for (const picture of [one, other]) picture.show('cdn/shared.png')
  one.show('cdn/left.png')
  await vi.advanceTimersByTimeAsync(3000)
  one.show('cdn/now.png')
  await vi.advanceTimersByTimeAsync(3000)
  // `left.png` is given up because its one picture moved on, `shared.png` not, as `other` still
  // wants it. `settled` stands first in the race and would win if nothing were on its way.
  expect([given, await Promise.race([resources.settled(), 'busy'])]).toEqual([['cdn/left.png'], 'busy'])
  vi.stubGlobal('fetch', fetch)
  one.show('cdn/left.png')
  await vi.advanceTimersByTimeAsync(1000)
  expect([!!one.texture, one.texture]).toEqual([true, resources.get('cdn/left.png')])
  // Lets the requests that still hang be given up and fetched anew, so that they don't hold places
  // in the queue.
  await vi.advanceTimersByTimeAsync(60_000)
  vi.useRealTimers()
  for (const picture of [one, other]) picture.destroy()
})

test('no more than eight files load at once, the urgent ones first, one that may wait after all others; the address fetched may differ', async () => {
  most = 0
  const { version } = resources
  resources.version = (url) => `${url}?v=7`
  for (let i = 0; i < 5; i++) void resources.loadUrl(`cdn/${i}.png`, 'image')
  void resources.borrowLast('cdn/host.png', 'image')
  for (let i = 5; i < 20; i++) void resources.loadUrl(`cdn/${i}.png`, 'image')
  // Files 0 to 7 hold all eight places by now. Priority 8 puts `prices.json` before the waiting 8
  // to 19, so it is the ninth asked for, at index 8.
  resources.loadGroup('bag', 8)
  await resources.settled()
  resources.version = version
  expect([most, asked.indexOf('cdn/prices.json?v=7'), asked.at(-1)]).toEqual([8, 8, 'cdn/host.png?v=7'])
})

test('files leave the line to code, unless that hangs: on a slow line browsers would begin none of them', async () => {
  vi.useFakeTimers()
  const { fetch } = globalThis
  // Only requests of low priority hang, so a picture can come only after the loader has turned to
  // `auto`.
  vi.stubGlobal('fetch', (url: string, init: RequestInit) => (init.priority === 'low' ? silent(url, init) : fetch(url, init)))
  let arrive = () => {}
  const late = new Promise<void>((come) => {
    arrive = come
  })
  code.take(
    () => late,
    () => {},
  )
  const isThere = async (name: string, ms: number) => {
    void resources.loadUrl(`cdn/${name}.png`, 'image')
    await vi.advanceTimersByTimeAsync(ms)
    return !!resources.get(`cdn/${name}.png`)
  }
  // The order matters: the second call joins the request of the first, which is dropped once the
  // code is found to hang and made again after a pause. `after` starts with `auto` and needs no
  // such detour.
  expect([await isThere('before', 9000), await isThere('before', 4000), await isThere('after', 100)]).toEqual([false, true, true])
  vi.useRealTimers()
  arrive()
})

test('what comes ahead waits for the pictures that were asked for as long as any come, but neither for sounds nor for ever', async () => {
  vi.useFakeTimers()
  const answers = new Map<string, () => void>()
  vi.stubGlobal('fetch', (url: string) => new Promise((come) => answers.set(url, () => come(new Response('file')))))
  for (const [url, type] of Object.entries({ 'cdn/door.png': 'image', 'cdn/march.mp3': 'sound' } as const)) void resources.borrow(url, type)
  const calm = vi.fn()
  const ask = () => void resources.calm().then(calm)
  ask()
  await vi.advanceTimersByTimeAsync(5000)
  expect(calm).not.toHaveBeenCalled()
  answers.get('cdn/door.png')!()
  // `calm` looks every 200 ms, so it has noticed the door by now, though the march is still on its
  // way.
  await vi.advanceTimersByTimeAsync(500)
  expect(calm).toHaveBeenCalledTimes(1)
  const slow = ['cdn/wall.png', 'cdn/gate.png', 'cdn/tower.png']
  for (const url of [...slow, 'cdn/lost.png']) void resources.borrow(url, 'image')
  ask()
  for (const url of slow) {
    // Each file comes within the 30 s that `calm` bears without news and starts them afresh, so it
    // still waits after 60 s. `lost.png` brings nothing, and so the wait ends 30 s after the last
    // file.
    await vi.advanceTimersByTimeAsync(20_000)
    answers.get(url)!()
  }
  expect(calm).toHaveBeenCalledTimes(1)
  await vi.advanceTimersByTimeAsync(60_000)
  expect(calm).toHaveBeenCalledTimes(2)
  // This stub ignores the abort signal, so unanswered files would keep their places in the queue
  // and `settled` would wait on them in later tests.
  for (const answer of answers.values()) answer()
  vi.useRealTimers()
})

test('released files go: what another group needs stays, and a texture that shows goes with its last display', async () => {
  for (const name of ['shop', 'bag']) resources.loadGroup(name)
  await resources.settled()
  const coin = resources.get<Texture>('shop_json.coin')!
  const { source } = coin
  hold(coin)
  expect(resources.release('shop')).toBe(true)
  // Only the sheet was dropped, as `bag` needs the prices. Its source lives on while `coin` is
  // held.
  expect([resources.isGroupLoaded('bag'), resources.isGroupLoaded('shop'), source.destroyed]).toEqual([true, false, false])
  letGo(coin)
  expect(source.destroyed).toBe(true)
  expect(resources.release('shop')).toBe(false)
})

test('what only a picture asked for goes a while after nobody shows it', async () => {
  const icon = (await resources.picture('cdn/icon.png')) as Texture
  const kept = await resources.loadUrl<Texture>('cdn/kept.png', 'image')
  hold(icon)
  pass(100_000)
  // Without `await`: what is there comes back as the texture itself, not as a promise.
  expect(resources.picture('cdn/icon.png')).toBe(icon)
  letGo(icon)
  // A sweep comes at most every 30 s of engine time, and a texture goes when two in a row find it
  // unshown. `kept.png` was asked for by `loadUrl`, so sweeps pass it over.
  pass(100_000)
  expect([resources.get('cdn/icon.png'), resources.get('cdn/kept.png')]).toEqual([undefined, kept])
})
