import { panel } from '#framework/live'
import { MvcConst, mvc } from '#mvc'
import { yuanOf } from '#play'
import { DB } from '#state'
import { DailyPreferViewUI } from './prefer.layout'
import { getDailyPreferentiabundled } from './prefer.store'

const db = DB.ins.dailyPreferDB
const SHOP = 3148
export class DailyPreferView extends panel(DailyPreferViewUI) {
  static NAME = 'DailyPreferView'
  static ID = 720
  override lv = MvcConst.VIEW_LV_1
  override init() {
    super.init()
    this.ui.btnOK.setClickHandler(() => db.buyAll())
    this.ui.btnShop.setClickHandler(() => DB.ins.isOpenFunc(SHOP, true) && mvc.open('ShopMainView', SHOP))
  }
  override draw() {
    const { ui } = this
    const { remainDays = 0, maxDays = 0 } = db.msg ?? {}
    const { chargeId = 0, bundleDay = 0, giveDay = 0 } = getDailyPreferentiabundled(db.buyId) ?? {}
    ui.list.dataSource = db.getShowTabList()
    ui.giveLb.text = `打包购买，连领${giveDay}天`
    ui.btnOK.label = `¥${yuanOf(chargeId)}`
    ui.btnOK.gray = remainDays > 0 || !db.canBuyAll()
    ui.txtDays.text =
      remainDays > 0 ? `打包购买剩余可领天数：<font color="#6dc9a4">${remainDays}/${maxDays}</font>` : `一次打包购买${bundleDay}天更划算`
  }
}
