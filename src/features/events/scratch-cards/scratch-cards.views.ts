import { iconOf } from '#cells/draw-item'
import { panel } from '#framework/live'
import { MvcConst, mvc } from '#mvc'
import { GlobalFuc } from '#play'
import { getCharge, yuanOf } from '#play/pay'
import { DB, PC, rowsOf, tip } from '#state'
import { digitsOf, Foil } from './foil'
import {
  ScratchTicketFlushViewUI,
  ScratchTicketMainViewUI,
  ScratchTicketMycardViewUI,
  ScratchTicketNoticeViewUI,
} from './scratch-cards.layout'
import { getScratchTicket, getScratchTicketGift } from './scratch-cards.tables'

const [ROW, HELP] = [10_001, 316_001]
/** The one ticket that there is, until a server gives out others. */
const TICKET = 69_709_394
const days = () =>
  rowsOf(getScratchTicket(ROW)?.subId).map(({ id }) => ({ name: `第${id}天`, isToday: id === DB.ins.serverTimeDB.getNowDayTime() }))
const priceOf = (gift: number, charge = 0) => (gift === 1 ? '¥0' : getCharge(charge) ? `¥${yuanOf(charge)}` : '')

export class ScratchTicketMainView extends panel(ScratchTicketMainViewUI) {
  static NAME = 'ScratchTicketMainView'
  static ID = PC.SCRATCH
  override lv = MvcConst.VIEW_LV_1
  override isBare = true
  override init() {
    super.init()
    const { ui } = this
    ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.btnFlush.setClickHandler(() => mvc.open('ScratchTicketFlushView'))
    ui.btnLeft.setClickHandler(() => this.step(-1))
    ui.btnRight.setClickHandler(() => this.step(1))
  }
  override onOpen() {
    super.onOpen()
    this.ui.itemList.selectedIndex = 0
  }
  private step(by: number) {
    const { itemList } = this.ui
    const index = itemList.selectedIndex + by
    if (index < 0 || index >= itemList.dataSource.length) return
    itemList.selectedIndex = index
    itemList.hMoveToIndex(Math.max(0, index - 1))
  }
  override draw() {
    const { ui } = this
    const [cost] = getScratchTicket(ROW)?.cost ?? []
    ui.costImg.skin = iconOf(cost?.id)
    ui.costNum.text = String(cost?.num ?? 0)
    ui.itemList.dataSource = days()
    ui.rewardList.dataSource = rowsOf(getScratchTicketGift(ROW)?.giftId).map(({ id, reward, chargeId }) => ({
      items: GlobalFuc.showReward2(reward, false),
      price: priceOf(id, chargeId),
      tap: () => tip('尚未开放'),
    }))
    ui.discs.dataSource = [
      { icon: 'scratchTicket_json.notice', name: '中奖公告', tap: () => mvc.open('ScratchTicketNoticeView') },
      { icon: 'scratchTicket_json.mine', name: '我的奖券', tap: () => mvc.open('ScratchTicketMycardView') },
    ]
  }
}

/** A finger rubs the silver off. */
export class ScratchTicketFlushView extends panel(ScratchTicketFlushViewUI) {
  static NAME = 'ScratchTicketFlushView'
  override layer = MvcConst.TIP_LAYER
  override isClickBlank = true
  private foil!: Foil
  override init() {
    super.init()
    this.foil = new Foil(this.ui)
    this.ui.bg.setClickHandler(() => this.foil.rub(() => {})) // for whoever doesn't want to rub
  }
  override onOpen() {
    this.foil.open()
    super.onOpen()
  }
  override onClose() {
    super.onClose()
    this.foil.close()
  }
  override draw() {
    for (const [i, digit] of [...digitsOf(TICKET)].entries()) this.ui[`txtNum${(i + 1) as 1}`].text = digit
  }
}
export class ScratchTicketNoticeView extends panel(ScratchTicketNoticeViewUI) {
  static NAME = 'ScratchTicketNoticeView'
  override draw() {
    this.ui.recordList.dataSource = days().map(({ name: date }) => ({ date, numbers: [] }))
  }
}
export class ScratchTicketMycardView extends panel(ScratchTicketMycardViewUI) {
  static NAME = 'ScratchTicketMycardView'
  override draw() {
    this.ui.list.dataSource = [TICKET]
  }
}
