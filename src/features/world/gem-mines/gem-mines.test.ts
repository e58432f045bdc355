/*
 * Plays the mine module, its store and its main view against a fake server. Tables, one info reply
 * and the answers by request name are laid out first and shared by the tests. A test then swaps
 * `server.answer`, pushes messages or taps, and reads what was asked, said or shown.
 * `DB.ins.mineDB` and the last `server.answer` carry over from one test to the next, so each sets
 * what it depends on.
 */
import { expect, test } from 'vitest'
import { pass } from '#base'
import { BattleType } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { fights } from '#battle/kinds'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { confirm, hold, said, shown } from '#said'
import { DB, GD, setTabDatas } from '#state'
import { PROMPT } from '#windows/prompt-kinds'
import './gem-mines.module'
import { getMineData, yieldOf } from './gem-mines.store'
import type { MineMainView } from './gem-mines.views'
import { FIRST_MINES, MINE_PRICES } from './rules'

const ORE = 5
const prompts: number[][] = []
// Stands in for the module that shows prompts and keeps what it was called with, so that a test
// can compare the whole list.
Object.assign(ModuleMgr, { popitemModule: { showPromptTop: (...about: number[]) => prompts.push(about) } })
const info = {
  activityId: 1,
  mineHaveNum: 1,
  mineMaxNum: 2,
  mineMaxLevel: 1,
  remainRobTimes: 1,
  defenseFighters: [8],
  restInfos: [{ key: 7, value: 9000 }],
}
const mine = (id: number, more = {}) => ({ id, playerName: '甲', earnings: [{ key: ORE, value: 30 }], ...more })
Object.assign(DB.ins, { serverTimeDB: { nowServerSecond: 1000 }, playerInfo: { level: 30, name: '乙' } })
DB.ins.functionIds.push(960)
const area = {
  areaLv: 1,
  mineName: '青石矿脉',
  defense: 50,
  occupyRawer: [{ id: ORE, num: 10 }],
  occupyScores: [4],
  battleId: [1],
  time: 3600,
}
// The three areas differ only in `areaLv`, which alone decides whether they are open. The gains of
// 300, 600 and 1000 are ten-thousandths, so 3, 6 and 10 percent.
setTabDatas({
  factors: { [MINE_PRICES]: { value: '100;200' } },
  mine: { 1: { blocGain: [3, 6, 10].map((num) => ({ num, gain: 100 * num })) } },
  mineData: { 1: area, 2: { ...area, areaLv: 2 }, 3: { ...area, areaLv: 3 } },
  mineRobber: { 5: { name: '盗首', scores: 9 }, 14: { name: '流寇', scores: 50 } },
})
server.answer = (sender, [first, second]) => {
  if (sender === 'mine_MineGetInfo') return info
  if (sender === 'mine_MineGetLineInfo') return { line: first, areas: [1, 2, 3].map((id) => ({ id, line: first, playerNum: 4 })) }
  // Robbers are listed by place: only the fourth is taken, by robber 14, so `rob4` shows and
  // `rob3` does not.
  if (sender === 'mine_MineGetLotInfo')
    return { line: first, area: second, mines: [mine(10_101, { self: 1 }), mine(10_102)], robbers: [0, 0, 0, 14], sameGroupNum: 6 }
  if (sender === 'mine_MineGetMyList') return { mines: [{ id: 10_101, startTime: 900, rewards: [{ key: ORE, value: 30 }] }] }
  return {}
}

