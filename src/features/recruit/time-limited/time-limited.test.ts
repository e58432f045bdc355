import { expect, test, vi } from 'vitest'
import { pass } from '#base'
import { CookieUtils } from '#media'
import { ModuleMgr, mvc, View } from '#mvc'
import '#net/fake'
import { set } from '#set'
import { DB, PC, setTabDatas } from '#state'
import { TimeDrawPopView } from './advert.view'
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

test('one tap beside an announcement shows the next; who follows one leaves the rest for another day, if they still run', () => {
  const kept = new Map<number, string>()
  const settingModule = { getValue: (key: number) => kept.get(key), saveClient: (key: number, text: string) => kept.set(key, text) }
  set(ModuleMgr, { settingModule: settingModule as never })
  class HongYanMainView extends View {
    static NAME = 'HongYanMainView'
  }
  mvc.reg(TimeDrawPopView, HongYanMainView)
  const events = { a: 1, b: 2, c: PC.HONGYAN, over: 4, d: 5, e: 6, f: 7 }
  setTabDatas({ activityControl: Object.fromEntries(Object.entries(events).map(([ad, func]) => [func, { ad }])) })
  const announce = (...ads: (keyof typeof events)[]) => {
    for (const ad of ads) {
      DB.ins.activityNewDB.actInfo.set(events[ad], events[ad])
      ModuleMgr.timeDrawCardsModule.announce(events[ad], ad)
    }
  }
  const shown = () => {
    pass(4000)
    const view = mvc.getView(TimeDrawPopView)
    return view?.isOpen ? view.param.ad : ''
  }
  announce('a', 'b', 'c', 'over', 'd')
  const turned = [shown()]
  for (let i = 0; i < 2; i++) {
    mvc.getView(TimeDrawPopView)!.onClickImagBlank()
    turned.push(shown())
  }
  mvc.getView(TimeDrawPopView)!.ui.gotoBtn.tap()
  expect([turned, shown(), mvc.getView(HongYanMainView)?.isOpen]).toEqual([['a', 'b', 'c'], '', true])
  announce('d', 'e')
  expect(shown()).toBe('')
  kept.clear()
  DB.ins.activityNewDB.actInfo.delete(events.over)
  announce('f')
  expect(shown()).toBe('d')
  mvc.getView(TimeDrawPopView)!.onClickImagBlank()
  expect(shown(), 'announced twice, shown once').toBe('e')
})
