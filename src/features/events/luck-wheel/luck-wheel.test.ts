import { expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { noteOpenings, said, shown } from '#said'
import { DB, PC, setTabDatas } from '#state'
import './luck-wheel.module'
import type { LuckWheelView } from './luck-wheel.views'

let times = 1
const records = [3, 5].map((value) => ({ key: 0, value, valueStr: `甲${value}` }))
DB.ins.functionIds.push(PC.LUCKWHEEL)
setTabDatas({ luckyTurntableN: { 5: { reward: [{ id: 5, num: 2 }], chance: 1 } } })
server.answer = (sender) => {
  if (sender.endsWith('Info')) return { times, records }
  times--
  return { id: 5 }
}
const rolls = () => server.asked.filter((one) => one.endsWith('Roll')).length

test('each roll is used once and shown once; a payment brings more', async () => {
  ModuleMgr.luckWheelModule.takeServer()
  pass(200)
  expect([spots.row('icon'), spots.red('icon/3230')]).toEqual([[3230], true])
  spots.open('icon/3230')
  const { ui } = await shown<LuckWheelView>('LuckWheelView')
  noteOpenings()
  ui.btn.tap()
  pass(700)
  ui.btn.tap()
  expect([rolls(), said, spots.red('icon/3230')]).toEqual([1, [], false])
  expect(DB.ins.luckWheelDB.getRecords().map(({ playerName, reward }) => [playerName, reward.length])).toEqual([
    ['甲5', 1],
    ['甲3', 0],
  ])
  pass(7000)
  expect([said, spots.red('icon/3230')]).toEqual([['GetRewardView'], false])
  ui.btn.tap()
  expect([rolls(), said.at(-1)]).toEqual([1, '今日抽奖次数已用完，充值可增加，每日有上限'])

  times = 2
  mvc.send('RECHARGE')
  pass(700)
  ui.btn.tap()
  pass(100)
  ui.item3.tap() // ends the show
  expect([rolls(), said.at(-1)]).toEqual([2, 'GetRewardView'])
})
