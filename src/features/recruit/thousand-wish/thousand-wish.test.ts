import { expect, test } from 'vitest'
import { pass, TimeUtils } from '#base'
import { ModuleMgr } from '#mvc'
import { server } from '#net/fake'
import { DB, PC, setTabDatas } from '#state'
import './thousand-wish.module'

const wish = { wishReward1: [], wishReward2: [], num: 1 }
setTabDatas({ thousandCarnival: { 1: { days: 6, reward: [{ id: 5, num: 10 }], wishTimes: { 3: wish, 7: wish, 10: wish } } } })
const { thousandWishDB: db } = DB.ins

test('at eight in the evening the client hears by itself whose wishes were granted', () => {
  const EIGHT = 10 * 86_400 + 20 * 3600 // of the third day
  DB.ins.serverTimeDB.init(EIGHT - 5, 8 * 86_400, 0)
  DB.ins.functionIds.push(PC.THOUSAND_WISH)
  const asked = () => server.asked.filter((one) => one.includes('ThousandCarnivalInfo')).length
  server.answer = () => ({ maxDay: 3, rewardDays: [], wishData: asked() > 1 ? [{ wishTime: 3, times: EIGHT, playerInfo: [] }] : [] })
  ModuleMgr.thousandWishModule.takeServer()
  const after = (seconds: number) => {
    for (let i = 0; i < seconds; i++) pass(1000)
    return asked()
  }
  expect([after(3), after(4), after(60)]).toEqual([1, 2, 2])
})
test('on its day a wish is still to come until eight in the evening', () => {
  const days = (hour: number) => {
    TimeUtils.getNowDayTime = () => hour * 3600
    DB.ins.serverTimeDB.getNowDayTime = () => 7
    return db.getWishList().map(({ id, soon, finish }) => `${id}${soon ? ' soon' : ''}${finish ? ' over' : ''}`)
  }
  expect([days(19), days(20)]).toEqual([
    ['7 soon', '10', '3 over'],
    ['10 soon', '3 over', '7 over'],
  ])
})
test('each day that has come has a gift, once', () => {
  db.info = { maxDay: 5, rewardDays: [1, 2, 3], wishData: [] }
  expect(db.getDayList().map(({ state }) => state)).toEqual(['done', 'done', 'done', 'take', 'take', 'shut'])
  expect([db.showRedpoint(), db.isGetAllNormalReward()]).toEqual([true, false])
  db.info.rewardDays = [1, 2, 3, 4, 5]
  expect([db.showRedpoint(), db.isGetAllNormalReward(), db.isGetAllReward()]).toEqual([false, true, false])
})
