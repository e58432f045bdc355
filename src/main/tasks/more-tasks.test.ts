/*
 * Runs the journey, notebook, online rewards, theme tasks and daily tasks against small tables and
 * a fake server, with pass letting time go by. The stores, the clock and the server's answers are
 * shared by the tests. Before each test the modules ask the server again, which replaces the
 * claims of the test before; changes to the clock or to the answers stay.
 */
import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc, View } from '#mvc'
import { server } from '#net/fake'
import { advertise, spots } from '#play'
import { said } from '#said'
import { set } from '#set'
import { DB, PC, setTabDatas } from '#state'
import { HeroInfo } from '#state/player'
import './daily.module'
import './journey.module'
import './notebook.module'
import './online-rewards.module'
import './theme-tasks.module'
import { SKIN, TITLE } from './theme-tasks.store'

const items = [{ id: 1, num: 5 }]
const look = { bg: '1', title: '', des: '' }
/**
 * With jumpId 0 a claimed function that stays listed has no button and nothing to jump to.
 */
const func = (funcId: number, show: number) => ({ ...look, funcId, show, produce: items, reward: items, jumpId: 0, des2: '' })
/**
 * Function 211 makes the journey read the bought count from weekGiftDB by giftId.
 */
const gift = (giftId: number, limit: number) => ({ ...look, funcId: 211, giftId, chargeId: 1, jumpId: 0, limit, rewardG: items })
const task = { desc: '', taskType: 1, num: 5, taskReward: items, jumpId: 1 }
const manual = { type: 1, des: '', jumpId: 1, openReward: items, taskReward: items }
// The player below has level 10, so of the journey's four functions only 52, which wants level 20,
// stays shut.
setTabDatas({
  charge: { 1: { rmb: 600 } },
  functionOpen: {
    50: {},
    51: {},
    52: { playerLv: 20, times: 3 },
    53: {},
    211: {},
    820: {},
    [PC.JOURNEY]: {},
    [PC.NOTEBOOK]: {},
    [PC.THEMELSKIN]: {},
  },
  journeyT: { 1: func(50, 0), 2: func(51, 3), 3: func(52, 1), 4: func(53, 0) },
  journeyG: { 1: { days: [1, 7], num: 3, reward: items, subId: { 1: gift(1, 1), 2: gift(2, 1), 3: gift(3, 9), 4: gift(4, 9) } } },
  functionManual: {
    1: { ...manual, functionOpen: 50, functionType: 7, taskId: { 9: { name: '', param: 0, demand: 3 } } },
    2: { ...manual, functionOpen: 52, functionType: 8, taskId: {} },
  },
  onlineRewards: Object.fromEntries([10, 30, 60].map((minute, i) => [i + 1, { id: i + 1, minute, reward: items }])),
  serialCharge: { 1: { id: 1, type: 6, needDay: {} }, 2: { id: 2, type: 30, needDay: {} }, 3: { id: 3, type: 98, needDay: {} } },
  themeTaskL: { 5: { show: 'x', subId: { 1: task, 2: { ...task, taskType: 2900 }, 3: { ...task, days: 9 }, 4: task } } },
})
DB.ins.playerInfo = set(new HeroInfo(), { level: 10 })
/**
 * Day 3 lies within the days 1 to 7 of the gift table, but before day 9, which theme task 3 wants.
 */
const clock = { nowServerSecond: 10_000, getNowDayTime: () => 3 }
// Gifts 1 and 2 are bought once each and have a limit of 1, so they are sold out; 3 and 4 have all
// 9 left.
Object.assign(DB.ins, { serverTimeDB: clock, weekGiftDB: { info: { giftWeek: [1, 2].map((key) => ({ key, value: 1 })) } } })
const { journeyDB, notebookDB, onlineRewardDB, themeTaskDB, dailyDB } = DB.ins

const state = (id: number, progress: number, state = 0) => ({ id, state, progress })
/**
 * Listed from 4 down to 1, so that the order expected later must come from sorting. Task 3 has
 * progress enough but waits for its day.
 */
