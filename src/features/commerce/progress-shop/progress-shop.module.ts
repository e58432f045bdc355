import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { keepFresh, type Offer, spots } from '#play'
import { DB } from '#state'
import './progress-shop.messages'
import { ShopLimitDB } from './progress-shop.store'
import { shopLimitType } from './progress-shop.tables'

declare module '#names' {
  interface Notices {
    /** Purchases in the shop of the story, and in that of the tower. */
    MAININS_SHOP_LIMIT: []
    TOWER_SHOP_LIMIT: []
    /** The player has looked at what is new. */
    SHOP_LIMIT_RED: []
    /** The player wants so many of a good in the shop that he is in. */
    SHOP_LIMIT_BUY_NOTIFY: [wanted: { id: number; num: number }]
  }
  interface Modules {
    shopLimitModule: ShopLimitModule
  }
  interface Stores {
    shopLimitDB: ShopLimitDB
  }
  interface Views {
    /** A type of shop. */
    ShopLimitView: number
    ShopLimitBuyWin: Offer
  }
}
const { type_1: STORY, type_2: TOWER } = shopLimitType
mvc.later(() => import('./progress-shop.views'), 'ShopLimitView', 'ShopLimitBuyWin')
const db = new ShopLimitDB()
DB.ins.shopLimitDB = db
spots.add('field/shop', {
  shown: () => db.shopMap.has(STORY) && !db.checkTotalSellOut(STORY),
  red: () => db.checkShopLimitRedPoint(STORY),
  open: () => mvc.open('ShopLimitView', STORY),
})

export class ShopLimitModule extends Module {
  override takeServer = keepFresh({
    ask: () => {
      for (const type of [STORY, TOWER]) this.getInfo(type)
    },
  })
  private readonly take = ({ type, list }: Reply<'SHOP_LIMIT_INFO'>) => db.updateShopInfo(type, list)
  getInfo = (type: number) => MsgFun.shopLimit_ShopLimitInfo(type, this.take)
  shopBuy = (type: number, goods: number, count: number) => MsgFun.shopLimit_ShopLimitBuy(type, goods, count, this.take)
}
ModuleMgr.shopLimitModule = new ShopLimitModule()
