import { page } from '#framework/live'
import { mvc } from '#mvc'
import { DB } from '#state'
import { ChargeOnlyGiftViewUI } from './youth-gifts.layout'
import { ACTIVATION, DAILY } from './youth-gifts.store'

const HELP = 110_001
const db = DB.ins.chargeOnlyGift
export class ChargeOnlyGiftMainView extends page(ChargeOnlyGiftViewUI) {
  private type = ACTIVATION
  override init() {
    super.init()
    this.ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    this.ui.tabBtn1.setClickHandler(() => this.switchTabBtn(ACTIVATION))
    this.ui.tabBtn2.setClickHandler(() => this.switchTabBtn(DAILY))
  }
  override onTabOpen() {
    this.type = ACTIVATION
    super.onTabOpen()
  }
  switchTabBtn(type: number) {
    this.type = type
    this.draw()
  }
  override draw() {
    const { ui, type } = this
    ui.tabBtn1.selected = type === ACTIVATION
    ui.tabBtn2.selected = type === DAILY
    ui.tabBtn1.showPoint = db.checkActiveRed(ACTIVATION)
    ui.tabBtn2.showPoint = db.checkActiveRed(DAILY)
    ui.list.dataSource = db.getGifts(type)
  }
}
