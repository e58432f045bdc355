import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { BoneMgr } from '#media'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { levelReward } from '#realm/tables/commerce/levelReward'
import { limitTask } from '#realm/tables/commerce/limitTask'
import { speed } from '#realm/tables/commerce/speed'
import { starUp } from '#realm/tables/commerce/starUp'
import { templateActivity } from '#realm/tables/events/templateActivity'
import { itemNew } from '#realm/tables/itemNew'
import { mainIns } from '#realm/tables/main/mainIns'
import { said, shown } from '#said'
import { DB, PC, setTabDatas } from '#state'
import './package-hub.module'
import '#features/commerce/level-gifts/level-gifts.module'
import '#features/commerce/level-race/level-race.module'
import type { LevelSpeedChangeWin } from '#features/commerce/level-race/level-race.views'
import '#features/commerce/star-up-gift/star-up-gift.module'
import '#features/commerce/wealth/wealth.module'
import { acts } from '#features/commerce/wealth/wealth.store'
import '#features/commerce/young-king/young-king.module'
import type { TimePackageMainView } from './package-hub.views'

BoneMgr.ins().load = async () => undefined // nothing is drawn here
const LEVEL_GIFTS = 551
const runs = [LEVEL_GIFTS, PC.YOUNGKING, PC.LEVEL_SPEED, PC.WEALTHY_ACT1, PC.WEALTHY_ACT2]
const calendar = Object.fromEntries(runs.map((funcId, i) => [i + 1, { funcId, mainId: funcId === PC.WEALTHY_ACT2 ? 2 : 1 }]))
setTabDatas({ activityControl: calendar, itemNew, levelReward, limitTask, mainIns, speed, starUp, templateActivity })
const run = (...funcs: number[]) => {
  server.push('ACTIBITY_CONTROL_INFO', { list: funcs.map((key) => ({ key, value: runs.indexOf(key) + 1 })) })
  pass(400)
}
const replies: Record<string, object> = {}
server.answer = (sender) => replies[sender.split('_')[0]!]
const DAY = 86_400
const OPENED = 1_700_000_000 - (1_700_000_000 % DAY)
beforeEach(() => {
  Object.assign(DB.ins, { playerInfo: { level: 25, playerId: 9 }, taskDB: { taskInfo: { data: { chapter: 0 } } } })
  DB.ins.serverTimeDB.init(OPENED + 14 * DAY + 60, OPENED, 0)
  DB.ins.functionIds = [...runs, PC.STARUP_GIFT]
  server.asked.length = said.length = 0
})

test('level gifts: what can be had leads, what is gone or taken ends the list, and each says why', () => {
  replies.levelReward = {
    list: [
      { id: 1, status: 1, remainNum: 3 },
      { id: 2, status: 0, remainNum: 0 },
      { id: 3, status: 0, remainNum: 5 },
    ],
  }
  ModuleMgr.levelGiftsModule.takeServer()
  run(LEVEL_GIFTS)
  const gifts = DB.ins.levelGiftsDB.getGifts()
  expect(gifts.map(({ level }) => level)).toEqual([20, 25, 30, 40, 50, 60, 10, 15])
  for (const at of [2, 6, 7]) gifts[at]!.tap()
  expect(said).toEqual(['未达成奖励条件', '已领取该奖励', '奖励剩余为0'])
  replies.levelReward = { data: { id: 3, status: 1, remainNum: 4 } }
  gifts[0]!.tap()
  expect(DB.ins.levelGiftsDB.getGifts().findIndex(({ level, state }) => level === 20 && state === 'done')).toBeGreaterThan(4)
})

test('the hub shows what runs, and says so if something else was asked for', async () => {
  replies.starup = { taskList: [{ id: 1, state: 0, progress: 0 }] }
  ModuleMgr.starUpGiftModule.takeServer()
  pass(200)
  run(LEVEL_GIFTS, PC.YOUNGKING)
  const { openFuncDic } = DB.ins.levelPackageDB
  expect([1, 3, 13].map((tab) => openFuncDic[tab])).toEqual([LEVEL_GIFTS, PC.YOUNGKING, PC.STARUP_GIFT])
  server.push('LIMIT_TASK_GET_INFO', {
    list: [
      { id: 2, state: 0, progress: 1 },
      { id: 1, state: 2, progress: 1 },
    ] as never,
  })
  expect([spots.row('packages').sort((a, b) => a - b), spots.red('packages/13')]).toEqual([[1, 3, 13], false])
  server.push('STAR_UP_TASK_PROGRESS_NOTIFY', { id: 1, progress: 1 })
  expect(spots.red('packages/13')).toBe(true)
  mvc.open('TimePackageMainView', { type: 7 })
  const view = await shown<TimePackageMainView>('TimePackageMainView')
  expect([said, view.type, view.ui.tabs.dataSource]).toEqual([['功能未开启!'], 1, [1, 3, 13]])
  view.turnTo(3)
  Object.assign(calendar[2]!, { openType: 1, openTime: '1', closeTime: '14' })
  view.draw()
  expect([said.at(-1), view.ui.tabs.dataSource], 'the server still lists it on the day after').toEqual(['活动已结束', [1, 13]])
  view.close()
})

test('each act keeps its own goals', () => {
  const points = (value: number, valueStr = '0') => ({ id: 0, list: [{ key: 1, value, valueStr }] })
  ModuleMgr.wealthModule.takeServer()
  replies.templateActivity = points(100, '1')
  run(PC.WEALTHY_ACT1)
  replies.templateActivity = points(5)
  run(PC.WEALTHY_ACT1, PC.WEALTHY_ACT2)
  expect(acts.map((act) => act.getGoals()[0]?.value)).toEqual([100, 5, undefined])
  replies.templateActivity = { id: PC.WEALTHY_ACT1, keyValue: { key: 1, value: 100, valueStr: '2' } }
  expect(spots.red('packages/9')).toBe(true)
  acts[0]!.getGoals()[0]!.tap()
  expect([server.asked.at(-1), spots.red('packages/9')]).toEqual([`templateActivity_TemplateActivityReward ${PC.WEALTHY_ACT1} 1`, false])
})

test('whoever has been overtaken sees a dot, and hears of it as he looks', async () => {
  const [db, module] = [DB.ins.levelRaceDB, ModuleMgr.levelRaceModule]
  const place = (currentRank: number) => {
    replies.checkpointspeed = { currentRank, beforeRank: 4, list: [{ rank: 2, playerId: 3, score: Number(Object.keys(mainIns)[11]) }] }
  }
  place(4)
  module.takeServer()
  run(PC.LEVEL_SPEED)
  expect([spots.red('packages/6'), db.getPlaces().length, db.getPlaces()[1]!.stage]).toEqual([false, 50, '通关2-2'])
  place(7)
  server.push('CHECKPOINT_SPEED_CHANGE', {})
  pass(200)
  expect(spots.red('packages/6')).toBe(true)
  module.look()
  const { param } = await shown<LevelSpeedChangeWin>('LevelSpeedChangeWin')
  expect([param, spots.red('packages/6')]).toEqual([{ lastRank: 4, nowRank: 7, reward: db.getReward(7) }, false])
})
