import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, request } from '#net/messages'
import { Draw, GlobalFuc, isSold, keepEvent, type Offer, oneByOne, spots } from '#play'
import { DB, type Item, PC, packsOf, tasksOf } from '#state'
import './wulin-treasure.messages'
import type { WuLinTreasureDB } from './wulin-treasure.store'
import './wulin-treasure.store'

declare module '#names' {
  interface Notices {
    WULIN_TREASURE_INFO: []
    WULIN_TREASURE_TASK: []
    /** A good was bought. */
    WULIN_TREASURE_SHOP: []
  }
  interface Modules {
    wulinTreasureModule: WuLinTreasureModule
  }
  interface Stores {
    wulinTreasureDB: WuLinTreasureDB
  }
  interface Views {
    /** The page to begin with. */
    WuLinTreasureMainView: number | undefined
    WuLinTreasureBuyWin: Offer
  }
}
mvc.later(() => import('./wulin-treasure.views'), PC.WULIN_TREASURE_ID, 'WuLinTreasureMainView', 'WuLinTreasureBuyWin')

const db = DB.ins.wulinTreasureDB
const pages = () => import('./wulin-treasure.pages')

export class WuLinTreasureModule extends Module {
  /** The open pond lets somebody leap to the prize first. */
  readonly drawn = new Draw<{ post: number; prizes: Item[] }>(({ prizes }) => {
    GlobalFuc.showReward2(prizes)
    this.getWuLinTInfo()
  })
  private readonly take = oneByOne()
  override takeServer = keepEvent(PC.WULIN_TREASURE_ID, db, {
    at: {
      'icon/1080': { shown: isSold, red: () => spots.red('wulin-treasure') },
      [`route/${packsOf(1080)}`]: { open: () => mvc.open('WuLinTreasureMainView', 2) },
      [`route/${tasksOf(1080)}`]: { open: () => mvc.open('WuLinTreasureMainView', 1) },
      'wulin-treasure/0': { red: db.checkProbeRed, page: async () => (await pages()).WuLinTreasureView },
      'wulin-treasure/1': { red: db.checkTaskRed, page: async () => (await pages()).WuLinTreasureTaskView },
      'wulin-treasure/2': { red: db.checkGiftRed, page: async () => (await pages()).WuLinTreasureGiftView },
      'wulin-treasure/3': { red: db.checkShopRed, page: async () => (await pages()).WuLinTreasureShopView },
    },
    ask: () => {
      this.getWuLinTInfo()
      this.getWuLinTTask()
    },
    views: ['WuLinTreasureMainView', 'WuLinTreasureBuyWin'],
    on: ['TASK_INFO_UPDATE'],
    due: () => db.info?.keyNextRefreshTime ?? 0,
  })
  getWuLinTInfo = () => MsgFun.wulintreasure_WulinTreasureGetInfo((info) => db.setMainInfo(info))
  getWuLinTProbe = () =>
    this.drawn.ask((back, refused) =>
      MsgFun.wulintreasure_WulinTreasureExplorer(
        ({ rewardPosId }) => {
          db.addPost(rewardPosId)
          back({ post: rewardPosId, prizes: db.getPrizes(rewardPosId) })
        },
        undefined,
        refused,
      ),
    )
  getWuLinTTask = () => MsgFun.wulintreasure_WulinTreasureGetTaskList((info) => db.setTaskInfo(info))
  getWuLinTTaskReward = (id: number) =>
    MsgFun.wulintreasure_WulinTreasureReceiveTaskReward(id, ({ taskId }) => {
      db.addTask(taskId)
      this.getWuLinTTask()
    })
  getWuLinTBuyGift = (id: number) =>
    this.take(request(MsgFun.wulintreasure_WulinTreasureBuyGift, id), ({ giftId }) => {
      db.addGift(giftId)
      this.getWuLinTInfo()
    })
  getWuLinTBuyShop = (id: number, count: number) =>
    this.take(request(MsgFun.wulintreasure_WulinTreasureBuyGoods, id, count), ({ goodsId, num }) => db.setGoodsTime(goodsId, num))
}
ModuleMgr.wulinTreasureModule = new WuLinTreasureModule()
