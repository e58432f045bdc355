/*
 * Runs fights and lineups through the features' own handlers, against a world in memory. A test
 * makes its players, starts battles for them and reads the records that come back; wounds and kept
 * fights are then looked up on the player or in objects that the test shares with a rival. The
 * order of starts matters, since each fight may change what the next one begins with. Players stay
 * in the world and rivals are set in a table that all tests share.
 */
import { expect, test } from 'vitest'
import '#net/all'
import { BattleType } from '#battle/battle-type'
import { heroes } from '../features/heroes/heroes'
import battle from '../features/main/battle'
import lineups from '../features/main/lineups'
import { Me, Refusal } from '../server/play'
import { newId, type Player, world } from '../server/world'
import '../features/main/stages'
import type { Wounds } from './fight'
import { holdersOf, isKept, ranks, rivals } from './rivals'

/**
 * Puts a player straight into the world, where replays and defenders are looked up. Hero pids
 * follow from his id, so that no two players share any: the second hero of player 7 has 701.
 */
const arrive = (tids: number[], level = 1) => {
  const id = newId()
  const player = { id, values: {}, bag: {}, own: {}, spans: {} } as unknown as Player
  world.players[id] = player
  const me = new Me(player)
  player.own.heroes = tids.map((tid, i) => ({ pid: id * 100 + i, tid, level, stars: 5, fightValue: 0 }))
  const pids = heroes(me).map(({ pid }) => pid)
  const start = (type: number, param = '') => battle.NEW_FIGHT_RECORD!(me, type, param)!
  return { me, id, pids, start }
}
/**
 * Only a Refusal counts. Any other error gives false too, so that a crash can't pass for a
 * refusal.
 */
const refused = (run: () => unknown) => {
  try {
    run()
  } catch (error) {
    return error instanceof Refusal
  }
  return false
}

test('a won stage leads to the next one and pays once; its fight may be seen again, by who defended from his own side', () => {
  const { me, start } = arrive([201, 203, 202, 206, 401], 60)
  const first = start(BattleType.MAIN_INS_FIGHT, '30101')
  expect([first.result, first.param, first.battleId, first.rewards?.length]).toEqual([1, '30101', 30_101, 5])
  expect([refused(() => start(BattleType.MAIN_INS_FIGHT, '30101')), refused(() => start(BattleType.MAIN_INS_FIGHT, '30105'))]).toEqual([
    true,
    true,
  ])
  const { id } = (me.player.own.fights as { id: number }[])[0]!
  const again = battle.REPLAY_BATTLE_REPORTS!(me, 1, id)
  expect(again).toEqual({ ...first, reportId: id })
  const other = arrive([206])
  // Camp 2 is the side of who attacked, 1 that of who defended. Somebody who did neither sees it
  // as the attacker does.
  expect(battle.REPLAY_BATTLE_REPORTS!(other.me, 1, id)).toMatchObject({ battleCamp: 2, result: 1 })
  start(BattleType.FRIEND_FIGHT, `${other.id}`)
  // Refused starts keep nothing, so the friendly fight is the second one kept.
  const { id: friendly } = (me.player.own.fights as { id: number }[])[1]!
  expect(battle.REPLAY_BATTLE_REPORTS!(other.me, 1, friendly)).toMatchObject({ battleCamp: 1, result: 0 })
  expect(battle.REPLAY_BATTLE_REPORTS!(arrive([206]).me, 1, friendly)).toMatchObject({ battleCamp: 2, result: 1 })
  expect(refused(() => battle.REPLAY_BATTLE_REPORTS!(me, 1, 5))).toBe(true)
})

test('expeditions leave wounds; two teams give two reports', () => {
  const { start } = arrive([201, 203, 202, 206, 401], 60)
  // Fighters are listed with the life they began with, so wounds from the first fight show only in
  // the second record. The param must stay the same, for the foes' wounds are kept under it.
  const healths = [1, 2].map(() => start(BattleType.RELIC, '1').reports![0]!.fighters!.map(({ hp = 0, maxHp = 1 }) => hp / maxHp))
  expect([healths[0]!.every((share) => share === 1), healths[1]!.some((share) => share < 1)]).toEqual([true, true])
  let isSeen = false
  const after = (_won: boolean, _outcomes: unknown, id: number) => {
    isSeen = isKept(id)
    return {}
  }
  // Both fights must be won for a result of 1: one win of two gives 1 * 2 > 2, which is false.
  rivals[BattleType.NEWTEAM_COPY] = () => ({ teams: [holdersOf(30_101), holdersOf(30_102)], after })
  expect(start(BattleType.NEWTEAM_COPY)).toMatchObject({ reports: [{}, {}], result: 1 })
  expect(isSeen, 'whoever is told of it may see it again').toBe(true)
})

