import { expect, test, vi } from 'vitest'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { MsgFun } from '#net/messages'
import { hold } from '#said'
import { DB, HeroInfo, PC, setTabDatas } from '#state'
import './lord.module'

const office = (id: number, level: number, more = {}) => ({
  id,
  name: `office${id}`,
  level,
  attr: [],
  reward: [],
  dailyReward: [],
  ...more,
})
const price = { unLockType: 2, para: '[2,8,5]', show: 1, type: 1 }
setTabDatas({
  roleOfficial: { 1: office(1, 10, { cost: [{ id: 7, num: 3 }] }), 2: office(2, 10), 3: office(3, 99, { skin: 4 }) },
  roleInfo: {
    1: {
      skinId: {
        1: { pic: 'man', model: 'm1', unLockType: 1, show: 1 },
        2: { pic: 'silk', ...price },
        4: { pic: 'hero', unLockType: 3, show: 1, type: 2 },
      },
    },
    2: { skinId: { 1: { pic: 'woman', unLockType: 1 } } },
  },
  dressUp: {
    21: { id: 21, type: 2, show: 5, cost: [{ id: 9, num: 1 }] },
    31: { id: 31, type: 3, show: 0, cost: [{ id: 9, num: 1 }] },
    32: { id: 32, type: 3, show: 1 },
    41: { id: 41, type: 4, show: 0, cost: [{ id: 9, num: 1 }] },
  },
})
DB.ins.playerInfo = new HeroInfo()
const { leadDB: db, playerInfo } = DB.ins
const info = { official: 1, dailyRewardState: 1, fashions: [{ key: 1, value: 0 }], equipId: 1, title: 0, wearHeadFrame: 0, dressUps: [] }

test('dots show what can be had now', () => {
  let day = 1
  Object.assign(DB.ins, { serverTimeDB: { nowServerSecond: 1000, getNowDayTime: () => day } })
  const dots = () =>
    [
      db.checkLeadOfficialRed(),
      db.checkLeadRewardRed(),
      db.checkLeadFashionRed(),
      db.checkLeadTitleRed(),
      db.checkLeadFrameRed(),
      db.checkLeadWearInfoRed(),
    ].map(Number)
  hold({ 7: 3, 8: 5, 9: 1 })
  expect(dots(), 'nothing is known yet').toEqual([0, 0, 0, 0, 0, 0])
  server.push('LEAD_INFO', info)
  expect(dots(), 'functions are closed').toEqual([0, 0, 0, 0, 0, 1])
  DB.ins.functionIds.push(PC.LEADMAIN, PC.LEADFASHION, PC.TITLE)
  playerInfo.level = 10
  expect(dots()).toEqual([1, 0, 1, 0, 0, 1])
  day = 5
  server.push('LEAD_INFO', { ...info, dailyRewardState: 0, equipId: 2, dressUps: [{ key: 41, value: 0 }] })
  expect(dots()).toEqual([1, 1, 0, 1, 0, 0])
  expect([db.getModel(1), db.getModel(1, 1, 2), db.getModel(2, 9), db.getSkinLockId()]).toEqual(['silk', 'woman', '', 3])

  hold({ 7: 2 })
  const open = vi.spyOn(mvc, 'open').mockReturnValue()
  expect([db.checkLeadOfficialRed(), db.checkCostEnough()]).toEqual([false, false])
  expect(open).not.toHaveBeenCalled()
  db.checkCostEnough(true)
  expect(open).toHaveBeenCalledWith('ItemWayWin', 7)
})

test('what is new is told, and nothing else', () => {
  server.push('LEAD_INFO', info)
  const open = vi.spyOn(mvc, 'open').mockReturnValue()
  const told: string[] = []
  for (const notice of ['LEADOFFICIAL_UPDATE_INFO', 'LEADFASHION_UPDATE_INFO', 'DRESSUP_INFO', 'HEAD_CHANGE'] as const)
    mvc.on(notice, () => void told.push(notice))
  const toldOf = (change: object) => {
    told.length = open.mock.calls.length = 0
    server.push('LEAD_INFO', { ...info, ...change })
    return [...told, ...open.mock.calls.map(([name]) => name)]
  }
  const [bought, ofHero] = [2, 4].map((key) => [...info.fashions, { key, value: 0 }])
  expect(toldOf({})).toEqual([])
  expect(toldOf({ wearHeadFrame: 32 })).toEqual(['DRESSUP_INFO', 'HEAD_CHANGE'])
  expect(toldOf({ wearHeadFrame: 32, official: 2 })).toEqual(['LEADOFFICIAL_UPDATE_INFO', 'LeadOfficialUpView'])
  expect(toldOf({ wearHeadFrame: 32, official: 2, fashions: bought })).toEqual(['LEADFASHION_UPDATE_INFO', 'LeadFashionUpView'])
  expect(toldOf({ wearHeadFrame: 32, official: 2, fashions: ofHero })).toEqual(['LEADFASHION_UPDATE_INFO'])
  expect([db.checkLeadFashionRed(2), db.checkSingleFashionRed(4)]).toEqual([true, true])
  server.answer = () => ({ head: 'dressUp_5' })
  told.length = 0
  ModuleMgr.leadModule.requestUseHead(5)
  expect([told, playerInfo.head]).toEqual([['HEAD_CHANGE'], 'dressUp_5'])
})

test('a second tap on a slow line pays for no second office', () => {
  const send = vi.spyOn(MsgFun, 'lead_LeadOfficialUp').mockReturnValue()
  ModuleMgr.leadModule.requestLeadOfficialUp()
  ModuleMgr.leadModule.requestLeadOfficialUp()
  expect(send).toHaveBeenCalledTimes(1)
})
