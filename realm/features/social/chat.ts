import { CHANNEL } from '#features/social/chat/settings'
import type { Partly } from '#net/codec'
import type { Reply } from '#net/messages'
import { plain } from '#state/texts'
import { isThere } from '../../fights/opponents'
import { faceWith, looks } from '../../server/boards'
import { clock } from '../../server/clock'
import { answers, lines, type Me, ours, own, pick, refuse, type Seat, tell } from '../../server/play'
import { awaySince, strangerOf, strangers } from '../../server/strangers'
import { switches } from '../../server/switches'
import { type Player, world } from '../../server/world'
import { fighter } from '../../tables/fighter'
import { PLACE } from '../../tables/system'
import { COUNT } from '../../tables/task'
import { comers } from '../heroes/heroes'
import { legionOf } from '../legion/legions'
import { areFriends, blocks, friendsOf } from './friends'

type Line = Partly<Reply<'CHAT_NOTICE'>['chats'][number]>
const LONGEST = 200
const PAUSE = 2
const KEPT = 100
/** So long a stranger writes, and news need. */
const later = (run: () => void) => switches.after(2500, run)

interface Said {
  id: number
  type: number
  /** 0: the game itself, whose texts are markup. */
  from: number
  context: string
  time: number
}
let last = 0
/** They go up even if the realm has forgotten those before. */
const nextId = () => {
  last = Math.max(last + 1, Date.now())
  return last
}
/** What strangers know to say: to everybody, to a friend, and in their legion. */
const CALLS = ['主公好！初来乍到，请多关照。', '前面的关卡好难，求指点阵容$10$', '今日招募手气不错$00$', '有人一起切磋吗？']
const REPLIES = ['好久不见，近来可好？$00$', '多谢挂念，改日一起切磋！', '我正攻打关卡，稍后再叙$20$', '友情点已送上，记得领取。']
const MUSTERS = ['同袍辛苦了！$00$', '今日可曾为军团出力？', '有事尽管开口，弟兄们都在。$40$', '营中篝火正旺，来喝一杯！$20$']
const HOUR = 3600
/** Nobody finds the world silent. */
const before = (): Said[] =>
  CALLS.map((context, i) => {
    const time = clock.second() - (CALLS.length - i) * HOUR
    return { id: nextId(), type: CHANNEL.world, from: strangers[5 * i]!.playerId, context, time }
  })
/** Where lines are kept: a server, all of them, a legion, two friends. */
const room = (name: string) => ours(`chat/${name}`, () => (name.startsWith('world') ? before() : []))()
const between = (one: number, other: number) => `${Math.min(one, other)}_${Math.max(one, other)}`
/** The rooms of the channels that a player hears. */
const roomsOf = (player: Player) => {
  const { id } = looks.legion({ player })
  return [`world/${player.server}`, 'cross', 'system', ...(id ? [`legion/${id}`] : [])]
}

/** Controls and ends of lines would tear what others see. */
export const tidy = (text: string) => text.replace(/[\p{Cc}\u2028\u2029\u202a-\u202e\u2066-\u2069]+/gu, ' ').trim()

const spoken = own('chat', () => ({ at: 0, read: {} as Record<number, number> }))
/** Who has asked what was said, and hears the rest as it comes. */
const listening = new WeakSet<Seat>()

const lineFor = (to: Player, { id, type, from, context, time }: Said, isNew: boolean, partner = 0): Line => {
  const face = from ? faceWith(from) : undefined
  const who = face && { ...face, sendPlayerId: from, sendPlayerName: face.playerName, playerLevel: face.level }
  return { id, partner, isNew: Number(isNew && from !== to.id), said: { ...who, type, context, time } }
}
const keep = (name: string, type: number, from: number, context: string) => {
  const said = { id: nextId(), type, from, context, time: clock.second() }
  const all = room(name)
  all.push(said)
  all.splice(0, all.length - KEPT)
  return said
}
const hear = (player: Player, said: Said, partner?: number) => {
  const line = lines.get(player.id)
  if (!line || !listening.has(line) || (said.from && blocks(player.id, said.from))) return
  tell(player.id, 'CHAT_NOTICE', { chats: [lineFor(player, said, true, partner)] })
}
const toAll = (name: string, type: number, from: number, context: string) => {
  const said = keep(name, type, from, context)
  for (const id of lines.keys()) if (roomsOf(world.players[id]!).includes(name)) hear(world.players[id]!, said)
}
const toFriend = (from: number, to: number, context: string) => {
  const said = keep(between(from, to), CHANNEL.private, from, context)
  for (const [id, partner] of [
    [from, to],
    [to, from],
  ] as const)
    if (world.players[id]) hear(world.players[id], said, partner)
}
/** News for everybody. It is markup: names in it go through `plain` first. */
export const announce = (context: string) => toAll('system', CHANNEL.system, 0, context)

