import { Texture } from 'pixi.js'
import { engineTime, onFrame } from './clock'
import { code } from './code'
import { Motion, type MotionData, SkeletonPack } from './skeleton'
import { Sound } from './sound'
import { decode, isShown, retire, Sheet, type SheetData } from './textures'
import { Zip } from './zip'

/** A skeleton's address is what its three files have in common. */
export type FileType = 'sheet' | 'skeleton' | 'image' | 'json' | 'text' | 'zip' | 'sound'
interface Resource {
  type: FileType
  /** Relative to the root. */
  url: string
}
interface Events {
  group: [name: string]
  groupError: [name: string]
  progress: [name: string, done: number, total: number]
  fileError: [url: string]
}
interface Entry {
  type: FileType
  priority: number
  begin?: () => void
  load: Promise<unknown>
  value?: unknown
  /** Asked for by its name or address, and so kept until it is released. What only a picture asked for goes by itself. */
  kept: boolean
  idle: boolean
  /** For displays alone: whether one of them still wants it. On a slow line what nobody waits for any more would hold up the rest. */
  wanted?: (() => boolean)[]
}

let root = ''
let groups = new Map<string, string[]>()
let known = new Map<string, Resource>()
const entries = new Map<string, Entry>()
const opened = new Set<string>()
const failed = new Set<string>()

type Listener<E extends keyof Events> = (...values: Events[E]) => void
const listeners = new Map<keyof Events, { run: unknown; receiver: unknown }[]>()
const emit = <E extends keyof Events>(type: E, ...values: Events[E]) => {
  for (const { run, receiver } of listeners.get(type) ?? [])
    try {
      ;(run as Listener<E>).apply(receiver, values)
    } catch (error) {
      console.error(error) // another window may wait for the same event
    }
}

const queue: Entry[] = []
let active = 0
/** Comes only while nothing else does: on a slow line it would hold up what matters more. */
const LAST = -1
const next = () => {
  queue.sort((a, b) => b.priority - a.priority)
  const [first] = queue
  if (!first || active >= resources.parallel || (active && first.priority === LAST)) return
  active++
  queue.shift()
  first.begin!()
}

/** A phone that changes from one network to another is without any for a moment. */
const PAUSE = 1000
/** All players together would keep a busy server busy: each pause is as long as it has been so, up to this. */
const LONGEST_PAUSE = 15_000
const TOO_MANY = 429
/** Since when it has sent nothing; 0 if it isn't busy. */
let busySince = 0
class BadLine extends Error {}
/** There was no line, or a bad one. Else the server has answered: it doesn't have the file, or has one that makes no sense. */
export const isOffline = (error: unknown) => error instanceof BadLine
/** Until what there was no line for is asked for again, in milliseconds: it may belong to a screen that stays open as long as the game. */
export const AGAIN = 5000
/**
 * A net that has gone lets a request hang for ever, and with it all that wait for their turn. So a file is given up after so many rounds, one
 * a second, in which none has brought anything, as a server may send one after the other, or after so many without anything of its own. Not
 * by the clock: a device that has slept wasn't waiting.
 */
