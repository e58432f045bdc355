/*
 * Plays idle income, quick battles, the stage trial and the page of the next stage against a fake
 * server. `server.answer` builds its replies from `time`, `rewards`, `trial` and `day`, so a test
 * changes those and has a module ask again. Stores, clock and these variables carry over from test
 * to test; beforehand only the logs are emptied and the income is asked for anew. The order of the
 * tests therefore counts, and several put back at their end what they changed.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { MsgFun } from '#net/messages'
import { spots } from '#play'
import { confirm, hold, said, shown } from '#said'
import { set } from '#set'
import { DB, type Item, type MainIns, setTabDatas } from '#state'
import { HeroInfo } from '#state/player'
import type { GetRewardView2 } from '#windows/reward'
import { chapterMap, STRIP } from './chapter-map'
import { chestOf, MainHangUP } from './hang-up.page'
import './idle.module'
import type { IncomeAlert } from './idle.views'
import './pass-trial.module'
import type { QuickChangeAlert } from './quick.views'

/**
 * The last two digits of the id are the number within the chapter: 30102 is stage 2. Only 30103
 * takes more than the player's level 10.
 */
const stage = (insId: number, coins: number) => ({
  insId,
  insNum: insId % 100,
  ins: insId % 100,
  chapter: 1,
  level: insId === 30103 ? 50 : 1,
  insType: 1,
  showT: `[1,1,${coins}][1,6,7]`,
  showP: [],
})
// Right 1 caps income at 600 seconds, and right 6 adds 1500 ten thousandths, 15%, to coins. One
// battle a day is free; two more cost 50 and 100.
setTabDatas({
  itemNew: { 2: { id: 2, name: '玉币' }, 4: { id: 4, name: '经验' } },
  mainIns: { 30101: stage(30101, 1000), 30102: stage(30102, 2000), 30103: stage(30103, 3000) },
  vipAccess: {
    0: {
      accessTimesDes: [
        { type: 1, value: 600 },
        { type: 6, value: 1500 },
      ],
    },
  },
  levelTest: { 4: { id: 4, mainId: 30102, value: 9, show: [] } },
  factors: { 9: { value: '1:60;2:300;7:400' }, 30906: { value: '1' }, 30907: { value: '2' }, 30908: { value: '1:50,2:100' } },
})
DB.ins.playerInfo = set(new HeroInfo(), { level: 10, vip: 0 })
/**
 * The server's clock moves only when a test adds to `nowServerSecond`, whatever `pass` does.
 */
const clock = { nowServerSecond: 10_000, getNowDayTime: () => 1 }
Object.assign(DB.ins, { serverTimeDB: clock })
hold({ 2: 60 })
Object.assign(ModuleMgr, { rechargeModule: { askChargeView() {} } })

const day = { free: 0, bought: 0 }
let time = 100
let rewards: Item[] = []
let trial = { id: 4, bonus: 500 }
server.answer = (sender) => {
  if (sender === 'income_RapidCombat') {
    // The free battle goes first, as in `countQuickFight`, so both sides count alike.
    if (day.free < 1) day.free++
    else day.bought++
    return { rewards: [{ type: 1, id: 4, num: 9 }] }
  }
  // A copy, so that the next battle doesn't change the counts the store already holds.
  if (sender.endsWith('RapidCombatInfo')) return { ...day }
  // Emptied before the reply is built, so the answer to a claim already tells 0 seconds.
  if (sender.endsWith('IncomeReceive')) time = 0
  return sender.endsWith('LevelTestInfo') ? trial : { time, rewards }
}
const { incomeDB, taskDB, mainPassTrialDB } = DB.ins
/**
 * Stages are won in order: with 30102 next, the last one won is 30101.
 */
const at = (next: number) => taskDB.setInfo({ ...taskDB.taskInfo.data!, id: 1, guideId: 0, chapter: next - 1, nextMainInsId: next })
at(30102)
// The reply puts the start of counting at now less `time`, so a clock moved by an earlier test
// doesn't fill the chest.
beforeEach(() => {
  said.length = server.asked.length = 0
  ModuleMgr.incomeModule.takeServer()
  pass(200)
})