test('areas open one after another, and a lost mine shows as free at once', async () => {
  ModuleMgr.mineModule.takeServer()
  pass(200)
  mvc.open('MineMainView')
  const { ui, lines, mines } = await shown<MineMainView>('MineMainView')
  pass(200)
  const items = [lines.item1, lines.item2, lines.item3, lines.item4]
  // The highest level held is 1, so levels up to 2 are open: areas 1 and 2 can be entered, 3 is
  // masked, and the fourth cell has no record and is hidden.
  expect(items.map(({ visible, maskImg }) => [visible, maskImg.visible])).toEqual([
    [true, false],
    [true, false],
    [true, true],
    [false, false],
  ])
  lines.item3.iconImg.tap()
  expect(said.at(-1)).toBe('成功占领过上一级矿区才能解锁')
  lines.item1.iconImg.tap()
  pass(200)
  expect([ui.p1.visible, ui.p2.visible, mines.rob4.visible, mines.rob3.visible]).toEqual([false, true, true, false])
  // Only the label of the highest tier reached carries a font tag; six comrades fulfil 3 and 6 but
  // not 10.
  const tiers = [mines.addLb1, mines.addLb2, mines.addLb3].map(({ text }) => String(text).includes('font'))
  expect(tiers, 'six of ten comrades').toEqual([false, true, false])
  for (const isIn of [false, true]) {
    ui.arrowImg.tap()
    pass(700)
    expect([ui.p1.visible, ui.p2.visible], 'the arrow leads out and back').toEqual([!isIn, isIn])
  }

  server.asked = []
  // No answer comes from here on, so what the cell shows next can only stem from the push itself.
  server.answer = () => undefined
  server.push('MINE_LOST', { id: 10_101 })
  pass(200)
  expect([mines.cell1.infoBox.visible, mines.cell2.infoBox.visible, prompts]).toEqual([false, true, [[PROMPT.mine]]])
  expect(server.asked).toContain('mine_MineGetLotInfo 1 1')
  server.asked = []
  // Two pushes but one request: the second mine is not among those on show.
  for (const id of [10_102, 20_102]) server.push('MINE_CHANGED', { id })
  expect(server.asked, 'another lord’s mine, if it is on show').toEqual(['mine_MineGetLotInfo 1 1'])
  mvc.open('MineDetailWin', 10_102)
  await shown('MineDetailWin')
  server.asked = []
  mvc.send('MINE_LOT_INFO', 1)
  expect(server.asked, 'whose details show now').toEqual(['mine_MineGetMineInfo 10102'])
  mvc.closeView('MineDetailWin')
  server.asked = []
  // The first two fights were on another line; only the third, at place 4 of the area on show,
  // makes the page ask again.
  for (const param of ['2_1_4-14', '20102', '1_1_4-14']) mvc.send('BATTLE_END', { type: BattleType.MINE_FIGHT, param } as never)
  expect(server.asked, 'fights elsewhere lead nobody away').toEqual(['mine_MineGetLotInfo 1 1'])
  for (const again of [() => mvc.send('FIGHT_REFUSED', BattleType.MINE_FIGHT), () => ModuleMgr.mineModule.takeServer()]) {
    server.asked = []
    again()
    expect(server.asked, 'somebody else was quicker, or the line was cut').toContain('mine_MineGetLotInfo 1 1')
  }
})

