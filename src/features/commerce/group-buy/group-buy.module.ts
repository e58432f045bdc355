import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { isSold, keepEvent } from '#play'
import { DB, PC } from '#state'
import './group-buy.messages'
import { TeamShopDB } from './group-buy.store'

declare module '#names' {
  interface Notices {
    TEAMSHOP_INFO_UPDATE: []
    /** The player has bought something. */
    TEAMSHOP_BUY_UPDATE: []
  }
  interface Modules {
    teamShopModule: TeamShopModule
  }
  interface Stores {
    teamShopDB: TeamShopDB
  }
  interface Views {
    TeamShopMainView: undefined
  }
}
mvc.later(() => import('./group-buy.views'), PC.TEAM_SHOP, 'TeamShopMainView')
const db = new TeamShopDB()
DB.ins.teamShopDB = db

export class TeamShopModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_GROUP_BUY_GET_INFO, this.told, this)
  }
  private told(info: Reply<'GROUP_BUY_GET_INFO'>) {
    db.info = info.activityId ? info : undefined // 0: nothing is sold
    mvc.send('TEAMSHOP_INFO_UPDATE')
  }
  getInfo = () => MsgFun.groupbuy_GroupBuyGetInfo()
  override takeServer = keepEvent(PC.TEAM_SHOP, db, {
    at: { 'icon/2230': { shown: isSold, red: () => !db.onceRed } },
    ask: this.getInfo,
    views: ['TeamShopMainView'],
  })
  private readonly shopBuyBack = (bought: Reply<'GROUP_BUY_PURCHASE'>) => {
    db.updateGoods(bought)
    mvc.send('TEAMSHOP_BUY_UPDATE')
    this.getInfo() // what comes back to everybody has grown, too
  }
  buyShop = (goodsId: number) => MsgFun.groupbuy_GroupBuyPurchase(goodsId, this.shopBuyBack)
}
ModuleMgr.teamShopModule = new TeamShopModule()
