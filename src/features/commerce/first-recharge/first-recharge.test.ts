import { expect, test } from 'vitest'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { set } from '#set'
import { DB, PC, setTabDatas } from '#state'
import './first-recharge.module'

const MIDNIGHT = 1_700_006_400 // UTC
const items = [{ id: 5, num: 1 }]
setTabDatas({
  charge: { 50: { id: 50, rmb: 600 } },
  factors: { 2731: { value: '30105' } },
  firstTopup: { 1: { id: 1, name: '', need: 6, hero: 0, value: 0, time: { 1: items, 2: items } } },
  firstTopupNew: Object.fromEntries(
    [1, 2, 3].map((id) => [id, { id, nextID: (id + 1) % 4, name: `第${id}礼`, chargeId: 50, reward: items }]),
  ),
})
const db = DB.ins.firstRechargeDB
const at = (second: number) => set(DB.ins, { serverTimeDB: { nowServerSecond: second } as never })
const states = () => db.getDays(1).map(({ state }) => state)

test('the first day is there at once, the next one after midnight UTC', () => {
  at(MIDNIGHT - 600)
  expect(states()).toEqual(['shut', 'shut'])
  db.info = { chargeRmb: 600, rmbTime: [{ key: 1, value: MIDNIGHT - 601 }], receiveList: [] }
  expect([states(), db.checkRed(1, 2), db.checkRed(1)]).toEqual([['take', 'shut'], false, true])
  at(MIDNIGHT)
  expect(states()).toEqual(['take', 'shut'])
  at(MIDNIGHT + 1)
  db.info.receiveList = [{ key: 1, value: 1 }]
  expect([states(), db.getNum, db.maxReward]).toEqual([['done', 'take'], 1, 2])
})

test('gifts are sold in their order; the last one takes the icon along', () => {
  DB.ins.functionIds.push(PC.FIRST_PAY)
  const tell = (...bought: number[]) => {
    server.push('FIRST_TOP_UP_NEW_INFO', { values: bought.map((key) => ({ key, value: 1 })) })
    return [db.getGifts().map(({ state }) => state), spots.row('icon')]
  }
  expect(tell()).toEqual([['open', 'shut', 'shut'], [630]])
  expect(tell(1)).toEqual([['done', 'open', 'shut'], [630]])
  expect(tell(2)).toEqual([['done', 'done', 'open'], [630]])
  expect(tell(1, 2, 3)).toEqual([['done', 'done', 'done'], []])
})

test('the gifts show themselves once, after the stage that the table names, but not between two fights', () => {
  const opened: string[] = []
  Object.assign(mvc, { open: (name: string) => void opened.push(name) })
  Object.assign(ModuleMgr, { guideModule: { whenQuiet: (run: () => void) => run() } })
  set(DB.ins, { serverTimeDB: { getNowDayTime: () => 0 } as never })
  db.payInfo = {}
  const end = (chapter: number, isNextChapter = false) => {
    Object.assign(DB.ins, { isNextChapter, taskDB: { taskInfo: { data: { chapter } } } })
    mvc.send('BATTLE_END', { type: 1 } as never)
    return opened.length
  }
  expect([end(30104), end(30105, true), end(30106, true), end(30107), end(30107)]).toEqual([0, 0, 0, 1, 1])
  expect(opened).toEqual(['FirstPayView'])
})
