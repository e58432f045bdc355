import { TimeUtils } from '#base'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { GlobalFuc, keepFresh, type Offer, shortOf, spots } from '#play'
import { DB, getTipsShow, PC, tip } from '#state'
import { COUNTED, type GoodsInfo, leftOf, pricesOf, RENEWED, ShopType } from './market.tables'
import './shop.messages'
import { ShopDB } from './shop.store'
import { BEGIN, getShopNew, getShopNewShop, type HubGroup, type HubShop, LEVEL_SHOP, shopTotalRows } from './shop.tables'

declare module '#names' {
  interface Notices {
    SHOP_INFO: []
    SHOP_BOUGHT: []
    /** To which level the player has raised the shop. */
    SHOPLEVEL_LOCK_UPDATE: [level: number]
    /** The market's goods have come, have been renewed, or one of them was bought. */
    FUNC_SHOP: []
    MYSTERY_REFRESH_UPDATE: []
    SHOP_BUY_SUCCESS: [type: number]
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
    ShopBuyWin: Offer
    /** With the type of the shop to begin with. */
    MarketView: number | undefined
    ShopBuyAlert: GoodsInfo
  }
}
mvc.later(() => import('./shop.views'), 'ShopMainView', 'ShopBuyWin')
mvc.later(() => import('./market.views'), PC.MARKET, 'MarketView', 'ShopBuyAlert')
for (const type of Object.values(ShopType))
  spots.add(`market/${type}`, { func: PC.MARKET, page: async () => (await import('./market.views')).MarketPage })

const db = new ShopDB()
DB.ins.shopDB = db
spots.add('city/shop', {
  /** Any shop opens the house. */
  get func() {
    return [LEVEL_SHOP, ...db.allShops()].find((shop) => DB.ins.isOpenFunc(shop)) ?? LEVEL_SHOP
  },
  open: () => mvc.open('ShopMainView'),
})
/** When a shop changes by itself. */
const dueOf = (shop: number) => {
  const { refreshTime = 0, limitTime = 0 } = db.infoOf(shop) ?? {}
  return getShopNew(shop)?.times ? refreshTime : limitTime
}

export class ShopModule extends Module {
  private readonly keep = keepFresh(
    {
      ask: () => void (db.shopId && this.askShop(db.shopId)),
      due: () => dueOf(db.shopId) || Number.POSITIVE_INFINITY,
    },
    {
      func: PC.MARKET,
      ask: () => {
        for (const type of new Set([ShopType.SHOP_NORMAL, ...db.infoMap.keys()])) this.askGoods(type)
      },
    },
  )
  private readonly infoBack = (info: Reply<'SHOP_INFO_LIST'>) => {
    db.setInfo(info)
    mvc.send('SHOP_INFO')
  }
  private readonly buyBack = ({ id, goodsId, sells, num }: Reply<'SHOP_BUY'>) => {
    db.updateSells(id, goodsId, sells)
    const [item] = getShopNewShop(id, goodsId)?.item ?? []
    if (item) GlobalFuc.showReward([{ ...item, num: item.num * num }])
    mvc.send('SHOP_BOUGHT')
  }
  override init() {
    Net.cmds.on(MsgConst.S_SHOP_INFO_LIST, this.infoBack)
    Net.cmds.on(MsgConst.S_SHOP_BUY, this.buyBack)
    Net.cmds.on(MsgConst.S_MYSTERY_REFRESH, (info: Reply<'MYSTERY_REFRESH'>) => {
      if (mvc.getView('MarketView')?.isOpen) tip('刷新成功') // at midnight it is true of them all
      db.setFresh(info)
      mvc.send('MYSTERY_REFRESH_UPDATE')
    })
    Net.cmds.on(MsgConst.S_BUG_GOODS, (bought: Reply<'BUG_GOODS'>) => {
      tip('购买成功')
      db.updateGoods(bought)
      mvc.send('SHOP_BUY_SUCCESS', bought.type)
    })
  }
  override takeServer = () => {
    db.clear()
    this.keep()
    for (const shop of db.allShops()) {
      const way = `route/${shop}`
      if (!spots.get(way)) spots.add(way, { func: shop, open: () => mvc.open('ShopMainView', shop) })
    }
  }
  /** What lies on its shelves; kept for when the player comes back to it. */
  askShop = (shop: number) => MsgFun.shop_ShopInfoList(shop, this.infoBack)
  refresh = (shop: number) => MsgFun.shop_ShopRefresh(shop, ({ id }) => this.askShop(id))
  buy = (shop: number, goods: number, count: number) => MsgFun.shop_ShopBuy(shop, goods, count, this.buyBack)
  levelShopLock = () =>
    MsgFun.shop_ShopCcyUnlock(({ level }) => {
      db.updateLevel(level)
      mvc.send('SHOPLEVEL_LOCK_UPDATE', level)
    })

