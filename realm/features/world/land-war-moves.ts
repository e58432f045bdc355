// What happens on the map: cities are struck at and fall, and those whom nobody plays move the war along.
import { BattleType, PLAYER } from '#battle/battle-type'
import { REPORT } from '#features/world/land-war/rules'
import type { Reply } from '#net/messages'
import { type Random, rng } from '../../art/random'
import { fight, type Team } from '../../fights/fight'
import { defendersOf, opponentOf } from '../../fights/opponents'
import { raised } from '../../fights/rivals'
import { clock } from '../../server/clock'
import { type Me, ours } from '../../server/play'
import { newId, world } from '../../server/world'
import { landWarCity } from '../../tables/world/landWar'
import * as map from './land-war-field'

type Field = map.Field
const DEFENCE = BattleType.LAND_WAR_DEF
export const DEED = { attack: 0, city: 1, defence: 2 } as const
/** What players do in the war, for whoever counts it. */
export const deeds: ((me: Me, deed: keyof typeof DEED) => void)[] = []
const did = (me: Me, field: Field, id: number, deed: keyof typeof DEED) => {
  field.merits[id] ??= [0, 0, 0]
  field.merits[id][DEED[deed]]++
  if (world.players[id]) for (const count of deeds) count(me.to(id), deed)
}

// ---- Reports

type Report = Reply<'LAND_WAR_LOGS'>['logs'][number]
const MOST_REPORTS = 40
const reports = ours('landWarReports', () => ({ fields: {} as Record<number, Report[]>, players: {} as Record<number, Report[]> }))
const keep = (all: Record<number, Report[]>, id: number, one: Report) => {
  all[id] = [one, ...(all[id] ?? [])].slice(0, MOST_REPORTS)
}
export const reportsFor = ({ player }: Me, group: number) => ({
  myLogs: reports().players[player.id] ?? [],
  logs: reports().fields[group] ?? [],
})
/** `who` has done something; `other`: to whom, or for whom. */
const report = (type: number, city: number, who: number, other: number, isWon = true, second = clock.second()): Report => ({
  time: second,
  type,
  cityId: city,
  isWin: Number(isWon),
  playerName: opponentOf(who).playerName,
  camp: map.campOf(who),
  ...(other ? { otherName: opponentOf(other).playerName, otherCamp: map.campOf(other) } : { otherName: '', otherCamp: 0 }),
})
export const tellPlayer = (id: number, ...of: Parameters<typeof report>) => {
  if (world.players[id]) keep(reports().players, id, report(...of))
}

// ---- Attacks

/** How long a city stays at war after an attack: for five moves of the others. */
const MOVES_AT_WAR = 5
/** A garrison stands stronger in its city, less so while that is encircled. */
export const strengthenedIn = (field: Field, city: number, team: Team): Team => {
  const isLow = map.isEncircled(field, city)
  const gains = landWarCity[city]!.garrisonAttr.map(({ id, add, low }) => ({ id, num: Math.round(isLow ? add * (1 - low / 10_000) : add) }))
  return gains.length ? { ...team, warriors: team.warriors.map((one) => raised(one, gains)) } : team
}
interface Attack {
  group: number
  field: Field
  city: number
  /** Who attacks. */
  by: number
  second?: number
}
/** An attack on the first who stands in a city has ended. With nobody left there it falls, and who attacked moves in. */
export const settle = (me: Me, { group, field, city, by, second = clock.second() }: Attack, won: boolean, defender = 0) => {
  const one = map.cityOf(field, city)
  one.until = second + MOVES_AT_WAR * (map.seasonNow()?.pace ?? 0)
  field.version = newId()
  if (defender) {
    did(me, field, won ? by : defender, won ? 'attack' : 'defence')
    tellPlayer(by, REPORT.attack, city, by, defender, won, second)
    tellPlayer(defender, REPORT.defence, city, defender, by, !won, second)
    if (won) map.stand(field, defender, map.homeOf(map.campOf(defender)), second)
  }
  if (!won || map.garrisonOf(field, city).length) return false
  const before = one.camp
  Object.assign(one, { camp: map.campOf(by), since: second })
  map.stand(field, by, city, second)
  map.sendHome(field, second)
  did(me, field, by, 'city')
  const fall = { ...report(REPORT.fall, city, by, 0, true, second), otherCamp: before }
  keep(reports().fields, group, fall)
  if (world.players[by]) keep(reports().players, by, fall)
  return true
}

