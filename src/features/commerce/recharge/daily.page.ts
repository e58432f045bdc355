import { drawRate } from '#cells/goals'
import { page } from '#framework/live'
import { DB } from '#state'
import { DailyRechargeViewUI } from './daily.layout'

const LOOKS = ['gift-blue', 'chest-green', 'gem-plum', 'royalChest-gold']
const db = DB.ins.rechargeDB
/** So much recharged in a day brings so much. */
export class DailychargeView extends page(DailyRechargeViewUI) {
  override onTabOpen() {
    db.dailyonce = false
    super.onTabOpen()
  }
  override draw() {
    const { ui } = this
    const paid = db.dailyrechargeinfo?.ccy ?? 0
    const steps = db.getDailySteps()
    drawRate(ui, paid / 100, (steps.at(-1)?.rmb ?? 0) / 100)
    ui.list.dataSource = steps.map(({ rmb, ...step }, i) => ({
      look: LOOKS[i % LOOKS.length]!,
      name: `今日充值满${rmb / 100}元`,
      limit: `(累计充值\n${paid / 100}/${rmb / 100})`,
      ...step,
    }))
  }
}