const GODS = [5, 6]
const RARE = 5
comers.push((me, tid) => {
  const { camp, name, initialStar } = fighter[tid]!
  const who = `<font color="#8fc4e8">${plain(me.player.name)}</font>`
  const news = `恭喜${who}得到<font color="#ffd76a">${name}</font>相助！ <clk=${PLACE.recruit}>前往招募</clk>`
  if (GODS.includes(camp) && initialStar >= RARE) me.later.push(() => later(() => announce(news))) // he has seen his cards by then
})

/** What developers can type, by the words after "/gm". */
export const commands: Record<string, (me: Me, ...numbers: number[]) => void> = {
  'item add': (me, id = 0, num = 1) => void me.give([{ id, num }]),
}
export const command = (me: Me, text: string) => {
  const [, words = '', numbers = ''] = text.match(/^\/gm ([a-z ]*[a-z])((?: \d+)*)$/i) ?? []
  const run = Object.hasOwn(commands, words) ? commands[words]! : refuse('unknown')
  run(me, ...numbers.trim().split(' ').map(Number))
}

/** What a player may say aloud now, as others will read it. */
export const check = (me: Me, typed: string) => {
  const context = tidy(typed)
  if (!context || [...context].length > LONGEST) refuse('tooLong')
  const time = clock.second()
  if (Math.abs(time - spoken(me).at) < PAUSE) refuse('tooFast')
  spoken(me).at = time
  return context
}

export default answers({
  CHAT_BY_CHANNEL(me, type, typed) {
    if (type === CHANNEL.world && typed.startsWith('/gm')) {
      if (!lines.get(me.player.id)?.isDeveloper) refuse('unknown')
      return void command(me, typed)
    }
    const { player } = me
    const legion = looks.legion(me).id
    const names = { [CHANNEL.world]: `world/${player.server}`, [CHANNEL.cross]: 'cross', [CHANNEL.legion]: legion && `legion/${legion}` }
    const name = names[type] || refuse('unknown')
    const context = check(me, typed)
    me.did(COUNT.chat)
    toAll(name, type, player.id, context)
    if (lines.size > 1) return undefined // players talk to each other
    const mates = legionOf(me)?.members.filter(({ id }) => strangerOf(id) && !awaySince(id)) ?? []
    if (type === CHANNEL.world) later(() => toAll(name, type, pick(strangers).playerId, pick(CALLS)))
    if (type === CHANNEL.legion && mates.length) later(() => toAll(name, type, pick(mates).id, pick(MUSTERS)))
    return undefined
  },
  CHAT_TO_PERSONAL(me, to, typed) {
    const { id } = me.player
    if (!areFriends(id, to)) refuse('unknown')
    toFriend(id, to, check(me, typed))
    if (strangerOf(to) && !awaySince(to)) later(() => areFriends(id, to) && toFriend(to, id, pick(REPLIES)))
    return undefined
  },
  CHAT_RESET_PERSONAL_UNREAD(me, partner) {
    if (areFriends(me.player.id, partner)) spoken(me).read[partner] = room(between(me.player.id, partner)).at(-1)?.id ?? 0
    return undefined
  },
  /** Who comes for the first time finds what was said before, but needn't answer it. */
  CHAT_LIST(me, since) {
    const { player } = me
    const seat = lines.get(player.id)
    if (seat) listening.add(seat)
    const isHeard = (from: number) => !from || (isThere(from) && !blocks(player.id, from))
    const missed = (name: string) => room(name).filter(({ id, from }) => id > since && isHeard(from))
    const channels = roomsOf(player).flatMap((name) => missed(name).map((said) => lineFor(player, said, since > 0)))
    const { read } = spoken(me)
    const letters = friendsOf(player.id).flatMap((friend) =>
      missed(between(player.id, friend)).map((said) => lineFor(player, said, said.id > (read[friend] ?? 0), friend)),
    )
    return { chats: [...channels, ...letters].sort((a, b) => a.id! - b.id!) }
  },
})
