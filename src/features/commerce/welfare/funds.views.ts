import { benefits } from '#cells/sale.layout'
import { panel } from '#framework/live'
import { layout } from '#layout'
import { doneLast } from '#play'
import { DB } from '#state'
import { prizeWin, SetLine } from '#windows/prize-win'
import { choiceDays, fundBenefits } from './funds'

/** What everybody gets once enough players have bought a fund. */
export class FundWelfareView extends panel(layout(benefits()))<number> {
  static NAME = 'FundWelfareView'
  override draw() {
    const { ui, param: type } = this
    ui.valLb.text = String(DB.ins.fuliDB.getFundInfo(type)?.groupBuyNum ?? 0)
    ui.list.dataSource = doneLast(fundBenefits(type))
  }
}
/** Among what the player chooses on some days of a month fund. */
export class FundDayShowWin extends prizeWin(SetLine, { title: '自选礼包', note: () => '以下各日可任选一份', lines: choiceDays }) {
  static NAME = 'FundDayShowWin'
}
