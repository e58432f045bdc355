// Who holds which city, and who stands where: what all players of three servers share.
import { rng } from '../../art/random'
import { isThere } from '../../fights/opponents'
import { looks } from '../../server/boards'
import { clock } from '../../server/clock'
import { type Me, ours, refuse } from '../../server/play'
import { servers } from '../../server/servers'
import { comrades, soldiers, strangerOf, strangers } from '../../server/strangers'
import { newId, world } from '../../server/world'
import { landWarCity, landWarSeason } from '../../tables/world/landWar'

export const CAMPS = [1, 2, 3]
/** The season's row. */
export const ROW = 1
export const season = landWarSeason[ROW]!
const WEEKS = 2
const HOUR = 3600
/** From Monday morning to the evening of the second Saturday. */
const OPENS = 10 * HOUR
const LASTS = 12.5 * 24 * HOUR

export interface City {
  camp: number
  /** The second at which it was taken, and until which it is at war. */
  since: number
  until: number
}
/** `taken`, `from`: the seconds since which the city has been its camp's, and he in it. */
export interface Stay {
  city: number
  taken: number
  from: number
}
interface Season {
  start: number
  end: number
  /** The second between two moves of those whom nobody plays. */
  pace: number
}
export interface Field {
  /** The season's start. */
  season: number
  cities: Record<number, City>
  /** By lord: the city where he stands. */
  places: Record<number, number>
  /** By player: where he has stood since his cities were last counted up. The last one is where he stands. */
  stays?: Record<number, Stay[]>
  /** The second until which somebody can't be sent anywhere. */
  rests: Record<number, number>
  scores: Record<number, number>
  /** By lord: attacks won, cities taken, defences held. */
  merits: Record<number, [attacks: number, cities: number, defences: number]>
  /** How often the others have moved. */
  moves: number
  /** A new number after each change, never one that an undone request has had. */
  version: number
}

// ---- Seasons

const PACE = 60
/** One that a developer has begun. */
const special = ours('landWarSeason', () => ({ start: 0, end: 0, pace: 0 }) as Season)
const planned = (at: number): Season => {
  const first = clock.week() - (clock.week() % WEEKS) + at * WEEKS
  const start = clock.startOf(clock.monday(first)) + OPENS
  return { start, end: start + LASTS, pace: PACE }
}
const isOn = ({ start, end }: Season) => start <= clock.second() && clock.second() < end
/** When the one that began then is over. */
export const endOf = (start: number) => (special().start === start ? special().end : start + LASTS)
/** The season that runs, if one does. */
export const seasonNow = () => [special(), planned(0)].find(isOn)
/** The second at which the next one begins. */
export const nextStart = () => [planned(0), planned(1)].find(({ start }) => start > clock.second())!.start
/** The number of a war: later ones have higher ones. */
export const numberOf = (start: number) => Math.floor(start / 60)
/** That of the season which runs; 0: none does. Its end can be awaited with `atEndOf`. */
export const warNow = () => numberOf(seasonNow()?.start ?? 0)
export const beginSeason = (minutes: number) => {
  const start = clock.second()
  Object.assign(special(), { start, end: start + 60 * minutes, pace: 2 })
}

// ---- Camps

const groupOf = (server: number) => Math.floor((server - 1) / CAMPS.length)
/** Each server is a camp; three of them share a map. */
export const campOf = (id: number) => {
  const player = world.players[id]
  return player ? 1 + ((player.server - 1) % CAMPS.length) : 1 + (id % CAMPS.length)
}
export const serverNameOf = (group: number, camp: number) => servers[group * CAMPS.length + camp - 1]?.serverName ?? ''
const homes = Object.fromEntries(Object.values(landWarCity).flatMap(({ id, identify, alliance }) => (identify ? [[alliance, id]] : [])))
export const homeOf = (camp: number): number => homes[camp]!
export const isHome = (city: number) => !!landWarCity[city]?.identify
export const powerOf = (id: number) => {
  const player = world.players[id]
  return player ? looks.fightValue({ player }) : (strangerOf(id)?.fightValue ?? 0)
}
export const others = [...strangers, ...comrades, ...soldiers].map(({ playerId }) => playerId)

// ---- The field

