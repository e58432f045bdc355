import { drawVip } from '#features/commerce/vip/vip-line'
import { page } from '#framework/live'
import { mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { chargeRows, recharge } from '#play'
import { DB, PC } from '#state'
import { onShowShop, watchDiamonds } from './diamonds'
import { NewRechargeViewUI } from './recharge.layout'

/** Jade for money. */
export class NewRechargeView extends page(NewRechargeViewUI) {
  private rest = () => {}
  override init() {
    super.init()
    const { hideVIP, noticeBtn, diamondBtn, voucherBtn, freeBtn } = this.ui
    voucherBtn.setClickHandler(() => mvc.open('DaiJingChargeView'))
    freeBtn.setClickHandler(() => mvc.open('DaJingQuanView'))
    noticeBtn.setClickHandler(() => mvc.open('RechargeTipsView'))
    diamondBtn.setClickHandler(onShowShop)
    hideVIP.setClickHandler(() => {
      const { playerInfo } = DB.ins
      const before = playerInfo.hideVip
      const hide = (type: number) => {
        playerInfo.hideVip = type
        hideVIP.selected = type > 0
      }
      hide(before ? 0 : 1) // his tick stays, unless the server refuses it
      MsgFun.common_HideVipLevel(
        playerInfo.hideVip,
        ({ type }) => hide(type),
        this,
        () => hide(before),
      )
    })
  }
  override onTabOpen() {
    super.onTabOpen()
    this.rest = watchDiamonds(this.ui)
  }
  override onTabClose() {
    super.onTabClose()
    this.rest()
  }
  override draw() {
    const { ui } = this
    drawVip(ui)
    const isSold = DB.ins.showActivity()
    ui.voucherBox.visible = isSold && DB.ins.isOpenFunc(PC.DAIJING_CHARGE)
    ui.freeBox.visible = DB.ins.isOpenFunc(PC.DAIJING)
    ui.freeBtn.showPoint = !DB.ins.rechargeDB.claimed
    ui.hideVIP.selected = DB.ins.playerInfo.hideVip > 0
    const packs = chargeRows().filter(({ type }) => !type)
    packs.sort((a, b) => (a.sort ?? 0) - (b.sort ?? 0))
    ui.rechrgeList.dataSource = packs.map(({ id, rmb, buys, first }, i) => ({
      picture: `newrecharge_json.S00${Math.ceil((6 * (i + 1)) / packs.length)}` as const,
      amount: buys?.[0]?.num ?? 0,
      price: rmb / 100,
      tip: first?.[0] && DB.ins.newrechargeDB.checkIsFirstRecharge(id) ? `首充送${first[0].num}` : '',
      tap: () => recharge(id),
    }))
  }
}
