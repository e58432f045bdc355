import { page } from '#framework/live'
import { runningEvent } from '#play'
import { DB, PC } from '#state'
import { drawTimeLeft } from '#windows/prize-win'
import { CommonActivityViewUI } from './aims.layout'

export class CommonActivityView1 extends page(CommonActivityViewUI) {
  override draw() {
    const { ui } = this
    drawTimeLeft(ui.endTime, DB.ins.activityNewDB.endOf(PC.LIMIT_TOTAL_RECHARGE))
    ui.bannerDesc.text = runningEvent(PC.LIMIT_TOTAL_RECHARGE)?.desc ?? ''
    ui.list.dataSource = DB.ins.totalRechargeDB.getGoals()
  }
}
