/*
 * Shows two panels on the tip layer: one asks the server module for a ranking and lists it beside
 * the player's own entry, the other lists the rewards for each place. Both are opened with the
 * func of an activity.
 */
import { wealthyRankRewardViewUI } from '#features/commerce/package-hub/aims.layout'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst } from '#mvc'
import { CommonRankWin } from '#windows/rank'
import { acts, entryOf } from './wealth.store'

/** Who has gathered most. */
export class WealthyActRankWin extends CommonRankWin<number> {
  static override NAME = 'WealthyActRankWin'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    this.ui.titleLabel.text = '积分榜'
  }
  override onOpen(func: number) {
    super.onOpen(func)
    ModuleMgr.wealthModule.getWealthyActRank(func, ({ rank, myRank }) => {
      // The reply comes later, and the window may have been closed meanwhile; then it is dropped.
      if (this.isOpen) this.show({ list: rank.map(entryOf), str: '积分:', mine: entryOf(myRank), myStr: `积分:${myRank.rank}` })
    })
  }
}
/** What the places bring. */
export class WealthyActRankRewardView extends panel(wealthyRankRewardViewUI)<number> {
  static NAME = 'WealthyActRankRewardView'
  override layer = MvcConst.TIP_LAYER
  override draw() {
    // With no matching activity the list is emptied.
    this.ui.listReward.dataSource = acts.find(({ func }) => func === this.param)?.getPlaces() ?? []
  }
}
