/*
 * Leads one player through a week of the sect that is calling: the elders in order, the call, and
 * the record of who came through.
 */
import { expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { fighterWith, REFUSED } from '../pve/trials.fixture'
import sects from './eight-sects'

const KIND = BattleType.FACTION
interface Info {
  info: { id: number; sId: number; status: number; pid_s_1: number; battle_s_1: number }[]
}
test('a sect’s elders are beaten in their order, once a week; its call is heard once, and the first to come through is remembered', () => {
  const { ask, fight, player } = fighterWith(1_004_260, 200, sects)
  const info = () => (ask('EIGHT_SECTS_INFO') as Info).info[0]!
  // Asking marks the call as heard, so the same question gets status 1 and then 0.
  expect([info(), info()]).toMatchObject([
    { sId: 1, status: 1 },
    { sId: 1, status: 0 },
  ])
  expect(fight(KIND, '2')).toEqual(REFUSED)
  for (const stage of [1, 2, 3, 4, 5]) expect(fight(KIND, String(stage))).toBe(1)
  // 5 is beaten already. 6 is the next in count, but the sect has no such elder.
  expect([fight(KIND, '5'), fight(KIND, '6'), info()]).toMatchObject([REFUSED, REFUSED, { sId: 6, pid_s_1: player.id }])
  expect(info().battle_s_1).toBeGreaterThan(0)
})