// Counting starts at 10,000 less 100. After 300 seconds more it is 400; another 3,000 would make
// 3,400, but the cap holds it at 600.
test('income adds up by the clock of the server until the chest is full', () => {
  expect(incomeDB.lineOffTime).toBe(100)
  clock.nowServerSecond += 300
  expect([incomeDB.lineOffTime, incomeDB.isFull]).toEqual([400, false])
  clock.nowServerSecond += 3000
  expect([incomeDB.lineOffTime, incomeDB.isFull]).toEqual([600, true])
  expect([0, 60, 61, 400, 9999].map((seconds) => chestOf(seconds))).toEqual([1, 1, 2, 5, 5])
})

test('what adds to income is counted as the server counts it', () => {
  expect(
    [
      { id: 1, num: 1000 },
      { id: 1, num: 3 },
      { id: 1, num: 0.3 },
      { id: 6, num: 1000 },
    ].map(incomeDB.getIncomeValue),
  ).toEqual([1150, 3, 0.35, 1000])
  // The trial's 500 joins the 1500 of the VIP right: 20%, so 1000 becomes 1200.
  ModuleMgr.mainPassTrialModule.sendMainInfo()
  expect([incomeDB.getIncomeValue({ id: 1, num: 1000 }), mainPassTrialDB.progress]).toEqual([1200, { now: 1, need: 2, isReached: false }])
  at(30103)
  expect(mainPassTrialDB.checkRedpoint()).toBe(true)
  trial = { id: 0, bonus: 500 }
  ModuleMgr.mainPassTrialModule.sendMainInfo()
  expect([mainPassTrialDB.progress, mainPassTrialDB.checkRedpoint()]).toEqual([undefined, false])
  at(30102)
})

test('the chest is claimed once there is something in it, and calls when that is worth a tap', async () => {
  expect([incomeDB.canClaim(), spots.red('menu/idle')]).toEqual([true, false])
  // 100 seconds can be claimed but are neither 30 minutes nor a full chest. With 600 more the cap
  // is reached, and a full chest calls even below 30 minutes.
  clock.nowServerSecond += 600
  expect(spots.red('menu/idle')).toBe(true)
  mvc.open('IncomeAlert')
  const { ui } = await shown<IncomeAlert>('IncomeAlert')
  ui.getBtn.tap()
  pass(500)
  expect([server.asked.at(-1), incomeDB.lineOffTime, spots.red('menu/idle'), mvc.getView('IncomeAlert')?.isOpen ?? false]).toEqual([
    'income_IncomeReceive',
    0,
    false,
    false,
  ])

  time = 300
  ModuleMgr.incomeModule.askOfflineInfo()
  mvc.open('IncomeAlert')
  const chest = await shown<IncomeAlert>('IncomeAlert')
  // This one claim never reaches the fake server, so no answer closes the window.
  vi.spyOn(MsgFun, 'income_IncomeReceive').mockImplementationOnce(() => {})
  chest.ui.getBtn.tap()
  const isOpenAt = (seconds: number) => {
    time = seconds
    ModuleMgr.incomeModule.askOfflineInfo()
    return chest.isOpen
  }
  // Growing to 301 seconds is just time passing; a fall to 12 shows that the chest has been
  // emptied.
  expect([isOpenAt(301), isOpenAt(12)], 'it was claimed, but the answer was lost').toEqual([true, false])
})

test('five kinds of income and four finds are seen at a glance', async () => {
  rewards = Array.from({ length: 9 }, () => ({ id: 2, num: 1 }))
  mvc.open('IncomeAlert')
  const { ui } = await shown<IncomeAlert>('IncomeAlert')
  pass(200)
  expect([ui.list.cells.length, ui.list.vScrollBar.max]).toEqual([9, 0])
  mvc.closeView('IncomeAlert')
  rewards = []
})

// The 60 ingots held cover the first price of 50, but not the second of 100.
test('quick battles: first for nothing, then for ingots, never for more than the player has', async () => {
  const fights = () => server.asked.filter((one) => one === 'income_RapidCombat').length
  mvc.open('QuickChangeAlert')
  const { ui } = await shown<QuickChangeAlert>('QuickChangeAlert')
  const tap = () => {
    ui.getBtn.tap()
    pass(600)
  }
  expect(ui.freeLabel.text).toBe('今日免费：1次')
  tap()
  expect([fights(), ui.freeLabel.text, ui.txtBuyPrice.text]).toEqual([1, '可购买次数：2', '购买价格：50'])
  expect((await shown<GetRewardView2>('GetRewardView2')).ui.addLab.text, 'experience').toBe('+9')
  tap()
  expect([fights(), said.at(-1)]).toEqual([1, '是否花费50玉币进行快速战斗？'])
  confirm()
  pass(600)
  expect([fights(), ui.txtBuyPrice.text]).toEqual([2, '购买价格：100'])
  tap()
  expect([fights(), said.at(-1)]).toEqual([2, '玉币不足'])
  day.bought = 2
  ModuleMgr.incomeModule.rapidCombatInfo()
  pass(200)
  expect([ui.freeLabel.text, ui.getBtn.disabled]).toEqual(['可购买次数：0', true])
  mvc.closeView('QuickChangeAlert')
})

