import { drawRate } from '#cells/goals'
import { growUp } from '#cells/hero-stage'
import { drawRaise } from '#cells/raise'
import { flames } from '#cells/shine'
import { asMaterial } from '#features/heroes/roster/offering'
import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { heroPicks, payHeroes } from '#play'
import { Setup } from '#res'
import { attrRows, DB, type Item, tip } from '#state'
import { HeroPickWin } from '#windows/hero-pick'
import { polePicture, type StageLine, TotemViewUI } from './totems.layout'
import { BOWL } from './totems.pictures'
import { TotemRedPoint } from './totems.store'
import { getTotems } from './totems.tables'

const HELP = 41801
const HELD = '请先进阶图腾'
/** A totem on the tallest phones, and how far down the camps above it reach. */
const POLE = { w: 394, h: 620 }
const CAMPS = 130

/** Heroes for an advance. */
export class TotemsSelectView extends HeroPickWin {
  static override NAME = 'TotemsSelectView'
  override full = '数量满足，无法继续选择'
  override onClose() {
    super.onClose()
    mvc.send('UPDATE_TOTEMS_MAIN')
  }
}

/** The totem of each camp: its levels, and its stages. */
export class TotemsView extends page(TotemViewUI) {
  private camp = 0
  private isAdvance = false
  /** Who is given for the next stage: another camp, stage or page begins anew. */
  private gift?: { of: string; picks: ReturnType<typeof heroPicks> }
  override init() {
    super.init()
    flames(this.ui.fireBox, BOWL, [110, 0, 1.3], [610, 0, 1.3])
    this.ui.tips.setClickHandler(() => mvc.open('TipsShow', HELP))
    this.ui.upTab.setClickHandler(() => this.turn(this.camp, false))
    this.ui.stepTab.setClickHandler(() => this.turn(this.camp, true))
  }
  override onTabOpen() {
    this.turn(0, false)
    super.onTabOpen()
  }
  private turn(camp: number, isAdvance: boolean) {
    Object.assign(this, { camp, isAdvance })
    if (!isAdvance) this.gift = undefined
  }
  override draw() {
    const { ui } = this
    const { totemsDB, newRoleDB } = DB.ins
    const { camps } = totemsDB
    this.camp ||= camps[0] ?? 0
    const { camp } = this
    const row = getTotems(camp)
    if (!row) return
    const name = newRoleDB.nameDic[camp]
    ui.campList.dataSource = camps.map((one) => ({
      camp: one,
      isChosen: one === camp,
      red: TotemRedPoint.checkCamp(one),
      tap: () => this.turn(one, false),
    }))
    ui.bgImg.skin = `newrolemain/bg/newrolemain_bg_camp${camp}.jpg`
    growUp(ui.imgCamp, POLE, CAMPS)
    // Its disc lies behind the totem, and it reaches up to the camera's strip.
    const middle = ui.imgCamp.y + ui.imgCamp.height / 2
    const { width, height } = ui.bgImg
    const scale = Math.max(1, (2 * (middle + Setup.notch)) / height)
    ui.bgImg.scale.set(scale)
    ui.bgImg.position.set(360 - (scale * width) / 2, middle - (scale * height) / 2)
    ui.imgCamp.skin = polePicture(camp)
    ui.totalAttrLab.text = `${name}属性加成`
    ui.attrList.dataSource = totemsDB.getTotalAttr(camp).map((one) => ({ ...one, of: camp }))
    const isTold = totemsDB.toteamsInfoMap.size > 0
    ui.noneLb.visible = isTold && !ui.attrList.dataSource.length
    const inherits = row.special > 0
    ui.heirBox.visible = inherits
    ui.descLabel.text = `继承所有阵营属性加成${row.special / 100}%`
    ui.opTab.visible = !inherits
    ui.upBox.visible = isTold && !inherits && !this.isAdvance
    ui.stepBox.visible = isTold && !inherits && this.isAdvance
    if (inherits) return
    ui.upTab.selected = !this.isAdvance
    ui.stepTab.selected = this.isAdvance
    ui.upTab.showPoint = TotemRedPoint.checkTotemLvRedByCamp(camp)
    ui.stepTab.showPoint = TotemRedPoint.checkTotemStepRedByCamp(camp)
    if (this.isAdvance) this.drawStage(camp, name)
    else this.drawLevel(camp)
  }
  private drawLevel(camp: number) {
    const { ui } = this
    const { totemsDB } = DB.ins
    const { level, levelNum } = totemsDB.getTotemInfo(camp)
    const row = totemsDB.getTotemsLvTab(camp)
    if (!row) return
    const isTop = totemsDB.checkTotemMaxLv(camp)
    ui.lvLabel.text = `图腾等级:${level}级`
    drawRate(ui, (isTop ? row.burst : levelNum) * row.targe, row.burst * row.targe)
    if (isTop) ui.rateLb.text = '已满级'
    const next = isTop ? undefined : totemsDB.campTotemsLvAttr(camp, 1)
    drawRaise(ui.raise, {
      of: camp,
      now: row.attr,
      next,
      cost: row.expend,
      refuse: totemsDB.checkTotemLimit(camp) ? undefined : HELD,
      send: (done) => ModuleMgr.totemsModule.requestTotemsLv(camp, done),
      again: (later) => totemsDB.costOf(camp, later),
      top: '已满级',
    })
  }
  private drawStage(camp: number, name = '') {
    const { ui } = this
    const { totemsDB } = DB.ins
    const { breakThrough } = totemsDB.getTotemInfo(camp)
    const [row, next] = [totemsDB.getTotemsStepTab(camp), totemsDB.getTotemsStepTab(camp, 1)]
    if (!row) return
    const of = `${camp} ${breakThrough}`
    if (this.gift?.of !== of) this.gift = { of, picks: heroPicks(row.expend) }
    const { picks } = this.gift
    const lines = (now: readonly Item[], then: readonly Item[] | undefined, isGrowth: boolean): StageLine[] =>
      (then ? attrRows(now, then) : now).map((one) => ({ ...one, isGrowth }))
    ui.curStepLabel.text = `当前${name}国${breakThrough}阶`
    ui.lvLimitLabel.text = next ? `${row.condition}级可进阶` : '已达最高阶'
    ui.stageList.dataSource = [...lines(row.attr, next?.attr, false), ...lines(row.grow, next?.grow, true)]
    const heroes = row.expend.map((need, slot) => ({
      ...need,
      heroes: picks.of(slot),
      tap: () => mvc.open('TotemsSelectView', { picks, slot }),
    }))
    ui.costListStep.dataSource = next ? [...heroes, ...row.itemID.map(asMaterial)] : []
    ui.stepBtn.label = next ? '进 阶' : '已满阶'
    ui.stepBtn.gray = !next
    ui.stepBtn.showPoint = TotemRedPoint.checkTotemStepRedByCamp(camp)
    ui.stepBtn.setClickHandler(() => {
      if (!next) return
      if (!totemsDB.checkTotemStepEnough(camp)) return tip(`图腾${row.condition}级可进阶`)
      if (!picks.complete) return tip('请放入需要的材料')
      payHeroes(row.itemID, [picks], () => {
        const pids = row.expend.flatMap((_, slot) => picks.of(slot).map(({ vo }) => vo.pid))
        ModuleMgr.totemsModule.requestTotemsBreak(camp, pids)
      })
    })
  }
}