const [SILENCE, LONGEST_SILENCE] = [30, 60]
/** How often any file has brought something. */
let heard = 0
/** Whoever waited for it has gone. */
class Unwanted extends Error {}
const bringWhole = async (url: string, cache: RequestCache, isWanted: () => boolean) => {
  const line = new AbortController()
  // Behind the code of windows: little of it comes, but nothing shows without. On a slow line browsers begin nothing low while some hangs.
  const priority = code.hangs ? 'auto' : 'low'
  let isHeld = priority === 'low' // perhaps, until its answer begins
  let [own, all, before] = [0, 0, heard]
  let end: Error | undefined // not all browsers tell why a request was given up
  const listen = () => {
    own++
    all = heard === before ? all + 1 : 0
    before = heard
    if (!isWanted()) end = new Unwanted(url)
    else if (own > LONGEST_SILENCE || all > SILENCE || (isHeld && code.hangs)) end = new BadLine(`silence: ${url}`)
    if (end) line.abort()
  }
  const timer = setInterval(listen, 1000)
  listen()
  try {
    const answer = await fetch(resources.version(url), { cache, signal: line.signal, priority })
    isHeld = false
    const type = answer.headers.get('content-type') ?? ''
    const isBusy = answer.status >= 500 || answer.status === TOO_MANY
    if (isBusy) busySince ||= performance.now()
    // Or the page that a hotel's or a carrier's net puts in place of everything.
    if (isBusy || (answer.ok && type.startsWith('text/html'))) throw new BadLine(`${answer.status} ${type} ${url}`)
    if (!answer.ok) throw new Error(`${answer.status} ${url}`)
    const parts: Uint8Array<ArrayBuffer>[] = []
    const body = answer.body?.getReader()
    for (let part = await body?.read(); part?.value; part = await body?.read()) {
      parts.push(part.value)
      heard++
      own = 0
    }
    busySince = 0
    return new Blob(parts, { type })
  } catch (error) {
    throw end ?? (error instanceof TypeError ? new BadLine(error.message) : error) // so `fetch` tells of it
  } finally {
    clearInterval(timer)
  }
}
/** What can't be opened has come cut or as something else, and may lie in the browser's store like that. */
const read = async <T>(url: string, open: (file: Blob) => Promise<T>, isWanted = () => true) => {
  for (let tries = 0; ; tries++)
    try {
      return await open(await bringWhole(url, tries ? 'reload' : 'default', isWanted))
    } catch (error) {
      if (tries >= resources.retries || error instanceof Unwanted) throw error
      if (!isOffline(error)) continue
      const busy = busySince && Math.min(LONGEST_PAUSE, performance.now() - busySince)
      await new Promise((go) => setTimeout(go, Math.max(PAUSE * (tries + 1), busy)))
    }
}
/** What comes ahead looks so often whether others still load, and begins once nothing has come for so long, in milliseconds: a file may never come. */
const [LOOK, LONGEST] = [200, 30_000]
const json = (url: string, isWanted?: () => boolean) => read(url, async (file) => JSON.parse(await file.text()), isWanted)
const image = (url: string, isWanted?: () => boolean) => read(url, decode, isWanted)
/** Lets others load while one file waits for another, or eight who wait would wait for ever. */
const aside = async <T>(wait: Promise<T>) => {
  active--
  next()
  try {
    return await wait
  } finally {
    active++
  }
}
const readers: Record<FileType, (url: string, isWanted: () => boolean) => Promise<unknown>> = {
  json,
  image,
  text: (url) => read(url, (file) => file.text()),
  zip: (url) => read(url, async (file) => new Zip(new Uint8Array(await file.arrayBuffer()))),
  sound: (url) => read(url, async (file) => new Sound(file)),
  sheet: async (url, isWanted) => {
    const namesake = url.replace(/json$/, 'png')
    const picture = resources.isListed(namesake) ? image(namesake, isWanted) : undefined // most have one: it needn't wait for its frames
    picture?.catch(() => {}) // told below
    const data: SheetData | MotionData = await json(url, isWanted)
    if (data && 'skeleton' in data) return new Motion(data, (await aside(ask(root + data.skeleton, 'skeleton', false))) as SkeletonPack)
    if (!data?.frames) throw new Error(`no sheet: ${url}`)
    const named = url.slice(0, url.lastIndexOf('/') + 1) + data.file
    return new Sheet(data, await (named === namesake && picture ? picture : image(named, isWanted)))
  },
  skeleton: async (url) => {
    const [data, atlas, picture] = await Promise.all([json(`${url}_ske.json`), json(`${url}_tex.json`), image(`${url}_tex.png`)])
    return new SkeletonPack(data, atlas, picture)
  },
}

