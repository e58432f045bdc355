import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { Label } from '#kit'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { countdown, keepEvent, spots } from '#play'
import { DB, host, PC, setTabDatas } from '#state'
import '#windows/prompts'
import { PROMPT, promptRow } from '#windows/prompt-kinds'
import './activity-control.module'

const { activityNewDB: db, activityConfigDB, serverTimeDB } = DB.ins
const DAY = 86_400
const OPENED = 1_700_000_000
const dawn = OPENED - (OPENED % DAY)
const at = (second: number) => serverTimeDB.init(second, OPENED, 0)
/** The server's day and its second. */
const on = (day: number, second = 1) => at(dawn + (day - 1) * DAY + second)
const run = (openType: number, openTime: number | string, closeTime: number | string) => {
  setTabDatas({ activityControl: { 7: { funcId: 1, openType, openTime, closeTime }, 8: { funcId: 124 } } })
  server.push('ACTIBITY_CONTROL_INFO', { list: [{ key: 1, value: 7 }] })
}
beforeEach(() => {
  Object.assign(DB.ins, { playerInfo: { hefu: 0 } })
  server.asked.length = 0
})

test.each([
  [
    'by days',
    1,
    3,
    5,
    [
      [2, DAY - 1],
      [3, 1],
      [5, DAY - 1],
      [6, 1],
    ],
    [false, true, true, false],
  ],
  ['by days, on merged servers', 3, 3, 5, [[4]], [false]],
  ['without a window', 0, '', '', [[99]], [true]],
  ['of an unknown kind', 4, 1, 99, [[4]], [false]],
])('an event %s', (_, type, from, to, days, open) => {
  run(type, from, to)
  const isOpen = ([day, second]: number[]) => {
    on(day!, second)
    return activityConfigDB.checkActivityOpen(1)
  }
  expect(days.map(isOpen)).toEqual(open)
})

test('an event by dates begins and ends with the second; its countdown ends with it', () => {
  run(2, '2023-11-20 05:00:00', '2023-11-21 05:00:00')
  const [from, to] = [1_700_456_400, 1_700_542_800]
  const states = [from - 1, from, to - 1, to].map((second) => {
    at(second)
    return [activityConfigDB.checkActivityOpen(1), db.getTimeTick(1)]
  })
  expect(states).toEqual([
    [false, DAY + 1],
    [true, DAY],
    [true, 1],
    [false, 0],
  ])
  run(3, 3, 5)
  DB.ins.playerInfo.hefu = 1
  on(4)
  expect([activityConfigDB.checkActivityOpen(1), db.endOf(1)]).toEqual([true, dawn + 5 * DAY - 1])
  run(0, '', '')
  const label = new Label()
  countdown(label, db.endOf(1))
  expect([db.endOf(1), label.text, db.endOf(2)]).toEqual([Number.POSITIVE_INFINITY, '', 0])
})

test('the calendar is asked for once the host shows events, and forgotten when it does so no more', () => {
  run(0, '', '')
  ModuleMgr.activityNewModule.takeServer()
  expect(server.asked).toEqual([])
  server.answer = () => ({ list: [{ key: 1, value: 7 }] })
  DB.ins.functionIds.push(PC.ACT_OPERATE)
  mvc.send('ROLE_LEVEL_CHANGE')
  pass(200)
  expect([server.asked, db.checkACTopen(1)]).toEqual([['activityControl_ActivityControlInfo'], false])
  DB.ins.functionIds.push(1)
  expect(db.checkACTopen(1)).toBe(true)
  host.refusal = () => ''
  mvc.send('ROLE_LEVEL_CHANGE')
  pass(200)
  expect(db.actInfo.size).toBe(0)
  host.refusal = undefined
})

test('when the time of an event is up, the calendar is asked for again', () => {
  run(1, 3, 5)
  server.answer = () => ({ list: [{ key: 1, value: 7 }] })
  DB.ins.functionIds.push(PC.ACT_OPERATE)
  on(5, DAY - 3)
  ModuleMgr.activityNewModule.takeServer()
  pass(2000)
  server.answer = () => ({ list: [] })
  expect(db.actInfo.size).toBe(1)
  for (let i = 0; i < 3; i++) pass(1000)
  expect(db.actInfo.size).toBe(0)
})

test('whoever plays while an event begins is told of it, whoever comes in is not', () => {
  const told: number[][] = []
  Object.assign(ModuleMgr, { popitemModule: { showPromptTop: (...about: number[]) => told.push(about) } })
  setTabDatas({ promptTop: { [promptRow(PROMPT.event, 2)]: { title: '' }, [promptRow(PROMPT.event, 3)]: { title: '' } } })
  DB.ins.functionIds.push(2) // 3 is still closed to the player
  const running = (...all: number[]) => server.push('ACTIBITY_CONTROL_INFO', { list: all.map((key) => ({ key, value: 7 })) })
  running()
  running(2)
  running(1)
  running(1, 3, 2)
  running(1, 2, 3)
  expect(told).toEqual([[PROMPT.event, 2]])
})

test('packs are for sale while their event runs, to whom they are meant for', () => {
  setTabDatas({ activityControl: { 9: { funcId: 555 } } })
  on(3)
  Object.assign(DB.ins, { playerInfo: { level: 20 } })
  server.push('ACTIBITY_CONTROL_INFO', { list: [{ key: 555, value: 9 }] })
  const packs = [{ lv: 20, display: 3 }, { lv: 21 }, { display: 4 }]
  expect(packs.map((pack) => db.checkGiftcfg(124, pack))).toEqual([true, false, false])
  expect([db.checkGiftType(124).length, db.checkGiftcfg(117, {})]).toEqual([1, false])
})

test('an event that the server lists the evening before shows once it begins', () => {
  const asked: number[] = []
  DB.ins.functionIds = [1, PC.ACT_OPERATE]
  keepEvent(1, { info: {} }, { at: { 'icon/1': {} }, ask: () => asked.push(1) })()
  on(2)
  run(1, 3, 5)
  pass(300)
  expect([spots.row('icon'), asked]).toEqual([[], []])
  on(3)
  mvc.send('DAILY_RESET')
  pass(300)
  expect([spots.row('icon'), asked]).toEqual([[1], [1]])
})
