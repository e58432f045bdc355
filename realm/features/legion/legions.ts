// The legions belong to all players: who is in them, who leads them, how they grow. What their members do there, each feature keeps itself.
import { isOfficer, OFFICE } from '#features/legion/membership/settings'
import type { Partly } from '#net/codec'
import type { Name, Reply } from '#net/messages'
import { logoutTime, looks } from '../../server/boards'
import { clock } from '../../server/clock'
import { keepTold, lines, type Me, ours, passing, refuse, tell } from '../../server/play'
import { awaySince, comrades, strangerOf, strangers } from '../../server/strangers'
import { type Player, world } from '../../server/world'
import { blocLevel } from '../../tables/legion/legion'

export interface Member {
  id: number
  position: number
  /** What he has given, in all and on that day. */
  total: number
  today: number
  day: number
}
export interface Legion {
  id: number
  name: string
  notice: string
  /** What its members have given together. Its level follows from it. */
  funds: number
  members: Member[]
  applicants: number[]
  /** Whether officers decide who comes, and which level he needs. */
  needsCheck: boolean
  needLevel: number
  /** The seconds from which on the next mail and the next call for recruits may go out. */
  mailAt: number
  recruitAt: number
  /** The last day on which strangers have given something. */
  day: number
  own: Record<string, { number: number; state: unknown }>
}

export const newMember = (id: number, position = OFFICE.member): Member => ({ id, position, total: 0, today: 0, day: 0 })
export const newLegion = (id: number, name: string, leader: number): Legion => ({
  id,
  name,
  notice: '兄弟同心，其利断金。',
  funds: 0,
  applicants: [],
  needsCheck: true,
  needLevel: 0,
  members: [newMember(leader, OFFICE.leader)],
  mailAt: 0,
  recruitAt: 0,
  day: clock.day(),
  own: {},
})

/** Strangers' legions, the strongest first, and how many each leader has gathered. */
const FIRST: [name: string, size: number, notice: string][] = [
  ['虎贲营', 14, '每日供奉，每周争霸，一日为袍泽，终身是兄弟。'],
  ['白马义从', 13, '义之所至，生死相随。苍天可鉴，白马为证！'],
  ['桃园盟', 12, '不求同日生，但求同日上线。供奉别忘了。'],
  ['江东子弟', 11, '江东儿郎，百战不殆。'],
  ['陷阵营', 10, '陷阵之志，有死无生。三日不来者，军法从事。'],
  ['卧龙岗', 9, '谋定而后动。新来的同袍，先看阵法再出战。'],
  ['铜雀台', 7, '对酒当歌，人生几何。闲时来坐坐。'],
  ['常山赵氏', 6, '七进七出，一身是胆。'],
  ['西凉铁骑', 5, '马踏中原！'],
  ['荆襄书院', 4, '读书人也能上阵。'],
  ['河北四庭柱', 3, '四缺一，速来。'],
  ['山野村夫', 2, '新立小营，来者不拒。'],
]
const OPEN_TO_ALL = 10
const gather = () => {
  let from = 0
  return FIRST.map(([name, size, notice], i) => {
    const legion = newLegion(i + 1, name, strangers[i]!.playerId)
    const others = comrades
      .slice(from, from + size)
      .map(({ playerId }, n) => newMember(playerId, n < 2 && size > 5 ? OFFICE.vice : OFFICE.member))
    from += size
    legion.members.push(...others)
    for (const [n, member] of legion.members.entries()) member.total = 400 * (size - n) + 90
    const funds = legion.members.reduce((sum, { total }) => sum + total, 0)
    return { ...legion, notice, funds, needsCheck: i < OPEN_TO_ALL, needLevel: i < 2 ? 30 : 0, day: 0 }
  })
}
const all = ours('legions', gather)

const give = (legion: Legion, member: Member, points: number) => {
  const day = clock.day()
  if (member.day !== day) Object.assign(member, { day, today: 0 })
  member.today += points
  member.total += points
  legion.funds += points
}
/** Officers first, then who is here, then whoever has given most: so the hall lists them, and so they inherit the lead. */
export const inOrder = (members: readonly Member[]) => {
  const isAway = ({ id }: Member) => Number(logoutTime(id) > 0)
  return [...members].sort((a, b) => a.position - b.position || isAway(a) - isAway(b) || b.total - a.total)
}
export const dismiss = (legion: Legion, gone: (member: Member) => boolean) => {
  legion.members = legion.members.filter((member) => !gone(member))
  const [first] = inOrder(legion.members)
  if (first) first.position = OFFICE.leader
}
const isGone = ({ id }: { id: number }) => !world.players[id] && !strangerOf(id)
const DAILY = 60
/** What has happened since somebody last looked: roles were deleted, strangers have given their daily share. */
const settle = (legion: Legion) => {
  if (legion.members.some(isGone)) dismiss(legion, isGone)
  legion.applicants = legion.applicants.filter((id) => !isGone({ id }))
  if (legion.day === clock.day()) return
  legion.day = clock.day()
  for (const member of legion.members) if (strangerOf(member.id) && !awaySince(member.id)) give(legion, member, DAILY)
}
export const legions = () => {
  const now = all()
  for (const legion of now) settle(legion)
  for (const empty of now.filter(({ members }) => !members.length)) now.splice(now.indexOf(empty), 1)
  return now
}

