import { panel } from '#framework/live'
import { ModuleMgr } from '#mvc'
import { DB } from '#state'
import { FirstRechargeViewUI } from './first.layout'

const db = DB.ins.rechargeDB
const LOOKS = ['horse-red', 'helmet-gold', 'royalChest-plum']
/** Thanks for the first payment, on several days. */
export class FirstRecharge extends panel(FirstRechargeViewUI) {
  static NAME = 'FirstRecharge'
  override init() {
    super.init()
    this.ui.goBtn.setClickHandler(() => ModuleMgr.rechargeModule.askChargeView())
  }
  override draw() {
    const { ui } = this
    ui.paidLb.text = `已累计充值：${db.firstRechargeTol / 100}元`
    ui.list.dataSource = db.firstList.map(({ grade, trade, ...row }, i) => ({
      look: LOOKS[i % LOOKS.length]!,
      name: `充值满${grade / 100}元 第${trade}天`,
      limit: db.firstRechargeTol < grade ? '' : `第${trade}天可领`,
      ...row,
    }))
  }
}
