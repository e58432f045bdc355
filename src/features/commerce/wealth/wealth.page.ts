import { wealthyActPageUI } from '#features/commerce/package-hub/aims.layout'
import { aimsPage } from '#features/commerce/package-hub/aims.page'
import { ModuleMgr, mvc } from '#mvc'
import { runningEvent } from '#play'
import { acts } from './wealth.store'

const HELP = 130_001
const pageOf = (i: 0 | 1 | 2) => {
  const act = acts[i]!
  const ask = () => ModuleMgr.wealthModule.getWealthyActInfo(act.func)
  return class extends aimsPage(wealthyActPageUI, { func: act.func, lines: act.getGoals, ask }) {
    override init() {
      super.init()
      const ui = this.ui as InstanceType<typeof wealthyActPageUI>
      ui.bannerImg.skin = `wealthyAct/bg/wealthy_banner${i + 1}.png`
      ui.titleLabel.text = runningEvent(act.func)?.name ?? ''
      ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP + i))
      ui.btnRank.setClickHandler(() => mvc.open('WealthyActRankWin', act.func))
      ui.btnReward.setClickHandler(() => mvc.open('WealthyActRankRewardView', act.func))
    }
  }
}
export const WealthyActPage = pageOf(0)
export const WealthyActPage2 = pageOf(1)
export const WealthyActPage3 = pageOf(2)
