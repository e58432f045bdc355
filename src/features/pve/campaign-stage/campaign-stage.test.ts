import { expect, test } from 'vitest'
import { pass } from '#base'
import { BattleType } from '#battle/battle-type'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { said, shown } from '#said'
import { DB, PC, setTabDatas } from '#state'
import './campaign-stage.module'
import type { BattleStormChapterView, BattleStormRaffleView } from './campaign-stage.views'

DB.ins.functionIds.push(PC.BATTLE_STORM)
const WEEK = 9000
const clock = { nowServerSecond: 1000, getTimeSampByWeek: () => WEEK, getTimeSampByWeek2: () => 2 * WEEK }
Object.assign(DB.ins, { serverTimeDB: clock })
setTabDatas({
  factors: { 68001: { value: '1,0000' } },
  zyMain: { 1: { name: '官渡之战', next: 2, barrier: [101], rankReward: 1 }, 2: { name: '赤壁之战', next: 1, barrier: [], rankReward: 1 } },
  zyChapter: { 101: { choose: 0, subId: { 1: { battle: 1 } }, reward: [] } },
})
let [stage, score, canRaffle, hasRaffled] = [1, 0, 0, 0]
server.answer = (sender) => {
  if (sender.endsWith('GetInfo')) return { stage, passed: score ? [{ key: 101, value: 1 }] : [], paid: [], canRaffle, hasRaffled }
  if (sender.endsWith('RankList')) return { ranks: [], myRank: { rank: 0, score } }
  if (!sender.endsWith('Select')) return { rewards: [] }
  ;[canRaffle, hasRaffled] = [0, 1]
  return { reward: { id: 2, num: 300, type: 0, extra: 0 } }
}

test('a victory shows in the best score at once, and its treasure is chosen once a week, and the next one begins by itself', async () => {
  ModuleMgr.battleStormModule.takeServer()
  pass(200)
  mvc.open('BattleStormChapterView')
  const { ui } = await shown<BattleStormChapterView>('BattleStormChapterView')
  pass(200)
  expect([ui.titleLb.text, ui.scoreLab.text]).toEqual(['官渡之战', '本周最高\n0分'])
  ;[score, canRaffle] = [28, 1]
  mvc.send('BATTLE_END', { type: BattleType.BATTLE_STORM } as never)
  pass(400)
  expect(ui.scoreLab.text).toBe('本周最高\n28分')

  ui.extractBtn.tap()
  const { ui: raffle } = await shown<BattleStormRaffleView>('BattleStormRaffleView')
  const choose = () => raffle.chestList.dataSource[1]!()
  choose()
  choose()
  pass(400)
  expect([server.asked.filter((one) => one.includes('Select')).length, said.at(-1)]).toEqual([1, '本周宝藏已领取'])
  expect(raffle.tipLb.text).toBe('本周宝藏已领取，下周再战')

  mvc.open('BattleStormFightView', { chapter: 101, branch: 1 })
  await shown('BattleStormFightView')
  ;[stage, clock.nowServerSecond] = [2, WEEK]
  pass(2000)
  expect([ui.titleLb.text, !!mvc.getView('BattleStormFightView')?.isOpen], 'another week').toEqual(['赤壁之战', false])
})
