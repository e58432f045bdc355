import { expect, test } from 'vitest'
import '#net/all'
import { BattleType } from '#battle/battle-type'
import battle from '../features/battle'
import { heroes } from '../features/heroes'
import lineups from '../features/lineups'
import { Me, Refusal } from '../server/play'
import { newId, type Player, world } from '../server/world'
import '../features/stages'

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
const refused = (run: () => unknown) => {
  try {
    run()
  } catch (error) {
    return error instanceof Refusal
  }
  return false
}

test('a won stage leads to the next one and pays once; its fight may be seen again, by others from the other side', () => {
  const { me, start } = arrive([201, 203, 202, 206, 401], 60)
  const first = start(BattleType.MAIN_INS_FIGHT, '30101')
  expect([first.result, first.param, first.battleId, first.rewards?.length]).toEqual([1, '30101', 30_101, 3])
  expect([refused(() => start(BattleType.MAIN_INS_FIGHT, '30101')), refused(() => start(BattleType.MAIN_INS_FIGHT, '30105'))]).toEqual([
    true,
    true,
  ])
  const { id } = (me.player.own.fights as { id: number }[])[0]!
  const again = battle.REPLAY_BATTLE_REPORTS!(me, 1, id)
  expect(again).toEqual({ ...first, reportId: id })
  const other = arrive([206])
  expect(battle.REPLAY_BATTLE_REPORTS!(other.me, 1, id)).toMatchObject({ battleCamp: 1, reports: first.reports })
  expect(refused(() => battle.REPLAY_BATTLE_REPORTS!(me, 1, 5))).toBe(true)
})

test('expeditions leave wounds; two teams give two reports', () => {
  const { start } = arrive([201, 203, 202, 206, 401], 60)
  const healths = [1, 2].map(() => start(BattleType.RELIC, '1').reports![0]!.fighters!.map(({ hp = 0, maxHp = 1 }) => hp / maxHp))
  expect([healths[0]!.every((share) => share === 1), healths[1]!.some((share) => share < 1)]).toEqual([true, true])
  expect(start(BattleType.NINTH_TOWER, '1_2')).toMatchObject({ reports: [{}, {}], result: 1, extraInfo: { star: [1, 2, 3] } })
})

test('lineups hold each hero once, on open cells, and may lead into a fight', () => {
  const { me, pids } = arrive([201, 203, 203])
  const [a, b, c] = pids
  const save = (text: string, fights = 0) => lineups.LINEUP_SAVE!(me, BattleType.ARENA_FIGHT, [text], [], '', fights)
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
  expect(me.after).toHaveLength(1)
  expect(lineups.LINEUP_GET!(me, 3, BattleType.ARENA_FIGHT)).toMatchObject({ lineups: [{ list }] })
})