/** Its strangers who have been busy today, each from an hour of his own on. */
export const busy = ({ members }: Legion, hours = (clock.second() - clock.startOf(clock.day())) / 3600) =>
  members.filter(({ id }) => strangerOf(id) && !awaySince(id) && id % 20 <= hours)

type Of = { player: Pick<Player, 'id'> }
const among = (some: readonly Legion[], { player }: Of) => some.find(({ members }) => members.some(({ id }) => id === player.id))
export const legionOf = (of: Of) => among(legions(), of)
looks.legion = (of) => {
  const { id = 0, name = '' } = among(all(), of) ?? {} // lists ask for a hundred players at once: what has happened changes neither
  return { id, name }
}
/** His legion and his place in it. Outsiders are refused. */
export const placeOf = ({ player }: Of) => {
  const legion = legionOf({ player }) ?? refuse('outsider')
  return { legion, member: legion.members.find(({ id }) => id === player.id)! }
}
/** The same for what only officers may do. */
export const officeOf = (of: Of) => {
  const place = placeOf(of)
  if (!isOfficer(place.member.position)) refuse('office')
  return place
}

/**
 * Something of a feature's own in each legion, as `own` is in each player. It must be plain data. With `now`, such as `clock.day`, it
 * begins anew whenever that changes.
 */
export const ofLegion =
  <T>(name: string, first: (legion: Legion) => T, now = () => 0) =>
  (legion: Legion) => {
    if (legion.own[name]?.number !== now()) legion.own[name] = { number: now(), state: first(legion) }
    return legion.own[name]!.state as T
  }

/** `keepTold` for members. */
export const keepMembersTold = <N extends Name>(name: N, of: (me: Me, legion: Legion) => Partly<Reply<N>>) => {
  const told = keepTold(name, (me) => {
    const legion = legionOf(me)
    return legion && of(me, legion)
  })
  return (me: Me) => {
    placeOf(me)
    return told(me)
  }
}

export const levelOf = ({ funds }: Legion) => Object.values(blocLevel).filter((row) => row.funds <= funds).length
export const isFull = (legion: Legion) => legion.members.length >= blocLevel[levelOf(legion)]!.personNum
const powerOf = ({ id }: Member) => strangerOf(id)?.fightValue ?? looks.fightValue({ player: world.players[id]! })
export const strengthOf = ({ members }: Legion) => members.reduce((sum, member) => sum + powerOf(member), 0)
/** The strongest first. */
export const ranked = () => {
  const strengths = legions().map((legion) => ({ legion, strength: strengthOf(legion) }))
  return strengths.sort((a, b) => b.strength - a.strength).map((one, i) => ({ ...one, rank: i + 1 }))
}

/** What a player knows of his legion. */
export const infoOf = (of: Of) => {
  const found = ranked().find(({ legion }) => legion.members.some(({ id }) => id === of.player.id))
  if (!found) return { position: OFFICE.none }
  const { legion, strength: fightValue, rank } = found
  const { id, name: groupName, notice, members, needsCheck, needLevel, mailAt, recruitAt } = legion
  return {
    position: placeOf(of).member.position,
    data: { id, groupName, level: levelOf(legion), rank, fightValue, size: members.length, notice },
    autoJoin: Number(needsCheck),
    needLevel,
    nextSendMailTime: mailAt,
    nextSendRecruitTime: recruitAt,
  }
}
/** Its members who are here, to be told something within a request. */
export const present = (me: Me, { members }: Legion) => members.filter(({ id }) => lines.has(id)).map(({ id }) => me.to(id))
/** Everybody sees at once what has changed. */
export const tellInfo = (me: Me, legion: Legion) => {
  for (const one of present(me, legion)) one.push('GROUP_INFO', infoOf(one))
}
/** Whoever does something for his legion makes it grow. */
export const serve = (me: Me, points: number) => {
  const { legion, member } = placeOf(me)
  give(legion, member, points)
  tellInfo(me, legion)
}
/** The others see at once that he is here or has gone. */
passing.push((player) => {
  for (const { id } of legionOf({ player: { id: player } })?.members ?? [])
    if (id !== player && lines.has(id)) tell(id, 'GROUP_INFO', infoOf({ player: { id } }))
})
