import { BattleType } from '#battle/battle-type'
import { LEVELS, MOST, POWERS, RECOVERY, REWARD, SEATS, STATUS } from '#features/pvp/three-player-battle/rules'
import { heaped } from '#state/items'
import { rng } from '../../art/random'
import { isThere, opponentOf } from '../../fights/opponents'
import { ringAt } from '../../server/bell'
import { looks } from '../../server/boards'
import { clock } from '../../server/clock'
import { lines, type Me, ours, own } from '../../server/play'
import { awaySince, comrades, strangerOf, strangers } from '../../server/strangers'
import { world } from '../../server/world'
import { factors } from '../../tables/factors'
import { BANDS, threeTogetherReward } from '../../tables/pvp/threeTogetherReward'
import { post } from '../social/mail'

export const KIND = BattleType.THREE_BATTLE
const HOUR = 3600
/** Two rounds a week: on Mondays and on Thursdays teams form for a day, then they fight. */
const DAYS = [0, 3]
const TEAM = 24 * HOUR
const BATTLE = 46 * HOUR
const FIRST_SCORE = 1000

/** Three players, or fewer until the fights begin. */
export interface Army {
  /** Its captain's. */
  id: number
  name: string
  /** In the order in which they fight. */
  members: number[]
  /** What it asks of those who apply. */
  level: number
  power: number
  applicants: number[]
  invited: number[]
  isSigned: boolean
  score: number
}
export interface Round {
  start: number
  /** How long its phases last. */
  team: number
  battle: number
  armies: Army[]
  /** Who fights is settled, how often strangers have attacked, and whether its places have brought what they bring. */
  isBegun: boolean
  bouts: number
  isPaid: boolean
}
interface Side {
  id: number
  name: string
  fighterValue: number
  rankId: number
  nowScore: number
  nextScore: number
  heads: string[]
  wearHeadFrame: number[]
  captainPos: number
}
interface Report {
  time: number
  attackWin: boolean
  attackData: Side
  defendData: Side
}

export const isPlayer = (id: number) => !!world.players[id]
export const powerOf = (id: number) => {
  const player = world.players[id]
  return player ? looks.fightValue({ player }) : (strangerOf(id)?.fightValue ?? 0)
}
export const strengthOf = ({ members }: Army) => members.reduce((sum, id) => sum + powerOf(id), 0)

const starts = () => [-1, 0, 1].flatMap((week) => DAYS.map((day) => clock.startOf(clock.monday(clock.week() + week) + day)))
const lastStart = () => starts().findLast((start) => start <= clock.second())!
const nextStart = () => starts().find((start) => start > clock.second())!

export const newArmy = (name: string, members: number[], level = 0, power = 0): Army => ({
  id: members[0]!,
  name,
  members,
  level,
  power,
  applicants: [],
  invited: [],
  isSigned: false,
  score: FIRST_SCORE,
})
/** Strangers of whom others can be sure that they come. */
const steady = comrades.filter(({ playerId }) => !awaySince(playerId))
/** The strongest strangers have found each other long ago; others still look for a third. */
const FULL = strangers.length / SEATS
const muster = (start: number, team = TEAM, battle = BATTLE): Round => {
  const draw = rng(`armies ${start}`)
  const shuffled = <T>(all: readonly T[]) =>
    all
      .map((one) => ({ one, lot: draw() }))
      .sort((a, b) => a.lot - b.lot)
      .map(({ one }) => one)
  const seekers = shuffled(steady)
  const armies = shuffled(BANDS).map((name, i) => {
    const members = i < FULL ? [0, 1, 2].map((n) => strangers[i + n * FULL]!) : seekers.slice(2 * i, 2 * i + 2)
    const ids = members.sort((a, b) => b.fightValue - a.fightValue).map(({ playerId }) => playerId)
    return newArmy(name, ids, draw.pick(LEVELS.slice(0, 3)), draw.pick(POWERS.slice(0, 3)))
  })
  return { start, team, battle, armies, isBegun: false, bouts: 0, isPaid: false }
}
const state = ours('threeBattle', () => muster(lastStart()))
export const reports = ours('threeBattleReports', () => [] as Report[])

