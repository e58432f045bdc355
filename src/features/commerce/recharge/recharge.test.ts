/*
 * Tests the first recharge's rewards, the refusal of minors and the offer after defeats, through
 * the store and module themselves. Clock, player and server replies are replaced by stubs, and
 * what opens or is said is gathered in said, which is emptied before each step that checks it. The
 * store and the list of open functions are shared, so what one test leaves there is met by the
 * next.
 */
import { expect, test } from 'vitest'
import { fights } from '#battle/kinds'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { noteOpenings, said } from '#said'
import { set } from '#set'
import { DB, host, PC, setTabDatas } from '#state'
import './recharge.module'

/**
 * 57_600 seconds past midnight UTC, so 16:00 there and 0:00 at UTC+8.
 */
const MIDNIGHT = 1_699_977_600 // in Beijing
setTabDatas({
  firstCharge: {
    1: { id: 1, grade: 600, trade: 1, rechargeReward_cli: [{ id: 1, num: 5 }] },
    2: { id: 2, grade: 600, trade: 2, rechargeReward_cli: [] },
  },
})
noteOpenings()
const db = DB.ins.rechargeDB
const at = (second: number) => set(DB.ins, { serverTimeDB: { nowServerSecond: second } as never })
const player = (name: string) => set(DB.ins, { playerInfo: { name, level: 9 } as never })

test('what the first payment brings on later days waits for midnight in Beijing, not for a day', () => {
  db.firstRechargeReclist = [{ key: 600, value: MIDNIGHT - 60 }]
  const states = () => db.firstList.map(({ state }) => state)
  at(MIDNIGHT - 1)
  expect(states()).toEqual(['take', 'shut'])
  // One second later the calendar day has changed: days goes from 0 + 1 = 1 to 1 + 1 = 2 and
  // reaches the second row's trade, though only 60 seconds have passed since the payment.
  at(MIDNIGHT)
  expect(states()).toEqual(['take', 'take'])
})

test('a claimed step shows what it brought', () => {
  db.firstRechargeReclist = [{ key: 600, value: MIDNIGHT }]
  at(MIDNIGHT)
  server.answer = (_sender, [id]) => ({ id })
  said.length = 0
  db.firstList[0]!.tap()
  expect([said, db.gettedList, ModuleMgr.rechargeModule.isFRDRedByID(1)]).toEqual([['GetRewardView'], [1], false])
})

test('minors pay nothing, and the youngest hear why', () => {
  DB.ins.functionIds.push(PC.RECHARGE_ID)
  const heard = (name: string) => {
    said.length = 0
    player(name)
    ModuleMgr.rechargeModule.askChargeView()
    return said.join()
  }
  expect(heard('防沉迷#8#1')).toBe('由于您未满8周岁，已被纳入防沉迷系统,限制充值。')
  expect([heard('防沉迷#16#1'), heard('防沉迷#18#1')]).toEqual(['', ''])
  expect(heard('刘备')).toBe('NewRechargeMainView 0')
  host.refusal = () => '暂未开放'
  expect(heard('刘备')).toBe('暂未开放')
  // The host is shared, so the refusal has to be lifted again for whatever runs afterwards.
  host.refusal = undefined
})

test('defeats on ten days offer the first recharge, then no more; whoever has paid is left alone', () => {
  let asked = 0
  // Runs the offer at once, so that lose can count openings as soon as its loop ends.
  const whenQuiet = (run: () => void) => {
    asked++
    run()
  }
  set(ModuleMgr, { guideModule: { whenQuiet } as never })
  set(DB.ins, { serverTimeDB: { getNowDayTime: () => 0 } as never })
  const [USUAL, FOR_DAMAGE] = [1, 2]
  fights.add(FOR_DAMAGE, { news: () => ({ lines: ['造成伤害：5'] }) })
  const lose = (times: number, type = USUAL) => {
    said.length = 0
    for (let i = 0; i < times; i++) mvc.send('BATTLE_END', { type, result: 0 } as never)
    return said.length
  }
  lose(1)
  expect(asked, 'what is closed takes no other offer’s day').toBe(0)
  DB.ins.functionIds.push(PC.FIRST_CHARGE)
  db.firstRechargeTol = 600
  expect(lose(1)).toBe(0)
  db.firstRechargeTol = 0
  // The calls run from left to right and share one tally: 3 offers, none for the damage fight,
  // then 7 of 20, which makes ten in all.
  expect([lose(3), lose(1, FOR_DAMAGE), lose(20)]).toEqual([3, 0, 7])
})
