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
    for (const [button, type] of [
      [this.ui.tabBtn1, ACTIVATION],
      [this.ui.tabBtn2, DAILY],
    ] as const)
      button.setClickHandler(() => {
        this.type = type
      })
  }
  override onTabOpen() {
    this.type = ACTIVATION
    super.onTabOpen()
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
