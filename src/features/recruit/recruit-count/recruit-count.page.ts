import { drawChests } from '#cells/goals'
import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { DB } from '#state'
import { drawTimeLeft } from '#windows/prize-win'
import { TimeLimitedRecruitViewUI } from './recruit-count.layout'
import './recruit-count.store'

const db = DB.ins.tlRecruitDB
/** A page of the activities that run for a time. */
export class TimeLimitedRecruitView extends page(TimeLimitedRecruitViewUI) {
  override init() {
    super.init()
    const { rewardBtn, packBtn, opBtn } = this.ui
    rewardBtn.setClickHandler(() => db.checkRecruitNormalRedPoint() && ModuleMgr.timeLimitedRecruitModule.requestRecruitAward())
    packBtn.setClickHandler(() => mvc.open('TimeLimitedRecruitRewardView'))
    opBtn.setClickHandler(() => {
      mvc.closeView('TimePackageMainView')
      mvc.open('ChoukaMianView')
    })
  }
  override draw() {
    const { ui } = this
    const { fiveStarNum = 0, activityEndTime } = db.info ?? {}
    drawTimeLeft(ui.timeLab, activityEndTime)
    drawChests(ui, fiveStarNum, db.getStarList())
    ui.maxImg.text = `已招募五星武将：${fiveStarNum}名`
    const left = db.getHaveCount()
    ui.condLab.text = left ? `再招募${left}次可领取` : '可领取'
    ui.rewardList2.dataSource = db.recruitNormalAward()
    ui.rewardBtn.gray = left > 0
    ui.rewardBtn.showPoint = db.checkRecruitNormalRedPoint()
    ui.packBtn.visible = !db.isShowTips()
  }
}