test('who holds as many mines as he may is told so, but robbers can still be fought', () => {
  const db = DB.ins.mineDB
  // 7 rests until 9000, 8 guards a mine, and 9 is in neither list. The method can be handed to
  // `map` unbound because it is an arrow property.
  expect([7, 8, 9].map(db.getMineState)).toEqual([9000, -1, 0])
  // With two of two mines held there is no room for another, so the icon shows for the full output
  // alone.
  server.push('MINE_GET_INFO', { ...info, mineHaveNum: 2, haveGainFull: 1 })
  expect([db.isFull, db.checkIsShowIcon(), spots.red('epic/4')]).toEqual([true, true, true])
  server.answer = (sender) => (sender === 'mine_MineGetInfo' ? { ...info, mineHaveNum: 2 } : {})
  ModuleMgr.mineModule.getMineCollect()
  expect(spots.red('epic/4'), 'once it is taken out').toBe(false)
  db.mineBattle('10102', 1)
  expect(said.at(-1)).toBe('占领宝矿已达上限，无法挑战')
  server.push('MINE_GET_INFO', { ...info, mineHaveNum: 2, remainRobTimes: 0 })
  let fought = 0
  ModuleMgr.mineModule.raid(() => fought++)
  expect(fought, 'without a raid left').toBe(0)
  server.asked = []
  // The protection ends 60 seconds after the server's present time, so the request for the mine is
  // the only one allowed to go out.
  server.answer = () => ({ protectEndTime: DB.ins.serverTimeDB.nowServerSecond + 60, occupy: 1 })
  ModuleMgr.mineModule.revenge(10_102)
  expect([server.asked, said.at(-1)], 'who is protected costs no raid').toEqual([['mine_MineGetMineInfo 10102'], '此矿正受保护，稍后再来'])
  // An end of 0 gets past the check for protection, so that the one for the same legion has to
  // answer.
  server.answer = () => ({ protectEndTime: 0, occupy: 1, sameGroup: 1 })
  ModuleMgr.mineModule.revenge(10_102)
  expect(said.at(-1), 'nor does a mate').toBe('同军团成员不可互相抢夺')
})

test('points are reckoned by the first thing that a mine yields, and a result tells what a fight was worth', () => {
  // Ten of the ore are worth 4 points, so 30 are worth 12. The entry with id -1 carries the
  // points.
  expect(yieldOf(getMineData(1), [{ key: ORE, value: 30 }])).toEqual([
    { id: ORE, num: 30 },
    { id: -1, num: 12 },
  ])
  expect(yieldOf(getMineData(1), [])).toEqual([
    { id: ORE, num: 0 },
    { id: -1, num: 0 },
  ])
  const { news } = fights.of(BattleType.MINE_FIGHT)
  const told = (param: string, rewards: object[] = [], challengerFinalScore = 0) =>
    news!({ param, rewards, extraInfo: { challengerFinalScore } } as unknown as BattleCacheData)
  DB.ins.mineDB.mineRobs = [0, 0, 0, 14]
  // Place 1 is empty, so the first name comes from the 14 at the end. In the third, place 4 is
  // still taken by robber 14, who goes before the 5 at the end.
  for (const param of ['2_1_1-14', '1_1_4', '1_1_4-5'])
    expect(told(param), 'named by his place, or by his row once he has left it').toMatchObject({
      title: '已击退流寇',
      rewards: [{ id: -1, num: 50 }],
    })
  expect(told('10102', [{}], 7)).toMatchObject({ rewards: [{ id: -1, num: 7 }] })
  // For a mine the number after the dash is the defence that is left, unless there are rewards,
  // which mean that it was taken.
  expect(told('10102-50')).toMatchObject({ rewards: [], title: '守备剩余50，尚需再战' })
  expect(told('10102-50', [{}]), 'who carries its output away has taken it').toMatchObject({ title: '已占领青石矿脉' })
})

test('the price of one more mine is asked for only once the last purchase is answered', () => {
  const buy = () => ModuleMgr.mineModule.getMineMaxNum()
  hold({ [GD.Value_CCY]: 999 })
  server.push('MINE_GET_INFO', { ...info, mineMaxNum: FIRST_MINES })
  // The log is shared with the tests before, and the whole of it is compared below.
  said.length = 0
  // Tries to buy again while the first purchase is still waiting for its answer; this must not
  // raise a second question.
  server.answer = () => {
    buy()
    return {}
  }
  buy()
  confirm()
  expect(said).toEqual(['是否花费100玉币，永久增加一处可占矿脉？'])
  // One mine above the first allowance moves on to the second price in `100;200`.
  server.push('MINE_GET_INFO', { ...info, mineMaxNum: FIRST_MINES + 1 })
  buy()
  expect(said.at(-1)).toBe('是否花费200玉币，永久增加一处可占矿脉？')
})
