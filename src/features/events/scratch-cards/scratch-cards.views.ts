import { ImgUrlUtil } from '#cells/img-url-util'
import { tellNone } from '#cells/places'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { DB, PC } from '#state'
import { Foil } from './foil'
import { digitsOf } from './rules'
import {
  ScratchTicketFlushViewUI,
  ScratchTicketMainViewUI,
  ScratchTicketMycardViewUI,
  ScratchTicketNoticeViewUI,
} from './scratch-cards.layout'

const HELP = 316_001
const db = DB.ins.scratchTicketDB
const module = ModuleMgr.scratchTicketModule

export class ScratchTicketMainView extends panel(ScratchTicketMainViewUI) {
  static NAME = 'ScratchTicketMainView'
  static ID = PC.SCRATCH
  override lv = MvcConst.VIEW_LV
  override init() {
    super.init()
    const { ui } = this
    ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.btnFlush.setClickHandler(() => module.buy())
    ui.btnLeft.setClickHandler(() => this.step(-1))
    ui.btnRight.setClickHandler(() => this.step(1))
  }
  override onOpen() {
    super.onOpen()
    module.drawn.play = ({ ticket: { number } }, end) => {
      mvc.open('ScratchTicketFlushView', { number, end })
      return () => mvc.closeView('ScratchTicketFlushView')
    }
    this.turnToToday()
  }
  override onClose() {
    super.onClose()
    module.drawn.close()
  }
  /** Its days may come only after the window has opened. */
  private turnToToday() {
    this.turnTo(db.getDays().findIndex(({ isToday }) => isToday))
  }
  private turnTo(index: number) {
    const { itemList } = this.ui
    if (index < 0 || index >= itemList.dataSource.length) return
    itemList.selectedIndex = index
    itemList.hMoveToIndex(Math.max(0, index - 1))
  }
  private step(by: number) {
    this.turnTo(this.ui.itemList.selectedIndex + by)
  }
  override draw() {
    const { ui } = this
    const [cost] = db.cost
    const days = db.getDays()
    ui.costImg.skin = ImgUrlUtil.getMiddleItemById(cost?.id)
    ui.costNum.text = String(cost?.num ?? 0)
    ui.itemList.dataSource = days
    if (ui.itemList.selectedIndex < 0) this.turnToToday()
    ui.dayLb.text = db.tellDay(days[Math.max(0, ui.itemList.selectedIndex)]?.day ?? 0)
    ui.rewardList.dataSource = db.getGifts()
    ui.discs.dataSource = [
      { icon: 'scratchTicket_json.notice', name: '中奖公告', tap: () => mvc.open('ScratchTicketNoticeView') },
      { icon: 'scratchTicket_json.mine', name: '我的奖券', tap: () => mvc.open('ScratchTicketMycardView') },
    ]
  }
}

/** A finger rubs the silver off. Whoever closes it has seen enough. */
export class ScratchTicketFlushView extends panel(ScratchTicketFlushViewUI)<{ number: number; end: () => void }> {
  static NAME = 'ScratchTicketFlushView'
  override layer = MvcConst.TIP_LAYER
  override isClickBlank = true
  private foil!: Foil
  /** Ends what rubs by itself. */
  private finish?: () => void
  override init() {
    super.init()
    this.foil = new Foil(this.ui)
    this.ui.bg.setClickHandler(() => this.rub())
  }
  override onOpen(ticket: { number: number; end: () => void }) {
    this.finish = undefined
    this.foil.open(ticket.number)
    super.onOpen(ticket)
  }
  /** For whoever doesn't want to; a second tap is for whoever doesn't want to wait either. */
  private rub() {
    if (this.finish) this.finish()
    else this.finish = this.foil.rub(() => {})
  }
  override onClose() {
    super.onClose()
    this.foil.close()
    this.param.end()
  }
  override draw() {
    for (const [i, digit] of [...digitsOf(this.param.number)].entries()) this.ui[`txtNum${(i + 1) as 1}`].text = digit
  }
}
export class ScratchTicketNoticeView extends panel(ScratchTicketNoticeViewUI) {
  static NAME = 'ScratchTicketNoticeView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    this.ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
  }
  override draw() {
    const { ui } = this
    const winners = db.getWinners()
    ui.recordList.dataSource = db.getDraws()
    ui.memberList.dataSource = winners
    tellNone(ui.noneBox, winners.length ? '' : '今夜开出第一批中奖号码')
  }
}
export class ScratchTicketMycardView extends panel(ScratchTicketMycardViewUI) {
  static NAME = 'ScratchTicketMycardView'
  override layer = MvcConst.TIP_LAYER
  override draw() {
    const tickets = db.getTickets()
    this.ui.list.dataSource = tickets
    tellNone(this.ui.noneBox, tickets.length ? '' : '还没有奖券，刮一张试试手气吧')
  }
}
