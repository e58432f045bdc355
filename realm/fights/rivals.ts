// Fights of players: who stands against whom, what follows from it, and what is kept for replays.
import { BattleType as B, ENEMY, PLAYER } from '#battle/battle-type'
import type { BattleRecord } from '#battle/events'
import type { Partly } from '#net/codec'
import { set } from '#set'
import type { Item } from '#state/items'
import { AttributeType } from '#state/texts'
import { type Me, own, type Reward, refuse, today } from '../server/play'
import { newId, type Player, world } from '../server/world'
import { armsOf, battle } from '../tables/battle/battle'
import { battlePara } from '../tables/battle/battlePara'
import { monsterNew } from '../tables/battle/monsterNew'
import { fightsLike } from '../tables/battle/npcNew'
import { starsOfFoe } from '../tables/heroes/generals'
import { COUNT } from '../tables/task'
import { fight, type Outcome, type Team, type Warrior, WILD, type Wounds } from './fight'
import { once } from './once'
import { attributesOf, strengthened } from './strength'

/** What a feature adds to the record of its fight. */
type Told = Pick<Partly<BattleRecord>, 'extraInfo' | 'param' | 'result'> & { rewards?: Reward[] }
export interface Rival {
  /** One for each report. */
  teams: Team[]
  /** Who fights for the player, where it isn't his lineup alone. */
  mine?: Team[]
  /** It is over as soon as one side has won most of the fights. */
  isMatch?: boolean
  /** Who defends, if it is a player: he sees it again from his own side. */
  defender?: number
  /** They fight one after the other: whoever wins meets the next one as the fight has left him, until one side has nobody. */
  isRelay?: boolean
  /** Which ground, and how long; a row of the battle table. */
  battleId?: number
  /** What the fight changes for the player, and what the record tells of it. `id`: under which it is kept for replays. */
  after?: (won: boolean, outcomes: Outcome[], id: number) => Told
}
/** By kind of battle. Features put theirs in; a kind without any meets a team of its own strength. */
export const rivals: Record<number, (me: Me, param: string) => Rival> = {}
/** The player's teams for a kind of battle. The lineups fill it in. */
export const ranks = {
  teamsOf: (_me: { player: Player }, _type: number): Team[] => [],
  /** The holy beast that fights beside them, once the player has one. */
  beastOf: (_me: { player: Player }): Team['beast'] => undefined,
}

const { LIFE, ATTACK, DEFENCE } = AttributeType
const FIRST_ROUNDS = 20
const PRESENTS = { artifact: 25, beauty: 40, beast: 60 }
const guards = once((battleId: number): Team => {
  const { wave } = battle[battleId] ?? refuse('unknown')
  const arms = 100 * armsOf(battleId)
  const warriors = Object.values(wave).flatMap(({ monShow }) =>
    monShow.map((text): Warrior => {
      const [position = 0, monster = 0] = text.match(/\d+/g)!.map(Number)
      const { npcId, level } = monsterNew[monster]!
      const one = { ...fightsLike(npcId), position, level, star: starsOfFoe(level) }
      return arms ? strengthened(one, { [LIFE]: arms, [ATTACK]: arms, [DEFENCE]: arms }) : one
    }),
  )
  const level = Math.max(...warriors.map((one) => one.level))
  return {
    warriors,
    artifacts: level >= PRESENTS.artifact ? [3] : [],
    beauties: level >= PRESENTS.beauty ? [3] : [],
    beast: level >= PRESENTS.beast ? WILD : undefined,
  }
})
/** Those who hold a row of the battle table; the strong ones don't come alone. */
export const holdersOf = (battleId: number): Team => grownBy(0, guards(battleId))
/** The same ones, so many levels higher. */
export const grownBy = (levels: number, { warriors, ...team }: Team): Team => ({
  ...team,
  warriors: warriors.map((one) => ({ ...one, level: one.level + levels })),
})
/** Somebody with more of some attributes. */
export const raised = (one: Warrior, more: readonly Item[]): Warrior => {
  const attributes = [...(one.attributes ?? attributesOf(one))]
  for (const { id, num } of more) attributes[id] = (attributes[id] ?? 0) + num
  return { ...one, attributes }
}
const mirrored = (teams: Team[]): Rival => ({ teams: teams.map((team) => structuredClone(team)) })

