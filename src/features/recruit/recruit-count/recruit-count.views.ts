import { panel } from '#framework/live'
import { MvcConst } from '#mvc'
import { recharge, yuanOf } from '#play'
import { DB, getItemNew } from '#state'
import { TimeLimitedRewardViewUI } from './recruit-count.layout'

declare module '#names' {
  interface Views {
    TimeLimitedRecruitRewardView: undefined
  }
}
const db = DB.ins.tlRecruitDB
/** A pack that also brings what the stages have put aside. */
export class TimeLimitedRecruitRewardView extends panel(TimeLimitedRewardViewUI) {
  static NAME = 'TimeLimitedRecruitRewardView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    this.ui.opBtn.setClickHandler(() => {
      const { charge } = db.currTemp() ?? {}
      if (charge && !db.isShowTips()) recharge(charge)
    })
  }
  override draw() {
    const { ui } = this
    const isBought = db.isShowTips()
    const thing = `<font color='#75d9ab'>${getItemNew(db.recruitExtraAward()[0]?.id ?? 0)?.name ?? ''}</font>`
    ui.descLab.text = `每完成一阶段任务后，会自动累计一张${thing}`
    ui.descLab2.text = `激活后立即获得已累计的${thing}以及以下所有奖励`
    ui.rewardList.dataSource = db.recruitExtraChargeAward()
    ui.countLb.text = db.getExtraCount() && !isBought ? `已累计：${db.getExtraCount()}` : ''
    ui.opBtn.label = isBought ? '已激活' : `${yuanOf(db.currTemp()?.charge ?? 0)}元`
    ui.opBtn.gray = isBought
  }
}
