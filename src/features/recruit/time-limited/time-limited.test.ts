import { expect, test, vi } from 'vitest'
import { pass } from '#base'
import { CookieUtils } from '#media'
import { ModuleMgr, mvc, View } from '#mvc'
import '#net/fake'
import { DB, setTabDatas } from '#state'
import './time-limited.module'

const tier = (time: number) => ({ time, reward: [{ id: 5, num: 1 }] })
setTabDatas({ recruitLimit: { 3: { rewardTime: [30, 60, 100].map(tier), position: {} } } })
const { timeDrawDB: db } = DB.ins
Object.assign(ModuleMgr, { guideModule: { whenQuiet: (run: () => void) => run() } })

test('tiers are taken one after the other', () => {
  const info = { recruitId: 3, activityId: 1, position: 0, recruitNum: 70, rewardTimeId: 30, minimum: [], endTime: 9 }
  db.info = { infoList: [info] }
  expect([db.positionOf(3), db.getLimitTimesReward(3)?.need]).toEqual([1, 60])
  info.rewardTimeId = 60
  expect(db.getLimitTimesReward(3)).toBeUndefined()
})

test('packs call once a day, until they have been looked at, and no longer than their event', () => {
  const calls = () => {
    db.updateOnceRed(false)
    return db.onceRed
  }
  expect(calls()).toBe(true)
  db.drop()
  expect(db.onceRed).toBe(false)
  const setCookie = vi.spyOn(CookieUtils, 'SetCookie')
  for (let i = 0; i < 2; i++) db.updateOnceRed(true)
  expect([calls(), setCookie.mock.calls.length], 'a second look puts nothing off').toEqual([false, 1])
})

test('announcements come one after the other, until one is followed', () => {
  const shown: string[] = []
  class TimeDrawPopView extends View<{ funcId: number; ad: string | number }> {
    static NAME = 'TimeDrawPopView'
    override onOpen({ ad }: { ad: string | number }) {
      shown.push(String(ad))
    }
  }
  mvc.reg(TimeDrawPopView)
  db.popTabList.push({ funcId: 1, ad: 'a' }, { funcId: 2, ad: 'b' })
  for (let i = 0; i < 3; i++) {
    ModuleMgr.timeDrawCardsModule.popView()
    pass(100)
    mvc.closeView('TimeDrawPopView')
  }
  expect(shown).toEqual(['a', 'b'])
})
