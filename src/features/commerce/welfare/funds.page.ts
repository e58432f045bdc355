/*
 * Makes the fund pages from two class factories: one for funds that pay by level, one for those
 * that pay by day. Each call fixes the fund, its title and its banner, which init puts into the
 * shared layout. The level funds request their state when their tab opens; the month funds only
 * read what the stores hold. Lists and buttons are rebuilt at each draw.
 */
import { page } from '#framework/live'
import type { Skin } from '#framework/pictures'
import { ModuleMgr, mvc } from '#mvc'
import { getCharge, inOrder, offer, setButton, yuanOf } from '#play'
import { DB, PC } from '#state'
import { drawTimeLeft } from '#windows/prize-win'
import { choiceDays, fundDays, fundLevels, fundSale, GROWTH, monthFund, SUPER } from './funds'
import { FundViewUI, FundWinUI } from './funds.layout'
import { FuliRedPoint } from './red-points'
import { getFund } from './welfare.tables'

/** A fund that pays with the player's levels. */
const growthFund = (type: number, title: string, banner: Skin, checkBenefits: () => boolean) =>
  class GrowthFund extends page(FundViewUI) {
    override init() {
      super.init()
      const { ui } = this
      ui.bannerImg.skin = banner
      ui.titleLabel.text = title
      ui.btnReward.setClickHandler(() => mvc.open('FundWelfareView', type))
    }
    override onTabOpen() {
      super.onTabOpen()
      ModuleMgr.fuliModule.requestFundInfo()
    }
    override draw() {
      const { ui } = this
      ui.list.dataSource = inOrder(fundLevels(type))
      ui.rewardRed.visible = checkBenefits()
      // What the purchase itself brings; an unknown fund or charge leaves the list empty.
      ui.rewardList.dataSource = getCharge(getFund(type)?.chargeID ?? 0)?.buys ?? []
      setButton(ui.btnBuy, fundSale(type))
    }
  }
/**
 * The check is handed over uncalled, so the red dot is worked out anew at each draw.
 */
export const FundView = growthFund(GROWTH, '成长基金', 'sale/bill/simayi-coins-gold.png', FuliRedPoint.chckFundWelfareRedPoint)
/** The second one, for buyers of the first. */
export const FundMainSuperMeView = growthFund(
  SUPER,
  '至尊基金',
  'sale/bill/sunquan-crown-plum.png',
  FuliRedPoint.chckFundWelfareSuperMeRedPoint,
)

/** One that pays each day for a month. */
const monthFundPage = (func: number, title: string, banner: Skin) =>
  class MonthFund extends page(FundWinUI) {
    override init() {
      super.init()
      const { ui } = this
      ui.bannerImg.skin = banner
      ui.titleLabel.text = title
      ui.rewardBtn.setClickHandler(() => mvc.open('FundDayShowWin', func))
    }
    override draw() {
      const { ui } = this
      const { chargeId = 0, oldPrice = 0 } = monthFund(func) ?? {}
      const isBought = !!DB.ins.fuliDB.monthFundInfo.get(func)?.actived
      drawTimeLeft(ui.endTime, DB.ins.activityNewDB.endOf(func))
      ui.list.dataSource = fundDays(func)
      // A fund without days to choose on has no use for the preview, so its button is hidden.
      ui.rewardBtn.visible = choiceDays(func).length > 0
      // Shown just to those who haven't bought, and not when the old price is missing or 0.
      ui.oldBox.visible = !isBought && oldPrice > 0
      ui.txtOldPrice.text = `原价：¥${oldPrice}`
      // Sold once: left is 1 until the fund is active and 0 afterwards, which turns the label from
      // the price to 已购买.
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
export const FundSuperWin = monthFundPage(PC.SUPER_FUND, '超级基金', 'sale/bill/sunquan-royalChest-plum.png')
export const FundForeverWin = monthFundPage(PC.FOREVER_FUND, '永久基金', 'sale/bill/liubei-jade-green.png')
