import { BattleType } from '#battle/battle-type'
import { SLOTS } from '#features/gear/artifacts/rules'
import type { Reply } from '#net/messages'
import { PC } from '#state/function-ids'
import type { Team, Warrior } from '../../fights/fight'
import { ranks, startFight } from '../../fights/rivals'
import { looks } from '../../server/boards'
import { answers, doneOf, type Me, onArrival, onChange, own, refuse, STRENGTH } from '../../server/play'
import type { Player } from '../../server/world'
import { artifactNew } from '../../tables/gear/artifactNew'
import { generalBreach } from '../../tables/heroes/generals'
import { MARSH, RELICS } from '../../tables/main/practice'
import { campRanks } from '../../tables/pvp/campRanks'
import { COUNT } from '../../tables/task'
import { grownArtifacts } from '../gear/artifacts'
import { flagOf } from '../gear/battle-flags'
import { attendantsOf } from '../gear/beauties'
import { deputyOf } from '../gear/deputies'
import { campOf, grownOf, type Hero, heroes, hindrances, keepers, leavers } from '../heroes/heroes'
import { leadOnce } from './guides'

type Lineup = Reply<'LINEUP_GET'>['lineups'][number]
const MAIN = BattleType.MAIN_INS_FIGHT
const FIRST_FORMATION = 1
const CELLS = 9
const MOST = 5
const TEAMS = 3
const openCells = (camp: number) => (campRanks[camp] ?? refuse('unknown')).position.split(';').map(Number)

/** A new player's heroes stand in the order in which they came. */
const first = (player: Player): Record<number, Lineup[]> => {
  const cells = openCells(FIRST_FORMATION)
  const list = Array.from({ length: CELLS }, (_, i) => heroes({ player })[cells.indexOf(i + 1)]?.pid ?? 0)
  return { [MAIN]: [{ key: 1, camp: FIRST_FORMATION, list }] }
}
export const lineups = own('lineups', first)

/** Whoever has never lined up for one of these has never been there. */
const PLACES = [
  [MARSH, BattleType.YUNMENG_BATTLE],
  [PC.CHASEDEER, BattleType.CHASE_DEER],
  [RELICS, BattleType.RELIC],
  [PC.MYSTERY, BattleType.MYSTERY],
  [PC.CULTBATTLE_ID, BattleType.CULT_BATTLE],
] as const
for (const [func, battle] of PLACES) leadOnce(func, (me) => !lineups(me)[battle])
/** The first card of the roster shows the best of the main lineup: he has come as far as he can without a breakthrough. */
leadOnce(PC.HEROES_ID, (me) => {
  const fielded = lineups(me)[MAIN]![0]!.list
  const [best] = heroes(me)
    .filter(({ pid }) => fielded.includes(pid))
    .sort((a, b) => b.stars - a.stars || b.level - a.level)
  const { leveLimit, cost } = generalBreach[best?.breachLevel ?? 0]!
  return !doneOf.ever(me)[COUNT.breaks] && !!best && best.level >= leveLimit && cost.every(({ id, num }) => me.count(id) >= num)
})

const artifacts = own('lineupArtifacts', () => ({}) as Record<number, number[]>)

/** Without a choice of its own a kind of battle takes that of the main stages. */
const artifactsFor = (me: { player: Player }, type: number) => artifacts(me)[type] ?? artifacts(me)[MAIN] ?? []

/** Heroes whom an event lends for its fights, by kind of battle and by hero. Lineups name them by numbers below 0. */
export const lent: Record<number, (me: { player: Player }) => Readonly<Record<number, Omit<Warrior, 'position'>>>> = {}
/** Kinds in which they stand beside the player's own heroes, not in their place. */
export const beside: number[] = []

/** A hero as he fights at that place. */
export const warriorOf = (me: { player: Player }, hero: Hero, position: number): Warrior => {
  const { pid, attributes } = hero
  const refined = hero.skillRefine?.find(({ key }) => key === 1)?.value
  const own = { refined, attributes, flag: flagOf(me, hero), deputy: deputyOf(me, hero) }
  return { ...grownOf(hero), pid, position, camp: campOf(me, hero), skin: hero.wearSkin, ...own }
}
ranks.teamsOf = (me, type) => {
  const chosen = artifactsFor(me, type)
  return (lineups(me)[type] ?? lineups(me)[MAIN]!).map(({ key, list }): Team => {
    const warriors = list.flatMap((pid, i): Warrior[] => {
      const guest = lent[type]?.(me)[-pid]
      if (guest) return [{ ...guest, position: i + 1, camp: 0 }]
      const hero = heroes(me).find((one) => one.pid === pid)
      return hero ? [warriorOf(me, hero, i + 1)] : []
    })
    return {
      warriors,
      artifacts: chosen.slice(SLOTS * (key - 1), SLOTS * key),
      artifactsGrown: grownArtifacts(me),
      beast: ranks.beastOf(me),
      ...attendantsOf(me, lineups(me)[type] ? type : MAIN),
    }
  })
}

export const formationOf = (me: { player: Player }, type: number) => (lineups(me)[type] ?? lineups(me)[MAIN]!)[0]?.camp ?? FIRST_FORMATION

