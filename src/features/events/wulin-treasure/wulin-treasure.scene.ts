import { ModuleMgr, type TabWin } from '#mvc'
import { server } from '#net/fake'
import { charge } from '#realm/tables/charge'
import { wulinTreasureGift, wulinTreasureShop, wulinTreasureTask } from '#realm/tables/events/wulinTreasure'
import { items, sampleRows } from '#samples'
import { DB } from '#state'
import { WuLinTreasureMainViewUI } from './wulin-treasure.layout'
import './wulin-treasure.module'
import * as pages from './wulin-treasure.pages'

const board = { prizes: items.slice(1, 13), bonus: [{ id: 32, num: 10 }] }
sampleRows({ charge, wulinTreasure: { 1: board }, wulinTreasureGift, wulinTreasureShop, wulinTreasureTask })
const pairs = [
  { key: 1, value: 1 },
  { key: 4, value: 3 },
]
const show = (tab: number, Page: new () => TabWin) => () => {
  const db = DB.ins.wulinTreasureDB
  db.info = {
    activityId: 1,
    endTime: 2_591_940,
    openedBoxes: [4, 9],
    giftBuyTimes: pairs,
    goodsBuyTimes: pairs,
    keyNextRefreshTime: 86_399,
    exploreTime: 9999,
    id: 1,
    round: 99,
  }
  db.taskInfo = { tasks: [...pairs, { key: 2, value: 1 }], receivedTasks: [1] }
  server.answer = () => db.taskInfo
  const ui = new WuLinTreasureMainViewUI()
  const page = new Page()
  page.init()
  ui.mc.ac(page.container!)
  page.onTabOpen()
  ui.tabs.dataSource = [0, 1, 2, 3]
  ui.tabs.selectedIndex = tab
  ui.once('removed', () => page.onTabClose())
  return ui
}
export const WulinTreasure = show(0, pages.WuLinTreasureView)
export const WulinTreasureTasks = show(1, pages.WuLinTreasureTaskView)
export const WulinTreasureGifts = show(2, pages.WuLinTreasureGiftView)
export const WulinTreasureShop = show(3, pages.WuLinTreasureShopView)
export const WulinTreasureLeaps = () => {
  const ui = WulinTreasure()
  ModuleMgr.wulinTreasureModule.drawn.reply({ post: 8, prizes: items.slice(8, 9) })
  return ui
}
