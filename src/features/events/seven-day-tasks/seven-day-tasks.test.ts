import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { hold, said, shown } from '#said'
import { DB, host, PC, setTabDatas } from '#state'
import './seven-day-tasks.module'
import type { SevenDayTaskMainView } from './seven-day-tasks.views'

const DAY = 86_400
const OPENED = 1_700_000_000
const dawn = OPENED - (OPENED % DAY)
const task = (taskId: number, more: object) => ({
  taskId,
  taskType: 1,
  belong: 1,
  desc: '',
  reward: [{ id: 5, num: 1 }],
  num: 3,
  jumpId: 9,
  ...more,
})
const day = (...contain: number[]) => ({
  tagName: [
    { id: 1, name: '目标' },
    { id: 2, name: '礼包' },
  ],
  contain,
})
setTabDatas({
  activityControl: { 7: { funcId: PC.CELEBRATION, mainId: 1, openType: 1, openTime: '8', closeTime: '14' } },
  celebration: {
    1: {
      banner: 'gate',
      subDay: { 1: day(1, 2, 3, 4), 2: day(5, 6), 3: day(), 4: day(), 5: day(), 6: day(), 7: day() },
      pointReward: [5, 10].map((point) => ({ point, id: 5, num: 1 })),
    },
  },
  celebrationTask: {
    1: task(1, { taskType: 1381, num: 1 }),
    2: task(2, {}),
    3: task(3, { taskType: 0, belong: 2, buyInfo: [60, 2] }),
    4: task(4, { jumpId: 3601 }),
    5: task(5, {}),
    6: task(6, { belong: 9 }),
  },
})
const { serverTimeDB } = DB.ins
const on = (nth: number) => serverTimeDB.init(dawn + (nth - 1) * DAY + 60, OPENED, 0)
const states = (...values: number[]) => values.map((value, i) => ({ key: i + 1, value }))
let info = { subData: [{ subId: 1, subIdInfo: states(0, 1) }], taskInfo: states(0, 3, 1), score: 4, accScoreInfo: [] as number[] }
server.answer = (sender, args) => {
  if (sender.endsWith('Info')) return info
  return { subDayId: args[1], taskId: args[2], score: sender.endsWith('Score') ? args[1] : 5 }
}
const labels = ({ ui }: SevenDayTaskMainView) => ui.taskList.cells.map((cell) => cell.getBtn.label)

beforeEach(() => {
  on(8)
  hold({ 2: 60 })
  DB.ins.functionIds = [PC.CELEBRATION]
  server.push('ACTIBITY_CONTROL_INFO', { list: [{ key: PC.CELEBRATION, value: 7 }] })
  ModuleMgr.celebrationModule.takeServer()
  pass(200)
})

test('tasks are claimed, packs bought, and their points bring prizes', async () => {
  expect([spots.row('icon'), spots.red('icon/554')]).toEqual([[554], true])
  spots.open('icon/554')
  const view = await shown<SevenDayTaskMainView>('SevenDayTaskMainView')
  const { ui } = view
  expect(ui.dayList.cells.map(({ lb }) => lb.text).slice(0, 2)).toEqual(['第8天', '第9天'])
  expect([labels(view), ui.chestList.cells[0]!.red.visible]).toEqual([['领 取', '前 往', '前 往'], false])
  ui.taskList.cells[0]!.getBtn.tap()
  pass(700)
  expect([labels(view).at(-1), ui.numVueLb.text, ui.chestList.cells[0]!.red.visible]).toEqual(['已领取', '5', true])
  ui.chestList.cells[0]!.tap()
  pass(700)
  expect([server.asked.at(-1), ui.chestList.cells[0]!.red.visible, spots.red('icon/554')]).toEqual([
    'celebration_CelebrationDrawScore 1 5',
    false,
    false,
  ])

  ui.tabBtn.selectedIndex = 1
  pass(200)
  expect(labels(view)).toEqual(['60'])
  ui.taskList.cells[0]!.getBtn.tap()
  pass(700)
  expect(labels(view)).toEqual(['已售罄'])

  ui.dayList.cells[1]!.tap() // tomorrow's
  expect([said.at(-1), labels(view)]).toEqual(['次日开启', ['已售罄']])
})

test('midnight opens the next day; what belonged to a single day has expired', async () => {
  info = { ...info, subData: [1, 2].map((subId) => ({ subId, subIdInfo: states(0, 2) })) }
  mvc.open('SevenDayTaskMainView')
  const view = await shown<SevenDayTaskMainView>('SevenDayTaskMainView')
  on(9)
  pass(3000)
  view.ui.dayList.cells[1]!.tap()
  pass(200)
  expect(labels(view)).toEqual(['前 往'])
  expect(view.ui.tabBtn.cells.map(({ dataSource }) => (dataSource as { name: string }).name)).toEqual(['目标', '礼包', '待定'])
  view.ui.tabBtn.selectedIndex = 2 // no task is left without a place
  pass(200)
  expect(labels(view)).toEqual(['前 往'])
  view.ui.dayList.cells[0]!.tap()
  host.refusal = () => '' // no payments here, and no task that leads to them
  mvc.send('RECHARGE')
  pass(200)
  expect(labels(view)).toEqual(['已过期', '已领取'])
  host.refusal = undefined
  view.close()
  mvc.open('SevenDayTaskMainView') // with the tasks of today, whichever the player looked at before
  expect(labels(await shown('SevenDayTaskMainView'))).toEqual(['前 往'])
  server.push('ACTIBITY_CONTROL_INFO', { list: [] })
  pass(200)
  expect([spots.row('icon'), mvc.getView('SevenDayTaskMainView')?.isOpen]).toEqual([[], undefined])
})