test('wounds go with the heroes; a feature shares a boss among players, heals him and lets him return', () => {
  const boss: Wounds = {}
  const [one, two] = [arrive([201, 401], 60), arrive([203], 60)]
  const mine: Wounds = {}
  const before = rivals[BattleType.LEGION_JIAOFEI]
  // The team is made anew for each fight, but its wounds are the same object, which carries the
  // boss's life from one player to the next. His health of 0.9 counts only until something is
  // noted for him. A team's own wounds go before those kept for the day, so only the first
  // player's heroes are noted in `mine`.
  rivals[BattleType.LEGION_JIAOFEI] = (me) => ({
    teams: [{ warriors: [{ tid: 206, position: 5, level: 150, star: 9, health: 0.9 }], wounds: boss }],
    mine: ranks.teamsOf(me, BattleType.MAIN_INS_FIGHT).map((team) => (me.player.id === one.id ? { ...team, wounds: mine } : team)),
  })
  const bossIn = (record: ReturnType<typeof one.start>) => {
    const { hp = 0, maxHp = 1 } = record.reports![0]!.fighters!.find(({ battleCamp }) => battleCamp === 1)!
    return hp / maxHp
  }
  expect(bossIn(one.start(BattleType.LEGION_JIAOFEI))).toBeCloseTo(0.9, 2)
  // The boss has no pid, so his wounds go by his position, 5.
  const left = boss[5]!
  expect(left).toBeLessThan(0.9)
  expect(Object.keys(mine).map(Number).sort()).toEqual(one.pids)
  expect(bossIn(two.start(BattleType.LEGION_JIAOFEI))).toBeCloseTo(left, 2)
  const [first, second] = one.pids as [number, number]
  // Whoever has 0 is left out of the next fight, and 0.5 lets the other begin with half his life:
  // 5 of 10 below.
  Object.assign(mine, { [first]: 0, [second]: 0.5 })
  boss[5] = 1
  const { fighters = [] } = one.start(BattleType.LEGION_JIAOFEI).reports![0]!
  expect(fighters.map(({ refId, hp = 0, maxHp = 1 }) => [refId, Math.round((10 * hp) / maxHp)])).toEqual([
    [401, 5],
    [206, 10],
  ])
  // Wounds are noted only for those who fought, so the 0 of the one left out stays.
  expect(mine[first]).toBe(0) // until the feature heals him
  if (before) rivals[BattleType.LEGION_JIAOFEI] = before
  else delete rivals[BattleType.LEGION_JIAOFEI]
})

test('lineups hold each hero once, on open cells, and may lead into a fight', () => {
  const { me, pids } = arrive([201, 203, 203])
  const [a, b, c] = pids
  const save = (text: string, fights = 0) => lineups.LINEUP_SAVE!(me, BattleType.ARENA_FIGHT, [text], [], '', fights)
  // Each text breaks one rule: a hero placed twice, two heroes of the same tid, a closed cell (the
  // fourth), a pid that isn't his, an unknown camp, and a list without its nine cells.
  const wrong = [
    `1_1_[${a},${a},0,0,0,0,0,0,0]`,
    `1_1_[0,${b},${c},0,0,0,0,0,0]`,
    `1_1_[0,0,0,${a},0,0,0,0,0]`,
    '1_1_[7,0,0,0,0,0,0,0,0]',
    `1_99_[${a},0,0,0,0,0,0,0,0]`,
    '1_1_[1,2]',
  ]
  expect(wrong.map((text) => refused(() => save(text)))).toEqual(wrong.map(() => true))
  const list = [0, a, b, 0, 0, 0, 0, 0, 0]
  expect(save(`1_1_[${list}]`, 1)).toEqual({ type: BattleType.ARENA_FIGHT, lineups: [{ key: 1, camp: 1, list }] })
  // The 1 passed to this save leaves something to be done after the answer, which itself holds the
  // lineup alone.
  expect(me.after).toHaveLength(1)
  expect(lineups.LINEUP_GET!(me, 3, BattleType.ARENA_FIGHT)).toMatchObject({ lineups: [{ list }] })
})
