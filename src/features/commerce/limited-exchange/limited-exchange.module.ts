import '#features/events/activity-control/activity-control.module'
import '#features/commerce/package-hub/package-hub.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { keepEvent, type Offer, runningEvent, spots } from '#play'
import { DB, PC, rowsOf, tip, valueAt } from '#state'
import './limited-exchange.messages'
import { getLimitExchange } from './limited-exchange.tables'

declare module '#names' {
  interface Notices {
    LIMIT_SHOP_INFO: []
    /** The player wants so many of a good. */
    LIMITSHOP_BUY: [wanted: { id: number; num: number }]
  }
  interface Modules {
    limitExchangeModule: LimitExchangeModule
  }
  interface Stores {
    limitExchangeDB: LimitExchangeDB
  }
  interface Views {
    LimitShopBuyWin: Offer
  }
}

export class LimitExchangeDB {
  id = 0
  info?: Reply<'LIMIT_EX_CHANGE_INFO'>
  /** What stages drop while it runs. Its shop may close later: then its first good names it. */
  get coin() {
    const [first] = rowsOf(getLimitExchange(this.info?.shopId ?? this.id)?.sort)
    return runningEvent(PC.LIMIT_EXCHANGE)?.subId?.[0] ?? first?.price[0]?.id ?? 0
  }
  /** What is sold out last. */
  getGoods() {
    const goods = rowsOf(getLimitExchange(this.info?.shopId ?? this.id)?.sort).map((good) => {
      const left = good.only ? Math.max(0, good.only - valueAt(this.info?.shopInfos, good.id)) : undefined
      return { ...good, left }
    })
    return goods.sort((a, b) => Number(a.left === 0) - Number(b.left === 0) || a.id - b.id)
  }
  update({ key, value }: Reply<'LIMIT_EX_CHANGE_BUY'>['keyValue']) {
    if (!this.info) return // the event has ended meanwhile
    this.info.shopInfos = [...this.info.shopInfos.filter((one) => one.key !== key), { key, value }]
  }
}
const db = new LimitExchangeDB()
DB.ins.limitExchangeDB = db
const pages = () => import('./limited-exchange.pages')
mvc.later(pages, 'LimitShopBuyWin')
spots.add('packages/7', {
  func: PC.LIMIT_EXCHANGE,
  shown: () => !!runningEvent(PC.LIMIT_EXCHANGE) && !!db.info,
  page: async () => (await pages()).LimitExchangeWin,
})
const SHOP = 8
spots.add(`route/${PC.LIMIT_SHOP}`, {
  func: PC.LIMIT_SHOP,
  open: () => (db.info ? mvc.open('TimePackageMainView', { type: SHOP }) : tip('活动未开启')),
})

export class LimitExchangeModule extends Module {
  override init() {
    mvc.on('LIMITSHOP_BUY', ({ id, num }) => this.buy(id, num), this)
  }
  ask = () =>
    MsgFun.limitExchange_LimitExChangeInfo(db.id, PC.LIMIT_SHOP, (info) => {
      db.info = info
      mvc.send('LIMIT_SHOP_INFO')
    })
  override takeServer = keepEvent(PC.LIMIT_SHOP, db, {
    at: { 'packages/8': { page: async () => (await pages()).LimitShopWin } },
    ask: this.ask,
    views: ['LimitShopBuyWin'],
  })
  buy = (goods: number, count: number) =>
    MsgFun.limitExchange_LimitExChangeBuy(db.info?.shopId ?? 0, PC.LIMIT_SHOP, goods, count, ({ keyValue }) => {
      db.update(keyValue)
      mvc.send('LIMIT_SHOP_INFO')
    })
}
ModuleMgr.limitExchangeModule = new LimitExchangeModule()
