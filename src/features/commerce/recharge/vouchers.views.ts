/*
 * Two voucher windows: one lists the packs on sale, the other hands out the daily free voucher.
 * Both read their state from the stores in DB.
 */
import { panel } from '#framework/live'
import { ModuleMgr } from '#mvc'
import { offer, setButton } from '#play'
import { DB, GD, PC } from '#state'
import { GiftLine, prizeWin } from '#windows/prize-win'
import { DaiJingViewUI } from './vouchers.layout'

/** Vouchers take the place of money wherever something is sold. */
export class DaiJingChargeView extends prizeWin(GiftLine, {
  title: '代金券',
  note: () => '购买代金券不计入任何充值活动',
  coin: () => GD.Value_Money,
  // Packs come first, rebuilt and sorted by price on each call, followed by the daily gifts.
  lines: () => [...DB.ins.daiJinDB.initChargeTabs(), ...DB.ins.daiJinDB.daiJinTeQuanVo],
}) {
  static NAME = 'DaiJingChargeView'
  static ID = PC.DAIJING_CHARGE
}

/** One for nothing each day. */
export class DaJingQuanView extends panel(DaiJingViewUI) {
  static NAME = 'DaJingQuanView'
  static ID = PC.DAIJING
  override init() {
    super.init()
    this.ui.posterLb.text = '限时代金券'
    this.ui.noteLb.text = '每日免费一张，充值时可抵1元'
  }
  override draw() {
    const { claimed } = DB.ins.rechargeDB
    const labels = { take: '领 取', done: '明日再来' }
    const row = offer({ items: [], left: claimed ? 0 : 1, take: ModuleMgr.rechargeModule.requestDaijinReward, labels })
    // Once claimed, the spread row keeps its look but its tap closes the window instead of asking
    // for the reward again.
    setButton(this.ui.btnActive, claimed ? { ...row, tap: () => this.close() } : row)
  }
}
