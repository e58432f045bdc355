import { MvcConst } from '#mvc'
import { DB, PC } from '#state'
import { tabWin } from '#windows/tab-win'
import { NewRechargeMainViewUI } from './recharge.layout'

/** Everything that is paid for, and what comes of having paid. */
export class NewRechargeMainView extends tabWin(NewRechargeMainViewUI, 'recharge', [0, 1, 2, 3, 4, 5]) {
  static NAME = 'NewRechargeMainView'
  static ID = PC.RECHARGE_ID
  override lv = MvcConst.VIEW_LV
  override onClose() {
    super.onClose()
    DB.ins.vipDB.isHideRed = true
  }
}
