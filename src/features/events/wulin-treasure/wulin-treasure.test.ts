import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { hold, noteOpenings, said, shown } from '#said'
import { DB, GD, PC, setTabDatas } from '#state'
import './wulin-treasure.module'
import { PACK } from './rules'
import type { WuLinTreasureView } from './wulin-treasure.pages'
import type { WuLinTreasureMainView } from './wulin-treasure.views'

const JADE = GD.Value_CCY
const KEY = GD.Value_WulinKey
const SCORE = GD.Value_WulinScore
const thing = (id: number, num = 1) => ({ id, num })
const rows = <R>(...all: R[]) => Object.fromEntries(all.map((row, i) => [i + 1, { id: i + 1, ...row }]))
const state = {
  activityId: 7,
  endTime: 9000,
  openedBoxes: [3],
  giftBuyTimes: [],
  goodsBuyTimes: [],
  keyNextRefreshTime: 0,
  exploreTime: 1,
  id: 1,
  round: 1,
}
Object.assign(DB.ins, { serverTimeDB: { nowServerSecond: 1000, getZeroTime: () => 5_000_000 } })
Object.assign(DB.ins.activityConfigDB, { getSerialId: () => 7 })
DB.ins.functionIds.push(PC.WULIN_TREASURE_ID)
const gift = (type: number, chargeId: number) => ({ name: '', type, chargeId, times: 1, refresh: 1, reward: [thing(KEY)] })
setTabDatas({
  activityControl: { 7: { mainId: 1 } },
  charge: { 1: { rmb: 3000 }, 2: { rmb: 600 } },
  wulinTreasure: { 1: { prizes: Array.from({ length: 12 }, (_, i) => thing(100 + i)), bonus: [thing(SCORE, 10)] } },
  wulinTreasureTask: rows(...[1, 5, 5].map((value) => ({ des: '', value, reward: [thing(KEY)], jump: 1 }))),
  wulinTreasureGift: rows(gift(PACK.money, 1), gift(PACK.money, 2), gift(PACK.jade, 90), gift(PACK.jade, 60), gift(PACK.free, 0)),
  wulinTreasureShop: rows({ item: [thing(1011)], cost: [thing(SCORE, 20)], num: 5 }),
})
server.answer = (sender, [id, num]) => {
  if (sender.endsWith('GetInfo')) return { ...state }
  if (sender.endsWith('GetTaskList'))
    return {
      tasks: [
        { key: 2, value: 3 },
        { key: 3, value: 9 },
      ],
      receivedTasks: [1],
    }
  if (sender.endsWith('Explorer')) return { rewardPosId: 8 }
  return { goodsId: id, num }
}
const asked = (what: string) => server.asked.filter((one) => one.includes(what))
const db = DB.ins.wulinTreasureDB
const module = ModuleMgr.wulinTreasureModule

beforeEach(() => {
  said.length = server.asked.length = 0
})

test('a leap is paid once, ends on its prize, and shows it once, even if the pond has gone', async () => {
  hold({ [KEY]: 0 })
  module.takeServer()
  pass(200)
  expect([spots.row('icon'), spots.row('wulin-treasure')]).toEqual([[1080], [0, 1, 2, 3]])
  spots.open('icon/1080')
  const view = await shown<WuLinTreasureMainView>('WuLinTreasureMainView')
  await expect.poll(() => view.ui.mc.numChildren).toBe(1)
  const ui = view.ui.mc.getChildAt(0) as unknown as WuLinTreasureView['ui']
  noteOpenings()
  ui.btnExplore.tap()
  expect([asked('Explorer'), said[0]]).toEqual([[], `ItemWayWin ${KEY}`])

  hold({ [KEY]: 2 })
  said.length = 0
  ui.btnExplore.tap()
  pass(700)
  state.openedBoxes = [3, 8]
  module.getWuLinTInfo() // whatever tells of it meanwhile
  ui.btnExplore.tap()
  pass(700)
  expect([asked('Explorer').length, said, ui.post8.imgGet.visible]).toEqual([1, [], false])
  pass(12_000)
  expect([said, ui.post8.imgGet.visible]).toEqual([['GetRewardView'], true])

  ui.btnExplore.tap()
  pass(700)
  ui.pondImg.tap() // ends the show
  expect(said).toEqual(['GetRewardView', 'GetRewardView'])
  pass(700)
  ui.btnExplore.tap()
  pass(700)
  view.close()
  expect([asked('Explorer').length, said.length]).toEqual([3, 3])
})

test('tasks, packs and goods stand in their order and cost what they say', () => {
  expect(db.getTaskList().map(({ state, value }) => [state, value])).toEqual([
    ['take', 5],
    ['open', 3],
    ['done', 1],
  ])
  hold({ [JADE]: 60, [SCORE]: 45 })
  const gifts = db.getGiftList()
  expect(gifts.map(({ label }) => label)).toEqual(['免费', '60', '90', '6元', '30元'])
  gifts[2]!.tap()
  expect(asked('BuyGift')).toEqual([])
  gifts[1]!.tap()
  expect(asked('BuyGift')).toEqual(['wulintreasure_WulinTreasureBuyGift 4'])

  expect(db.checkShopRed()).toBe(true)
  pass(200)
  module.getWuLinTBuyShop(1, 2)
  pass(200)
  expect(db.getGoodsList()[0]!.limit).toBe('限购：3/5')
  module.getWuLinTBuyShop(1, 5)
  pass(200)
  db.getGoodsList()[0]!.tap()
  expect([said.at(-1), db.checkShopRed(), mvc.getView('WuLinTreasureBuyWin')]).toEqual(['已售罄', false, undefined])
})

test('a task or a pack that was just had isn’t offered again while the new state is on its way', () => {
  const { answer } = server
  const offered: string[] = []
  server.answer = (sender, [id]) => {
    if (sender.endsWith('GetTaskList')) offered.push(db.getTaskList()[0]!.state)
    if (sender.endsWith('GetInfo')) offered.push(db.getGiftList()[0]!.state)
    return answer(sender, [id]) && { taskId: id, giftId: id }
  }
  module.getWuLinTTaskReward(3)
  module.getWuLinTBuyGift(5)
  server.answer = answer
  expect(offered).toEqual(['open', 'done'])
})
