import { SALES } from '#features/commerce/vip/vip.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun } from '#net/messages'
import { Net } from '#net/socket'
import { isSold, keepFresh, spots } from '#play'
import { DB, PC } from '#state'
import './youth-gifts.messages'
import './youth-gifts.store'

declare module '#names' {
  interface Notices {
    CHARGE_ONLY_GIFT_UPDATE: []
  }
  interface Modules {
    chargeOnlyGiftModule: ChargeOnlyGiftModule
  }
}
const db = DB.ins.chargeOnlyGift
spots.add(`recharge/${SALES.youth}`, {
  func: PC.CHARGE_ONLY_GIFT,
  shown: isSold,
  page: async () => (await import('./youth-gifts.page')).ChargeOnlyGiftMainView,
  red: db.checkRed,
})

export class ChargeOnlyGiftModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_CHARGE_ONLY_GIFT_REWARD, (change) => {
      db.updateInfo(change)
      mvc.send('CHARGE_ONLY_GIFT_UPDATE')
    })
  }
  override takeServer = keepFresh({
    func: PC.CHARGE_ONLY_GIFT,
    pages: [PC.DAIJING_CHARGE],
    owner: isSold,
    ask: () => this.getInfo(),
    on: ['RECHARGE'],
  })
  getInfo = () =>
    MsgFun.chargeonlygift_ChargeOnlyGiftInfo((info) => {
      db.info = info
      mvc.send('CHARGE_ONLY_GIFT_UPDATE')
    })
  /** The answer comes as the news of any change does. */
  sendGetGift = (id: number, type: number) => MsgFun.chargeonlygift_ChargeOnlyGiftReward(id, type)
}
ModuleMgr.chargeOnlyGiftModule = new ChargeOnlyGiftModule()
