import { expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { charge } from '#realm/tables/charge'
import * as tables from '#realm/tables/events/mergeServer'
import { itemNew } from '#realm/tables/itemNew'
import { hold, said, shown } from '#said'
import { DB, PC, setTabDatas } from '#state'
import { DAILY, OFFERS } from './server-merge.store'
import './server-merge.module'
import type { MergeServerShopWin } from './server-merge.pages'
import type { MergeServerMainView } from './server-merge.views'

setTabDatas({ ...tables, charge, itemNew, activityControl: { 7: { mainId: 1 } } } as never)
const state = {
  endTime: 9e9,
  openDays: 3,
  rewardState: 1,
  score: 120,
  receivedDays: [1, 2, 3],
  loginGifts: [1],
  shopData: [],
  indulgenceData: [{ key: 1, value: 1 }],
  taskData: [{ key: 4, value: 17 }],
  receivedTasks: [4],
  receivedScores: [20],
}
server.answer = (sender, [id]) => (sender.endsWith('GetInfo') ? state : { taskId: id })
const db = DB.ins.mergeServerDB

test('it opens on the first page that has something to take, and claims are told by the next state', async () => {
  DB.ins.functionIds = [PC.MERGESERVER]
  server.push('ACTIBITY_CONTROL_INFO', { list: [{ key: PC.MERGESERVER, value: 7 }] })
  ModuleMgr.mergeServerModule.takeServer()
  server.asked.length = 0
  spots.open('icon/2220')
  const view = await shown<MergeServerMainView>('MergeServerMainView')
  expect(server.asked, 'not every server tells of each deed').toEqual(['mergeserver_MergeServerGetInfo'])
  expect([view.type, [0, 1, 2, 3, 4, 5].filter((page) => spots.red(`mergeServer/${page}`))]).toEqual([3, [3]])

  const label = ({ label, state }: { label: string; state: string }) => `${label} ${state}`
  expect(db.getMergeServerLList(DAILY).map(({ name, note }) => name + note)).toEqual([
    ...['第四天1天后领取', '第五天2天后领取', '第六天3天后领取', '第七天4天后领取'],
    ...['第一天', '第二天', '第三天'],
  ])
  expect(db.getMergeServerLList(OFFERS).map(label)).toEqual([
    ...['6元 open', '12元 open', '12元 shut', '30元 shut', '30元 shut', '68元 shut'],
    '已购买 done',
  ])
  expect(db.getMergeServerTList().map(({ state }) => state)).toEqual(['done', 'take', 'take', 'shut', 'shut', 'shut'])
  expect([db.getRecentlyTarget()!.target, db.getMergeServerMList().at(-1)!.value]).toEqual([50, 10])

  server.asked.length = 0
  ModuleMgr.mergeServerModule.receiveTaskReward(5)
  expect([server.asked, said.at(-1)]).toEqual([
    ['mergeserver_MergeServerReceiveTaskReward 5', 'mergeserver_MergeServerGetInfo'],
    '合服积分+30',
  ])
  hold(Object.fromEntries(db.getMergeServerSList().map(({ coin }) => [coin, 1_000_000])))
  db.getMergeServerSList()[0]!.tap()
  const { ui } = await shown<MergeServerShopWin>('MergeServerShopWin')
  for (const _ of [1, 2]) ui.addBtn.tap() // however fast they follow each other
  ui.okBtn.tap()
  expect(server.asked).toContain('mergeserver_MergeServerShopBuy 1 3')
  server.push('MERGE_SERVER_SCORE_CHANGED_NOTIFY', { score: 45 })
  expect(spots.red('icon/2220')).toBe(false)

  server.push('ACTIBITY_CONTROL_INFO', { list: [] })
  mvc.send('ACTIVE_INFO')
  pass(200)
  expect([await shown('MergeServerMainView'), spots.row('icon'), db.info]).toEqual([undefined, [], undefined])
})
