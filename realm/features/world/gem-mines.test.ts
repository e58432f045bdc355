/*
 * Plays the mines through the requests and fights that a client would send, and checks the answers
 * and the player's own state. Time passes only by raising clock.shift, so hours of digging,
 * resting or raiding take no waiting. Each test goes to a day of its own with goTo and makes its
 * own player with miner, and free finds it a mine that nobody holds. Mines belong to the shared
 * world, however, so what one test leaves behind can still be there in the next.
 */
import { afterEach, expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { clock } from '../../server/clock'
import { goTo } from '../../server/test-player'
import mines from './gem-mines'
import { mineOf } from './gem-mines-holders'
import { addPoints } from './gem-mines-season'
import '../main/idle'
import { JADE } from '../../tables/things'
import { fighterWith, REFUSED } from '../pve/trials.fixture'

const KIND = BattleType.MINE_FIGHT
const CRYSTAL = 28
const HOUR = 3_600_000
const { shift } = clock
// Tests only ever push the clock forward, so it is set back to where it stood when this module was
// loaded.
afterEach(() => {
  clock.shift = shift
})
const veins = Array.from({ length: 10 }, (_, i) => 10_101 + i)
/** Now and then strangers hold them all, for eight hours. */
const free = (): number => {
  const id = veins.find((id) => !mineOf(id).holder)
  if (id) return id
  clock.shift += 8 * HOUR
  return free()
}
interface Info {
  mineHaveNum: number
  mineMaxLevel: number
  remainRobTimes: number
  defenseFighters: number[]
  restInfos: { key: number }[]
  haveGainFull: number
}
/**
 * info asks anew on each call, so it shows the state after the latest step. The default level of
 * 200 is meant to win; a lower one makes a loser.
 */
const miner = (id: number, level = 200) => {
  const one = fighterWith(id, level, mines)
  return { ...one, info: () => one.ask('MINE_GET_INFO') as Info }
}

test('a mine yields while heroes guard it, who can do nothing else there; its output is taken once', () => {
  goTo(3)
  const { ask, fight, info, player, give } = miner(1_005_001)
  const id = free()
  // The entries run in order: a mine of another area is refused to a beginner, a free one is won,
  // and a second is refused while the first is held.
  expect([fight(KIND, '10201'), fight(KIND, String(id)), fight(KIND, String(free()))]).toEqual([REFUSED, 1, REFUSED])
  expect(info()).toMatchObject({ mineHaveNum: 1, mineMaxLevel: 1, remainRobTimes: 5, haveGainFull: 0, restInfos: [] })
  expect(info().defenseFighters).toHaveLength(5)
  const before = player.values[CRYSTAL]!
  clock.shift += HOUR
  // An hour brings 18, as things and as points alike; the half hour further down brings 9.
  expect(ask('MINE_COLLECT', 0)).toMatchObject({ rewards: expect.arrayContaining([{ key: CRYSTAL, value: 18 }]), score: 18 })
  expect([ask('MINE_COLLECT', 0), player.values[CRYSTAL]! - before]).toEqual([{ rewards: [], score: 0 }, 18])
  clock.shift += HOUR / 2
  expect(ask('MINE_GIVE_UP', id)).toMatchObject({ score: 9 })
  // The mine is no longer his, so it can't be given up again, and the five who guarded it can't
  // fight yet.
  expect([ask('MINE_GIVE_UP', id), fight(KIND, String(id))], 'while they rest').toEqual([REFUSED, REFUSED])
  expect([info().mineHaveNum, info().defenseFighters, info().restInfos.length]).toEqual([0, [], 5])
  give([JADE, 15])
  const jade = player.values[JADE]!
  const tired = info().restInfos[0]!.key
  // Waking somebody who is awake is answered but costs nothing: of 15 jade, 10 are gone after two
  // requests.
  for (const _ of [1, 2]) ask('MINE_END_REST', tired) // the second time he is awake
  expect([info().restInfos.length, jade - player.values[JADE]!]).toEqual([4, 10])
  // Twelve minutes are enough for the other four to have rested.
  clock.shift += HOUR / 5
  expect(fight(KIND, String(id))).toBe(1)
})

test('players take mines from each other: the loser keeps most of the output, sees the fight and may take revenge', () => {
  goTo(4)
  // Level 60 against 200, so that the robbery succeeds.
  const [one, other] = [miner(1_005_002, 60), miner(1_005_003)]
  const id = free()
  expect([one.fight(KIND, String(id)), other.fight(KIND, String(id))], 'a new owner is left alone').toEqual([1, REFUSED])
  clock.shift += HOUR
  expect([other.fight(KIND, String(id)), other.info().remainRobTimes, one.info().mineHaveNum]).toEqual([1, 4, 0])
  const [lost] = (one.ask('MINE_GET_LOG_LIST') as { records: { type: number; robberId: number; reportId: number }[] }).records
  expect(lost).toMatchObject({ type: 0, mineId: id, robberId: other.player.id })
  // The loser's report tells the fight from his side, hence the result 0.
  expect(one.ask('REPLAY_BATTLE_REPORTS', 4, lost!.reportId)).toMatchObject({ result: 0 })
  // Letters lie somewhere in the player's own state, so the search goes through all of it as text.
  expect(JSON.stringify(one.player.own)).toContain('矿脉失守')
})

test('strangers come for mines, too, whether or not their owner is there', () => {
  goTo(5)
  const weak = miner(1_005_004)
  const id = free()
  expect(weak.fight(KIND, String(id))).toBe(1)
  // Guards this weak lose to whichever stranger comes within the eleven hours.
  for (const hero of weak.player.own.heroes as { level: number }[]) hero.level = 1
  clock.shift += 11 * HOUR
  expect(weak.info().mineHaveNum).toBe(0)
  expect(weak.ask('MINE_GET_LOG_LIST')).toMatchObject({ records: [{ type: 0, mineId: id, reportId: expect.any(Number) }] })
})

test('raids are few, and more can be bought; robbers are beaten once and make all mines yield more', () => {
  goTo(6)
  const { ask, fight, info, give } = miner(1_005_005)
  fight(KIND, String(free()))
  clock.shift += HOUR
  const places = [1, 2, 3].flatMap((line) => {
    const { robbers } = ask('MINE_GET_LOT_INFO', line, 1) as { robbers: number[] }
    return robbers.flatMap((tid, i) => (tid ? `${line}_1_${i + 1}` : []))
  })
  expect([fight(KIND, places[0]!), fight(KIND, places[0]!), info().remainRobTimes]).toEqual([1, REFUSED, 4])
  const output = () => (ask('MINE_GET_MY_LIST') as { mines: { rewards: { value: number }[] }[] }).mines[0]!.rewards[0]!.value
  const plain = output()
  clock.shift += HOUR
  // The first hour, before the victory over the robber had time to count, brought 18; the second
  // must add more than that.
  expect([plain, output() - plain > plain]).toEqual([18, true])
  expect(ask('MINE_BUY_RAID'), 'without jade').toEqual(REFUSED)
  give([JADE, 1000])
  expect([ask('MINE_BUY_RAID'), info().remainRobTimes, ask('MINE_BUY_MINE')]).toEqual([{}, 5, {}])
})

test('deep mines take two teams and more than one victory; a season ends with letters', () => {
  goTo(8)
  const { ask, fight, player } = miner(1_005_006)
  // It has to be a held mine, as the checks below follow its defence down to a change of holder.
  const deep = Array.from({ length: 10 }, (_, i) => 10_501 + i).find((id) => mineOf(id).holder)!
  // Asked first so that gemMines is there: Object.assign throws when its target is undefined.
  ask('MINE_GET_INFO')
  Object.assign(player.own.gemMines as object, { level: 4 })
  expect(fight(KIND, String(deep)), 'with a single team').toEqual(REFUSED)
  const [lineup] = (player.own.lineups as Record<number, { list: number[] }[]>)[BattleType.MAIN_INS_FIGHT]!
  const second = [301, 302, 303].map((tid, i) => ({ pid: 9_000_001 + i, tid, level: 200, stars: 9, fightValue: 0 }))
  ;(player.own.heroes as object[]).push(...second)
  // The first team is borrowed from the main lineup, under key 1. The second has three heroes and
  // six empty places.
  Object.assign(player.own.lineups as object, {
    [KIND]: [
      { ...lineup, key: 1 },
      { key: 2, camp: 1, list: [...second.map(({ pid }) => pid), 0, 0, 0, 0, 0, 0] },
    ],
  })
  // One victory leaves the holder in place with a defence of 50; the next one takes the mine.
  expect([fight(KIND, String(deep)), mineOf(deep)]).toMatchObject([1, { defence: 50, holder: expect.any(Number) }])
  expect([fight(KIND, String(deep)), mineOf(deep).holder]).toEqual([1, player.id])
  // Far more than strangers reach in a week, so the first place is certain.
  addPoints(player.id, 100_000)
  expect(ask('MINE_GET_RANK_LIST', 1)).toMatchObject({
    list: expect.arrayContaining([expect.objectContaining({ playerId: player.id, rank: 1 })]),
  })
  clock.shift += 7 * 24 * HOUR
  expect(ask('MINE_GET_RANK_LIST', 1)).toMatchObject({ score: 0 })
  expect(JSON.stringify(player.own)).toContain('宝矿之争个人奖励')
})