const fields = ours('landWar', () => ({}) as Record<number, Field>)
/** Those whom nobody plays stand in their camp's cities, some at home. */
const begun = (start: number): Field => {
  const chance = rng(`war ${start}`)
  const rows = Object.values(landWarCity)
  const held = (camp: number) => rows.filter(({ alliance }) => alliance === camp).map(({ id }) => id)
  const cities = Object.fromEntries(CAMPS.map((camp) => [camp, held(camp)]))
  const free = Object.fromEntries(rows.map(({ id, garrison }) => [id, garrison || Number.POSITIVE_INFINITY]))
  const places = others.map((id) => {
    const camp = campOf(id)
    const city = chance.pick(cities[camp]!)
    const place = free[city]! > 1 ? city : homeOf(camp)
    free[place]!--
    return [id, place]
  })
  return {
    season: start,
    cities: Object.fromEntries(rows.map(({ id, alliance }) => [id, { camp: alliance, since: alliance ? start : 0, until: 0 }])),
    places: Object.fromEntries(places),
    stays: {},
    rests: {},
    merits: {},
    moves: 0,
    version: 0,
    scores: Object.fromEntries(CAMPS.map((camp) => [camp, 0])),
  }
}
/** The field of a player's server. After a season it lies as that has left it. */
export const fieldOf = ({ player }: Pick<Me, 'player'>) => {
  const group = groupOf(player.server)
  const start = seasonNow()?.start
  const field = fields()[group]
  if (!field || (start && field.season !== start)) fields()[group] = begun(start ?? planned(0).start)
  return { group, field: fields()[group]! }
}
/** As they lie now, also after their season. */
export const allFields = () => Object.values(fields())
/** Changes with what everybody is to see. */
export const versions = () => Object.values((world.ours.landWar as Record<number, Field> | undefined) ?? {}).map(({ version }) => version)

export const staysOf = (field: Field, id: number): Stay[] => {
  field.stays ??= {} // a season that began before they were kept has none
  const city = field.places[id]
  field.stays[id] ??= city ? [{ city, taken: field.cities[city]!.since, from: clock.second() }] : []
  return field.stays[id]
}
export const stand = (field: Field, id: number, city: number, second = clock.second()) => {
  if (world.players[id]) staysOf(field, id).push({ city, taken: field.cities[city]!.since, from: second })
  field.places[id] = city
  field.version = newId()
}
/** Where a player stands. He comes to his camp's home first. */
export const placeOf = (me: Me) => {
  const { field } = fieldOf(me)
  if (!seasonNow()) return 0
  const { id } = me.player
  if (!field.places[id]) stand(field, id, homeOf(campOf(id)))
  return field.places[id]!
}
/** The weakest stand in front. */
export const garrisonOf = (field: Field, city: number) =>
  Object.keys(field.places)
    .map(Number)
    .filter((id) => field.places[id] === city && isThere(id))
    .sort((a, b) => powerOf(a) - powerOf(b))
export const sizesOf = (field: Field) => {
  const sizes: Record<number, number> = {}
  for (const [id, city] of Object.entries(field.places)) if (isThere(Number(id))) sizes[city] = (sizes[city] ?? 0) + 1
  return sizes
}
export const citiesOf = (field: Field, camp: number) => Object.values(field.cities).filter((one) => one.camp === camp).length

/** Tells whether two camps stand on one side: whoever holds too much has all others against him. */
export const friendsIn = (field: Field) => {
  const counts = CAMPS.map((camp) => ({ camp, num: citiesOf(field, camp) }))
  const isOneTooStrong = counts.some(({ num }) => num >= season.alliance)
  const allies = isOneTooStrong ? counts.filter(({ num }) => num < season.alliance).map(({ camp }) => camp) : []
  return (a: number, b: number) => a > 0 && (a === b || (allies.includes(a) && allies.includes(b)))
}
/** An alliance may have ended: nobody stays in a city that is no longer a friend's. */
export const sendHome = (field: Field, second: number) => {
  const areFriends = friendsIn(field)
  for (const [key, city] of Object.entries(field.places)) {
    const id = Number(key)
    if (!areFriends(campOf(id), field.cities[city]!.camp)) stand(field, id, homeOf(campOf(id)), second)
  }
}
export const isEncircled = (field: Field, city: number) => {
  const campOfCity = (id: number) => field.cities[id]!.camp
  const areFriends = friendsIn(field)
  const isEnemy = (id: number) => campOfCity(id) > 0 && !areFriends(campOfCity(city), campOfCity(id))
  return campOfCity(city) > 0 && !isHome(city) && landWarCity[city]!.link.every(isEnemy)
}
/** All cities to which a camp can march from there without a fight. */
export const reachedFrom = (field: Field, from: number, camp: number) => {
  const areFriends = friendsIn(field)
  const reached = new Set([from])
  for (const city of reached) for (const id of landWarCity[city]!.link) if (areFriends(camp, field.cities[id]!.camp)) reached.add(id)
  return reached
}
export const cityOf = (field: Field, city: number) => field.cities[city] ?? refuse('unknown')