  /** What one of the market's shops sells. */
  askGoods(type: number) {
    if (type === ShopType.SHOP_SECRET) this.secretiShopReq()
    else if (RENEWED.includes(type)) this.mySteryShopReq(type)
    else this.askFuncShop([type])
  }
  getShopInfo = ({ type, goods, totalChange }: Reply<'ROUTINE_SHOP_LIST'>) => {
    db.setGoods(type, goods)
    if (COUNTED.includes(type)) DB.ins.otherDB.answerNums = db.trades[type] = totalChange
  }
  /** One after the other; screens draw once all are there. */
  askFuncShop([type, ...others]: readonly number[]) {
    if (type === undefined) return mvc.send('FUNC_SHOP')
    MsgFun.shop_RoutineShopList(type, (info) => {
      this.getShopInfo(info)
      this.askFuncShop(others)
    })
  }
  mySteryShopReq = (type: number) =>
    MsgFun.shop_MysteryShopList(type, (info) => {
      db.setFresh(info)
      mvc.send('FUNC_SHOP')
    })
  secretiShopReq = () =>
    MsgFun.shop_RoutineShopList(ShopType.SHOP_SECRET, (info) => {
      db.shopLv = info.shopLevel
      this.getShopInfo(info)
      mvc.send('FUNC_SHOP')
    })
  buyGoods = ({ type, goodsId }: GoodsInfo, count: number) => MsgFun.shop_BuyGoods(type, goodsId, count)
  isLimitOk = (goods: GoodsInfo) => leftOf(goods) > 0
  /** Whether one piece can be bought; if wanted, it says why not. */
  isShopBuyOne(goods: GoodsInfo, showTip = false) {
    // For hero souls the window that asks how many says what is missing.
    const isPayable = goods.type === ShopType.SHOP_JIANGHUN || !shortOf(pricesOf(goods.cfg))
    const isLeft = this.isLimitOk(goods)
    if (showTip && !isPayable) tip(getTipsShow(3101)?.text ?? '')
    if (showTip && !isLeft) tip(getTipsShow(3102)?.text ?? '')
    return isPayable && isLeft
  }

  /** Whether a shop of the hub is open and its time not over. */
  checkOpenSon({ functionId, beginType, beginDays = 0, beginDate, last }: HubShop) {
    const { serverTimeDB } = DB.ins
    const begin = beginType === BEGIN.opening ? serverTimeDB.getOpenServerTime(beginDays) : TimeUtils.getTimeByStr(beginDate) / 1000
    return DB.ins.isOpenFunc(functionId) && serverTimeDB.nowServerSecond <= begin + last
  }
  checkOpenShop = ({ sonId }: HubGroup) => sonId.some((son) => this.checkOpenSon(son))
  private readonly groups = (all: boolean) => shopTotalRows().filter((row) => all || this.checkOpenShop(row))
  /** The names of the hub's groups: "珍宝,军需". */
  getShopStyle = (all = true) => [...new Set(this.groups(all).map(({ name }) => name))].join()
  getShopStyleId = (all = true) => [...new Set(this.groups(all).map(({ id }) => id))]
  /** Where a shop stands among those that the player can enter: its group's place, and its own in there. */
  getIndexByFunId(funcId = 0): [group: number, shop: number] | undefined {
    const names = this.getShopStyle(false).split(',')
    const groups = shopTotalRows()
      .map(({ name, sonId }) => ({ name, shops: sonId.map(({ functionId }) => functionId).filter((id) => DB.ins.isOpenFunc(id)) }))
      .filter(({ shops }) => shops.length)
    const group = groups.findIndex(({ name, shops }) => names.includes(name) && shops.includes(funcId))
    return group < 0 ? undefined : [group, groups[group]!.shops.indexOf(funcId)]
  }
}
ModuleMgr.shopModule = new ShopModule()
