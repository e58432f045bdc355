/*
 * The main window of the invasion: it draws the state held in `invadeDB` and leads to the other
 * windows. `init` wires the buttons once, `onOpen` asks the module for fresh info, and `draw`
 * works out texts, bar and countdown from the store. The window keeps no copy of the figures, so a
 * redraw is enough after a change.
 */
import { StringUtils, TimeUtils } from '#base'
import { cover } from '#cells/cover'
import { drawRate } from '#cells/goals'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { countdown, pay } from '#play'
import { set } from '#set'
import { DB, factorText, GD, tip } from '#state'
import { Beast, fires } from './beast'
import { InvadeMainViewUI } from './invading-boss.layout'
import { INVASION, MOST_BOUGHT, PRICE } from './rules'

const db = DB.ins.invadeDB
const module = ModuleMgr.invadeModule
const HELP = 970_001
const short = StringUtils.numberToShortString

/** The elephant before the palisade, and what all have done to it. */
export class InvadeMainView extends panel(InvadeMainViewUI) {
  static NAME = 'InvadeMainView'
  static ID = INVASION
  override lv = MvcConst.VIEW_LV_1
  /**
   * Does nothing until `init` puts the real function here, which `draw` calls each time.
   */
  private placeFires = () => {}
  override init() {
    super.init()
    const { ui } = this
    cover(ui.bgImg)
    this.placeFires = fires(ui.fireBox, ui.bgImg)
    ui.beastBox.addChild(set(new Beast(), { x: 64, y: -6 })).scale.set(0.86)
    ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.btnRank.setClickHandler(() => mvc.open('InvadeRankWin', 0))
    ui.btnReward.setClickHandler(() => mvc.open('InvadeRewardView'))
    ui.btnTarget.setClickHandler(() => mvc.open('InvadeTargetView'))
    ui.btnLuck.setClickHandler(() => mvc.open('InvadeLuckyView'))
    ui.btnBuy.setClickHandler(() => this.buy())
    // The order counts: a closed period ends the matter first, then fights left are used, and only
    // with none left is one offered for sale.
    ui.btnFight.setClickHandler(() => {
      if (!db.isOn) tip('南蛮尚未来犯')
      else if (db.getChanllangeNum() > 0) module.toFight()
      else this.buy()
    })
  }
  private buy() {
    if (!db.isOn) return tip('南蛮尚未来犯')
    // `invadeVo` is surely there, since `isOn` is true only when it holds an `openId`.
    if (db.invadeVo!.buyNum >= MOST_BOUGHT) return tip('本期购买次数已用完')
    const price = [{ id: GD.Value_CCY, num: Number(factorText(PRICE)) }]
    pay(price, module.buyInvadeTimes, { ask: `是否花费${price[0]!.num}玉币购买一次挑战机会？`, once: 'invade' })
  }
  override onOpen() {
    super.onOpen()
    module.getInvadeInfo()
  }
  override draw() {
    const { ui } = this
    const { invadeVo, serverDamage, isOn } = db
    this.placeFires()
    const grade = db.getHarmGrade(serverDamage)
    // Without a grade the bound is 1, so the bar never gets zero as its goal. Damage beyond the
    // last grade is still measured against that grade's bound.
    const [, to = 1] = grade?.harmLimitShow ?? []
    ui.txtGrade.text = `全服伤害：第${grade?.id ?? 1}档`
    drawRate(ui, serverDamage, to)
    ui.rateLb.text = `${short(serverDamage)}/${short(to)}`
    // `turn` is the end of a running period or the start of the next, so the words before the time
    // must follow `isOn`.
    countdown(ui.actTime, db.turn, (left) => `${isOn ? '剩余' : '距来犯'}${TimeUtils.format4(left)}`)
    ui.txtDamage.text = short(invadeVo?.totalDamage ?? 0)
    ui.txtTimes.text = String(db.getChanllangeNum())
    ui.btnTarget.showPoint = db.checkInvadeRed()
    ui.btnFight.gray = !isOn
  }
}
