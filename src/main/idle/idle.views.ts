/*
 * Shows idle income in five windows: the chest with its claim, the yield of a stage, the call of a
 * full chest, the bonuses by kind and the short notice of a rise. The amounts come from
 * `incomeDB`, which adds the bonuses, and the stages from `taskDB` and `worldMapDB`. The chest
 * window only asks and claims through `incomeModule`; what the server answers comes back by way of
 * the store and `INCOME_UPDATE`.
 */
import { StringUtils, TimeUtils } from '#base'
import { Tween } from '#engine/tween'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { set } from '#set'
import { DB, factorText, GD, getMainIns, type Item, tip } from '#state'
import { HookRewardTipUI, IncomeAlertUI, IncomeTipsViewUI, IncomeUpAlertUI, MainHangUpProfitUI } from './idle.layout'
import { earningsOf } from './idle.store'

const GREEN = '#6dc9a4'
/** The level from which on the announcement leads to the chest. */
const LEADS = 45
const short = StringUtils.numberToShortString
/**
 * Bonuses are already in the figure: 1000 coins at 15% read as 1150 a minute before shortening.
 */
const perMinute = (stage: ReturnType<typeof getMainIns>) =>
  earningsOf(stage).map((one) => ({ id: one.id, text: `${short(DB.ins.incomeDB.getIncomeValue(one))}/分` }))

/** What has added up, and what a minute brings. */
export class IncomeAlert extends panel(IncomeAlertUI) {
  static NAME = 'IncomeAlert'
  override layer = MvcConst.TIP_LAYER
  /**
   * The full minute at which the server was last asked, so that `tick` asks once a minute and not
   * each second.
   */
  private minute = 0

  override init() {
    super.init()
    this.ui.bonusBtn.setClickHandler(() => mvc.open('IncomeTipsView'))
    this.ui.getBtn.setClickHandler(() => this.claim())
  }
  override onOpen() {
    super.onOpen()
    // A claim closes the window only here, once it is known to have worked; a plain update leaves
    // it open.
    mvc.on('INCOME_UPDATE', (isClaimed) => void (isClaimed && this.close()), this)
    this.ask()
    this.every(1000, () => this.tick())
    ModuleMgr.guideModule?.goNextStep('INCOME_OPEN')
  }
  private ask() {
    this.minute = Math.floor(DB.ins.incomeDB.lineOffTime / 60)
    ModuleMgr.incomeModule.askOfflineInfo()
  }
  /** With each full minute there is more. */
  private tick() {
    this.drawTime()
    // At 119 seconds the minute is 1, at 120 it is 2 and the server is asked. In a full chest the
    // time stands still, and so does the asking.
    if (Math.floor(DB.ins.incomeDB.lineOffTime / 60) !== this.minute) this.ask()
  }
  private claim() {
    if (!DB.ins.incomeDB.canClaim()) return tip('累积到一定时间才能领取')
    ModuleMgr.incomeModule.receive()
    ModuleMgr.guideModule?.goNextStep('INCOME_CLAIM')
  }
  private drawTime() {
    const { lineOffTime, canClaim } = DB.ins.incomeDB
    this.ui.timeLb.text = `已累积 ${TimeUtils.format1(lineOffTime)}`
    this.ui.getBtn.gray = !canClaim()
  }
  override draw() {
    const { ui } = this
    const { incomeDB, taskDB, worldMapDB } = DB.ins
    const next = worldMapDB.getCurInsTab()
    this.drawTime()
    ui.mostLb.text = `最多累积${incomeDB.getMaxTime() / 3600}小时`
    ui.list.dataSource = incomeDB.rewards
    // Before the first victory there is no stage won, so the next one stands in for it. After the
    // last stage there is no next one and its box is hidden.
    ui.nowList.dataSource = perMinute(getMainIns(taskDB.chapter) ?? next)
    ui.nextBox.visible = !!next
    ui.nextList.dataSource = perMinute(next)
  }
}

