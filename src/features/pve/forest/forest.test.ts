/*
 * Checks that two windows close by themselves when the server reports that their business is
 * already done. The fake server answers from two changeable values, the party in wood and status,
 * and the test changes one, asks again and looks at the window. Each request is followed by
 * pass(200) before its result is relied on.
 */
import { expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { shown } from '#said'
import { DB, PC, setTabDatas } from '#state'
import './forest.module'
import type { ForestSelectWin } from './forest.views'
import { SECRET } from './rules'
import type { ForestShowWin } from './shops.views'

DB.ins.functionIds.push(PC.FOREST)
Object.assign(DB.ins, {
  newRoleDB: { getSortCards: () => [] },
  newvipDB: { getPrivilegeValue: () => 0 },
})
setTabDatas({
  ancientForest: { 1: { limit1: 0, limit2: [], layerId: {} } },
  ancientForestWares: {
    [SECRET]: { subId: { 1: { name: '', item: [{ id: 1, num: 1 }], price: [{ id: 2, num: 60 }], discount: 10_000 } } },
  },
})
const hero = { pid: 7, tid: 1, level: 1, stars: 1, skin: 0, fightValue: 1, partnerHpInfo: { key: 7, value: 100 } }
const wood = {
  partnerInfo: [] as unknown[],
  buff: [],
  difficulty: 1,
  layerId: 1,
  sceneStage: [],
  kill: 0,
  monsterInfo: { key: 1, value: 100 },
}
/**
 * 0 is on sale and 1 is sold; the fake server reads it anew for each shop request.
 */
let status = 0
server.answer = (sender) => {
  if (sender.endsWith('AncientInfo')) return { ...wood, resetTime: 1e9, resurgenceNum: 0, lastType: 0, lastId: 0, lastSubId: 0 }
  if (sender.endsWith('ShopInfo')) return { type: SECRET, shops: [{ uid: 1, kid: SECRET, subId: 1, status }], checkedUids: [1] }
  return { keyLists: [] }
}

test('windows that ask for what has been done, while its answer was lost, close once the server tells of it', async () => {
  const { forestModule } = ModuleMgr
  forestModule.getInfo()
  forestModule.shopInfo(SECRET)
  pass(200)
  mvc.open('ForestSelectWin')
  const party = await shown<ForestSelectWin>('ForestSelectWin')
  // The party now exists though this window never sent it, as if the answer to the sending had
  // been lost.
  wood.partnerInfo = [hero]
  forestModule.getInfo()
  pass(200)
  expect(party.isOpen).toBe(false)

  // Needs the shop's answer from above, since it ticks what is both saved and on sale.
  DB.ins.forestDB.startSelecting()
  mvc.open('ForestShowWin')
  const bill = await shown<ForestShowWin>('ForestShowWin')
  expect(bill.isOpen).toBe(true)
  // Once sold, the one good can no longer stay ticked, which leaves the bill empty.
  status = 1
  forestModule.shopInfo(SECRET)
  pass(200)
  expect(bill.isOpen).toBe(false)
})