/** Who fights for the main stages stays. */
keepers.push((me, { pid }) => lineups(me)[MAIN]!.some(({ list }) => list.includes(pid)))

/** Who leaves is in no team any more. */
leavers.push((me, { pid }) => {
  for (const { list } of Object.values(lineups(me)).flat()) if (list.includes(pid)) list[list.indexOf(pid)] = 0
})

/** Teams that nobody has chosen are dealt anew where they no longer fit. */
export const isDealt = (teams: readonly object[]) => teams.some((team) => 'isDealt' in team)
/** Nobody fights beside another of his name. */
hindrances.push((me, pid, tid) => {
  const twins = heroes(me).flatMap((one) => (one.tid === tid && one.pid !== pid ? one.pid : []))
  for (const teams of Object.values(lineups(me))) {
    if (isDealt(teams)) continue
    const placed = teams.flatMap(({ list }) => list)
    if (placed.includes(pid) && twins.some((twin) => placed.includes(twin))) refuse('twin')
  }
})

/** The player's own fight value: that of the heroes in the main lineup. */
const strength = (me: Me) => {
  const placed = lineups(me)[MAIN]![0]!.list
  return heroes(me).reduce((sum, { pid, fightValue }) => sum + (placed.includes(pid) ? fightValue : 0), 0)
}
const told = own('strength', () => ({ value: -1 }))
looks.fightValue = (me) => Math.max(0, told(me).value)
/** For whoever comes into the game; from then on it is told with each change. */
export const tellStrength = (me: Me) => {
  told(me).value = strength(me)
  return told(me).value
}
onChange.push((me) => {
  const { value } = told(me)
  if (value >= 0 && strength(me) !== value) me.push('PLAYER_VALUE_UPDATE', { values: [{ key: STRENGTH, value: tellStrength(me) }] })
})

/** "team_formation_[hero,…]" */
const read = (me: Me, text: string, type: number): Lineup => {
  const [, key, camp, cells = ''] = text.match(/^([1-9])_(\d+)_\[(-?\d+(?:,-?\d+){8})\]$/) ?? refuse('unknown')
  const list = cells.split(',').map(Number)
  const open = openCells(Number(camp))
  const placed = list.filter(Boolean)
  const guests = lent[type]?.(me)
  const ownTid = (pid: number) => heroes(me).find((one) => one.pid === pid)?.tid
  const tidOf = (pid: number) => (guests && (pid < 0 || !beside.includes(type)) ? guests[-pid]?.tid : ownTid(pid))
  const tids = placed.map((pid) => tidOf(pid) ?? refuse('unknown'))
  if (placed.length > MOST || new Set(tids).size < tids.length || list.some((pid, i) => pid && !open.includes(i + 1))) refuse('unknown')
  return { key: Number(key), camp: Number(camp), list }
}
onArrival.push((me) => {
  const all = Object.entries(lineups(me)).map(([type, teams]) => ({ type: Number(type), lineups: teams }))
  me.push('LINEUP_INFO', { all })
})

export default answers({
  LINEUP_GET: (me, _for, type) => ({ type, lineups: lineups(me)[type] ?? [] }),
  LINEUP_SAVE(me, type, texts, artifactIds, param, fight) {
    const teams = texts.map((text) => read(me, text, type))
    const pids = teams.flatMap(({ list }) => list.filter(Boolean))
    if (teams.length > TEAMS || new Set(pids).size < pids.length) refuse('unknown')
    const kept = (lineups(me)[type] ?? [])
      .filter(({ key }) => !teams.some((one) => one.key === key))
      .map((team) => ({ ...team, list: team.list.map((pid) => (pids.includes(pid) ? 0 : pid)) })) // nobody fights in two teams
    lineups(me)[type] = [...kept, ...teams].sort((a, b) => a.key - b.key)
    const chosen = artifacts(me)[type]
    const there: Record<number, object> = lent[type] ? artifactNew : grownArtifacts(me) // who lends heroes lends artifacts, too
    // The editor names them for this fight only: the lineup itself may have changed since it asked.
    if (artifactIds.length) artifacts(me)[type] = artifactIds.map((id, i) => (there[id] && artifactIds.indexOf(id) === i ? id : 0))
    if (fight) {
      const known = me.after.length
      const record = startFight(me, fight, param)
      const later = me.after.splice(known) // offers after a defeat: before the fight they would tell how it ends
      me.pushAfter('NEW_FIGHT_RECORD', record)
      me.after.push(...later)
    }
    if (chosen) artifacts(me)[type] = chosen
    else delete artifacts(me)[type]
    return { type, lineups: lineups(me)[type] }
  },
  ARTIFACT_ARRANGE_INFO: (me, type) => ({ type, ids: artifactsFor(me, type) }),
  ARTIFACT_ARRANGE_SAVE(me, type, ids) {
    const placed = ids.filter(Boolean)
    if (ids.length > TEAMS * SLOTS || new Set(placed).size < placed.length || !placed.every((id) => grownArtifacts(me)[id]))
      refuse('unknown')
    artifacts(me)[type] = [...ids]
    return { type, ids: [...ids] }
  },
})
