import { expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { said } from '#said'
import { DB, PC, setTabDatas } from '#state'
import './package-hub.store'
import './total-recharge.module'

const prize = { reward: [{ id: 5, num: 1 }] }
setTabDatas({
  activityControl: { 7: { mainId: 1 }, 8: { mainId: 2 } },
  tiringrebatelist: { 1: { value: { 100: prize, 300: prize, 600: prize } }, 2: { value: { 100: prize } } },
})
let info = { id: 1, value: 450, list: [300] }
server.answer = (sender, [, value]) => (sender.endsWith('Info') ? info : { value })
const db = DB.ins.totalRechargeDB
const run = (value: number) => {
  server.push('ACTIBITY_CONTROL_INFO', { list: [{ key: PC.LIMIT_TOTAL_RECHARGE, value }] })
  pass(200)
}

test('what has been recharged brings prizes, goal by goal; the next run begins anew', () => {
  DB.ins.functionIds = [PC.LIMIT_TOTAL_RECHARGE]
  ModuleMgr.totalRechargeModule.takeServer()
  run(7)
  expect(db.getGoals().map(({ target, label }) => [target, label])).toEqual([
    [100, '领 取'],
    [600, '前 往'],
    [300, '已领取'],
  ])
  expect([100, 300, 600, 700].map((amount) => DB.ins.levelPackageDB.getRechargeStatue(amount))).toEqual([1, 2, 0, 0])
  expect([spots.row('packages'), spots.red('packages/2')]).toEqual([[2], true])
  db.getGoals()[0]!.tap()
  db.getGoals().at(-1)!.tap()
  expect([server.asked.at(-1), spots.red('packages/2'), said.at(-1)]).toEqual([
    'limitRecharge_LimitRechargeReward 1 100',
    false,
    '已领取该奖励',
  ])
  run(8) // the answer is still that of the former run
  expect(db.getTotalRecharge()).toBe(0)
  info = { id: 2, value: 100, list: [] }
  mvc.send('RECHARGE')
  pass(200)
  expect(spots.red('packages/2')).toBe(true)
  DB.ins.showActivity = () => false // on a host that sells nothing
  expect(spots.row('packages')).toEqual([])
})
