import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { anyToTake, getCharge, inOrder, offer, setButton, yuanOf } from '#play'
import { DB, PC } from '#state'
import { drawTimeLeft } from '#windows/prize-win'
import { choiceDays, fundBenefits, fundDays, fundLevels, fundSale, GROWTH, monthFund, SUPER } from './funds'
import { FundViewUI, FundWinUI } from './funds.layout'
import { getFund } from './welfare.tables'

/** A fund that pays with the player's levels. */
export class FundView extends page(FundViewUI) {
  private get type() {
    return this.openSecParam === 4 ? GROWTH : SUPER
  }
  override init() {
    super.init()
    const { ui, type } = this
    const isFirst = type === GROWTH
    ui.bannerImg.skin = isFirst ? 'sale/bill/simayi-coins-gold.png' : 'sale/bill/sunquan-crown-plum.png'
    ui.titleLabel.text = isFirst ? '成长基金' : '至尊基金'
    ui.btnReward.setClickHandler(() => mvc.open('FundWelfareView', type))
  }
  override onTabOpen() {
    super.onTabOpen()
    ModuleMgr.fuliModule.requestFundInfo()
  }
  override draw() {
    const { ui, type } = this
    ui.list.dataSource = inOrder(fundLevels(type))
    ui.rewardRed.visible = anyToTake(fundBenefits(type))
    ui.rewardList.dataSource = getCharge(getFund(type)?.chargeID ?? 0)?.buys ?? []
    setButton(ui.btnBuy, fundSale(type))
  }
}

/** One that pays each day for a month. */
export class MonthFundView extends page(FundWinUI) {
  private get func() {
    return this.openSecParam === 6 ? PC.SUPER_FUND : PC.FOREVER_FUND
  }
  override init() {
    super.init()
    const { ui, func } = this
    const isFirst = func === PC.SUPER_FUND
    ui.bannerImg.skin = isFirst ? 'sale/bill/sunquan-royalChest-plum.png' : 'sale/bill/liubei-jade-green.png'
    ui.titleLabel.text = isFirst ? '超级基金' : '永久基金'
    ui.rewardBtn.setClickHandler(() => mvc.open('FundDayShowWin', func))
  }
  override draw() {
    const { ui, func } = this
    const { chargeId = 0, oldPrice = 0 } = monthFund(func) ?? {}
    const isBought = !!DB.ins.fuliDB.monthFundInfo.get(func)?.actived
    drawTimeLeft(ui.endTime, DB.ins.activityNewDB.endOf(func))
    ui.list.dataSource = fundDays(func)
    ui.rewardBtn.visible = choiceDays(func).length > 0
    ui.oldBox.visible = !isBought && oldPrice > 0
    ui.txtOldPrice.text = `原价：¥${oldPrice}`
    setButton(
      ui.buyBtn,
      offer({
        items: [],
        price: chargeId,
        left: isBought ? 0 : 1,
        labels: { open: `¥${yuanOf(chargeId)}购买`, done: '已购买' },
        tips: { done: '已购买' },
      }),
    )
  }
}
