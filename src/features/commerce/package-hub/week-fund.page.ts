import { drawSale } from '#cells/sale.layout'
import { page } from '#framework/live'
import { mvc } from '#mvc'
import { runningEvent } from '#play'
import { DB, PC } from '#state'
import { drawTimeLeft } from '#windows/prize-win'
import { weekFundPageUI } from './week-fund.layout'

const HELP = 562001
/** What it costs, then what today brings. */
export class WeekFundPage extends page(weekFundPageUI) {
  override init() {
    super.init()
    this.ui.btnPreview.setClickHandler(() => mvc.open('WeekFundPreview'))
    this.ui.btnTips.setClickHandler(() => mvc.open('TipsShow', HELP))
  }
  override draw() {
    const { ui } = this
    const { weekFundDB: db } = DB.ins
    const row = db.getRow()
    drawTimeLeft(ui.endTime, db.info?.endTime)
    ui.desLb.text = runningEvent(PC.WEEK_FUND)?.desc ?? ''
    ui.dayBg.visible = db.day > 0
    ui.dayLb.text = db.dayName
    ui.rewardList.dataSource = row.items
    drawSale(ui.btnGo, row)
  }
}
