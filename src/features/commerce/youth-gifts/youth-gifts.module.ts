import { SALES } from '#features/commerce/vip/vip.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { keepFresh, spots } from '#play'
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
const isSold = () => DB.ins.showActivity()
spots.add(`recharge/${SALES.youth}`, {
  func: PC.CHARGE_ONLY_GIFT,
  shown: isSold,
  page: async () => (await import('./youth-gifts.page')).ChargeOnlyGiftMainView,
  red: db.checkRed,
})

export class ChargeOnlyGiftModule extends Module {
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
  sendGetGift = (id: number, type: number) =>
    MsgFun.chargeonlygift_ChargeOnlyGiftReward(id, type, (change) => {
      db.updateInfo(change)
      mvc.send('CHARGE_ONLY_GIFT_UPDATE')
    })
}
ModuleMgr.chargeOnlyGiftModule = new ChargeOnlyGiftModule()