let theme = { activityId: 5, show: 1, finalRewardState: 0, taskLists: [state(4, 5), state(3, 9), state(2, 1), state(1, 2)] }
// The first match wins: the ManualInfo line must stand before the general functionManual one,
// whose reply echoes the id as a claim does.
server.answer = (sender, [id]) => {
  if (sender.startsWith('themetask')) return theme
  if (sender.startsWith('journey')) return { receivedFuncIds: [], freeGiftState: 0, funcId: id }
  if (sender.endsWith('RewardInfo')) return { time: 1700, rewardId: [] }
  if (sender.endsWith('TimeReward')) return { mins: id }
  if (sender.endsWith('ManualInfo')) return { functionReward: [], functionTaskReward: [], taskInfo: [{ key: 9, value: 3 }] }
  return sender.startsWith('functionManual') ? { functionType: id } : {}
}
beforeEach(() => {
  // The arrays are imported and shared, so they are emptied in place.
  said.length = server.asked.length = 0
  for (const { takeServer } of [ModuleMgr.journeyModule, ModuleMgr.notebookModule, ModuleMgr.onlineRewardModule, ModuleMgr.themeTaskModule])
    takeServer()
  // Gives the requests time to go out and be answered before the test reads the stores.
  pass(200)
})

test('the journey lists open functions until their reward is claimed, and what sold-out gifts leave room for', () => {
  const opened = () => journeyDB.journeyInfo2.map(({ funId, state }) => [funId, state])
  expect(journeyDB.journeyInfo1.map(({ desc }) => desc)).toEqual(['需玩家20级，开服3天开启'])
  expect(opened()).toEqual([
    [50, 'take'],
    [51, 'take'],
    [53, 'take'],
  ])
  // The first tap claims 50, which has show 0 and leaves the list. The second tap therefore meets
  // 51, which has show 3 and stays as open, behind 53 whose reward still waits.
  journeyDB.journeyInfo2[0]!.tap()
  journeyDB.journeyInfo2[0]!.tap()
  expect(opened()).toEqual([
    [53, 'take'],
    [51, 'open'],
  ])
  // The free gift and four others make 5 for 3 places, so 2 are over: the sold-out gifts 1 and 2
  // go, and 3 and 4 move up. The price comes from rmb 600.
  expect(journeyDB.journeyInfo3.map(({ desc, label }) => [desc, label])).toEqual([
    ['限购次数：(0/1)', '免 费'],
    ['限购次数：(0/9)', '6元'],
    ['限购次数：(0/9)', '6元'],
  ])
  // Once taken, the free gift is done as well, but the first row is never dropped, so it can still
  // be read at index 0.
  journeyDB.journeyInfo3[0]!.tap()
  expect([journeyDB.freeGiftRed(), journeyDB.journeyInfo3[0]!.label]).toEqual([false, '已购完'])
})

test('the notebook rewards what is open, and its tasks once they are done', () => {
  // Task 9 has param 0, so its demand of 3 is the target, and the reported value 3 reaches it. The
  // second entry hangs on function 52 and is shut.
  const [open, closed] = notebookDB.getList(1)
  expect([open!.open.state, open!.tasks.state, closed!.open.state, closed!.tasks.state]).toEqual(['take', 'take', 'shut', 'shut'])
  open!.open.tap()
  // Without a page all are checked, and the task reward still waits; page 2 has no entries.
  expect([notebookDB.checkRed(), notebookDB.checkRed(2)]).toEqual([true, false])
  open!.tasks.tap()
  expect(notebookDB.checkRed()).toBe(false)
})

