import { expect, test } from 'vitest'
import { ModuleMgr, mvc, View } from '#mvc'
import { server } from '#net/fake'
import { confirm, hold, said } from '#said'
import { DB, PC, setTabDatas } from '#state'
import './directed-wish.module'

const TOKEN = 1101
const JADE = 2
const HERO = 201
const info = { useFreeTimes: 1, usePayTimes: 90, selectFighter: 0, recruitTimes: 12, recruitTimesRewards: [] as number[], endTime: 9e9 }
setTabDatas({
  activityControl: { 7: { mainId: 1, funcId: PC.FIXEDBONUS } },
  fixedBonus: {
    1: {
      charge: 1,
      free: 1,
      jade: 100,
      goods: [],
      pool: [],
      select: [{ type: 4, id: HERO, num: 1 }],
      cost1: [
        { id: TOKEN, num: 1 },
        { id: JADE, num: 200 },
      ],
      cost10: [
        { id: TOKEN, num: 10 },
        { id: JADE, num: 2000 },
      ],
    },
  },
  fixedBonusS: { [HERO]: { times: { 10: { id: 5, num: 1 }, 20: { id: 5, num: 2 } } } },
  fixedBonusGift: { 1: { gifts: { 1: { reward: [], times: 1, type: 1, chargeId: 0 } } } },
})
const won: number[] = []
class RecruitTenAlert extends View<{ rewards: object[] }> {
  static NAME = 'RecruitTenAlert'
  override onOpen({ rewards }: { rewards: object[] }) {
    won.push(rewards.length)
  }
}
mvc.reg(RecruitTenAlert)
server.answer = (sender, [count]) => {
  if (sender.endsWith('GetInfo')) return info
  if (sender.endsWith('StartWish'))
    return {
      ...info,
      recruitTimes: info.recruitTimes + Number(count),
      rewards: Array.from({ length: Number(count) }, () => ({ type: 4, id: HERO })),
    }
  return { selectFighter: HERO, giftId: 1 }
}

test('a wish costs nothing, a token or jade, and tells what it brings', () => {
  const { fixedBonusDB: db } = DB.ins
  DB.ins.activityConfigDB.getSerialId = () => 7
  DB.ins.functionIds.push(PC.FIXEDBONUS)
  ModuleMgr.fixedBonusModule.takeServer()
  const wishes = () => server.asked.filter((one) => one.includes('StartWish')).length
  db.wish(1)
  expect(said.at(-1)).toBe('请先定向武将许愿招募')
  info.selectFighter = HERO
  db.sender().requestInfo()

  hold({ [TOKEN]: 9, [JADE]: 2000 })
  expect([db.costOf(1), db.costOf(10)].map(({ isJade }) => isJade)).toEqual([false, true])
  db.wish(10)
  expect([said.at(-1), wishes()]).toEqual(['是否确认使用玉币招募', 0])
  confirm()
  expect([wishes(), won, db.info?.recruitTimes]).toEqual([1, [10], 22])

  // Jade is taken so often a day.
  info.usePayTimes = 95
  db.sender().requestInfo()
  expect(db.costOf(10).isJade).toBe(false)
  info.useFreeTimes = 0
  db.sender().requestInfo()
  hold({ [TOKEN]: 0, [JADE]: 0 })
  db.wish(1)
  expect([wishes(), won]).toEqual([2, [10, 1]])

  expect(db.getTimesList().map(({ state }) => state)).toEqual(['take', 'shut'])
  db.sender().requestReceiveTimesReward()
  expect([db.getTimesList().map(({ state }) => state), db.checkRed()]).toEqual([['done', 'shut'], true])
})
