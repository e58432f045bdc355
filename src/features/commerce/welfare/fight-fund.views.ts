/*
 * Shows the popup of the fund that pays by quick battles. Opening it requests the fund's state and
 * calls seeFightFund; draw then builds the count, the reward rows and the buy button from the
 * battle pass store, under the kind PASS.fund.
 */
import { PASS } from '#features/commerce/battle-pass/kinds'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { inOrder, setButton, yuanOf } from '#play'
import { DB, PC, tip } from '#state'
import { saleOf } from './funds'
import { FightFundViewUI } from './funds.layout'

const db = DB.ins.battlePassDB
/** What it gives back of its price in all, in hundredths. */
const GIVES_BACK = 2500

/** Pays its buyers with the number of quick battles. */
export class FightFundView extends panel(FightFundViewUI) {
  static NAME = 'FightFundView'
  static ID = PC.FIGHT_FUND
  override layer = MvcConst.TIP_LAYER
  override isClickBlank = true
  override init() {
    super.init()
    this.ui.posterLb.text = '作战基金'
    this.ui.noteLb.text = `快速作战，累计领奖\n返利${GIVES_BACK}%`
  }
  override onOpen() {
    super.onOpen()
    ModuleMgr.battlePassModule.requestInfo(PASS.fund)
    db.seeFightFund()
  }
  /**
   * An arrow field keeps this bound when the function is handed to a row as its tap.
   */
  private toBattle = () => {
    this.close()
    mvc.open('QuickChangeAlert')
  }
  override draw() {
    const { ui } = this
    const { atOnce = [], charges = [] } = db.termsOf(PASS.fund) ?? {}
    const [price = 0] = charges
    const info = db.infoMap.get(PASS.fund)
    const rows = db.rowsOf(PASS.fund).map((row) => ({ ...row, dress: 'drum-red', level: `${row.need}次` }))
    ui.numLb.text = `快速作战累计${info?.point ?? 0}次`
    ui.list.dataSource = inOrder(rows).map((row) => {
      // Rows not yet reached are turned into open ones that lead to the battle, while rows that
      // were open already ask for the purchase. inOrder runs first, so it sorts by the states the
      // store gave.
      if (row.state === 'shut') return { ...row, state: 'open' as const, label: '前往', leads: true, tap: this.toBattle }
      return row.state === 'open' ? { ...row, label: '领取', tap: () => tip('购买作战基金可领取奖励') } : row
    })
    ui.listBuy.dataSource = atOnce[0] ?? []
    setButton(ui.btnBuy, saleOf(info, price, `${yuanOf(price)}元`))
  }
}
