import { page } from '#framework/live'
import { ModuleMgr } from '#mvc'
import { DB } from '#state'
import { signDays } from './days'
import { signViewUI } from './sign-in.layout'

/** What each day of the month brings. */
export class SignInView extends page(signViewUI) {
  private isNew = false
  override onTabOpen() {
    this.isNew = true
    super.onTabOpen()
    ModuleMgr.fuliModule.getSignMsg()
    ModuleMgr.guideModule?.goNextStep('CLICK_WELFARE')
  }
  override draw() {
    const { againLb, list } = this.ui
    againLb.visible = DB.ins.showActivity()
    const days = signDays()
    list.dataSource = days
    if (!this.isNew) return
    this.isNew = false
    list.vMoveToIndex(Math.max(0, days.findIndex(({ isToday }) => isToday) - 5)) // a line of those before it stays in sight
  }
}
