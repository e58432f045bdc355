// What the developer's panel and tests can do to the realm, from this machine alone.
import type { IncomingMessage, ServerResponse } from 'node:http'
import { messageOf, type Name } from '#net/messages'
import { heroes, raise } from '../features/heroes/heroes'
import { command } from '../features/social/chat'
import { charge } from '../tables/charge'
import { errors, error as rows } from '../tables/error'
import { fighter } from '../tables/fighter'
import { breachAt } from '../tables/heroes/generals'
import { itemNew, KIND } from '../tables/itemNew'
import { clock } from './clock'
import { pay } from './credit'
import { dropAll, lines, Refusal, refuse, type Seat, turn } from './play'
import { isDeveloper } from './settings'
import { now, sign } from './sign'
import { switches } from './switches'
import { accountOf, type Player, world } from './world'

type Query = Record<string, string>
/** Why a minor is warned or barred at the login. */
const MINORS: Record<string, object> = {
  warned: { is_fcm: 0, is_warning: 1 },
  night: { is_fcm: 1, fcm_status: 1 },
  holiday: { is_fcm: 1, fcm_status: 2 },
  workday: { is_fcm: 1, fcm_status: 3 },
  papers: { is_fcm: 1, fcm_status: 4 },
}
const online = () => [...lines.keys()].map((id) => world.players[id]!)
/** The named player, else everybody who is online. */
const chosen = ({ player }: Query) => {
  const one = world.players[Number(player)]
  return player ? (one ? [one] : []) : online()
}
const each = (query: Query, run: (line: Seat) => void) => {
  for (const { id } of chosen(query)) {
    const line = lines.get(id)
    if (line) run(line)
  }
}
const number = (text: string | undefined, most = 1e9) => Math.min(most, Math.max(-most, Number(text) || 0))
const about = ({ id, name, server, values }: Player) => ({ id, name, server, values })

const actions: Record<string, (query: Query) => unknown> = {
  drop: (query) => each(query, (line) => line.drop()),
  kick: (query) => each(query, (line) => line.kick()),
  shut({ seconds }) {
    switches.shutUntil = Date.now() + number(seconds) * 1000
    dropAll()
  },
  slow({ ms }) {
    switches.delay = Math.max(0, number(ms, 60_000))
  },
  /** From now on a kind of message is refused with an error of the table, or without one never answered. No message: all are answered again. */
  refuse({ message, error }) {
    if (!message) return switches.refused.clear()
    const { code } = error ? (errors[error as keyof typeof errors] ?? refuse('unknown')) : { code: 0 }
    if (!messageOf(message as Name)) refuse('unknown') // misspelt, it would look as if the game bore the refusal well
    switches.refused.set(message, code)
  },
  /** From now on each login tells of a minor; without a state, of none. */
  minor({ state }) {
    const minor = MINORS[state ?? '']
    if (state && !minor) refuse('unknown')
    switches.minor = minor ? JSON.stringify(minor) : ''
  },
  clock({ hours }) {
    clock.shift = number(hours, 1e5) * 3_600_000
  },
  give(query) {
    const [id, num] = [number(query.id), Math.floor(number(query.num))]
    if (!itemNew[id] || num <= 0) refuse('unknown')
    for (const player of chosen(query)) turn(player, (me) => void me.give([{ id, num }]))
  },
  /** One more hero, grown already. */
  hero(query) {
    const [id, level, extra] = [number(query.id), number(query.level), number(query.stars)]
    if (!fighter[id]) refuse('unknown')
    for (const player of chosen(query))
      turn(player, (me) => {
        me.give([{ type: KIND.hero, id, num: 1, extra }])
        raise(me, heroes(me).at(-1)!.pid, { level: Math.max(1, level), breachLevel: breachAt(level).breakTime })
        return undefined
      })
  },
  /** A number of the player's own, such as the level (111). */
  value(query) {
    const [id, num] = [number(query.id), Math.floor(number(query.num))]
    for (const player of chosen(query))
      turn(player, ({ player }) => {
        player.values[id] = num
        return undefined
      })
  },
  /** What developers type into the chat after "/gm". */
  gm(query) {
    for (const player of chosen(query)) turn(player, (me) => void command(me, `/gm ${query.words}`))
  },
  pay(query) {
    const id = number(query.charge)
    if (!charge[id]) refuse('unknown')
    for (const player of chosen(query)) pay(player, id)
  },
}
const state = () => ({
  players: online().map(about),
  time: clock.now(),
  hours: clock.shift / 3_600_000,
  delay: switches.delay,
  shut: Math.max(0, Math.ceil((switches.shutUntil - Date.now()) / 1000)),
})

/** Does one of the actions. Says why it can't be done: a full bag takes no more. */
export const act = (name: string, query: Query) => {
  try {
    actions[name]?.(query)
  } catch (error) {
    if (!(error instanceof Refusal)) throw error
    return rows[error.code]?.message
  }
}

/** The shortest way into the game: an address that carries a login. */
const enter = ({ name = '测试员', server = '6' }: Query, address: string) => {
  const { hostname: ip, port } = new URL(`http://${address}`)
  const { user } = accountOf('BackPlatform', name)
  const [time, white] = [now(), 1]
  const values = {
    userName: name,
    userId: user,
    time,
    sign: sign(time, 'enter', user, white),
    white,
    serverId: server,
    ip,
    port: port || 80,
    cdn: '/res/',
    loginURL: '',
  }
  return `/game.html?${new URLSearchParams(values as object as Query)}`
}

const ROOT = '/realm/'
/** GET `/realm/state`, GET `/realm/enter?name&server`, and POST `/realm/` with the name of an action. */
export const panel = (request: IncomingMessage, response: ServerResponse) => {
  if (!request.url!.startsWith(ROOT)) return false
  const { pathname, searchParams } = new URL(request.url!, 'http://realm')
  const name = pathname.slice(ROOT.length)
  if (!Object.hasOwn(actions, name) && name !== 'state' && name !== 'enter') return false // a page or its scripts
  const query = Object.fromEntries(searchParams)
  const json = (value: object) => void response.writeHead(200, { 'content-type': 'application/json' }).end(JSON.stringify(value))
  if (!isDeveloper(request)) response.writeHead(403).end()
  else if (name === 'enter') response.writeHead(302, { location: enter(query, request.headers.host!) }).end()
  else {
    const refused = request.method === 'POST' ? act(name, query) : undefined
    json({ ...state(), refused })
  }
  return true
}
