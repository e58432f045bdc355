import '#features/commerce/recharge/recharge.messages'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, oneByOne } from '#play'
import { DB } from '#state'
import './privilege-cards.messages'
import './privilege-cards.store'

declare module '#names' {
  interface Notices {
    SUPERCARD_INFO: []
    /** A pack that costs nothing has been granted. */
    FREECHARGE_BACK: [charge: number]
  }
  interface Modules {
    newRechargeModule: NewRechargeModule
  }
}
export class NewRechargeModule extends Module {
  private readonly granted = oneByOne()
  override init() {
    Net.cmds.on(MsgConst.S_PRIVILEGE_GIFT_BUY, ({ data }: Reply<'PRIVILEGE_GIFT_BUY'>) => this.take([data]), this)
  }
  override takeServer = keepFresh({ ask: () => this.getSuperCardInfo() })
  private take(cards: Reply<'PRIVILEGE_GIFT_INFO'>['infoList']) {
    DB.ins.newrechargeDB.setSuperCardList(cards)
    mvc.send('SUPERCARD_INFO')
  }
  getSuperCardInfo() {
    if (DB.ins.showActivity()) MsgFun.privilege_PrivilegeGiftInfo(({ infoList }) => this.take(infoList))
  }
  /** Rows of the charge table that cost nothing. */
  freeCharge = (id: number) =>
    this.granted(
      (back, refused) => MsgFun.charge_FreeOfCharge(id, back, this, refused),
      ({ chargeId }: Reply<'FREE_OF_CHARGE'>) => mvc.send('FREECHARGE_BACK', chargeId),
    )
}
ModuleMgr.newRechargeModule = new NewRechargeModule()