export const momentOf = ({ start, team, battle }: Round) => {
  const now = clock.second()
  if (now < start + team) return { status: STATUS.team, end: start + team }
  if (now < start + team + battle) return { status: STATUS.battle, end: start + team + battle }
  return { status: STATUS.rest, end: nextStart() }
}
/** Before the fights begin, all are equal: then strength counts. */
export const ranking = ({ armies }: Round) =>
  armies
    .map((army) => ({ army, strength: strengthOf(army) }))
    .sort((a, b) => b.army.score - a.army.score || b.strength - a.strength)
    .map(({ army }) => army)
export const placeOf = (round: Round, army: Army) => ranking(round).indexOf(army) + 1
export const armyOf = ({ armies }: Round, id: number) => armies.find(({ members }) => members.includes(id))
/** Strangers whom no team has. */
export const free = (round: Round) => steady.filter(({ playerId }) => !armyOf(round, playerId))

/** Everybody in the game hears of what becomes of teams: of his own, of those that he could join. */
export const tellAll = (me: Me) => {
  for (const id of lines.keys()) me.to(id)
}

// ---- Fights

const sideOf = (round: Round, army: Army, nextScore: number): Side => {
  const faces = army.members.map(opponentOf)
  return {
    id: army.id,
    name: army.name,
    fighterValue: strengthOf(army),
    rankId: placeOf(round, army),
    nowScore: army.score,
    nextScore,
    heads: faces.map(({ head }) => head),
    wearHeadFrame: faces.map(({ wearHeadFrame }) => wearHeadFrame),
    captainPos: army.members.indexOf(army.id),
  }
}
const STAKE = 20
const LOSS = 10
const REPORTS = 200
/** Whoever beats the better one gains more; who was attacked loses half of it. */
export const decide = (round: Round, attacker: Army, defender: Army, attackWin: boolean, time = clock.second()) => {
  const gain = Math.round(Math.min(2 * STAKE, Math.max(STAKE / 2, STAKE + (defender.score - attacker.score) / 20)))
  const changes = attackWin ? [gain, -Math.round(gain / 2)] : [-LOSS, LOSS]
  const sides = [attacker, defender].map((army, i) => ({ army, after: Math.max(0, army.score + changes[i]!) }))
  if (sides.some(({ army }) => army.members.some(isPlayer))) {
    const [attackData, defendData] = sides.map(({ army, after }) => sideOf(round, army, after)) as [Side, Side]
    reports().unshift({ time, attackWin, attackData, defendData })
    reports().splice(REPORTS)
  }
  return sides.map(({ army, after }) => {
    const { name, score: before } = army
    army.score = after
    return { name, before, after }
  })
}

// ---- What a player does in a round

const [most, recovery] = [MOST, RECOVERY].map((id) => Number(factors[id]!.value)) as [number, number]
const fresh = (start: number) => ({
  start,
  left: most,
  since: 0,
  fought: 0,
  claimed: [] as number[],
  /** Whom he could invite, and whom he could attack: as he has seen them last. */
  candidates: [] as number[],
  targets: [] as number[],
  isInvited: false,
})
const kept = own('threeBattlePlayer', () => fresh(0))
export const deedsOf = (me: Pick<Me, 'player'>, { start }: Round) => {
  if (kept(me).start !== start) Object.assign(kept(me), fresh(start))
  return kept(me)
}
/** Challenges that he holds, and the second from which the next one counts; 0: he holds them all. */
export const challengesOf = ({ left, since }: ReturnType<typeof fresh>) => {
  const back = left < most ? Math.max(0, Math.floor((clock.second() - since) / recovery)) : 0
  return left + back < most ? { left: left + back, since: since + back * recovery } : { left: most, since: 0 }
}
export const rewards = Object.entries(threeTogetherReward[REWARD.times]!.subId).map(([id, row]) => ({ ...row, id: Number(id) }))

// ---- Its course

