import { expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc, View } from '#mvc'
import { server } from '#net/fake'
import { activityControl } from '#realm/tables/activityControl'
import { charge } from '#realm/tables/charge'
import { drawC, drawCBp, drawCTask } from '#realm/tables/recruit/drawHero'
import { confirm, hold, said } from '#said'
import { DB, host, PC, setTabDatas } from '#state'
import './draw-hero.module'

const JADE = 2
const GONG = 1141
const STAR = 1142
const EVENT = 2_047_001
setTabDatas({ activityControl, charge, drawC, drawCBp, drawCTask })
const info = {
  activityId: EVENT,
  endTime: 9e9,
  allTimes: 0,
  limitTimes: 0,
  buyIntegralGift: 0,
  integral: 0,
  integralTasks: [] as number[],
  tasks: [] as number[],
  accumulateTasks: [] as number[],
  buyGift: [{ key: 1, value: 2 }],
  buyShops: [] as { key: number; value: number }[],
}
const { drawGenDB: db } = DB.ins
const tell = (change: Partial<typeof info>) => server.push('DRAWC_GET_INFO', { ...info, ...change })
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
  return sender.endsWith('Raffle') ? { rewards: Array.from({ length: Number(count) }, () => ({ type: 2, id: 1013, num: 1 })) } : {}
}

test('a draw takes tokens, then jade once the player agrees, and shows its cards', () => {
  DB.ins.activityConfigDB.getSerialId = () => EVENT
  DB.ins.functionIds.push(PC.DRAW_GEN)
  ModuleMgr.drawGenModule.takeServer()
  hold({ [GONG]: 9, [JADE]: 2000 })
  db.draw(1)
  expect([won, said]).toEqual([[1], []])
  db.draw(10)
  expect([won, said.at(-1)]).toEqual([[1], '是否确认使用玉币招募'])
  confirm()
  expect(won).toEqual([1, 10])
  tell({ limitTimes: 41 })
  expect(db.costOf(10)).toEqual({ cost: { id: GONG, num: 10 }, isJade: false })
})

test('the pass is sold once, then leads from stage to stage', () => {
  const paid: number[] = []
  host.recharge = ({ rmb }) => void paid.push(rmb)
  pass(2000)
  const step = (change: Partial<typeof info>) => {
    tell(change)
    const { words, label, state } = db.getPassStep()
    return [words, label, state]
  }
  expect(step({})).toEqual(['每个阶段可领取奖励：', '30元解锁', 'open'])
  db.getPassStep().tap()
  expect(paid).toEqual([3000])
  const bought = { buyIntegralGift: 1, integral: 200 }
  expect(step(bought)).toEqual(['第1阶段  累计积分：200/50', '领 取', 'take'])
  expect(step({ ...bought, tasks: [3, 1, 2] })).toEqual(['第4阶段  累计积分：200/300', '领 取', 'shut'])
  db.getPassStep().tap()
  expect(said.at(-1)).toBe('累计积分未达成')
  expect(step({ ...bought, tasks: [1, 2, 3, 4, 5, 6, 7, 8] })).toEqual(['第8阶段  累计积分：200/1000', '已领完', 'done'])
})

test.each<[what: string, held: Record<number, number>, change: Partial<typeof info>, tab: number]>([
  ['nothing', {}, {}, 0],
  ['a token', { [GONG]: 1 }, {}, 1],
  ['a stage that is just reached, though the pass is not bought', {}, { integral: 50 }, 2],
  ['a good that can be paid', { [STAR]: 2 }, {}, 3],
  ['a goal that is just reached', {}, { allTimes: 10 }, 4],
  ['a free pack that is left', {}, { buyGift: [{ key: 1, value: 1 }] }, 5],
])('a dot calls for %s', (_, held, change, tab) => {
  hold({ [GONG]: 0, [STAR]: 0, ...held })
  tell(change)
  const { getDrawRed, integralRed, shopRed, taskRed, giftRed } = db
  const red = [getDrawRed, integralRed, shopRed, taskRed, giftRed].map((isRed) => isRed())
  expect([red.indexOf(true) + 1, db.getRed()]).toEqual([tab, tab > 0])
})
