/*
 * Plays the land war from the outside: lords built by lordOf send requests and fight, and the
 * replies are checked against the rules of the field. A test first begins a season, then lets its
 * lords ask something, since requests are what bring the war up to the present. Time is a faked
 * Date plus clock.shift, which tests push forward to let orders return or a season end. The last
 * test also writes owners and places straight into the shared field, to set up an alliance that
 * play would hardly bring about on demand.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { ATTACK_ORDER, aimText, MOST_ORDERS, MOVE_ORDER, ORDERS, REPORT } from '#features/world/land-war/rules'
import type { Reply } from '#net/messages'
import { clock } from '../../server/clock'
import { landWarCity } from '../../tables/world/landWar'
import { fighterWith, REFUSED } from '../pve/trials.fixture'
import war from './land-war'
import { beginSeason, campOf, fieldOf, homeOf, season } from './land-war-field'

const KIND = BattleType.LAND_WAR_ATK
/**
 * The shift as it was on loading. Tests add to clock.shift, so without putting this back a later
 * test would begin in a moved time.
 */
const { shift } = clock
let minute = 0
/** Each test has a season of its own; its course depends on when it begins. */
beforeEach(() => {
  // Only Date is faked, so real timers still run. Months count from 0, so 11 is December; the
  // first test starts at 08:00 UTC, the second at 08:01.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.UTC(2026, 11, 24, 8, minute++) })
})
afterEach(() => {
  clock.shift = shift
  vi.useRealTimers()
})
type Info = Reply<'LAND_WAR_BASE_INFO'>
/** A lord of a server, in a season that has just begun. Each server of three is a camp. */
const lordOf = (id: number, server: number, level = 200) => {
  const one = fighterWith(id, level, war)
  one.player.server = server
  const info = () => one.ask('LAND_WAR_BASE_INFO') as Info
  const cityInfo = (city: number) => (one.ask('LAND_WAR_CITY_INFO', city) as Reply<'LAND_WAR_CITY_INFO'>).city
  const goTo = (city: number) => one.ask('LAND_WAR_STATION', city, 0)
  /** A friendly city on the border, and an enemy's beside it; the player stands in the first. */
  const atBorder = () => {
    const { cellBaseData, myAlliance } = info()
    const campOf = (city: number) => cellBaseData.find((other) => other.id === city)!.alliance
    // Homes are left out because they cannot be attacked, so a border made of them alone would be
    // of no use.
    const isEnemy = (city: number) => campOf(city) !== myAlliance && !landWarCity[city]!.identify
    for (const { id, alliance, garrison } of cellBaseData) {
      const target = landWarCity[id]!.link.find(isEnemy)
      // Passes over cities of others, homes, cities without an enemy beside them, and full ones,
      // where a request to move in would be refused.
      if (alliance !== myAlliance || landWarCity[id]!.identify || !target || garrison >= landWarCity[id]!.garrison) continue
      // An accepted move answers with the orders that are left, an object. With any other answer
      // the search goes on to the next city.
      if (typeof goTo(id) === 'object') return { from: id, target }
    }
    throw new Error('no border')
  }
  return { ...one, info, cityInfo, goTo, atBorder }
}

test('from a city on the border a player beats one defender after the other; then it falls, and he moves in', () => {
  beginSeason(1000)
  const { info, cityInfo, goTo, fight, ask, atBorder } = lordOf(1_004_280, 1)
  expect(landWarCity[info().myGarrisonCellId]!.identify, 'he comes home first').toBe(1)
  const { from, target } = atBorder()
  // A city held by another camp and not linked to where he stands. Looking it up by id - 1 relies
  // on the cities being listed by id from 1 without gaps.
  const far = Object.values(landWarCity).find(({ id, link }) => !link.includes(from) && info().cellBaseData[id - 1]!.alliance > 1)!
  expect([fight(KIND, aimText(far.id)), fight(KIND, aimText(from)), goTo(target)], 'too far, his own, an enemy’s').toEqual(
    Array(3).fill(REFUSED),
  )
  const defenders = cityInfo(target).garrison
  // Each victory takes one defender away: with 3 of them the city shows 3, 2 and 1 before the
  // fights, and the third victory makes it fall.
  for (let left = defenders; left > 0; left--) {
    expect(cityInfo(target).garrison).toBe(left)
    expect(fight(KIND, aimText(target))).toBe(1)
  }
  // An empty city skips the loop, yet still takes one fight, which is won without an opponent.
  if (!defenders) expect(fight(KIND, aimText(target))).toBe(1)
  expect(info().myGarrisonCellId).toBe(target)
  // The garrison of 1 is the conqueror himself.
  expect(cityInfo(target)).toMatchObject({ alliance: 1, garrison: 1, players: [{ playerId: 1_004_280 }] })
  const { myLogs, logs } = ask('LAND_WAR_LOGS') as Reply<'LAND_WAR_LOGS'>
  expect([myLogs[0], logs[0]]).toEqual(Array(2).fill(expect.objectContaining({ type: REPORT.fall, cityId: target, camp: 1 })))
})

