/*
 * Two panels over the same stage rewards from the store: one lists them all, the other shows the
 * first four with a progress bar. Opening the full list asks the server for the claimed ids; the
 * short one draws what the store holds. Both report steps to the guide, if there is one.
 */
import { drawRate } from '#cells/goals'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst } from '#mvc'
import { inOrder, setButton } from '#play'
import { set } from '#set'
import { DB, tip } from '#state'
import { challangeProcessViewUI, challengePrimeViewUI } from './stage-rewards.layout'

/** All rewards for stages. */
export class ChallangeProcessView extends panel(challangeProcessViewUI) {
  static NAME = 'ChallangeProcessView'
  override layer = MvcConst.TIP_LAYER
  override onOpen() {
    super.onOpen()
    ModuleMgr.mainMenuModule.getPassRewadInfo()
    ModuleMgr.guideModule?.goNextStep('CLICK_GAMEOVER')
  }
  override draw() {
    const { list, allBtn } = this.ui
    const rows = DB.ins.taskDB.getStageRewards()
    const ready = rows.filter(({ state }) => state === 'take').map(({ id }) => id)
    // The first row is marked after sorting, so the guide's name follows whatever stands on top,
    // not the first stage.
    list.dataSource = inOrder(rows).map((reward, i) => ({ ...reward, isFirst: !i }))
    allBtn.gray = !ready.length
    // The handler holds the ids found by this draw, so it has to be set anew whenever the rows
    // change.
    allBtn.setClickHandler(() => (ready.length ? ModuleMgr.mainMenuModule.getPassReward(ready) : tip('当前无可领取的奖励')))
  }
}

const FIRST = 4
/** The first ones, side by side. */
export class ChallengePrimeView extends panel(challengePrimeViewUI) {
  static NAME = 'ChallengePrimeView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    this.ui.blankTip.guide = '前四个通关奖励窗口关闭'
    this.ui.blankTip.setClickHandler(() => this.close())
  }
  override onOpen() {
    super.onOpen()
    // Once the fourth reward, index 3, is claimed, the panel closes at once and skips the guide
    // step below.
    if (DB.ins.taskDB.getStageRewards()[FIRST - 1]?.state === 'done') return this.close()
    ModuleMgr.guideModule?.goNextStep('CLICK_GAMEOVER')
  }
  override draw() {
    const { ui } = this
    const rows = DB.ins.taskDB.getStageRewards().slice(0, FIRST)
    ui.list.dataSource = rows
    const reached = rows.filter(({ state }) => state === 'take' || state === 'done').length
    // With three of four reached this passes 2 of 3; with none reached it stays at 0, not -1.
    drawRate(ui, Math.max(0, reached - 1), rows.length - 1) // from the middle of the first to that of the last
    ui.rateLb.text = `${reached}/${rows.length}`
    const next = rows.find(({ state }) => state !== 'done')
    ui.btnGo.disabled = !next
    if (next) setButton(ui.btnGo, next)
    else set(ui.btnGo, { label: '已领取', showPoint: false })
  }
  override onClose() {
    super.onClose()
    ModuleMgr.guideModule?.goNextStep('CHALLENGEPRIME_CLOSE')
  }
}
