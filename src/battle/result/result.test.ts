import { expect, test } from 'vitest'
import { pass } from '#base'
import { BattleType as B } from '#battle/battle-type'
import { BattleCacheData } from '#battle/entry'
import { mvc } from '#mvc'
import { sampleFight } from '#realm/fights/fight'
import { shown } from '#said'
import { DB } from '#state'
import '#battle/battle.module'
import { scoresOf } from './fail'
import type { BattleNewSuccessView } from './success'

const ended: number[] = []
mvc.on('BATTLE_END', ({ type }) => void ended.push(type), ended)
const { report } = sampleFight('result')
const open = async (name: 'BattleNewSuccessView' | 'BattleSuccessTowerView' | 'BattleNewFailView', type: number) => {
  ended.splice(0)
  mvc.open(name, new BattleCacheData(1, report, type, { result: 1, param: '1-2' }))
  return shown<BattleNewSuccessView>(name)
}

test.each([
  ['BattleNewSuccessView', B.FOREST, [[], [B.FOREST]]],
  ['BattleNewFailView', B.FOREST, [[], [B.FOREST]]],
  ['BattleSuccessTowerView', B.TOWER_FIGHT, [[B.TOWER_FIGHT], [B.TOWER_FIGHT]]],
] as const)('%s tells once that the fight is over, and hears no tap before all of it shows', async (name, type, [before, after]) => {
  DB.ins.playerInfo ??= { level: 1, exp: 0 } as typeof DB.ins.playerInfo
  const view = await open(name, type)
  view.ui.btnLeft.tap()
  expect([view.isOpen, [...ended]]).toEqual([true, before])
  for (let i = 0; i < 100; i++) pass(33)
  view.ui.btnLeft.tap()
  expect([view.isOpen, ended]).toEqual([false, after])
})
test('a tournament’s fight shows no victory, but ends', async () => {
  expect([(await open('BattleNewSuccessView', B.HEGEMONY_FIGHT))?.isOpen ?? false, ended]).toEqual([false, [B.HEGEMONY_FIGHT]])
})
test('players’ names may hold the signs that part the scores', () => {
  expect(scoresOf('7-龙-吟|九霄|10|5-乙|0|3')).toEqual([
    { name: '龙-吟|九霄', before: 10, after: 5 },
    { name: '乙', before: 0, after: 3 },
  ])
})
