// The teams ladder's seasons, the three teams with which everybody defends, and who stands where.
import { BattleType } from '#battle/battle-type'
import { TEAMS } from '#features/pvp/teams-ladder/rules'
import { rng } from '../../art/random'
import { strengthOf, type Team, type Warrior } from '../../fights/fight'
import { defendersOf, robotIds } from '../../fights/opponents'
import { clock } from '../../server/clock'
import { onChange, ours, refuse } from '../../server/play'
import { comrades, strangers } from '../../server/strangers'
import { type Player, world } from '../../server/world'
import { fighter } from '../../tables/fighter'
import { artifactNew } from '../../tables/gear/artifactNew'
import { campRanks } from '../../tables/pvp/campRanks'
import { SEASONS, teamsPvpRank, teamsPvpSeason } from '../../tables/pvp/teamsLadder'
import { heroes, SPIRIT } from '../heroes/heroes'
import { isDealt, lineups } from '../main/lineups'

type Of = { player: Player }
const DEFENCE = BattleType.TOP_BATTLE_DEF
export const HOUR = 3600
const DAY = 24 * HOUR

// ---- Seasons: two weeks from a Monday on, but for the last hours

const LENGTH = 14 * DAY
const PAUSE = 2 * HOUR
export const beginningOf = (season: number) => {
  const opening = clock.week(clock.day(world.opened))
  return clock.startOf(clock.monday(opening)) + season * LENGTH
}
/** From 0. The next one counts from the end of the last, though nobody fights yet. */
export const seasonNow = () => Math.floor((clock.second() + PAUSE - beginningOf(0)) / LENGTH)
export const isOn = () => clock.second() >= beginningOf(seasonNow())
export const endOfSeason = () => beginningOf(seasonNow() + 1) - PAUSE
export const rowOf = (season = seasonNow()) => teamsPvpSeason[1 + (season % SEASONS)]!

export const grades = Object.values(teamsPvpRank)
export const gradeAt = (score: number) => grades.findLast(({ need }) => need <= score)!.rankLv

/** By player: his score of this season. */
export const scores = ours('teamsLadder', () => ({}) as Record<number, number>)
export const scoreOf = ({ player }: Of) => scores()[player.id] ?? 0

// ---- Defences

export const FORMATION = 1
const HEROES = 5
const PLACES = 9
const CELLS = campRanks[FORMATION]!.position.split(';').map(Number)
/** The strongest of each kind, as many as three teams take. */
export const bestOf = (me: Of) => {
  const all = heroes(me).toSorted((a, b) => b.fightValue - a.fightValue)
  const isFirst = (tid: number, i: number) => all.findIndex((one) => one.tid === tid) === i
  return all.filter(({ tid }, i) => fighter[tid]!.camp !== SPIRIT && isFirst(tid, i)).slice(0, TEAMS * HEROES)
}
/** The first of them into the first team, the second into the second and so on. Teams that the player saves have no `isDealt`. */
export const deal = (me: Of) =>
  Array.from({ length: TEAMS }, (_, team) => {
    const list = Array<number>(PLACES).fill(0)
    for (const [i, { pid }] of bestOf(me).entries()) if (i % TEAMS === team) list[CELLS[Math.floor(i / TEAMS)]! - 1] = pid
    return { key: team + 1, camp: FORMATION, list, isDealt: true }
  })
const hasTwins = (me: Of, teams: readonly { list: readonly number[] }[]) => {
  const placed = teams.flatMap(({ list }) => list)
  const tids = heroes(me).flatMap(({ pid, tid }) => (placed.includes(pid) ? tid : []))
  return new Set(tids).size < tids.length
}
// Whoever left a team empty could not be attacked any more; and one of those who were dealt may have become another.
onChange.push((me) => {
  const teams = lineups(me)[DEFENCE] ?? []
  if (teams.some(({ list }) => !list.some(Boolean)) || (isDealt(teams) && hasTwins(me, teams))) lineups(me)[DEFENCE] = deal(me)
})

// ---- Those whom nobody plays

export const others = [...strangers.map(({ playerId }) => playerId), ...comrades.map(({ playerId }) => playerId), ...robotIds]
const known = Object.values(fighter).flatMap(({ id, camp }) => (camp < SPIRIT ? id : []))
const presents = Object.keys(artifactNew).map(Number)
const ARTIFACTS_FROM = 25
const made = new Map<number, Team[]>()
/** Their own team leads, the others are a little weaker. */
const teamsOfOther = (id: number) => {
  const draw = rng(`three teams ${id}`)
  const [{ warriors } = refuse('unknown')] = defendersOf(id, DEFENCE)
  const tids = new Set(warriors.map(({ tid }) => tid))
  while (tids.size < TEAMS * HEROES) tids.add(draw.pick(known))
  return Array.from({ length: TEAMS }, (_, team): Team => {
    const level = Math.round(warriors[0]!.level * (1 - 0.08 * team))
    const own = [...tids].slice(HEROES * team, HEROES * (team + 1))
    return {
      warriors: own.map((tid, i): Warrior => ({ tid, position: warriors[i]!.position, level, star: 1 + Math.floor(level / 12) })),
      artifacts: level < ARTIFACTS_FROM ? [] : [draw.pick(presents)],
    }
  })
}
export const teamsOf = (id: number): Team[] => {
  if (world.players[id]) return defendersOf(id, DEFENCE)
  if (!made.has(id)) made.set(id, teamsOfOther(id))
  return structuredClone(made.get(id)!)
}

const TOP = 3400
/** Not always the strongest stand highest. */
const skills = others.map((id) => ({ id, skill: strengthOf(teamsOf(id)) * (0.85 + 0.3 * rng(`ladder ${id}`)()) }))
const best = skills.sort((a, b) => b.skill - a.skill).map(({ id }, i) => ({ id, score: TOP * (1 - i / others.length) ** 1.5 }))
/** They climb while the season lasts. */
export const standings = () => {
  const share = Math.max(0, Math.min(1, (clock.second() - beginningOf(seasonNow())) / LENGTH))
  const players = Object.entries(scores()).flatMap(([id, score]) => (world.players[Number(id)] ? { id: Number(id), score } : []))
  return [...best.map(({ id, score }) => ({ id, score: Math.round(score * (0.2 + 0.8 * share)) })), ...players]
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score)
}
/** Those whom the ranking names. */
export const listed = () => standings().slice(0, 100)

export default {}