/** All that it takes to see a fight again. */
export interface Kept {
  id: number
  type: number
  battleId: number
  seed: number
  teams: [own: Team, foe: Team][]
  isMatch?: boolean
  defender?: number
  isRelay?: boolean
  told: Told
}
const MOST_KEPT = 30
const kept = own('fights', () => [] as Kept[])
const roundsOf = (battleId: number) => battlePara[battle[battleId]?.para ?? 0]?.round ?? FIRST_ROUNDS
/** Fights a team that nobody watches, and says who won. */
export const winsAgainst = (me: Me, type: number, foe: Team, battleId = 0) => {
  const mine = ranks.teamsOf(me, type)[0]
  if (!mine?.warriors.length) refuse('unknown')
  return fight(newId(), structuredClone(mine!), foe, roundsOf(battleId)).report.whoWin === PLAYER
}
export const recordOf = ({ id, type, battleId, seed, teams, isMatch, isRelay, told }: Kept) => {
  const outcomes: Outcome[] = []
  const wonBy = (side: number) => outcomes.filter(({ report }) => report.whoWin === side).length
  for (const [i, [mine, foe]] of teams.entries())
    if (!isMatch || 2 * Math.max(wonBy(PLAYER), wonBy(ENEMY)) <= teams.length)
      outcomes.push(fight(`${seed}/${i}`, mine, foe, roundsOf(battleId)))
  const reports = outcomes.map(({ report }) => report)
  const won = isRelay ? reports.at(-1)!.whoWin === PLAYER : wonBy(PLAYER) * 2 > reports.length
  const record = { type, battleId, battleCamp: PLAYER, reports, result: Number(won), ...told }
  return { outcomes, record, reportId: id }
}
export const isKept = (id: number) =>
  Object.values(world.players).some(({ own }) => (own.fights as Kept[] | undefined)?.some((one) => one.id === id))
/** Fights of contests, which belong to nobody: whoever keeps some finds them here. */
export const archives: ((id: number) => Kept | undefined)[] = []
/** A fight that took place, for whoever may see it: from the side of who attacked, unless he defended. */
export const replay = (me: Me, id: number) => {
  for (const find of archives) {
    const found = find(id)
    if (found) return { ...recordOf(found).record, reportId: id }
  }
  for (const player of [me.player, ...Object.values(world.players)]) {
    const found = (player.own.fights as Kept[] | undefined)?.find((one) => one.id === id)
    if (!found) continue
    const { record, reportId } = recordOf(found)
    if (found.defender !== me.player.id) return { ...record, reportId }
    return { ...record, reportId, battleCamp: ENEMY, result: Number(record.result !== 1) } // who defended has won what the other lost
  }
  return refuse('unknown')
}

/** These leave heroes as the last fight has left them. */
const WOUNDING: readonly number[] = [B.RELIC, B.LEGION_JIAOFEI, B.FOREST, B.MYSTERY, B.CHASE_DEER]

const keep = (me: Me, one: Kept) => {
  kept(me).push(one)
  kept(me).splice(0, kept(me).length - MOST_KEPT)
}
/** Somebody whom nobody plays attacks a player, who can see it again from his own side. */
export const beset = (me: Me, type: number, param: string, attackers: Team[], teams: Team[], battleId = 0) => {
  const sides = teams.map((team, i): [Team, Team] => [attackers[i] ?? attackers[0]!, team])
  const one: Kept = { id: newId(), type, battleId, seed: newId(), teams: sides, defender: me.player.id, told: { param } }
  keep(me, one)
  return { id: one.id, isLost: recordOf(one).record.result === 1 }
}