test('whoever fights again before the new counts have come is asked the price of the next battle', async () => {
  Object.assign(day, { free: 1, bought: 0 })
  ModuleMgr.incomeModule.rapidCombatInfo()
  mvc.open('QuickChangeAlert')
  const { ui } = await shown<QuickChangeAlert>('QuickChangeAlert')
  const { answer } = server
  // Battles are still answered, only the counts aren't, so the second price of 100 has to come
  // from the client's own count.
  server.answer = (sender, args) => (sender.endsWith('RapidCombatInfo') ? undefined : answer(sender, args))
  hold({ 2: 500 })
  ui.getBtn.tap()
  confirm()
  pass(600)
  ui.getBtn.tap()
  expect(said.filter((one) => one.startsWith('是否花费'))).toEqual(['是否花费50玉币进行快速战斗？', '是否花费100玉币进行快速战斗？'])
  server.answer = answer
  mvc.closeView('QuickChangeAlert')
})

test('the next stage can be fought when the player is ready for it', () => {
  const asked: string[] = []
  Object.assign(ModuleMgr, {
    arrayingModule: { openMainInsArrayingView: () => void asked.push('lineup') },
  })
  const part = new MainHangUP()
  part.init()
  part.onTabOpen()
  part.onClick()
  at(30103)
  pass(200)
  part.onClick()
  expect([asked, said, part.ui.ackLb.text]).toEqual([['lineup'], ['50级可继续挑战'], '50级可挑战'])
  part.onTabClose()
})

test('whoever fights on with full travel tokens is asked once in a login, as the question says', () => {
  const part = new MainHangUP()
  part.init()
  const { adventureDB } = DB.ins
  Object.assign(DB.ins, { adventureDB: { isMaxLimit: false } })
  const questions = () => {
    part.onClick()
    return said.filter((text) => text.includes('累积上限')).length
  }
  // The test before leaves 30103 as the next stage, and that takes level 50.
  DB.ins.playerInfo.level = 99
  expect(questions()).toBe(0)
  Object.assign(DB.ins, { adventureDB: { isMaxLimit: true } })
  // `said` isn't emptied within a test, so these are running totals: the question returns until it
  // is confirmed, then the total stays at 2.
  expect([questions(), questions()], "he hasn't said yes").toEqual([1, 2])
  confirm()
  expect(questions()).toBe(2)
  Object.assign(DB.ins, { adventureDB })
  DB.ins.playerInfo.level = 10
})

// None of the three is in the table of stages, which ends with 30103.
test.each([30104, 99_999, 0])('whoever has won the last stage still sees its chapter (next: %i)', (nextMainInsId) => {
  const tell = (chapter: number) => taskDB.setInfo({ ...taskDB.taskInfo.data!, chapter, nextMainInsId })
  tell(30103)
  const part = new MainHangUP()
  part.init()
  part.onTabOpen()
  expect([part.ui.nodeBox.contentWidth, part.ui.ackLb.text]).toEqual([STRIP, '敬请期待'])
  tell(99_999)
  pass(200)
  expect([part.ui.ackLb.text, taskDB.taskInfo.insNum], 'so some servers name the end').toEqual(['敬请期待', 3])
  part.onTabClose()
  at(30102)
})

// The fourth of ten stages has its three forerunners in view without scrolling, the seventh needs
// 444. Among 16 stages the seventh needs 548, so their count matters too.
test('the map shows the next stage and three before it', () => {
  const stages = (count: number) => Array.from({ length: count }, (_, i) => ({ ins: i + 1 }) as MainIns)
  const cases = [
    [10, 4],
    [10, 7],
    [16, 7],
    [20, 20],
    [40, 8],
  ] as const
  expect(cases.map(([count, ins]) => chapterMap(stages(count), { ins }).scroll)).toEqual([0, 444, 548, 2040, 265])
  expect(chapterMap(stages(20), { ins: 1 }).places.at(-1)!.x).toBe(1998)
})
