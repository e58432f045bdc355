import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun } from '#net/messages'
import { Net } from '#net/socket'
import { GlobalFuc, keepFresh, oneByOne, spots } from '#play'
import { DB, PC, tip } from '#state'
import './wandering-merchant.messages'
import { type Dealer, INN, MERCHANT, type Offered, WanderDB, type WanderInfo } from './wandering-merchant.store'

declare module '#names' {
  interface Notices {
    WANDER_INFO_UPDATE: []
  }
  interface Modules {
    wanderModule: WanderModule
  }
  interface Stores {
    wanderDB: WanderDB
  }
  interface Views {
    WanderShopView: Dealer | undefined
  }
}
mvc.later(() => import('./wandering-merchant.views'), 'WanderShopView')
const db = new WanderDB()
DB.ins.wanderDB = db
spots.add('city/wander', { func: PC.WANDERID, red: () => db.wanderRed, open: () => mvc.open('WanderShopView') })
spots.add(`route/${PC.QZYZ}`, { func: PC.QZYZ, open: () => mvc.open('WanderShopView', INN) })

export class WanderModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_WANDER_INFO, this.wanderInfoBack)
    Net.cmds.on(MsgConst.S_RARE_TREASURE_INFO, this.rareTreasureInfoBack)
  }
  override takeServer = keepFresh(
    { func: PC.WANDERID, ask: () => this.getWanderInfo(), due: () => db.dueOf(MERCHANT) },
    { func: PC.QZYZ, ask: () => this.getRareTreasureInfo(), due: () => db.dueOf(INN) },
  )
  /** While others are on their way, nobody buys by the prices of those that still show. */
  private readonly step = oneByOne()
  private readonly wanderInfoBack = (info: WanderInfo) => {
    db.setWanderInfo(info)
    mvc.send('WANDER_INFO_UPDATE')
  }
  private readonly rareTreasureInfoBack = (info: WanderInfo) => {
    db.rareTreasureInfo = info
    mvc.send('WANDER_INFO_UPDATE')
  }
  getWanderInfo = () => MsgFun.wander_WanderInfo(this.wanderInfoBack)
  getRareTreasureInfo = () => MsgFun.wander_RareTreasureInfo(this.rareTreasureInfoBack)
  ask = (dealer: Dealer) => (dealer === INN ? this.getRareTreasureInfo() : this.getWanderInfo())
  refresh(dealer: Dealer) {
    const [send, ask, take] =
      dealer === INN
        ? [MsgFun.wander_RareTreasureRefresh, MsgFun.wander_RareTreasureInfo, this.rareTreasureInfoBack]
        : [MsgFun.wander_WanderRefresh, MsgFun.wander_WanderInfo, this.wanderInfoBack]
    this.step((back: (info: WanderInfo) => void, refused) => send(() => ask(back, this, refused), this, refused), take)
  }
  buy(dealer: Dealer, good: Offered) {
    const offered = db
      .infoOf(dealer)
      ?.goods.find(({ id, shop, discount }) => id === good.id && shop === good.shop && discount === good.discount)
    if (!offered) return tip('货物已更换') // while the player was asked whether he wants it
    if (offered.sells) return tip('已售罄')
    const send = dealer === INN ? MsgFun.wander_RareTreasureBuy : MsgFun.wander_WanderBuy
    this.step(
      (back, refused) => send(good.id, 1, back, this, refused),
      () => {
        offered.sells = 1 // until his goods are known anew
        mvc.send('WANDER_INFO_UPDATE')
        GlobalFuc.showReward(db.wareOf(dealer, good)?.item)
        ModuleMgr.guideModule?.goNextStep('CLICK_SHOP_OK')
        this.ask(dealer)
      },
    )
  }
}
ModuleMgr.wanderModule = new WanderModule()
