/*
 * Answers the requests of the land war and prepares its fights. A request that needs the field
 * goes through now or engaged, which bring the war up to the present before anything is read.
 * Cities, places and rests lie in one field shared by its players, while each player keeps his own
 * orders, counted periods and daily spoils. Moves and attacks check everything first, then take
 * the orders, and only then change places, relying on refuse and take to end a request that may
 * not go on.
 */
import { BattleType } from '#battle/battle-type'
import { ATTACK_ORDER, MERIT, MOVE_ORDER, ORDERS, REPORT, readAim } from '#features/world/land-war/rules'
import { PC } from '#state/function-ids'
import { defendersOf, heroesOf, isThere, opponentOf } from '../../fights/opponents'
import { ranks, rivals } from '../../fights/rivals'
import { ringAt } from '../../server/bell'
import { clock } from '../../server/clock'
import { answers, COIN, keepTold, type Me, opens, own, refuse, today } from '../../server/play'
import { world } from '../../server/world'
import { COUNT } from '../../tables/task'
import { things } from '../../tables/things'
import { landWarCity } from '../../tables/world/landWar'
import { legionOf } from '../legion/legions'
import { commands } from '../social/chat'
import * as map from './land-war-field'
import { goOn, reportsFor, settle, strengthenedIn, tellPlayer } from './land-war-moves'

const { LAND_WAR_ATK: ATTACK, LAND_WAR_DEF: DEFENCE } = BattleType
const MINUTE = 60
/** What the first victories of a day bring, and a city that falls. */
const MOST_SPOILS = 20
const SPOILS = things([COIN, 10_000], [MERIT, 5])
const CITY_SPOILS = things([COIN, 30_000], [MERIT, 20])
/**
 * How many victories have been paid today. Defeats and fights by others who were sent do not count
 * towards it.
 */
const spoiled = today('landWarSpoils', () => ({ num: 0 }))
/** Whoever was sent somewhere rests. */
const REST = 30 * MINUTE
/**
 * The season is the start time for which periods were counted, and 0 matches none, so a newcomer
 * gets his full orders. The periods are kept for each kind of order, in the row order of
 * battleItem.
 */
const state = own('landWar', () => ({ season: 0, periods: [0, 0], orders: ORDERS.all as number }))

/** The field as it is now, for somebody who takes part. */
const now = (me: Me) => {
  // Has to come first: it plays what has happened since the last request, and owners and places
  // read before it would be out of date.
  goOn(me)
  const { group, field } = map.fieldOf(me)
  return { group, field, place: map.placeOf(me), camp: map.campOf(me.player.id) }
}
/**
 * For whoever must take part: place 0 means that he stands nowhere on the field, as between two
 * seasons. Requests that only look at the map use now instead.
 */
const engaged = (me: Me) => {
  const seen = now(me)
  if (!seen.place) refuse('over')
  return seen
}

// ---- Orders

/** They come back one by one, as long as the player holds fewer than he may; a new season brings all of them. */
const refill = (me: Me) => {
  const season = map.seasonNow()
  if (!season) return
  const mine = state(me)
  map.season.battleItem.forEach(({ id, num: most }, i) => {
    // Whole periods since the season began. If one takes 15 minutes, 50 minutes make 3; with 1
    // counted before, 2 are due.
    const periods = Math.floor((clock.second() - season.start) / MINUTE / map.season.itemRecover[i]!)
    const more = mine.season === season.start ? periods - mine.periods[i]! : most
    // Never more than there is room for: with a limit of 5, 4 in the bag and 2 due, he gets 1.
    // Holding more than the limit gives a negative number, and nothing happens.
    const missing = Math.min(more, most - me.count(id))
    if (missing > 0) me.give([{ id, num: missing }])
    // Counted even when the bag was full, so time spent with full orders is not saved up for
    // later.
    mine.periods[i] = periods
  })
  // Set only after the loop, because both kinds of order compare with the old season.
  mine.season = season.start
}
const ordersOf = (me: Me) => {
  refill(me)
  return { attackReward: me.count(ATTACK_ORDER), movementReward: me.count(MOVE_ORDER) }
}

// ---- The map