// ---- The others

const MOST_AT_ONCE = 300
/** Of what a city brings its camp in each move. */
const WORTH: Record<string, number> = { city01: 5, city02: 3 }
/** Players defend themselves; among the others the stronger one usually wins. */
const beats = (field: Field, chance: Random, by: number, defender: number, city: number) => {
  if (!world.players[defender]) return map.powerOf(by) * (0.6 + 0.8 * chance()) > map.powerOf(defender)
  const [mine, theirs] = [defendersOf(by, DEFENCE)[0]!, defendersOf(defender, DEFENCE)[0]]
  return !theirs?.warriors.length || fight(newId(), mine, strengthenedIn(field, city, theirs)).report.whoWin === PLAYER
}
const isOther = (id: number) => !world.players[id]
const move = (me: Me, group: number, field: Field, second: number, chance: Random) => {
  const sizes = map.sizesOf(field)
  for (const camp of map.CAMPS) {
    const areFriends = map.friendsIn(field)
    const held = Object.entries(field.cities).flatMap(([id, one]) => (one.camp === camp ? Number(id) : []))
    const fronts = held.flatMap((from) =>
      landWarCity[from]!.link.filter((to) => !map.isHome(to) && !areFriends(camp, field.cities[to]!.camp)).map((to) => ({
        from,
        to,
      })),
    )
    // whoever holds little fights the harder
    const attack = chance() < 24 / held.length && fronts.length ? chance.pick(fronts) : undefined
    const [by] = attack ? map.garrisonOf(field, attack.from).filter(isOther).reverse() : []
    if (attack && by && (sizes[attack.from]! > 1 || map.isHome(attack.from))) {
      const [defender] = map.garrisonOf(field, attack.to)
      const won = !defender || beats(field, chance, by, defender, attack.to)
      settle(me, { group, field, city: attack.to, by, second }, won, defender)
      if (!won) map.stand(field, by, map.homeOf(camp), second)
    }
    // from home back to where they are needed
    const home = map.homeOf(camp)
    const reached = map.reachedFrom(field, home, camp)
    const needy = fronts
      .map(({ from }) => from)
      .filter((id) => !map.isHome(id) && reached.has(id) && (sizes[id] ?? 0) < landWarCity[id]!.garrison)
    const waiting = map.garrisonOf(field, home).filter(isOther)
    if (needy.length && waiting.length > RESERVE) map.stand(field, chance.pick(waiting), chance.pick(needy), second)
  }
}
/** So many stay at home, where players find them to be sent. */
const RESERVE = 8
/** As far as the time has come. */
export const goOn = (me: Me) => {
  const { group, field } = map.fieldOf(me)
  const season = map.seasonNow()
  if (!season) return
  const due = Math.floor((clock.second() - season.start) / season.pace)
  const missed = due - field.moves
  if (missed <= 0) return
  const count = Math.min(missed, MOST_AT_ONCE)
  for (let i = 1; i <= count; i++) {
    const at = field.moves + Math.round((missed * i) / count)
    move(me, group, field, season.start + at * season.pace, rng(`move ${group} ${season.start} ${at}`))
  }
  for (const { camp, ...one } of Object.entries(field.cities).map(([id, { camp }]) => ({ camp, icon: landWarCity[id]!.icon })))
    if (camp) field.scores[camp]! += missed * (WORTH[one.icon] ?? 1)
  field.moves = due
  field.version = newId()
}