test('orders send others from home, who rest afterwards; they come back by and by', () => {
  beginSeason(1000)
  const { info, ask, fight, atBorder, player } = lordOf(1_004_281, 2)
  const { from, target } = atBorder()
  const { players } = ask('LAND_WAR_DISPLAYERS') as Reply<'LAND_WAR_DISPLAYERS'>
  // Those waiting at home are listed before those in the field, so the first two can be sent.
  const [first, second] = players
  const away = players.find(({ garrison }) => !landWarCity[garrison]!.identify)!
  // The one sent may win or lose; what matters here is that the fight takes place and costs an
  // order.
  expect(fight(KIND, aimText(target, first!.playerId))).toEqual(expect.any(Number))
  expect(info().attackReward).toBe(MOST_ORDERS - 1)
  // The first rests for 30 minutes after being sent, and the other does not stand at home. Neither
  // refusal costs an order, as the next count shows.
  expect([fight(KIND, aimText(target, first!.playerId)), fight(KIND, aimText(target, away.playerId))], 'resting, in the field').toEqual([
    REFUSED,
    REFUSED,
  ])
  expect(ask('LAND_WAR_STATION', from, second!.playerId)).toEqual({ attackReward: MOST_ORDERS - 1, movementReward: MOST_ORDERS - 1 })
  clock.shift += 15 * 60_000
  expect(info()).toMatchObject({ attackReward: MOST_ORDERS, movementReward: MOST_ORDERS })
  player.bag[ATTACK_ORDER] = player.bag[MOVE_ORDER] = 0
  expect(fight(KIND, aimText(target, second!.playerId)), 'without an order').toEqual(REFUSED)
  clock.shift += 45 * 60_000
  // One comes back for each 15 minutes, so 45 minutes after the bag was emptied there are 3. The
  // quarter of an hour before had already been counted by the earlier info().
  expect(info()).toMatchObject({ attackReward: 3, movementReward: 3 })
})

test('whoever wants to go nowhere is sent nowhere', () => {
  beginSeason(1000)
  const [one, other] = [lordOf(1_004_282, 3), lordOf(1_004_283, 3)]
  // The list is drawn from players with a place on the field, so the other one has to ask for
  // something before he can be found there.
  other.info()
  const listed = () => (one.ask('LAND_WAR_DISPLAYERS') as Reply<'LAND_WAR_DISPLAYERS'>).players.map(({ playerId }) => playerId)
  one.player.own.strength = other.player.own.strength = { value: 1e12 } // the strongest come first
  expect(listed()).toContain(1_004_283)
  expect(other.ask('LAND_WAR_DISPATCH_TYPE', ORDERS.nobody)).toEqual({ disType: ORDERS.nobody })
  // Leaving him off the list is not enough: naming his id in the request must be refused as well.
  // The list is read first, before atBorder moves the asking player.
  expect([listed().includes(1_004_283), one.fight(KIND, aimText(one.atBorder().target, 1_004_283))]).toEqual([false, REFUSED])
})

test('others move the war along; between two seasons the map lies still, and nobody takes part', () => {
  beginSeason(10)
  const { info, fight } = lordOf(1_004_284, 1)
  const owners = () => info().cellBaseData.map(({ alliance }) => alliance)
  const before = owners()
  // Half of the ten minutes pass at once; the next reading of the map has to catch up on all of
  // them.
  clock.shift += 5 * 60_000
  const now = owners()
  expect(now.filter((camp, i) => camp !== before[i]).length).toBeGreaterThan(3)
  for (const { id, identify, alliance } of Object.values(landWarCity)) if (identify) expect(now[id - 1], 'homes never fall').toBe(alliance)
  // to a Sunday between two seasons
  const week = clock.week() + 1 + ((clock.week() + 1) % 2 ? 0 : 1)
  // The week chosen above is the next one with an odd number: from week 10 it is 11, from week 11
  // it is 13. Six days after its Monday is Sunday. The difference is in seconds and the shift in
  // milliseconds, hence the factor.
  clock.shift += 1000 * (clock.startOf(clock.monday(week) + 6) - clock.second())
  const end = owners()
  // Place 0 means that he stands nowhere. The next season starts on the following Monday, 36,000
  // seconds or ten hours into the day.
  expect(info()).toMatchObject({ myGarrisonCellId: 0, endTime: 0, nextTime: clock.startOf(clock.monday(week + 1)) + 36_000 })
  expect(fight(KIND, aimText(4))).toEqual(REFUSED)
  clock.shift += 3_600_000
  expect(owners()).toEqual(end)
})

test('whoever stands in an ally’s city goes home when the alliance ends', () => {
  beginSeason(1000)
  const [one, guest] = [lordOf(1_004_285, 1), lordOf(1_004_286, 1)]
  one.info()
  const { field } = fieldOf(one)
  // Two neighbours of the first camp's home: one to be conquered, the other to be held by the ally
  // who takes the guest in.
  const [target, host] = landWarCity[homeOf(1)]!.link
  const rest = Object.keys(landWarCity)
    .map(Number)
    .filter((id) => !landWarCity[id]!.identify && id !== target && id !== host)
  // The target, the limit less 2 others and the home make up exactly the limit. Were it 10, that
  // is 1 + 8 + 1; losing the target leaves 9, and the alliance against that camp ends.
  const strong = [target!, ...rest.slice(0, season.alliance - 2)] // with its home just too many
  for (const id of [...rest, target!, host!]) field.cities[id]!.camp = id === host ? 3 : strong.includes(id) ? 2 : 0
  // With everybody at home nobody stands in the target, so a single fight takes it.
  for (const id of Object.keys(field.places).map(Number)) field.places[id] = homeOf(campOf(id))
  expect([guest.goTo(target!), guest.goTo(host!)]).toEqual([REFUSED, expect.any(Object)])
  expect([one.fight(KIND, aimText(host!)), guest.info().myGarrisonCellId]).toEqual([REFUSED, host])
  expect([one.fight(KIND, aimText(target!)), guest.info().myGarrisonCellId]).toEqual([1, homeOf(1)])
})