/** Every file is fetched once, however many ask for it. */
const ask = (url: string, type: FileType, kept: boolean, priority = 0, isWanted?: () => boolean): Promise<unknown> => {
  let entry = entries.get(url)
  if (!entry) {
    const own: Entry = { type, priority, kept, idle: false, load: Promise.resolve(), wanted: [] }
    const isAwaited = () => {
      const is = own.wanted?.some((one) => one()) ?? true
      if (!is && entries.get(url) === own) entries.delete(url) // the next who asks begins anew
      return is
    }
    const bring = async () => {
      await new Promise<void>((begin) => {
        own.begin = begin
        queue.push(own)
        next()
      })
      try {
        own.value = await readers[type](url, isAwaited)
        own.wanted = undefined
        failed.delete(url)
        return own.value
      } catch (error) {
        if (error instanceof Unwanted) throw error
        if (entries.get(url) === own) entries.delete(url) // the next who asks tries again
        failed.add(url)
        emit('fileError', url)
        throw error
      } finally {
        active--
        next()
      }
    }
    entries.set(url, own)
    own.load = bring()
    entry = own
  }
  if (priority > entry.priority) {
    entry.priority = priority
    next() // it may have waited for all others
  }
  entry.kept ||= kept
  if (isWanted) entry.wanted?.push(isWanted)
  else entry.wanted = undefined
  return entry.load
}

/** What a key stands for: a resource, or with `member` a picture in a sheet ("common_json.btn_9"). */
const find = (key: string): (Resource & { member?: string }) | undefined => {
  const [sheet = '', ...member] = known.has(key) ? [key] : key.split('.')
  const one = known.get(sheet)
  if (!one || (member.length && one.type !== 'sheet')) return
  return { type: one.type, url: root + one.url, member: member.length ? member.join('.') : undefined }
}
/** A picture that its sheet lacks is a file of its own. */
const alone = (key: string) => `${root}kitui/${key}.png`
const loaded = (name: string) => {
  const { url, member } = find(name) ?? { url: name }
  const value = entries.get(url)?.value
  return member === undefined ? value : ((value as Sheet | undefined)?.texture(member) ?? entries.get(alone(name))?.value)
}
const bring = async (name: string, kept: boolean, priority?: number, isWanted?: () => boolean) => {
  const { url, type, member } = find(name) ?? { url: name, type: 'image' }
  const value = await ask(url, type, kept, priority, isWanted)
  return member === undefined ? value : ((value as Sheet).texture(member) ?? ask(alone(name), 'image', kept, priority, isWanted))
}

/** A picture by its address: the configuration doesn't list those that come in any width or for any hero. */
const isPicture = (name: string) => name.startsWith(`${root}kitui/`) || name.startsWith(`${root}icon/`)
/** A window may name a group that has no files yet: it has nothing to wait for. */
const keysOf = (group: string) => groups.get(group) ?? (find(group) || isPicture(group) ? [group] : [])

const textureOf = (value: unknown) => {
  const texture = value instanceof Sheet || value instanceof SkeletonPack ? value.whole : value
  return texture instanceof Texture ? texture : undefined
}
const drop = (url: string) => {
  const texture = textureOf(entries.get(url)?.value)
  if (texture) {
    retire(texture)
    for (const [own, { value }] of entries) if (value instanceof Motion && value.whole === texture) entries.delete(own)
  }
  return entries.delete(url)
}

const openGroup = async (name: string, priority: number) => {
  const keys = keysOf(name)
  let done = 0
  const loads = keys.map(async (key) => {
    if (!find(key) && !isPicture(key)) throw new Error(`unknown resource: ${key}`)
    await bring(key, true, priority)
    emit('progress', name, ++done, keys.length)
  })
  const results = await Promise.allSettled(loads)
  const errors = results.flatMap((one) => (one.status === 'rejected' ? [one.reason] : []))
  for (const error of errors) console.error(error)
  if (!errors.length) opened.add(name)
  emit(errors.length ? 'groupError' : 'group', name)
}