const keyOf = ({ pid, position }: Warrior) => pid ?? position
/** As earlier fights have left it. A side of which nobody is left comes anew. */
const asLeft = ({ wounds, ...team }: Team): Team => {
  if (!wounds) return team
  const standing = team.warriors
    .map((one) => ({ ...one, health: wounds[keyOf(one)] ?? one.health ?? 1 }))
    .filter(({ health }) => health > 0)
  if (standing.length) return { ...team, warriors: standing }
  for (const one of team.warriors) delete wounds[keyOf(one)]
  return team
}
const note = ({ wounds, warriors }: Team, { report, left }: Outcome, camp: number) => {
  for (const { battleCamp, unitId, maxHp, position } of wounds ? report.fighters : [])
    if (battleCamp === camp) wounds![keyOf(warriors.find((one) => one.position === position)!)] = left[unitId]! / maxHp
}
/** Where a kind leaves wounds and its feature keeps none, they last for the day. */
const wounded = today('wounds', () => ({}) as Record<string, Wounds>)
const woundsOf = (me: Me, of: string) => {
  wounded(me)[of] ??= {}
  return wounded(me)[of]!
}

/** The team as a fight has left it, or nothing if nobody stands. */
const survivors = ({ warriors, ...team }: Team, { report, left }: Outcome, camp: number): Team[] => {
  const standing = warriors.flatMap((one) => {
    const unit = report.fighters.find(({ battleCamp, position }) => battleCamp === camp && position === one.position)!
    const health = left[unit.unitId]! / unit.maxHp
    return health > 0 ? [{ ...one, health }] : []
  })
  return standing.length ? [{ ...team, warriors: standing }] : []
}
const relay = (seed: number, battleId: number, mine: readonly Team[], foes: readonly Team[]) => {
  let [own, others] = [mine, foes]
  const duels: [Team, Team][] = []
  while (own[0] && others[0]) {
    const duel: [Team, Team] = [own[0], others[0]]
    const outcome = fight(`${seed}/${duels.length}`, ...duel, roundsOf(battleId))
    const won = outcome.report.whoWin === PLAYER
    duels.push(duel)
    own = [...(won ? survivors(own[0], outcome, PLAYER) : []), ...own.slice(1)]
    others = [...(won ? [] : survivors(others[0], outcome, ENEMY)), ...others.slice(1)]
  }
  return duels
}

/** What tasks count as contests between players: all that is fought in the arena's halls. */
const DUELS: readonly number[] = [B.ARENA_FIGHT, B.CRAZY_CHAMPION_ATK, B.TOP_BATTLE, B.THREE_BATTLE]

/** The player fights with his lineup for that kind, unless its feature names others: what he edits besides may hold lent heroes. */
export const startFight = (me: Me, type: number, param: string) => {
  const own = ranks.teamsOf(me, type)
  const rival = rivals[type]?.(me, param) ?? mirrored(own)
  const mine = rival.mine ?? own
  const carries = WOUNDING.includes(type)
  const { battleId = 0, defender, isMatch, isRelay } = rival
  const [id, seed] = [newId(), newId()]
  const duels = isRelay && relay(seed, battleId, mine, rival.teams)
  const sides =
    duels ||
    rival.teams.map((foe, i): [Team, Team] => {
      const team = [mine[i], mine[0]].find((one) => one?.warriors.length) ?? refuse('unknown')
      if (!carries) return [team, foe]
      return [
        { wounds: woundsOf(me, `${type}`), ...team },
        { wounds: woundsOf(me, `${type}/${i}/${param}`), ...foe },
      ]
    })
  const teams = sides.map(([team, foe]): [Team, Team] => [asLeft(team), asLeft(foe)])
  const one: Kept = { id, type, battleId, seed, teams, defender, isMatch, isRelay, told: { param } }
  const { outcomes, record } = recordOf(one)
  for (const [i, outcome] of outcomes.entries()) {
    const [team, foe] = sides[i]!
    note(team, outcome, PLAYER)
    note(foe, outcome, ENEMY)
  }
  keep(me, one) // whoever hears of it next may see it again
  const told = rival.after?.(record.result === 1, outcomes, one.id) ?? {}
  set(one.told, { ...told, rewards: me.give(told.rewards ?? []) })
  if (DUELS.includes(type)) me.did(COUNT.duels)
  return { ...record, ...one.told }
}
