/*
 * Offers the stage trial: a button on the battle field counts the stages up to it, and its window
 * leads into the fight. Both draw from `mainPassTrialDB`, whose `progress` is missing while no
 * trial is offered.
 */
import { BattleType } from '#battle/battle-type'
import { page, panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { GlobalFuc, prepareFight } from '#play'
import { DB, tip } from '#state'
import { MainPassTrialBoxUI, MainPassTrialViewUI } from './pass-trial.layout'

const HELP = 113_001

/** On the battle field: how far it is to the next trial. */
export class MainPassTrialBox extends page(MainPassTrialBoxUI) {
  override init() {
    super.init()
    const { passTrialBox } = this.ui
    // The page spans the field, so taps beside the button have to reach what lies below.
    this.ui.touch = 'through'
    passTrialBox.iconImg.skin = 'functionIcon_json.duel-war'
    passTrialBox.nameLb.text = '试炼'
    passTrialBox.setClickHandler(() => mvc.open('MainPassTrialView'))
  }
  override draw() {
    const { passTrialBox } = this.ui
    const { progress, checkRedpoint } = DB.ins.mainPassTrialDB
    passTrialBox.visible = !!progress
    if (!progress) return
    passTrialBox.timeBox.visible = true
    // The store cuts the first number at the second: whoever is at stage 9 when 5 is needed sees
    // 5/5.
    passTrialBox.timeLb.text = `${progress.now}/${progress.need}`
    passTrialBox.timeLb.color = progress.isReached ? '#75d9ab' : '#cccccc'
    passTrialBox.redDot.visible = checkRedpoint()
  }
}

export class MainPassTrialView extends panel(MainPassTrialViewUI) {
  static NAME = 'MainPassTrialView'
  override layer = MvcConst.VIEW_TOP_LAYER
  override init() {
    super.init()
    this.ui.btnGo.setClickHandler(() => this.onClick())
    this.ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
  }
  override onOpen() {
    super.onOpen()
    ModuleMgr.mainPassTrialModule.sendMainInfo()
  }
  private onClick() {
    const { progress, fubenId } = DB.ins.mainPassTrialDB
    // The button is merely gray before that, so a tap can still arrive and is told the reason.
    if (!progress?.isReached) return tip('主线关卡进度未达到试炼要求')
    this.close()
    prepareFight(BattleType.LEVEL_TEST, fubenId)
  }
  override draw() {
    const { ui } = this
    const { tab, progress, checkRedpoint } = DB.ins.mainPassTrialDB
    // With `fubenId` 0 there is no table row to draw from.
    if (!tab) return
    ui.fightValue.value = tab.value
    ui.list.dataSource = GlobalFuc.showReward2(tab.show, false)
    ui.btnGo.showPoint = checkRedpoint()
    ui.btnGo.gray = !progress?.isReached
    ui.proText.text = progress ? `关卡进度：<font color='#6dc9a4'>${progress.now}/${progress.need}</font>` : ''
  }
}
