/*
 * These tests drive the artifact requests through a test player: `give` fills the bag, `ask` sends
 * one request and returns its answer or an error code, and the state is then read back from the
 * list, the bag or a hero's fight value. Several go further and run a fight, because skins and
 * lineups show their effect there. The last one calls the pure rule `placed` directly. Within a
 * test the steps build on one another, so changing a given amount shifts the expectations after
 * it.
 */
import { expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { BuffEvent } from '#battle/events'
import { placed } from '#features/gear/artifacts/rules'
import { fight, type Team } from '../../fights/fight'
import { holdersOf, ranks } from '../../fights/rivals'
import { playerWith } from '../../server/test-player'
import { errors } from '../../tables/error'
import { JADE } from '../../tables/things'
import { heroes } from '../heroes/heroes'
import lineups, { lent } from '../main/lineups'
import artifacts from './artifacts'

const IRON = 131_011
const SPIRIT_JADE = 131_012
const FIRE = 131_013
const SWORD = 131_001
const SHARD = 131_021

test('an artifact wakes, is strengthened as far as its talent allows, forged, and rolled back for what it has cost', () => {
  const { player, ask, give } = playerWith(1_000_071, artifacts, lineups)
  const now = () => (ask('ARTIFACT_LIST') as { artifacts: object[] }).artifacts[0]
  const power = () => heroes({ player })[0]!.fightValue
  // Strengthening needs an entry that the first star-up creates, hence `unknown`; the star-up
  // itself does find the artifact and fails on its price, hence `items`.
  expect(ask('ARTIFACT_STRENGTHEN', 1, 1)).toBe(errors.unknown.code)
  expect(ask('ARTIFACT_STAR_UP', 1)).toBe(errors.items.code)
  const bare = power()
  give([SWORD, 40], [IRON, 1000], [SPIRIT_JADE, 10], [FIRE, 100], [1, 1_000_000], [JADE, 150])
  ask('ARTIFACT_STAR_UP', 1)
  expect(now()).toMatchObject({ id: 1, starLevel: 1, strengthenLevel: 0 })
  expect(power()).toBeGreaterThan(bare)
  expect(ask('ARTIFACT_STRENGTHEN', 1, 6)).toBe(errors.early.code) // the sixth level needs talent; nothing is paid
  // Five steps have already called `me.take` when the sixth refuses, so the full 1000 shows that a
  // refused request leaves no part of it paid.
  expect(player.bag[IRON]).toBe(1000)
  ask('ARTIFACT_STRENGTHEN', 1, 5)
  ask('ARTIFACT_TALENT', 1, 3)
  // Three infusions bring the progress to 60; the two that follow complete the talent, which turns
  // into level 1 with progress 0, and a further one is refused because strengthening is next
  // again.
  expect(now()).toMatchObject({ strengthenLevel: 5, talentLevel: 0, talentProgress: 60 })
  ask('ARTIFACT_TALENT', 1, 2)
  expect(ask('ARTIFACT_TALENT', 1, 1)).toBe(errors.early.code)
  expect(ask('ARTIFACT_FORGE', 1, 11)).toBe(errors.early.code) // the second stage needs level 10
  ask('ARTIFACT_FORGE', 1, 2)
  expect(now()).toMatchObject({ strengthenLevel: 5, talentLevel: 1, talentProgress: 0, forgeLevel: 2 })
  ask('ARTIFACT_BACK_LEVEL', 1)
  expect(now()).toMatchObject({ starLevel: 1, strengthenLevel: 0, talentLevel: 0, forgeLevel: 0 })
  // Everything spent on strengthening, talent and forging is back to the given amounts. The star
  // is not refunded, and the fee shows in the next line: 150 less 100 leaves 50.
  expect([IRON, SPIRIT_JADE, FIRE].map((id) => player.bag[id])).toEqual([1000, 10, 100])
  expect(player.values[JADE]).toBe(50)
  // With all three levels at zero there is nothing to refund, so no second fee is taken.
  expect(ask('ARTIFACT_BACK_LEVEL', 1)).toBe(errors.early.code)
})

test('a skin strengthens everybody, changes what its artifact does in a fight, and leaves pieces behind', () => {
  const { player, ask, give } = playerWith(1_000_073, artifacts, lineups)
  const [FIRE_SKIN, MIRROR_SKIN] = [1, 3]
  give([SWORD, 20], [SHARD, 40])
  expect(ask('ARTIFACT_SKIN_ACTIVATE', FIRE_SKIN)).toBe(errors.unknown.code) // its artifact still sleeps
  ask('ARTIFACT_STAR_UP', 1)
  ask('ARTIFACT_ARRANGE_SAVE', 1, [1, 0, 0], 0)
  const power = () => heroes({ player })[0]!.fightValue
  // Fights with the player's first team and reports which skin the artifact wore and whether unit
  // 21 added a buff in the first round. That pair tells a skin that is merely shown from one that
  // acts.
  const strike = () => {
    const [own] = ranks.teamsOf({ player }, 1)
    const { report } = fight('skin', own!, holdersOf(30_101))
    const { skinId } = report.artifacts[0]!
    const events = report.rounds[0]!.actions.find(({ unitId }) => unitId === 21)!.effectResults.flatMap(({ events }) => events)
    return [skinId, events.some(({ type }) => type === BuffEvent.ADDBUFF)]
  }
  const bare = power()
  expect(strike()).toEqual([0, false])
  const { data } = ask('ARTIFACT_SKIN_ACTIVATE', FIRE_SKIN) as { data: object }
  expect(data).toMatchObject({ id: 1, skinId: FIRE_SKIN, activatedSkins: [{ key: FIRE_SKIN, value: 0 }] })
  // Activation costs all 40 pieces. A thing that is used up disappears from the bag, so the count
  // is undefined and not 0.
  expect([strike(), power() > bare, player.bag[SHARD]]).toEqual([[FIRE_SKIN, true], true, undefined])
  expect(ask('ARTIFACT_SKIN_WEAR', 1, MIRROR_SKIN)).toBe(errors.unknown.code)
  expect(ask('ARTIFACT_SKIN_LEVELUP', FIRE_SKIN)).toBe(errors.items.code)
  ask('ARTIFACT_SKIN_DECOMPOSE', FIRE_SKIN)
  // Taking the skin apart returns 20 of the 40 pieces, and both the fight and the power are as
  // they were before it.
  expect([strike(), power(), player.bag[SHARD]]).toEqual([[0, false], bare, 20])
})

test('a lineup holds what the player owns, each once', () => {
  const { player, ask, give } = playerWith(1_000_072, artifacts, lineups)
  give([SWORD, 20])
  ask('ARTIFACT_STAR_UP', 1)
  // Refused in turn: an artifact that the player lacks, the same one twice, and a list of ten
  // places.
  for (const ids of [[2, 0, 0], [1, 1, 0], Array(10).fill(0)]) expect(ask('ARTIFACT_ARRANGE_SAVE', 1, ids, 0)).toBe(errors.unknown.code)
  ask('ARTIFACT_ARRANGE_SAVE', 1, [0, 1, 0], 0)
  expect(ask('ARTIFACT_ARRANGE_INFO', 7)).toEqual({ type: 7, ids: [0, 1, 0] }) // as in the main stages
  const { pid } = heroes({ player })[0]!
  // This save carries `[1, 0, 0]` while type 7 still follows the main stages. If it were stored,
  // the later change of type 1 would no longer show up under type 7.
  ask('LINEUP_SAVE', 7, [`1_1_[${pid},0,0,0,0,0,0,0,0]`], [1, 0, 0], '', 0)
  ask('ARTIFACT_ARRANGE_SAVE', 1, [0, 0, 1], 0)
  expect(ask('ARTIFACT_ARRANGE_INFO', 7), 'an editor that still showed the old ones changes nothing').toEqual({ type: 7, ids: [0, 0, 1] })
})

test('an event lends heroes and artifacts for its fight alone', () => {
  const { player, ask } = playerWith(1_000_074, artifacts, lineups)
  const { pid } = heroes({ player })[0]!
  const fightWith = (type: number) => {
    // A negative number stands for a lent hero, so -201 is the one lent under 201. Of the
    // artifacts, 2 is not owned by the player and 99 is dropped even in the event.
    ask('LINEUP_SAVE', type, [`1_1_[${type === EVENT ? -201 : pid},0,0,0,0,0,0,0,0]`], [2, 99, 0], '', type)
    return (player.own.fights as { teams: Team[][] }[]).at(-1)!.teams[0]![0]!.artifacts
  }
  // `fightWith` reads `EVENT` when it is called, so it may be written above this line, but calling
  // it up there would throw.
  const { SEVEN_DAYS_CELE_PASS: EVENT, NORMAL_FIGHT } = BattleType
  lent[EVENT] = () => ({ 201: { tid: 201, level: 1, star: 1 } })
  expect([fightWith(EVENT), fightWith(NORMAL_FIGHT)]).toEqual([
    [2, 0, 0],
    [0, 0, 0],
  ])
  // The lent artifact went into the fight without being saved as an arrangement of the player's.
  expect(ask('ARTIFACT_ARRANGE_INFO', EVENT)).toEqual({ type: EVENT, ids: [] })
  // The event's lineup is saved here but a normal fight is started: the lent hero and artifact
  // stay out, and the player's own hero fights with no artifacts.
  ask('LINEUP_SAVE', EVENT, ['1_1_[-201,0,0,0,0,0,0,0,0]'], [2, 0, 0], '', NORMAL_FIGHT)
  const [own] = (player.own.fights as { teams: Team[][] }[]).at(-1)!.teams[0]!
  expect([own!.warriors.map((one) => one.pid), own!.artifacts]).toEqual([[pid], []])
})

test('a tap puts an artifact into the first empty place, takes it out, or brings it from another team', () => {
  expect(placed([], 1, 5)).toEqual([5, 0, 0])
  expect(placed([4, 0, 6], 1, 5)).toEqual([4, 5, 6])
  // Tapping one that is already in this team empties its place and leaves the others where they
  // are.
  expect(placed([4, 5, 6], 1, 5)).toEqual([4, 0, 6])
  expect(placed([4, 5, 6], 1, 7)).toBeUndefined()
  // Places run on in threes, so team 2 owns the fourth to the sixth: 5 leaves the second place and
  // lands in the fourth.
  expect(placed([4, 5, 6], 2, 5)).toEqual([4, 0, 6, 5, 0, 0])
})
