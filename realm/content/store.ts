import { type ChildProcess, fork } from 'node:child_process'
import { createHash } from 'node:crypto'
import { mkdirSync, readdirSync, readFileSync, rmSync, statSync } from 'node:fs'
import { readFile, rename, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import type { Asked } from './address'
import { texts } from './lists'
import type { Files, Job } from './paint'

const here = fileURLToPath(new URL('.', import.meta.url))
const hash = (...parts: (string | Buffer)[]) => {
  const sum = createHash('sha1')
  for (const part of parts) sum.update(part).update('\0')
  return sum.digest('hex').slice(0, 16)
}
const sources = (folder: string) =>
  readdirSync(join(here, folder), { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
    .sort()
    .map((file) => readFileSync(join(here, folder, file)))
const lists = '../../src/framework/pictures.ts'
const brushes = hash(...sources('../art'), ...sources('paint'), readFileSync(join(here, lists)))
const players = hash(...sources('sound'))

/** Changes whenever the files of a job would. */
export const versionOf = (job: Job) => hash(job.make === 'sound' ? players : brushes, JSON.stringify(job))
/** Changes whenever any file does. */
export const version = hash(brushes, players, ...texts)

const folder = join(here, '../../node_modules/.cache/content')
const LONG = 14 * 24 * 3600 * 1000
mkdirSync(folder, { recursive: true })
for (const file of readdirSync(folder)) {
  const path = join(folder, file)
  const age = Date.now() - (statSync(path, { throwIfNoEntry: false })?.mtimeMs ?? 0)
  if (age > LONG) rmSync(path, { force: true }) // left over from painters of the past
}

/**
 * Programs that paint: what a thread has painted with would never be given back. Each takes a second to begin, so there are no more than
 * are needed at the same time.
 */
const MOST = 4
interface Order {
  job: Job
  done: (files: Files) => void
  failed: (error: unknown) => void
}
const waiting: Order[] = []
const painters = new Map<ChildProcess, Order | undefined>()
let closing = false
/** Painters remember their patterns, hundreds of megabytes each. After so long without an order they go home. */
const REST = 20_000
let resting: NodeJS.Timeout | undefined

const hire = () => {
  const painter = fork(join(here, 'paint/painter.mjs'), { serialization: 'advanced', execArgv: [] })
  const finish = (settle: (order: Order) => void) => {
    const order = painters.get(painter)
    painters.set(painter, undefined)
    if (order) settle(order)
  }
  const leave = (why: unknown) => {
    finish(({ failed }) => failed(why))
    painters.delete(painter)
    assign()
  }
  painter.on('message', ({ files, error }: { files?: Record<string, Uint8Array>; error?: string }) => {
    const buffers = Object.entries(files ?? {}).map(([ending, bytes]) => [ending, Buffer.from(bytes)] as const)
    finish(({ done, failed }) => (files ? done(Object.fromEntries(buffers)) : failed(error)))
    assign()
  })
  painter.on('error', leave)
  painter.on('exit', () => leave('the painter has gone'))
  painters.set(painter, undefined)
  return painter
}
/** An idle painter keeps nobody's program running. */
const hold = (painter: ChildProcess, isBusy: boolean) => {
  for (const one of [painter, painter.channel]) isBusy ? one?.ref() : one?.unref()
}
const assign = () => {
  for (;;) {
    const free = [...painters].find(([, order]) => !order)?.[0]
    if (!waiting.length || (!free && painters.size >= MOST)) break
    const painter = free ?? hire()
    const order = waiting.shift()!
    painters.set(painter, order)
    painter.send(order.job)
  }
  for (const [painter, order] of painters) hold(painter, !!order)
  clearTimeout(resting)
  if (closing) sendHome()
  else resting = setTimeout(sendHome, REST).unref()
}
const sendHome = () => {
  for (const [painter, order] of painters)
    if (!order) {
      painters.delete(painter)
      painter.kill()
    }
}
const painted = (job: Job) =>
  new Promise<Files>((done, failed) => {
    const order = { job, done, failed }
    // A picture may come late, a sound has its moment.
    if (job.make === 'sound') waiting.unshift(order)
    else waiting.push(order)
    assign()
  })
/** Sends the painters home once they have finished what was ordered. */
export const close = () => {
  closing = true
  assign()
}

/** Other servers and tests share the folder: a file appears in it whole or not at all. */
const keep = async (path: string, bytes: Buffer) => {
  const draft = `${path}.${process.pid}`
  await writeFile(draft, bytes)
  await rename(draft, path)
}
const keepAll = async (files: Files, version: string) => {
  try {
    await Promise.all(Object.entries(files).map(([ending, bytes]) => keep(join(folder, version + ending), bytes)))
  } catch (error) {
    console.error('not kept:', error) // a full disk costs time, not pictures
  }
  return files
}
const making = new Map<string, Promise<Files>>()
/** All files of a job, made once for everybody who waits for one of them. */
const makeAll = (job: Job, version: string) => {
  const files = making.get(version) ?? painted(job).then((all) => keepAll(all, version))
  making.set(version, files)
  return files.finally(() => making.delete(version))
}

const AT_HAND = 300
const atHand = new Map<string, Promise<Buffer>>()
/** A file from memory, from the disk, or newly made. */
export const fetchFile = ({ job, ending }: Asked, version = versionOf(job)) => {
  const name = version + ending
  const known = atHand.get(name)
  if (known) return known
  const file = readFile(join(folder, name)).catch(async () => (await makeAll(job, version))[ending]!)
  atHand.set(name, file)
  file.catch(() => atHand.delete(name))
  if (atHand.size > AT_HAND) atHand.delete(atHand.keys().next().value!)
  return file
}