/** A city that was held from the start has never been taken. */
const toldCity = ({ season }: map.Field, { camp: alliance, since, until }: map.City) => ({
  alliance,
  occupyTime: alliance && since > season ? 1000 * since : 0,
  warEndTime: 1000 * until,
})
/** Changes whenever there is something new to see on the map. */
const beat = () => [map.warNow(), map.versions(), Math.floor(clock.second() / (map.seasonNow()?.pace ?? MINUTE))]
// The same beat also decides in baseInfo whether the last answer still holds.
ringAt(beat)
const lookAt = (me: Me) => {
  const { group, field, place, camp } = now(me)
  const season = map.seasonNow()
  // Counted once for the whole field rather than city by city.
  const sizes = map.sizesOf(field)
  return {
    activityTableId: map.ROW,
    mid: map.numberOf(field.season),
    starTime: season?.start ?? 0,
    endTime: season?.end ?? 0,
    nextTime: map.nextStart(),
    ...ordersOf(me),
    cellBaseData: Object.entries(field.cities).map(([key, city]) => {
      const id = Number(key)
      // Who stands there is told only when a single city is asked for; the map needs no more than
      // the number.
      return { id, garrison: sizes[id] ?? 0, players: [], ...toldCity(field, city) }
    }),
    myGarrisonCellId: place,
    myAlliance: camp,
    disType: state(me).orders,
    serverAlliance: map.CAMPS.map((key) => ({ key, value: 0, valueStr: map.serverNameOf(group, key) })),
    serverAccumulatedScore: map.CAMPS.map((key) => ({ key, value: field.scores[key]!, valueStr: '' })),
  }
}
const seen = new Map<number, { of: string; info: ReturnType<typeof lookAt> }>()
/** Most requests change nothing of it: then it is as it was. */
const baseInfo = (me: Me) => {
  const { id } = me.player
  // Whatever lookAt tells must be covered by this string. A new value that changes without it
  // would be told out of date until something else changes.
  const now = () => JSON.stringify([beat(), me.count(ATTACK_ORDER), me.count(MOVE_ORDER), state(me).orders])
  const last = seen.get(id)
  // Returning here skips goOn as well. The war still moves, since the last part of beat changes
  // with every pace, and then the map is built anew.
  if (last?.of === now()) return last.info
  const info = lookAt(me)
  // The string is made again because lookAt itself moves the war on and refills orders. Keeping
  // the earlier one would make the next request build everything a second time.
  seen.set(id, { of: now(), info })
  return info
}
/**
 * What others see of a player. His heroes are those set for defence, as an attacker would meet
 * them, and dispatchEndTime is in seconds, 0 if he never had to rest.
 */
const lordOf = (field: map.Field, id: number) => {
  const { playerName, playerId, head, sex, level, fightValue: totalFightValue, titleWear, wearHeadFrame } = opponentOf(id)
  return {
    serverId: world.players[id]?.server ?? 0,
    playerName,
    playerId,
    head,
    sex,
    level,
    totalFightValue,
    titleWear,
    wearHeadFrame,
    garrison: field.places[id] ?? 0,
    dispatchEndTime: field.rests[id] ?? 0,
    fighterData: heroesOf(id, DEFENCE).map(({ tid: tableId, stars: star, level: rank }) => ({ tableId, star, level: rank })),
  }
}

// ---- Sending somebody

/** Whether he lets this player send him. */
const obeys = (me: Me, id: number) => {
  // Ids without a player in the world have set no orders and can always be sent. For the others,
  // sharing a legion counts only if the sender has one; otherwise two players without any would
  // pass as fellows.
  const player = world.players[id]
  if (!player) return true
  const { orders } = state({ player })
  return orders === ORDERS.all || (orders === ORDERS.legion && !!legionOf(me) && legionOf(me) === legionOf({ player }))
}
/** Somebody of the player's own camp who waits at home, and now sets out. */
const send = (me: Me, field: map.Field, id: number, order: number, count = 1) => {
  // Checks, pays and starts the rest, but moves nobody: the caller does that. The order of steps
  // matters, as a refusal must cost nothing and orders that have come due must be in the bag
  // before they are taken.
  if (!isThere(id) || map.campOf(id) !== map.campOf(me.player.id) || !obeys(me, id)) refuse('unknown')
  if (!map.isHome(field.places[id] ?? 0)) refuse('marching')
  if ((field.rests[id] ?? 0) > clock.second()) refuse('cooling')
  refill(me)
  me.take([{ id: order, num: count }])
  field.rests[id] = clock.second() + REST
  me.did(COUNT.warOrders)
}