/** What the stage brings that the idle heroes have won last, and what the next one would. */
export class MainHangUpProfitTip extends panel(MainHangUpProfitUI) {
  static NAME = 'MainHangUpProfitTip'
  override layer = MvcConst.TIP_LAYER
  override draw() {
    const { titleLb, nowList, nextBox, nextList, list } = this.ui
    const next = DB.ins.worldMapDB.getCurInsTab()
    const stage = getMainIns(DB.ins.taskDB.chapter) ?? next
    titleLb.text = stage ? `${stage.chapter}-${stage.ins} 挂机收益` : ''
    nowList.dataSource = perMinute(stage)
    // Before the first victory both are the same stage, which needn't be shown twice.
    nextBox.visible = !!next && next !== stage
    nextList.dataSource = perMinute(next)
    // `showP` holds bare ids, while the list wants items, hence the count of 1.
    list.dataSource = (stage?.showP ?? []).map((id) => ({ id, num: 1 }))
  }
}

/** The chest is full. */
export class HookRewardTip extends panel(HookRewardTipUI) {
  static NAME = 'HookRewardTip'
  override layer = MvcConst.TIP_LAYER
  override isNeedSoundEffect = false
  override init() {
    super.init()
    this.ui.blank_bg.setClickHandler(() => this.close())
    this.ui.tipBox.setClickHandler(() => {
      const level = Number(factorText(LEADS))
      if (DB.ins.playerInfo.level >= level) mvc.open('IncomeAlert')
      else tip(`达到${level}级后可领取`)
      this.close()
    })
  }
}

/**
 * The order is that of the labels `text1` to `text5`, which are matched by position.
 */
const BONUSES: readonly (readonly [label: string, id: number])[] = [
  ['金币挂机收益加成：', GD.Value_coin],
  ['主角经验挂机收益加成：', GD.Value_EXP],
  ['经验丹挂机收益加成：', GD.Value_GeneralExp],
  ['游历卷挂机收益加成：', GD.Value_QiYu],
  ['突破石挂机收益加成：', GD.Value_BreakStone],
]
/** By how much each kind of income is raised. */
export class IncomeTipsView extends panel(IncomeTipsViewUI) {
  static NAME = 'IncomeTipsView'
  override layer = MvcConst.TOP_LAYER
  override draw() {
    const { text1, text2, text3, text4, text5 } = this.ui
    for (const [i, label] of [text1, text2, text3, text4, text5].entries()) {
      const [words, id] = BONUSES[i]!
      // Ten thousandths divided by 100 are percent: 1500 becomes 15%.
      label.text = `${words}<font color='${GREEN}'>${DB.ins.incomeDB.getBonus(id) / 100}%</font>`
    }
  }
}

const STAY = 1500
const FADE = 1000
/** Tells for a moment that the heroes earn more now. */
export class IncomeUpWin extends panel(IncomeUpAlertUI) {
  static NAME = 'IncomeUpWin'
  override layer = MvcConst.TIP_LAYER
  override isNeedSoundEffect = false
  override onOpen() {
    super.onOpen()
    const { ui } = this
    const { chapter, oldChapter } = DB.ins.taskDB
    const [now, before] = [getMainIns(chapter), getMainIns(oldChapter ?? 0)]
    // After the very first victory there is no earlier stage to compare with, so nothing is told.
    if (!now || !before) return this.close()
    // An earlier showing may have faded it to 0, which would leave the notice unseen.
    set(ui, { touch: 'none', alpha: 1 })
    const value = (one?: Item) => (one ? short(DB.ins.incomeDB.getIncomeValue(one)) : '0')
    const rises = earningsOf(now)
    ui.titleLb.text = `${now.chapter}-${now.ins}挂机收益`
    // Kinds are paired by position, so both stages must list them in the same order. A kind
    // missing from the new stage counts as 0.
    ui.list.dataSource = earningsOf(before).map((one, i) => ({ id: one.id, from: value(one), to: value(rises[i]) }))
    // A fade still running from an earlier showing would close this one too soon.
    Tween.removeTweens(ui)
    Tween.get(ui)
      .wait(STAY)
      .to({ alpha: 0 }, FADE)
      .call(() => this.close())
  }
  override onClose() {
    super.onClose()
    // Closed early, the pending call would otherwise close the window again after its next
    // opening.
    Tween.removeTweens(this.ui)
  }
}
