import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { keepEvent } from '#play'
import { DB, PC } from '#state'
import './group-buy.messages'
import { TeamShopDB } from './group-buy.store'

declare module '#names' {
  interface Notices {
    TEAMSHOP_INFO_UPDATE: []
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
  getInfo = () =>
    MsgFun.groupbuy_GroupBuyGetInfo((info) => {
      db.info = info
      mvc.send('TEAMSHOP_INFO_UPDATE')
    })
  override takeServer = keepEvent(PC.TEAM_SHOP, db, {
    at: { 'icon/2230': { red: () => !db.onceRed } },
    ask: this.getInfo,
    views: ['TeamShopMainView'],
  })
  /** Meanwhile others have bought, too. */
  buyShop = (goodsId: number) => MsgFun.groupbuy_GroupBuyPurchase(goodsId, this.getInfo)
}
ModuleMgr.teamShopModule = new TeamShopModule()