rivals[ATTACK] = (me, param) => {
  const { city, player } = readAim(param)
  const { group, field, place, camp } = engaged(me)
  const { camp: holder } = map.cityOf(field, city)
  // What counts is where the sender stands, even if somebody else is to fight. Homes cannot be
  // attacked at all.
  if (map.isHome(city) || !landWarCity[place]!.link.includes(city)) refuse('unknown')
  if (map.friendsIn(field)(camp, holder)) refuse('friends')
  // The order is spent before the fight, so it is gone even if the one who was sent loses.
  if (player) send(me, field, player, ATTACK_ORDER)
  const by = player || me.player.id
  // Only the first of the garrison fights. An empty city gives undefined, hence no teams against
  // the attacker.
  const [defender] = map.garrisonOf(field, city)
  const teams = player ? defendersOf(player, ATTACK) : ranks.teamsOf(me, ATTACK)
  // The defender is strengthened by the city he holds, and a player who fights himself by the one
  // he stands in. Somebody sent from home fights without that.
  return {
    teams: defender ? defendersOf(defender, DEFENCE).map((team) => strengthenedIn(field, city, team)) : [],
    mine: player ? teams : teams.map((team) => strengthenedIn(field, place, team)),
    defender: defender && world.players[defender] ? defender : undefined,
    after(won) {
      // Nobody there to beat counts as a victory, whatever the fight says.
      const isWon = won || !defender
      me.did(COUNT.warFights)
      const hasFallen = settle(me, { group, field, city, by }, isWon, defender)
      // Only victories of his own bring spoils, up to 20 a day: with 19 paid the next is still
      // paid, with 20 it is not. A fallen city brings the greater spoils instead of the usual ones
      // and uses up one of the 20 all the same.
      const isSpoiling = isWon && !player && spoiled(me).num < MOST_SPOILS
      if (isSpoiling) spoiled(me).num++
      const rewards = isSpoiling ? (hasFallen ? CITY_SPOILS : SPOILS) : []
      if (player) tellPlayer(player, REPORT.order, city, me.player.id, player)
      const { playerName: targetName = '', head: targetHead = '' } = defender ? opponentOf(defender) : {}
      return { result: Number(isWon), rewards, extraInfo: { targetName, targetHead } }
    },
  }
}

/** A season of so many minutes begins at once. */
commands.landwar = (_, minutes = 10) => map.beginSeason(minutes)

opens(PC.LAND_WAR, ATTACK)
export default answers(PC.LAND_WAR, {
  LAND_WAR_BASE_INFO: keepTold('LAND_WAR_BASE_INFO', baseInfo),
  LAND_WAR_BATTLE_ITEM: ordersOf,
  LAND_WAR_CITY_INFO(me, id) {
    const { field } = now(me)
    const garrison = map.garrisonOf(field, id)
    const players = garrison.map((one) => lordOf(field, one))
    return { city: { id, garrison: garrison.length, players, ...toldCity(field, map.cityOf(field, id)) } }
  },
  LAND_WAR_STATION(me, city, player) {
    const { field, place, camp } = engaged(me)
    const { camp: holder, until } = map.cityOf(field, city)
    const id = player || me.player.id
    const from = player ? (field.places[player] ?? 0) : place
    if (!map.friendsIn(field)(camp, holder)) refuse('lost') // since the map was shown
    // Somebody without a place counts as starting where the sender stands, which engaged has made
    // sure is not 0.
    if (from === city || !map.reachedFrom(field, from || place, camp).has(city)) refuse('unknown')
    // Homes take in any number. Elsewhere the last free place can be taken, but with as many there
    // as the city has room for the move is refused.
    if (!map.isHome(city) && map.garrisonOf(field, city).length >= landWarCity[city]!.garrison) refuse('full')
    const isAtWar = until > clock.second()
    // Sending another costs one order, or the higher number of the second row if the city is at
    // war. Going oneself is free in peace and costs the first row in war. send refills by itself,
    // so only the other branch has to do it.
    if (player) send(me, field, player, MOVE_ORDER, isAtWar ? map.season.migrateItem[1]!.num : 1)
    else if (isAtWar) {
      refill(me)
      me.take([map.season.migrateItem[0]!])
    }
    // Only after payment, so that whoever lacks the orders stays where he is.
    map.stand(field, id, city)
    if (player) tellPlayer(player, REPORT.order, city, me.player.id, player)
    return ordersOf(me)
  },
  LAND_WAR_DISPLAYERS(me) {
    const { field, camp } = engaged(me)
    const all = Object.keys(field.places)
      .map(Number)
      .filter((id) => id !== me.player.id && isThere(id) && map.campOf(id) === camp && obeys(me, id))
    const isWaiting = (id: number) => Number(map.isHome(field.places[id]!))
    // Those at home come first because only they can be sent; among equals the stronger one leads.
    const order = all.sort((a, b) => isWaiting(b) - isWaiting(a) || map.powerOf(b) - map.powerOf(a))
    return { players: order.slice(0, MOST_LISTED).map((id) => lordOf(field, id)) }
  },
  LAND_WAR_DISPATCH_TYPE(me, type) {
    // A value that is none of these would match nothing in obeys, and nobody could send him any
    // more.
    if (!Object.values(ORDERS).includes(type)) refuse('unknown')
    state(me).orders = type
    return { disType: type }
  },
  LAND_WAR_LOGS: (me) => reportsFor(me, now(me).group),
})
/**
 * Declared below its use, which works because the handler reads it only when a request comes, long
 * after loading.
 */
const MOST_LISTED = 30
