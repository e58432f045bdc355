/*
 * Plays the road, the boxes and the packs of a feast against small tables and a fake server, then
 * reads the store, the windows and the red dots. The tests share one store and one list each of
 * what was said and asked, so `beforeEach` empties the lists and goes back to feast 7 and `info`.
 * A new `server.answer` outlives its test unless that test puts the old one back.
 */
import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { hold, said, shown } from '#said'
import { DB, PC, setTabDatas } from '#state'
import '#main/tasks/tasks.store'
import './themed-activity.module'
import type { SubjectActBoxView } from './boxes.views'
import type { SubjectActAssistFightView, SubjectActAssistView } from './road.views'

const TOKEN = 1
const PRIZE = 5
const HERO = 7
const thing = (id: number, num = 1) => ({ id, num })
/**
 * The stages keep the numbers given: `chapter(2, 3)` begins at stage 2, so a first stage simply
 * taken to be 1 would fail here.
 */
const chapter = (...tiers: number[]) => ({
  name: '章',
  icon: 1,
  chapterAward: [thing(PRIZE)],
  tier: Object.fromEntries(tiers.map((tier) => [tier, { battleId: 0, award: [], power: 2 }])),
})
const gift = (type: number, times: number, chargeId: number, ...currency: object[]) => ({ type, times, chargeId, currency, reward: [] })
// Feast 7 leads to row 1 with tabs 2, 3 and 5, feast 8 to row 2 with tab 5 alone. The road has no
// chapter 5 between 4 and 6; the first test needs that gap.
setTabDatas({
  activityControl: { 7: { mainId: 1, funcId: PC.SUBJECT_ACT }, 8: { mainId: 2, funcId: PC.SUBJECT_ACT } },
  charge: { 50: { rmb: 648 } },
  subjectActivity: {
    1: { type: 1, subId1: 0, subId2: 1, subId3: 1, subId4: 0, subId5: 1, subId6: 0 },
    2: { type: 2, subId1: 0, subId2: 0, subId3: 0, subId4: 0, subId5: 1, subId6: 0 },
  },
  subjectActivityBox: { 1: { name: '', boxId: 1, cost: [thing(TOKEN, 2)] } },
  subjectActivityBoxLib: {
    1: { select: [{ ...thing(HERO), select: 4 }], subId: { 1: { type: 2, reward: [] }, 2: { type: 1, reward: [thing(PRIZE)] } } },
  },
  subjectActivityAssist: { 1: { name: '', chapter: [3, 4, 6] } },
  subjectActivityAssistC: { 3: chapter(2, 3), 4: chapter(1), 6: chapter(1) },
  subjectActivityGift: {
    1: { name: '', subId: { 1: gift(1, 1, 50), 2: gift(2, 3, 0, thing(TOKEN)), 3: gift(1, 1, 0), 4: gift(0, 0, 0) } },
  },
})
/**
 * Read anew at each call of `getSerialId`, so a test changes the feast by assigning it and sending
 * ACTIVE_INFO.
 */
let event: number | undefined = 7
Object.assign(DB.ins, {
  activityConfigDB: { getSerialId: (func: number) => (func === PC.SUBJECT_ACT ? event : undefined) },
  serverTimeDB: { nowServerSecond: 1000, getNowDayTime: () => 1, getOpenServerTimeEnd: () => 5000, getOpenServerTime: () => 0 },
  playerInfo: { playerId: 1 },
})
const pair = (key: number, value: number) => ({ key, value, valueStr: '' })
/**
 * Place 2 is already open and pack 1 already bought once.
 */
const info = {
  luckyBagRecord: [],
  boxSelectId: 0,
  boxSubRewardTimes: [],
  boxRecord: [],
  boxLocationValue: [pair(2, 2)],
  assistChapterReward: [],
  assistChapterThrough: pair(0, 0),
  taskSchedule: [],
  taskReward: [],
  buyGiftTimes: [pair(1, 1)],
  loginRewards: [],
}
server.answer = () => info
const db = DB.ins.subjectActDB
beforeEach(() => {
  // Both lists are imported, so they are emptied in place and not replaced.
  said.length = server.asked.length = 0
  hold({ [TOKEN]: 2 })
  DB.ins.functionIds.push(PC.SUBJECT_ACT)
  event = 7
  mvc.send('ACTIVE_INFO')
  ModuleMgr.subjectActModule.takeServer()
  pass(300)
  // `know` merges, so the whole of `info` is needed to undo what the test before has changed.
  db.know(info)
})

