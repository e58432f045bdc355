import { expect, test } from 'vitest'
import { pass } from '#base'
import { BattleType } from '#battle/battle-type'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { said, shown } from '#said'
import { set } from '#set'
import { DB, setTabDatas } from '#state'
import '#battle/battle.module'
import { BattleCacheData } from '#battle/entry'
import { openResult } from '#battle/result/screens'
import { sampleFight } from '#realm/fights/fight'
import './activity-boss.module'
import '#features/events/ranking-race/ranking-race.module'
import type { ActRankRewardWin } from '#features/events/ranking-race/ranking-race.views'
import { damageNews } from './activity-boss.store'
import type { ActBossMainView, ActBossTaskWin } from './activity-boss.views'
import type { ActBossSuccess } from './result.views'

const info = { endTime: 5000, attrRound: 1, maxDamage: 0, topThreeList: [{ rank: 1, name: '甲' }] }
const state: Record<number, number> = { 1: 0, 2: 0 }
Object.assign(DB.ins, {
  activityConfigDB: { getSerialId: () => 7 },
  serverTimeDB: { nowServerSecond: 1000 },
  playerInfo: { level: 1, exp: 0 },
})
DB.ins.functionIds.push(860)
const task = (need: number) => ({ need, award: [{ id: 5, num: 1 }], sce: '{0}' })
setTabDatas({
  activityControl: { 7: { mainId: 1 } },
  activityBoss: { 1: { mainId: 1, name: '吕布', rid: 'lvbu', task: 1, rank: 1, add: 1 } },
  activityRank: {
    1: {
      id: {
        1: { rank: [2, 2], rankingReward: [] },
        2: { rank: [4, 4], rankingReward: [] },
        3: { rank: [4, 10], rankingReward: [{ id: 5, num: 1 }] },
      },
    },
  },
  activityTask: { 1: { id: { 1: task(100), 2: task(20_000) } } },
})
server.answer = (sender, [id]) => {
  if (sender.endsWith('GetInfo')) return info
  if (sender.endsWith('GetTaskList')) return { list: Object.entries(state).map(([key, value]) => ({ key: Number(key), value })) }
  return { taskId: id }
}

test('damage in a fight opens a task, which pays once', async () => {
  ModuleMgr.actBossModule.takeServer()
  pass(200)
  expect([spots.row('icon'), spots.red('icon/860')]).toEqual([[860], false])
  spots.open('icon/860')
  const { ui } = await shown<ActBossMainView>('ActBossMainView')
  expect(ui.topList.cells.map(({ nameLb }) => nameLb.text)).toEqual(['甲', '虚位以待', '虚位以待'])

  ui.sides.cells[2]!.tap()
  const rewards = await shown<ActRankRewardWin>('ActRankRewardWin')
  const places = rewards.ui.list.cells.map(({ imgRank, rankLb, goodsList }) => [imgRank.visible, rankLb.text, goodsList.cells.length])
  expect(places).toEqual([
    [true, '', 0],
    [false, '4', 0],
    [false, '4-10', 1],
  ])
  rewards.close()

  Object.assign(info, { maxDamage: 15_000 })
  state[1] = 1
  mvc.send('BATTLE_END', { type: BattleType.ACT_BOSS } as never)
  pass(300)
  expect([ui.txtBest.text, spots.red('icon/860')]).toEqual(['本期最高伤害：1.50万', true])

  mvc.open('ActBossTaskWin')
  const tasks = await shown<ActBossTaskWin>('ActBossTaskWin')
  const labels = () => tasks.ui.list.cells.map(({ getBtn }) => getBtn.label)
  expect(labels()).toEqual(['领 取', '未达成'])
  tasks.ui.list.cells[1]!.getBtn.tap()
  expect(said.at(-1)).toBe('任务未达成')
  tasks.ui.list.cells[0]!.getBtn.tap()
  pass(200)
  expect([labels(), spots.red('icon/860')]).toEqual([['未达成', '已领取'], false])

  Object.assign(DB.ins.serverTimeDB, { nowServerSecond: info.endTime })
  pass(1000)
  expect([!!mvc.getView('ActBossMainView')?.isOpen, spots.row('icon')], 'he has gone before the calendar says so').toEqual([false, []])
})

test('even a lost fight tells the damage, which counts up', async () => {
  const { report } = sampleFight('boss')
  const extraInfo = { damage: 20_000 } as BattleCacheData['extraInfo']
  openResult(set(new BattleCacheData(1, report, BattleType.ACT_BOSS, { result: 0, extraInfo }), { best: 15_000 }))
  const { ui } = await shown<ActBossSuccess>('ActBossSuccess')
  const counted = () => ui.newsLb.text.split('<br/>')
  expect([ui.recordImg.visible, ui.rewardScaleBox.visible, counted()[0]]).toEqual([true, false, expect.not.stringContaining('20000')])
  for (let i = 0; i < 130; i++) pass(33)
  expect(counted()).toEqual(['本次伤害：20000', '本期最高伤害：20000'])
  expect(damageNews(20_000), 'the event has ended meanwhile, and with it what was known').toEqual({ lines: ['本次伤害：20000'] })
})