/** Teams that are full or registered fight; strangers take their empty seats. */
const begin = (round: Round) => {
  round.isBegun = true
  round.armies = round.armies.filter(({ id, members, isSigned }) => isSigned || members.length === SEATS || !isPlayer(id))
  for (const army of round.armies) {
    const usual = strengthOf(army) / army.members.length
    const far = ({ fightValue }: { fightValue: number }) => Math.abs(fightValue - usual)
    const allies = free(round).sort((a, b) => far(a) - far(b))
    army.members.push(...allies.slice(0, SEATS - army.members.length).map(({ playerId }) => playerId))
    Object.assign(army, { applicants: [], invited: [] })
  }
}
/** So often each team of strangers attacks in the course of a round, whomever it finds near its own place. */
const BOUTS = 23
const NEAR = 3
const advance = (round: Round) => {
  const begun = round.start + round.team
  const length = round.battle / BOUTS
  const due = Math.min(BOUTS, Math.floor((clock.second() - begun) / length))
  for (; round.bouts < due; round.bouts++) {
    const time = Math.round(begun + (round.bouts + 1) * length)
    const chance = rng(`bout ${time}`)
    for (const army of round.armies.filter(({ id }) => !isPlayer(id))) {
      const order = ranking(round)
      const place = order.indexOf(army)
      const foe = chance.pick(order.slice(Math.max(0, place - NEAR), place + NEAR + 1).filter((one) => one !== army))
      const [own, other] = [strengthOf(army) ** 2, strengthOf(foe) ** 2]
      decide(round, army, foe, chance() < own / (own + other), time)
    }
  }
}
const LETTER = '三英会战'
const settle = (me: Me, round: Round) => {
  round.isPaid = true
  for (const [i, { members }] of ranking(round).entries()) {
    const place = i + 1
    const row = Object.values(threeTogetherReward[REWARD.rank]!.subId).find(({ rank: [tier] }) => tier!.min <= place && place <= tier!.max)
    for (const one of members.filter(isPlayer).map(me.to)) {
      post(one, `${LETTER}奖励;${LETTER}`, `鸣金收兵，主公所在队伍位列第${place}名，特奉上奖励。`, ...row!.reward)
      const { fought, claimed } = deedsOf(one, round)
      const left = rewards.filter(({ id, num }) => num! <= fought && !claimed.includes(id))
      claimed.push(...left.map(({ id }) => id))
      if (left.length)
        post(one, `${LETTER}挑战奖励;${LETTER}`, '主公尚有挑战奖励未领取，随信奉上。', ...heaped(left.flatMap(({ reward }) => reward)))
    }
  }
}
/** Players end their roles: whoever is left goes on without them. */
const dismissGone = (round: Round) => {
  for (const army of round.armies) {
    for (const key of ['members', 'applicants', 'invited'] as const) if (!army[key].every(isThere)) army[key] = army[key].filter(isThere)
    if (!army.members.includes(army.id)) army.id = army.members.find(isPlayer) ?? army.members[0] ?? 0
  }
  round.armies = round.armies.filter(({ id }) => id)
}
/** As far as the time has come. */
const goOn = (me: Me, round: Round) => {
  dismissGone(round)
  const { status } = momentOf(round)
  if (status === STATUS.team || round.isPaid) return
  if (!round.isBegun) begin(round)
  advance(round)
  if (status === STATUS.rest) settle(me, round)
}
export const startRound = (start: number, team?: number, battle?: number) => {
  Object.assign(state(), muster(start, team, battle))
  reports().length = 0
}
export const now = (me: Me) => {
  goOn(me, state())
  if (state().isPaid && state().start < lastStart()) {
    startRound(lastStart())
    goOn(me, state())
  }
  return state()
}
/** Whoever is in the game hears of a new phase, of attacks on his team, and of members who come and go. */
ringAt(() => {
  const { threeBattle: round } = world.ours as { threeBattle?: Round }
  if (!round) return
  const begun = round.start + round.team
  const bout = Math.max(-1, Math.floor(((clock.second() - begun) * BOUTS) / round.battle))
  const here = round.armies.flatMap(({ members }) => members.filter((id) => isPlayer(id) && lines.has(id)))
  return [momentOf(round), Math.min(BOUTS, bout), here]
})