/** The files of the content network, by key, by group or by address. */
export const resources = {
  /** The address that a file is fetched from. */
  version: (url: string) => url,
  /** Whether the content network says that it has a file. */
  isListed: (_url: string) => false,
  /** Files that load at the same time. */
  parallel: 8,
  /** Further tries after a failed one. */
  retries: 2,

  async init(configUrl: string, from: string) {
    const config = (await ask(configUrl, 'json', false)) as { groups?: Record<string, string[]>; resources?: Record<string, Resource> }
    drop(configUrl)
    root = from
    groups = new Map(Object.entries(config.groups ?? {}))
    known = new Map(Object.entries(config.resources ?? {}))
  },
  /** Whether the configuration knows a key. Of a sheet's members it can't tell before the sheet is in, and trusts the name. */
  has: (key: string) => find(key) !== undefined,
  /** What has been loaded already, by key or address. */
  get: <T>(name: string) => loaded(name) as T | undefined,
  async load<T>(key: string): Promise<T> {
    if (!find(key)) throw new Error(`unknown resource: ${key}`)
    return (await bring(key, true)) as T
  },
  loadUrl: <T>(url: string, type: FileType) => ask(url, type, true) as Promise<T>,
  /** For displays: what has a texture goes by itself once nobody has shown it for a while. */
  borrow: <T>(url: string, type: FileType) => ask(url, type, false) as Promise<T>,
  /** The same for what may come after all others. */
  borrowLast: <T>(url: string, type: FileType) => ask(url, type, false, LAST) as Promise<T>,
  /** The same for pictures, by key or address: at once if it is there. With `isWanted` it stops coming once nobody wants it any more. */
  picture: (name: string, isWanted?: () => boolean) => textureOf(loaded(name)) ?? bring(name, false, 0, isWanted).then(textureOf),
  /** Shows it now, or when it comes: without a line, as soon as there is one, if somebody still wants it. Returns whether it was there. */
  show(name: string, show: (texture?: Texture) => void, isWanted: () => boolean) {
    const found = resources.picture(name, isWanted)
    if (!(found instanceof Promise)) {
      show(found)
      return true
    }
    const failed = (error: unknown) => {
      if (error instanceof Unwanted) return
      console.error(`资源加载失败：${name}`, error)
      if (isOffline(error)) setTimeout(() => isWanted() && resources.show(name, show, isWanted), AGAIN)
    }
    found.then(show, failed).catch(console.error)
    return false
  },

  /** Tells by "progress", and at last by "group" or "groupError". A key is the group of that one resource. */
  loadGroup: (name: string, priority = 0) => void openGroup(name, priority),
  isGroupLoaded: (name: string) => keysOf(name).every((key) => loaded(key) !== undefined),

  on<E extends keyof Events>(type: E, run: Listener<E>, receiver?: unknown) {
    resources.off(type, run, receiver)
    listeners.set(type, [...(listeners.get(type) ?? []), { run, receiver }])
  },
  off<E extends keyof Events>(type: E, run: Listener<E>, receiver?: unknown) {
    listeners.set(
      type,
      (listeners.get(type) ?? []).filter((one) => one.run !== run || one.receiver !== receiver),
    )
  },

  /** Forgets a group, a key or an address. What other loaded groups need stays; what still shows goes when it is taken away. */
  release(name: string) {
    opened.delete(name)
    const needed = new Set([...opened].flatMap(keysOf))
    const keys = (groups.get(name) ?? [name]).filter((key) => !needed.has(key))
    return keys.map((key) => drop(find(key)?.url ?? key)).includes(true)
  },

  get busy() {
    return [...entries.values()].some((one) => one.value === undefined)
  },
  /** Until all pictures and tables that were asked for are in. On a slow line each file takes from the others: what nobody waits for yet comes later. */
  async calm() {
    const isWanted = () => [...entries.values()].some(({ type, value }) => type !== 'sound' && value === undefined)
    for (let [left, before] = [LONGEST, heard]; isWanted() && left > 0; left = heard === before ? left - LOOK : LONGEST) {
      before = heard
      await new Promise((go) => setTimeout(go, LOOK))
    }
  },
  /** For tests and photographs: waits until all that was asked for is in. Returns the addresses that failed. */
  async settled() {
    while (resources.busy) await Promise.allSettled([...entries.values()].map((one) => one.load))
    return [...failed]
  },
}

/** So often what nobody shows any more is looked for. */
const SWEEP = 30_000
let swept = 0
onFrame(() => {
  if (engineTime() - swept < SWEEP) return
  swept = engineTime()
  for (const [url, one] of entries) {
    const texture = textureOf(one.value)
    if (one.kept || !texture) continue
    const idle = !isShown(texture)
    if (idle && one.idle) drop(url) // twice in a row: a cell that is being filled anew may want it back
    one.idle = idle
  }
})
