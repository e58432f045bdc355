import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { hold, noteOpenings, said, shown } from '#said'
import { DB, setTabDatas } from '#state'
import './lucky-cat.module'
import type { LuckyCatView } from './lucky-cat.views'

const state = {
  id: 1,
  useTimes: 0,
  addTimes: 1,
  charge: 3004,
  endTime: 5000,
  luckyRewardState: 0,
  lastItemId: 0,
  lastItemNum: 0,
  records: [],
}
let won = 368
const tier = (charge: number) => ({ charge, cost: [{ id: 5, num: 10 }], rewardInfo: [{ id: 2, max: charge * 100 }] })

Object.assign(DB.ins, { activityConfigDB: { getSerialId: () => 7 }, serverTimeDB: { nowServerSecond: 1000 } })
DB.ins.functionIds.push(2140)
setTabDatas({
  activityControl: { 7: { mainId: 2 } }, // the server names the cat's row itself
  luckycat: { 1: { times: { 1: tier(6), 2: tier(30), 3: tier(98) }, luckyReward: [{ id: 5, num: 1 }] } },
})
server.answer = (sender) => {
  if (sender.endsWith('GetInfo')) return state
  Object.assign(state, { useTimes: state.useTimes + 1, lastItemId: 2, lastItemNum: won })
  return { rewardInfos: [{ key: 2, value: won }] }
}
const asked = () => server.asked.filter((one) => one.endsWith('Draw')).length
const numbers = ({ ui }: LuckyCatView) => [ui.txtNum5, ui.txtNum4, ui.txtNum3, ui.txtNum2, ui.txtNum1].map(({ value }) => value).join('')

beforeEach(() => {
  said.length = server.asked.length = 0
  hold({ 5: 10 })
})

test('draws are earned, paid once, rolled and shown once', async () => {
  ModuleMgr.luckyCatModule.takeServer()
  pass(200)
  expect([spots.row('icon'), spots.red('icon/2140')]).toEqual([[2140], true])
  spots.open('icon/2140')
  const view = await shown<LuckyCatView>('LuckyCatView')
  const { ui } = view
  expect([ui.txtsec.text, ui.boxWheel.visible]).toEqual(['（活动期间，再累计充值67.96元可获得一次机会，', false])

  noteOpenings()
  ui.btnOK.tap()
  pass(700)
  ui.btnOK.tap()
  expect([asked(), said]).toEqual([1, []])
  pass(3400) // three digits
  expect([numbers(view), said]).toEqual(['00368', ['GetRewardView']])
  pass(200)
  ui.btnOK.tap()
  expect([asked(), said.at(-1)]).toEqual([1, '去充值获得招财次数吧!'])

  Object.assign(state, { addTimes: 3, charge: 9800 })
  mvc.send('RECHARGE')
  pass(700)
  expect(ui.txtsec.text).toBe('（获取次数已达上限）')
  hold({ 5: 9 })
  ui.btnOK.tap()
  expect([asked(), said.at(-2)]).toEqual([1, 'ItemWayWin 5'])

  hold({ 5: 10 })
  pass(700)
  won = 12051
  said.length = 0
  ui.btnOK.tap()
  pass(700)
  view.close() // its result comes all the same
  expect([asked(), said]).toEqual([2, ['GetRewardView']])
  pass(200)
  mvc.open('LuckyCatView')
  const again = await shown<LuckyCatView>('LuckyCatView')
  expect(numbers(again)).toBe('12051')

  again.ui.btnOK.tap()
  pass(700)
  again.ui.catImg.tap() // skips the show
  pass(700)
  again.ui.btnOK.tap()
  expect([asked(), said.at(-1)]).toEqual([3, '招财次数已用完!'])
})
