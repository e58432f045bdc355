import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { visit } from '#main/screen/dots'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { said } from '#said'
import { DB, PC, setTabDatas } from '#state'
import { HeroInfo } from '#state/player'
import './daily.module'
import './stage-rewards.module'
import * as stages from './stage-rewards.views'
import './tasks.module'
import type { TaskMainView } from './tasks.views'
import * as views from './tasks.views'

mvc.reg(...Object.values(views))
const award = [{ id: 1, num: 5 }]
const row = { award, num: 10, jumpId: 4, type: 3, activity: 0 }
setTabDatas({
  mainIns: { 30101: { insId: 30101, insNum: 1, chapter: 1 }, 30102: { insId: 30102, insNum: 2, chapter: 1 } },
  functionOpen: { 90100: {}, 90130: {}, 128: {} },
  taskTypeNew: { 1: { count: 0 }, 2: { count: 1 } },
  taskActiveR: { 1: { id: { 1: { need: 20, award }, 2: { need: 40, award } } } },
  task: {
    1: { ...row, type: 1, taskType: 1, activity: 20 },
    11: { ...row, taskType: 1 },
    12: { ...row, taskType: 2 },
    13: { ...row, taskType: 1, level: 50 },
    14: { ...row, taskType: 1, days: 9 },
    15: { ...row, taskType: 1, need: 3 },
    501: { ...row, id: 501, type: 5, num: 1 },
    502: { ...row, id: 502, type: 5, num: 2 },
    503: { ...row, id: 503, type: 5, num: 3 },
  },
})
DB.ins.playerInfo = Object.assign(new HeroInfo(), { level: 10 })
Object.assign(DB.ins, { serverTimeDB: { getNowDayTime: () => 3 } })
const at = (key: number, value: number, valueStr = '') => ({ key, value, valueStr })
let mainTaskList = [at(11, 4)]
server.answer = (sender) => {
  if (sender.endsWith('TaskInfo')) return { id: 5, guideId: 2, chapter: 0, nextMainInsId: 30101, previewReward: [] }
  if (sender.endsWith('DailyInfo')) return { dailyTaskList: [at(1, 10)], dailyPoint: 20, dailyReward: [], weekTaskList: [], mainTaskList }
  return sender.endsWith('Box') ? { type: 1, id: 1 } : {}
}
const { answer } = server
const open = (tab: number | string) => {
  mvc.open('TaskMainView', tab)
  pass(200)
  return mvc.getView('TaskMainView') as TaskMainView
}
beforeEach(() => {
  said.length = server.asked.length = 0
  ModuleMgr.taskModule.takeServer()
  pass(200)
})

test('a task is listed when the player may do it, and done by its own rule', () => {
  mainTaskList = [at(12, 0), at(11, 9), at(13, 99), at(14, 99), at(12, 12), at(11, 10, '1'), at(15, 3), at(12, 3)]
  ModuleMgr.taskModule.getTaskMainInfo()
  const rows = DB.ins.taskDB.getTaskList(3)
  expect(rows.map(({ id, state, label, value, target }) => [id, state, label, value, target])).toEqual([
    [15, 'take', '一键领取', 3, 3],
    [12, 'take', '一键领取', 1, 1],
    [12, 'open', '前 往', 0, 1],
    [11, 'open', '前 往', 9, 10],
    [12, 'open', '前 往', 0, 1],
    [11, 'done', '已领取', 10, 10],
  ])
})

test('one tap claims all that is done, once; then a chest opens', () => {
  const { ui } = open('choose')
  expect([ui.tabs.selectedIndex, spots.red('task/2')]).toEqual([0, false])
  ui.tabs.selectedIndex = 2
  pass(200)
  server.asked.length = 0
  ui.list.cells[0]!.getBtn.tap()
  expect(server.asked).toEqual(['taskMain_TaskRewardReceive 15,12', 'taskMain_TaskMainAndDailyInfo'])
  server.answer = (sender) => (sender.endsWith('Receive') ? undefined : answer(sender, []))
  pass(500) // buttons take no quicker taps
  for (let i = 0; i < 2; i++, pass(500)) ui.list.cells[0]!.getBtn.tap()
  expect(server.asked.filter((one) => one.includes('Receive'))).toHaveLength(3) // a refusal bars no further claim
  server.answer = answer
  ui.tabs.selectedIndex = 0
  pass(200)
  ui.chestList.cells[0]!.tap()
  pass(200)
  expect([server.asked.at(-1), DB.ins.taskDB.getChests(1).map(({ state }) => state)]).toEqual([
    'taskMain_TaskRewardBox 1 1',
    ['done', 'shut'],
  ])
  mvc.closeView('TaskMainView')
})

test('rewards that were missed can be reached on the way that a player takes, each time until he has them', () => {
  DB.ins.dailyDB.missed = [at(1, 2)]
  const isThere = () => {
    visit(`icon/${PC.TASK}`)
    const isVisible = open(0).ui.findBtn.visible
    mvc.closeView('TaskMainView')
    return isVisible
  }
  expect([isThere(), isThere()]).toEqual([true, true])
  DB.ins.dailyDB.missed = []
  expect(isThere()).toBe(false)
})

test('the day’s tasks call by their own icon, too, while they are open; so does what was missed', () => {
  const isRed = (functionIds: number[], missed: typeof DB.ins.dailyDB.missed = []) => {
    DB.ins.functionIds = functionIds
    DB.ins.dailyDB.missed = missed
    return spots.red('icon/145')
  }
  expect([isRed([]), isRed([22]), isRed([], [at(1, 2)]), isRed([])]).toEqual([false, true, true, false])
})

test('the story tells how far it has come', () => {
  const heard: string[] = []
  for (const name of ['TASK_NEW', 'CHAPTER_INSID'] as const) mvc.on(name, () => void heard.push(name))
  const { taskDB } = DB.ins
  const info = taskDB.taskInfo.data!
  taskDB.setInfo({ ...info, chapter: 30102 })
  expect([taskDB.taskInfo.insNum, taskDB.oldChapter, heard]).toEqual([2, 0, ['CHAPTER_INSID']])
  taskDB.setInfo({ ...info, id: 6, chapter: 30102 })
  expect(heard.at(-1)).toBe('TASK_NEW')
})

test('rewards for stages are claimed one by one or all at once, and lead on where they are out of reach', () => {
  const { taskDB } = DB.ins
  mvc.reg(...Object.values(stages))
  taskDB.taskInfo.insNum = 2
  taskDB.passRewardInfo = [501]
  server.answer = () => ({ ids: [501, 502] })
  mvc.open('ChallangeProcessView')
  pass(200)
  const { ui } = mvc.getView('ChallangeProcessView') as InstanceType<typeof stages.ChallangeProcessView>
  expect(ui.list.dataSource.map(({ id, state }) => [id, state])).toEqual([
    [503, 'open'],
    [501, 'done'],
    [502, 'done'],
  ])
  server.answer = answer
})

test('other features look at their tasks after each deed, and not because somebody looks at these', () => {
  let told = 0
  const count = () => void told++
  mvc.on('TASK_INFO_UPDATE', count)
  open(0).close()
  expect(told).toBe(0)
  server.push('TASK_COMPLETE_NOTICE', { id: 0 })
  pass(200)
  expect(told).toBe(1)
  mainTaskList = [at(11, 5)]
  open(0).close()
  expect(told).toBe(2)
  mvc.off('TASK_INFO_UPDATE', count)
})