test('time in the game brings rewards, which show at once', () => {
  const states = () => onlineRewardDB.getList().map(({ state }) => state)
  // The reported 1700 seconds pass 10 minutes but fall 100 short of 30 minutes, which is 1800.
  expect([states(), onlineRewardDB.getNext() - clock.nowServerSecond]).toEqual([['take', 'shut', 'shut'], 100])
  clock.nowServerSecond += 100
  expect(onlineRewardDB.getCanGetRewardIds()).toEqual([1, 2])
  // Forgets the requests made so far, so that only those sent while time passes are counted.
  server.asked.length = 0
  pass(1200)
  expect(server.asked).toEqual(['login_OnlineTimeRewardInfo'])
  // The server echoes the ids as mins, which marks both as done; the third reward is still shut,
  // so the dot goes out.
  ModuleMgr.onlineRewardModule.requestGetReward([1, 2])
  expect([states(), spots.red('welfare/11')]).toEqual([['done', 'done', 'shut'], false])
})

test('theme tasks: what can be claimed first, nothing before its day, and the last reward after all others', () => {
  const rows = () => themeTaskDB.getList(SKIN).map(({ id, state }) => [id, state])
  // Task 2, of type 2900, can be claimed at progress 1 although its num is 5, while task 1 stays
  // open at 2 of 5.
  expect(rows()).toEqual([
    [2, 'take'],
    [4, 'take'],
    [1, 'open'],
    [3, 'open'],
  ])
  // The last row is task 3; its tap claims nothing and only tells the day on which it opens.
  themeTaskDB.getList(SKIN)[3]!.tap()
  expect([said, themeTaskDB.getFinal(SKIN).state, themeTaskDB.isRunning(TITLE)]).toEqual([['开服第9天开启'], 'shut', false])
  // A list whose only task has state 1 leaves the final reward ready to take.
  theme = { ...theme, taskLists: [state(1, 5, 1)] }
  ModuleMgr.themeTaskModule.getInfo(SKIN)
  expect([themeTaskDB.getFinal(SKIN).state, spots.red('icon/3240')]).toEqual(['take', true])
  // With show 0 the theme is over, and its icon must leave the row, not just lose its dot.
  theme = { ...theme, show: 0 }
  ModuleMgr.themeTaskModule.getInfo(SKIN)
  expect(spots.row('icon')).not.toContain(3240)
})

test('the first offer of the day that is not bought yet opens once, after what is told only once', () => {
  const opened: string[] = []
  class AmassDayView extends View {
    static NAME = 'AmassDayView'
    override onOpen() {
      opened.push('offer')
    }
  }
  mvc.reg(AmassDayView)
  // Runs at once what would otherwise wait for the guide to be quiet.
  Object.assign(ModuleMgr, { guideModule: { whenQuiet: (run: () => void) => run() } })
  DB.ins.functionIds.push(PC.AMASSDAY)
  // Type 6 counts as bought today, so 30 is the first offer left. The types are those of the
  // serialCharge rows.
  server.answer = (_sender, [type]) => ({ type, id: 1, needDay: 0, nextOpenTime: 0, todayBuy: type === 6 })
  ModuleMgr.dailyModule.requestAmassdayMsg()
  pass(200)
  // The news is advertised after the offers were asked for, yet it is expected to open before
  // them.
  advertise(PC.FIRST_PAY, () => opened.push('news'))
  pass(4000)
  expect([opened, [...dailyDB.amassInfo.keys()]]).toEqual([
    ['news', 'offer'],
    [6, 30, 98],
  ])
})

test('the day’s and the week’s tasks come alone, too, and a chest of theirs brings the list anew', () => {
  const { taskDB } = DB.ins
  // The answer reads this object at each request, so changing a number here changes the next
  // reply.
  const points = { task_TaskDailyInfo: 20, task_TaskWeeklyInfo: 70 }
  const { answer } = server
  server.answer = (sender) => ({ list: [], rewards: [], point: points[sender as keyof typeof points] })
  ModuleMgr.dailyModule.askDailyInfo()
  ModuleMgr.dailyModule.askWeekTaskInfo()
  expect([1, 2].map(taskDB.getTaskSocre)).toEqual([20, 70])
  points.task_TaskDailyInfo = 40
  // Claiming a chest of the day must bring its list again, hence 40; the week was not asked for
  // and keeps 70.
  ModuleMgr.dailyModule.getDailyReward(1, 1)
  expect([1, 2].map(taskDB.getTaskSocre)).toEqual([40, 70])
  server.answer = answer
})