test('the road goes on stage by stage, up to a gap; the window of a beaten stage closes', async () => {
  const next = (key: number, value: number) => {
    db.know({ assistChapterThrough: pair(key, value) })
    const { chapterId, tier } = db.getCurAssistChapterInfo()
    return [chapterId, tier, ...db.road.map((one) => db.checkChapterReward(one))]
  }
  // After 3-2 comes 3-3; after 3-3 there is no stage 4, so chapter 4 begins and the reward of 3
  // can be taken. After 4-1 chapter 5 isn't on the road: the answer is chapter 0, which counts as
  // cleared for all three, 6 included.
  expect([next(0, 0), next(3, 2), next(3, 3), next(4, 1)]).toEqual([
    [3, 2, false, false, false],
    [3, 3, false, false, false],
    [4, 1, true, false, false],
    [0, 0, true, true, true],
  ])
  // Back to the first stage: on a cleared road `checkChapterRed` would be false.
  next(0, 0)
  spots.open('feast/3')
  const road = await shown<SubjectActAssistView>('SubjectActAssistView')
  expect([db.checkChapterRed(), spots.red('feast/3')]).toEqual([true, true])
  mvc.open('SubjectActAssistFightView', db.getCurAssistChapterInfo())
  const stage = await shown<SubjectActAssistFightView>('SubjectActAssistFightView')
  expect(stage.ui.txtPower.text).toBe('战力：2')
  // Stage 3-2, whose window is open, is now beaten.
  next(3, 2)
  pass(200)
  expect(stage.isOpen).toBe(false)
  road.close()
  expect(spots.red('feast/3')).toBe(false)
  db.updateOnceRed(false)
  expect(db.onceRed).toBe(false) // it was looked at today
})

test('a box is opened once a prize is chosen and paid for, and never twice', async () => {
  spots.open('feast/2')
  const { ui } = await shown<SubjectActBoxView>('SubjectActBoxView')
  const tap = (place: number) => {
    ui.list.cells[place - 1]!.tap()
    pass(600)
    return [said.at(-1), server.asked.at(-1)]
  }
  // Drops what was asked before the first tap, so that `at(-1)` tells of the taps alone.
  server.asked.length = 0
  // Place 2 is open already, so nothing happens; place 1 is closed, but no prize has been chosen
  // yet.
  expect([tap(2), tap(1)]).toEqual([
    [undefined, undefined],
    ['请选择自选奖励', undefined],
  ])
  db.know({ boxSelectId: 4 })
  server.answer = () => ({ ...info, boxSelectId: 4, boxLocationValue: [pair(2, 2), pair(1, 1)] })
  expect(tap(1)[1]).toBe('subjectActivity_SubjectActivityBoxOpen 1 1')
  // Place 1 holds thing 1, of type 2, so it shows the chosen HERO. No closed box is left, which
  // alone turns the red dot off.
  expect([db.getBoxes().map(({ item }) => item?.id), db.checkGetedSelectReward(), db.checkBoxRed()]).toEqual([[HERO, PRIZE], true, false])
  server.answer = () => info
})

test('what is free comes first, what is sold out last; the next feast has other pages', () => {
  // The order is packs 3, 4, 2, 1. Pack 4 is of type 0 and so has no limit text; pack 1 allows one
  // purchase, which `info` has used up.
  expect(db.getShopTabs().map(({ label, limit }) => `${label} ${limit}`)).toEqual([
    ...['免费 总限购1/1次', '免费 ', '1 每日限购3/3次'],
    '已售罄 总限购0/1次',
  ])
  expect(spots.row('feast')).toEqual([2, 3, 5])
  event = 8
  mvc.send('ACTIVE_INFO')
  pass(300)
  expect(spots.row('feast')).toEqual([5])
  event = undefined
  mvc.send('ACTIVE_INFO')
  pass(300)
  expect([spots.row('feast'), db.info]).toEqual([[], undefined])
})
