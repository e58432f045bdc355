import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { GlobalFuc, keepFresh, spots } from '#play'
import { DB } from '#state'
import './shop.messages'
import { ShopDB } from './shop.store'
import { getShopNew, getShopNewShop, LEVEL_SHOP } from './shop.tables'

declare module '#names' {
  interface Notices {
    SHOP_INFO: []
    SHOP_BOUGHT: []
    /** To which level the player has raised the shop. */
    SHOPLEVEL_LOCK_UPDATE: [level: number]
  }
  interface Modules {
    shopModule: ShopModule
  }
  interface Stores {
    shopDB: ShopDB
  }
  interface Views {
    /** A shop's number; without one the first that is open. */
    ShopMainView: number | undefined
  }
}
mvc.later(() => import('./shop.views'), 'ShopMainView')
const open = () => mvc.open('ShopMainView')
spots.add('city/shop', { func: LEVEL_SHOP, open })

const db = new ShopDB()
DB.ins.shopDB = db
/** When a shop changes by itself. */
const dueOf = (shop: number) => {
  const { refreshTime = 0, limitTime = 0 } = db.infoOf(shop) ?? {}
  return getShopNew(shop)?.times ? refreshTime : limitTime
}

export class ShopModule extends Module {
  private readonly keep = keepFresh({
    ask: () => void (db.shopId && this.askShop(db.shopId)),
    due: () => dueOf(db.shopId) || Number.POSITIVE_INFINITY,
  })
  override takeServer = () => {
    db.clear()
    this.keep()
    for (const shop of db.allShops()) {
      const way = `route/${shop}`
      if (!spots.get(way)) spots.add(way, { func: shop, open: () => mvc.open('ShopMainView', shop) })
    }
  }
  /** What lies on its shelves; kept for when the player comes back to it. */
  askShop = (shop: number) =>
    MsgFun.shop_ShopInfoList(shop, (info) => {
      db.setInfo(info)
      mvc.send('SHOP_INFO')
    })
  refresh = (shop: number) => MsgFun.shop_ShopRefresh(shop, ({ id }) => this.askShop(id))
  buy = (shop: number, goods: number, count: number) =>
    MsgFun.shop_ShopBuy(shop, goods, count, ({ id, goodsId, sells, num }) => {
      db.updateSells(id, goodsId, sells)
      const [item] = getShopNewShop(id, goodsId)?.item ?? []
      if (item) GlobalFuc.showReward([{ ...item, num: item.num * num }])
      mvc.send('SHOP_BOUGHT')
    })
  levelShopLock = () =>
    MsgFun.shop_ShopCcyUnlock(({ level }) => {
      db.updateLevel(level)
      mvc.send('SHOPLEVEL_LOCK_UPDATE', level)
    })
}
ModuleMgr.shopModule = new ShopModule()
