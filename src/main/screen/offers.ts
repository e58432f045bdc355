/*
 * Three windows lead the player on: one sells the privilege card, one points to where it is sold,
 * one offers shortcuts after a rest. The first two share isActive, so a running card is not
 * charged for again and its tip leads nowhere. The third holds otherDB.isStopTips while it is
 * open; the tap timer in rest starts no new wait as long as that flag is set.
 */
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { GlobalFuc, recharge, yuanOf } from '#play'
import { DB, factorText, getFactors, getFunctionOpen, getPrivilegeGift, tip } from '#state'
import { QuickPrivilegePopViewUI, QuickPrivilegeTipUI, StopTipsViewUI } from './offers.layout'
import { silence } from './rest'

/** The card for quick fights, and the kind of right that tells whether it runs. */
const CARD = 4
const RIGHT = 3
const isActive = () => (DB.ins.newrechargeDB?.getPrivilegeValue(CARD, RIGHT) ?? 0) > 0

/** Sells the card where the player would need it. */
export class QuickPrivilegePopView extends panel(QuickPrivilegePopViewUI) {
  static NAME = 'QuickPrivilegePopView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    this.ui.btnGet.setClickHandler(() => {
      this.buyHandle()
      this.close()
    })
  }
  override draw() {
    const { list, btnGet } = this.ui
    const { reward, chargeId = 0 } = getPrivilegeGift(CARD) ?? {}
    const price = yuanOf(chargeId)
    list.dataSource = GlobalFuc.showReward2(reward ?? [], false)
    btnGet.label = isActive() ? '已激活' : price ? `${price}元解锁` : '解锁'
    btnGet.gray = isActive()
  }
  /**
   * Checks the card itself instead of relying on the greyed button. Without a chargeId nothing is
   * charged, yet the click handler closes the window all the same.
   */
  buyHandle() {
    if (isActive()) return tip('已激活')
    const { chargeId } = getPrivilegeGift(CARD) ?? {}
    if (chargeId) recharge(chargeId)
  }
}

const CARDS_TAB = 2
/** After the last quick battle of the day: it leads to the card that gives more of them. */
export class QuickPrivilegeTip extends panel(QuickPrivilegeTipUI) {
  static NAME = 'QuickPrivilegeTip'
  override layer = MvcConst.TIP_LAYER
  override isNeedSoundEffect = false
  override init() {
    super.init()
    this.ui.imgClick.setClickHandler(() => this.close())
    this.ui.imgBox.setClickHandler(() => this.onImgGoTo())
  }
  private onImgGoTo() {
    if (isActive()) return
    ModuleMgr.vipModule?.askVipView(CARDS_TAB)
    this.close()
  }
  override draw() {
    const free = DB.ins.newrechargeDB?.getPrivilegeTabValue(RIGHT) ?? 0
    this.ui.txtLb.text = `今日的速战已用完。<br/>速战特权每天免费<font color='#4c8b72'>${free}</font>次`
  }
}

const SHORTCUTS = 88
const MAIN_TASK = 37001
/** Up to four ways to what the player may want to do next. */
export class StopTipsView extends panel(StopTipsViewUI) {
  static NAME = 'StopTipsView'
  override layer = MvcConst.TIP_LAYER
  override onOpen() {
    DB.ins.otherDB.isStopTips = true
    if (!getFactors(SHORTCUTS)) return this.close()
    super.onOpen()
  }
  override draw() {
    // The factor is one flat comma list read three at a time: "1,T_001,5,2,T_002,6" gives
    // "1,T_001,5" and "2,T_002,6", and an incomplete rest is dropped.
    const triples = factorText(SHORTCUTS).match(/[^,]+,[^,]+,[^,]+/g) ?? []
    // Closed functions go before the buttons are dealt out, so later ones move up: with the second
    // of five closed, the fifth still gets btn4.
    const open = triples.map((text) => text.split(',')).filter(([func]) => DB.ins.isOpenFunc(Number(func)))
    for (const [i, button] of [this.ui.btn1, this.ui.btn2, this.ui.btn3, this.ui.btn4].entries()) {
      const [func, picture, jump] = open[i] ?? []
      button.visible = !!jump
      button.icon.skin = jump ? `stopTip_json.${picture}` : ''
      button.nameLb.text = getFunctionOpen(Number(func))?.name ?? ''
      button.setClickHandler(() => {
        if (Number(jump) === MAIN_TASK) mvc.send('MAIN_TASK_JUMP')
        else ModuleMgr.noticeModule.jumpView(Number(jump))
        this.close()
      })
    }
  }
  override onClose() {
    super.onClose()
    // The tick counts however the window was closed, even by a shortcut. silence() stores today's
    // day number, which rest compares at the next tap.
    if (this.ui.check.selected) silence()
    DB.ins.otherDB.isStopTips = false
  }
}
