import { App } from '#base'
import { panel } from '#framework/live'
import { DBPlayer } from '#media'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { FunOpenTipUI } from './guide.layout'
import { GuideView } from './guide-view'
import type { Advance } from './previews.module'

const SECONDS = 30
const SECOND = 1000
const LAST = 200

/** A function has opened. Whoever doesn't go there himself is led there. */
export class FunOpenTip extends panel(FunOpenTipUI)<Advance> {
  static NAME = 'FunOpenTip'
  override layer = MvcConst.TOP_ALERT_LAYER
  override isKept = true
  override isAddBG = true
  override currencyDisplayId = -1
  private seconds = SECONDS
  private timer = -1
  override init() {
    super.init()
    const { boneBox, boneBoxUp, btnGo } = this.ui
    boneBox.ac(new DBPlayer('funOpenTip_xia', 1))
    boneBoxUp.ac(new DBPlayer('funOpenTip_shang', 1))
    btnGo.setClickHandler(() => this.go())
  }
  override onOpen(row: Advance) {
    super.onOpen(row)
    this.ui.eDesc.text = row.des ?? ''
    this.ui.imgIcon.skin = `functionOpenTipIcon/${row.icon}.png`
    this.timer = App.timer.doLoop(SECOND, this.countDown, this, null, this.timer)
    this.countDown()
  }
  private countDown() {
    this.ui.closeLabel.text = `${this.seconds--}秒后自动关闭`
    if (this.seconds >= 0) return
    App.timer.clearTimer(this.timer)
    this.timer = App.timer.doOnce(LAST, this.go, this)
  }
  private go() {
    const { type, para, icon } = this.param
    const { guideModule, noticeModule } = ModuleMgr
    this.close()
    if (type === 1) {
      guideModule.showSystemGuide(para)
      if (guideModule.currInfo.cfg) GuideView.getInstance().funcOpenFly(`functionOpenTipIcon/${icon}.png`)
    } else noticeModule.jumpView(para)
    if (mvc.getView('LevelUpAlert')?.isOpen) mvc.closeView('LevelUpAlert')
  }
  override onClose() {
    super.onClose()
    App.timer.clearTimer(this.timer)
  }
}
