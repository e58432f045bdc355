import { panel } from '#framework/live'
import { DB } from '#state'
import { weekFundPreviewUI } from './week-fund.layout'

/** What each of the fund's days brings. */
export class WeekFundPreview extends panel(weekFundPreviewUI) {
  static NAME = 'WeekFundPreview'
  override draw() {
    this.ui.list.dataSource = DB.ins.weekFundDB.getDays()
  }
}
