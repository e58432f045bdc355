/*
 * Takes two players through the forest. The first, at level 200, clears all of part 1, deals with
 * its trader and moves on; the second, at level 2, is put before a strong foe to try falling,
 * rising and the crossbow. Each test builds on its own player's state step by step.
 */
import { expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { clock } from '../../server/clock'
import forest from './forest'
import { fighterWith, REFUSED } from './trials.fixture'

const KIND = BattleType.FOREST
interface Info {
  partnerInfo: { pid: number; partnerHpInfo: { value: number } }[]
  difficulty: number
  layerId: number
  monsterInfo: { value: number }
  kill: number
}
const inWood = (id: number, level: number) => {
  const one = fighterWith(id, level, forest)
  const pids = (one.player.own.heroes as { pid: number }[]).map(({ pid }) => pid)
  return { ...one, pids, info: () => one.ask('ANCIENT_INFO') as Info }
}

test('five go in for the week and fight one by one; each layer falls once, the end of a part opens its trader and the way on', () => {
  const { ask, fight, info, pids, give } = inWood(1_004_230, 200)
  // Refused in turn: a fight without a party, the same fighter twice, and nobody at all.
  expect([fight(KIND, String(pids[0])), ask('ANCIENT_UP_PARTNER', [pids[0], pids[0]]), ask('ANCIENT_UP_PARTNER', [])]).toEqual([
    REFUSED,
    REFUSED,
    REFUSED,
  ])
  ask('ANCIENT_UP_PARTNER', pids.slice(0, 2))
  expect([ask('ANCIENT_UP_PARTNER', pids), fight(KIND, String(pids[4]))], 'the party stays as it is').toEqual([REFUSED, REFUSED])
  for (let layer = 1; layer <= 20; layer++) {
    expect(info()).toMatchObject({ difficulty: 1, layerId: layer, monsterInfo: { value: 100 } })
    expect(fight(KIND, String(pids[0]))).toBe(1)
  }
  // After the last layer there is no step forward: the dead foe stays at 0, which blocks further
  // fights and lets the trader sell.
  expect([info().layerId, info().monsterInfo.value, fight(KIND, String(pids[0]))]).toEqual([20, 0, REFUSED])
  expect(ask('ANCIENT_LAYER_ID_REWARD_DRAW', 3)).toEqual({ keyLists: [{ key: 3, value: 3 }] })
  expect([ask('ANCIENT_LAYER_ID_REWARD_DRAW', 3), ask('ANCIENT_LAYER_ID_REWARD_DRAW', 4)]).toEqual([REFUSED, REFUSED])

  expect(ask('ANCIENT_SHOP_BUY', 2, [1]), 'without jade').toEqual(REFUSED)
  give([2, 10_000])
  // The second order names a ware already sold, the third one ware twice.
  expect([ask('ANCIENT_SHOP_BUY', 2, [1]), ask('ANCIENT_SHOP_BUY', 2, [1]), ask('ANCIENT_SHOP_BUY', 2, [2, 2])]).toMatchObject([
    { ids: [1], rewards: [{ id: 1011, num: 2 }] },
    REFUSED,
    REFUSED,
  ])
  const { shift } = clock
  // Thirty days end the weekly party, but neither the way nor the trader's sales.
  clock.shift += 30 * 86_400_000
  expect(ask('ANCIENT_SHOP_INFP', 2), 'the trader still waits').toMatchObject({ shops: [{ status: 1 }, { status: 0 }, {}, {}] })
  expect([ask('ANCIENT_NEXT_LAYER'), ask('ANCIENT_NEXT_LAYER')]).toEqual([{}, REFUSED])
  expect(info()).toMatchObject({ difficulty: 2, layerId: 1, partnerInfo: [] })
  clock.shift = shift
})

test('wounds stay with the fallen until they rise, and with the foe; a crossbow hurts lords less and is paid for', () => {
  const { ask, fight, info, pids, give, player } = inWood(1_004_231, 2)
  // Puts the weak player straight before the last foe of part 3, where the fight is lost.
  player.own.forestWay = { part: 3, layer: 20, foe: {}, goals: [], always: [] }
  ask('ANCIENT_UP_PARTNER', pids.slice(0, 1))
  expect(fight(KIND, String(pids[0]))).toBe(0)
  expect([info().partnerInfo[0]!.partnerHpInfo.value, fight(KIND, String(pids[0]))]).toEqual([0, REFUSED])
  expect(ask('ANCIENT_RESURGENCE', pids[0])).toMatchObject({ resurgenceNum: 1, partnerInfo: [{ partnerHpInfo: { value: 100 } }] })
  // Risen means full health, so another rise is refused; a drug fails too, as none was found.
  expect([ask('ANCIENT_RESURGENCE', pids[0]), ask('ANCIENT_INC_PARTNER_HP', pids[0], 1)]).toEqual([REFUSED, REFUSED])
  expect(ask('ANCIENT_KILL_MONSTER'), 'without jade').toEqual(REFUSED)
  give([2, 10_000])
  // Four shots of 30 percent go 70, 40, 10 and then 0 rather than below it.
  for (let shot = 1; shot <= 4; shot++) expect(ask('ANCIENT_KILL_MONSTER')).toEqual({ value: 30 })
  expect([info().monsterInfo.value, info().kill, ask('ANCIENT_KILL_MONSTER')]).toEqual([0, 4, REFUSED])
})
