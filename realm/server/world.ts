import { closeSync, fsyncSync, mkdirSync, openSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { set } from '#set'
import { clock } from './clock'
import { settings } from './settings'

export interface Account {
  user: number
  /** A player's id by server. */
  roles: Record<number, number>
  /** The servers played on, the latest first. */
  history: number[]
  white?: boolean
}
export interface Player {
  id: number
  user: number
  server: number
  name: string
  sex: number
  /** Has chosen a name. */
  registered: boolean
  created: number
  /** Whose invitation he has followed. */
  invitedBy?: number
  /** When he was last here. */
  left?: number
  head: string
  /** Currencies, level, experience and whatever else the client knows by value id. */
  values: Record<number, number>
  /** Items by id. */
  bag: Record<number, number>
  /** What the features keep of their own. */
  own: Record<string, unknown>
  /** The same, for a certain day or week. */
  spans: Record<string, { number: number; state: unknown }>
}
/** What a host was asked to take money for. */
export interface Order {
  player: number
  charge: number
  paid: boolean
}
/** All that the realm remembers: plain data, so that it outlives new code and, in a file, the process. */
export interface World {
  /** When the servers opened. */
  opened: number
  /** By channel and the channel's name for the player. */
  accounts: Record<string, Account>
  players: Record<number, Player>
  orders: Record<string, Order>
  /** What the features keep for everybody. */
  ours: Record<string, unknown>
  nextId: number
}

const OPEN_DAYS = 14
const FIRST = 1_000_001
/** Numbers have seven digits. */
const SPAN = 8_000_000
const table = <T>(): Record<string, T> => Object.create(null) // its keys come from outside
const fresh = (): World => ({
  opened: clock.startOf(clock.day() - OPEN_DAYS),
  accounts: table(),
  players: table(),
  orders: table(),
  ours: table(),
  nextId: FIRST,
})

const file = settings.folder && join(settings.folder, 'realm.json')
const read = (): World => {
  if (!file) return fresh()
  mkdirSync(settings.folder!, { recursive: true })
  let text: string
  try {
    text = readFileSync(file, 'utf8')
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === 'ENOENT') return fresh()
    throw error
  }
  let world: World
  try {
    world = JSON.parse(text)
  } catch (error) {
    throw new Error(`The accounts in ${file} are damaged.`, { cause: error }) // a new world would be written over them
  }
  for (const key of ['accounts', 'players', 'orders', 'ours'] as const) world[key] = set(table(), world[key]) as never
  return world
}

export let world = read()
/** Browsers remember by their numbers who played on them: nobody gets that of somebody who was in the realm before its last start. */
export const renumber = () => {
  world.nextId = Math.max(world.nextId, FIRST + (clock.second() % SPAN))
}
/** Goes on with what code of before has left in memory. */
export const resume = (from: World) => {
  world = from
}

/** A crash leaves the old file or the new one, never a half. */
const write = () => {
  const draft = `${file}.new`
  const handle = openSync(draft, 'w')
  try {
    writeFileSync(handle, JSON.stringify(world))
    fsyncSync(handle)
  } finally {
    closeSync(handle)
  }
  renameSync(draft, file!)
}
let pending: NodeJS.Timeout | undefined
export const save = () => {
  clearTimeout(pending)
  pending = undefined
  try {
    if (file) write()
  } catch (error) {
    console.error('The accounts could not be kept:', error)
  }
}
/** Many changes in a row are written once. */
export const changed = () => {
  if (file) pending ??= setTimeout(save, 300)
}

export const newId = () => world.nextId++
/** A new name is a new account. */
export const accountOf = (channel: string, name: string) => {
  const key = `${channel}/${name}`
  world.accounts[key] ??= { user: newId(), roles: {}, history: [] }
  changed()
  return world.accounts[key]
}
