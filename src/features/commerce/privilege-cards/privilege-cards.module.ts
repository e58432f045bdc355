import '#features/commerce/recharge/recharge.messages'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, oneByOne } from '#play'
import { DB, PC } from '#state'
import './privilege-cards.messages'
import './privilege-cards.store'

declare module '#names' {
  interface Notices {
    SUPERCARD_INFO: []
    SUPERGift_INFO: []
    /** A pack that costs nothing has been granted. */
    FREECHARGE_BACK: [charge: number]
  }
  interface Modules {
    newRechargeModule: NewRechargeModule
  }
}
mvc.later(() => import('./privilege-cards.views'), 'CommonPrivilegePopView')

export class NewRechargeModule extends Module {
  private readonly granted = oneByOne()
  override init() {
    Net.cmds.on(MsgConst.S_PRIVILEGE_GIFT_BUY, ({ data }: Reply<'PRIVILEGE_GIFT_BUY'>) => this.take([data]), this)
    Net.cmds.on(MsgConst.S_SUPER_GIFT_REWARD, (gift: Reply<'SUPER_GIFT_REWARD'>) => this.takeGifts([gift]), this)
  }
  override takeServer = keepFresh(
    { ask: () => this.getSuperCardInfo() },
    { func: PC.SUPERGIFT, ask: () => this.getSuperGiftInfo(), on: ['RECHARGE'] },
  )
  private take(cards: Reply<'PRIVILEGE_GIFT_INFO'>['infoList']) {
    DB.ins.newrechargeDB.setSuperCardList(cards)
    mvc.send('SUPERCARD_INFO')
  }
  getSuperCardInfo() {
    if (DB.ins.showActivity()) MsgFun.privilege_PrivilegeGiftInfo(({ infoList }) => this.take(infoList))
  }
  private takeGifts(gifts: Reply<'SUPER_GIFT_INFO'>['infoList']) {
    for (const { id, status, buyNum } of gifts) DB.ins.newrechargeDB.superGiftList.set(id, { status, buyNum })
    mvc.send('SUPERGift_INFO')
  }
  getSuperGiftInfo() {
    if (DB.ins.showActivity()) MsgFun.superGift_SuperGiftInfo(({ infoList }) => this.takeGifts(infoList))
  }
  getSuperGiftReward = (id: number) => MsgFun.superGift_SuperGiftReward(id)
  /** Rows of the charge table that cost nothing. */
  freeCharge = (id: number) =>
    this.granted(
      (back, refused) => MsgFun.charge_FreeOfCharge(id, back, this, refused),
      ({ chargeId }: Reply<'FREE_OF_CHARGE'>) => mvc.send('FREECHARGE_BACK', chargeId),
    )
}
ModuleMgr.newRechargeModule = new NewRechargeModule()
