/*
 * Draws the pop-up for one pack, which it gets as a table row; state, tap and label come from the
 * store's offer for the same id.
 */
import { panel } from '#framework/live'
import { MvcConst } from '#mvc'
import { GlobalFuc, setButton, yuanOf } from '#play'
import { DB } from '#state'
import { CommonPrivilegePopViewUI } from './privilege-cards.layout'
import type { getSuperPGift } from './privilege-cards.store'

declare module '#names' {
  interface Views {
    CommonPrivilegePopView: { tab: NonNullable<ReturnType<typeof getSuperPGift>> }
  }
}
/** Sells a pack that brings its things again each day, and gives those of today. */
export class CommonPrivilegePopView extends panel(CommonPrivilegePopViewUI)<{ tab: NonNullable<ReturnType<typeof getSuperPGift>> }> {
  static NAME = 'CommonPrivilegePopView'
  override layer = MvcConst.TIP_LAYER
  override draw() {
    const { ui } = this
    const { id, name, reward, chargeId } = this.param.tab
    const gift = DB.ins.newrechargeDB.getSuperGift(id)
    ui.titleLabel.text = name
    ui.list.dataSource = GlobalFuc.showReward2(reward, false)
    // Closes after either kind of tap, whether it buys or takes.
    const tap = () => {
      gift.tap()
      this.close()
    }
    // The spread stands first so that this tap and label replace the offer's own. Only a pack that
    // is still to be paid for names its price here.
    setButton(ui.btnGet, { ...gift, tap, label: gift.state === 'open' ? `${yuanOf(chargeId)}元解锁` : gift.label })
  }
}
